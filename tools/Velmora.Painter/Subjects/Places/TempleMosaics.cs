namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Mosaics in the middle of a temple, where a lost heart may wait. They are flat, and paler than the characters on
/// them.
/// </summary>
static class TempleMosaics
{
    /// <summary>Half the width of a mosaic. The motif stays within 44 and 38 pixels.</summary>
    const double Wide = 64;

    /// <summary>Half the height of a mosaic.</summary>
    const double High = 56;

    /// <summary>
    /// For each sheet: the colours of the mosaic's field and ring, and a motif for each of the two shapes.
    /// </summary>
    public static readonly (string Sheet, Tone Field, Tone Band, Action<Figure>[] Motifs)[] All =
    [
        ("temple", (Path, Shine), (Path, Base), [Paw, Sun]),
        ("temple_blossom", (Cream, Shine), (Petal, Light), [Rosette, Cherry]),
        ("temple_rain", (FeltMint, Shine), (Water, Base), [Drop, Frog]),
        ("temple_harvest", (Straw, Shine), (Gold, Base), [Wheat, Apple]),
        ("temple_autumn", (Ember, Shine), (Ember, Light), [Maple, Acorn]),
        ("temple_christmas", (White, Line), (Water, Light), [Flake, Fir]),
        ("temple_evening", (HallViolet, Light), (Gold, Light), [Star, Moon]),
        ("temple_teal", (FeltMint, Shine), (Sky, Base), [Ball, Boat]),
        ("temple_moss", (FeltButter, Shine), (Meadow, Base), [Kite, Top]),
        ("temple_rust", (FeltButter, Shine), (Ember, Base), [Ball, Bear]),
        ("temple_serenade", (HallWine, Base), (Gold, Light), [Notes, Bell]),
        ("temple_nocturne", (Stage, Base), (Steel, Light), [Star, Moon]),
        ("temple_waltz", (HallWine, Shade), (Gold, Base), [Disc, Notes]),
    ];

    /// <param name="isCut">Whether the mosaic has eight corners; otherwise it is round.</param>
    public static Picture Mosaic(Tone field, Tone band, bool isCut, Action<Figure> motif)
    {
        var fig = new Figure(2 * (int)Wide + 4, 2 * (int)High + 4, origin: (Wide + 2, High + 2));
        double Reach(double x, double y)
        {
            var (across, down) = (Abs(x / Wide), Abs(y / High));
            return isCut ? Max(Max(across, down), (across + down) * 0.72) : Hypot(across, down);
        }
        Ring(1, (band.Ramp, Max(band.Step - 1, Shade)));
        Ring(0.97, band);
        Ring(0.86, (band.Ramp, Max(band.Step - 1, Shade)));
        Ring(0.83, field);
        // Small stones in the field's colour lie in the ring.
        for (var i = 0; i < 24; i++)
        {
            var angle = i * 15 + 7.5;
            var far = 0.915 / Reach(Cos(Radians(angle)) * Wide, Sin(Radians(angle)) * High);
            var (x, y) = OnEllipse(0, 0, Wide * far, High * far, angle);
            fig.Fill(Ellipse(x, y, 2.2, 2), field);
        }
        motif(fig);
        return fig.Image();

        void Ring(double reach, Tone tone) => fig.Paint(fig.Mask((x, y) => Reach(x, y) < reach), tone);
    }

    /// <summary>Paints a stone that is let into the ground, so its upper edge is in shadow.</summary>
    static void Inlay(this Figure fig, Shape shape, Ramp ramp, int step)
    {
        var stone = fig.Mask(shape);
        fig.Paint(stone, ramp, step);
        fig.Paint(stone & ~stone.Shifted(0, 1), ramp, Max(step - 1, Shade));
    }

    /// <summary>A shape around a middle, given by its reach in each direction; 0 is up.</summary>
    static Shape Pointed(double cx, double cy, Func<double, double> reach) =>
        Where(
            (x, y) =>
            {
                var (right, down) = (x - cx, (y - cy) * 46 / 40);
                return Hypot(right, down) < reach(Atan2(right, -down) * 180 / PI);
            }
        );

    /// <summary>A star with sharp points.</summary>
    static Shape StarAt(double cx, double cy, int points, double outer, double inner) =>
        Pointed(
            cx,
            cy,
            angle =>
            {
                var aside = Abs(Mod(angle + 180.0 / points, 360.0 / points) - 180.0 / points) * points / 180;
                return outer * inner / (inner + (outer - inner) * aside);
            }
        );

