namespace Velmora.UI;

/// <summary>
/// Moves a button's content with it: down while a finger rests on the button, and up again when the finger slides off.
/// </summary>
public sealed class ButtonOffset : Component
{
    Pressable? button;

    /// <summary>The content's place while nobody presses the button.</summary>
    Vector2 mPos;

    /// <summary>The widget that moves; by default the button's first child.</summary>
    public Widget? target;

    /// <summary>How far the content moves while the button is down.</summary>
    public Vector2 pressed = new(0, -2);

    protected override void Start()
    {
        button = Object as Pressable;
        target ??= Object.Children.OfType<Widget>().FirstOrDefault();
        mPos = target?.AnchoredPosition ?? Vector2.Zero;
        button?.StateChanged += Follow;
        Follow();
    }

    void Follow() => target?.AnchoredPosition = button is { IsDown: true } ? mPos + pressed : mPos;
}
