namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// The rug on which the Wind-up Lord waits: round felt with a golden fringe, five cells wide. It is as pale as the
/// floor, so that all marks on it are seen.
/// </summary>
static class ArenaRug
{
    const int Wide = 176;
    const int High = 156;

    // The cloth's radii, and how far the fringe reaches beyond it.
    const double Rx = 80;
    const double Ry = 70;
    const double Fringe = 6;
    const int Threads = 84;

    public static Picture Draw()
    {
        var fig = new Figure(Wide, High, origin: (Wide / 2, High / 2));
        PaintFringe(fig);
        // the edge with its lower side in shade, the cloth, the middle
        fig.Fill(Ellipse(0, 1, Rx, Ry), Gold, Shade);
        fig.Fill(Ellipse(0, 0, Rx, Ry), Gold, Light);
        fig.Fill(Ellipse(0, 0, Rx - 2, Ry - 2), FeltLilac, Shade);
        fig.Fill(Ellipse(0, 0, Rx - 10, Ry - 9), FeltLilac, Base);
        fig.Fill(Ellipse(0, 0, 46, 40), FeltLilac, Shade);
        fig.Fill(Ellipse(0, 0, 44, 38), FeltLilac, Light);
        fig.Fill(Polygon([.. Enumerable.Range(0, 16).Select(StarPoint)]), FeltRose, Base);
        PaintStitches(fig, Rx - 6, Ry - 5.4, count: 48, FeltLilac, Light);
        PaintStitches(fig, 40, 34.4, count: 26, FeltLilac, Shade);
        PaintHearts(fig);
        return fig.Image().At(Wide / 2, High / 2);
    }

    /// <summary>Paints a fringe of single threads, and its shadow on the floor.</summary>
    static void PaintFringe(Figure fig)
    {
        fig.Fill(Ellipse(0, 3, Rx + Fringe - 1, Ry + Fringe - 1), FeltButter, Shade);
        for (var thread = 0; thread < Threads; thread++)
        {
            var angle = thread * 360.0 / Threads;
            var (x, y) = OnEllipse(0, 0, Rx, Ry, angle);
            var (endX, endY) = OnEllipse(0, 0, Rx + Fringe, Ry + Fringe, angle);
            fig.Fill(Tube((x, y, 1.2), (endX, endY, 1.2)), Gold, thread % 2 == 0 ? Light : Base);
        }
    }

    static void PaintStitches(Figure fig, double rx, double ry, int count, Ramp ramp, int step)
    {
        for (var stitch = 0; stitch < count; stitch++)
        {
            var angle = stitch * 360.0 / count;
            var (x, y) = OnEllipse(0, 0, rx, ry, angle);
            var (endX, endY) = OnEllipse(0, 0, rx, ry, angle + 180.0 / count);
            fig.Fill(Tube((x, y, 0.7), (endX, endY, 0.7)), ramp, step);
        }
    }

    /// <summary>A corner of the large star in the middle; every second one points outwards.</summary>
    static (double X, double Y) StarPoint(int corner)
    {
        var reach = corner % 2 == 0 ? 30 : 17;
        return OnEllipse(0, 0, reach, reach * Ry / Rx, corner * 22.5);
    }

    /// <summary>Paints a ring of sewn-on hearts between the edge and the middle.</summary>
    static void PaintHearts(Figure fig)
    {
        for (var heart = 0; heart < 8; heart++)
        {
            var (x, y) = OnEllipse(0, 0, 58, 50.4, heart * 45 + 22.5);
            fig.Fill(
                Union(
                    Ellipse(x - 2.4, y - 1.6, 2.9),
                    Ellipse(x + 2.4, y - 1.6, 2.9),
                    Polygon([(x - 5, y - 0.4), (x + 5, y - 0.4), (x, y + 5.4)])
                ),
                FeltRose,
                Base
            );
        }
    }
}
