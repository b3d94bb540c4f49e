namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A giant mushroom that rains spores in her sleep.</summary>
static class MotherMushroom
{
    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(232, 208, 200);
        var sink = isOut ? 2 : 0;
        var brim = -112 + sink;
        var gills = fig.Part(Ellipse(0, brim - 2, 94, 24), Water, flat: 3);
        fig.Shade(gills & fig.Mask((x, y) => Mod(Atan2(y - brim + 44, x) / PI * 180, 3) < 1), 2);
        fig.Shade(
            gills
                & fig.Mask((x, y) => Abs(x) < 62 && y < brim + 12 && Mod(Atan2(y - brim + 44, x) / PI * 180, 3) >= 1.6),
            4
        );
        foreach (var side in new[] { -1, 1 })
            fig.Part(Ellipse(side * 34, -18, 16, 13), Cream);
        var stem = fig.Part(
            Union(Tube((0, brim, 25), (0, -62, 27), (0, -38, 34)), Ellipse(0, -22, 38, 22, 2.6)),
            Cream,
            contact: 2
        );
        foreach (var (x, top, length) in new[] { (-18, -94, 66), (-9, -96, 74), (10, -96, 58), (19, -92, 76) })
            fig.Stroke([(x, top), (x - (x < 0 ? 5 : -4), top + length)], Cream, 1, 0.6, stem);
        fig.Stamp(-15, -66 + sink, ["L.......L", ".LLLLLLL."], new() { ['L'] = (Cream, 0) });
        fig.Stamp(6, -66 + sink, ["L.......L", ".LLLLLLL."], new() { ['L'] = (Cream, 0) });
        fig.Stamp(
            -3,
            -58 + sink,
            isOut ? [".LLLL.", "L....L", ".LLLL."] : ["L....L", ".LLLL."],
            new() { ['L'] = (Cream, 0) }
        );
        foreach (var x in new[] { -22, 16 })
            fig.Fill(Ellipse(x + 3, -58 + sink, 4.4, 2.2), Petal, 2, stem);
        PaintMotherCap(fig, brim);
        // Spores rain down from the giant mushroom.
        foreach (var (x, y) in new[] { (-62, -74), (-34, -88), (-50, -50), (46, -82), (68, -94), (58, -58) })
            fig.Stamp(x, y + sink * 3, [".W.", "WWW", "WWW", ".W."], new() { ['W'] = (Water, 4) });
        return fig.Image();
    }

    static void PaintMotherCap(Figure fig, double brim)
    {
        var cap = fig.Part(
            Ellipse(0, brim + 8, 100, 92, 2.1),
            Petal,
            clip: Where((x, y) => y < brim + 6 - (1 - x * x / 10000) * 9),
            glossy: true,
            contact: 3
        );
        foreach (
            var (x, y, wide, high) in new[]
            {
                (-46, -46, 18, 12.0),
                (6, -62, 21, 12),
                (52, -44, 16, 11),
                (-14, -32, 13, 9),
                (30, -25, 11, 8),
                (-76, -23, 11, 9),
                (80, -23, 10, 9),
                (-32, -71, 9, 5),
                (42, -69, 8, 5),
            }
        )
            fig.Part(Ellipse(x, brim + y, wide, high), FeltRose, seam: Seam.Shade, clip: cap);
        fig.Stamp(-62, brim - 58, [".WW", "WWW", "WW."]);
    }
}
