using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Online;

/// <summary>One pass on several computers, each from its first picture on.</summary>
public sealed class AccountSyncTests : OnlineGame
{
    static SaveManager Saved => SaveManager.Instance;
    static SocialManager Social => SocialManager.Instance;
    static ScreenSaveOverrideChecker TwoSaves => ScreenSaveOverrideChecker.Instance;

    static bool IsInPlay =>
        LocationManager.Instance.currentLocation is not null
        || ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>();

    string PassFile(string computer) => Path.Combine(folder, computer, "pass.txt");

    /// <summary>Until he plays, or is asked something.</summary>
    void Open(string computer)
    {
        game.Dispose();
        stored.Dispose();
        stored = Preferences.Open(Path.Combine(folder, computer, "preferences.db"));
        stored.Set("AcceptedPrivacyPolicy", 1);
        game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Clock = clock,
                Log = log.Add,
                Web = Web.Online(() => wire),
            }
        );
        WaitUntil(() => IsInPlay || ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>());
    }

    void SignIn(Pass pass)
    {
        Assert.True(Social.ConnectSocial(pass));
        WaitUntil(() => AccountSync.Instance.syncingAccount);
        WaitUntil(() => !AccountSync.Instance.syncingAccount || ScreenPopup.Instance.isOpen && AsksSomething);
        WaitUntil(() => !Account.IsSaving);
    }

    static bool AsksSomething => ScreenPopup.Instance.contentScreen.Find<Button>("Yes")!.IsActive;

    /// <summary>
    /// He has a little of everything that a server keeps. The lesson in the town is over, or it would take back his sword.
    /// </summary>
    static void Play(int stage, int coins)
    {
        (Saved.Coins, Saved.Gems, Saved.PlayerLevel, Saved.PlayerXp) = (coins, 3, 4, 20);
        Saved.SaveCurrentStage(stage);
        Saved.SaveCurrentHardStage(1, 2);
        (Saved.CurrentAvatar, Saved.AvatarInventory) = (2, "2|");
        (Saved.EquipmentsEquipped, Saved.EquipmentInventory) = ("3||||||", "0,3|3,4|");
        (Saved.DungeonDifficulty, Saved.QtyDungeonRoomsCleared) = (2, 7);
        (Saved.DungeonTickets, Saved.MinigameTickets, Saved.WorkshopTickets) = (1, 4, 9);
        Saved.ServerTimeRefilledMinigameTicket = "01/01/2027 00:00:00";
        Saved.SetSkippedStage(0, 3, hard: false);
        Saved.AddFriend("0010");
        Saved.VisitedTown = true;
    }

    /// <summary>All that the server keeps, its own date aside.</summary>
    static string Everything()
    {
        var items = Saved.GetLocalSaveUserData().Items();
        items[20] = "";
        return string.Join('@', items);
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
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>());
        Assert.Equal(0, Account.UserId);
        ScreenCharacterSelect.Instance.contentScreen.Find<Button>("GoOnAs")!.Click();
        WaitUntil(() => LocationManager.Instance.currentLocation is not null);
        Assert.Equal(before, Everything());
        Assert.Equal("Town", LocationManager.Instance.currentLocation!.Object.Name);
        Assert.Equal(
            (9, 2, 1),
            (LocationManager.Instance.currentPlayingStageId, Saved.currentHardStageIds[1], Saved.friendsIds.Count)
        );

        // From now on nobody is asked.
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
        WaitUntil(() => LocationManager.Instance.currentLocation is not null);
        clock.Now += TimeSpan.FromMinutes(5);
        (Saved.Coins, Saved.Gems) = (1280, 36);
        Save();
        var there = Everything();

        Open("here");
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>());
        Saved.SkippedStages = "";
        var here = Everything();
        if (keepsLocal)
            TwoSaves.ButtonKeepLocal();
        else
            TwoSaves.ButtonKeepCloud();
        WaitUntil(() => IsInPlay && !Account.IsSaving);
        Assert.Equal(keepsLocal ? here : there, Everything());
        var onServer = OnServer().Items();
        onServer[20] = onServer[21] = "";
        Assert.Equal(Everything(), string.Join('@', onServer));

        // Nobody is asked twice.
        Open("here");
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>());
    }

    /// <summary>The one at which he has played last is marked, though the server has heard nothing of it.</summary>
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

        // His other computer was never closed.
        clock.Now += TimeSpan.FromHours(8);
        wire.losesQuestions = true;
        Open("here");
        Saved.Coins = 4000;
        Account.TrySaveGameOnServer();
        WaitUntil(() => LocationManager.Instance.currentLocation is not null && !LocationManager.Instance.IsOnTheWay);
        wire.losesQuestions = false;
        Save();
        WaitUntil(() =>
        {
            var isAsked = ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>();
            // The town's gift may come first.
            if (!isAsked && !ScreenManager.Instance.Animating)
                ScreenManager.Instance.LetPlayerGo();
            return isAsked;
        });
        Assert.Equal("01/02/2027 04:00:00", Account.LocalSave().lastSaveDate);
        TwoSaves.ButtonKeepLocal();
        WaitUntil(() => Account.currentUserDataOnServer.coins == 4000);
        Assert.Equal((4000, 4000), (Saved.Coins, OnServer().coins));
    }

    /// <summary>Each computer has played on its own until now.</summary>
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
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>());
        if (keepsLocal)
            TwoSaves.ButtonKeepLocal();
        else
            TwoSaves.ButtonKeepCloud();
        WaitUntil(() => IsInPlay && !Account.IsSaving);
        var coins = keepsLocal ? 4000 : 50;
        Assert.Equal((number, coins, coins), (Account.UserId, Saved.Coins, OnServer().coins));
    }

    [Fact]
    public void Whoever_signs_out_on_a_friends_computer_takes_his_pass_along()
    {
        var (mine, friends) = (Pass.New(), Pass.New());
        Open("here");
        SignIn(friends);
        SignIn(mine);
        Social.DisconnectSocial(forgetsPass: true);
        Assert.Equal([$"{friends}"], File.ReadLines(PassFile("here")));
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
        Open("here");
        var before = Everything();
        SignIn(others);
        ScreenPopup.Instance.ButtonNo();
        WaitUntil(() => !AccountSync.Instance.syncingAccount);
        Assert.Equal(before, Everything());
        Assert.Null(Social.Pass);
        Assert.Equal($"{own}", File.ReadLines(PassFile("here")).Single());
        Open("here");
        Assert.Null(Social.Pass);

        SignIn(others);
        Saved.Wallet.Coins.Owe(500);
        ScreenPopup.Instance.ButtonYes();
        WaitUntil(() => Account.UserIdBase36 == "0100" && LocationManager.Instance.currentLocation is not null);
        Assert.Equal((1000, 9), (Saved.Coins, LocationManager.Instance.currentPlayingStageId));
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

        // Nor by an answer that makes no sense.
        wire.losesQuestions = false;
        wire.Spoil = text =>
            text.StartsWith("2@", StringComparison.Ordinal) ? text.Replace("0,3|3,4|", "0,3|3,?|") : text;
        Open("here");
        Assert.Equal((null, 340), (Social.Pass, Saved.Coins));

        wire.Spoil = null;
        Open("here");
        Assert.NotNull(Social.Pass);

        // Signing out lasts.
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
        Save();
        wire.Dispose();
        File.WriteAllText(Path.Combine(folder, "server.db"), "no database");
        OpenServer();
        Open("here");
        WaitUntil(() => !Account.IsSaving);
        Assert.NotNull(Social.Pass);
        Assert.Equal((340, 340, 2), (Saved.Coins, OnServer().coins, OnServer().currentAvatar));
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
}
