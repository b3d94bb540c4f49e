using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// Draws things behind the scenes of the concert house, left there by the audience and the musicians.
/// </summary>
static class Backstage
{
    /// <summary>The cloakroom: wigs on the shelf, coats on the hooks, a counter with a bell.</summary>
    public static Picture Cloakroom()
    {
        var fig = Standing(176, 128, 123);
        // the panelled wall with its shelf
        var back = fig.Part(Box(-80, -112, 80, -8, 3), Chestnut, smooth: 0);
        fig.Shade(back & fig.Mask((x, _) => Mod(Floor(x), 16) == 0), Shade);
        fig.Part(Box(-82, -92, 82, -87, 1), Gold);
        foreach (var (x, bow) in new[] { (-56, Berry), (-16, Violet), (58, Berry) })
            new Wig(-94, x, 0.8, 0.8, Bow: bow, HasRolls: false).Paint(fig);
        fig.Part(Box(12, -104, 34, -93, 2), Ink); // a top hat
        fig.Part(Ellipse(23, -93, 16, 3), Ink);
        // coats on steel hooks
        Ramp[] coats = [Violet, Water, Leaf, Berry, Straw, Sky, Plum];
        for (var i = 0; i < coats.Length; i++)
        {
            var x = -63 + i * 21;
            fig.Part(Tube((x, -86, 1), (x, -80, 1)), Steel);
            fig.Part(
                Polygon([(x - 4, -80), (x + 4, -80), (x + 9, -72), (x + 10, -30), (x - 10, -30), (x - 9, -72)], 4),
                coats[i]
            );
            fig.Fill(Box(x, -74, x + 1, -30), coats[i], Line);
        }
        // the counter with its golden edge, and the bell
        fig.Part(Box(-86, -34, 86, -1, 3), Plum, glossy: true, contact: 3);
        fig.Part(Box(-88, -39, 88, -33, 1.4), Gold, glossy: true);
        foreach (var x in new[] { -58, 0, 58 })
            fig.Part(Box(x - 22, -28, x + 22, -7, 2), Plum, light: 0.2, seam: Seam.Shade);
        fig.Part(Ellipse(40, -42, 6, 5), Gold, glossy: true);
        return fig.Image();
    }

    public static Picture CelloCase()
    {
        var fig = Standing(96, 120, 115);
        // the case, and its raised middle
        fig.Part(
            Union(Ellipse(0, -25, 21, 23), Ellipse(0, -53, 16, 17), Tube((0, -60, 9), (0, -94, 6))),
            Berry,
            glossy: true
        );
        fig.Part(
            Union(Ellipse(0, -25, 15, 17), Ellipse(0, -53, 10, 11), Tube((0, -60, 4), (0, -92, 2))),
            Berry,
            light: 0.15,
            seam: Seam.Shade
        );
        // hinges, and the handle
        foreach (var y in new[] { -20, -46 })
            fig.Part(Box(15, y - 4, 21, y, 1), Gold);
        fig.Part(Arc(-20, -38, 5, 9, 90, 270, 1.6), Chestnut);
        return fig.Image();
    }

    /// <summary>An open instrument case with a violin.</summary>
    public static Picture OpenCase()
    {
        var fig = Standing(96, 120, 115);
        // the open lid and its lining
        fig.Part(Polygon([(-44, -58), (44, -58), (40, -34), (-40, -34)], 3), Chestnut);
        fig.Part(Polygon([(-39, -54), (39, -54), (36, -37), (-36, -37)], 2), Petal, flat: Shade);
        // the lower half and its lining
        fig.Part(Box(-42, -36, 42, -1, 4), Chestnut, light: 0.2);
        fig.Part(Box(-38, -36, 38, -18, 3), Petal, flat: Shade);
        // the violin's body and neck
        fig.Part(Union(Ellipse(-16, -27, 13, 8), Ellipse(4, -27, 10, 7)), Ember, glossy: true);
        fig.Part(Tube((10, -27, 2), (32, -27, 1.8)), Ink);
        // clasps
        foreach (var x in new[] { -24, 24 })
            fig.Part(Box(x - 4, -16, x + 4, -9, 1), Gold);
        return fig.Image();
    }

    public static Picture Trunk()
    {
        var fig = Standing(96, 120, 115);
        // the trunk and its lid
        fig.Part(Box(-30, -38, 30, -1, 4), Chestnut);
        fig.Part(Box(-31, -42, 31, -30, 3), Chestnut, light: 0.25, contact: 2);
        // metal bands, the lock, a label
        foreach (var x in new[] { -20, 20 })
            fig.Part(Box(x - 3, -42, x + 3, -1, 1), Gold, light: -0.2);
        fig.Part(Box(-6, -33, 6, -23, 1), Gold, glossy: true);
        fig.Part(Box(-12, -18, 10, -7, 1), Cream, light: -0.1);
        return fig.Image();
    }

    public static Picture DrumCase()
    {
        var fig = Standing(96, 120, 115);
        // the case and its lid
        fig.Part(Union(Box(-26, -34, 26, -9), Ellipse(0, -9, 26, 8)), Violet, light: -0.1);
        fig.Part(Ellipse(0, -35, 26, 9), Violet, light: 0.2);
        // a strap with its buckle
        fig.Part(Tube((-26, -24, 1.6), (-12, -17, 1.6), (12, -17, 1.6), (26, -24, 1.6)), Chestnut);
        fig.Part(Box(-5, -22, 5, -13, 1), Gold);
        return fig.Image();
    }

    /// <summary>A piano under a dust cloth.</summary>
    public static Picture CoveredPiano()
    {
        var fig = Standing(120, 120, 111, 62);
        var cloth = fig.Part(
            Union([
                Polygon([(-48, -58), (40, -60), (50, -6), (-54, -6)], 9),
                Ellipse(-8, -56, 40, 16),
                .. Enumerable.Range(0, 8).Select(k => Ellipse(-44 + k * 13, -8, 9, 7)),
            ]),
            Cream
        );
        fig.Shade(cloth & fig.Mask((x, y) => Mod(x + 3, 13) < 2 && y > -42), Shade);
        return fig.Image();
    }

    /// <summary>A curtain with heavy folds and a golden hem.</summary>
    public static Picture Curtain()
    {
        const int wide = 96;
        const int high = 190;
        var fig = Standing(wide + 8, high + 8, high + 4);
        var cloth = fig.Part(Box(-wide / 2, -high, wide / 2, -2, 3), Berry, smooth: 0);
        static double Fold(double x, double y) => Mod(x + 2.4 * Sin(y / 36), 16);
        fig.Shade(
            cloth,
            (x, y) =>
                Fold(x, y) switch
                {
                    < 3 => Shade,
                    >= 9 and < 12 => Light,
                    _ => Base,
                }
        );
        fig.Paint(cloth & fig.Mask((_, y) => y > -12), Gold, (x, y) => Fold(x, y) < 3 ? Shade : Base);
        fig.Paint(cloth & fig.Mask((x, y) => y > -4 && Mod(Floor(x), 3) == 0), Gold, Line);
        return fig.Image();
    }
}
