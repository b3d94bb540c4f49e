using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;

namespace Velmora.Tests.Online;

/// <summary>Runs the real game with a real server inside it, and a connection between them that can be cut.</summary>
public abstract class OnlineGame : IDisposable
{
    const int MostSeconds = 60;

    protected readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    protected readonly SetClock clock = new();
    protected Preferences stored;
    protected readonly List<string> log = [];

    /// <summary>The pages that the game has opened in the player's browser.</summary>
    protected readonly List<string> opened = [];
    protected ServerWithin server = null!;
    protected Wire wire = null!;
    protected Game game;

    protected OnlineGame()
    {
        OpenServer();
        stored = Preferences.Open(Path.Combine(folder, "here", "preferences.db"));
        game = Start();
    }

    protected void OpenServer()
    {
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        server = new ServerWithin(Path.Combine(folder, "server.db"), clock, key, log.Add);
        wire = new Wire(server);
    }

    /// <summary>A connection that can lose requests or answers.</summary>
    protected sealed class Wire(ServerWithin server) : DelegatingHandler(server)
    {
        public bool losesQuestions;
        public bool losesAnswers;
        public int asked;

        /// <summary>Changes an answer on its way to the game.</summary>
        public Func<string, string>? Spoil { get; set; }

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            Interlocked.Increment(ref asked);
            if (losesQuestions)
                throw new HttpRequestException("Nobody is there.");
            var answer = await base.SendAsync(request, cancel);
            if (Spoil is { } spoil)
                answer.Content = new StringContent(spoil(await answer.Content.ReadAsStringAsync(cancel)));
            return losesAnswers ? throw new HttpRequestException("Cut off.") : answer;
        }
    }

    protected Game Start(string server = "")
    {
        var outside = new Outside
        {
            Preferences = stored,
            Log = log.Add,
            Web = Web.Online(() => wire),
            OpenLink = page =>
            {
                opened.Add(page);
                return Task.FromResult(true);
            },
        };
        var started = GameScene.Create(outside);
        Addresses.Instance.Server = server;
        SaveManager.Instance.LoadGame();
        return started;
    }

    protected void Restart(string computer = "here", string server = "")
    {
        game.Dispose();
        stored.Dispose();
        stored = Preferences.Open(Path.Combine(folder, computer, "preferences.db"));
        game = Start(server);
    }

    /// <summary>Copies the saved game to another computer.</summary>
    protected void CopyTo(string computer)
    {
        stored.Dispose();
        Directory.CreateDirectory(Path.Combine(folder, computer));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "here")))
            File.Copy(file, Path.Combine(folder, computer, Path.GetFileName(file)));
    }

    /// <summary>Lets one step pass. The server answers before it, however busy this computer is.</summary>
    protected void Step()
    {
        game.Outside.Web.WaitForAnswers();
        game.Step();
    }

    /// <summary>Lets the game run until the condition is met, and changes to the next game if this one ends.</summary>
    protected void WaitUntil(Func<bool> condition)
    {
        for (var steps = MostSeconds * GameTime.StepsPerSecond; steps > 0 && !condition(); steps--)
        {
            Step();
            if (game.Successor is not { } next)
                continue;
            game.Dispose();
            game = next();
        }
        Assert.True(condition(), string.Join('\n', log.TakeLast(20)));
    }

    protected static AccountManager Account => AccountManager.Instance;

    /// <summary>Saves on the server as after more than a minute of play, and waits for the answer.</summary>
    protected void Save()
    {
        Account.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
        Account.TrySaveGameOnServer();
        Step();
        WaitUntil(() => !Account.IsSaving);
    }

    /// <summary>The save that the server would give to a player who comes back.</summary>
    protected UserData OnServer()
    {
        // The server answers a save that names an unknown state with its own record.
        var sent = ServerManager.Instance.Send(
            new SaveUserData { userId = Account.UserId, userData = UserData.NoChanges },
            "",
            "0"
        );
        WaitUntil(() => sent.IsDone);
        return UserData.ParseUserData(sent.Text[2..], fromServer: true);
    }

    public void Dispose()
    {
        game.Dispose();
        stored.Dispose();
        wire.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
