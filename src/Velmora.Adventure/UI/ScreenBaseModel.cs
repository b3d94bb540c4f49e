namespace Velmora.UI;

/// <summary>
/// A screen: a panel that springs open over the dimmed game. Write one class and say what stands on it; it is made when
/// somebody first opens it. While it is open the hero stays where he is.
/// </summary>
public abstract class ScreenBaseModel : Component, IScreen
{
    const float OpenSeconds = 0.35f;
    const float CloseSeconds = 0.2f;
    const float DimSeconds = 0.2f;
    const float QuietMusic = 0.3f;
    const float MusicSeconds = 0.5f;

    /// <summary>So long somebody may still steer the hero, and not have seen that a screen came unasked.</summary>
    const float LongestSteeringOn = 1.2f;

    /// <summary>What he pressed longer ago he has forgotten.</summary>
    const float PutOffSeconds = 1;

    /// <summary>Of the counters above it.</summary>
    const float MoneyHeight = 27;

    Routine? animation;
    Tween? covering;
    Hold? player;
    double opened;
    double hearsFrom;

    /// <summary>What he has pressed while a screen opened or closed.</summary>
    Routine? early;

    /// <summary>Until it has closed.</summary>
    Hold? hud;
    Hold? time;

    /// <summary>Until it begins to close.</summary>
    readonly List<Hold> stopped = [];
    bool coversOthers;

    /// <summary>Screens above that need its own.</summary>
    readonly Holds covers = new();

    /// <summary>What the screen shows.</summary>
    public Widget contentScreen { get; private set; } = null!;

    /// <summary>Dims the game behind it, and keeps fingers away from there.</summary>
    public Widget imageBlackMask { get; private set; } = null!;

    /// <summary>Opening, open or closing.</summary>
    public bool IsShown => Object.IsActiveItself;

    /// <summary>
    /// The hero goes on below it, as under the HUD or a list of tasks; direction keys are his. It may change while it is open.
    /// </summary>
    public virtual bool LetsPlayerWalk => false;

    /// <summary>Where keys and gamepads find buttons while it is on top.</summary>
    public virtual Widget KeysReach => (Widget)Object;

    /// <summary>The game behind it goes out of focus instead of dark, where the machine is quick enough.</summary>
    protected virtual bool BlursGame => false;

    /// <summary>It shows the counters of coins and gems above itself.</summary>
    public virtual bool ShowsMoney => false;

    /// <summary>The HUD makes room for it. It may change while it is open.</summary>
    protected virtual bool HidesHud => false;

    /// <summary>Nobody strikes the hero while it is open.</summary>
    protected virtual bool StopsTime => false;

    /// <summary>What else stands still as long as it is open.</summary>
    protected virtual IEnumerable<Holds> Stops => [];

    /// <summary>What it gives is heard over the music.</summary>
    protected virtual bool QuietsMusic => false;

    /// <summary>It is so large that screens below it would show at its edges.</summary>
    protected virtual bool CoversScreens => false;

    /// <summary>Nobody has asked for it. Whatever he was pressing then isn't meant for it.</summary>
    protected virtual bool ComesUnasked => false;

    /// <summary>Until then keys belong to what he did before.</summary>
    protected virtual float UnaskedSeconds => 0.35f;

    /// <summary>Every press only goes on: nobody has to pause before it.</summary>
    protected virtual bool HearsHaste => false;

    /// <summary>For a screen that he asks for at other times: see <see cref="ScreenManager.ShowUnasked"/>.</summary>
    internal bool CameByItself { private get; set; }

    bool IsUnasked => ComesUnasked || CameByItself;

    internal bool HearsKeys => !IsUnasked || Game.Time.Real.Now >= hearsFrom;

    /// <summary>He still steers: his next keys aren't meant for it either.</summary>
    internal void LetHimSteerOn() =>
        hearsFrom = Math.Max(hearsFrom, Math.Min(Game.Time.Real.Now + UnaskedSeconds, opened + LongestSteeringOn));