    static void PaintPetals(
        Figure fig,
        int count,
        double far,
        double wide,
        double longer,
        double turn,
        Ramp ramp,
        int step
    )
    {
        for (var i = 0; i < count; i++)
        {
            var angle = i * 360.0 / count + turn;
            var (x, y) = OnEllipse(0, 0, far, far * 0.87, angle);
            fig.Inlay(Ellipse(x, y, longer, wide, turn: angle), ramp, step);
        }
    }

    // ---- motifs

    static void Paw(Figure fig)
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

    static void Sun(Figure fig)
    {
        fig.Inlay(StarAt(0, 0, 12, 42, 25), Path, Light);
        fig.Inlay(Ellipse(0, 0, 20, 17.4), Path, Base);
        fig.Fill(Ellipse(0, 0, 16, 14), Path, Light);
    }

    static void Cherry(Figure fig)
    {
        PaintPetals(fig, 5, 21, 12, 16, -90, Petal, Light);
        PaintPetals(fig, 5, 12, 3, 9, -90, Petal, Base);
        fig.Inlay(Ellipse(0, 0, 6, 5.2), Gold, Light);
    }

    static void Rosette(Figure fig)
    {
        PaintPetals(fig, 8, 27, 7, 13, 22.5, FeltLeaf, Base);
        PaintPetals(fig, 8, 22, 7.4, 15, 0, Petal, Light);
        PaintPetals(fig, 8, 11, 4, 8, 22.5, Petal, Shine);
        fig.Inlay(Ellipse(0, 0, 6, 5.2), Gold, Light);
    }

    static void Drop(Figure fig)
    {
        fig.Inlay(Union(Ellipse(0, 11, 21, 18), Polygon([(0, -35), (18, 3), (-18, 3)])), Water, Light);
        // light in the drop
        fig.Fill(Union(Ellipse(2, 14, 15, 12)), Water, Base);
        fig.Fill(Union(Ellipse(4, 10, 15, 12)), Water, Light);
        fig.Fill(Ellipse(-8, 3, 3.4, 6, turn: 20), White);
    }

    static void Frog(Figure fig)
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

    static void Wheat(Figure fig)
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

    static void Apple(Figure fig)
    {
        fig.Inlay(Union(Ellipse(-10, 7, 19, 23), Ellipse(10, 7, 19, 23)), Meadow, Light);
        // a glint, the stalk, a leaf
        fig.Fill(Ellipse(-15, -2, 5, 8, turn: 24), Meadow, Shine);
        fig.Fill(Tube((0, -12, 1.8), (4, -27, 1.8)), Wood, Base);
        fig.Inlay(Ellipse(16, -25, 12, 5.4, turn: -18), Pine, Light);
    }

    static void Maple(Figure fig)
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

    static void Acorn(Figure fig)
    {
        // stalk, nut, cup, two leaves
        fig.Fill(Tube((0, -20, 2), (4, -34, 2)), Wood, Base);
        fig.Inlay(Union(Ellipse(0, 8, 18, 21), Ellipse(0, 29, 3, 6)), Ember, Base);
        fig.Fill(Ellipse(-7, 10, 3.4, 9), Ember, Light);
        fig.Inlay(Within(Ellipse(0, -5, 25, 18), Above(-2)), Wood, Light);
        foreach (var side in Sides)
            fig.Inlay(Ellipse(31 * side, 18, 10, 5, turn: 50 * side), Gold, Base);
    }

