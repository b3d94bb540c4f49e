using System.Net;
using System.Net.Http.Json;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Friends;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Start;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Online;

/// <summary>Tests what a player sees of other players, with a real server.</summary>
public sealed class FriendsTests : OnlineGame
{
    static SocialManager Social => SocialManager.Instance;
    static FriendsLoader Loader => FriendsLoader.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenUserProfile Card => ScreenUserProfile.Instance;

    void Press(Key key)
    {
        game.Input.PostKey(key, isDown: true);
        game.Input.PostKey(key, isDown: false);
        for (var i = 0; i < 6; i++)
            Step();
    }

    void OpenFriends()
    {
        Screens.Open<ScreenSocial>();
        WaitUntil(() => !Screens.Animating);
    }

    void Find(string number)
    {
        ScreenSocial.Instance.contentScreen.Find<TextEntry>()!.Text = number;
        ScreenSocial.Instance.contentScreen.Find<Button>("Search")!.Click();
        WaitUntil(() => Screens.currentScreen == Card || ScreenPopup.Instance.FirstForKeys is not null);
        WaitUntil(() => !Screens.Animating);
    }

    string Title => Card.contentScreen.Find<Ribbon>()!.Label.Text;

    [Fact]
    public void Whoever_is_found_by_his_number_becomes_a_friend_and_stays_one()
    {
        OpenFriends();
        Find("0010");
        var rival = Rival.All[0];
        Assert.Equal(rival.Name, Title);
        foreach (
            var (button, other) in new[]
            {
                ("AddFriend", "RemoveFriend"),
                ("RemoveFriend", "AddFriend"),
                ("AddFriend", "RemoveFriend"),
            }
        )
        {
            Card.contentScreen.Find<Button>(button)!.Click();
            Assert.Equal(
                (false, true),
                (Card.contentScreen.Find<Button>(button)!.IsActive, Card.contentScreen.Find<Button>(other)!.IsActive)
            );
        }
        Card.ButtonClose();
        WaitUntil(() => !Screens.Animating);
        Social.AddFriend(Social.friends[0]);
        Assert.Equal(rival.Name, Assert.Single(Social.friends).username);

        Restart();
        Assert.Empty(Social.friends);
        OpenFriends();
        WaitUntil(() => Social.friends.Count == 1);

        Find("ZZZZZZ");
        Assert.True(ScreenPopup.Instance.isOpen);
        ScreenPopup.Instance.ButtonOk();

        Social.RemoveFriend(Social.friends[0]);
        Assert.True(ScreenSocial.Instance.contentScreen.Find<Label>("NoFriends")!.IsActive);
        Assert.Equal("", SaveManager.Instance.FriendsIdsBase36);
    }

    [Fact]
    public void Whoever_looks_at_his_friends_gets_a_number_even_if_he_leaves_at_once()
    {
        Screens.Open<ScreenSocial>();
        Step();
        Screens.Hide(ScreenSocial.Instance);
        WaitUntil(() => Account.AlreadySignup && !Account.IsSaving);
    }

    /// <summary>The server's answer is about the friends that the player had when he asked.</summary>
    [Fact]
    public void Friends_who_come_or_go_while_the_list_loads_are_not_forgotten()
    {
        SaveManager.Instance.AddFriend("0010");
        SaveManager.Instance.AddFriend("0011");
        Loader.LoadFriends();
        WaitUntil(() => Social.friends.Count == 2);
        var fickle = Social.friends[1];

        Loader.LoadFriends();
        Social.RemoveFriend(fickle);
        WaitUntil(() => !Loader.IsLoading);
        Assert.DoesNotContain(fickle.playerId, Social.friends.Select(static friend => friend.playerId));

        Loader.LoadFriends();
        Social.AddFriend(fickle);
        WaitUntil(() => !Loader.IsLoading);
        Assert.Contains(fickle.playerId, Social.friends.Select(static friend => friend.playerId));
    }

    /// <summary>The server knows the first friend, but nobody with the other's number.</summary>
    [Fact]
    public void The_last_friend_goes_with_his_account()
    {
        SaveManager.Instance.AddFriend("0010");
        Loader.LoadFriends();
        WaitUntil(() => Social.friends.Count == 1);
        SaveManager.Instance.RemoveFriend("0010");
        SaveManager.Instance.AddFriend("ZZZZ");
        Loader.LoadFriends();
        WaitUntil(() => !Loader.IsLoading);
        Assert.Empty(Social.friends);
    }

