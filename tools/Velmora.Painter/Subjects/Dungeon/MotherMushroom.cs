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
        PaintGills(fig, brim);
        PaintStem(fig, brim);
        PaintFace(fig, sink, isOut);
        PaintCap(fig, brim);
        foreach (
            var (x, foot, high, half) in new[] { (-50, 0, 22, 12), (-66, 2, 12, 8), (50, 2, 16, 10), (64, 0, 26, 12) }
        )
            PaintChild(fig, x, foot, high, half);
        // Spores rain down from the giant mushroom.
        foreach (var (x, y) in new[] { (-62, -74), (-38, -86), (-54, -50), (46, -82), (68, -92), (58, -58) })
            fig.Stamp(x, y + sink * 3, [".WW.", "WWWW", "WWWW", ".WW."], new() { ['W'] = (Water, Shine) });
        return fig.Image();
    }

    /// <summary>Paints the shining gills below the cap, as blades that spread from the stem.</summary>
    static void PaintGills(Figure fig, double brim)
    {
        var gills = fig.Part(Ellipse(0, brim - 2, 94, 25), Water, flat: Base);
        fig.Shade(
            gills,
            (x, y) =>
                Mod(Floor(Atan2(y - brim + 44, x) / PI * 180 / 2.5), 3) switch
                {
                    0 => Shade,
                    1 => Base,
                    _ => Abs(x) < 66 ? Shine : Light,
                }
        );
    }

    /// <summary>Paints the stem, whose fibres end at different heights, with a frayed collar.</summary>
    static void PaintStem(Figure fig, double brim)
    {
        var stem = fig.Part(
            Union(Tube((0, brim, 26), (0, -66, 28), (0, -38, 34)), Ellipse(0, -21, 42, 21, 2.8)),
            Cream,
            contact: 2
        );
        fig.Blocks(stem, (x, y) => Floor((x / (26 + 16 * Pow(Max(0, y + 112) / 112, 2)) + 1) * 5), joint: null);
        var hem = Evenly(-38, 38, 9).Select((x, i) => (x, brim + 24 + (i % 2 == 0 ? 8 : 0) - x * x / 190));
        fig.Part(Polygon([(30, brim + 2), .. hem.Reverse(), (-30, brim + 2)], 2), Cream, light: 0.1, contact: 3);
        fig.Shade(fig.Last & fig.Mask((x, _) => Mod(x + 80, 9) < 2), Shade);
    }

    static void PaintFace(Figure fig, int sink, bool isOut)
    {
        Inks ink = new()
        {
            ['L'] = (Soil, Line),
            ['P'] = (Petal, Base),
            ['R'] = (Berry, Shade),
        };
        foreach (var x in new[] { -24, 7 })
            fig.Stamp(
                x,
                -66 + sink,
                [
                    "LL.............LL",
                    "LLL...........LLL",
                    ".LLLL.......LLLL.",
                    "..LLLLLLLLLLLLL..",
                    "....LLLLLLLLL....",
                ],
                ink
            );
        foreach (var x in new[] { -30, 21 })
            fig.Stamp(x, -57 + sink, [".PPPPPPP.", "PPPPPPPPP", "PPPPPPPPP", "PPPPPPPPP", ".PPPPPPP."], ink);
        fig.Stamp(
            -5,
            -54 + sink,
            isOut
                ? ["..LLLLLL..", ".LLLLLLLL.", "LLLRRRRLLL", ".LLRRRRLL.", "..LLLLLL.."]
                : ["LL......LL", "LLL....LLL", ".LLLLLLLL.", "...LLLL..."],
            ink
        );
    }

    /// <summary>Paints the cap: scales in rows, which follow its roundness, and thick pale warts.</summary>
    static void PaintCap(Figure fig, double brim)
    {
        var hem = Evenly(-88, 88, 9).Select(x => Ellipse(x, brim - 3 + x * x / 1400, 12, 9));
        var cap = fig.Part(
            Union([
                Within(Ellipse(0, brim + 8, 100, 92, 2.1), Where((x, y) => y < brim + 4 - (1 - x * x / 10000) * 9)),
                .. hem,
            ]),
            Petal,
            contact: 3
        );
        fig.Blocks(cap, (x, y) => ScaleAt(x / 102, (y - brim - 10) / 96), joint: null);
        foreach (
            var (x, y, wide, high) in new[]
            {
                (-46, -46, 18, 12.0),
                (6, -62, 21, 12),
                (52, -44, 16, 11),
                (-14, -30, 13, 9),
                (30, -23, 11, 8),
                (-88, -26, 12, 10),
                (90, -30, 11, 9),
                (-40, -80, 12, 6),
                (44, -76, 10, 6),
            }
        )
            PaintWart(fig, x, brim + y, wide, high);
    }

    /// <summary>
    /// The number of the scale at a point of the cap, which is a half globe seen from a little below.
    /// </summary>
    static double ScaleAt(double x, double y)
    {
        var (sin, cos) = SinCos(0.3);
        var near = Sqrt(Max(0, 1 - x * x - y * y));
        var up = Asin(Clamp(-y * cos - near * sin, -1, 1)) / PI * 180;
        return Textures.Scale(Atan2(x, near * cos - y * sin) / PI * 180, -up, up > 55 ? 36 : 18, 12);
    }

    /// <summary>Paints a wart with corners, in three flat steps.</summary>
    static void PaintWart(Figure fig, double x, double y, double wide, double high)
    {
        var rough = new Hills((int)(x * 3 + wide), 7);
        Area Lump(double dx, double dy, double share) =>
            fig.Mask(
                    (i, j) =>
                        Pow(Abs((i - x - dx) / (wide * share)), 2.6) + Pow(Abs((j - y - dy) / (high * share)), 2.6)
                        < 1 + 0.4 * rough.At(i, j)
                )
                .Smoothed(1);
        var lump = Lump(0, 0, 1);
        fig.Paint(lump.Shifted(0, 2) & ~lump & fig.Drawn, Petal, Line);
        fig.Paint(lump.Beside() & ~lump & ~fig.Drawn, Petal, Line);
        fig.Paint(lump, FeltRose, Shade);
        fig.Paint(lump & lump.Shifted(-2, -3), FeltRose, Base);
        fig.Paint(lump & Lump(-wide * 0.18, -high * 0.22, 0.6), FeltRose, Light);
    }

    /// <summary>Paints a young mushroom that shines, as those in the rooms do.</summary>
    static void PaintChild(Figure fig, double x, double foot, double high, double half)
    {
        fig.Part(Tube((x, foot - 3, half * 0.34), (x, foot - high, half * 0.3)), Cream);
        fig.Part(
            Within(Ellipse(x, foot - high, half, half * 0.9), Above(foot - high + 2)),
            Sky,
            glossy: true,
            contact: 2
        );
        fig.Stamp(x - half * 0.5, foot - high - half * 0.5, ["WW", "WW"], new() { ['W'] = (Water, Shine) });
        fig.Stamp(x + half * 0.3, foot - high - half * 0.3, ["WW"], new() { ['W'] = (Water, Shine) });
    }
}
