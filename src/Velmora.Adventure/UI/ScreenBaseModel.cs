namespace Velmora.UI;

/// <summary>
/// A panel that springs open over the dimmed game. To add a screen, write one class and build its contents there; it is
/// created when it first opens. While it is open the hero stays where he is.
/// </summary>
public abstract class ScreenBaseModel : Component, IScreen
{
    /// <summary>The portrait of the raccoon, who has shown the player around from the beginning.</summary>
    protected const string Guide = "raccoon_portrait";

    const float OpenSeconds = 0.35f;
    const float CloseSeconds = 0.2f;
    const float DimSeconds = 0.2f;
    const float CoverSeconds = 0.1f;
    const float UncoverSeconds = 0.2f;

    /// <summary>
    /// Seconds until a player has seen a screen that came by itself: it springs open, and he needs a moment to look.
    /// </summary>
    public const float SightSeconds = OpenSeconds + 0.15f;

    /// <summary>Volume of the music while the screen's own sounds play.</summary>
    protected const float QuietMusic = 0.3f;

    /// <summary>How long the music takes to get quieter, or to come back.</summary>
    protected const float MusicSeconds = 0.5f;

    /// <summary>Height of the counters above the screen.</summary>
    const float MoneyHeight = 27;

    Routine? animation;

    /// <summary>The fade of the contents when another screen covers or uncovers this one.</summary>
    Tween? coverFade;

    readonly EarlyPresses earlyPresses = new();
    readonly PutOffPress putOffPress;
    readonly ScreenHolds holds;

    /// <summary>Hides this screen's contents while others above cover it.</summary>
    readonly Holds coverHolds = new();

    protected ScreenBaseModel()
    {
        putOffPress = new PutOffPress(this);
        holds = new ScreenHolds(this);
    }

    /// <summary>The screen's contents.</summary>
    public Widget contentScreen { get; private set; } = null!;

    /// <summary>Dims the game behind the screen and keeps fingers away from it.</summary>
    public Widget imageBlackMask { get; private set; } = null!;

    /// <summary>Whether the screen is opening, open or closing.</summary>
    public bool IsShown => Object.IsActiveItself;

    /// <summary>
    /// Whether the hero can walk while the screen is open, as under the HUD or a list of tasks; direction keys then
    /// steer him. The value may change while the screen is open.
    /// </summary>
    public virtual bool LetsPlayerWalk => false;

    /// <summary>The widget in which keys and gamepads find buttons while the screen is on top.</summary>
    public virtual Widget KeysReach => (Widget)Object;

    /// <summary>
    /// Whether the game behind the screen is blurred instead of darkened, on machines that are fast enough.
    /// </summary>
    protected virtual bool BlursGame => false;

    /// <summary>Whether the screen shows the counters of coins and gems above itself.</summary>
    public virtual bool ShowsMoney => false;

    /// <summary>Whether the HUD is hidden. The value may change while the screen is open.</summary>
    protected virtual bool HidesHud => false;

    /// <summary>Whether game time stops while the screen is open, so that nobody strikes the hero.</summary>
    protected virtual bool StopsTime => false;

    /// <summary>Holds to take while the screen is open, for other things that have to stop.</summary>
    protected virtual IEnumerable<Holds> Stops => [];

    /// <summary>Whether the music gets quieter, so that the screen's own sounds are heard.</summary>
    protected virtual bool QuietsMusic => false;

    /// <summary>The portrait of whoever speaks in messages over the screen, such as a store's keeper.</summary>
    public virtual string Host => Guide;

    /// <summary>
    /// Whether the screen hides those below it, because it is so large that they would show at its edges.
    /// </summary>
    protected virtual bool CoversScreens => false;

    /// <summary>
    /// Whether the screen opens without having been asked for. Keys that the player presses at that moment aren't meant
    /// for it.
    /// </summary>
    protected virtual bool ComesUnasked => false;

    /// <summary>
    /// How long after opening an unasked screen ignores keys, which belong to whatever the player did before.
    /// </summary>
    protected virtual float UnaskedSeconds => SightSeconds;

    /// <summary>Whether hasty presses count, because every press only leads on.</summary>
    protected virtual bool HearsHaste => false;

    /// <summary>
    /// Whether the screen opened by itself, though the player usually asks for it: see <see
    /// cref="ScreenManager.ShowUnasked"/>.
    /// </summary>
    internal bool CameByItself { private get; set; }

    /// <summary>
    /// Whether the screen has opened by itself: whatever the hero was told before goes on afterwards.
    /// </summary>
    internal bool IsUnasked => ComesUnasked || CameByItself;

    /// <summary>Whether the player can't have seen yet that the screen has opened by itself.</summary>
    internal bool IsUnseen => IsUnasked && !earlyPresses.CanBeSeen;

