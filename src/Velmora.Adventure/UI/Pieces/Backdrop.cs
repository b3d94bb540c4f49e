namespace Velmora.UI;

/// <summary>Darkens the game behind a screen, or shows it in coarse blocks, and keeps fingers away from it.</summary>
public sealed class Backdrop : Widget
{
    static readonly Color dark = Tone.Ink.Line().WithAlpha(0.74f);

    readonly bool isBlurred;

    public Backdrop(bool isBlurred = false)
    {
        this.isBlurred = isBlurred;
        IsSolid = true;
    }

    /// <summary>Called when a finger comes down beside everything that lies before the backdrop.</summary>
    public Action? Missed { get; init; }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        Missed?.Invoke();
    }

    protected override void Draw(Brush brush)
    {
        if (isBlurred && ScreenManager.Instance.IsRich)
            brush.Blur(this, Color.White, Beside);
        brush.Cover(this, dark, Beside);
    }

    /// <summary>
    /// The backdrop also covers the window's sides where the gamepad there shows the world, and follows the screens
    /// while they are lifted for the letter board.
    /// </summary>
    static Vector2 Beside =>
        new(
            VirtualGamepadEnabler.InstanceOrNull is { panelLandscape.IsClear: true }
                ? ScreenManager.Instance.SideWidth
                : 0,
            ScreenManager.Instance.Place.AnchoredPosition.Y
        );
}
