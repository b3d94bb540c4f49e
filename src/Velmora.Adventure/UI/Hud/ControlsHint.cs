namespace Velmora.UI;

/// <summary>Tells a new player early on that there are other ways to steer, and leads him to that choice.</summary>
public sealed class ControlsHint : Widget
{
    const float ShownSeconds = 5;

    /// <summary>The player can close the hint only after this time, so that he has read it.</summary>
    const float ReadSeconds = 2;
    const float FadeSeconds = 0.5f;

    /// <summary>Height of the hint in a tall window, just above the bar.</summary>
    const float AboveBar = 72;

    /// <summary>Height of the hint in a wide window, where the bar lies in the corner.</summary>
    const float AboveCorner = 76;

    readonly ScreenIngame hud;

    /// <summary>The button that leads to the choice, for players who can touch it.</summary>
    readonly Widget change;

    /// <summary>The picture of a gamepad, for players who hold one.</summary>
    readonly Widget pad;
    readonly Balloon changeControlsBalloon = new Balloon(190).At(Anchor.Bottom, 0, AboveBar);

    /// <summary>Whether the hint is shown and not fading away yet.</summary>
    bool isOpen;

    public ControlsHint(ScreenIngame hud)
    {
        this.hud = hud;
        changeControlsBalloon.Add(
            new Button("Controls", ButtonOptionsChangeControls, Tone.Plum, "icons/pad").In(out change)
        );
        changeControlsBalloon.Add(new Image("icons/pad").In(out pad));
        changeControlsBalloon.Clicked += () => ButtonHideControlsBalloon();
        Add(changeControlsBalloon);
        IsActiveItself = false;
    }

    /// <summary>Whether the player has had time to read the hint, so that a press closes it.</summary>
    public bool canCloseControlsBalloon { get; private set; }

    /// <summary>Whether the player steers by a finger in a tall window, where the hint lies below his thumb.</summary>
    bool IsInFingersWay => !Game.Outside.Screen.IsLandscape && Game.Canvas.FreeTouches.Count > 0;

    static bool HasEnemies =>
        LocationManager.Instance.currentLocation is Stage stage && stage.enemies.Exists(static enemy => !enemy.dead);

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Places the hint above the buttons, wherever the window's shape puts them.</summary>
    public void Fit(bool isWide)
    {
        if (isWide)
        {
            changeControlsBalloon.At(Anchor.BottomRight, -6, AboveCorner);
            changeControlsBalloon.PointDown(Anchor.BottomRight, -24);
        }
        else
        {
            changeControlsBalloon.At(Anchor.Bottom, 0, AboveBar);
            changeControlsBalloon.PointDown(Anchor.Bottom);
        }
    }

    /// <summary>
    /// Shows the hint when the hero next stands still and there are no enemies. If one comes, a scene begins, or the
    /// player's thumb steers where the hint lies in a tall window, it closes at once, and returns until he had time to
    /// read it. Beside a drawn gamepad the choice is visible anyway, so the hint isn't needed; neither is it for a
    /// player who has found the choice himself.
    /// </summary>
    public IEnumerator<Wait> ShowSoon()
    {
        while (!Save.KnowsControls)
        {
            yield return Wait.Until(() =>
                Rests.Instance.IsStill && !HasEnemies && !ScreenNotifications.Instance.IsTelling
            );
            if (InputManager.Instance.landscapeMode || Save.KnowsControls)
                yield break;
            ShowChangeControlsBalloon();
            yield return Wait.Until(() => !isOpen || IsInFingersWay || HasEnemies);
            CloseBalloon();
        }
    }

    public void ShowChangeControlsBalloon()
    {
        SpeakOf(Game.Input.Device);
        this.KillTweens();
        Alpha = 0;
        IsActiveItself = true;
        isOpen = true;
        canCloseControlsBalloon = false;
        this.FadeTo(1, FadeSeconds);
        changeControlsBalloon.Open(FadeSeconds);
        hud.Call(CanCloseBalloon, ReadSeconds);
        hud.Call(CloseBalloon, ShownSeconds);
    }

    /// <summary>
    /// A player with a keyboard or gamepad has no touch controls to choose and can't touch the buttons at the edge: the
    /// hint names the keys that lead there instead.
    /// </summary>
    void SpeakOf(InputDevice device)
    {
        change.IsActiveItself = !Game.Input.IsByKeys;
        pad.IsActiveItself = device == InputDevice.Pad;
        if (device == InputDevice.Pad)
            changeControlsBalloon.Text.Say("ControlsHintKeys", "Start", "Select");
        else if (device == InputDevice.Keys)
            changeControlsBalloon.Text.Say("ControlsHintKeys", "Esc", "Tab");
        else
            changeControlsBalloon.Text.Say("ControlsHint");
    }

    void CanCloseBalloon()
    {
        Save.KnowsControls = true;
        canCloseControlsBalloon = true;
    }

    /// <summary>Closes the hint for the player, once he had time to read it.</summary>
    /// <returns>Whether a hint was open.</returns>
    public bool ButtonHideControlsBalloon()
    {
        if (!IsActiveItself)
            return false;
        if (canCloseControlsBalloon)
            CloseBalloon();
        return true;
    }

    /// <summary>Closes the hint at once, read or not: a scene begins, or the hint's time is up.</summary>
    public void CloseBalloon()
    {
        hud.CancelCall(CanCloseBalloon);
        hud.CancelCall(CloseBalloon);
        isOpen = false;
        if (IsActiveItself)
            this.FadeTo(0, FadeSeconds).InRealTime().OnDone(() => IsActiveItself = false);
    }

    void ButtonOptionsChangeControls()
    {
        Save.KnowsControls = true;
        CloseBalloon();
        hud.Press(PartKey.Of(PartKey.Part.Controls));
    }
}
