namespace Velmora.UI;

/// <summary>
/// Lets players use screens with keys and gamepads. Direction keys move a golden frame from button to button, and
/// Submit presses the framed button; without a frame, Submit and Cancel go to the top screen. Where direction keys
/// steer the hero, Tab or the gamepad's Select shows the frame, further presses lead on to the last button, and Cancel
/// hides the frame. If Cancel itself has moved the frame to a close button, the next Cancel presses that button. The
/// frame vanishes when the player uses the mouse or a finger. When a screen closes, the frame returns to its last place
/// on the screen below.
/// </summary>
public sealed class ScreenKeys : Manager<ScreenKeys>, IUpdated
{
    static readonly Key[] submitKeys = [Key.Enter, Key.Space, Key.PadSouth];
    static readonly Key[] cancelKeys = [Key.Escape, Key.PadEast];
    static readonly Key[] startKeys = [Key.Tab, Key.PadSelect];

    /// <summary>The keys that leave a text entry, because nobody needs them to write.</summary>
    static readonly Key[] leavingKeys = [Key.Up, Key.Down, Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight];

    readonly CancelPresses cancels = new();
    readonly WalkPresses walk = new();
    readonly DelayedPresses delayed = new();
    GoldenFrame frame = null!;

    /// <summary>Where the mouse was in the last step.</summary>
    Vector2 lastPointer;

    /// <summary>Whether the player was writing a text in the last step.</summary>
    bool wasTyping;

    /// <summary>The top screen in the last step.</summary>
    ScreenBaseModel? lastTop;

    /// <summary>The moment when that screen has come to the top.</summary>
    double topSince;

    /// <summary>
    /// The close button to which Cancel has moved the frame; the next Cancel presses it. Null as soon as the player
    /// moves the frame elsewhere.
    /// </summary>
    internal Widget? WayOut { get; private set; }

    /// <inheritdoc cref="CancelPresses.IsLeaving"/>
    internal bool IsLeaving => cancels.IsLeaving;

    /// <summary>The widget to which Tab would lead now, or null if the player doesn't need Tab.</summary>
    internal Widget? Next =>
        lastTop is { LetsPlayerWalk: true, HearsKeys: true } && Focus.Current is null
            ? lastTop.LastOnTab is null
                ? Focus.WouldShow(Beginning(lastTop))
                : lastTop.FirstOnTab
            : null;

    /// <summary>The face of the key that leads back, for a <see cref="KeyCap"/>.</summary>
    public string CancelFace => Input.Device == InputDevice.Pad ? "steering/east-cap" : "Esc";

    /// <summary>The face of the key that presses the framed button.</summary>
    public string SubmitFace => Input.Device == InputDevice.Pad ? "steering/south-cap" : "Enter";

    /// <summary>Whether Submit is held down, for texts that are shown only that long.</summary>
    public bool IsSubmitHeld => Array.Exists(submitKeys, Input.IsHeld);

    public bool WasSubmitPressed => WasPressed(submitKeys);

    Focus Focus => Game.Canvas.Focus;
    InputState Input => Game.Input;

    protected override void OnCreated()
    {
        frame = new GoldenFrame();
        Focus.Moved += _ => WayOut = null;
    }

    /// <summary>In a new place the player can walk at once, whichever key has led him there.</summary>
    protected override void Start() =>
        LocationManager.Instance.Entered += _ =>
        {
            if (lastTop is not { LetsPlayerWalk: true })
                return;
            GoToGame();
            // In each new place Tab begins in the same corner.
            lastTop.KeysWereAt = null;
        };

    public void Update()
    {
        if (Input.Pointer != lastPointer || Input.Touches.Count > 0)
            Focus.Hide();
        lastPointer = Input.Pointer;

        if (Game.Canvas.Typing is { } line && !LetterBoard.Instance.IsOpen && WasPressed(leavingKeys))
        {
            line.End();
            Focus.Show(line);
            wasTyping = false;
        }
        // The key that ended a text must not answer the screen as well.
        var isTyping = Input.IsTyping || wasTyping;
        wasTyping = Input.IsTyping;
        if (!isTyping && !ScreenFade.Instance.IsCovering)
            ReadKeys();
        else if (WasPressed(submitKeys))
            // A player who presses while the window is covered doesn't mean what lies behind the cover.
            Focus.Haste.Surprise();
        frame.Follow(lastTop);
    }

    /// <summary>Obeys the keys of this step.</summary>
    void ReadKeys()
    {
        var top = ScreenManager.Instance.currentScreen as ScreenBaseModel;
        ComeTo(top);
        if (top is { HearsKeys: false })
        {
            if (WasPressed(submitKeys))
                Focus.Haste.Surprise();
            if (Input.PressedWay is { } way)
                top.IgnoreKeysLonger(way);
            return;
        }

        var isMeant =
            WasPressed(submitKeys)
            && Focus.Haste.TryPress(Focus.Current ?? top?.FirstForKeys ?? top?.Object ?? (object)this);
        if (WasPressed(startKeys) && top is { LetsPlayerWalk: true })
            MoveOn(top);
        ReadWays(top);
        if (PageKeys.TryTurn(top) || HudShortcuts.TryPress(top, topSince))
            return;
        if (top?.PressedBy(Input) is { } own)
            own.Click();
        // A gamepad has Start for the options. Its right button only leaves something, and here there is nothing to
        // leave.
        else if (
            WasPressed(cancelKeys) && !(top is ScreenIngame && Focus.Current is null && Input.WasPressed(Key.PadEast))
        )
            Cancel();
        else if (isMeant)
            Submit(top);
    }

