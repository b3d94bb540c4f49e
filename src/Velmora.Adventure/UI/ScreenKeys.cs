namespace Velmora.UI;

/// <summary>
/// Keys and gamepads on screens. Direction keys move a golden frame from button to button and Submit presses the framed one;
/// without a frame, Submit and Cancel are the top screen's own. Where direction keys steer the hero, Tab or the pad's Select
/// begins it, more Tabs lead on to the last button, and Cancel ends it, too, unless it has led there itself: then it leaves.
/// Whoever takes the mouse or a finger needs no frame. It comes back to where it was on a screen when those above have
/// closed. Q and E, or the pad's shoulders, turn pages. Numbers open and close what the HUD's bar leads to; the pad's Start
/// does so with the options, its upper button with the bag, and where there are no pages its shoulders with map and quests.
/// </summary>
public sealed class ScreenKeys : Manager<ScreenKeys>, IUpdated
{
    static readonly Key[] SubmitKeys = [Key.Enter, Key.Space, Key.PadSouth];
    static readonly Key[] CancelKeys = [Key.Escape, Key.PadEast];
    static readonly Key[] StartKeys = [Key.Tab, Key.PadSelect];
    static readonly Key[] PageBackKeys = [Key.Q, Key.PadLeftShoulder];
    static readonly Key[] PageOnKeys = [Key.E, Key.PadRightShoulder];

    /// <summary>Lines that people write on have no use for them.</summary>
    static readonly Key[] LeavingKeys = [Key.Up, Key.Down, Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight];

    const float LeavingSeconds = 1;

    /// <summary>Whoever walks by single presses makes one more before he has seen what has opened.</summary>
    const float StepSeconds = 0.35f;

    GoldenFrame frame = null!;
    Haste leaving = null!;
    Vector2 pointer;
    bool wasTyping;
    ScreenBaseModel? shown;

    /// <summary>The key that led him here is still held: he walks, and chooses nothing yet.</summary>
    bool isStillWalking;

    /// <summary>All that he has pressed while the top screen opens.</summary>
    Action? early;

    /// <summary>Cancel has led the frame there, and takes it next. Whoever goes elsewhere has changed his mind.</summary>
    internal Widget? WayOut { get; private set; }

    /// <summary>Something has closed, or he has pressed Cancel.</summary>
    double left = double.NegativeInfinity;

    /// <summary>His last Cancel came right after that: he doesn't want to open anything by it.</summary>
    internal bool IsLeaving { get; private set; }

    double walked = double.NegativeInfinity;
    Direction walkedWay;

    /// <summary>Until then a press that way is a step, too.</summary>
    double stepEnd;

    Focus Focus => Game.Canvas.Focus;
    InputState Input => Game.Input;

    protected override void OnCreated()
    {
        leaving = new Haste(Game.Canvas);
        frame = new GoldenFrame();
        Focus.Moved += _ => WayOut = null;
    }

    /// <summary>Whichever key has led him there: he can walk at once.</summary>
    protected override void Start() =>
        LocationManager.Instance.Entered += _ =>
        {
            if (shown is not { LetsPlayerWalk: true })
                return;
            GoToGame();
            // Tab begins in the same corner in each new place.
            shown.KeysWereAt = null;
        };

    public void Update()
    {
        if (Input.Pointer != pointer || Input.Touches.Count > 0)
            Focus.Hide();
        pointer = Input.Pointer;

        if (Game.Canvas.Typing is { } line && !LetterBoard.Instance.IsOpen && WasPressed(LeavingKeys))
        {
            line.End();
            Focus.Show(line);
            wasTyping = false;
        }
        // The key that ended a text is no answer to the screen.
        var isTyping = Input.IsTyping || wasTyping;
        wasTyping = Input.IsTyping;
        if (!isTyping && !ScreenFade.Instance.IsCovering)
            ReadKeys();
        else if (WasPressed(SubmitKeys))
            // Whoever taps through a white cover doesn't mean what lies behind it.
            Focus.Haste.Surprise();
        frame.Follow(shown);
    }

