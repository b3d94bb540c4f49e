using Velmora.Characters;
using Velmora.Services;
using Velmora.Shops;
using Velmora.TownLife;
using Velmora.Workshop;

namespace Velmora.UI;

/// <summary>
/// What stays over the game all the time: the hero's strength and money above, ways to other screens below. It lies at the
/// bottom of the stack. Places choose its layout.
/// </summary>
public sealed class ScreenIngame : Screen<ScreenIngame>, IUpdated
{
    public enum TopBarTypes
    {
        None,
        Complete,
        CompleteWithoutRestartAndSkip,
        HeartsLevelCoinsAndGems,
        CoinsAndGems,
        OnlyHearts,
        HeartsAndRestart,
        OnlyRestart,
    }

    public enum BottomBarTypes
    {
        CompleteWithTown,
        CompleteWithoutSocial,
        CompleteWithMap,
        OptionsShopAndBag,
        OptionsShopBagAndQuest,
        Compact,
        Workshop,
        OptionsOnly,
        Hidden,
    }

    // Where the middles of the two halves stand, from the upper and the lower edge.
    const float TopShown = -27;
    const float TopBelowBoss = -45;
    const float TopHidden = 96;
    const float BottomShown = 161;
    const float BottomHidden = 75;

    /// <summary>In a wide window the keys stand at the right edge, and leave across it.</summary>
    const float BottomAside = 80;
    const float RoomForBoss = 560;
    const float BannerY = -74;
    const float BannerYWide = -8;
    const float BannerWidth = 143;

    /// <summary>
    /// Among enemies it fits between the energy, with its clock, and the keys: below, it would hide who shoots already.
    /// </summary>
    const float NarrowBannerWidth = 100;
    const float NarrowBannerX = 29;
    const float NarrowBannerY = -29;

    /// <summary>In a wide window the woods beside the hearts have room for it.</summary>
    const float BesideHearts = 134;

    const float BannerSeconds = 2.5f;

    readonly SharedText place = new();
    int shownHp = -1;
    int shownMaxHp = -1;
    Hold? hidden;
    bool isTopAside;
    bool isBottomAside;

    /// <summary>All of it, to fade.</summary>
    public Widget contentGroup = null!;

    public Widget contentTop = null!;

    /// <summary>Seen only where no gamepad stands beside the game.</summary>
    public Widget contentBottom = null!;
    public Widget topContentRect = null!;
    public Widget bottomContentRect = null!;
    public BossHealthBar bossHealthBar = null!;
    public Banner transformCurrentLocation = null!;

    public TopBar Top { get; private set; } = null!;
    public BottomBar Bottom { get; private set; } = null!;
    public FloatingButtons Floating { get; private set; } = null!;
    public ControlsHint ControlsHint { get; private set; } = null!;
    RestartLesson restartLesson = null!;

    /// <summary>Once in a running game.</summary>
    public bool alreadyShowTutorialRestart { get; private set; }

    /// <summary>Coins and gems that the hero has picked up.</summary>
    EarnCount coins = null!;
    EarnCount gems = null!;

    static LocationManager Places => LocationManager.Instance;
    static ScreenGamepadLandscape? Pad => VirtualGamepadEnabler.InstanceOrNull?.panelLandscape;

    // ---- As a screen

    public override bool LetsPlayerWalk => true;

    /// <summary>Beside a wide window the gamepad has its keys.</summary>
    public override Widget KeysReach => Game.Canvas;

