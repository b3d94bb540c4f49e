namespace Velmora.Hero;

/// <summary>
/// The stick that appears where the finger lands and trails behind it, so that a pull in a new direction counts from
/// wherever the finger is.
/// </summary>
public sealed class JoystickSwipe : Component
{
    /// <summary>The knob stays this near to the middle, in the stick's own units.</summary>
    public const float defaultClampRadius = 27;

    /// <summary>From the knob's units to the offset that steers.</summary>
    public const float posDivision = 0.05f;

    /// <summary>A hand on a mouse is never quite still: so many pixels are no pull yet.</summary>
    const float MouseRest = 10;
    const float SmallestScale = 0.4f;

    public float joyStickPosX;
    public float joyStickPosY;

    /// <summary>Offset beyond which the base follows the finger.</summary>
    public float distanceToStartFollow = 0.5f;
    public bool lockJoystick;
    public bool mPressed;

    /// <summary>Pixels of the window that one unit of the interface takes.</summary>
    public float PixelsPerUnit { get; set; } = 2;

    /// <summary>Size beside its drawn one: smaller on large screens, larger for a calm hand.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Base and knob, in pixels of the window, y downwards.</summary>
    public Vector2 Base { get; private set; }
    public Vector2 Knob { get; private set; }

    public Vector2 Offset => new(joyStickPosX, joyStickPosY);

    float Unit => PixelsPerUnit * Scale;

    /// <summary>A larger stick needs a longer pull.</summary>
    public void SetJoystickSensitivity(float multiplier) =>
        Scale = Math.Clamp(1 / InputManager.Instance.multiplierScreenInch, SmallestScale, 1) * multiplier;

    public void OnPress(bool pressed)
    {
        mPressed = pressed;
        (joyStickPosX, joyStickPosY) = (0, 0);
        if (pressed)
            Base = Knob = Game.Canvas.FreeTouches[0].Position;
    }

    public void OnDrag()
    {
        if (!mPressed || Game.Canvas.FreeTouches is not [var touch, ..])
            return;
        var pull = (touch.Position - Base) / Unit;
        if (pull.Length() > defaultClampRadius)
            pull *= defaultClampRadius / pull.Length();
        Knob = Base + pull * Unit;
        var isRest = touch.IsMouse && (touch.Position - Base).Length() < MouseRest;
        (joyStickPosX, joyStickPosY) = isRest ? (0, 0) : (pull.X * posDivision, -pull.Y * posDivision);
        if (!lockJoystick)
            Follow(touch.Position);
    }

    void Follow(Vector2 finger)
    {
        var trail = finger - Knob;
        if (Math.Abs(joyStickPosX) <= distanceToStartFollow)
            trail.X = 0;
        if (Math.Abs(joyStickPosY) <= distanceToStartFollow)
            trail.Y = 0;
        Base += trail;
        Knob += trail;
    }
}