    void ReadKeys()
    {
        var top = ScreenManager.Instance.currentScreen as ScreenBaseModel;
        ComeTo(top);
        if (top is { HearsKeys: false })
        {
            if (WasPressed(SubmitKeys))
                Focus.Haste.Surprise();
            if (Input.PressedWay is not null)
                top.LetHimSteerOn();
            return;
        }

        var isMeant =
            WasPressed(SubmitKeys)
            && Focus.Haste.Means(Focus.Current ?? top?.FirstForKeys ?? top?.Object ?? (object)this);
        if (WasPressed(StartKeys) && top is { LetsPlayerWalk: true })
            MoveOn(top);
        ReadWays(top);
        if (WasPressed(PageBackKeys) && TurnPage(top, -1) || WasPressed(PageOnKeys) && TurnPage(top, 1))
            return;
        if (ScreenIngame.Instance.Bottom.Struck(Input) is { } struck)
            Toggle(top, struck.Key, struck.Button);
        else if (top?.PressedBy(Input) is { } own)
            own.Click();
        else if (WasPressed(CancelKeys))
            Cancel();
        else if (isMeant)
            Submit(top);
    }

    /// <summary>From the game to the first button, on to the next, and behind the last one back to the game.</summary>
    void MoveOn(ScreenBaseModel top)
    {
        if (Focus.Current is null)
            Focus.Show(Beginning(top));
        else if (top.LastOnTab is { } last && last != Focus.Current)
        {
            KeepPlace();
            Focus.Show(last);
        }
        else if (top.LastOnTab is not null || !Input.WasPressed(Key.Tab) || !Focus.MoveOn())
            GoToGame();
    }

    void ReadWays(ScreenBaseModel? top)
    {
        isStillWalking &= Input.HeldWay is not null;
        var now = Game.Time.Real.Now;
        if (Focus.Current is null && top is not { LetsPlayerWalk: false })
        {
            if (top is not null && Input.HeldWay is { } held)
                (walked, walkedWay) = (now, held);
            return;
        }
        if (WayOut is not null && top is { LetsPlayerWalk: true } && Input.PressedWay is not null)
        {
            GoToGame();
            return;
        }
        if (now < stepEnd && ScreenManager.Instance.Animating)
            stepEnd = now + StepSeconds;
        foreach (var way in Direction.Sides)
            if ((isStillWalking ? Input.WasPressed(way) : Input.WasStruck(way)) && !(now < stepEnd && way == walkedWay))
                Move(top, way.ToVector2());
    }

    void Move(ScreenBaseModel? top, Vector2 way)
    {
        if (Focus.Current is null && top?.FirstFocus is { } first)
            Focus.Show(first);
        else if (PutsOff(top, () => Focus.Move(way)))
            Focus.Haste.Pause();
        else
            Focus.Move(way);
    }

    /// <summary>What can't be taken back is never pressed later.</summary>
    void Submit(ScreenBaseModel? top)
    {
        if ((early is not null || Focus.IsChosen) && PutsOff(top, SubmitLater))
            return;
        if (!Focus.Submit())
            ScreenManager.Instance.PressConfirm();

        void SubmitLater()
        {
            if (Focus.Current is Pressable { IsForGood: false } && Focus.Deed is not { IsForGood: true })
                Focus.Submit();
        }
    }

    /// <summary>
    /// While a screen springs open nothing lies in its place: whoever knows his way there is led, and heard, when it stands.
    /// </summary>
    bool PutsOff(ScreenBaseModel? top, Action press)
    {
        if (top is not { LetsPlayerWalk: false } || !top.PutsOff(PressAll))
            return false;
        early += press;
        return true;

        void PressAll()
        {
            var presses = early;
            early = null;
            presses?.Invoke();
        }
    }

    /// <summary>
    /// Closes what is on top, by whatever it was opened. Whoever presses on only wants to get out: a question that his press has
    /// brought waits until he has read it.
    /// </summary>
    public void Cancel()
    {
        var screens = ScreenManager.Instance;
        var top = screens.currentScreen as ScreenBaseModel;
        IsLeaving = Game.Time.Real.Now < left + LeavingSeconds;
        left = Game.Time.Real.Now;
        if (top is { IsQuestion: true } && IsLeaving)
            return;
        if (top is { LetsPlayerWalk: true } && Focus.Current is not null && Focus.Current != WayOut)
            GoToGame();
        else if (top is not { LetsPlayerWalk: false } || !leaving.Means(top) || !top.PutsOff(BackLater))
            screens.PressCancel();

        void BackLater()
        {
            if (screens.currentScreen == top)
                top.Back();
        }
    }

    /// <summary>He sees which button it is. A finger sees no frame, but that it nods.</summary>
    internal void ShowWayOut(Widget button)
    {
        Focus.Show(button);
        WayOut = button;
        button.Nod();
    }

