namespace Velmora.Hero;

/// <summary>
/// The stick that appears where the finger lands and trails behind it, so that a pull in a new direction counts from
/// wherever the finger is. It stays hidden during a tap, because it would hide what is tapped.
/// </summary>
public sealed class JoystickSwipe : JoystickAnalog
{
    /// <summary>
    /// The distance in pixels that a finger may move without pulling: on a coarse screen, a few pixels are a long way
    /// for the stick.
    /// </summary>
    const float FingerRest = 5;
    const float SmallestScale = 0.4f;

    /// <summary>The offset from which on the stick follows the finger.</summary>
    const float DistanceToStartFollow = 0.5f;

    const float FadeSeconds = 0.08f;

    float sensitivity = 1;

    /// <summary>Whether the stick stays where it was put, however far the finger goes.</summary>
    public bool lockJoystick;

    public JoystickSwipe() => IsActiveItself = false;

    /// <summary>Changes the stick's size. A larger stick needs a longer pull.</summary>
    public void SetJoystickSensitivity(float multiplier)
    {
        sensitivity = multiplier;
        FitScreen();
    }

    /// <summary>Gives the stick the same size for the thumb on every screen.</summary>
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

    public override void OnDrag(Vector2 place)
    {
        if (((place - Position) * Game.Canvas.Factor).Length() < FingerRest)
        {
            base.OnRelease();
            return;
        }
        this.KillTweens();
        Alpha = 1;
        base.OnDrag(place);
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