    internal bool HearsKeys => !IsUnasked || earlyPresses.AreOver;

    /// <summary>
    /// Extends the time in which keys are ignored, because the player still steers the hero. Steps for which he has
    /// pressed before he could see the screen are made once it has closed.
    /// </summary>
    internal void IgnoreKeysLonger(Direction way) => earlyPresses.Add(way, UnaskedSeconds);

    /// <summary>
    /// Where the golden frame appears for players with keys: this widget, or the first button in it. Null for a screen
    /// that any key answers, and while the hero walks. Where money can be spent it is the close button, so that nobody
    /// pays by a hasty key.
    /// </summary>
    public virtual Widget? FirstForKeys =>
        LetsPlayerWalk ? null
        : ShowsMoney && contentScreen.Find<Button>("Close") is { } close ? close
        : contentScreen.Find<MainButton>() is { IsActive: true } main ? main
        : contentScreen;

    /// <summary>
    /// What the golden frame chooses first: <see cref="FirstForKeys"/>, unless the screen has opened unasked and that
    /// would spend, publish or give up something.
    /// </summary>
    internal Widget? FirstFocus =>
        FirstForKeys is Pressable { IsForGood: true } && IsUnasked ? contentScreen : FirstForKeys;

    /// <summary>The button that Tab frames first, on a screen over which the hero can still walk.</summary>
    internal virtual Widget? FirstOnTab => FirstFocus;

    /// <summary>
    /// Where the next press of Tab or the gamepad's Select leads, wherever the frame has moved meanwhile. The press
    /// after that leads back to the game. Null where Tab leads from button to button.
    /// </summary>
    public virtual Widget? LastOnTab => null;

    /// <summary>The button whose own key was pressed in this step, or null.</summary>
    public virtual Pressable? PressedBy(InputState input) => null;

    /// <summary>The widget that had the golden frame when another screen opened above this one.</summary>
    internal Widget? KeysWereAt { get; set; }

    /// <summary>The button that closes the screen. It nods when the player presses beside the screen.</summary>
    protected virtual Button? WayOut =>
        contentScreen.FindAll<Button>().FirstOrDefault(static key => key is { Name: "Close", IsActive: true });

    /// <summary>Whether the screen asks a question, to which Cancel would be an answer.</summary>
    internal virtual bool IsQuestion => false;

    protected static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>The open screens that keep the hero where he is, without this one.</summary>
    IEnumerable<ScreenBaseModel> ScreensBelow =>
        Screens.OpenScreens.OfType<ScreenBaseModel>().Where(open => open is { LetsPlayerWalk: false } && open != this);

    /// <summary>Creates the screen's contents, when it first opens.</summary>
    protected abstract Widget Build();

    protected override void OnCreated()
    {
        var root = (Widget)Object;
        root.HearsHaste = HearsHaste;
        root.TryPutOff = TryPutOff;
        root.Add(
            imageBlackMask = new Backdrop(BlursGame) { Missed = () => WayOut?.Nod() }
                .Fill()
                .Hidden(LetsPlayerWalk)
        );
        root.Add(
            new Widget("Room") { (contentScreen = Build()) }.Fill(new Insets(0, ShowsMoney ? MoneyHeight : 0, 0, 0))
        );
        contentScreen.StaysInside = true;
        root.IsActiveItself = false;
        coverHolds.Changed += ShowCovered;
    }

    /// <summary>
    /// Opens the screen. Call <see cref="ScreenManager.ShowUpon"/> instead, which puts the screen on the stack and then
    /// calls this.
    /// </summary>
    public virtual void Show(float delay)
    {
        earlyPresses.Begin(opened: Game.Time.Real.Now + delay, UnaskedSeconds);
        // A finger that still steers the hero presses nothing on the screen.
        contentScreen.LetsPullsPass |= IsUnasked;
        Object.IsActiveItself = true;
        HoldGame();
        holds.Take(CoversScreens ? ScreensBelow.Select(static below => below.coverHolds) : [], Stops);
        if (QuietsMusic)
            Game.Mixer.Music.Volume.FadeTo(QuietMusic, MusicSeconds);
        ((Widget)Object).LetsTouchesPass = false;
        Animate(Opening(delay));
    }

    /// <inheritdoc cref="ScreenHolds.Keep"/>
    internal void HoldGame() => holds.Keep(LetsPlayerWalk, HidesHud);