    protected override Widget Build()
    {
        Top = new TopBar(this);
        Bottom = new BottomBar(this);
        Floating = new FloatingButtons(this);
        topContentRect = Top.FillTop().High(54);
        topContentRect.Pivot = Anchor.Center;
        topContentRect.AnchoredPosition = new Vector2(0, TopShown);
        bottomContentRect = new Widget("Content") { Bottom.Fill() }
            .FillBottom()
            .High(BottomShown * 2);
        bottomContentRect.Pivot = Anchor.Center;
        bottomContentRect.AnchoredPosition = new Vector2(0, BottomShown);

        contentTop = new Widget("Top") { topContentRect }.Fill();
        contentBottom = new Widget("Bottom") { bottomContentRect }.Fill();
        ControlsHint = new ControlsHint(this);
        transformCurrentLocation = new Banner(BannerWidth, unrollSeconds: 0.8f).At(Anchor.Top, 0, BannerY);
        transformCurrentLocation.Text.Follow(place);
        contentGroup = new Widget("Hud")
        {
            contentTop,
            contentBottom,
            Floating,
            transformCurrentLocation,
            ControlsHint.Fill(),
            new Widget("Restart Lesson").Fill().In(out var lesson),
            Floating.boostTipBalloon,
        }.Fill();
        restartLesson = lesson.Add(new RestartLesson(Top));
        bossHealthBar = contentGroup.Add(new BossHealthBar());
        // Thumbs rest where the keys are.
        contentGroup.LetsPullsPass = true;
        return contentGroup;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        HiddenHolds.Changed += Fade;
        DeafHolds.Changed += _ => Listen();
        var wallet = SaveManager.Instance.Wallet;
        coins = new EarnCount(wallet.Coins, Top.coins.Label, Top.textAddedCoins, "ui_coin_increment")
        {
            SilentUpTo = 20,
        };
        gems = new EarnCount(wallet.Gems, Top.gems.Label, Top.textAddedGems, "ui_gem_increment");
        wallet.Coins.Earned += quantity => coins.Add(quantity);
        wallet.Gems.Earned += quantity => gems.Add(quantity);
        GameManager.Instance.player.StrengthChanged += ShowStrength;
    }

    /// <summary>Before the game begins the gamepad only steers.</summary>
    public override void Show(float delay)
    {
        base.Show(delay);
        Pad?.SetShortcutsVisible(true);
    }

    /// <summary>It is always there: nothing springs open.</summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }

    public void Update()
    {
        for (var i = 0; i < Floating.Children.Count; i++)
            ((Widget)Floating.Children[i]).ShowHeroBelow();
    }

    /// <summary>An open hint goes first.</summary>
    public override void Back()
    {
        // Who plays by keys has just read there that this opens the options.
        if (Game.Input.IsByKeys)
            ControlsHint.CloseBalloon();
        else if (ControlsHint.ButtonHideControlsBalloon())
            return;
        ButtonOptions();
    }

    // ---- Layouts

    public void SetTopBar(TopBarTypes type) => Top.Set(type);

    public void SetBottomBar(BottomBarTypes type)
    {
        Bottom.Set(type);
        Pad?.ShowTravel(
            map: type is BottomBarTypes.CompleteWithMap,
            town: type is BottomBarTypes.CompleteWithTown or BottomBarTypes.CompleteWithoutSocial,
            friends: type is BottomBarTypes.CompleteWithTown
        );
        Pad?.ShowWorkshop(leave: type is BottomBarTypes.Workshop, next: false);
        Pad?.ShowQuests(type is BottomBarTypes.CompleteWithMap or BottomBarTypes.OptionsShopBagAndQuest);
        Pad?.ShowOptions(type is not BottomBarTypes.Hidden);
        Pad?.ShowBagAndShop(bag: type <= BottomBarTypes.Compact, shop: type < BottomBarTypes.Compact);
    }

    /// <summary>Where neither gifts nor a boost count, nothing floats beside the bars.</summary>
    public void ShowOnly(TopBarTypes top, BottomBarTypes bottom = BottomBarTypes.Hidden)
    {
        SetTopBar(top);
        SetBottomBar(bottom);
        Floating.HideAllFloatingButtons();
        Floating.SetEnableButtonBoost(false);
    }

    /// <summary>Another stage waits behind this one.</summary>
    public void SetWorkshopNextButton(bool isEnabled, bool takesTicket = false)
    {
        (Bottom.buttonNextStage.IsWanted, Bottom.buttonNextStage.TakesTicket) = (isEnabled, takesTicket);
        Pad?.ShowWorkshop(leave: true, next: isEnabled, takesTicket);
    }

