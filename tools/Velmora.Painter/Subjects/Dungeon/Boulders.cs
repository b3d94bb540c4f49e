namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The boulders that wall in a room of the dungeon, as seen from above: mossy stones, mushrooms grown hard, hewn
/// blocks, or basalt in which a crack still glows. Lamps shine on the near ones, so these are painted by day; those
/// behind them are hardly lighter than the rock around.
/// </summary>
sealed class Boulders : ISubjects
{
    /// <summary>Half the width and half the height of each boulder.</summary>
    static readonly (double Wide, double High)[] halfSizes = [(15, 12), (12, 10), (10, 9), (14, 10)];

    public void AddTo(Album album)
    {
        foreach (var (number, size) in halfSizes.Index())
        {
            Picture Near(int depth) => Draw(depth, number, size.Wide, size.High);
            album.AddForEachDepth("cavern", (_, depth) => Near(depth), $"boulder-{number}");
            album.AddForEachDepth(
                "cavern",
                (_, depth) => Gloom.Darken(Gloom.Darken(Near(depth).Swapped((Soil, HallMoss)), []), []),
                $"boulder-far-{number}"
            );
        }
    }

    static Picture Draw(int depth, int number, double wide, double high)
    {
        var fig = new Figure(36, 32, origin: (18, 16));
        switch (depth)
        {
            case Depths.Forest:
                PaintMossy(fig, number, wide, high);
                break;
            case Depths.Mushrooms:
                PaintCap(fig, number, wide, high);
                break;
            case Depths.Stone:
                PaintBlock(fig, Stone, wide, high);
                break;
            case Depths.Fire:
                PaintBlock(fig, Ink, wide, high);
                PaintGlow(fig, number, wide, high);
                break;
        }
        return fig.Image().At(18, 16);
    }

    static void PaintMossy(Figure fig, int number, double wide, double high)
    {
        var stone = fig.Part(Ellipse(0, 0, wide, high, 3), Soil);
        // Moss hangs over the upper edge of most stones.
        if (number != 1)
            fig.Change(
                stone & fig.Mask((x, y) => y < -high * 0.2 + 1.6 * Sin(x / 2.4 + number)),
                dot => (Leaf, dot.Step)
            );
    }

    static void PaintCap(Figure fig, int number, double wide, double high)
    {
        fig.Part(Ellipse(0, 0, wide, high, 2.2), Violet);
        fig.Mark(Ellipse(number - 3, -high * 0.35, 2.6, 1.8), Petal, Base);
        fig.Mark(Ellipse(wide * 0.45, high * 0.1, 1.6, 1.2), Petal, Shade);
    }

    static void PaintBlock(Figure fig, Ramp ramp, double wide, double high)
    {
        var block = fig.Part(Ellipse(0, 0, wide, high, 7), ramp, flat: Base);
        fig.Shade(block & fig.Mask(Box(-wide, -high, wide, 2 - high)), Light);
        fig.Shade(block & fig.Mask(Box(-wide, high - 4, wide, high)), Shade);
    }

    /// <summary>Paints a crack in which the rock still glows.</summary>
    static void PaintGlow(Figure fig, int number, double wide, double high)
    {
        if (number == 0)
            fig.Stroke([(-wide * 0.5, high * 0.5), (-2, 0), (1, 2), (wide * 0.5, -high * 0.4)], Ember, Shade, 0.6);
    }
}
