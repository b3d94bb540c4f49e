namespace Velmora.Hero;

/// <summary>
/// Reads which way the player wants to go: by the stick under his finger, the arrow buttons, the cross, the keys or a
/// gamepad. Each new direction is news ("Swipe"); the hero goes on by himself while it is held.
/// </summary>
public sealed class InputManager : Manager<InputManager>, IUpdated
{
    public enum ControlType
    {
        Swipe,
        Arrows,
        Dpad,
    }

    public enum DpadPosition
    {
        Left,
        Center,
        Right,
    }

    /// <summary>Dots per inch of the phone for which the controls were measured; also taken where none are known.</summary>
    public const int defaulDpi = 401;
    public const int defaultScreenHeight = 1920;

    const float ShortestPull = 0.2f;
    const float LongestPull = 0.45f;

    readonly KeySteering keys = new();

    public JoystickSwipe joystickSwipe = null!;
    public JoystickArrows joystickArrows = null!;
    public JoystickArrows joystickDpad = null!;

    public bool landscapeMode;

    /// <summary>The arrows or the cross steer, not the stick.</summary>
    public bool alternativeControlMode;

    /// <summary>How far the stick must be pulled before a direction counts.</summary>
    public float joystickMoveAmount;

    /// <summary>The player has let go; the hero stops when he sees it.</summary>
    public bool releasedTouch;

    /// <summary>The direction held at the moment.</summary>
    public Direction direction;
    public float analogAngle;

    /// <summary>The screen's height in inches beside that of the phone for which the controls were measured.</summary>
    public float multiplierScreenInch { get; private set; } = 1;

    /// <summary>Screens, scenes and moves take a hold while no direction may count. Confirming still works.</summary>
    public Holds DetectionHolds { get; } = new();

    public bool detectionEnabled => DetectionHolds.AreFree;

    /// <summary>A finger lies on the screen, or a direction key is down.</summary>
    public bool IsTouching => keys.IsHeld || Game.Canvas.FreeTouches.Count > 0;

    /// <summary>Stops the hero at the end of his step. He stays until the result is disposed of.</summary>
    public Hold StopPlayerMovement()
    {
        HideArrow();
        direction = Direction.None;
        releasedTouch = true;
        return DetectionHolds.Take();
    }

    /// <summary>Four sectors with gaps of 20° at the diagonals, where nobody can tell what was meant.</summary>
    public static Direction GetAnalogDirection(float angle) =>
        angle switch
        {
            > 55 and < 125 => Direction.Up,
            > 145 and < 215 => Direction.Left,
            > 235 and < 305 => Direction.Down,
            > 325 or < 35 => Direction.Right,
            _ => Direction.None,
        };

    /// <summary>The same, and the arrow around the hero shows it.</summary>
    public Direction AnalogDirection(float angle)
    {
        analogAngle = angle;
        var found = GetAnalogDirection(angle);
        GameManager.Instance.arrowAngle.Point(angle, isClear: found != Direction.None);
        return found;
    }

    protected override void OnCreated()
    {
        Measure();
        Game.Outside.Screen.Resized += Measure;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= Measure;

    public void Update()
    {
        keys.Read(Game.Input);
        var began = keys.Began || HasTouch(TouchPhase.Began);
        var ended = keys.Ended || HasTouch(TouchPhase.Ended);
        if (ended)
        {
            HideArrow();
            joystickArrows.Clear();
            joystickDpad.Clear();
        }
        if (!detectionEnabled)
            return;

        if (began)
        {
            if (!GameManager.Instance.player.isMoving)
                releasedTouch = false;
            direction = Direction.None;
        }
        if (!GameManager.Instance.isPlaying)
            return;
        if (IsTouching && !ended)
            ReadDirection();
        if (ended)
            releasedTouch = true;
    }

    void ReadDirection()
    {
        var offset = keys.IsHeld ? keys.Offset : PulledOffset();
        if (offset == Vector2.Zero)
        {
            if (!alternativeControlMode || keys.IsHeld)
                return;
            direction = Direction.None;
            releasedTouch = true;
            return;
        }
        var found = AnalogDirection(offset.VectorToAngle());
        if (found == Direction.None || found == direction)
            return;
        direction = found;
        EventManager.TriggerEvent(EventManager.Swipe);
    }

    /// <summary>The offset of the control in use; none while the stick is pulled too little.</summary>
    Vector2 PulledOffset()
    {
        if (alternativeControlMode)
            return joystickArrows.Offset != Vector2.Zero ? joystickArrows.Offset : joystickDpad.Offset;
        var pull = joystickSwipe.Offset;
        return Math.Max(Math.Abs(pull.X), Math.Abs(pull.Y)) > joystickMoveAmount ? pull : Vector2.Zero;
    }

    bool HasTouch(TouchPhase phase)
    {
        var touches = Game.Canvas.FreeTouches;
        return touches.Count > 0 && touches[0].Phase == phase;
    }

    void Measure()
    {
        var screen = Game.Outside.Screen;
        landscapeMode = screen.IsLandscape;
        var density = screen.Density > 0 ? screen.Density : defaulDpi;
        multiplierScreenInch = screen.Height / density / ((float)defaultScreenHeight / defaulDpi);
        joystickMoveAmount = Math.Clamp(LongestPull / multiplierScreenInch, ShortestPull, LongestPull);
    }

    static void HideArrow() => GameManager.Instance.arrowAngle.Hide();
}
