using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The fountain in the middle of the town. It changes with the seasons.</summary>
sealed class Fountain : ISubjects
{
    /// <summary>Number of pictures in which the water moves and the lights twinkle.</summary>
    const int Beats = 3;

    static readonly Ramp[] lights = [Berry, Gold, Sky, Petal, Violet];

    static readonly (string Season, Ramp Water, Action<Figure> PaintTop)[] seasons =
    [
        ("town", Water, FountainTops.PaintHeart),
        ("halloween", Leaf, FountainTops.PaintPumpkin),
        ("carnaval", Water, FountainTops.PaintMask),
    ];

    public void AddTo(Album album)
    {
        foreach (var beat in Enumerable.Range(0, Beats))
        {
            foreach (var (season, water, paintTop) in seasons)
                album.Add($"fountain/{season}-{beat + 1}", () => Running(water, paintTop, beat));
            album.Add($"fountain/christmas-{beat + 1}", () => Frozen(beat));
        }
    }

    static Picture Running(Ramp water, Action<Figure> paintTop, int beat)
    {
        var fig = Standing(130, 152, 148, middle: 64);
        PaintBasin(fig, water);
        // stem and upper bowl
        var stem = fig.Part(Polygon([(-8, -60), (8, -60), (11, -32), (-11, -32)], 3), Stone);
        fig.Shade(stem & fig.Mask((x, _) => x > 3), Shade);
        var bowl = fig.Part(Union(Ellipse(0, -60, 27, 10, 2.2), Ellipse(0, -64, 27, 9, 2.2)), Stone, contact: 2);
        fig.Shade(bowl & fig.Mask((x, _) => x > 12), Shade);
        fig.Part(Ellipse(0, -66, 27, 8.6, 2.2), Stone, flat: Light);
        fig.Part(Ellipse(0, -66, 21, 5.6, 2.2), water, flat: Light);
        foreach (var side in Sides)
        {
            PaintJet(fig, water, side * 25, side * 36, -30, 2, beat);
            PaintJet(fig, water, side * 17, side * 22, -24, 1.7, beat);
        }
        paintTop(fig);
        return fig.Image();
    }

    static Area PaintBasin(Figure fig, Ramp water)
    {
        // the basin's foot and its rim
        fig.Part(Ellipse(0, -24, 60, 23, 2.2), Stone, flat: Shade);
        var rim = fig.Part(Ellipse(0, -33, 60, 23, 2.2), Stone, flat: Light);
        var basin = Union(Ellipse(0, -24, 60, 23, 2.2), Box(-60, -33, 60, -24));
        var wall = fig.Mask(basin) & ~rim & fig.Mask(Below(-33));
        fig.Paint(wall, Stone, (x, _) => x < -26 ? Base : Shade);
        fig.Shade(wall & Stones(-28, 15), Line);
        fig.Shade(rim & Stones(-33, 20), Base);
        // the inside of the basin, the water, the shadow at its far edge
        fig.Part(Ellipse(0, -33, 49, 17, 2.2), Stone, flat: Shade);
        var pool = fig.Fill(Ellipse(0, -31, 48.6, 15.4, 2.2), water, Base);
        fig.Shade(pool & fig.Mask(Above(-42)), Shade);
        // ripples
        foreach (var (x, y, length) in new[] { (-34, -32, 9), (-22, -24, 7), (18, -23, 9), (30, -31, 8), (-8, -20, 7) })
            fig.Fill(Box(x, y, x + length, y + 1), water, length > 8 ? Shine : Light);
        return pool;

        // Stones get narrower towards both ends of the basin.
        Area Stones(double middle, double degrees)
        {
            var (upright, lying) = fig.Joints((x, y) => Floor(Atan2((y - middle) / 23, x / 60) * 180 / PI / degrees));
            return upright | lying;
        }
    }

    /// <summary>Paints a jet of water that falls from the bowl into the basin.</summary>
    static void PaintJet(Figure fig, Ramp water, double from, double to, double end, double radius, int beat)
    {
        List<(double X, double Y)> jet =
        [
            .. Evenly(0, 1, 7).Select(t => (from + (to - from) * t, -62 + (end + 62) * Pow(t, 1.8))),
        ];
        fig.Part(
            Tube([.. jet.Select(point => (point.X, point.Y, radius))]),
            water,
            seam: Seam.Shade,
            flat: Light,
            outline: water
        );
        fig.Stroke(jet.Take(5).Select(point => (point.X - 0.6, point.Y)), water, Shine, 0.6);
        if (beat > 0) // a darker gap runs down with the water
            fig.Stroke(jet.Skip(beat * 2).Take(2), water, Base, 0.8);
        fig.Stamp(to - 3, end, beat == 1 ? ["..WW..", ".W..W."] : [".WWWW.", "W....W"]);
    }

    /// <summary>The fountain in winter: the water is frozen, and a tree stands in it.</summary>
    static Picture Frozen(int beat)
    {
        var fig = Standing(130, 152, 148, middle: 64);
        fig.Shade(PaintBasin(fig, Steel), (x, y) => Mod(x * 2 + y * 5 + 17, 37) < 2 ? Light : Shine);
        var tree = Firs.Draw(70, 92).Trimmed();
        fig.Paste(tree, 0, -28 - tree.Height / 2.0);
        // lights
        foreach (
            var (i, (x, y)) in new[]
            {
                (-20, -46),
                (-6, -43),
                (9, -42),
                (22, -46),
                (-13, -57),
                (2, -55),
                (15, -58),
                (-17, -68),
                (-4, -67),
                (9, -70),
                (-9, -80),
                (5, -81),
                (-2, -92),
                (6, -96),
                (-5, -101),
            }.Index()
        )
            fig.Part(Ellipse(x, y, 2.7), lights[(i + beat) % lights.Length], glossy: true);
        PaintTinsel(fig);
        // the star on top
        fig.Part(Polygon(StarCorners(0, -122, 9, 4.05), 1.5), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>Paints four golden garlands on the tree.</summary>
    static void PaintTinsel(Figure fig)
    {
        for (var row = 0; row < 4; row++)
        {
            var half = 26 - row * 5.6;
            for (var i = 0; i < (int)(half * 2); i++)
                if (i % 3 < 2)
                    fig.Stamp(i - half, -46 - row * 17 + 4 * Sin(i / (half * 2) * PI), ["Y"]);
        }
    }
}
