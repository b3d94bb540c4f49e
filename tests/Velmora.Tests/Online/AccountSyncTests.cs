using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Online;

/// <summary>Tests one pass on several computers, each from the game's first start on.</summary>
public sealed class AccountSyncTests : Computers
{
    static ScreenSaveOverrideChecker TwoSaves => ScreenSaveOverrideChecker.Instance;

    string PassFile(string computer) => Path.Combine(folder, computer, "pass.txt");

    /// <summary>
    /// Gives the player a little of everything that a server stores. The lesson in the town is over, or it would take
    /// his sword back.
    /// </summary>
    static void Play(int stage, int coins)
    {
        Saved.Coins = coins;
        Saved.Gems = 3;
        Saved.PlayerLevel = 4;
        Saved.PlayerXp = 20;
        Saved.SaveCurrentStage(stage);
        Saved.SaveCurrentHardStage(1, 2);
        Saved.CurrentAvatar = 2;
        Saved.AvatarInventory = "2|";
        Saved.EquipmentsEquipped = "3||||||";
        Saved.EquipmentInventory = "0,3|3,4|";
        Saved.DungeonDifficulty = 2;
        Saved.QtyDungeonRoomsCleared = 7;
        Saved.DungeonTickets = 1;
        Saved.MinigameTickets = 4;
        Saved.WorkshopTickets = 9;
        Saved.ServerTimeRefilledMinigameTicket = "01/01/2027 00:00:00";
        Saved.SetSkippedStage(0, 3, hard: false);
        Saved.AddFriend("0010");
        Saved.VisitedTown = true;
    }

    /// <summary>Everything that the server stores, except its own date.</summary>
    static string Everything()
    {
        var items = Saved.GetLocalSaveUserData().Items();
        items[20] = "";
        return string.Join('@', items);
    }

    /// <summary>Nobody has anything to lose before his first stage is won.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Whoever_has_won_a_stage_is_asked_before_another_game_replaces_his(int stage, bool isAsked)
    {
        var pass = Pass.New();
        Open("there");
        SignIn(pass);
        Play(stage: 9, coins: 340);
        Save();
        Open("here");
        SignIn(Pass.New());
        Saved.SaveCurrentStage(stage);
        Save();
        SignIn(pass);
        Assert.Equal((isAsked, isAsked ? stage : 9), (IsAsked, Saved.currentStageId));
    }

