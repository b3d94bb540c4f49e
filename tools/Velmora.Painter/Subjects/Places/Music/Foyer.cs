using Velmora.Painter.Subjects.Props.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>What stands in the concert house's foyer: pillars, stairs, trees in tubs, and tall windows.</summary>
static class Foyer
{
    /// <summary>A pillar, which stands between boxes or alone in the foyer.</summary>
    public static Picture Pillar()
    {
        var fig = Standing(40, 128, 123);
        // the foot
        fig.Part(Box(-11, -8, 11, -1, 2), Cream);
        var shaft = fig.Part(Box(-8, -108, 8, -8, 4), Cream);
        fig.Shade(shaft & fig.Mask((x, _) => Mod(Floor(x), 5) == 0), Shade);
        // the golden ring, the capital, the slab on top
        fig.Part(Tube((-8, -10, 2), (8, -10, 2)), Gold);
        fig.Part(Polygon([(-8, -106), (8, -106), (13, -116), (-13, -116)], 2), Gold);
        fig.Part(Box(-14, -120, 14, -115, 1.4), Cream);
        return fig.Image();
    }

    /// <summary>An arch that leads on behind the stairs.</summary>
    public static Picture Arch()
    {
        var fig = Standing(136, 128, 124);
        foreach (var (reach, ramp, step) in new[] { (60, Gold, Base), (56, Plum, Light), (52, Sky, Shade) })
            fig.Fill(Union(Ellipse(0, -58, reach), Box(-reach, -58, reach, 0)), ramp, step);
        return fig.Image();
    }

    /// <summary>Carpeted stairs to the upper floors.</summary>
    public static Picture Stairs()
    {
        const int count = 11;
        const double halfWidth = 56;
        var fig = Standing(144, count * 10 + 40, count * 10 + 34);
        for (var i = 0; i < count; i++)
        {
            var y = (i - count) * 10;
            // a marble step with a carpet in its middle
            foreach (var (half, ramp) in new[] { (halfWidth, Cream), (halfWidth * 0.56, Berry) })
            {
                fig.Fill(Box(-half, y, half, y + 5), ramp, Light);
                fig.Fill(Box(-half, y + 5, half, y + 10), ramp, Shade);
            }
            fig.Fill(Box(-halfWidth * 0.56, y + 8, halfWidth * 0.56, y + 9), Gold, Base);
        }
        // railings with golden balls
        foreach (var x in new[] { -halfWidth, halfWidth })
        {
            fig.Part(Box(x - 5, -count * 10 - 14, x + 5, -1, 3), Cream, light: 0.1);
            fig.Part(Tube((x, -count * 10 - 16, 3), (x, -12, 3)), Gold);
            fig.Part(Box(x - 7, -16, x + 7, 0, 2), Cream);
            fig.Part(Ellipse(x, -21, 6), Gold, glossy: true);
        }
        return fig.Image();
    }

    /// <summary>A potted tree of the Music world.</summary>
    public static Picture Tub()
    {
        var fig = Standing(80, 104, 99);
        // the tub
        fig.Part(Polygon([(-15, -20), (15, -20), (12, -1), (-12, -1)], 3), Cream);
        fig.Part(Box(-17, -24, 17, -18, 1.6), Gold, contact: 1);
        var tree = new Picture(80, 104);
        tree.Add(Plants.Tree(0).Crop(0, 0, 80, 76), 0, 4);
        return Picture.Layered(tree, fig.Image()).At(40, 99);
    }

    /// <summary>A tall window with the night sky.</summary>
    public static Picture Window()
    {
        var fig = Standing(80, 152, 147);
        // the frame
        fig.Part(Union(Ellipse(0, -108, 33, 32), Box(-33, -108, 33, -6)), Cream);
        var pane = fig.Part(Union(Ellipse(0, -108, 27, 26), Box(-27, -108, 27, -11)), Sky, flat: Base);
        // hills at night
        fig.Fill(Union(Ellipse(-18, -14, 22, 17), Ellipse(10, -12, 24, 26)), Sky, Shade, pane);
        // bars
        foreach (var x in new[] { -9, 8 })
            fig.Fill(Box(x, -134, x + 2, -11), Cream, Base, pane);
        foreach (var y in new[] { -108, -76, -44 })
            fig.Fill(Box(-27, y, 27, y + 2), Cream, Base, pane);
        // the sill
        fig.Part(Box(-37, -9, 37, -1, 2), Cream, contact: 2);
        return fig.Image();
    }

    /// <summary>The moon and stars, as large as the window through which they are seen.</summary>
    public static Picture Moon()
    {
        var fig = Standing(80, 152, 147);
        fig.Fill(Without(Ellipse(-1, -92, 6.6), Ellipse(-4, -94, 6)), Gold, Shine);
        foreach (var (x, y) in new[] { (-17, -118), (15, -116), (-18, -64), (16, -58) })
            fig.Fill(Box(x, y, x + 2, y + 2), Steel, Light);
        return fig.Image();
    }
}
