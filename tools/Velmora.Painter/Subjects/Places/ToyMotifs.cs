namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints the motifs of the mosaics in the playroom's temples.</summary>
static class ToyMotifs
{
    public static void Ball(Figure fig)
    {
        fig.Inlay(Ellipse(0, 0, 34, 31), Berry, Light);
        for (var i = 0; i < 3; i++)
        {
            var (from, to) = (i * 120 - 150, i * 120 - 90);
            fig.Fill(
                Where(
                    (x, y) => Hypot(x / 34, y / 31) < 1 && Mod(Atan2(y / 31, x / 34) * 180 / PI - from, 360) < to - from
                ),
                i == 1 ? Sky : Gold,
                Light
            );
        }
        fig.Inlay(Ellipse(0, 0, 9, 8), Cream, Shine);
    }

    public static void Boat(Figure fig)
    {
        // mast, two sails, hull, waves
        fig.Fill(Box(-1, -33, 1, 14), Wood, Base);
        fig.Inlay(Polygon([(3, -32), (26, 8), (3, 8)]), Gold, Light);
        fig.Inlay(Polygon([(-3, -24), (-20, 8), (-3, 8)]), Sky, Light);
        fig.Inlay(Polygon([(-30, 13), (30, 13), (20, 28), (-20, 28)]), Berry, Light);
        fig.Fill(Tube((-32, 32, 1.2), (-16, 30, 1.2), (0, 33, 1.2), (16, 30, 1.2), (32, 32, 1.2)), Sky, Base);
    }

    public static void Kite(Figure fig)
    {
        fig.Inlay(Polygon([(0, -37), (24, -8), (0, 24), (-24, -8)]), Sky, Light);
        fig.Inlay(Polygon([(0, -37), (24, -8), (0, -8)]), Gold, Light);
        fig.Inlay(Polygon([(0, 24), (-24, -8), (0, -8)]), Berry, Light);
        // the tail
        fig.Fill(Tube((0, 24, 1), (5, 30, 1), (-3, 35, 1), (4, 40, 1)), Wood, Base);
    }

    public static void Top(Figure fig)
    {
        // the handle, the body, two bands
        fig.Fill(Tube((0, -34, 2.6), (0, -14, 2.6)), Wood, Base);
        fig.Inlay(Union(Ellipse(0, -3, 34, 13), Polygon([(-32, 0), (32, 0), (0, 36)])), Berry, Light);
        fig.Fill(Within(Ellipse(0, -3, 34, 13), Above(-4)), Gold, Light);
        fig.Fill(Polygon([(-19, 14), (19, 14), (13, 21), (-13, 21)]), Sky, Light);
    }

    public static void Bear(Figure fig)
    {
        foreach (var side in Sides)
        {
            fig.Inlay(Ellipse(22 * side, -20, 12, 11), Wood, Light);
            fig.Fill(Ellipse(22 * side, -19, 6, 5.4), Wood, Shine);
        }
        fig.Inlay(Ellipse(0, 3, 32, 28), Wood, Light);
        // muzzle, nose, eyes
        fig.Fill(Ellipse(0, 13, 15, 11), Cream, Light);
        fig.Fill(Ellipse(0, 7, 5, 3.6), Wood, Line);
        foreach (var side in Sides)
            fig.Fill(Ellipse(13 * side, -3, 3, 4), Wood, Line);
    }
}
