using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Which piece of a space is seen in the window, and how large. Art is drawn at a whole-number zoom with everything on
/// whole pixels, so that nothing shimmers. A window between two zooms gets the larger one, smoothly scaled down.
/// </summary>
public readonly record struct View
{
    /// <summary>Windows that miss a zoom by so little show a little more or less instead of being scaled.</summary>
    const float Tolerance = 0.01f;

    /// <param name="centre">The point in the middle of the window.</param>
    /// <param name="scale">Wanted window pixels a unit.</param>
    /// <param name="artPixels">Pixels of a picture a unit.</param>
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
        (Width, Height) = ((int)MathF.Ceiling(Drawn.X - 0.01f), (int)MathF.Ceiling(Drawn.Y - 0.01f));
        var origin = Drawn / 2 - new Vector2(centre.X, -centre.Y) * drawnScale;
        // A moving camera goes in whole pixels, so that things don't jitter among each other. A canvas stands still.
        if (artPixels > 1)
            origin = Pixels.Round(origin);
        Matrix = new Matrix3x2(drawnScale, 0, 0, -drawnScale, origin.X, origin.Y);
    }

    public Vector2 Window { get; }
    public Vector2 Centre { get; }

    /// <summary>Window pixels a unit.</summary>
    public float Scale { get; }

    /// <summary>Drawn pixels for each pixel of a picture. Letters painted for this zoom stay sharp.</summary>
    public int Zoom { get; }

    /// <summary>Drawn pixels; more than the window has when the view is scaled down.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>Lower left corner of what is seen.</summary>
    public Vector2 Least => Centre - Window / Scale / 2;

    /// <summary>Upper right corner of what is seen.</summary>
    public Vector2 Most => Centre + Window / Scale / 2;

    /// <summary>From the space into drawn pixels.</summary>
    internal Matrix3x2 Matrix { get; }

    /// <summary>The window's size in drawn pixels, which may end within one.</summary>
    internal Vector2 Drawn { get; }

    internal bool IsScaledDown => Matrix.M11 > Scale * 1.0001f;
}

static class Pixels
{
    /// <summary>
    /// To a whole pixel. Places halfway between two are frequent, so the border lies beside them: otherwise the last
    /// digit of a sum would decide, and neighbours would part.
    /// </summary>
    public static float Round(float place) => MathF.Floor(place + 0.5f + 1 / 64f);

    public static Vector2 Round(Vector2 place) => new(Round(place.X), Round(place.Y));
}
