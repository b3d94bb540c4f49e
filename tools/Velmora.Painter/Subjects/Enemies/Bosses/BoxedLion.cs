using static Velmora.Painter.Subjects.Enemies.Bosses.WindUpLord;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the contents of the Wind-up Lord's box: a spring, a lion's head and a crown.</summary>
static class BoxedLion
{
    /// <summary>Paints a spring as single loops across a bent line; the loops never touch.</summary>
    public static void PaintSpring(Figure fig, double radius, int loops, params (double X, double Y)[] corners)
    {
        var wire = Smooth(corners);
        for (var i = 0; i < loops; i++)
        {
            var middle = (int)((wire.Length - 1) * (i + 0.5) / loops);
            var (from, to) = (wire[Max(0, middle - 4)], wire[Min(wire.Length - 1, middle + 4)]);
            var length = Hypot(to.X - from.X, to.Y - from.Y) + 1e-6;
            var (aheadX, aheadY) = ((to.X - from.X) / length, (to.Y - from.Y) / length);
            // The loop lies across the wire, a little aslant.
            const double aslant = 0.8;
            var endX = aheadY * radius - aheadX * aslant;
            var endY = -aheadX * radius - aheadY * aslant;
            var (x, y) = wire[middle];
            fig.Part(Tube((x + endX, y + endY, 1.5), (x - endX, y - endY, 1.5)), Steel, glossy: true, light: 0.2);
        }
    }

    /// <summary>Sixty evenly spaced points, with the corners rounded off.</summary>
    static (double X, double Y)[] Smooth((double X, double Y)[] corners)
    {
        var lengths = corners.Zip(corners.Skip(1), (a, b) => Hypot(b.X - a.X, b.Y - a.Y)).ToArray();
        var points = Evenly(0, lengths.Sum(), 60).Select(PointAt).ToArray();
        for (var pass = 0; pass < 6; pass++)
        {
            var before = points.ToArray();
            for (var i = 1; i < points.Length - 1; i++)
                points[i] = (
                    (before[i - 1].X + before[i].X * 2 + before[i + 1].X) / 4,
                    (before[i - 1].Y + before[i].Y * 2 + before[i + 1].Y) / 4
                );
        }
        return points;

        (double X, double Y) PointAt(double along)
        {
            var i = 0;
            while (i < lengths.Length - 1 && along > lengths[i])
                along -= lengths[i++];
            var (a, b) = (corners[i], corners[i + 1]);
            var share = along / lengths[i];
            return (a.X + (b.X - a.X) * share, a.Y + (b.Y - a.Y) * share);
        }
    }

    /// <summary>Paints the lion's head in a mane of balls, every second ball lighter.</summary>
    public static void PaintLion(
        Figure fig,
        double x,
        double y,
        Look look,
        ToyMood mood,
        Mouth mouth,
        bool hasCrown = true
    )
    {
        // the mane
        for (var i = 0; i < 12; i++)
        {
            var (ballX, ballY) = OnEllipse(x, y, 16.4, 14.6, i * 30);
            fig.Part(Ellipse(ballX, ballY, 6.2, 6), look.Mane, light: i % 2 == 0 ? -0.05 : 0.08);
        }
        fig.Part(Ellipse(x, y, 16, 14.4), look.Mane, seam: Seam.None);
        // ears, head, face
        foreach (var side in Sides)
            fig.Part(
                Ellipse(x + side * 11.4, y - 10.4, 4.4),
                look.Face,
                patches: [(Ellipse(x + side * 11.4, y - 9.8, 2.2, 2.4), Petal)]
            );
        fig.Part(Union(Ellipse(x, y, 13, 11.4, 2.3), Ellipse(x, y + 3.6, 12, 9, 2.3)), look.Face, contact: 1);
        PaintMuzzle(fig, x, y + 5.2, look.Muzzle, mouth);
        PaintEyes(fig, x, y, mood, look);
        if (look.HasPlasters)
            WindUpLordWounds.PaintPlasters(fig, x + 7, y - 9);
        if (hasCrown)
            PaintCrown(fig, x, y - 13, look.Crown);
    }