    static void Flake(Figure fig)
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
        fig.Inlay(StarAt(0, 0, 6, 16, 10), Sky, Light);
    }

    static void Fir(Figure fig)
    {
        // trunk, three tiers, baubles, star
        fig.Fill(Box(-4, 24, 4, 36), Wood, Light);
        foreach (var (top, bottom, half) in new[] { (0, 27, 27), (-15, 12, 21), (-32, -4, 15) })
            fig.Inlay(Polygon([(0, top - 6), (half, bottom), (-half, bottom)]), Pine, Shine);
        foreach (var (x, y) in new[] { (-12, 20), (8, 15), (-5, 5), (9, -1), (0, -13) })
            fig.Fill(Ellipse(x, y, 2.6, 2.6), Berry, Light);
        fig.Inlay(StarAt(0, -34, 5, 9, 4), Gold, Base);
    }

    static void Moon(Figure fig)
    {
        // the crescent and three stars
        fig.Inlay(Without(Ellipse(-3, 0, 33, 32), Ellipse(12, -6, 27, 26)), Gold, Light);
        fig.Inlay(StarAt(16, -6, 5, 12, 5.4), Gold, Shine);
        fig.Fill(StarAt(30, 16, 4, 6, 2), Gold, Shine);
        fig.Fill(StarAt(4, 9, 4, 5, 2), Gold, Shine);
    }

    static void Star(Figure fig)
    {
        fig.Inlay(StarAt(0, 0, 8, 30, 13), Violet, Light);
        fig.Inlay(StarAt(0, 0, 4, 42, 11), Gold, Light);
        fig.Fill(Ellipse(0, 0, 6, 5.2), Gold, Shine);
    }

    // ---- toys

    static void Ball(Figure fig)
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

    static void Boat(Figure fig)
    {
        // mast, two sails, hull, waves
        fig.Fill(Box(-1, -33, 1, 14), Wood, Base);
        fig.Inlay(Polygon([(3, -32), (26, 8), (3, 8)]), Gold, Light);
        fig.Inlay(Polygon([(-3, -24), (-20, 8), (-3, 8)]), Sky, Light);
        fig.Inlay(Polygon([(-30, 13), (30, 13), (20, 28), (-20, 28)]), Berry, Light);
        fig.Fill(Tube((-32, 32, 1.2), (-16, 30, 1.2), (0, 33, 1.2), (16, 30, 1.2), (32, 32, 1.2)), Sky, Base);
    }

    static void Kite(Figure fig)
    {
        fig.Inlay(Polygon([(0, -37), (24, -8), (0, 24), (-24, -8)]), Sky, Light);
        fig.Inlay(Polygon([(0, -37), (24, -8), (0, -8)]), Gold, Light);
        fig.Inlay(Polygon([(0, 24), (-24, -8), (0, -8)]), Berry, Light);
        // the tail
        fig.Fill(Tube((0, 24, 1), (5, 30, 1), (-3, 35, 1), (4, 40, 1)), Wood, Base);
    }

    static void Top(Figure fig)
    {
        // the handle, the body, two bands
        fig.Fill(Tube((0, -34, 2.6), (0, -14, 2.6)), Wood, Base);
        fig.Inlay(Union(Ellipse(0, -3, 34, 13), Polygon([(-32, 0), (32, 0), (0, 36)])), Berry, Light);
        fig.Fill(Within(Ellipse(0, -3, 34, 13), Above(-4)), Gold, Light);
        fig.Fill(Polygon([(-19, 14), (19, 14), (13, 21), (-13, 21)]), Sky, Light);
    }

    static void Bear(Figure fig)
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

    // ---- music

    static void Notes(Figure fig)
    {
        // heads and stems of two notes, and the beam between them
        foreach (var side in Sides)
        {
            fig.Inlay(Ellipse(17 * side - 6, 20 - side * 3, 11, 8, turn: -20), Gold, Light);
            fig.Fill(Box(17 * side + 1, -23 - side * 3, 17 * side + 5, 20 - side * 3), Gold, Light);
        }
        fig.Inlay(Polygon([(-16, -22), (22, -29), (22, -18), (-16, -11)]), Gold, Light);
    }

    static void Bell(Figure fig)
    {
        // clapper, bell, band, knob
        fig.Inlay(Ellipse(0, 25, 7, 7), Gold, Base);
        fig.Inlay(Union(Ellipse(0, -10, 17, 20), Polygon([(-17, -10), (17, -10), (29, 22), (-29, 22)])), Gold, Light);
        fig.Fill(Polygon([(-24, 9), (24, 9), (26, 14), (-26, 14)]), Gold, Base);
        fig.Inlay(Ellipse(0, -32, 5, 5), Gold, Base);
    }

    static void Disc(Figure fig)
    {
        fig.Inlay(Ellipse(0, 0, 40, 35), Ink, Shade);
        foreach (var size in new[] { 34, 27, 20 })
            // grooves
            fig.Fill(
                Without(Ellipse(0, 0, size, size * 0.87), Ellipse(0, 0, size - 1.4, size * 0.87 - 1.4)),
                Ink,
                Light
            );
        // label and hole
        fig.Inlay(Ellipse(0, 0, 13, 11.4), Gold, Light);
        fig.Fill(Ellipse(0, 0, 3, 2.6), Ink, Line);
    }
}
