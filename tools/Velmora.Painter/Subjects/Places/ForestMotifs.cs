namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints the motifs of the mosaics in the Forest's temples, two for each season.</summary>
static class ForestMotifs
{
    public static void Paw(Figure fig)
    {
        fig.Inlay(
            Union(
                Ellipse(0, 11, 18, 13),
                Ellipse(-21, -5, 7, 8.4),
                Ellipse(-8, -18, 7.2, 9),
                Ellipse(8, -18, 7.2, 9),
                Ellipse(21, -5, 7, 8.4)
            ),
            Path,
            Base
        );
    }

    public static void Sun(Figure fig)
    {
        fig.Inlay(Inlays.StarAt(0, 0, 12, 42, 25), Path, Light);
        fig.Inlay(Ellipse(0, 0, 20, 17.4), Path, Base);
        fig.Fill(Ellipse(0, 0, 16, 14), Path, Light);
    }

    public static void Cherry(Figure fig)
    {
        PaintPetals(fig, 5, 21, 12, 16, -90, Petal, Light);
        PaintPetals(fig, 5, 12, 3, 9, -90, Petal, Base);
        fig.Inlay(Ellipse(0, 0, 6, 5.2), Gold, Light);
    }

    public static void Rosette(Figure fig)
    {
        PaintPetals(fig, 8, 27, 7, 13, 22.5, FeltLeaf, Base);
        PaintPetals(fig, 8, 22, 7.4, 15, 0, Petal, Light);
        PaintPetals(fig, 8, 11, 4, 8, 22.5, Petal, Shine);
        fig.Inlay(Ellipse(0, 0, 6, 5.2), Gold, Light);
    }

    public static void Drop(Figure fig)
    {
        fig.Inlay(Union(Ellipse(0, 11, 21, 18), Polygon([(0, -35), (18, 3), (-18, 3)])), Water, Light);
        // light in the drop
        fig.Fill(Ellipse(2, 14, 15, 12), Water, Base);
        fig.Fill(Ellipse(4, 10, 15, 12), Water, Light);
        fig.Fill(Ellipse(-8, 3, 3.4, 6, turn: 20), White);
    }

    public static void Frog(Figure fig)
    {
        fig.Inlay(Union(Ellipse(0, 7, 33, 23), Ellipse(-18, -14, 11, 11), Ellipse(18, -14, 11, 11)), Pine, Shine);
        // eyes and cheeks, then the mouth
        foreach (var side in Sides)
        {
            fig.Fill(Ellipse(18 * side, -14, 7, 7), White);
            fig.Fill(Ellipse(17 * side, -13, 3.6, 4.4), Pine, Base);
            fig.Fill(Ellipse(24 * side, 8, 4.4, 3), Petal, Light);
        }
        fig.Fill(Arc(0, 3, 16, 12, 20, 160, 1.2), Pine, Base);
    }

    public static void Wheat(Figure fig)
    {
        // the stalk, its grains, two leaves
        fig.Fill(Tube((0, 36, 1.4), (0, -20, 1.4)), Gold, Shade);
        for (var i = 0; i < 4; i++)
            foreach (var side in Sides)
                fig.Inlay(Ellipse(9 * side, 12 - i * 12, 9.4, 4.6, turn: -50 * side), Gold, i % 2 == 0 ? Base : Light);
        fig.Inlay(Ellipse(0, -31, 4.6, 7.6), Gold, Base);
        foreach (var side in Sides)
            fig.Inlay(Ellipse(14 * side, 28, 13, 3.6, turn: -24 * side), Meadow, Light);
    }

    public static void Apple(Figure fig)
    {
        fig.Inlay(Union(Ellipse(-10, 7, 19, 23), Ellipse(10, 7, 19, 23)), Meadow, Light);
        // a glint, the stalk, a leaf
        fig.Fill(Ellipse(-15, -2, 5, 8, turn: 24), Meadow, Shine);
        fig.Fill(Tube((0, -12, 1.8), (4, -27, 1.8)), Wood, Base);
        fig.Inlay(Ellipse(16, -25, 12, 5.4, turn: -18), Pine, Light);
    }

