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

    /// <summary>A finger came down beside all that stands before it.</summary>
    public Action? Missed { get; init; }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        Missed?.Invoke();
    }

    protected override void Draw(Brush brush)
    {
        if (isBlurred && ScreenManager.Instance.IsRich)
            brush.Blur(this, Dusk, Beside);
        else
            brush.Cover(this, Dark, Beside);
    }

    /// <summary>
    /// Where the gamepad at the window's sides has no glass, the world is seen there, too. While somebody writes, all screens
    /// are lifted.
    /// </summary>
    static Vector2 Beside =>
        new(
            VirtualGamepadEnabler.InstanceOrNull is { panelLandscape.IsClear: true }
                ? ScreenManager.Instance.SideWidth
                : 0,
            ScreenManager.Instance.Place.AnchoredPosition.Y
        );
}
