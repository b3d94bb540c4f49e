namespace Velmora.UI;

/// <summary>
/// Shows players with a keyboard or a gamepad which key leads to the buttons at the edge, which they can't touch. The
/// key cap lies on the button that the player may want: on the first button when he rests, until he has used the key
/// once; on a button that a balloon explains; and always on the column in peaceful places and on lists for furnishing
/// and building. Once the button has the focus, the cap shows the key that presses it. That is Cancel on a close button
/// to which Cancel has led.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class KeyHint : Manager<KeyHint>, IUpdated
{
    /// <summary>Time from the moment when the hero stops until the key cap appears.</summary>
    const float PauseSeconds = 0.7f;
    const float PopSeconds = 0.2f;

    /// <summary>How far the key cap overlaps the button.</summary>
    const float Overlap = 4;

    readonly KeyCap cap = new(padding: (7, 4));

    /// <summary>The last moment at which the player had no time for a hint.</summary>
    double lastBusy;

    /// <summary>The button that the key cap lies on, or has lain on.</summary>
    Widget? marked;

    static SaveManager Save => SaveManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;

    static bool IsPlayerBusy =>
        !Rests.Instance.IsStill
        || !Rests.Instance.LessonHolds.AreFree
        || LocationManager.Instance.currentLocation is not { IsCalm: true };

    bool IsWanted => IsButtonExplained || IsOnList || IsNewcomerAtRest || IsColumnAtPeace;

    static bool IsButtonExplained => Hud.Floating.Explained is not null;

    static bool IsOnList => ScreenManager.Instance.currentScreen is ScreenBaseModel { LastOnTab: not null };

    /// <summary>Whether a player who has never used the key has time to read it.</summary>
    bool IsNewcomerAtRest => !Save.KnowsKeyToButtons && Game.Time.Real.Now - lastBusy >= PauseSeconds;

    /// <summary>Whether Tab would lead to the floating column in a place without fights.</summary>
    static bool IsColumnAtPeace =>
        LocationManager.Instance.currentLocation is { IsPeaceful: true }
        && Hud.HiddenHolds.AreFree
        && ScreenKeys.Instance.Next is FloatingButton;

    protected override void OnCreated() => ScreenManager.Instance.Above.Add(cap.Hidden());

    public void Update()
    {
        Learn();
        var keys = ScreenKeys.Instance;
        if (!Game.Input.IsByKeys)
            ShowOn(null, "");
        else if (keys.WayOut is { } close)
            ShowOn(close, keys.CancelFace);
        else if (marked is not null && Game.Canvas.Focus.Current == marked)
            ShowOn(marked, keys.SubmitFace);
        else
        {
            if (IsPlayerBusy)
                lastBusy = Game.Time.Real.Now;
            marked = IsWanted ? keys.Next : null;
            ShowOn(marked, Game.Input.Device == InputDevice.Pad ? "Select" : "Tab");
        }
    }

    /// <summary>Notes that the player knows the key, once it has led him from the game to a button.</summary>
    void Learn()
    {
        if (Game.Canvas.Focus.Current is not null && Game.Input.IsByKeys && !Save.KnowsKeyToButtons)
            Save.KnowsKeyToButtons = ScreenManager.Instance.LetsPlayerWalk;
    }

    /// <summary>Shows the key cap with this face on a button; without a button it vanishes.</summary>
    void ShowOn(Widget? button, string face)
    {
        if (button is null)
        {
            cap.IsActiveItself = false;
            return;
        }
        if (!cap.IsActiveItself || cap.Face != face)
            PopUp(face);
        Lie(on: button);
    }

    /// <summary>
    /// Places the key cap beside a button of the column, towards the play field, because its neighbours, clock and
    /// balloon are above and below. All high widgets have the cap at their side. Other widgets have it below, or above
    /// if they lie in the window's lower half.
    /// </summary>
    void Lie(Widget on)
    {
        var (low, high) = (on.ToScene(on.Corner), on.ToScene(on.Corner + on.Size));
        var reach = cap.Size / 2 - new Vector2(Overlap);
        var middle = (low + high) / 2;
        if (on is FloatingButton || on.Size.Y > 2 * on.Size.X)
            cap.Position = middle with { X = middle.X < 0 ? high.X + reach.X : low.X - reach.X };
        else
            cap.Position = middle with { Y = middle.Y > 0 ? low.Y - reach.Y : high.Y + reach.Y };
    }

    void PopUp(string face)
    {
        cap.IsActiveItself = true;
        cap.Face = face;
        cap.KillTweens();
        cap.LocalScale = Vector2.Zero;
        cap.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
    }
}
