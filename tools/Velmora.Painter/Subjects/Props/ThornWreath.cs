namespace Velmora.Painter.Subjects.Props;

/// <summary>Paints the wreath around the red portal: two twisted, thorny roots.</summary>
static class ThornWreath
{
    /// <summary>Degrees of the wreath that one piece of a strand covers.</summary>
    const int PieceAngle = 12;

    /// <summary>Angle and length of each thorn.</summary>
    static readonly (double Angle, double Length)[] allThorns =
    [
        (8, 8),
        (40, 7),
        (66, 6),
        (112, 6),
        (146, 7),
        (172, 8),
        (200, 9),
        (228, 10),
        (256, 11),
        (284, 11),
        (312, 10),
        (338, 9),
    ];

    public static void Paint(Figure fig, Func<double, bool> isWhole)
    {
        // Thorns on the far side lie behind the strands, those on the near side in front of them.
        var thorns = allThorns.Where(thorn => isWhole(thorn.Angle)).ToLookup(thorn => Sin(Radians(thorn.Angle)) < 0.3);
        foreach (var (angle, length) in thorns[true].OrderBy(thorn => Sin(Radians(thorn.Angle))))
            PaintFarThorn(fig, angle, length);
        PaintStrands(fig, isWhole);
        foreach (var (angle, length) in thorns[false])
            PaintNearThorn(fig, angle, length);
    }

    /// <summary>A point of one of the two strands, which cross each other around the wreath.</summary>
    static (double X, double Y) Strand(double angle, int number, double outwards = 0)
    {
        var sway = Sin(Radians(angle * 5 + 180 * number));
        return OnEllipse(
            0,
            0,
            RedPortal.Rx + 3 + outwards + 3 * sway,
            RedPortal.Ry + 2.6 + outwards * 0.8 + 2.5 * sway,
            angle
        );
    }

    static void PaintStrands(Figure fig, Func<double, bool> isWhole)
    {
        var pieces =
            from number in new[] { 0, 1 }
            from piece in Enumerable.Range(0, 360 / PieceAngle)
            let angle = piece * PieceAngle
            where isWhole(angle)
            let start = Strand(angle, number)
            // how far the strand is above the other one, or below it
            let height = Cos(Radians((angle + PieceAngle / 2) * 5 + 180 * number))
            orderby height > 0, start.Y
            select (start, End: Strand(angle + PieceAngle, number), height, HasSeam: height > 0 && piece % 3 == 0);
        foreach (var (start, end, height, hasSeam) in pieces)
            fig.Part(
                Tube((start.X, start.Y, 2.9), (end.X, end.Y, 2.9)),
                Plum,
                light: height >= 0 ? 0.14 : -0.1,
                seam: hasSeam ? Seam.Line : Seam.None,
                contact: height > 0 ? 1 : 0
            );
    }

    static void PaintFarThorn(Figure fig, double angle, double length)
    {
        var (x0, y0) = Strand(angle, 0, -1);
        var (x1, y1) = OnEllipse(0, 0, RedPortal.Rx + 8 + length * 0.5, RedPortal.Ry + 4 + length * 0.3, angle);
        fig.Part(
            Tube((x0, y0, 3), ((x0 + x1) / 2, (y0 + y1) / 2 - length * 0.5, 2.1), (x1, y1 - length * 0.9, 0.7)),
            Plum
        );
    }

    static void PaintNearThorn(Figure fig, double angle, double length)
    {
        var (x0, y0) = Strand(angle, 1, 1);
        var (x1, y1) = OnEllipse(0, 0, RedPortal.Rx + 8 + length * 0.4, RedPortal.Ry + 5, angle);
        fig.Part(Tube((x0, y0, 2.6), ((x0 + x1) / 2, (y0 + y1) / 2 - 2, 1.7), (x1, y1 - length * 0.4, 0.7)), Plum);
    }
}
