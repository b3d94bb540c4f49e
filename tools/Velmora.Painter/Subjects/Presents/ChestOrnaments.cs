namespace Velmora.Painter.Subjects.Presents;

/// <summary>
/// Paints what distinguishes the gift chests of the seasons: ornaments in front of the lock, and decorations on the
/// lid.
/// </summary>
static class ChestOrnaments
{
    const double Joint = GiftChests.Joint;

    public static void PaintLock(Figure fig)
    {
        fig.Part(Ellipse(0, Joint + 3, 6.4, 7, 2.5), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(0, Joint + 1.6, 1.7), Gold, Line);
        fig.Fill(Polygon([(-0.8, Joint + 2), (0.8, Joint + 2), (1.6, Joint + 6), (-1.6, Joint + 6)]), Gold, Line);
    }

    public static void PaintPumpkin(Figure fig)
    {
        // stalk, three ribs, face
        fig.Part(Tube((0, Joint - 3, 1.5), (1.6, Joint - 7, 1.2)), Leaf);
        foreach (var (x, wide) in new[] { (-5.4, 4.0), (5.4, 4.0), (0, 5.0) })
            fig.Part(Ellipse(x, Joint + 3.4, wide, 6.6), Ember, glossy: true);
        foreach (var side in Sides)
            fig.Fill(Polygon([(side * 5, Joint + 3.4), (side * 3.4, Joint), (side * 1.6, Joint + 3.4)]), Gold, Light);
        fig.Fill(Polygon([(-5, Joint + 5), (5, Joint + 5), (3, Joint + 8), (-3, Joint + 8)]), Gold, Light);
        fig.Fill(Box(-0.8, Joint + 5, 0.8, Joint + 6.4), Ember, Shade);
    }

    public static void PaintWings(Figure fig, double down)
    {
        foreach (var side in Sides)
        {
            (double X, double Y)[] edge =
            [
                (22, -16),
                (28, -36),
                (40, -31),
                (38, -19),
                (35, -22),
                (32.4, -14),
                (29.6, -18),
                (26.6, -11),
                (24, -14),
            ];
            fig.Part(Polygon([.. edge.Select(point => (side * point.X, point.Y + down / 6))], 0.6), Violet, flat: Base);
            // the bones of the wing
            foreach (var (x, y) in new[] { (38.0, -20.0), (32.4, -15.0), (26.8, -12.0) })
                fig.Stroke([(side * 28, -35 + down / 6), (side * x, y + down / 6)], Violet, Shade, 0.5, fig.Last);
        }
    }

    public static void PaintBow(Figure fig)
    {
        foreach (var side in Sides)
        {
            // end and loop of the ribbon
            fig.Part(
                Polygon([(side * 1, Joint + 3), (side * 9, Joint + 9), (side * 4.6, Joint + 11)], 0.8),
                Gold,
                light: -0.1
            );
            fig.Part(Ellipse(side * 6.4, Joint + 0.6, 5.6, 4, turn: side * 12), Gold, glossy: true);
            fig.Fill(Ellipse(side * 6.4, Joint + 1, 2, 1.3), Gold, Line);
        }
        fig.Part(Ellipse(0, Joint + 1, 3), Gold, glossy: true, contact: 1);
    }

    public static void PaintSnow(Figure fig, double down)
    {
        var top = Joint - 15 + down;
        fig.Part(
            Union(
                Ellipse(-17, top + 3, 7, 4),
                Ellipse(-8, top, 9, 4.6),
                Ellipse(4, top - 0.6, 11, 4.4),
                Ellipse(16, top + 2.6, 8, 4.4),
                Ellipse(-12, top + 5, 3, 3),
                Ellipse(9, top + 4, 3.4, 3)
            ),
            Steel,
            glossy: true,
            light: 0.9
        );
        if (down != 0)
            return;
        // holly
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 5.4, top - 4, 4.8, 2.8, turn: side * -14), Leaf, glossy: true);
        fig.Part(Ellipse(0, top - 4, 2.6), Berry, glossy: true);
    }

    public static void PaintMask(Figure fig)
    {
        fig.Part(
            Union(Ellipse(-5, Joint + 3, 5.8, 5), Ellipse(5, Joint + 3, 5.8, 5)),
            Violet,
            glossy: true,
            contact: 1
        );
        foreach (var side in Sides)
            fig.Fill(Ellipse(side * 4.8, Joint + 3.6, 2.4, 1.7), Ink, Line);
        fig.Part(Ellipse(0, Joint - 1.4, 2.2), Gold, glossy: true);
    }

    public static void PaintFeathers(Figure fig, double down)
    {
        Ramp[] ramps = [Violet, Sky, Leaf, Gold, Petal, Sky, Violet];
        foreach (var i in new[] { 0, 6, 1, 5, 2, 4, 3 })
        {
            var lean = (i - 3) * 15;
            var (x, y) = ((i - 3) * 5.4, Joint - 22 + down + Abs(i - 3) * 1.3);
            fig.Part(Ellipse(x, y, 3.4, 8, turn: lean), ramps[i], glossy: true);
            fig.Fill(Ellipse(x + (i - 3) * 0.9, y - 3.4, 1.1, 1.5), Gold, Light);
        }
    }
}
