namespace Velmora.UI;

/// <summary>Moves what stands on a button down with it: sunk while a finger rests on it, risen when it slides off.</summary>
public sealed class ButtonOffset : Component
{
    Pressable? button;
    Vector2 mPos;

    /// <summary>What moves; otherwise the button's first child.</summary>
    public Widget? target;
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
