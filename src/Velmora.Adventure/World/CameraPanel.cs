using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// A panel for developers who tune the camera. It shows half the height of the view, in cells, and has switches for how
/// pixels are aligned. It looks equally large on every screen.
/// </summary>
sealed class CameraPanel : Widget
{
    /// <summary>
    /// The pixel density, in dots per inch, for which the panel was designed. Also used when the screen's density is
    /// unknown.
    /// </summary>
    const float UsualDensity = 96;

    readonly PixelPerfectCamera view;
    readonly Label halfHeight = new(style: Lettering.Plate.FromStart());

    public CameraPanel(PixelPerfectCamera view)
    {
        this.view = view;
        this.Sized(130, 90).At(Anchor.TopLeft).Solid();
        Add(new Image("panels/plate").Fill());
        Add(new Label(style: Lettering.Plate) { Text = "Camera" }.At(Anchor.Top, 0, -6));
        AddSwitch("Pixel perfect", 30, view.pixelPerfect, isOn => view.pixelPerfect = isOn);
        AddSwitch("Retro Snap", 50, view.retroSnap, isOn => view.retroSnap = isOn);
        Add(halfHeight.Sized(80, 20).At(Anchor.TopLeft, 30, -70));
    }

    /// <summary>Updates the panel after the view has changed its size.</summary>
    public void Refresh()
    {
        var screen = Game.Outside.Screen;
        var scale = (screen.Density > 0 ? screen.Density : UsualDensity) / UsualDensity / Game.Canvas.Factor;
        LocalScale = new Vector2(scale);
        AnchoredPosition = new Vector2(10, -10) * scale;
        halfHeight.Text = $"{view.cam.HalfHeight:0.###}";
    }

    void AddSwitch(string name, float top, bool isOn, Action<bool> turn)
    {
        var box = new TickBox(
            isOn,
            on =>
            {
                turn(on);
                view.adjustCameraFOV();
            }
        );
        Add(box.Sized(20, 20).At(Anchor.TopLeft, 8, -top));
        Add(
            new Label(style: Lettering.Plate.FromStart()) { Text = name }
                .Sized(90, 20)
                .At(Anchor.TopLeft, 30, -top)
        );
    }
}