    /// <summary>
    /// Closes the screen. Call <see cref="ScreenManager.Hide(IScreen)"/> instead, which takes the screen off the stack
    /// and then calls this.
    /// </summary>
    public virtual void Hide()
    {
        holds.Release();
        KeysWereAt = null;
        CameByItself = false;
        if (ShowsMoney)
            ScreenInfoAboveUI.Instance.HideMoneyUnlessUsed();
        if (QuietsMusic)
            Game.Mixer.Music.Volume.FadeTo(1, MusicSeconds);
        // From now on fingers reach what lies behind the screen.
        ((Widget)Object).LetsTouchesPass = true;
        if (IsShown)
            Animate(Closing());
    }

    /// <summary>
    /// Presses the close button, whichever button had the focus. If closing gives something up, the first press only
    /// moves the frame to the button, and the next one presses it.
    /// </summary>
    public virtual void Back()
    {
        if (WayOut is not { } way)
            return;
        if (!way.IsForGood || Game.Canvas.Focus.Current == way)
            way.Click();
        else
            ScreenKeys.Instance.ShowWayOut(way);
    }

    /// <summary>
    /// Called for Enter without a golden frame: presses the screen's one large button. If that isn't the first choice,
    /// the golden frame appears and shows what there is to choose. Where the hero walks, he strikes or greets whoever
    /// is beside him.
    /// </summary>
    public virtual void Confirm()
    {
        var first = FirstFocus;
        if (first is null && LetsPlayerWalk)
        {
            InputManager.Instance.PressAhead();
            return;
        }
        Game.Canvas.Focus.Show(first);
        if (first is MainButton or Pressable { OnlyTells: true })
            Game.Canvas.Focus.Submit();
    }

    /// <summary>Closes the screen, unless any screen still moves.</summary>
    public virtual void ButtonClose()
    {
        if (!Screens.Animating)
            Screens.Hide(this);
    }

    /// <summary>Delays a press that comes while a screen opens or closes, until all screens stand still.</summary>
    internal bool TryPutOff(Action press) => putOffPress.TryTake(press);

    /// <summary>Called when the screen is open and stands still.</summary>
    protected virtual void EndShow() { }

    /// <summary>Called when the screen has closed.</summary>
    protected virtual void EndHide() { }

    protected virtual IEnumerator<Wait> AnimateOpen()
    {
        imageBlackMask.Alpha = 0;
        contentScreen.LocalScale = Vector2.Zero;
        using var moving = Screens.Animations.Take();

        // A covered screen has dimmed the game already.
        if (!holds.CoversOthers)
            imageBlackMask.FadeTo(1, DimSeconds).InRealTime();
        contentScreen.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    protected virtual IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();

        imageBlackMask.FadeTo(0, DimSeconds).InRealTime();
        contentScreen.ScaleTo(0, CloseSeconds).Ease(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(CloseSeconds);
    }

    IEnumerator<Wait> Opening(float delay)
    {
        if (delay > 0)
        {
            // No screen closes during the delay: one that closes before it was seen would stay invisible the next time.
            using var moving = Screens.Animations.Take();
            imageBlackMask.Alpha = 0;
            contentScreen.Alpha = 0;
            yield return Wait.RealSeconds(delay);
        }
        if (IsUnasked)
            Game.Canvas.Surprise((Widget)Object, SightSeconds);
        // The screen may have closed unseen, below another one that covered it, so its visibility is restored here.
        imageBlackMask.Alpha = 1;
        contentScreen.Alpha = 1;
        if (StopsTime)
            holds.StopTime();
        using (Screens.Changes.Take())
            yield return Wait.Until(AnimateOpen());
        if (ShowsMoney)
            ScreenInfoAboveUI.Instance.ShowMoney();
        EndShow();
    }

    IEnumerator<Wait> Closing()
    {
        using (Screens.Changes.Take())
            yield return Wait.Until(AnimateHide());
        Object.IsActiveItself = false;
        earlyPresses.MakeSteps();
        EndHide();
    }

    /// <summary>Fades the contents while a screen above covers this one.</summary>
    protected virtual void ShowCovered(bool isCovered)
    {
        contentScreen.LetsTouchesPass = isCovered;
        // The last fade ends first: one screen may close while the next one already covers this one.
        coverFade?.Kill();
        coverFade = contentScreen.FadeTo(isCovered ? 0 : 1, isCovered ? CoverSeconds : UncoverSeconds).InRealTime();
    }

    /// <summary>Starts an opening or a closing. Whatever ran before ends where it is.</summary>
    void Animate(IEnumerator<Wait> steps)
    {
        animation?.Stop();
        putOffPress.Forget();
        Game.Tweens.Kill(imageBlackMask);
        Game.Tweens.Kill(contentScreen);
        animation = StartRoutine(steps);
    }
}

/// <summary>A screen that other classes reach through <c>X.Instance</c>. It is created at the first access.</summary>
public abstract class Screen<T> : ScreenBaseModel
    where T : Screen<T>, new()
{
    public static T Instance => ScreenManager.Instance.Screen<T>();
}
