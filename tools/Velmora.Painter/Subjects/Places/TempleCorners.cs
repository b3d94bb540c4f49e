using Velmora.Painter.Subjects.Town;

namespace Velmora.Painter.Subjects.Places;

/// <summary>What lies flat in the lower corners of the temple's rooms, by season.</summary>
static class TempleCorners
{
    /// <summary>A carpet of moss with fallen leaves or blossoms.</summary>
    public static Picture Carpet(int seed, params Ramp[] ramps)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(seed + 8);
        var moss = fig.Mask(Union(Ellipse(-3, 1, 15, 8), Ellipse(7, -1, 12, 7), Ellipse(2, 4, 13, 6)));
        var ground = ramps[0];
        fig.Paint(moss, ground, Base);
        fig.Paint(moss & ~moss.Shifted(0, 1), ground, Light);
        fig.Paint(moss & ~moss.Shifted(0, -1), ground, Shade);
        FallenLeaves.Strew(fig, dice, moss.Beside() | moss, 18, seed == 1 ? [Meadow, Meadow, Petal] : ramps);
        return fig.Image().At(24, 14);
    }

    public static Picture Pool()
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var water = fig.Mask(Union(Ellipse(-3, 0, 17, 8), Ellipse(8, 2, 12, 7)));
        // the water, its dark far edge and its bright near edge
        fig.Paint(water, FeltSky, Base);
        fig.Paint(water & ~water.Shifted(0, 1), Steel, Shade);
        fig.Paint(water & ~water.Shifted(0, -1), FeltSky, Shine);
        // rings where a drop has fallen
        foreach (var size in new[] { 6.0, 3 })
            fig.Paint(
                fig.Mask(Ellipse(-6, 0, size + 1, size * 0.5 + 1)) & ~fig.Mask(Ellipse(-6, 0, size, size * 0.5)),
                FeltSky,
                Shine
            );
        // a water lily's leaf
        fig.Part(Without(Ellipse(9, 2, 6, 3.6), Polygon([(9, 2), (17, -2), (17, 2)])), Pine, flat: Light);
        return fig.Image().At(24, 14);
    }

    /// <summary>Fallen apples in straw.</summary>
    public static Picture Windfalls()
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(5);
        // straw, then apples
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (dice.Between(-15, 15), dice.Between(-6, 8));
            var turn = dice.Between(-5, 5);
            fig.Fill(Tube((x - 5, y - turn / 2, 0.7), (x + 5, y + turn / 2, 0.7)), Straw, dice.Whole(1, 2));
        }
        foreach (var (x, y) in new[] { (-7, 0), (3, -3), (8, 3) })
        {
            fig.Part(Ellipse(x, y, 4), Meadow, glossy: true, contact: 1);
            fig.Stamp(x, y - 5, ["K", "K"], new() { ['K'] = (Wood, Shade) });
        }
        return fig.Image().At(24, 14);
    }

    /// <summary>Footprints in the snow.</summary>
    public static Picture Tracks()
    {
        var fig = new Figure(52, 32, origin: (26, 16));
        fig.Mound(0, 0, 22, 11, 4);
        foreach (var (x, y) in new[] { (-14, 1), (-4, -5), (6, 1) })
            fig.Stamp(x, y, ["2.2.2", ".....", ".222.", ".222."], new() { ['2'] = (FeltSky, Shade) });
        return fig.Image().At(26, 16);
    }

    public static Picture Snow(int variant)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        fig.Mound(0, 0, 15 - variant, 7, variant);
        return fig.Image().Trimmed();
    }

    /// <summary>Starlight that falls through branches.</summary>
    public static Picture Starlight(int variant)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(variant + 60);
        for (var i = 0; i < 3; i++)
            fig.Stamp(
                dice.Whole(i * 14 - 22, i * 14 - 14),
                dice.Whole(-10, 6),
                i == variant % 3 ? ["..1..", ".121.", "12221", ".121.", "..1.."] : [".1.", "121", ".1."],
                new() { ['1'] = (FeltLilac, Light), ['2'] = (Gold, Shine) }
            );
        return fig.Image().Trimmed();
    }
}
