using Velmora.Bag;
using Velmora.Characters;
using Velmora.Journal;
using Velmora.Online;
using Velmora.Races;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>
/// A player's card: his hero, his clothes and how far he has come. The player's own card also has his name and the
/// sign-ins.
/// </summary>
public sealed class ScreenUserProfile : Screen<ScreenUserProfile>
{
    readonly ContainerEquipmentInfo containerEquipmentInfo = new();
    readonly List<EquipmentSlot> accessories = [];
    readonly List<ContainerUserProgress> containersUserProgress = [];
    readonly ProfileScene scene = new();
    readonly ProfileButtons buttons = new();
    readonly Image imageLeague = new();
    readonly Label textLeague = new(style: Lettering.Heading.FromStart()) { MaxLines = 2 };
    Panel panel = null!;
    Button buttonEditUsername = null!;
    SignIns signIns = null!;
    UserInfo? currentFriend;

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;

    public override Widget? FirstForKeys => buttons.FirstForKeys ?? contentScreen.Find<Button>("Close");

    bool isShowingPlayerProfile => PlayerCards.IsOwn(currentFriend!);

    protected override Widget Build()
    {
        var slots = new Row(gap: 5);
        for (var i = 0; i < WornPlace.AccessorySlots; i++)
        {
            accessories.Add(new EquipmentSlot(containerEquipmentInfo, static () => { }));
            slots.Add(accessories[i]);
        }
        slots.Add(
            new Well(gap: 6, padding: (4, 2)) { new Widget { imageLeague }.Sized(64, 48), textLeague.Growing() }
                .Read()
                .High(54)
                .Growing()
        );

        var worlds = new Column(gap: 6, padding: new Insets(0, 0, 0, 1));
        for (var world = 0; world < Worlds.All.Count; world++)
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
                    scene.View,
                    slots,
                    new Button("YourName", Screens.Open<ScreenCreateUsername>, Tone.Plum).In(out buttonEditUsername),
                },
                new Column(gap: 6) { new LongList(worlds, hasSheet: false), buttons.View }.Growing(),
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
    void ShowNetwork()
    {
        if (currentFriend is not null)
            scene.ShowNetwork(currentFriend);
    }

    /// <summary>Opens a player's card upon any screen, which is there again afterwards.</summary>
    public void Open(UserInfo user)
    {
        Set(user);
        if (Screens.currentScreen is Component origin and not ScreenIngame)
            AnalyticsManager.LogEvent("view_user_profile", ("origin", origin.Object.Name));
        Screens.ShowUpon(this);
    }

    void Set(UserInfo user)
    {
        currentFriend = user;
        ShowName(user.username);
        scene.Show(user);
        var league = Math.Clamp(user.timeAttackLeague, 1, Leagues.Count);
        imageLeague.Picture = Game.Pictures[Leagues.Picture(league)];
        textLeague.Say($"LeagueName{league}");
        var worn = PlayerEquipmentManager.Instance.Read(user.playerEquipedEquipments);
        foreach (var (number, slot) in accessories.Index())
        {
            var accessory = worn.GetValueOrDefault(new(PlayerEquipment.Category.Accessory, number));
            slot.IsActiveItself = accessory is not null;
            if (slot.IsActiveItself)
                slot.Set(accessory);
        }
        foreach (var world in containersUserProgress)
            world.Set(user);

        buttons.Show(user);
        buttonEditUsername.IsActiveItself = isShowingPlayerProfile && AccountManager.Instance.AlreadySignup;
        // Beginners don't need a sign-in: they have nothing yet that they could lose.
        signIns.IsActiveItself = isShowingPlayerProfile && SaveManager.Instance.ProgressToTown >= 0;
        signIns.Show();
    }

    public override void Show(float delay)
    {
        if (currentFriend is null)
            Set(PlayerCards.OwnProfile());
        scene.Fit();
        base.Show(delay);
        ShowCounters(isCovered: false);
        if (currentFriend!.playerId == 0)
            StartRoutine(Introduce());
    }

    public override void Hide()
    {
        base.Hide();
        ShowCounters(isCovered: false);
    }

    protected override void ShowCovered(bool isCovered)
    {
        base.ShowCovered(isCovered);
        ShowCounters(isCovered);
    }

    /// <summary>
    /// Hides the money and tickets of a screen below, which would lie on the card's name, until the card is closed or
    /// covered.
    /// </summary>
    void ShowCounters(bool isCovered) =>
        ScreenInfoAboveUI.Instance.SetVisible(
            isCovered || !Screens.IsScreenOpen(this) || !Screens.IsOnScreenUsingAboveUIMoney()
        );

    /// <summary>Gets a new player his number and name, and shows them as soon as they are there.</summary>
    IEnumerator<Wait> Introduce()
    {
        AccountManager.Instance.SignUp();
        yield return Wait.Until(static () => AccountManager.Instance.AlreadySignup);
        if (currentFriend!.playerId == 0)
            Set(PlayerCards.OwnProfile());
    }

    protected override void OnEnabled() => Game.Outside.Screen.Resized += scene.Fit;

    protected override void OnDisabled() => Game.Outside.Screen.Resized -= scene.Fit;

    public override void Confirm() => ButtonClose();

    /// <summary>The player may have changed his name from his own card, which is still open behind.</summary>
    void OnRenamed()
    {
        if (currentFriend is not null && isShowingPlayerProfile)
            ShowName(AccountManager.Instance.Username);
    }

    /// <summary>Writes the player's name on the card's ribbon.</summary>
    public void ShowName(string name) => panel.Ribbon!.Label.Text = name == "" ? Game.Texts["MyProfile"] : name;
}
