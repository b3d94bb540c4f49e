using Velmora.Bag;
using Velmora.Characters;
using Velmora.House;
using Velmora.Journal;
using Velmora.Online;
using Velmora.Races;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Friends;

/// <summary>
/// A player's card: his hero, his clothes and how far he has come. The player's own card also has his name and the
/// sign-ins.
/// </summary>
public sealed class ScreenUserProfile : Screen<ScreenUserProfile>
{
    const int AccessorySlots = 3;

    /// <summary>Height of the scene with the hero, beside the other half of the card.</summary>
    const float SceneHeight = 190;

    /// <summary>Height of the scene above the other half of the card.</summary>
    const float SceneHeightAbove = 184;

    const float SceneHeightInLowWindow = 150;

    /// <summary>Below this height, the scene leaves more room for the other half of the card.</summary>
    const float TallWindow = 600;

    readonly ContainerEquipmentInfo containerEquipmentInfo = new();
    readonly List<EquipmentSlot> accessories = [];
    readonly List<ContainerUserProgress> containersUserProgress = [];
    readonly HeroPreview hero = new() { RidesBy = true };
    readonly Image meadow = new();
    readonly Image imageLeague = new();
    readonly Label textLeague = new(style: Lettering.Heading.FromStart()) { MaxLines = 2 };
    readonly Image madeUp = new("wind_up_key/large");
    readonly Label textId = new(style: Lettering.Clock);
    readonly Badge level = new();
    Panel panel = null!;
    Widget scene = null!;
    Widget deeds = null!;
    Button buttonHouse = null!;
    Button buttonWorkshop = null!;
    Button buttonAddFriend = null!;
    Button buttonRemoveFriend = null!;
    Button buttonEditUsername = null!;
    SignIns signIns = null!;
    readonly NetworkFriend network = new(isOnDark: true);
    Widget networkPlate = null!;
    Widget number = null!;
    UserInfo? currentFriend;

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;

    public override Widget? FirstForKeys =>
        buttonAddFriend.IsActive ? buttonAddFriend : contentScreen.Find<Button>("Close");

    static SocialManager Social => SocialManager.Instance;

    bool isShowingPlayerProfile => currentFriend!.playerId == AccountManager.Instance.UserId;