    [Fact]
    public void A_lost_save_comes_back_whole_by_the_pass_that_lies_beside_it()
    {
        Open("here");
        SignIn(Pass.New());
        Play(stage: 9, coins: 340);
        Save();
        var before = Everything();

        stored.Dispose();
        File.Delete(Path.Combine(folder, "here", "preferences.db"));
        Open("here");
        Assert.True(Screens.IsScreenOpen<ScreenCharacterSelect>());
        Assert.Equal(0, Account.UserId);
        ScreenCharacterSelect.Instance.contentScreen.Find<Button>("GoOnAs")!.Click();
        WaitUntil(() => Places.currentLocation is not null);
        Assert.Equal(before, Everything());
        Assert.Equal("Town", Places.currentLocation!.Object.Name);
        Assert.Equal((9, 2, 1), (Places.currentPlayingStageId, Saved.currentHardStageIds[1], Saved.friendsIds.Count));

        // From now on the player isn't asked again.
        Open("here");
        Assert.NotNull(Social.Pass);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Of_two_saves_the_player_keeps_one_and_the_server_has_it_whole(bool keepsLocal)
    {
        var pass = Pass.New();
        Open("here");
        SignIn(pass);
        Play(stage: 9, coins: 340);
        Save();
        Open("there");
        SignIn(pass);
        WaitUntil(() => Places.currentLocation is not null);
        clock.Now += TimeSpan.FromMinutes(5);
        Saved.Coins = 1280;
        Saved.Gems = 36;
        Save();
        var there = Everything();

        Open("here");
        Assert.True(Screens.IsScreenOpen<ScreenSaveOverrideChecker>());
        Saved.SkippedStages = "";
        var here = Everything();
        // The player presses both buttons at almost the same time. Only the first press counts.
        Action[] buttons = [TwoSaves.ButtonKeepLocal, TwoSaves.ButtonKeepCloud];
        foreach (var press in keepsLocal ? buttons : buttons.Reverse())
            press();
        WaitUntil(() => Places.currentLocation is not null && !Account.IsSaving);
        Assert.Equal(keepsLocal ? here : there, Everything());
        Assert.True(Account.IsWholeOnServer);
        var onServer = OnServer().Items();
        onServer[20] = onServer[21] = "";
        Assert.Equal(Everything(), string.Join('@', onServer));

        // The player isn't asked twice.
        Open("here");
        Assert.False(Screens.IsScreenOpen<ScreenSaveOverrideChecker>());
    }

    /// <summary>
    /// The computer on which the player has played last is marked, though the server knows nothing of this game.
    /// </summary>
    [Fact]
    public void A_game_left_open_while_he_plays_elsewhere_asks_as_soon_as_he_rests()
    {
        var pass = Pass.New();
        Open("here");
        SignIn(pass);
        Play(stage: 9, coins: 340);
        Save();
        CopyTo("there");
        clock.Now += TimeSpan.FromHours(8);
        Open("there");
        Saved.Coins = 350;
        Save();

        // The game on the player's other computer was never closed.
        clock.Now += TimeSpan.FromHours(8);
        wire.losesQuestions = true;
        Open("here");
        Saved.Coins = 4000;
        Account.TrySaveGameOnServer();
        WaitUntil(() => Places.currentLocation is not null && !Places.IsOnTheWay);
        wire.losesQuestions = false;
        Save();
        WaitUntil(() =>
        {
            var isAsked = Screens.IsScreenOpen<ScreenSaveOverrideChecker>();
            // The town's gift may open first.
            if (!isAsked && !Screens.Animating)
                Screens.LetPlayerGo();
            return isAsked;
        });
        Assert.Equal("01/02/2027 04:00:00", Account.LocalSave().lastSaveDate);
        TwoSaves.ButtonKeepLocal();
        WaitUntil(() => Account.currentUserDataOnServer.coins == 4000);
        Assert.Equal((4000, 4000), (Saved.Coins, OnServer().coins));
        Assert.True(Account.IsWholeOnServer);
    }

    /// <summary>Until now the player has played on each computer separately.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void On_a_new_server_nothing_that_he_has_played_is_replaced_unasked(bool keepsLocal)
    {
        var pass = Pass.New();
        Open("there");
        SignIn(pass);
        Play(stage: 5, coins: 50);
        Save();
        var number = Account.UserId;

        Open("here");
        Assert.True(Social.ConnectSocial(Pass.New()));
        WaitUntil(() => Social.Pass is not null && !Account.IsSaving);
        Play(stage: 15, coins: 4000);
        File.WriteAllText(PassFile("here"), $"{pass}\n");
        Saved.HiddenUserId = "";
        Open("here");
        Assert.True(Screens.IsScreenOpen<ScreenSaveOverrideChecker>());
        if (keepsLocal)
            TwoSaves.ButtonKeepLocal();
        else
            TwoSaves.ButtonKeepCloud();
        WaitUntil(() => Places.currentLocation is not null && !Account.IsSaving);
        var coins = keepsLocal ? 4000 : 50;
        Assert.Equal((number, coins, coins), (Account.UserId, Saved.Coins, OnServer().coins));
    }

    /// <summary>
    /// The guest takes his game home. The friend who plays there next has his own game again, and nothing that he does
    /// counts for the guest.
    /// </summary>
    [Fact]
    public void Whoever_leaves_a_friends_computer_takes_his_game_along()
    {
        var (guests, friends) = (Pass.New(), Pass.New());
        OpenInTown("at home", coins: 340);
        SignIn(guests);
        Save();
        var guest = Account.UserId;
        OpenInTown("at a friend's", coins: 20);
        SignIn(friends);
        SignIn(guests);
        ScreenPopup.Instance.ButtonYes();
        WaitUntil(() => Account.UserId == guest && Places.currentLocation is not null);
        clock.Now += TimeSpan.FromHours(1);
        Saved.Coins = 350;

        // The guest's game stays on this computer until the server has all of it.
        wire.losesQuestions = true;
        Farewell.Instance.Begin();
        WaitUntil(static () => Words == Game.Current.Texts["GameStaysHere"]);
        Assert.Equal(2, File.ReadLines(PassFile("at a friend's")).Count());
        ScreenPopup.Instance.ButtonOk();
        wire.losesQuestions = false;

        Farewell.Instance.Begin();
        WaitUntil(static () => Screens.IsScreenOpen<ScreenCharacterSelect>());
        Assert.Equal([$"{friends}"], File.ReadLines(PassFile("at a friend's")));
        WaitUntil(static () => Saved.KeysToEnd == "");
        var save = new SaveUserData { userId = guest, userData = UserData.NoChanges };
        var sent = ServerManager.Instance.Send(save, state: "0");
        WaitUntil(() => sent.IsDone);
        Assert.Equal(401, sent.Status);
        ScreenCharacterSelect.Instance.contentScreen.Find<Button>("GoOnAs")!.Click();
        WaitUntil(static () => Places.currentLocation is not null);
        Assert.Equal(20, Saved.Coins);

        Open("at home");
        TwoSaves.ButtonKeepCloud();
        WaitUntil(static () => Places.currentLocation is not null);
        Assert.Equal((guest, 350), (Account.UserId, Saved.Coins));
    }

    [Fact]
    public void Anothers_pass_changes_nothing_until_he_says_yes()
    {
        Open("there");
        var others = Pass.New();
        SignIn(others);
        Play(stage: 9, coins: 1000);
        Save();

        Open("here");
        var own = Pass.New();
        SignIn(own);
        Play(stage: 7, coins: 20);
        Save();
        // The other player's pass is kept here already.
        File.AppendAllText(PassFile("here"), $"{others}\n");
        Open("here");
        var before = Everything();
        SignIn(others);
        ScreenPopup.Instance.ButtonNo();
        WaitUntil(() => !AccountSync.Instance.syncingAccount);
        Assert.Equal(before, Everything());
        Assert.Null(Social.Pass);
        Assert.Equal([$"{own}", $"{others}"], File.ReadLines(PassFile("here")));
        Open("here");
        Assert.Null(Social.Pass);

        SignIn(others);
        Saved.Wallet.Coins.Owe(500);
        ScreenPopup.Instance.ButtonYes();
        WaitUntil(() => Account.UserIdBase36 == "0100" && Places.currentLocation is not null);
        Assert.Equal((1000, 9), (Coins, Places.currentPlayingStageId));
        Assert.Equal([$"{others}", $"{own}"], File.ReadLines(PassFile("here")));
    }

    [Fact]
    public void Without_a_server_he_plays_on_and_is_signed_in_the_next_time()
    {
        Open("here");
        SignIn(Pass.New());
        Play(stage: 9, coins: 340);
        Save();
        wire.losesQuestions = true;
        Open("here");
        Assert.Equal((null, 340), (Social.Pass, Saved.Coins));

        // An answer that makes no sense doesn't change the save either.
        wire.losesQuestions = false;
        wire.Spoil = text =>
            text.StartsWith("2@", StringComparison.Ordinal) ? text.Replace("0,3|3,4|", "0,3|3,?|") : text;
        Open("here");
        Assert.Equal((null, 340), (Social.Pass, Saved.Coins));

        wire.Spoil = null;
        Open("here");
        Assert.NotNull(Social.Pass);

        // The player stays signed out after the next start.
        Social.DisconnectSocial();
        Open("here");
        Assert.Null(Social.Pass);
    }

    [Fact]
    public void A_server_that_has_lost_him_gets_all_that_he_has()
    {
        Open("here");
        SignIn(Pass.New());
        Play(stage: 9, coins: 340);
        Account.StartRoutine(AccountName.Change("Mika"));
        Save();
        WaitUntil(() => Account.Username == "Mika");
        wire.Dispose();
        File.WriteAllText(Path.Combine(folder, "server.db"), "no database");
        OpenServer();
        Open("here");
        WaitUntil(() => !Account.IsSaving);
        WaitUntil(() => Saved.Promises == "");
        Assert.NotNull(Social.Pass);
        Assert.Equal((340, 340, 2), (Saved.Coins, OnServer().coins, OnServer().currentAvatar));
        Assert.Equal(("Mika", "Mika"), (Account.Username, OnServer().username));
    }

    [Fact]
    public void Where_no_pass_can_be_kept_he_plays_as_a_guest()
    {
        Directory.CreateDirectory(PassFile("here"));
        Open("here");
        Assert.False(Social.ConnectSocial(Pass.New()));
        Assert.True(ScreenPopup.Instance.isOpen);
        ScreenPopup.Instance.ButtonOk();
        ScreenCharacterSelect.Instance.ButtonGuest();
        WaitUntil(() =>
            ScreenCharacterSelect.Instance.contentScreen.Find<Velmora.Engine.Interface.Widget>("Dog")!.IsActive
        );
    }

    [Fact]
    public void The_question_which_save_never_stops_time_for_good()
    {
        OpenInTown("here", coins: 340);
        SignIn(Pass.New());
        Saved.SaveCurrentWorld(1);
        Save();
        CopyTo("there");
        clock.Now += TimeSpan.FromHours(8);
        Open("there");
        Saved.Coins = 350;
        Save();
        clock.Now += TimeSpan.FromHours(8);
        wire.losesQuestions = true;
        Open("here");
        Saved.Coins = 4000;
        wire.losesQuestions = false;

        // The connection is slow: the other save is on its way, and so is the stage that the player asks for.
        using var save = new ManualResetEventSlim(initialState: true);
        using var stage = new ManualResetEventSlim(initialState: true);
        wire.Spoil = text =>
        {
            if (text.StartsWith("2@", StringComparison.Ordinal))
                save.Wait();
            else if (text.Split(';').Length > 15)
                stage.Wait();
            return text;
        };
        Save();
        save.Reset();
        stage.Reset();
        for (var steps = 0; steps < 120 * 60 && Promises.Instance.Holds.AreFree; steps++)
        {
            game.Step();
            if (!Screens.Animating)
                Screens.LetPlayerGo();
        }
        Screens.Open<ScreenWorkshop>();
        Play(0.5);
        ScreenWorkshop.Instance.ButtonRandomStages();
        Play(0.3);
        save.Set();
        Play(2);
        stage.Set();
        Play(15);
        Assert.False(
            game.Time.IsPaused && !Screens.IsScreenOpen<ScreenSaveOverrideChecker>(),
            "The question is closed, nobody has answered it, and time stands still."
        );

        void Play(double seconds)
        {
            for (var steps = seconds * 120; steps > 0; steps--)
            {
                game.Step();
                Thread.Sleep(1);
            }
        }
    }

    /// <summary>
    /// One computer has played without a server, with its clock a day ahead. The other one plays three hours later.
    /// </summary>
    [Fact]
    public void Newer_is_the_save_that_was_played_later()
    {
        var pass = Pass.New();
        OpenInTown("first");
        SignIn(pass);
        Save();
        Open("second");
        SignIn(pass);
        WaitUntil(static () => Places.currentLocation is not null);
        Wait(2);

        clock.Now += TimeSpan.FromHours(2);
        wrongClock = new SetClock { Now = clock.Now.AddDays(1) };
        wire.losesQuestions = true;
        Open("first");
        Saved.Coins = 200;
        Account.TrySaveGameOnServer();
        Wait(2);

        clock.Now += TimeSpan.FromHours(3);
        wrongClock = null;
        wire.losesQuestions = false;
        Open("second");
        Saved.Coins = 300;
        Save();

        clock.Now += TimeSpan.FromMinutes(3);
        wrongClock = new SetClock { Now = clock.Now.AddDays(1) };
        Open("first");
        var newer = ScreenSaveOverrideChecker
            .Instance.contentScreen.FindAll<Badge>()
            .Where(static badge => badge.Label.Text == "Newer")
            .Select(static badge => badge.IsActive)
            .ToArray();
        Assert.Equal(2, newer.Length);
        Assert.True(
            newer is [false, true],
            "\"Newer\" stands on the save that was played three hours before the other."
        );
    }
}