    static void PaintMuzzle(Figure fig, double x, double y, Ramp ramp, Mouth mouth)
    {
        Shape Cheeks(double down, double rx, double ry) =>
            Union(Ellipse(x - 3.6, y + down, rx, ry), Ellipse(x + 3.6, y + down, rx, ry));
        var line = new Inks { ['K'] = (Wood, Line) };
        if (mouth == Mouth.Roars)
        {
            // the throat, the tongue, four fangs
            fig.Part(Ellipse(x, y + 3.2, 8.2, 6.6, 2.4), Berry, flat: Line);
            fig.Fill(Ellipse(x, y + 6.6, 5, 2.6), Berry, Base);
            foreach (var tooth in new[] { x - 5, x + 5 })
                fig.Fill(Polygon([(tooth - 1.8, y - 1.6), (tooth + 1.8, y - 1.6), (tooth, y + 3)]), White);
            foreach (var tooth in new[] { x - 4.4, x + 4.4 })
                fig.Fill(Polygon([(tooth - 1.3, y + 8), (tooth + 1.3, y + 8), (tooth, y + 5)]), White);
            fig.Part(Cheeks(-2.4, 4.6, 3.2), ramp, light: 0.15);
        }
        else
        {
            fig.Part(Cheeks(0.6, 4.8, 3.9), ramp, seam: Seam.Shade, light: 0.15);
            if (mouth == Mouth.Tongue)
                fig.Part(Tube((x + 2, y + 5, 2), (x + 3, y + 8.6, 2.3)), Berry);
            fig.StampMiddle(x, y + 1.6, ["..KK..", "K.KK.K", ".K..K."], line);
        }
        fig.StampMiddle(x, y - 3.2, ["KKKK", ".KK."], line);
    }

    static void PaintEyes(Figure fig, double x, double y, ToyMood mood, Look look)
    {
        if (mood != ToyMood.Angry)
        {
            fig.ToyEyes(x, y - 3, 12.8, mood, isLarge: true);
            return;
        }
        // eyes that look down past the nose, under angry brows
        foreach (var side in Sides)
        {
            fig.Fill(Ellipse(x + side * 6.4, y - 3, 3.5, 3.6), White);
            fig.Fill(Ellipse(x + side * 5.4, y - 2.4, 1.6, 2.2), Ink, Line);
            fig.Fill(Ellipse(x + side * 6.8, y - 2, 0.7, 0.8), Gold, Base);
            // tired lids, half shut; only these eyes are open wide enough for them
            if (look.IsTired)
            {
                fig.Fill(Within(Ellipse(x + side * 6.4, y - 3, 4, 4.2), Above(y - 3)), look.Face, Shade);
                fig.Fill(Tube((x + side * 2.6, y - 9, 1.2), (x + side * 10.6, y - 6.4, 1.2)), Wood, Line);
                continue;
            }
            fig.Fill(Tube((x + side * 2.6, y - 4.2, 1.3), (x + side * 10.6, y - 8.2, 1.3)), Wood, Line);
        }
    }

    /// <summary>Paints a crown with three balls, with the middle of its rim at x, y.</summary>
    public static void PaintCrown(Figure fig, double x, double y, Ramp ramp, double size = 1)
    {
        (double, double) At(double right, double up) => (x + right * size, y - up * size);
        fig.Part(
            Polygon([At(-8, 0), At(-9.4, 8.4), At(-4.4, 4.6), At(0, 11), At(4.4, 4.6), At(9.4, 8.4), At(8, 0)], 1.6),
            ramp,
            glossy: true,
            contact: 1
        );
        foreach (var (right, up) in new[] { (-9.2, 8.8), (0, 11.4), (9.2, 8.8) })
            fig.Part(Ellipse(x + right * size, y - up * size, 1.9), ramp == Gold ? Berry : Gold, glossy: true);
        // a line along the rim
        fig.Mark(Box(x - 8 * size, y - 2.4, x + 8 * size, y - 1.2), ramp, Shade);
    }
}
