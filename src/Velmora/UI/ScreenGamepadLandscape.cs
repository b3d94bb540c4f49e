namespace Velmora.UI;

/// <summary>
/// The gamepad beside a wide window: a cross or a stick at the left, two round keys at the right. What the HUD shows in
/// other windows finds room above them.
/// </summary>
public sealed class ScreenGamepadLandscape : Widget
{
    /// <summary>Of each side, in its own units.</summary>
    public const float PanelWidth = 140;

    readonly JoystickArrows directional = new JoystickArrows("pad").At(Anchor.Center, 0, -20);
    readonly JoystickAnalog analog = new JoystickAnalog().At(Anchor.Center, 0, -20).Hidden();
    readonly Widget leftAnchor;
    readonly Widget rightAnchor;

    public ScreenGamepadLandscape()
    {
        Add(
            leftAnchor = new Image("controls/side")
            {
                new Column(gap: 8, padding: 8).FillTop().In(out var leftTop),
                directional,
                analog,
                new Row(gap: 9)
                {
                    new Image("controls/small_cross"),
                    new Switch(changed: ToggleAnalog),
                    new Image("controls/small_stick"),
                }.At(Anchor.Bottom, 0, 24),
            }.At(Anchor.Left)
        );
        Add(
            rightAnchor = new Image("controls/side")
            {
                new Column(gap: 8, padding: 8).FillTop().In(out var rightTop),
                new OrbButton("controls/confirm", ButtonOk).At(Anchor.Center, 29, 6),
                new OrbButton("controls/cancel", ButtonCancel).At(Anchor.Center, -31, -52),
            }.At(Anchor.Right)
        );
        (LeftTop, RightTop) = (leftTop, rightTop);
        InputManager.Instance.Pads.AddRange([directional, analog]);
    }

    /// <summary>For hearts and ways to other screens.</summary>
    public Column LeftTop { get; }

    /// <inheritdoc cref="LeftTop"/>
    public Column RightTop { get; }

    public void Fit(float scale)
    {
        foreach (var side in (Widget[])[leftAnchor, rightAnchor])
        {
            side.LocalScale = new Vector2(scale);
            side.Sized(PanelWidth, MathF.Ceiling(Game.Canvas.Size.Y / scale));
        }
    }

    void ToggleAnalog(bool isOn) => (analog.IsActiveItself, directional.IsActiveItself) = (isOn, !isOn);

    static void ButtonOk() => ScreenManager.Instance.PressConfirm();

    static void ButtonCancel() => ScreenManager.Instance.PressCancel();
}
