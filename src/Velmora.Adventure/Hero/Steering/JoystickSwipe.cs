namespace Velmora.Hero;

/// <summary>
/// The stick that appears where the finger lands and trails behind it, so that a pull in a new direction counts from
/// wherever the finger is. A mere tap doesn't show it: it would hide who is tapped.
/// </summary>
public sealed class JoystickSwipe : JoystickAnalog
{
    /// <summary>A hand on a mouse is never quite still: so many pixels are no pull yet.</summary>
    const float MouseRest = 10;

    /// <summary>Nor does a finger on a coarse screen, where a few pixels are a long way for the stick.</summary>
    const float FingerRest = 5;
    const float SmallestScale = 0.4f;

    /// <summary>Offset from which on the stick follows the finger.</summary>
    const float DistanceToStartFollow = 0.5f;

    const float FadeSeconds = 0.08f;

    float sensitivity = 1;

    /// <summary>It stays where it was put, however far the finger goes.</summary>
    public bool lockJoystick;

    public JoystickSwipe() => IsActiveItself = false;

    /// <param name="way">In the window's pixels, since it was pressed.</param>
    static bool IsStill(Vector2 way, bool isMouse) => way.Length() < (isMouse ? MouseRest : FingerRest);

    /// <summary>A larger stick needs a longer pull.</summary>
    public void SetJoystickSensitivity(float multiplier)
    {
        sensitivity = multiplier;
        FitScreen();
    }

    /// <summary>As large for the thumb on every screen.</summary>
    public void FitScreen()
    {
        var scale = Math.Clamp(1 / InputManager.Instance.multiplierScreenInch, SmallestScale, 1) * sensitivity;
        LocalScale = new Vector2(scale);
    }

    public override void OnPress(Vector2 place)
    {
        IsActiveItself = true;
        this.KillTweens();
        Alpha = 0;
        this.FadeTo(1, FadeSeconds).Delay(InputManager.LongestTap);
        Position = place;
        base.OnRelease();
    }

    public override void OnDrag(Vector2 place, bool isMouse)
    {
        if (IsStill((place - Position) * Game.Canvas.Factor, isMouse))
        {
            base.OnRelease();
            return;
        }
        this.KillTweens();
        Alpha = 1;
        base.OnDrag(place, isMouse);
        if (!lockJoystick)
            Follow(place);
    }

    public override void OnRelease()
    {
        IsActiveItself = false;
        base.OnRelease();
    }

    void Follow(Vector2 finger)
    {
        var trail = finger - ToScene(Offset / PosDivision);
        if (Math.Abs(Offset.X) <= DistanceToStartFollow)
            trail.X = 0;
        if (Math.Abs(Offset.Y) <= DistanceToStartFollow)
            trail.Y = 0;
        Position += trail;
    }
}
