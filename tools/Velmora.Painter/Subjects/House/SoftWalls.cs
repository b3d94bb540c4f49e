namespace Velmora.Painter.Subjects.House;

/// <summary>Paints back walls with paper, paint or cloth.</summary>
static class SoftWalls
{
    public static void StripedPaper(Figure fig, Area wall)
    {
        fig.Paint(wall, Cream, Light);
        fig.Paint(wall & fig.Mask((u, _) => Mod(u, 16) < 6), FeltMint, Light);
        PaintPanels(fig, wall & fig.Mask((_, v) => v > 42));
        fig.Paint(wall & fig.Mask((_, v) => v is > 40 and <= 44), Wood, Light);
        fig.Paint(wall & fig.Mask((_, v) => v is > 44 and <= 45), Wood, Line);
    }

    static void PaintPanels(Figure fig, Area area) =>
        fig.Paint(
            area,
            Wood,
            (u, _) =>
                Mod(u, 10) switch
                {
                    < 1 => Shade,
                    < 2 => Light,
                    _ => Base,
                }
        );

    /// <summary>Paints a sky with clouds and stars over a row of blocks.</summary>
    public static void PaintedSky(Figure fig, Area wall)
    {
        fig.Paint(wall, Sky, Shine);
        for (var k = 0; k * 38 < BackWalls.Width; k++)
        {
            var (x, y) = (k * 38 + 14, 12 + k % 3 * 9);
            if (k % 2 == 1)
                fig.Fill(
                    fig.Mask(
                        (u, v) => Hypot((u - x) / 11, (v - y) / 4.4) < 1 || Hypot((u - x - 5) / 7, (v - y + 3) / 5) < 1
                    ),
                    White,
                    Line
                );
            else
                fig.Stamp(x, y, ["..Y..", ".YYY.", "YYYYY", ".Y.Y."]);
        }
        var blocks = wall & fig.Mask((_, v) => v > 46);
        foreach (var (i, ramp) in new[] { Berry, Gold, Leaf, Violet, Ember, Sky }.Index())
            fig.Paint(blocks & fig.Mask((u, _) => Mod(Floor(u / 21), 6) == i), ramp, Base);
        fig.Shade(blocks & fig.Mask((_, v) => v < 49), Light);
        fig.Shade(blocks & fig.Mask((u, v) => Mod(u, 21) < 1 || v < 47 || v > 63), Line);
    }

    /// <summary>Paints a curtain below a golden rail and a scalloped border, and piano keys along the floor.</summary>
    public static void Curtain(Figure fig, Area wall)
    {
        fig.Paint(
            wall,
            Plum,
            (u, _) =>
                Mod(u, 14) switch
                {
                    < 3 => Line,
                    > 6 and < 10 => Base,
                    _ => Shade,
                }
        );
        fig.Paint(wall & fig.Mask((_, v) => v < 4), Gold, (_, v) => v < 1.5 ? Shine : Base);
        var border = wall & fig.Mask((u, v) => v >= 4 && v < 12 + 4 * Abs(Sin(u * PI / 32)));
        fig.Paint(border, Berry, Shade);
        fig.Paint(border.Shifted(0, 1) & ~border & fig.Mask((_, v) => v > 5), Gold, Light);
        var keys = wall & fig.Mask((_, v) => v > 50);
        fig.Paint(keys, Cream, (u, _) => Mod(u, 8) < 1 ? Line : Light);
        fig.Paint(
            keys
                & fig.Mask(
                    (u, v) => Abs(Mod(u, 8) - 0.5) < 2.6 && v < 59 && Mod(Floor((u + 3) / 8), 7) is not (3 or 0)
                ),
            Ink,
            Shade
        );
        fig.Paint(wall & fig.Mask((_, v) => v is > 48 and <= 50.5), Gold, Base);
    }
}
