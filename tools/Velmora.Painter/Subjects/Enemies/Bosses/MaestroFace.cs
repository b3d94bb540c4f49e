using static Velmora.Painter.Subjects.Enemies.Bosses.Maestro;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the Maestro's face: pale muzzle, fangs, and eyes that stare into the hall.</summary>
static class MaestroFace
{
    public static void Paint(Figure fig, Pose pose, Look look)
    {
        var (x, y) = (pose.Turn, pose.Middle + 2);
        var skull = Union(Ellipse(x, y - 2, 22, 17.6, 2.3), Ellipse(x, y + 6, 19.4, 11.8, 2.2));
        fig.Part(skull, look.Fur, light: 0.16, contact: 1);
        if (pose.Wig == Wig.Gone)
            // A single curled hair on the bald head.
            fig.Part(Tube((x, y - 18, 1), (x + 1, y - 26, 1), (x + 6, y - 28, 1), (x + 7, y - 24, 0.8)), look.Mane);
        else
            PaintFringe(fig, x, y, look);
        foreach (var side in Sides)
            PaintEye(fig, side, x + side * 10.2, y - 3.2, pose, look);
        if (look.HasPlasters)
            MaestroWounds.PaintPlasters(fig, x + 9, pose.Wig == Wig.Gone ? y - 13 : y - 20);
        PaintMuzzle(fig, x, y + 8, pose, look.Dark);
    }

    static void PaintFringe(Figure fig, double x, double y, Look look) =>
        fig.Part(
            Union(
                Tube((x - 8, y - 17, 3.6), (x - 2, y - 23, 3.2), (x + 5, y - 24, 1.5)),
                Tube((x, y - 17, 4), (x + 5, y - 21, 3), (x + 10, y - 21, 1.2)),
                Tube((x + 8, y - 16, 3.2), (x + 13, y - 18, 1.4)),
                Tube((x - 12, y - 14, 3), (x - 13, y - 20, 1.4))
            ),
            look.Mane,
            light: 0.05,
            contact: 1
        );

    static void PaintEye(Figure fig, int side, double x, double y, Pose pose, Look look)
    {
        if (side < 0 && look.HasBlackEye)
            fig.Fill(Ellipse(x - 0.5, y + 2, 11, 10.4), Violet, Line);
        switch (pose.Eyes)
        {
            case Eyes.Squeezed:
                fig.Fill(Tube((x + side * 4, y - 4, 1), (x - side * 3.4, y, 1), (x + side * 4, y + 4, 1)), Ink, Line);
                break;
            case Eyes.Crossed:
                fig.Fill(Tube((x - 3.6, y - 3.6, 0.9), (x + 3.6, y + 3.6, 0.9)), Ink, Line);
                fig.Fill(Tube((x + 3.6, y - 3.6, 0.9), (x - 3.6, y + 3.6, 0.9)), Ink, Line);
                break;
            case Eyes.Shut:
                // closed lids
                fig.Part(Ellipse(x, y, 7, 6.4), look.Dark, flat: Shade);
                fig.Fill(Ellipse(x, y + 0.3, 5.8, 5.3), look.Fur, Base);
                fig.Fill(Arc(x, y - 1, 4.6, 4, 20, 160, 0.6), look.Dark, Line);
                break;
            default:
                fig.Part(Ellipse(x, y, 7, 6.4), look.Dark, flat: Shade);
                fig.Fill(Ellipse(x, y + 0.3, 5.8, 5.3), White);
                var (irisX, irisY) = pose.Eyes switch
                {
                    Eyes.Searching => (x + 1.5 - pose.Turn, y + 2),
                    Eyes.Down => (x - side, y + 3),
                    _ => (x - side, y + 0.6),
                };
                // iris, pupil, and a glint
                fig.Fill(Ellipse(irisX, irisY, 3.7), look.Iris, Shade);
                fig.Fill(Ellipse(irisX, irisY + 0.4, 3.1, 2.9), look.Iris, Base);
                fig.Fill(Ellipse(irisX, irisY, 1.7, 2.3), Ink, Line);
                fig.Fill(Ellipse(irisX - 1.4, irisY - 1.6, 1), White);
                if (look.IsTired)
                    MaestroWounds.PaintTiredLid(fig, x, y, look);
                break;
        }
        PaintBrow(fig, side, x, y, pose, look);
    }

