using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Back walls of the house's rooms, two cells high and as wide as the widest room. Each comes with the frame around its
/// room: the frame's outer corners, and a cell of each side.
/// </summary>
sealed class BackWalls : ISubjects
{
    const int Tile = Edges.Tile;
    public const int Width = 9 * Tile;
    public const int Height = 2 * Tile;

    /// <summary>Thickness of the frame in pixels.</summary>
    const int FrameThickness = 8;

    public void AddTo(Album album)
    {
        Add("striped_paper", Wood, SoftWalls.StripedPaper);
        Add("painted_sky", Berry, SoftWalls.PaintedSky);
        Add("curtain_wall", Plum, SoftWalls.Curtain);
        Add("house_bricks", Stone, RoughWalls.Bricks);
        Add("log_wall", Wood, RoughWalls.Logs);
        Add("hedge_wall", Leaf, RoughWalls.Hedge);

        void Add(string sheet, Ramp frame, Action<Figure, Area> paint)
        {
            album.Add($"{sheet}/wall", () => Draw(paint));
            album.Add($"{sheet}/icon", () => Icon(Draw(paint)));
            album.Add($"{sheet}/frame", () => Frame(frame));
        }
    }

    static Picture Draw(Action<Figure, Area> paint)
    {
        var fig = new Figure(Width, Height);
        paint(fig, fig.All);
        return fig.Image();
    }

    /// <summary>The wall's icon: its upper and its lower end, without the middle, which only repeats.</summary>
    static Picture Icon(Picture wall)
    {
        var (wide, high) = (38, 40);
        return new(
            wide,
            high,
            (x, y) =>
                Min(Min(x, y), Min(wide - 1 - x, high - 1 - y)) == 0 ? Colour(Ink, Line)
                : y < high / 2 ? wall[x, y]
                : wall[x, y + Height - high]
        );
    }

    /// <summary>The frame, which the game stretches around a room; it is lit from the upper left.</summary>
    static Picture Frame(Ramp ramp)
    {
        const int size = 2 * FrameThickness + Tile;
        var fig = new Figure(size, size);
        fig.Paint(
            fig.Mask((x, y) => Depth(x, y) < FrameThickness),
            ramp,
            (x, y) =>
                Depth(x, y) is < 1 or > FrameThickness - 1 ? Line
                : x < 2 || y < 2 ? Light
                : y > size - 4 ? Shade
                : Base
        );
        return fig.Image().Sliced(FrameThickness, FrameThickness, FrameThickness, FrameThickness);

        // how far a point lies within the outer edge
        static double Depth(double x, double y) => Min(Min(x, y), size - Max(x, y));
    }
}