    /// <summary>
    /// Where the golden frame waits for whoever plays by keys: this widget, or the first button in it. Null for a screen
    /// that any key answers, and while the hero walks. Where money is spent it is the way out: nobody pays by a hasty key.
    /// </summary>
    public virtual Widget? FirstForKeys =>
        LetsPlayerWalk ? null
        : ShowsMoney && contentScreen.Find<Button>("Close") is { } close ? close
        : contentScreen.Find<MainButton>() is { IsActive: true } main ? main
        : contentScreen;

    /// <summary>Nothing is spent, published or given up by the first key that meets what nobody has asked for.</summary>
    internal Widget? FirstFocus =>
        FirstForKeys is Pressable { IsForGood: true } && IsUnasked ? contentScreen : FirstForKeys;

    /// <summary>Where Tab leads somebody who walks.</summary>
    internal virtual Widget? FirstOnTab => FirstFocus;

    /// <summary>
    /// Where Tab and the pad's Select lead from there, wherever the frame has gone meanwhile, before they lead back to the game.
    /// Null where Tab leads from button to button.
    /// </summary>
    public virtual Widget? LastOnTab => null;

    /// <summary>A button that has a key of its own, if that was pressed in this step.</summary>
    public virtual Pressable? PressedBy(InputState input) => null;

    /// <summary>Where the golden frame was when another screen opened above it.</summary>
    internal Widget? KeysWereAt { get; set; }

    protected static ScreenManager Screens => ScreenManager.Instance;

    protected abstract Widget Build();

    protected override void OnCreated()
    {
        var root = (Widget)Object;
        root.HearsHaste = HearsHaste;
        root.PutsOff = PutsOff;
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
        covers.Changed += ShowCovered;
    }

    /// <summary>Opens it. Call <see cref="ScreenManager.ShowUpon"/>, which puts it on the stack and then calls this.</summary>
    public virtual void Show(float delay)
    {
        opened = Game.Time.Real.Now + delay;
        hearsFrom = opened + UnaskedSeconds;
        // A finger that still steers presses nothing.
        contentScreen.LetsPullsPass |= IsUnasked;
        Object.IsActiveItself = true;
        HoldGame();
        TakeRoom();
        if (QuietsMusic)
            Game.Mixer.Music.Volume.FadeTo(QuietMusic, MusicSeconds);
        ((Widget)Object).LetsTouchesPass = false;
        Animate(Opening(delay));
    }

    /// <summary>As long as it is open, in each step: a race's screen lets him run, and holds him at its end.</summary>
    internal void HoldGame()
    {
        if (LetsPlayerWalk)
            player?.Dispose();
        else if (player is not { IsHeld: true })
            player = InputManager.InstanceOrNull?.StopPlayerMovement(this);
        if (HidesHud)
            ScreenIngame.Instance.HiddenHolds.Take(this, ref hud);
        else
            hud?.Dispose();
    }

    /// <inheritdoc cref="Show"/>
    public virtual void Hide()
    {
        player?.Dispose();
        KeysWereAt = null;
        CameByItself = false;
        LeaveRoom();
        if (ShowsMoney)
            ScreenInfoAboveUI.Instance.HideMoneyUnlessUsed();
        if (QuietsMusic)
            Game.Mixer.Music.Volume.FadeTo(1, MusicSeconds);
        // A finger is for what he sees when it has gone.
        ((Widget)Object).LetsTouchesPass = true;
        if (IsShown)
            Animate(Closing());
    }

    /// <summary>The button by which he leaves. It nods to whoever presses beside the screen.</summary>
    protected virtual Button? WayOut =>
        contentScreen.FindAll<Button>().FirstOrDefault(static key => key is { Name: "Close", IsActive: true });

    /// <summary>
    /// It closes at once, whatever was used before. Only a way out that gives up something is shown first: the next key takes it.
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

