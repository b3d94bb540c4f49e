using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>
/// The part of a space that the window shows, and its scale. Art is drawn at a whole-number zoom on whole pixels, so
/// that nothing shimmers. A window between two zooms gets the larger one, smoothly scaled down.
/// </summary>
public readonly record struct View
{
    /// <summary>
    /// The largest relative deviation from a whole zoom at which the window shows a little more or less instead of
    /// being scaled.
    /// </summary>
    const float Tolerance = 0.01f;

    /// <summary>Parts of a pixel that come from rounding errors, and don't make the view a pixel larger.</summary>
    const float RoundingError = 0.01f;

    /// <param name="centre">The point in the middle of the window.</param>
    /// <param name="scale">The wanted number of window pixels per unit.</param>
    /// <param name="artPixels">Picture pixels per unit.</param>
    public View(Vector2 window, Vector2 centre, float scale, int artPixels = 1)
    {
        var zoom = scale / artPixels;
        var nearest = MathF.Max(1, MathF.Round(zoom));
        var isWhole = MathF.Abs(zoom - nearest) <= nearest * Tolerance;
        Zoom = (int)(isWhole ? nearest : MathF.Ceiling(zoom));
        Scale = isWhole ? nearest * artPixels : scale;
        Window = window;
        Centre = centre;

        var drawnScale = Zoom * artPixels;
        Drawn = window * (drawnScale / Scale);
        Width = (int)MathF.Ceiling(Drawn.X - RoundingError);
        Height = (int)MathF.Ceiling(Drawn.Y - RoundingError);
        var origin = Drawn / 2 - new Vector2(centre.X, -centre.Y) * drawnScale;
        // A moving camera moves by whole pixels, so that things don't jitter against each other. An interface stands
        // still and doesn't need that.
        if (artPixels > 1)
            origin = Pixels.Round(origin);
        Matrix = new Matrix3x2(drawnScale, 0, 0, -drawnScale, origin.X, origin.Y);
    }

    public Vector2 Window { get; }
    public Vector2 Centre { get; }

    /// <summary>Window pixels per unit.</summary>
    public float Scale { get; }

    /// <summary>Drawn pixels per picture pixel. Letters that are painted for this zoom stay sharp.</summary>
    public int Zoom { get; }

    /// <summary>The width in drawn pixels, which is more than the window's when the view is scaled down.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>The lower left corner of the visible area.</summary>
    public Vector2 Least => Centre - Window / Scale / 2;

    /// <summary>The upper right corner of the visible area.</summary>
    public Vector2 Most => Centre + Window / Scale / 2;

    /// <summary>The transformation from the space to drawn pixels.</summary>
    internal Matrix3x2 Matrix { get; }

    /// <summary>The window's size in drawn pixels, which needn't be whole.</summary>
    internal Vector2 Drawn { get; }

    internal bool IsScaledDown => Matrix.M11 > Scale * 1.0001f;
}
