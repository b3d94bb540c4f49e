namespace Velmora.UI;

/// <summary>
/// Whoever steers by keys, or by a pad, can't touch what stands at the edge. When he rests, the key that leads there lies on
/// the first button, until he has used it once.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class KeyHint : Manager<KeyHint>, IUpdated
{
    /// <summary>So long after he has begun to rest.</summary>
    const float Patience = 0.7f;
    const float PopSeconds = 0.2f;

    readonly Label name = new(style: Lettering.Bold);
    Widget cap = null!;
    double busy;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated()
    {
        cap = new Row(padding: (7, 4)) { new Image("panels/button-cream").Fill().Floating(), name }.Hidden();
        cap.LetsTouchesPass = true;
        ScreenManager.Instance.Above.Add(cap);
    }

    public void Update()
    {
        if (Save.KnowsKeyToButtons)
            return;
        if (Game.Canvas.Focus.Current is not null && Game.Input.IsByKeys)
            Save.KnowsKeyToButtons |= ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: true };
        if (!Rests.Instance.IsStill || LocationManager.Instance.currentLocation is not { IsCalm: true })
            busy = Game.Time.Real.Now;
        var button =
            Game.Input.IsByKeys && !Save.KnowsKeyToButtons && Game.Time.Real.Now - busy >= Patience
                ? ScreenKeys.Instance.Next
                : null;
        if (cap.IsActiveItself != button is not null)
            Show(button is not null);
        if (button is not null)
            Lie(on: button);
    }

    /// <summary>On its upper edge, or on the lower one if that is the window's own.</summary>
    void Lie(Widget on)
    {
        var edge = on.Corner + new Vector2(on.Size.X / 2, 0);
        var above = on.ToScene(edge + new Vector2(0, on.Size.Y));
        cap.Position = above.Y + cap.Size.Y / 2 < Game.Canvas.Size.Y / 2 ? above : on.ToScene(edge);
    }

    void Show(bool isWanted)
    {
        cap.IsActiveItself = isWanted;
        if (!isWanted)
            return;
        name.Text = Game.Input.Device == InputDevice.Pad ? "Select" : "Tab";
        cap.KillTweens();
        cap.LocalScale = Vector2.Zero;
        cap.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
    }
}
