using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The paddock beside the store for rides, where riders try their mounts.</summary>
static class Paddock
{
    /// <summary>The shell's rim, which ends the wall where the paddock begins.</summary>
    public static Tone ShellRim(double x, double y) =>
        (
            Straw,
            x < 1 || x > 13 || Mod(y, 16) < 1 ? Line
            : x < 5 ? Light
            : x < 10 ? Base
            : Shade
        );

    /// <summary>The hills behind the paddock's fence.</summary>
    public static Picture Hills()
    {
        var fig = new Figure(11 * Tile, WallHeight);
        fig.Fill(Box(0, 0, fig.Width, fig.Height), Sky, Shine);
        foreach (var (x, y, wide) in new[] { (68, 16, 15), (168, 26, 11), (274, 14, 16), (334, 30, 9) })
            fig.Fill(Union(Ellipse(x, y, wide, 5), Ellipse(x + 5, y - 4, wide * 0.6, 5)), White);
        double Top(double x) => 46 + 7 * Sin((x + 432) / 37) + 3 * Sin((x + 432) / 13);
        fig.Fill(fig.Mask((x, y) => y > Top(x)), Leaf, Base);
        fig.Fill(fig.Mask((x, y) => y > Top(x) && y < Top(x) + 2), Leaf, Light);
        return fig.Image();
    }

    /// <summary>
    /// A riding track, two cells wide, so that riders can pass the hurdles. Grass shows in its middle and grows into
    /// its edges, as on all paths.
    /// </summary>
    public static Picture Track()
    {
        const int wide = 9 * Tile;
        const int high = 6 * Tile;
        var fig = new Figure(wide, high, origin: (wide / 2, high / 2));
        var wobble = new Hills(9, 17);
        var sand = fig.Mask((x, y) => Inwards(x, y) + 2.4 * wobble.At(x + wide, y + high) is > 2.5 and < 2 * Tile - 2.5)
            .Smoothed();
        fig.Paint(sand, Path, Base);
        // Where many have ridden, the sand is pale, and two ruts run along it.
        fig.Paint(sand & fig.Mask((x, y) => Abs(Inwards(x, y) - Tile) < 15 + 4 * wobble.At(x, y)), Path, Light);
        fig.Paint(sand & fig.Mask((x, y) => Abs(Abs(Inwards(x, y) - Tile) - 7) < 1 && Mod(x + y, 11) < 7), Path, Base);
        fig.Paint(sand & ~sand.Shifted(0, 3), Path, Shade);
        fig.Paint(sand & ~sand.Shifted(0, -2), Path, Shine);
        fig.Paint(~sand & sand.Beside(), Meadow, Shade);
        PaintTufts(fig, ~sand & sand.Shifted(0, 4));
        return fig.Image();

        // How far a point lies within the track's outer edge, a rectangle with wide bends.
        static double Inwards(double x, double y)
        {
            const double bend = 58;
            var (u, v) = (Abs(x) - wide / 2 + bend, Abs(y) - high / 2 + bend);
            return bend - Hypot(Max(u, 0), Max(v, 0)) - Min(Max(u, v), 0);
        }
    }

    /// <summary>The chequered line from which riders start.</summary>
    public static Tone StartLine(double x, double y) =>
        Mod(Floor(x / 4) + Floor(y / 4), 2) == 0 ? (Ink, Shade) : (Cream, Light);

    /// <summary>Lets blades of grass hang over an edge here and there.</summary>
    static void PaintTufts(Figure fig, Area edge)
    {
        var dice = new Dice(11);
        for (var x = -fig.Width / 2 + 6; x < fig.Width / 2 - 6; x += 3)
        for (var y = -fig.Height / 2 + 6; y < fig.Height / 2 - 6; y += 2)
            if (edge[x + fig.Width / 2, y + fig.Height / 2] && dice.Next() < 0.06)
                fig.Stamp(x, y, ["a.a.a", "aaaaa", ".a.a."], new() { ['a'] = (Meadow, Shade) });
    }
}
