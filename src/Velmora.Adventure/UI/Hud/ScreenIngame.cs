namespace Velmora.UI;

/// <summary>
/// The HUD, which always lies over the game: the hero's strength and money above, buttons for other screens below. It
/// is the lowest screen on the stack. Each place chooses its layout.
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

    const float AppearSeconds = 0.15f;
    const float VanishSeconds = 0.1f;

    /// <summary>Hides the HUD for the present scene.</summary>
    Hold? hidden;
    SlidingBar topBar = null!;
    SlidingBar bottomBar = null!;

    /// <summary>The whole HUD, so that all of it can fade at once.</summary>
    public Widget contentGroup = null!;

    public Widget contentTop = null!;

    /// <summary>The lower half, visible only while no gamepad stands beside the game.</summary>
    public Widget contentBottom = null!;
    public Widget topContentRect = null!;
    public Widget bottomContentRect = null!;
    public BossHealthBar bossHealthBar = null!;
    public Banner transformCurrentLocation = null!;

    public TopBar Top { get; private set; } = null!;
    public BottomBar Bottom { get; private set; } = null!;
    public FloatingButtons Floating { get; private set; } = null!;
    public ControlsHint ControlsHint { get; private set; } = null!;
    public RestartLesson RestartLesson { get; private set; } = null!;
    public PlaceSign Sign { get; private set; } = null!;

    /// <summary>
    /// Held by scenes and by screens that cover the HUD. The whole HUD fades out, and can't be touched until the last
    /// hold is released.
    /// </summary>
    public Holds HiddenHolds { get; } = new();

    /// <summary>Held while a lesson points somewhere: nothing in the HUD can be pressed meanwhile.</summary>
    public Holds DeafHolds { get; } = new();

    static LocationManager Places => LocationManager.Instance;
    static ScreenGamepadLandscape? Pad => VirtualGamepadEnabler.InstanceOrNull?.panelLandscape;

    // ---- As a screen

    public override bool LetsPlayerWalk => true;

    /// <summary>
    /// Keys reach the whole canvas, because the gamepad beside a wide window has some of the HUD's buttons.
    /// </summary>
    public override Widget KeysReach => Game.Canvas;

    /// <summary>
    /// The button that a balloon explains or behind which something waits. Otherwise the first button of the column, or
    /// of the bar if the column is empty.
    /// </summary>
    internal override Widget? FirstOnTab =>
        Floating.Explained ?? Floating.Calling ?? (Floating.AreSeen ? Floating : (Widget)Bottom);

    protected override Widget Build()
    {
        Top = new TopBar(this);
        Bottom = new BottomBar(this);
        Floating = new FloatingButtons(this);
        topContentRect = Top.FillTop().High(54);
        topContentRect.Pivot = Anchor.Center;
        topContentRect.AnchoredPosition = BarPlaces.Top;
        bottomContentRect = new Widget("Content") { Bottom.Fill() }
            .FillBottom()
            .High(BarPlaces.Bottom.Y * 2);
        bottomContentRect.Pivot = Anchor.Center;
        bottomContentRect.AnchoredPosition = BarPlaces.Bottom;

        topBar = new(topContentRect, BarPlaces.OfTop);
        bottomBar = new(bottomContentRect, BarPlaces.OfBottom);

        contentTop = new Widget("Top") { topContentRect }.Fill();
        contentBottom = new Widget("Bottom") { bottomContentRect }.Fill();
        ControlsHint = new ControlsHint(this);
        transformCurrentLocation = PlaceSign.NewBanner();
        contentGroup = new Widget("Hud")
        {
            contentTop,
            contentBottom,
            Floating,
            transformCurrentLocation,
            ControlsHint.Fill(),
            new Widget("Restart Lesson").Fill().In(out var lesson),
            Floating.tip,
        }.Fill();
        RestartLesson = lesson.Add(new RestartLesson(this));
        Sign = contentGroup.Add(new PlaceSign(transformCurrentLocation));
        bossHealthBar = contentGroup.Add(new BossHealthBar());
        // Thumbs rest on the buttons, so pulls that begin there steer the hero.
        contentGroup.LetsPullsPass = true;
        return contentGroup;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        HiddenHolds.Changed += Fade;
        DeafHolds.Changed += _ => Listen();
        CallEvery(realSeconds: 1, LookAtKeys);
    }

    /// <summary>Shows the gamepad's shortcuts, too: before the game begins the gamepad only steers.</summary>
    public override void Show(float delay)
    {
        base.Show(delay);
        Pad?.SetShortcutsVisible(true);
    }

    /// <summary>The HUD is always there, so it opens without an animation.</summary>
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
        Top.ShowFightBelow();
    }

    /// <summary>Closes an open hint first. Without a hint it opens the options.</summary>
    public override void Back()
    {
        // The hint has just told a player with keys that this key opens the options, so one press must do both.
        if (Game.Input.IsByKeys)
            ControlsHint.CloseBalloon();
        else if (ControlsHint.ButtonHideControlsBalloon())
            return;
        if (!ScreenKeys.Instance.IsLeaving)
            ButtonOptions();
    }

    // ---- Layouts

    public void SetTopBar(TopBarTypes type) => Top.Set(type);

    public void SetBottomBar(BottomBarTypes type)
    {
        Bottom.Set(type);
        Pad?.Hud.SetBar(type);
        Floating.Fit(Game.Outside.Screen.IsLandscape);
    }

    /// <summary>Shows two bars and no floating buttons, for places where neither gifts nor boosts count.</summary>
    public void ShowOnly(TopBarTypes top, BottomBarTypes bottom = BottomBarTypes.Hidden)
    {
        SetTopBar(top);
        SetBottomBar(bottom);
        Floating.HideAll();
    }

    /// <summary>
    /// Adapts the HUD to the window: bars above and below in a tall window, corners in a wide one. A gamepad at both
    /// sides has its own buttons.
    /// </summary>
    public void Fit()
    {
        var isWide = Game.Outside.Screen.IsLandscape;
        var hasGamepad = InputManager.Instance.landscapeMode;
        contentBottom.IsActiveItself = !hasGamepad;
        Top.Fit(hasGamepad);
        Top.PutSkip(isWide ? Top : Bottom);
        Bottom.Fit(isWide);
        Floating.Fit(isWide);
        bossHealthBar.Fit(isWide);
        ControlsHint.Fit(isWide);
        Sign.Fit();
        topBar.Fit();
        bottomBar.Fit();
    }

    // ---- Scenes and screens for which the HUD makes room

    /// <summary>Shows or hides the HUD for a scene. Only one scene plays at a time, so the last call counts.</summary>
    public void SetVisible(bool visible)
    {
        hidden?.Dispose();
        if (!visible)
            hidden = HiddenHolds.Take((Component?)LocationManager.Instance.currentLocation ?? this);
    }

    /// <summary>Lets fingers reach the HUD, unless something hides it or a lesson points somewhere.</summary>
    void Listen() => contentGroup.LetsTouchesPass = !HiddenHolds.AreFree || !DeafHolds.AreFree;

    /// <summary>Fades the whole HUD out or in, and the gamepad's buttons with it.</summary>
    void Fade(bool isHidden)
    {
        if (!isHidden)
            LookAtKeys();
        contentGroup.KillTweens();
        contentGroup.LetsTouchesPass = true;
        contentGroup.FadeTo(isHidden ? 0 : 1, isHidden ? VanishSeconds : AppearSeconds).InRealTime().OnDone(Listen);
        Pad?.SetShortcutsVisible(!isHidden);
    }

    /// <summary>Lets both halves of the HUD slide in again after a scene.</summary>
    public void ShowInterface()
    {
        AnimateShowTopContent();
        AnimateShowBottomContent();
        Pad?.SetShortcutsVisible(true);
    }

    /// <summary>Lets both halves of the HUD slide out of view for a scene.</summary>
    public void HideInterface()
    {
        AnimateHideTopContent();
        AnimateHideBottomContent();
        Pad?.SetShortcutsVisible(false);
    }

    public void AnimateShowTopContent() => topBar.Slide(aside: false);

    public void AnimateHideTopContent() => topBar.Slide(aside: true);

    public void AnimateShowBottomContent() => SlideBottom(aside: false);

    public void AnimateHideBottomContent() => SlideBottom(aside: true);

    void SlideBottom(bool aside)
    {
        bottomBar.Slide(aside);
        Floating.SetVisible(!aside);
    }

    /// <summary>Shows the health of a boss who can take this many hits.</summary>
    public void ShowBossBar(int hp)
    {
        bossHealthBar.Set(hp);
        bossHealthBar.StartRoutine(bossHealthBar.Show());
    }

    public void HideBossBar() => bossHealthBar.Hide();

    // ---- Money

    /// <summary>Whether the player can see his coins and gems in the HUD right now.</summary>
    public bool ShowsMoneyNow => IsShown && Top.coins.IsActive && HiddenHolds.AreFree;

    /// <summary>Gives the hero coins that he has found in the world. They count in at the top.</summary>
    public void AnimateEarnCoins(int qtyEarned) => SaveManager.Instance.Wallet.Coins.Earn(qtyEarned);

    /// <inheritdoc cref="AnimateEarnCoins"/>
    public void AnimateEarnGems(int qtyEarned) => SaveManager.Instance.Wallet.Gems.Earn(qtyEarned);

    // ---- Buttons

    /// <summary>Updates all buttons, because something new may wait behind them.</summary>
    void LookAtKeys()
    {
        Top.Look();
        Bottom.Look();
        Floating.Look();
    }

    /// <summary>
    /// Whether a button may open a screen: not during scenes, screen animations, the hero's death or the way to another
    /// place.
    /// </summary>
    bool CanOpenScreens =>
        !Screens.Animating
        && HiddenHolds.AreFree
        && DeafHolds.AreFree
        && !bottomBar.IsAside
        && !Places.IsOnTheWay
        && Places.currentLocation is not { LeavesTime: false }
        && !GameManager.Instance.player.dead;

    /// <summary>
    /// Presses a button, here or on a gamepad, if screens may open. A press that comes while one closes counts as soon
    /// as it has gone.
    /// </summary>
    public void Press(HudKey key)
    {
        if (!TryPutOff(PressLater) && CanOpenScreens)
            key.Press();

        void PressLater()
        {
            if (Screens.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false } && CanOpenScreens)
                key.Press();
        }
    }

    public void Press<T>()
        where T : HudKey, new() => Press(new T());

    /// <summary>Presses the button in the corner, which leads to the options.</summary>
    public void ButtonOptions() => Press(Bottom.CornerKey);

    /// <summary>The button that begins the stage anew. In a wide window it may be on the virtual gamepad.</summary>
    public HudButton RestartButton =>
        InputManager.Instance.landscapeMode
            ? VirtualGamepadEnabler.Instance.panelLandscape.Hud.RestartButton
            : Top.buttonRestart;

    /// <summary>Begins the stage anew, if it can be begun anew.</summary>
    public void ButtonRestart()
    {
        if (Places.currentStage is not { CanRestart: true } stage)
            return;
        SaveManager.Instance.KnowsRestart = true;
        stage.Restart();
        // Direction keys steer the hero again at once.
        ScreenKeys.Instance.GoToGame();
    }

    public void ButtonSkip() => Press(PartKey.Of(PartKey.Part.Skip));
}