    public static void Maple(Figure fig)
    {
        (double X, double Y)[] half =
        [
            (0, -38),
            (7, -26),
            (15, -30),
            (12, -11),
            (23, -21),
            (26, -14),
            (39, -16),
            (34, -5),
            (40, 0),
            (21, 13),
            (23, 20),
            (2, 17),
        ];
        // the stalk, the leaf, its ribs
        fig.Fill(Tube((0, 12, 1.8), (2, 36, 1.8)), Ember, Shade);
        fig.Inlay(Polygon([.. half, .. half.Reverse().Select(point => (-point.X, point.Y))]), Ember, Light);
        foreach (var (x, y) in new[] { (0, -26), (-27, -6), (27, -6) })
            fig.Fill(Tube((0, 14, 1), (x, y, 0.6)), Ember, Base);
    }

    public static void Acorn(Figure fig)
    {
        // stalk, nut, cup, two leaves
        fig.Fill(Tube((0, -20, 2), (4, -34, 2)), Wood, Base);
        fig.Inlay(Union(Ellipse(0, 8, 18, 21), Ellipse(0, 29, 3, 6)), Ember, Base);
        fig.Fill(Ellipse(-7, 10, 3.4, 9), Ember, Light);
        fig.Inlay(Within(Ellipse(0, -5, 25, 18), Above(-2)), Wood, Light);
        foreach (var side in Sides)
            fig.Inlay(Ellipse(31 * side, 18, 10, 5, turn: 50 * side), Gold, Base);
    }

    public static void Flake(Figure fig)
    {
        for (var i = 0; i < 6; i++)
        {
            var angle = i * 60 + 30;
            (double X, double Y) At(double far, double turn) => OnEllipse(0, 0, far, far * 0.87, angle + turn);
            void Arm((double X, double Y) from, (double X, double Y) to) =>
                fig.Fill(Tube((from.X, from.Y, 2.2), (to.X, to.Y, 2)), Water, Light);
            Arm((0, 0), At(41, 0));
            Arm(At(22, 0), At(34, 22));
            Arm(At(22, 0), At(34, -22));
        }
        fig.Inlay(Inlays.StarAt(0, 0, 6, 16, 10), Sky, Light);
    }

    public static void Fir(Figure fig)
    {
        // trunk, three tiers, baubles, star
        fig.Fill(Box(-4, 24, 4, 36), Wood, Light);
        foreach (var (top, bottom, half) in new[] { (0, 27, 27), (-15, 12, 21), (-32, -4, 15) })
            fig.Inlay(Polygon([(0, top - 6), (half, bottom), (-half, bottom)]), Pine, Shine);
        foreach (var (x, y) in new[] { (-12, 20), (8, 15), (-5, 5), (9, -1), (0, -13) })
            fig.Fill(Ellipse(x, y, 2.6, 2.6), Berry, Light);
        fig.Inlay(Inlays.StarAt(0, -34, 5, 9, 4), Gold, Base);
    }

    public static void Moon(Figure fig)
    {
        // the crescent and three stars
        fig.Inlay(Without(Ellipse(-3, 0, 33, 32), Ellipse(12, -6, 27, 26)), Gold, Light);
        fig.Inlay(Inlays.StarAt(16, -6, 5, 12, 5.4), Gold, Shine);
        fig.Fill(Inlays.StarAt(30, 16, 4, 6, 2), Gold, Shine);
        fig.Fill(Inlays.StarAt(4, 9, 4, 5, 2), Gold, Shine);
    }

    public static void Star(Figure fig)
    {
        fig.Inlay(Inlays.StarAt(0, 0, 8, 30, 13), Violet, Light);
        fig.Inlay(Inlays.StarAt(0, 0, 4, 42, 11), Gold, Light);
        fig.Fill(Ellipse(0, 0, 6, 5.2), Gold, Shine);
    }

    /// <summary>Paints petals around the motif's middle.</summary>
    /// <param name="far">How far from it the middle of each petal lies.</param>
    /// <param name="wide">Half a petal's width.</param>
    /// <param name="high">Half a petal's length.</param>
    /// <param name="turn">The direction of the first petal in degrees; 90 is down.</param>
    static void PaintPetals(
        Figure fig,
        int count,
        double far,
        double wide,
        double high,
        double turn,
        Ramp ramp,
        int step
    )
    {
        for (var i = 0; i < count; i++)
        {
            var angle = i * 360.0 / count + turn;
            var (x, y) = OnEllipse(0, 0, far, far * 0.87, angle);
            fig.Inlay(Ellipse(x, y, high, wide, turn: angle), ramp, step);
        }
    }
}
