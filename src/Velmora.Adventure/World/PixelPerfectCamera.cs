namespace Velmora.World;

/// <summary>Makes its camera show the wished number of units, in windows of any size and shape.</summary>
public sealed class PixelPerfectCamera : Component, IUpdated
{
    public enum Dimension
    {
        Width,
        Height,
    }

    public enum ConstraintType
    {
        None,
        Horizontal,
        Vertical,
    }

    /// <summary>Half the height of the view in cells, as long as nobody wishes another one.</summary>
    const float UsualSize = 10;

    CameraPanel? panel;

    public float assetsPixelsPerUnit = Frame.ArtPixels;

    /// <summary>Whether the wished size is the view's width or its height.</summary>
    public Dimension targetDimension = Dimension.Height;
    public float targetCameraHalfWidth = 2;
    public float targetCameraHalfHeight = UsualSize;
    public bool maxCameraHalfWidthEnabled;
    public float maxCameraHalfWidth = 3;
    public bool maxCameraHalfHeightEnabled;
    public float maxCameraHalfHeight = 2;

    /// <summary>
    /// Whether each pixel of art covers whole pixels of the screen, even if the view then shows a little more or less.
    /// </summary>
    public bool pixelPerfect;

    /// <summary>The smallest valid half height. Below it, the usual size is used instead.</summary>
    public float minSize = 5;

    /// <summary>
    /// Whether sprites should stand on whole pixels of the art. The size of the view doesn't depend on it.
    /// </summary>
    public bool retroSnap;

    /// <summary>Whether a panel is shown with which developers tune the view by hand.</summary>
    public bool showHUD
    {
        get => panel is not null;
        set
        {
            if (value == showHUD)
                return;
            panel?.Destroy();
            panel = value ? new CameraPanel(this) : null;
            Game.Canvas.Add(panel);
            panel?.Refresh();
        }
    }

    /// <summary>Half the width and height of what the camera shows, in units.</summary>
    public Vector2 cameraSize { get; private set; }
    public ConstraintType contraintUsed { get; private set; }

    /// <summary>How many pixels of the screen one pixel of the art takes.</summary>
    public float ratio { get; private set; }
    public Vector2 res { get; private set; }
    public Camera cam = null!;

    protected override void OnCreated() => cam = Get<Camera>() ?? Object.Add<Camera>();

    protected override void OnEnabled() => adjustCameraFOV();

    public void Update()
    {
        if (res != Game.Outside.Screen.Size)
            adjustCameraFOV();
    }

    public void adjustCameraFOV()
    {
        res = Game.Outside.Screen.Size;
        var wished =
            targetDimension == Dimension.Height
                ? Scale(res.Y, targetCameraHalfHeight)
                : Scale(res.X, targetCameraHalfWidth);
        var horizontal = maxCameraHalfWidthEnabled ? Scale(res.X, maxCameraHalfWidth) : 0;
        var vertical = maxCameraHalfHeightEnabled ? Scale(res.Y, maxCameraHalfHeight) : 0;
        var least = Math.Max(horizontal, vertical);
        var rounded = pixelPerfect ? RoundToWhole(wished) : wished;

        ratio = Math.Max(pixelPerfect ? MathF.Ceiling(least) : least, rounded);
        cameraSize = res / (2 * ratio * assetsPixelsPerUnit);
        contraintUsed =
            Math.Min(rounded, wished) >= least ? ConstraintType.None
            : horizontal > vertical ? ConstraintType.Horizontal
            : ConstraintType.Vertical;
        cam.HalfHeight = cameraSize.Y < minSize ? UsualSize : cameraSize.Y;
        panel?.Refresh();
    }

    float Scale(float pixels, float halfUnits) => pixels / (2 * halfUnits * assetsPixelsPerUnit);

    /// <summary>
    /// Rounds a scale to the whole number that shows most nearly as much; of two, to the one that shows more.
    /// </summary>
    static float RoundToWhole(float scale)
    {
        var above = MathF.Ceiling(scale);
        if (above <= 1)
            return 1;
        return 1 / scale - 1 / above < 1 / (above - 1) - 1 / scale ? above : above - 1;
    }
}