    /// <summary>The stage is won.</summary>
    public void HideRestart() => Top.HideRestart();

    public void HideBottomBar() => Bottom.Current.IsActiveItself = false;

    public void ShowBottomBar() => Bottom.Current.IsActiveItself = true;

    /// <summary>Bars above and below in a tall window, corners in a wide one. A gamepad at both sides has its own keys.</summary>
    public void Fit()
    {
        var (isWide, hasGamepad) = (Game.Outside.Screen.IsLandscape, InputManager.Instance.landscapeMode);
        contentBottom.IsActiveItself = !hasGamepad;
        Top.Fit(hasGamepad);
        Bottom.Fit(isWide);
        Floating.Fit(isWide);
        bossHealthBar.Fit(isWide);
        ControlsHint.Fit(isWide);
        PlaceBanner();
        foreach (
            var (content, place) in ((Widget, Vector2)[])[(topContentRect, TopPlace), (bottomContentRect, BottomPlace)]
        )
        {
            content.KillTweens();
            content.AnchoredPosition = place;
        }
    }

    /// <summary>
    /// Screens that cover it, and scenes, fade all of it. Nothing of it can be touched until the last of them has gone.
    /// </summary>
    public Holds HiddenHolds { get; } = new();

    /// <summary>For scenes, of which only one plays at a time: the last word counts.</summary>
    public void SetVisible(bool visible)
    {
        if (!visible)
            hidden ??= HiddenHolds.Take();
        else
        {
            hidden?.Dispose();
            hidden = null;
        }
    }

    /// <summary>While a lesson points somewhere, nothing here can be pressed.</summary>
    public Holds DeafHolds { get; } = new();

    void Listen() => contentGroup.LetsTouchesPass = !HiddenHolds.AreFree || !DeafHolds.AreFree;

    void Fade(bool isHidden)
    {
        var visible = !isHidden;
        contentGroup.KillTweens();
        contentGroup.LetsTouchesPass = true;
        contentGroup.FadeTo(visible ? 1 : 0, visible ? 0.15f : 0.1f).InRealTime().OnDone(Listen);
        Pad?.SetShortcutsVisible(visible);
    }

    public void ShowInterface()
    {
        AnimateShowTopContent();
        AnimateShowBottomContent();
        Pad?.SetShortcutsVisible(true);
    }

    public void HideInterface()
    {
        AnimateHideTopContent();
        AnimateHideBottomContent();
        Pad?.SetShortcutsVisible(false);
    }

    public void AnimateShowTopContent() => SlideTop(aside: false);

    public void AnimateHideTopContent() => SlideTop(aside: true);

    public void AnimateShowBottomContent() => SlideBottom(aside: false);

    public void AnimateHideBottomContent() => SlideBottom(aside: true);

    void SlideTop(bool aside)
    {
        isTopAside = aside;
        Slide(topContentRect, TopPlace, aside);
    }

    void SlideBottom(bool aside)
    {
        isBottomAside = aside;
        Slide(bottomContentRect, BottomPlace, aside);
        Floating.SetVisible(!aside);
    }

    /// <summary>The last call wins.</summary>
    static void Slide(Widget content, Vector2 place, bool aside)
    {
        content.KillTweens();
        content.MoveAnchoredTo(place, aside ? 0.4f : 0.2f).InRealTime();
    }

    /// <summary>In a tall window a boss's bar takes the upper edge if it has no room between the corners.</summary>
    Vector2 TopPlace =>
        new(
            0,
            isTopAside ? TopHidden
                : bossHealthBar.IsShown && !Game.Outside.Screen.IsLandscape && Screens.Place.Width < RoomForBoss
                    ? TopBelowBoss
                : TopShown
        );