    /// <summary>
    /// Moves the frame from the game to the first button, then on to the next, and after the last one back to the game.
    /// </summary>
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

    /// <summary>Moves the frame by direction keys, unless they steer the hero.</summary>
    void ReadWays(ScreenBaseModel? top)
    {
        walk.FollowKeys();
        if (Focus.Current is null && top is not { LetsPlayerWalk: false })
        {
            if (top is not null && Input.HeldWay is { } held)
                walk.Add(held);
            return;
        }
        if (WayOut is not null && top is { LetsPlayerWalk: true } && Input.PressedWay is not null)
        {
            GoToGame();
            return;
        }
        if (ScreenManager.Instance.Animating)
            walk.WaitForScreen();
        foreach (var way in Direction.Sides)
            if (walk.IsMeantForScreen(way))
                Move(top, way.ToVector2());
    }

    void Move(ScreenBaseModel? top, Vector2 way)
    {
        if (Focus.Current is null && top?.FirstFocus is { } first)
            Focus.Show(first);
        else if (delayed.TryAdd(top, () => Focus.Move(way)))
            Focus.Haste.Pause();
        else
            Focus.Move(way);
    }

    /// <summary>
    /// Presses the framed button. While a screen opens the press is delayed, but a button that can't be undone never
    /// receives a delayed press.
    /// </summary>
    void Submit(ScreenBaseModel? top)
    {
        if ((delayed.AreWaiting || Focus.IsChosen) && delayed.TryAdd(top, SubmitLater))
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
    /// Closes the top screen, however it was opened. A player who presses Cancel several times in a row only wants to
    /// get out, so a question that has come up meanwhile waits until he has read it.
    /// </summary>
    public void Cancel()
    {
        var screens = ScreenManager.Instance;
        var top = screens.currentScreen as ScreenBaseModel;
        cancels.Add();
        if (top is { IsQuestion: true } && IsLeaving)
            return;
        if (top is { LetsPlayerWalk: true } && Focus.Current is not null && Focus.Current != WayOut)
            GoToGame();
        else if (top is not { LetsPlayerWalk: false } || !top.TryPutOff(BackLater))
            screens.PressCancel();

        void BackLater()
        {
            if (screens.currentScreen == top)
                top.Back();
        }
    }

    /// <summary>
    /// Shows the player a close button by moving the frame there. The button also nods, because players with only
    /// fingers see no frame.
    /// </summary>
    internal void ShowWayOut(Widget button)
    {
        Focus.Show(button);
        WayOut = button;
        button.Nod();
    }

    /// <summary>Notices whether another screen is on top, and brings the frame there.</summary>
    void ComeTo(ScreenBaseModel? top)
    {
        if (lastTop == top)
        {
            // The widget in which this screen offers buttons may have changed.
            Focus.Scope = top?.KeysReach;
            return;
        }
        var isStillOpen = lastTop is not null && ScreenManager.Instance.IsScreenOpen(lastTop);
        if (isStillOpen)
            KeepPlace();
        else
            lastTop?.KeysWereAt = null;
        // Cancel may also have raised a question, in place of closing the screen.
        if (
            lastTop is { LetsPlayerWalk: false }
            && lastTop.GetType() != ScreenIngame.Instance.Bottom.CornerKey.Screen
            && (!isStillOpen || cancels.AreGoingOn)
        )
            cancels.NoteClosed();
        lastTop = top;
        topSince = Game.Time.Real.Now;
        delayed.Forget();
        walk.MeetScreen();
        Focus.Haste.Surprise();
        if (Focus.Scope != top?.KeysReach)
            Focus.Hide();
        Focus.Scope = top?.KeysReach;
        // For players with keys the frame appears at once, so that the first key finds something to press.
        if (!(Input.IsByKeys || Input.IsUntouched) || top is null or { LetsPlayerWalk: true })
            return;
        if (Beginning(top) is { } place)
            Focus.Show(place);
    }

    /// <summary>The widget at which the frame appears on a screen: where it was before, or else the first.</summary>
    static Widget? Beginning(ScreenBaseModel screen) => LastPlaceOn(screen) ?? screen.FirstOnTab;

    static Widget? LastPlaceOn(ScreenBaseModel screen) =>
        screen.KeysWereAt is { IsDestroyed: false, IsActive: true } last ? last : null;

    /// <summary>Hides the frame, so that direction keys steer the hero again.</summary>
    public void GoToGame()
    {
        KeepPlace();
        Focus.Hide();
    }

    /// <summary>
    /// Remembers where the frame is on this screen. Where the hero can walk, Tab begins at the same button each time;
    /// only on lists does the player find his place again.
    /// </summary>
    void KeepPlace()
    {
        if (
            lastTop is not null
            && (lastTop.LastOnTab is null ? !lastTop.LetsPlayerWalk : Focus.IsIn(lastTop.FirstOnTab))
        )
            lastTop.KeysWereAt = Focus.Current;
    }

    bool WasPressed(Key[] keys)
    {
        foreach (var key in keys)
            if (Input.WasPressed(key))
                return true;
        return false;
    }
}
