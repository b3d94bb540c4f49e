namespace Velmora.UI;

/// <summary>
/// Frames lie over what they frame, and would hide the key that it wears: that one is drawn once more above them. On a shelf
/// the large key that says what happens there wears the one that presses it; one that spends, only when he has come to it.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class FramedKey : Manager<FramedKey>, IUpdated
{
    readonly KeyCap cap = new(padding: (5, 0));

    /// <summary>It keeps the sign when the frame goes on from the shelf to it.</summary>
    Widget? deed;

    protected override void OnCreated() => ScreenManager.Instance.Above.Add(cap.Hidden());

    public void Update()
    {
        var focused = Game.Canvas.Focus.Current;
        deed = Game.Canvas.Focus.Deed ?? (focused == deed ? deed : null);
        if (deed is Pressable { IsActive: true, IsEnabled: true } key)
            Lie(on: key.IsForGood ? focused! : key, ScreenKeys.Instance.SubmitFace);
        else if (Framed(focused) is Widget and IHasKeyCap { Cap: { IsActive: true } worn } button)
            Lie(on: (Widget)button, worn.Face);
        else
            cap.IsActiveItself = false;
    }

    /// <summary>A lesson frames by itself what is to be pressed.</summary>
    static SceneObject? Framed(Widget? focused) =>
        focused ?? (ScreenManager.Instance.currentScreen as ScreenTutorialHighlight)?.Target;

    void Lie(Widget on, string face)
    {
        cap.IsActiveItself = !ScreenManager.Instance.Animating;
        cap.Face = face;
        cap.LieOn(on);
    }
}
