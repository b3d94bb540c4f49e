namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Paints the fronts of the dungeon's walls, with a pattern for each depth.</summary>
static class RockFront
{
    /// <summary>How many pixels of its front a wall above open floor shows.</summary>
    public const int Height = 28;

    /// <param name="left">Offset that is added to each column, so that neighbouring walls differ.</param>
    /// <param name="down">How far below the front's upper edge a pixel lies, from 1.</param>
    public static void Paint(Figure fig, Area front, int depth, double left, Func<double, double, int> down)
    {
        switch (depth)
        {
            case Depths.Forest:
                PaintRoots(fig, front, left, down);
                break;
            case Depths.Mushrooms:
                PaintCaps(fig, front, left, down);
                break;
            case Depths.Stone:
                PaintHewn(fig, front, left, down);
                break;
            case Depths.Fire:
                PaintEmbers(fig, front, left, down);
                break;
        }
    }

    /// <summary>Paints a front of earth with hanging roots and leaves over the edge.</summary>
    static void PaintRoots(Figure fig, Area front, double left, Func<double, double, int> down) =>
        fig.Change(
            front,
            dot =>
            {
                var x = dot.X + left;
                var row = down(dot.X, dot.Y);
                if (row < 3 + 1.5 * Sin(x / 3.1))
                    return (Leaf, Base);
                var hem = 6 + 2.5 * Sin(x / 3.1) + 1.5 * Sin(x / 7);
                if (row < hem)
                    return (Leaf, Shade);
                if (row < hem + 1)
                    return (Leaf, Line);
                var root = Mod(x + 4 * Sin(row / 5.0 + Floor(x / 11)), 11);
                var step =
                    root < 1.2 ? Line
                    : root < 3.2 ? Light
                    : root > 8.6 ? Shade
                    : Base;
                return (Soil, row > Height - 7 && step > Shade ? step - 1 : step);
            }
        );

    /// <summary>Paints a front of mushroom flesh with round scales.</summary>
    static void PaintCaps(Figure fig, Area front, double left, Func<double, double, int> down) =>
        fig.Change(
            front,
            dot =>
            {
                var x = dot.X + left;
                var row = down(dot.X, dot.Y);
                if (row < 3 + 1.2 * Sin(x / 4))
                    return (Petal, Base);
                if (row < 5 + 2 * Sin(x / 4))
                    return (Petal, Shade);
                var reach = Hypot(Mod(x, 16) - 8, Mod(row + 8 * Mod(Floor(x / 16), 2), 16) - 8);
                return (
                    Violet,
                    reach < 4.5 ? Base
                    : reach < 5.6 ? Line
                    : Shade
                );
            }
        );

    /// <summary>Paints a front of hewn stone under a bright ledge.</summary>
    static void PaintHewn(Figure fig, Area front, double left, Func<double, double, int> down)
    {
        // the size of a block
        const int high = 9;
        const int wide = 18;
        fig.Change(
            front,
            dot =>
            {
                var row = down(dot.X, dot.Y);
                if (row < 5)
                    return row == 4 ? (Stone, Line) : (Steel, Light);
                var course = Floor((row - 1.0) / high);
                var (u, v) = (Mod(dot.X + left + course * high, wide), Mod(row - 1, high));
                if (u < 1 || v < 1)
                    return (Stone, Line);
                var isLit = v < 2 || u < 2;
                return (Stone, (isLit ? Light : Base) - (row > 18 ? 1 : 0));
            }
        );
    }

    /// <summary>Paints a front of black stone with fire in its joints.</summary>
    static void PaintEmbers(Figure fig, Area front, double left, Func<double, double, int> down)
    {
        var heat = new Hills(4, 9);
        fig.Change(
            front,
            dot =>
            {
                var x = dot.X + left;
                var row = down(dot.X, dot.Y);
                if (row < 5)
                    return row == 4 ? (Ink, Line) : (Ink, Shine);
                var course = Floor((row - 1) / 13.0);
                var (u, v) = (Mod(x + course * 13, 26), Mod(row - 1, 13));
                // On steep sides the courses are so narrow that their joints would fall apart into dots.
                if (Abs(down(dot.X + 2, dot.Y) - down(dot.X - 2, dot.Y)) > 6)
                    return (Ink, row > 15 ? Shade : Base);
                if (u >= 1 && v >= 1)
                    return (Ink, (v < 3 || u < 3 ? Light : Base) - (row > 15 ? 1 : 0));
                return heat.At(x, row) switch
                {
                    > 0.4 => (Gold, Base),
                    > 0.05 => (Ember, Base),
                    _ => (Ember, Shade),
                };
            }
        );
    }
}