    void PlaceBanner()
    {
        var isWide = Game.Outside.Screen.IsLandscape;
        var isAmongEnemies = LocationManager.Instance.currentLocation is Stage;
        transformCurrentLocation.Fit(isAmongEnemies && !isWide ? NarrowBannerWidth : BannerWidth);
        var (anchor, x, y) = (isAmongEnemies, isWide) switch
        {
            (true, true) => (Anchor.TopLeft, BesideHearts, BannerYWide),
            (true, false) => (Anchor.Top, NarrowBannerX, NarrowBannerY),
            _ => (Anchor.Top, 0, isWide ? BannerYWide : BannerY),
        };
        transformCurrentLocation.At(anchor, x, y);
    }

    Vector2 BottomPlace =>
        !isBottomAside ? new(0, BottomShown)
        : Game.Outside.Screen.IsLandscape ? new(BottomAside, BottomShown)
        : new(0, BottomHidden);

    public void ShowBossBar(int hp)
    {
        bossHealthBar.Set(hp);
        bossHealthBar.StartRoutine(bossHealthBar.Show());
        if (!isTopAside)
            AnimateShowTopContent();
    }

    public void HideBossBar()
    {
        bossHealthBar.Hide();
        if (!isTopAside)
            AnimateShowTopContent();
    }

    // ---- Where he is

    public void ShowCurrentStageLocation(int worldId, int stageId) =>
        ShowCurrentLocation(() =>
            string.Create(CultureInfo.InvariantCulture, $"{Game.Texts[$"WorldName{worldId}"]} {stageId + 1}")
        );

    public void ShowCurrentLocation([ContentName(ContentKind.Text)] string key) =>
        ShowCurrentLocation(() => Game.Texts[key]);

    /// <summary>By which others can find it.</summary>
    public void ShowStageNumber(string number) => ShowCurrentLocation(() => Game.Texts.Format("StageNumber", number));

    void ShowCurrentLocation(Func<string> words)
    {
        place.Show(words);
        PlaceBanner();
        transformCurrentLocation.Open();
        // Each keeps its own time.
        CancelCall(HideCurrentLocation);
        Call(HideCurrentLocation, BannerSeconds);
    }

    public void HideCurrentLocation()
    {
        CancelCall(HideCurrentLocation);
        transformCurrentLocation.Close();
    }

    /// <summary>
    /// Points out how to leave a puzzle, once he stands before it and wonders; then names the stage once more. Whoever has
    /// found these keys himself isn't told.
    /// </summary>
    public IEnumerator<Wait> ShowTutorialRestart()
    {
        if (alreadyShowTutorialRestart || InputManager.Instance.landscapeMode)
            yield break;
        yield return Rests.Instance.Next;
        if (alreadyShowTutorialRestart)
            yield break;
        alreadyShowTutorialRestart = true;
        StartRoutine(Teach());

        IEnumerator<Wait> Teach()
        {
            yield return Wait.Until(restartLesson.Run());
            yield return Wait.Seconds(0.2f);
            transformCurrentLocation.Open();
            Call(HideCurrentLocation, BannerSeconds);
        }
    }

    // ---- The hero's strength and money

    void ShowStrength()
    {
        var hero = GameManager.Instance.player;
        if (hero.HP != shownHp || hero.MaxHP != shownMaxHp)
            UpdateHp(hero.HP, hero.MaxHP);
    }

    public void UpdateHp(int hp, int maxHp)
    {
        (shownHp, shownMaxHp) = (hp, maxHp);
        Top.hearts.UpdateHp(hp, maxHp);
        Pad?.UpdateHp(hp, maxHp);
    }

    /// <summary>The last level has a name.</summary>
    public void UpdateLevelUI(int currentLevel)
    {
        if (currentLevel == LevelingSystem.Instance.maxLevel)
            Top.ring.textCurrentLevel.Say("Max");
        else
            Top.ring.textCurrentLevel.Number = currentLevel;
    }

    /// <summary>He can see his coins and gems here.</summary>
    public bool ShowsMoneyNow => IsShown && Top.coins.IsActive && HiddenHolds.AreFree;

    /// <summary>Money that the purse owes him already.</summary>
    public void CountInCoins(int owed) => coins.Add(owed);

    /// <inheritdoc cref="CountInCoins"/>
    public void CountInGems(int owed) => gems.Add(owed);