    [Fact]
    public void A_friends_new_coat_is_seen_after_his_next_save()
    {
        foreach (var coat in (int[])[3, 7])
        {
            Restart("there");
            SaveManager.Instance.EquipmentInventory += $"0,{coat}|";
            SaveManager.Instance.EquipmentsEquipped = $"{coat}||||||";
            Save();
            var number = Account.UserIdBase36;

            Restart();
            if (SaveManager.Instance.friendsIds.Count == 0)
                SaveManager.Instance.AddFriend(number);
            Loader.LoadFriends(refreshing: true);
            WaitUntil(() => Social.friends.Count == 1);
            Assert.Equal($"{coat}||||||", Social.friends[0].playerEquipedEquipments);
        }
    }

    [Fact]
    public void A_list_asks_once_for_the_faces_of_all_its_strangers()
    {
        const int Cat = 2;
        var strangers = new List<int>();
        foreach (var computer in (string[])["there", "elsewhere"])
        {
            Restart(computer);
            PlayerAvatarManager.Instance.AddAvatar(Cat);
            PlayerAvatarManager.Instance.SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(Cat));
            PlayerAvatarManager.Instance.SaveAvatars();
            Save();
            strangers.Add(Account.UserId);
        }
        Restart();
        Save();

        var asked = wire.asked;
        var faces = strangers.ConvertAll(static _ => new FaceOfPlayer());
        foreach (var (face, stranger) in faces.Zip(strangers))
            face.ShowPlayer(stranger);
        Assert.All(faces, static face => Assert.Equal(0, face.Alpha));
        WaitUntil(() => faces.TrueForAll(static face => face.Alpha > 0));
        var cat = new FaceOfPlayer();
        cat.ShowOther(Cat);
        Assert.All(faces, face => Assert.Equal(cat.Picture, face.Picture));
        Assert.Equal(asked + 1, wire.asked);
    }

    [Fact]
    public void A_server_that_has_gone_ends_the_wheel_and_he_hears_of_it()
    {
        SaveManager.Instance.AddFriend("0010");
        wire.losesQuestions = true;
        OpenFriends();
        WaitUntil(() => !Loader.IsLoading);
        Assert.False(ScreenPopup.Instance.isOpen);
        Assert.Equal(
            game.Texts["NoInternetConnection"],
            ScreenSocial.Instance.contentScreen.Find<Label>("NoFriends")!.Text
        );
        var refresh = ScreenSocial.Instance.contentScreen.Find<Button>("Refresh")!;
        // Since nobody has answered, he may try again at once.
        refresh.Click();
        WaitUntil(() => ScreenPopup.Instance.isOpen);
        Assert.Equal(game.Texts["ServerError"], ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text);

        // Friends from the network may be added later, so the button stays.
        SaveManager.Instance.RemoveFriend("0010");
        ScreenSocial.Instance.Show(0);
        Assert.False(refresh.IsActive);
        SaveManager.Instance.FacebookSignedIn = true;
        ScreenSocial.Instance.Show(0);
        Assert.True(refresh.IsActive);
    }

    [Fact]
    public void A_card_hides_the_money_of_the_screen_below_as_long_as_it_is_seen()
    {
        var counters = (Widget)ScreenInfoAboveUI.Instance.transformMoney.Parent!;
        Screens.Open<ScreenWorkshop>();
        WaitUntil(() => !Screens.Animating);
        Card.Open(PlayerCards.OwnProfile());
        WaitUntil(() => counters.Alpha == 0);
        WaitUntil(() => !Screens.Animating);
        Screens.Open<ScreenOwnPass>();
        WaitUntil(() => counters.Alpha == 1);
        WaitUntil(() => !Screens.Animating);
        Screens.Hide();
        WaitUntil(() => counters.Alpha == 0);
        WaitUntil(() => !Screens.Animating);
        Screens.Hide();
        WaitUntil(() => counters.Alpha == 1);
    }

    [Fact]
    public void Friends_of_the_network_come_with_it_and_go_with_it()
    {
        OpenFriends();
        Find("0010");
        Card.contentScreen.Find<Button>("AddFriend")!.Click();
        TryOutNetwork.Open(server);
        WaitUntil(() => !game.Outside.Web.IsWaiting);
        FacebookManager.Instance.Login();
        WaitUntil(() =>
            Social.friends.Count == 5
            && FacebookManager.Instance.friends.All(it => it.textureProfilePicture is not null)
        );
        var mika = Social.friends[1];
        Assert.Equal(("Mika", "River B."), (mika.username, mika.facebookInfo!.nameFacebook));
        ScreenPopup.Instance.ButtonOk();
        Card.Open(mika);
        Assert.False(Card.contentScreen.Find<Button>("AddFriend")!.IsActive);
        Assert.False(Card.contentScreen.Find<Button>("RemoveFriend")!.IsActive);

        // Knowing another player's number in the network isn't enough to sign in as him.
        var forged = ServerManager.Instance.Send(
            new SyncAccountOnServer
            {
                socialName = "fb",
                socialId = "p1",
                networkToken = "p2",
            }
        );
        WaitUntil(() => forged.IsDone);
        Assert.True(forged.IsRefused);

        FacebookManager.Instance.Logout();
        Assert.Single(Social.friends);
        Assert.Equal("", FacebookManager.Instance.FriendsIds);
    }

    [Fact]
    public void Whoever_takes_his_time_in_the_browser_is_signed_in_all_the_same()
    {
        TryOutNetwork.Open(server);
        server.InnerHandler = new Undecided(server.InnerHandler!);
        FacebookManager.Instance.Login();
        WaitUntil(() => SocialNetwork.Instance.IsLoggedIn);
    }

    [Fact]
    public void A_network_that_has_once_been_silent_is_asked_again()
    {
        TryOutNetwork.Open(server);
        wire.Spoil = static answer => answer.Contains("first_name") ? "" : answer;
        FacebookManager.Instance.Login();
        WaitUntil(() => log.Exists(static told => told.Contains("network doesn't answer")));
        wire.Spoil = null;
        SaveManager.Instance.FacebookSignedIn = true;
        FacebookManager.Instance.ComeBack();
        WaitUntil(static () => FacebookManager.Instance.IsLoggedIn);
    }

    [Theory]
    [InlineData("https://friends.invalid/yes?code=7", true)]
    [InlineData("http://friends.invalid/yes", false)]
    [InlineData("file:///usr/bin/env", false)]
    public void Only_a_safe_page_of_the_network_is_opened(string page, bool isOpened)
    {
        TryOutNetwork.Open(server);
        server.InnerHandler = new Elsewhere(server.InnerHandler!, page);
        FacebookManager.Instance.Login();
        WaitUntil(() => SocialNetwork.Instance.IsLoggedIn);
        Assert.Equal(isOpened ? [page] : [], opened);
    }

    /// <summary>A network that sends the player to this page, where he agrees.</summary>
    sealed class Elsewhere(HttpMessageHandler network, string page) : DelegatingHandler(network)
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            request.RequestUri!.AbsolutePath == "/oauth/device"
                ? Task.FromResult(
                    new HttpResponseMessage(HttpStatusCode.OK)
                    {
                        Content = JsonContent.Create(
                            new
                            {
                                device_code = "p0",
                                interval = 0,
                                verification_uri_complete = page,
                            }
                        ),
                    }
                )
                : base.SendAsync(request, cancel);
    }

    /// <summary>
    /// A network whose player hasn't agreed yet. It also wants to be asked less often, and once its answer gets lost.
    /// </summary>
    sealed class Undecided(HttpMessageHandler network) : DelegatingHandler(network)
    {
        const string Lost = nameof(Lost);
        readonly Queue<string> answers = new(["authorization_pending", "slow_down", Lost, "authorization_pending"]);

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            request.RequestUri!.AbsolutePath == "/oauth/token" && answers.TryDequeue(out var error)
                ? error == Lost
                    ? throw new HttpRequestException(error)
                    : Task.FromResult(
                        new HttpResponseMessage(HttpStatusCode.BadRequest)
                        {
                            Content = JsonContent.Create(new { error }),
                        }
                    )
                : base.SendAsync(request, cancel);
    }

    [Fact]
    public void Without_a_line_he_hears_it_each_time_he_looks_for_his_friends()
    {
        Restart(server: "http://localhost:1");
        SaveManager.Instance.AddFriend("0010");
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Loader.LoadFriends(refreshing: true);
            WaitUntil(() => ScreenPopup.Instance is { isOpen: true, FirstForKeys: not null });
            ScreenPopup.Instance.ButtonOk();
            WaitUntil(() => !ScreenPopup.Instance.isOpen);
        }
    }

    /// <summary>The player writes his name with a gamepad's buttons alone.</summary>
    [Fact]
    public void A_name_is_written_by_gamepad_and_counts_at_once_everywhere()
    {
        game.Outside.Screen.Resize(320, 480);
        Save();
        Press(Key.PadSelect);
        Card.Open(PlayerCards.OwnProfile());
        WaitUntil(() => !Screens.Animating);
        Assert.Equal("Player1296", Title);
        Card.contentScreen.Find<Button>("YourName")!.Click();
        WaitUntil(() => !Screens.Animating && LetterBoard.Instance.IsOpen);
        var name = ScreenCreateUsername.Instance.contentScreen;
        var entry = name.Find<TextEntry>()!;
        var board = game.Canvas.Find<Widget>("Letters")!;
        Assert.True(entry.ToScene(entry.Corner).Y > board.ToScene(board.Corner + board.Size).Y);
        for (var i = 0; i < "Player1296".Length; i++)
            Press(Key.PadWest);
        Assert.Equal("", entry.Text);

        // The frame goes from Q to W, and down to A.
        Press(Key.PadRight);
        Press(Key.PadSouth);
        Assert.False(name.Find<MainButton>()!.IsEnabled);
        Press(Key.PadDown);
        Press(Key.PadLeft);
        Press(Key.PadSouth);
        Assert.Equal("Wa", entry.Text);
        Press(Key.PadStart);
        WaitUntil(() => ScreenPopup.Instance.isOpen && ScreenPopup.Instance.FirstForKeys is not null);
        Assert.Equal(("Wa", "Wa"), (SaveManager.Instance.Username, Title));
        ScreenPopup.Instance.ButtonOk();
        Find("0100");
    }

    [Fact]
    public void Fingers_write_on_drawn_letters()
    {
        Screens.Open<ScreenCreateUsername>();
        WaitUntil(() => !Screens.Animating);
        var entry = ScreenCreateUsername.Instance.contentScreen.Find<TextEntry>()!;
        Tap(entry);
        foreach (var letter in "MIA")
            Tap(game.Canvas.Find<Button>($"Letter {letter}")!);
        Assert.Equal(("Mia", true), (entry.Text, entry.IsTyping));

        void Tap(Widget widget)
        {
            var place = game.Canvas.ToPixels(widget.ToScene(widget.Corner + widget.Size / 2));
            game.Input.PostTouch(1, place, TouchPhase.Began);
            game.Input.PostTouch(1, place, TouchPhase.Ended);
            Step();
            Step();
        }
    }

    [Theory]
    [InlineData("M", false)]
    [InlineData("Mi$ka", false)]
    [InlineData("Mika", true)]
    [InlineData("Fourteen signs", true)]
    [InlineData("Fifteen signs!!", false)]
    public void Only_a_good_name_can_be_confirmed(string name, bool isGood)
    {
        Screens.Open<ScreenCreateUsername>();
        ScreenCreateUsername.Instance.contentScreen.Find<TextEntry>()!.Text = name;
        Assert.Equal(isGood, ScreenCreateUsername.Instance.contentScreen.Find<MainButton>()!.IsEnabled);
    }

    [Theory]
    [InlineData(0, 0, 3, 18, 0)]
    [InlineData(0, 0, 7, 18, 27)]
    [InlineData(0, 1, 0, 18, 100)]
    [InlineData(1, 0, 9, 22, 0)]
    [InlineData(1, 1, 11, 22, 50)]
    [InlineData(2, 2, 99, 22, 100)]
    public void A_card_tells_each_world_in_percent(int world, int current, int stage, int stages, int percent) =>
        Assert.Equal(percent, ContainerUserProgress.Regular(world, current, stage, stages));

    [Fact]
    public void A_word_gives_its_gift_once()
    {
        Screens.Open<ScreenPromocode>();
        WaitUntil(() => !Screens.Animating);
        Assert.Equal(("CoinsAndGemsAdded", 50), (Redeem("picnic"), SaveManager.Instance.Wallet.Coins.Owed));
        Assert.True(PlayerEquipmentManager.Instance.IsEquipmentOwned(PlayerEquipment.Category.Shoes, 25));
        WaitUntil(() => SaveManager.Instance.Coins == 50);

        Screens.Open<ScreenPromocode>();
        WaitUntil(() => !Screens.Animating);
        Assert.Equal("PromoNotFound", Redeem("PICNIC"));

        // An answer that can't be read completely gives nothing.
        wire.Spoil = _ => "70@1@@2,?";
        Redeem("BISCUIT");
        Assert.Equal((50, 0), (SaveManager.Instance.Coins, SaveManager.Instance.Wallet.Coins.Owed));

        string Redeem(string code)
        {
            ScreenPromocode.Instance.contentScreen.Find<TextEntry>()!.Text = code;
            ScreenPromocode.Instance.contentScreen.Find<MainButton>()!.Click();
            WaitUntil(() => ScreenPopup.Instance.isOpen && ScreenPopup.Instance.FirstForKeys is not null);
            var message = ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text;
            ScreenPopup.Instance.ButtonOk();
            WaitUntil(() => !Screens.Animating);
            return message == game.Texts["PromoNotFound"] ? "PromoNotFound"
                : message.Contains("50") ? "CoinsAndGemsAdded"
                : message;
        }
    }

    [Fact]
    public void A_list_may_be_fetched_again_after_its_seconds()
    {
        var age = new ListAge(secondsToRefresh: 8);
        Assert.True(age.MayRefresh());
        age.Begin();
        game.Wait(7);
        Assert.False(age.MayRefresh());
        game.Wait(1);
        Assert.True(age.MayRefresh());
    }
}
