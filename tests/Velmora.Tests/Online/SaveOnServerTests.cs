using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Online;
using Velmora.Services;

namespace Velmora.Tests.Online;

/// <summary>The game and the server within it, both real, with a wire between them that can be cut.</summary>
public sealed class SaveOnServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly SetClock clock = new();
    Preferences stored;
    readonly List<string> log = [];
    Wire wire = null!;
    Game game;

    public SaveOnServerTests()
    {
        OpenServer();
        stored = Preferences.Open(Path.Combine(folder, "here", "preferences.db"));
        game = Start();
    }

    void OpenServer()
    {
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        wire = new Wire(new ServerWithin(Path.Combine(folder, "server.db"), clock, key, log.Add));
    }

    /// <summary>Loses questions or answers.</summary>
    sealed class Wire(ServerWithin server) : DelegatingHandler(server)
    {
        public bool losesQuestions;
        public bool losesAnswers;
        public int asked;

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            Interlocked.Increment(ref asked);
            if (losesQuestions)
                throw new HttpRequestException("Nobody is there.");
            var answer = await base.SendAsync(request, cancel);
            return losesAnswers ? throw new HttpRequestException("Cut off.") : answer;
        }
    }

    Game Start(string server = "")
    {
        var outside = new Outside
        {
            Preferences = stored,
            Log = log.Add,
            Web = Web.Online(() => wire),
        };
        var started = GameScene.Create(outside);
        Addresses.Instance.Server = server;
        SaveManager.Instance.LoadGame();
        return started;
    }

    void Restart(string computer = "here", string server = "")
    {
        game.Dispose();
        stored.Dispose();
        stored = Preferences.Open(Path.Combine(folder, computer, "preferences.db"));
        game = Start(server);
    }

    /// <summary>Somebody takes his saved game along.</summary>
    void CopyTo(string computer)
    {
        stored.Dispose();
        Directory.CreateDirectory(Path.Combine(folder, computer));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "here")))
            File.Copy(file, Path.Combine(folder, computer, Path.GetFileName(file)));
    }

    /// <summary>At the pace of play: the server has threads of its own, and the game waits 7 s of its time for them.</summary>
    void Step()
    {
        game.Step();
        Thread.Sleep(TimeSpan.FromSeconds(GameTime.StepSeconds));
    }

    static AccountManager Account => AccountManager.Instance;

    /// <summary>A room after more than a minute, until everything has been answered.</summary>
    void Save()
    {
        Account.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
        Account.TrySaveGameOnServer();
        var since = Stopwatch.StartNew();
        do Step();
        while (Account.IsSaving && since.Elapsed < TimeSpan.FromSeconds(20));
        Assert.False(Account.IsSaving);
    }

    /// <summary>What the server would give somebody who comes back.</summary>
    UserData OnServer()
    {
        // With a state that it doesn't know, a save gets the record back.
        var sent = ServerManager.Instance.Send(
            new SaveUserData { userId = Account.UserId, userData = new string('@', 31) },
            "",
            "0"
        );
        while (!sent.IsDone)
            Step();
        return UserData.ParseUserData(sent.Text[2..], fromServer: true);
    }

    public void Dispose()
    {
        game.Dispose();
        stored.Dispose();
        wire.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_first_save_makes_an_account_and_later_ones_send_what_has_changed()
    {
        var save = SaveManager.Instance;
        (save.Coins, save.PlayerLevel, save.SkippedStages) = (120, 3, "0,3,0");
        Save();
        Assert.Equal((1296, "Player1296", "0100"), (Account.UserId, Account.Username, Account.UserIdBase36));
        Assert.Equal((120, "3,0", "0,3,0"), (OnServer().coins, OnServer().playerLevelAndXp, OnServer().skippedStages));

        (save.Coins, save.SkippedStages) = (0, "");
        save.AddFriend("0010");
        save.RemoveFriend("0010");
        Save();
        Assert.Equal((0, "", ""), (OnServer().coins, OnServer().skippedStages, OnServer().friendsIds));

        var asked = wire.asked;
        Save();
        Assert.Equal(asked, wire.asked);

        Restart();
        SaveManager.Instance.Gems = 5;
        Save();
        Assert.Equal((1296, 5), (Account.UserId, OnServer().gems));
    }

    [Fact]
    public void A_lost_answer_costs_neither_a_second_account_nor_a_change()
    {
        var save = SaveManager.Instance;
        save.Coins = 10;
        wire.losesAnswers = true;
        Save();
        Assert.False(Account.AlreadySignup);

        // Meanwhile he plays on, and even begins the game again.
        save.Coins = 20;
        Restart();
        wire.losesAnswers = false;
        Save();
        Assert.Equal((1296, 20), (Account.UserId, OnServer().coins));

        save = SaveManager.Instance;
        save.Coins = 30;
        wire.losesAnswers = true;
        Save();
        save.Coins = 20;
        wire.losesAnswers = false;
        Save();
        Assert.Equal(20, OnServer().coins);

        wire.losesQuestions = true;
        save.Coins = 40;
        Save();
        (save.Coins, save.Gems) = (50, 1);
        wire.losesQuestions = false;
        Save();
        Assert.Equal((50, 1), (OnServer().coins, OnServer().gems));
    }

    /// <summary>The copy of a save in another folder, or a server set back to a backup.</summary>
    [Fact]
    public void Two_saves_are_never_mixed()
    {
        SaveManager.Instance.Coins = 10;
        Save();
        CopyTo("there");
        Restart();
        (SaveManager.Instance.Coins, SaveManager.Instance.Gems) = (20, 7);
        Save();

        // The other computer's save is hardly older, so its own stands, whole.
        Restart("there");
        SaveManager.Instance.Coins = 30;
        Save();
        Assert.Equal((30, 0), (OnServer().coins, OnServer().gems));

        // Much later both have gone on: nothing is sent until somebody has chosen.
        clock.Now += TimeSpan.FromMinutes(5);
        SaveManager.Instance.Coins = 40;
        Save();
        Restart();
        SaveManager.Instance.Coins = 50;
        Save();
        Assert.Equal(40, OnServer().coins);
        Assert.Equal(40, UserData.ParseUserData(SaveManager.Instance.SaveToChoose, fromServer: true).coins);
    }

    [Fact]
    public void Another_server_is_another_account_that_waits_for_him()
    {
        SaveManager.Instance.Coins = 10;
        SaveManager.Instance.AddFriend("0010");
        Save();
        Restart(server: "http://localhost:1");
        Assert.Equal((0, 10, 0), (Account.UserId, SaveManager.Instance.Coins, SaveManager.Instance.friendsIds.Count));
        SaveManager.Instance.AddFriend("0011");
        Restart();
        Assert.Equal((1296, "0010"), (Account.UserId, SaveManager.Instance.friendsIds.Single()));
    }

    [Fact]
    public void A_damaged_server_begins_anew_and_gets_all_that_he_has()
    {
        SaveManager.Instance.Coins = 10;
        Save();
        wire.Dispose();
        File.WriteAllText(Path.Combine(folder, "server.db"), "no database");
        OpenServer();
        Restart();
        SaveManager.Instance.Gems = 5;
        Save();
        Assert.Equal((1296, 10, 5), (Account.UserId, OnServer().coins, OnServer().gems));
        Assert.Single(Directory.GetFiles(folder, "server.db.damaged-*"));
    }
}