    /// <summary>Found in the world: it counts in at the top.</summary>
    public void AnimateEarnCoins(int qtyEarned) => SaveManager.Instance.Wallet.Coins.Earn(qtyEarned);

    /// <inheritdoc cref="AnimateEarnCoins"/>
    public void AnimateEarnGems(int qtyEarned) => SaveManager.Instance.Wallet.Gems.Earn(qtyEarned);

    // ---- Its keys

    /// <summary>Scenes, screens, death and ways to other places leave no way there.</summary>
    bool CanOpenScreens =>
        !Screens.Animating
        && HiddenHolds.AreFree
        && DeafHolds.AreFree
        && !isBottomAside
        && !Places.IsOnTheWay
        && Places.currentLocation is not { LeavesTime: false }
        && !GameManager.Instance.player.dead;

    public void ButtonOptions()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenOptions>();
    }

    public void ButtonInventory()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenInventory>();
    }

    /// <summary>A beginner has nothing to buy yet.</summary>
    public void ButtonShop()
    {
        if (CanOpenScreens && Places.HasReachedRoom)
            Screens.Open<ScreenShop>();
    }

    public void ButtonTown()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenWarp>();
    }

    public void ButtonDailyReward()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenDailyReward>();
    }

    public void ButtonTimedChest()
    {
        if (CanOpenScreens && TimedChestManager.Instance.CanGetReward())
            Screens.Open<ScreenTimedChest>();
    }

    public void ButtonDailyQuest()
    {
        if (!CanOpenScreens)
            return;
        Screens.Open<ScreenDailyQuest>();
        DailyQuestManager.Instance.HasNews = false;
    }

    public void ButtonHealthBoost()
    {
        if (!CanOpenScreens)
            return;
        Floating.buttonBoost.notification.IsActiveItself = false;
        Screens.Open<ScreenHealthBoost>();
    }

    /// <summary>Afterwards he is where he was, whatever he visits from there.</summary>
    public void ButtonSocial()
    {
        if (!CanOpenScreens)
            return;
        Places.SetPlayerLastPositionInTown();
        Screens.Open<ScreenSocial>();
    }

    public void ButtonMyProfile()
    {
        if (CanOpenScreens)
            ScreenUserProfile.Instance.Open(SocialManager.OwnProfile());
    }

    public void ButtonNews()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenNews>();
    }

    public void ButtonMap()
    {
        if (CanOpenScreens)
            Screens.Open<ScreenMap>();
    }

    /// <summary>The first stages cost nothing, so there is nothing to buy.</summary>
    public void ButtonBuyEnergy()
    {
        if (CanOpenScreens && Places.HasReachedRoom)
            Screens.Open<ScreenBuyEnergy>();
    }

    public void ButtonMenuWorkshop()
    {
        if (CanOpenScreens)
            StagePlay.Instance.AbortStagePlay();
    }

    public void ButtonShareWorkshop()
    {
        if (CanOpenScreens && StagePlay.Instance.loadedStageData is { } played)
            Sharer.Instance.ShareStage(played);
    }

    public void ButtonNextWorkshop()
    {
        if (CanOpenScreens)
            StagePlay.Instance.PlayNextStage();
    }

    public void ButtonRestart()
    {
        if (Places.currentStage is not { CanRestart: true } stage)
            return;
        alreadyShowTutorialRestart = true;
        stage.Restart();
        // Direction keys steer at once.
        ScreenKeys.Instance.GoToGame();
    }

    /// <summary>Who has paid for it once may always pass.</summary>
    public void ButtonSkip()
    {
        if (!CanOpenScreens || Places.currentStage is not { completed: false })
            return;
        alreadyShowTutorialRestart = true;
        var (world, stage) = (Places.currentPlayingWorldId, Places.currentPlayingStageId);
        if (SaveManager.Instance.StageAlreadySkipped(world, stage, Places.playingHardStage))
            Places.SkipStage(dontReceivePuzzleXp: false);
        else
            Screens.Open<ScreenSkip>();
    }
}
