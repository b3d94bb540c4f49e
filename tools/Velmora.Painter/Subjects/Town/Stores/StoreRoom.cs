using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// What all stores' rooms have in common. Walls are two cells high; they and most floors repeat, so a room may have any
/// size. A frame goes around both.
/// </summary>
static class StoreRoom
{
    public const int Tile = Edges.Tile;
    public const int WallHeight = 64;

    /// <summary>Width of the frame in pixels.</summary>
    const int Rim = 8;

    public delegate Tone Paint(double x, double y);

    /// <param name="wall">The wall, which repeats after this many pixels.</param>
    /// <param name="around">The dark surroundings of the room, in the material of its house.</param>
    /// <param name="step">The floor in the doorway.</param>
    public static void AddRoom(
        this Album album,
        string sheet,
        (Paint Paint, int Width) wall,
        Paint around,
        Tone step,
        Ramp mat
    )
    {
        album.Add($"{sheet}/wall", () => Draw(wall.Width, WallHeight, wall.Paint));
        album.Add($"{sheet}/around", () => Draw(4 * Tile, 4 * Tile, around));
        album.Add($"{sheet}/way-out", () => WayOut(step, mat));
    }

    public static Picture Draw(int width, int height, Paint paint)
    {
        var fig = new Figure(width, height);
        fig.Change(~new Area(width, height), dot => paint(dot.Column + 0.5, dot.Row + 0.5));
        return fig.Image();
    }

    /// <summary>The frame around a room, with an open middle.</summary>
    public static Picture Frame()
    {
        const int size = 2 * Rim + 8;
        return Draw(
                size,
                size,
                (x, y) =>
                {
                    var inwards = Min(Min(x, size - x), Min(y, size - y));
                    return inwards > Rim ? (Ramp.None, 0)
                        : inwards < 1 || inwards > Rim - 1 ? (Wood, Line)
                        : size - y < Rim - 4 ? (Wood, Shade)
                        : x < 2 || y < 2 ? (Wood, Light)
                        : (Wood, Base);
                }
            )
            .Sliced(Rim + 1, Rim + 1, Rim + 1, Rim + 1);
    }

    /// <summary>The way out: the floor continues through the lower frame, and a mat with a paw lies in front.</summary>
    static Picture WayOut(Tone step, Ramp mat)
    {
        var fig = new Figure(Tile, 18 + Rim);
        fig.Fill(Box(0, 17, Tile, 18 + Rim), step);
        fig.Fill(Box(2, 0, 30, 21), mat, Shade);
        fig.Fill(Box(4, 2, 28, 19), mat, Base);
        fig.Stamp(11, 5, [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."]);
        return fig.Image().At(Tile / 2.0, 18);
    }
}