    protected override Widget Build()
    {
        var slots = new Row(gap: 5);
        for (var i = 0; i < AccessorySlots; i++)
        {
            accessories.Add(new EquipmentSlot(containerEquipmentInfo, static () => { }));
            slots.Add(accessories[i]);
        }
        slots.Add(
            new Well(gap: 4, padding: (6, 2)) { imageLeague, textLeague.Growing() }
                .Read()
                .High(42)
                .Growing()
        );

        var worlds = new Column(gap: 6, padding: new Insets(0, 0, 0, 1));
        for (var world = 0; world < LocationManager.Instance.worldStages.Count - 1; world++)
        {
            containersUserProgress.Add(new ContainerUserProgress(world));
            worlds.Add(containersUserProgress[world].Growing());
        }

        worlds.Add(signIns = new SignIns());

        panel = new Panel("Social", Tone.Sky, close: ButtonClose, width: 304, widest: 500)
        {
            new Halves(gap: 6)
            {
                new Column(gap: 6)
                {
                    new Widget("Scene")
                    {
                        new Image("panels/slot").Fill(),
                        new Widget { meadow.At(Anchor.Center), hero.At(Anchor.Bottom, 0, 22) }
                            .Fill(3)
                            .Clipping(),
                        new Plate(padding: (10, 2)) { textId }
                            .At(Anchor.TopLeft, 8, -8)
                            .High(16)
                            .In(out number),
                        level.At(Anchor.BottomRight, -8, 8),
                        new Plate(padding: (5, 3)) { network }
                            .At(Anchor.BottomLeft, 8, 8)
                            .In(out networkPlate),
                        madeUp.At(Anchor.TopRight, -6, -6),
                    }.In(out scene),
                    slots,
                    new Button("YourName", Screens.Open<ScreenCreateUsername>, Tone.Plum).In(out buttonEditUsername),
                },
                new Column(gap: 6)
                {
                    new LongList(worlds, hasSheet: false),
                    new Row(gap: 6)
                    {
                        new Button("Visit", ButtonHouse, Tone.Plum).In(out buttonHouse),
                        new Button("Stages", ButtonWorkshop, Tone.Plum).In(out buttonWorkshop),
                        new Button("AddFriend", ButtonAddFriend, icon: "friends/add").Growing().In(out buttonAddFriend),
                        new Button("RemoveFriend", ButtonRemoveFriend, Tone.Cream, "friends/remove")
                            .ForGood()
                            .Growing()
                            .In(out buttonRemoveFriend),
                    }.In(out deeds),
                }.Growing(),
            }.Growing(),
        };
        panel.Ribbon!.Label.IsPlain = true;
        return panel;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerEquipmentInfo);
        FacebookManager.Instance.Changed += ShowNetwork;
        AccountManager.Instance.Renamed += OnRenamed;
    }

    protected override void OnDestroyed() => FacebookManager.InstanceOrNull?.Changed -= ShowNetwork;

    /// <summary>
    /// Shows the name and picture from the friends network, which may still come while the card is open.
    /// </summary>
    void ShowNetwork() =>
        networkPlate.IsActiveItself =
            currentFriend is not null
            && (isShowingPlayerProfile ? network.ShowPlayer() : network.Show(currentFriend.facebookInfo));

    /// <summary>Opens a player's card upon any screen, which is there again afterwards.</summary>
    public void Open(UserInfo user)
    {
        Set(user);
        AnalyticsManager.LogEvent(
            "view_user_profile",
            ("origin", (Screens.currentScreen as Component)?.Object.Name ?? "")
        );
        Screens.ShowUpon(this);
    }

    void Set(UserInfo user)
    {
        currentFriend = user;
        ShowName(user.username);
        textId.Text = user.playerIdBase36;
        number.IsActiveItself = user.playerId > 0;
        level.Label.Text = $"{Game.Texts["LevelAbbreviation"]} {user.currentLevel}";
        var league = Math.Clamp(user.timeAttackLeague, 1, Leagues.Count);
        imageLeague.Picture = Game.Pictures[Leagues.SmallPicture(league)];
        textLeague.Say($"LeagueName{league}");
        ShowNetwork();
        madeUp.IsActiveItself = Rival.Has(user.playerId);

        hero.Show(user.avatarId, user.playerEquipedEquipments);
        var worn = PlayerEquipmentManager.Instance.Read(user.playerEquipedEquipments);
        foreach (var (place, slot) in accessories.Index())
        {
            // The accessories follow after shirt, pants and shoes.
            var accessory = worn[(int)PlayerEquipment.Category.Accessory + place];
            slot.IsActiveItself = accessory is not null;
            if (slot.IsActiveItself)
                slot.Set(accessory);
        }
        foreach (var world in containersUserProgress)
            world.Set(user);

        var isOwn = isShowingPlayerProfile;
        deeds.IsActiveItself = buttonHouse.IsActiveItself = buttonWorkshop.IsActiveItself = !isOwn;
        buttonEditUsername.IsActiveItself = isOwn && AccountManager.Instance.AlreadySignup;
        // Beginners don't need a sign-in: they have nothing yet that they could lose.
        signIns.IsActiveItself = isOwn && SaveManager.Instance.ProgressToTown >= 0;
        signIns.Show();
        ShowFriendship();
    }

    public override void Show(float delay)
    {
        if (currentFriend is null)
            Set(SocialManager.OwnProfile());
        Fit();
        base.Show(delay);
        if (currentFriend!.playerId == 0)
            StartRoutine(Introduce());
    }

    /// <summary>Gets a new player his number and name, and shows them as soon as they are there.</summary>
    IEnumerator<Wait> Introduce()
    {
        AccountManager.Instance.SignUp();
        yield return Wait.Until(static () => AccountManager.Instance.AlreadySignup);
        if (currentFriend!.playerId == 0)
            Set(SocialManager.OwnProfile());
    }

    void Fit()
    {
        var isWide = Game.Canvas.Size.X >= ScreenManager.TwoColumnsWidth;
        meadow.Picture = Game.Pictures[isWide ? "profile/meadow" : "profile/meadow-wide"];
        scene.Height =
            isWide ? SceneHeight
            : Game.Canvas.Size.Y < TallWindow ? SceneHeightInLowWindow
            : SceneHeightAbove;
    }

    protected override void OnEnabled() => Game.Outside.Screen.Resized += Fit;

    protected override void OnDisabled() => Game.Outside.Screen.Resized -= Fit;

    public override void Confirm() => ButtonClose();

    /// <summary>The player may have changed his name from his own card, which is still open behind.</summary>
    void OnRenamed()
    {
        if (currentFriend is not null && isShowingPlayerProfile)
            ShowName(AccountManager.Instance.Username);
    }

    /// <summary>Writes the player's name on the card's ribbon.</summary>
    public void ShowName(string name) => panel.Ribbon!.Label.Text = name == "" ? Game.Texts["MyProfile"] : name;

    void ShowFriendship()
    {
        var isFriend = Social.IsFriend(currentFriend!);
        // A friendship from the network can only be ended there.
        var isOurs = !isShowingPlayerProfile && currentFriend!.facebookInfo is null;
        buttonAddFriend.IsActiveItself = isOurs && !isFriend;
        buttonRemoveFriend.IsActiveItself = isOurs && isFriend;
        buttonHouse.Grow = buttonWorkshop.Grow = isOurs ? 0 : 1;
    }

    void ButtonHouse() => LocationManager.Instance.MoveToFriendHouse(currentFriend!.GetHouseInfo());

    void ButtonWorkshop() => ScreenUserWorkshopStages.Instance.Open(currentFriend!);

    void ButtonAddFriend()
    {
        Social.AddFriend(currentFriend!);
        ShowFriendship();
    }

    void ButtonRemoveFriend()
    {
        Social.RemoveFriend(currentFriend!);
        ShowFriendship();
    }
}
