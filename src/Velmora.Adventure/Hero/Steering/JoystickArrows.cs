namespace Velmora.Hero;

/// <summary>Four buttons around a middle, separate or as a cross. A finger may slide from one to the next.</summary>
public sealed class JoystickArrows(string picture) : Joystick(picture)
{
    /// <summary>Within this distance from the middle, it isn't clear which button is meant.</summary>
    const float UnclearRadius = 10;

    public override void OnPress(Vector2 place) => Press(place);

    public override void OnDrag(Vector2 place) => Press(place);

    void Press(Vector2 place)
    {
        var way = ToLocal(place) - Corner - Size / 2;
        Offset =
            way.Length() < UnclearRadius ? Vector2.Zero
            : Math.Abs(way.X) > Math.Abs(way.Y) ? new Vector2(Math.Sign(way.X), 0)
            : new Vector2(0, Math.Sign(way.Y));
    }
}
