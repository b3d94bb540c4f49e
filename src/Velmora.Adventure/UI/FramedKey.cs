namespace Velmora.UI;

/// <summary>
/// Draws the key cap of the focused button above the golden frame, which would hide it. On a shelf the cap lies on the
/// button that acts on the chosen item; if that button spends something, only once the button itself has the focus.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class FramedKey : Manager<FramedKey>, IUpdated
{
    readonly KeyCap cap = new(padding: (5, 0));

    /// <summary>
    /// The button that acts on the focused shelf item. It keeps the key cap when the focus moves from the shelf to the
    /// button.
    /// </summary>
    Widget? actionButton;

    protected override void OnCreated() => ScreenManager.Instance.Above.Add(cap.Hidden());

    public void Update()
    {
        var focused = Game.Canvas.Focus.Current;
        actionButton = Game.Canvas.Focus.Deed ?? (focused == actionButton ? actionButton : null);
        if (actionButton is Pressable { IsActive: true, IsEnabled: true } key)
            Lie(on: key.IsForGood ? focused! : key, ScreenKeys.Instance.SubmitFace);
        else if (Framed(focused) is Widget and IHasKeyCap { Cap: { IsActive: true } worn } button)
            Lie(on: (Widget)button, worn.Face);
        else
            cap.IsActiveItself = false;
    }

    /// <summary>Without a focus, the target of a tutorial's highlight counts as framed.</summary>
    static SceneObject? Framed(Widget? focused) =>
        focused ?? (ScreenManager.Instance.currentScreen as ScreenTutorialHighlight)?.Target;

    void Lie(Widget on, string face)
    {
        cap.IsActiveItself = !ScreenManager.Instance.Animating;
        cap.Face = face;
        cap.LieOn(on);
    }
}
