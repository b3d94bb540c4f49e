namespace Velmora.Hero;

/// <summary>A stick that stays in its place.</summary>
public class JoystickAnalog : Joystick
{
    /// <summary>The greatest distance of the knob from the middle, in the stick's own units.</summary>
    const float ClampRadius = 27;

    /// <summary>The factor from the knob's distance to the offset that steers.</summary>
    protected const float PosDivision = 0.05f;

    readonly Image target = new Image("controls/knob").At(Anchor.Center);

    public JoystickAnalog()
        : base("stick") => Add(target);

    public override void OnPress(Vector2 place) => OnDrag(place);

    public override void OnDrag(Vector2 place)
    {
        var pull = ToLocal(place) - Corner - Size / 2;
        if (pull.Length() > ClampRadius)
            pull *= ClampRadius / pull.Length();
        target.AnchoredPosition = pull;
        Offset = pull * PosDivision;
    }

    public override void OnRelease()
    {
        target.AnchoredPosition = Vector2.Zero;
        base.OnRelease();
    }
}