    /// <summary>It asks something, and Cancel would be an answer.</summary>
    internal virtual bool IsQuestion => false;

    /// <summary>
    /// Without a golden frame Enter presses the one large button. Where there is none, or it comes after something else, he
    /// sees first what there is to choose.
    /// </summary>
    public virtual void Confirm()
    {
        var first = FirstFocus;
        if (first is null && LetsPlayerWalk)
            return;
        Game.Canvas.Focus.Show(first);
        if (first is MainButton or Pressable { OnlyTells: true })
            Game.Canvas.Focus.Submit();
    }

    /// <summary>What the close key does: nothing while any screen still moves.</summary>
    public virtual void ButtonClose()
    {
        if (!Screens.Animating)
            Screens.Hide(this);
    }

    /// <summary>Whoever is quicker than a screen opens or closes is heard as soon as all stand still.</summary>
    internal bool PutsOff(Action press)
    {
        if (Screens.Changes.AreFree || !Screens.Animating)
            return false;
        early?.Stop();
        early = StartRoutine(Later());
        return true;

        IEnumerator<Wait> Later()
        {
            var end = Game.Time.Real.Now + PutOffSeconds;
            yield return Wait.Until(() => !Screens.Animating || Game.Time.Real.Now > end);
            early = null;
            if (!Screens.Animating)
                press();
        }
    }

    /// <summary>It is open and stands still.</summary>
    protected virtual void EndShow() { }

    /// <summary>It has closed.</summary>
    protected virtual void EndHide() { }

    protected virtual IEnumerator<Wait> AnimateOpen()
    {
        imageBlackMask.Alpha = 0;
        contentScreen.LocalScale = Vector2.Zero;
        using var moving = Screens.Animations.Take();

        // What it covers has dimmed the game already.
        if (!coversOthers)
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
            // Whoever closed it before it is seen would find it invisible the next time.
            using var moving = Screens.Animations.Take();
            (imageBlackMask.Alpha, contentScreen.Alpha) = (0, 0);
            yield return Wait.RealSeconds(delay);
        }
        if (IsUnasked)
            Game.Canvas.Surprise((Widget)Object);
        // It may have closed unseen, beneath one that covered it.
        (imageBlackMask.Alpha, contentScreen.Alpha) = (1, 1);
        if (StopsTime)
            Screens.TimeHolds.Take(this, ref time);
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
        EndHide();
    }

    /// <summary>Each screen gives back only what it took itself, so what lies behind others stays hidden.</summary>
    void TakeRoom()
    {
        LeaveRoom();
        if (CoversScreens)
            foreach (var below in Screens.OpenScreens)
                if (below is ScreenBaseModel { LetsPlayerWalk: false } screen && screen != this)
                    stopped.Add(screen.covers.Take(this));
        coversOthers = stopped.Count > 0;
        foreach (var holds in Stops)
            stopped.Add(holds.Take(this));
    }

    void LeaveRoom()
    {
        stopped.ForEach(static hold => hold.Dispose());
        stopped.Clear();
    }

    void ShowCovered(bool isCovered)
    {
        contentScreen.LetsTouchesPass = isCovered;
        // One screen may close while the next one covers it already.
        covering?.Kill();
        covering = contentScreen.FadeTo(isCovered ? 0 : 1, isCovered ? 0.1f : 0.2f).InRealTime();
    }

    /// <summary>The last call wins: what ran before ends where it is.</summary>
    void Animate(IEnumerator<Wait> steps)
    {
        animation?.Stop();
        early?.Stop();
        Game.Tweens.Kill(imageBlackMask);
        Game.Tweens.Kill(contentScreen);
        animation = StartRoutine(steps);
    }
}

/// <summary>A screen that others reach by <c>X.Instance</c>. It is made with the first wish for it.</summary>
public abstract class Screen<T> : ScreenBaseModel
    where T : Screen<T>, new()
{
    public static T Instance => ScreenManager.Instance.Screen<T>();
}