    /// <summary>What a key of the HUD's bar leads to opens, or closes. A lesson hears only the one at which it points.</summary>
    void Toggle(ScreenBaseModel? top, BarKey key, HudButton button)
    {
        if (top is ScreenTutorialHighlight lesson)
        {
            if (lesson.PointsAt(button))
                lesson.Confirm();
        }
        else if (top is { LetsPlayerWalk: true })
            ScreenIngame.Instance.Press(key);
        // Who is at a line begins to write a number there.
        else if (top?.GetType() == key.Screen && Focus.Current is not TextField)
            top!.Back();
    }

    /// <summary>To the next tab, or to the next page where there are no tabs.</summary>
    /// <returns>False where there is neither.</returns>
    bool TurnPage(ScreenBaseModel? top, int way)
    {
        if (top is null)
            return false;
        var tabs = top.contentScreen.Find<Tabs>() is { IsActive: true } found ? found : null;
        if (tabs is not null)
            tabs.Turn(way);
        else if (top.contentScreen.Find<Pages>() is { IsActive: true } pages)
            pages.GoToScreen(pages.CurrentPage + way);
        else
            return false;
        if (top.FirstFocus is not { } first)
            return true;
        Focus.Show(first);
        // Whoever turns pages wants what lies there, not the way out nor anything beside them.
        if (tabs is not null && !Focus.IsIn(tabs.Parent as Widget))
            Focus.Show(tabs.ChosenTab);
        return true;
    }

    void ComeTo(ScreenBaseModel? top)
    {
        if (shown == top)
        {
            // Something may have come before all else there.
            Focus.Scope = top?.KeysReach;
            return;
        }
        if (shown is not null && ScreenManager.Instance.IsScreenOpen(shown))
            KeepPlace();
        else
            shown?.KeysWereAt = null;
        if (shown is { LetsPlayerWalk: false })
            left = Game.Time.Real.Now;
        (shown, early) = (top, null);
        isStillWalking = true;
        stepEnd = Game.Time.Real.Now < walked + StepSeconds ? Game.Time.Real.Now + StepSeconds : 0;
        Focus.Haste.Surprise();
        leaving.Surprise();
        if (Focus.Scope != top?.KeysReach)
            Focus.Hide();
        Focus.Scope = top?.KeysReach;
        // Before all else a key must find something to press.
        if (!(Input.IsByKeys || Input.IsUntouched) || top is null or { LetsPlayerWalk: true })
            return;
        if (Beginning(top) is { } place)
            Focus.Show(place);
    }

    /// <summary>There Tab would lead him now; null where he needs none.</summary>
    internal Widget? Next =>
        shown is { LetsPlayerWalk: true, HearsKeys: true } && Focus.Current is null
            ? shown.LastOnTab is null
                ? Focus.WouldShow(Beginning(shown))
                : shown.FirstOnTab
            : null;

    static Widget? Beginning(ScreenBaseModel screen) => LastPlaceOn(screen) ?? screen.FirstOnTab;

    static Widget? LastPlaceOn(ScreenBaseModel screen) =>
        screen.KeysWereAt is { IsDestroyed: false, IsActive: true } last ? last : null;

    /// <summary>Direction keys are the game's again.</summary>
    public void GoToGame()
    {
        KeepPlace();
        Focus.Hide();
    }

    /// <summary>
    /// Where he walks, Tab begins at the same button each time. Where it leads to lists, he finds his place in them again.
    /// </summary>
    void KeepPlace()
    {
        if (shown is not null && (shown.LastOnTab is null ? !shown.LetsPlayerWalk : Focus.IsIn(shown.FirstOnTab)))
            shown.KeysWereAt = Focus.Current;
    }

    /// <summary>Of the key that leads back, for a <see cref="KeyCap"/>.</summary>
    public string CancelFace => Input.Device == InputDevice.Pad ? "steering/east-cap" : "Esc";

    /// <summary>Of the key that presses what is framed.</summary>
    public string SubmitFace => Input.Device == InputDevice.Pad ? "steering/south-cap" : "Enter";

    /// <summary>For what is told only while it is held.</summary>
    public bool IsSubmitHeld => Array.Exists(SubmitKeys, Input.IsHeld);

    public bool WasSubmitPressed => WasPressed(SubmitKeys);

    bool WasPressed(Key[] keys)
    {
        foreach (var key in keys)
            if (Input.WasPressed(key))
                return true;
        return false;
    }
}
