namespace Velmora.Painter.Subjects.Town;

/// <summary>Paints what stands on top of the town's fountain, by season.</summary>
static class FountainTops
{
    public static void PaintHeart(Figure fig)
    {
        fig.Part(Ellipse(0, -72, 6, 4), Stone);
        fig.Part(
            Union(Ellipse(-7, -92, 9, 8.6), Ellipse(7, -92, 9, 8.6), Polygon([(-15.4, -89), (15.4, -89), (0, -73)], 4)),
            Gold,
            glossy: true,
            contact: 1
        );
        fig.Stamp(-12, -97, ["WWW", "WW.", "W.."]);
        // a paw
        fig.Fill(Ellipse(0, -84, 4.2, 3.57), Gold, Shade);
        foreach (var (x, y) in new[] { (-6.2, -89), (-2.2, -92.4), (2.4, -92.4), (6.4, -89) })
            fig.Fill(Ellipse(x, y, 2.1, 1.785), Gold, Shade);
    }

    public static void PaintPumpkin(Figure fig)
    {
        var pumpkin = fig.Part(
            Union(Ellipse(-12, -84, 13, 14), Ellipse(12, -84, 13, 14), Ellipse(0, -84, 13, 15)),
            Ember,
            contact: 1
        );
        fig.Shade(pumpkin & fig.Mask((x, _) => Abs(Abs(x) - 8) < 0.6), Shade);
        fig.Part(Tube((0, -98, 2.6), (4, -105, 1.8)), Leaf);
        // eyes and mouth
        foreach (var side in Sides)
            fig.Fill(Polygon([(side * 5, -84), (side * 14, -84), (side * 10, -92)]), Gold, Light);
        fig.Fill(Polygon([(-14, -80), (14, -80), (9, -74), (4, -77), (0, -73), (-4, -77), (-9, -74)]), Gold, Light);
    }

    /// <summary>Paints a laughing mask with feathers.</summary>
    public static void PaintMask(Figure fig)
    {
        foreach (var (i, ramp) in new[] { Sky, Berry, Gold, Leaf, Violet, Ember, Sky }.Index())
        {
            (double X, double Y) At(double across, double up) => OnEllipse(0, -86, across, up, i * 23.3 - 160);
            var root = At(8, 6);
            var middle = At(20, 20);
            var tip = At(29, 29);
            fig.Part(Tube((root.X, root.Y, 3), (middle.X, middle.Y, 5), (tip.X, tip.Y, 2.6)), ramp);
            fig.Stroke([At(10, 8), At(28, 28)], ramp, Light);
        }
        // the mask with its eyes and a red jewel
        fig.Part(Union(Ellipse(-9, -82, 13, 10), Ellipse(9, -82, 13, 10)), Gold, glossy: true, contact: 2);
        foreach (var x in new[] { -9, 9 })
        {
            fig.Part(Ellipse(x, -83, 5.6, 4.4), Ink, flat: Shade);
            fig.Stamp(x - 3, -85, ["WW"]);
        }
        fig.Part(Polygon([(-3, -90), (3, -90), (0, -85)], 1), Berry, glossy: true);
    }
}
