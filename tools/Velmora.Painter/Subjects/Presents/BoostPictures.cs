namespace Velmora.Painter.Subjects.Presents;

/// <summary>
/// Pictures for the boost: a ring with three presents, its golden heart, and the box of the third present.
/// </summary>
sealed class BoostPictures : ISubjects
{
    const int RingSize = 168;
    const double Radius = 72;

    /// <summary>Half the thickness of the ring.</summary>
    const double Thick = 8;

    /// <summary>Degrees on both sides of the lowest point in which the ring is open.</summary>
    const double Gap = 0.17 * 360;

    public void AddTo(Album album)
    {
        album.Add("boost/ring-empty", () => Ring(Ink, glossy: false));
        // The ring must fill from its lower end, but the game always fills from the top. So the picture is upside down,
        // and the game turns it back.
        album.Add("boost/ring", () => Ring(Gold, glossy: true).QuarterTurned().QuarterTurned());
        album.Add("boost/heart", Heart);
        album.Add("boost/coin", () => Station(album["icons/coin"], Cream));
        album.Add("boost/gem", () => Station(album["icons/gem"], Cream));
        album.Add("boost/gift", () => Station(album["icons/gift"], Cream));
        album.Add("boost/done", () => Station(album["icons/sign-check"], Meadow));
        album.Add("boost/spark", Spark);

        album.Add("boost_gift/shut", () => Gift(1, 1));
        album.Add("boost_gift/low", () => Gift(1.06, 0.9));
        album.Add("boost_gift/tall", () => Gift(0.94, 1.1));
        album.Add("boost_gift/box", () => OpenBox(1, 1).Image());
        album.Add("boost_gift/lid", Lid);
    }

    static Picture Ring(Ramp ramp, bool glossy)
    {
        const int middle = RingSize / 2;
        var fig = new Figure(RingSize, RingSize, origin: (middle, middle));
        var points = Enumerable
            .Range(0, 61)
            .Select(i => OnEllipse(0, 0, Radius, Radius, 90 + Gap + i * (360 - 2 * Gap) / 60))
            .Select(place => (place.X, place.Y, Thick))
            .ToArray();
        fig.Part(Tube(points), ramp, glossy: glossy, light: glossy ? 0.1 : 0);
        return fig.Image();
    }

    /// <summary>A heart, whose rim is lit where it isn't covered by the same heart, moved a little.</summary>
    static Picture Heart()
    {
        var fig = new Figure(104, 96, origin: (52, 50));
        var heart = fig.Part(Where(IsHeart), Gold, flat: Base, smooth: 0);
        fig.Shade(heart & fig.Mask((x, y) => !IsHeart(x + 7, y + 7)), Shade);
        fig.Shade(heart & fig.Mask((x, y) => !IsHeart(x - 9, y - 8)), Light);
        fig.Mark(Ellipse(-27, -24, 8, 4, turn: -40), Gold, Shine);
        fig.Mark(Ellipse(-35, -12, 3, 2.4), Gold, Shine);
        return fig.Image();

        static bool IsHeart(double x, double y)
        {
            var (i, j) = (x / 39, -y / 38);
            return Pow(i * i + j * j - 1, 3) < i * i * j * j * j;
        }
    }

    /// <summary>
    /// A present's place on the ring. The player gets the present when the ring is filled up to there.
    /// </summary>
    static Picture Station(Picture icon, Ramp ground)
    {
        var fig = new Figure(36, 36, origin: (18, 18));
        fig.Part(Ellipse(0, 0, 16.4), Gold, glossy: true);
        fig.Part(Ellipse(0, 0, 12.6), ground, flat: ground == Cream ? Light : Base);
        fig.Paste(icon, 0, 0);
        return fig.Image();
    }

    static Picture Spark() =>
        new(
            31,
            31,
            (x, y) =>
                (Abs(x - 15), Abs(y - 15)) switch
                {
                    (0, < 15) or (< 15, 0) => Colour(Gold, Shine),
                    (1, < 8) or (< 8, 1) => Colour(Gold, Light),
                    var (i, j) when i + j < 6 => Colour(Gold, Shine),
                    _ => Rgba.Clear,
                }
        );

    // ---- the gift: violet paper, a golden ribbon

    /// <summary>The box without its lid, out of which golden light comes.</summary>
    static Figure OpenBox(double wide, double tall)
    {
        var fig = new Figure(140, 150, 1, (70, 144), wide, tall);
        fig.Part(Polygon([(-38, -78), (38, -78), (42, -64), (-42, -64)], 1), Violet, flat: Line);
        fig.Fill(Polygon([(-30, -74), (30, -74), (33, -66), (-33, -66)]), Gold, Light);
        PaintPaper(fig, fig.Part(Box(-42, -66, 42, 0, 1.6), Violet, smooth: 0));
        fig.Part(Box(-9, -66, 9, 0, 1), Gold, glossy: true);
        return fig;
    }

    /// <summary>Paints dots on the paper, whose right side is in the shade.</summary>
    static void PaintPaper(Figure fig, Area paper)
    {
        fig.Shade(paper & fig.Mask((x, _) => x > 33), Shade);
        foreach (
            var (x, y) in new[]
            {
                (-32, -54),
                (-20, -40),
                (-34, -26),
                (-19, -12),
                (20, -52),
                (34, -38),
                (19, -24),
                (33, -10),
            }
        )
            fig.Fill(Ellipse(x, y, 1.8), Violet, Light, paper);
    }

    static Picture Gift(double wide, double tall)
    {
        var fig = OpenBox(wide, tall);
        fig.Dy = -58;
        PaintLid(fig);
        return fig.Image().At(70, 144);
    }

    /// <summary>The lid alone, placed by the middle of its edge: it flies off.</summary>
    static Picture Lid()
    {
        var fig = new Figure(120, 80, origin: (60, 60));
        PaintLid(fig);
        return fig.Image().At(60, 50);
    }

    static void PaintLid(Figure fig)
    {
        fig.Part(Box(-47, -20, 47, 0, 1.6), Violet, light: 0.1, contact: 2);
        fig.Part(Box(-9, -20, 9, 0, 1), Gold, glossy: true);
        foreach (var side in Sides)
        {
            fig.Part(Polygon([(side * 2, -16), (side * 18, 2), (side * 8, 6)], 1.4), Gold, light: -0.1);
            fig.Part(Ellipse(side * 19, -27, 18, 11, turn: side * -14), Gold, glossy: true);
            fig.Fill(Ellipse(side * 20, -26, 7, 3.6, turn: side * -14), Gold, Shade);
        }
        fig.Part(Ellipse(0, -23, 8), Gold, glossy: true, contact: 1);
    }
}