    static void PaintBrow(Figure fig, int side, double x, double y, Pose pose, Look look)
    {
        if (pose.Eyes is Eyes.Squeezed or Eyes.Crossed)
            fig.Part(Tube((x - side * 6, y - 9, 2.2), (x + side * 7, y - 5.4, 1.6)), look.Mane);
        else if (pose.Eyes == Eyes.Down && side < 0)
            fig.Part(
                Tube((x + 7, y - 9, 2), (x, y - 13, 2.6), (x - 8, y - 11, 1.7)),
                look.Mane,
                light: -0.02,
                contact: 1
            );
        else if (look.IsTired)
            fig.Part(
                Tube((x - side * 7, y - 9.6, 1.8), (x, y - 9, 2.6), (x + side * 8.4, y - 5, 1.7)),
                look.Mane,
                light: -0.02,
                contact: 1
            );
        else
            fig.Part(
                Tube(
                    (x - side * 7, y - 4 - pose.Brow * 0.2, 2.2),
                    (x, y - 7.2 - pose.Brow, 2.8),
                    (x + side * 8.4, y - 10.4 - pose.Brow, 1.7)
                ),
                look.Mane,
                light: -0.02,
                contact: 1
            );
    }

    static void PaintMuzzle(Figure fig, double x, double y, Pose pose, Ramp nose)
    {
        var gape = pose.Gape;
        if (gape > 0)
            PaintThroat(fig, x, y, gape);
        // The tongue of the beaten Maestro hangs out.
        if (pose.IsLimp)
        {
            fig.Part(Tube((x + 4, y + 5, 3), (x + 6, y + 11, 3)), Berry);
            fig.Fill(Tube((x + 5, y + 6, 0.4), (x + 6, y + 11, 0.4)), Berry, Shade);
        }
        // both cheeks of the muzzle, and the fangs below them
        fig.Part(Union(Ellipse(x - 6.6, y, 8.8, 6.2), Ellipse(x + 6.6, y, 8.8, 6.2)), Cream, light: 0.1, contact: 1);
        foreach (var side in Sides)
            if (!pose.IsLimp)
                fig.Part(
                    Polygon([(x + side * 5, y + 5), (x + side * 9, y + 4.4), (x + side * 7.4, y + 9.4)], 1),
                    Cream,
                    flat: Shine
                );
        // the fold below the nose, and the roots of the whiskers
        fig.Fill(Tube((x, y - 2, 0.5), (x, y + 5.6, 0.5)), Cream, Line);
        foreach (var side in Sides)
        foreach (var (right, down) in new[] { (5, -1), (8.6, 0.6), (5.6, 2.6) })
            fig.Fill(Ellipse(x + side * right, y + down, 0.8, 0.7), Cream, Shade);
        // the nose
        fig.Part(Polygon([(x - 6, y - 7.6), (x + 6, y - 7.6), (x + 3, y - 1.8), (x - 3, y - 1.8)], 2.4), nose);
        fig.Fill(Tube((x - 3.4, y - 6.2, 0.7), (x - 0.4, y - 6.2, 0.7)), nose, Shine);
        // a smile
        if (gape == 0 && !pose.IsLimp)
            fig.Fill(Tube((x - 4, y + 5.4, 0.5), (x, y + 6.4, 0.5), (x + 4, y + 5.4, 0.5)), Cream, Line);
    }

    /// <summary>Paints the open mouth behind the muzzle, with the tongue in it.</summary>
    static void PaintThroat(Figure fig, double x, double y, double gape)
    {
        var throat = y + 6 + gape * 2;
        fig.Part(Ellipse(x, throat, 9.4, 4.6 + gape * 4.2, 2.2), Berry);
        fig.Fill(Ellipse(x, throat, 8.4, 3.6 + gape * 4.2, 2.2), Berry, Line);
        fig.Fill(
            Within(Ellipse(x, y + 10 + gape * 5, 6.6, 4.6), Ellipse(x, throat, 8.2, 3.6 + gape * 4, 2.2)),
            Berry,
            Base
        );
    }
}
