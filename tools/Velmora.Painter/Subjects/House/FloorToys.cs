using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Toys that somebody has left on the floor of a room. They are so low that everybody walks across them.
/// </summary>
static class FloorToys
{
    const int Tile = Edges.Tile;

    public static void AddTo(Album album)
    {
        album.Add("room_comforts/railway", Railway);
        album.Add("room_comforts/cubes", Cubes);
        album.Add("room_comforts/book", PictureBook);
        album.Add("room_comforts/skittles", Skittles);
    }

    /// <summary>A railway with its train, a tree and a station.</summary>
    static Picture Railway()
    {
        const double wide = 39;
        const double high = 22;
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        // How far a point lies beside the middle of the track.
        double Aside(double x, double y) => Abs(Hypot(x / wide, y / high) - 1) * (wide + high) / 2;
        // The sleepers stand apart by an angle: then they point to the middle.
        bool IsSleeper(double x, double y) => Mod(Atan2(y / high, x / wide) * 180 / PI, 15) < 6.5;
        fig.Paint(fig.Mask((x, y) => Aside(x, y - 1) < 5.6 && IsSleeper(x, y - 1)), Wood, Line);
        fig.Paint(fig.Mask((x, y) => Aside(x, y) < 5.6 && IsSleeper(x, y)), Wood, Base);
        // both rails, with their shadow
        fig.Paint(fig.Mask((x, y) => Aside(x, y - 1) is > 2 and < 3.6), Steel, Line);
        fig.Paint(fig.Mask((x, y) => Aside(x, y) is > 2 and < 3.6), Steel, Base);
        foreach (var (x, y, paint) in new[] { (-16, 20, Sky), (-2, 22, Gold), (13, 21, Berry) })
        {
            fig.Part(Box(x - 6, y - 8, x + 6, y, 2), paint, contact: 1);
            fig.Mark(Box(x - 4, y - 7, x + 4, y - 6), paint, Light);
            foreach (var side in Sides)
                fig.Fill(Ellipse(x + side * 3.5, y + 1, 2), Ink, Line);
        }
        // the engine's cab and chimney
        fig.Part(Box(8, 6, 13, 14), Berry);
        fig.Part(Box(15, 9, 18, 14), Ink);
        // the tree and the station
        fig.Part(Ellipse(-10, -3, 5, 4.6), Leaf, contact: 1);
        fig.Part(Box(3, -7, 13, 2, 1), Cream);
        fig.Mark(Box(7, -3, 10, 2), Wood, Base);
        fig.Part(Polygon([(1, -7), (8, -13), (15, -7)]), Ember);
        return fig.Image();
    }

    /// <summary>Building blocks that have tumbled down, and their roof. None lies on another.</summary>
    static Picture Cubes()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        fig.Part(Polygon([(-20, 0), (0, -12), (20, 0)], 2), Ember, contact: 1);
        foreach (
            var (x, foot, paint) in new[]
            {
                (-33, -4, Violet),
                (30, -8, Leaf),
                (-18, 17, Berry),
                (2, 13, Gold),
                (18, 20, Sky),
                (36, 12, Berry),
            }
        )
            PaintBlock(fig, x, foot, paint);
        return fig.Image();
    }

    static void PaintBlock(Figure fig, double x, double foot, Ramp paint)
    {
        fig.Part(Box(x - 6, foot - 12, x + 6, foot, 2), paint, contact: 1);
        fig.Mark(Box(x - 2, foot - 8, x + 2, foot - 4), Cream, Light);
    }

    /// <summary>An open picture book with a sun and a boat, and three crayons before it.</summary>
    static Picture PictureBook()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        // the cover, then both pages
        fig.Part(Box(-29, -18, 29, 12, 1), Berry, flat: Base);
        foreach (var side in Sides)
            fig.Part(Box(Min(side * 26, 0), -20, Max(side * 26, 0), 9, 1), Cream, flat: Light);
        fig.Mark(Ellipse(-13, -8, 5), Gold, Base);
        fig.Mark(Box(-23, 1, -4, 5), Leaf, Light);
        fig.Mark(Box(4, 0, 23, 5), Sky, Base);
        fig.Mark(Polygon([(6, -3), (21, -3), (18, 2), (9, 2)]), Wood, Base);
        fig.Mark(Polygon([(13, -15), (13, -4), (20, -4)]), Berry, Base);
        foreach (var (x, y, paint) in new[] { (-22, 20, Sky), (0, 23, Gold), (20, 19, Leaf) })
        {
            fig.Part(Tube((x - 6, y, 2), (x + 4, y + 2, 2)), paint);
            fig.Part(Tube((x + 6, y + 2.4, 1.2), (x + 8, y + 2.8, 0.6)), Cream);
        }
        return fig.Image();
    }

    /// <summary>Three skittles that the ball has knocked down.</summary>
    static Picture Skittles()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, 1.5 * Tile));
        foreach (var (x, y, paint) in new[] { (-34, -20, Berry), (-14, -8, Sky), (-36, 6, Gold) })
        {
            fig.Part(Tube((x, y, 5.4), (x + 9, y + 1, 2.8), (x + 15, y + 2, 3.6)), Cream, contact: 1);
            fig.Mark(Box(x + 2, y - 7, x + 5, y + 7), paint, Base);
        }
        fig.Part(Ellipse(22, 2, 10), Violet, glossy: true);
        fig.Mark(Tube((14, 5, 1.4), (22, 7, 1.4), (31, 3, 1.4)), Gold, Light);
        return fig.Image();
    }
}
