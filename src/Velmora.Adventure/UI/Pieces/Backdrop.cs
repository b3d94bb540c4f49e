namespace Velmora.UI;

/// <summary>Darkens what lies behind it, or blurs the world, and keeps fingers away from there.</summary>
public sealed class Backdrop : Widget
{
    static readonly Color Dark = Tone.Ink.Line().WithAlpha(0.74f);
    static readonly Color Dusk = Color.Parse("#9894b3");

    readonly bool isBlurred;

    public Backdrop(bool isBlurred = false)
    {
        this.isBlurred = isBlurred;
        IsSolid = true;
    }

    protected override void Draw(Brush brush)
    {
        if (isBlurred && ScreenManager.Instance.IsRich)
            brush.BlurredWorld(Dusk);
        else
            brush.Cover(this, Dark, Beside);
    }

    /// <summary>Where a scene has faded the gamepad at the window's sides, the world is seen there, too.</summary>
    static Vector2 Beside =>
        VirtualGamepadEnabler.InstanceOrNull is { panelLandscape: { } pad }
            ? new(ScreenManager.Instance.SideWidth * (1 - pad.Sides.Alpha), 0)
            : Vector2.Zero;
}
