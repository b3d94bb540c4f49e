namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// The villain: a bell-shaped cloak with a drooping hood, a mask with a painted moustache, and bunny slippers.
/// </summary>
sealed class Villain : ISubjects
{
    enum Mood
    {
        Sly,
        Joy,
        Startled,
        Hurried,
    }

    /// <param name="Sink">How far the villain sinks above his slippers.</param>
    /// <param name="Hem">How far the cloak's hem swings to the right.</param>
    /// <param name="Hood">How far the hood's tip hangs down.</param>
    /// <param name="Glove">How far the glove is lowered.</param>
    readonly record struct Pose(
        Mood Mood = Mood.Sly,
        double Sink = 0,
        double Hem = 0,
        double Hood = 0,
        double Glove = 0,
        double Wide = 1,
        double Tall = 1,
        bool Barefoot = false
    );

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("villain", new(Mood.Sly)),
        ("idle", new(Sink: 1, Hood: 1)),
        ("laugh-1", new(Mood.Joy, Hood: 0.5, Glove: -3)),
        ("laugh-2", new(Mood.Joy, Sink: 1.6, Hood: 2, Glove: -2)),
        ("startled", new(Mood.Startled, Sink: -2, Hem: 1.4, Hood: -3, Glove: -7)),
        ("shrink", new(Mood.Startled, Sink: 3, Hem: -1, Hood: 2, Glove: -5, Wide: 1.06)),
        ("hurry-1", new(Mood.Hurried, Sink: 1, Hem: 1, Hood: -1, Glove: -2)),
        ("hurry-2", new(Mood.Hurried, Hem: -1, Hood: 1, Glove: -1)),
        ("swirl-1", new(Mood.Hurried, Sink: 2, Hem: 3, Hood: 2, Wide: 0.8, Tall: 1.04)),
        ("swirl-2", new(Mood.Hurried, Sink: 2, Hem: -3, Hood: -2, Wide: 0.5, Tall: 1.1)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
            album.Add($"villain/{name}", () => Stand(pose));
        album.Add("villain/smoke", () => Places.Dust.Cloud(Violet, 0.8));
        album.Add("villain/smoke-small", () => Places.Dust.Cloud(Stage, 0.5));
        album.Add("villain/star", () => Places.Air.Bits("..V..", "..V..", "VVWVV", "..V..", "..V.."));
    }

    /// <summary>The villain, startled out of his slippers.</summary>
    public static Picture Barefoot() =>
        Stand(poses.First(pose => pose.Name == "startled").Pose with { Barefoot = true });

    static Picture Stand(Pose pose)
    {
        // The hood needs more room above than other heads.
        const int above = 16;
        var origin = (Layers.Middle, above + Layers.Ground * (1 - pose.Tall));
        return Draw(new Figure(80, 56 + above, origin: origin, wide: pose.Wide, tall: pose.Tall), pose)
            .At(Layers.Middle, above + Layers.Ground - 0.5);
    }

    public static Picture Portrait(Face face)
    {
        const double scale = 1.72;
        var fig = new Figure(64, 64, scale, (32 - 2, 36 - 22 * scale));
        return Draw(fig, new(face == Face.Joy ? Mood.Joy : Mood.Sly));
    }

    static Picture Draw(Figure fig, Pose pose)
    {
        foreach (var x in pose.Barefoot ? [] : new[] { -4.6, 4.6 })
            PaintSlipper(fig, x);
        fig.Dy = pose.Sink;
        PaintCloak(fig, pose);
        // hood with drooping tip and bell
        var droop = pose.Hood;
        fig.Part(
            Union(
                Ellipse(0, 20.6, 10.8, 10.2, 2.2),
                Tube((0, 12, 6), (5, 7, 3.8), (11, 5.4 + droop * 0.6, 2.6), (15.4, 9 + droop, 1.6))
            ),
            Stage,
            contact: 1
        );
        fig.Part(Ellipse(16, 12 + droop, 2.2), Gold, glossy: true);
        // darkness inside the hood, crooked mask
        fig.Part(Ellipse(0, 22, 8.6, 8.2, 2.2), Ink, flat: Shade, seam: Seam.Shade);
        fig.Part(Ellipse(-0.2, 22.2, 7.4, 7.3, 2.3, turn: 8), Cream, light: 0.12);
        if (fig.IsLarge())
            PaintLargeMask(fig, pose.Mood);
        else
            PaintMask(fig, pose.Mood);
        PaintClasp(fig, pose.Glove);
        return fig.Image();
    }

    public static void PaintSlipper(Figure fig, double x)
    {
        // the bunny's ears, then the slipper and its eyes
        fig.Part(Tube((x - 1.2, 43, 0.9), (x - 2.2, 40.6, 0.9)), Petal);
        fig.Part(Tube((x + 1.2, 43, 0.9), (x + 2.2, 40.6, 0.9)), Petal);
        fig.Part(Ellipse(x, 45, 3.7, 2.1, 2.3), Petal);
        if (!fig.IsLarge())
        {
            fig.Stamp(x - 1.5, 44, ["K.K"]);
            return;
        }
        foreach (var side in Sides)
            fig.Fill(Ellipse(x + side, 44.6, 0.35), Ink, Line);
    }

    /// <summary>Paints the bell-shaped cloak with its ragged hem, which is a little too long at the back.</summary>
    static void PaintCloak(Figure fig, Pose pose)
    {
        var low = -pose.Sink;
        var sway = pose.Hem;
        (double X, double Y)[] hem =
        [
            (-13.4, 44.6),
            (-11, 42.6),
            (-8.6, 44.4),
            (-5.6, 42.2),
            (-2.6, 43.8),
            (0, 42),
            (2.6, 43.8),
            (5.6, 42.2),
            (8.6, 44.4),
            (11.4, 42.8),
            (16.4, 45.6),
        ];
        fig.Part(
            Polygon(
                [(5.4, 26), (-5.4, 26), (-9.4, 34), .. hem.Select(point => (point.X + sway, point.Y + low)), (9.8, 34)],
                4.5
            ),
            Stage,
            contact: 1
        );
        // the lining shows where the cloak opens
        fig.Part(
            Polygon(
                [(-1.2, 30), (1.8, 30), (4.4, 42.4 + low), (2.6, 43.6 + low), (0, 41.8 + low), (-1.4, 42.8 + low)],
                1.5
            ),
            Violet,
            seam: Seam.Shade,
            light: -0.1
        );
        // folds
        foreach (var (x0, x1) in new[] { (-6, -8.6), (6, 8.8) })
            fig.Tint(Tube((x0 * 0.7, 33, 0.6), (x1 + sway, 43 + low, 0.7)), lighter: -1, only: [Stage]);
        // collar
        fig.Part(Polygon([(-3, 32), (-12.6, 22.6), (-13.4, 29), (-8, 34)], 2), Violet);
        fig.Part(Polygon([(3, 32), (12.6, 22.6), (13.4, 29), (8, 34)], 2), Violet);
    }

    static void PaintMask(Figure fig, Mood mood)
    {
        string[] eye = mood switch
        {
            Mood.Joy => [".....", ".kkk.", "k...k"],
            Mood.Startled => [".kkk.", "kWWWk", "kWkWk", "kWWWk", ".kkk."],
            Mood.Hurried => [".kkk.", "kykkk", "kykkk", "kYkkk", ".kkk."],
            _ => [".kkk.", "kWykk", "kyykk", "kYYkk", ".kkk."],
        };
        var inks = new Inks { ['k'] = (Ink, Line) };
        // eyes, moustache, mouth, nose
        fig.Stamp(-6, 18, eye, inks);
        fig.Stamp(1, 18, eye, inks);
        var moustache = new Inks { ['m'] = (Chestnut, Shade) };
        fig.Stamp(-4, 24, mood == Mood.Startled ? ["mm....mm", ".mmmmmm."] : [".mmmmmm.", "mmm..mmm"], moustache);
        if (mood is Mood.Joy or Mood.Startled)
            fig.Stamp(-1, 26, ["BB", "bb"]);
        fig.Stamp(-1, 23, ["rr"], new() { ['r'] = (Petal, Shade) });
    }

    static void PaintLargeMask(Figure fig, Mood mood)
    {
        foreach (var side in Sides)
        {
            var x = side * 3.3;
            // the hole, the glowing eye, its pupil and a glint
            fig.Fill(Ellipse(x, 20.4, 2.5, 2.9), Ink, Line);
            if (mood == Mood.Joy)
            {
                fig.Fill(Arc(x, 21.4, 1.5, 1.7, 190, 350, 0.5), Gold, Light);
                continue;
            }
            fig.Fill(Ellipse(x + 0.1, 20.7, 1.9, 2.2), Gold, Base);
            fig.Fill(Ellipse(x + 0.1, 21.8, 1.3, 0.8), Gold, Light);
            fig.Fill(Ellipse(x + 0.5, 20.7, 0.9, 1.3), Ink, Line);
            fig.Fill(Ellipse(x - 0.5, 19.8, 0.6, 0.7), White);
        }
        // painted moustache
        foreach (var side in Sides)
        {
            fig.Fill(
                Tube((side, 24.7, 1), (side * 2.8, 25.5, 0.95), (side * 4.6, 25, 0.55), (side * 5.5, 23.7, 0.42)),
                Chestnut,
                Shade
            );
            fig.Fill(Tube((side * 1.2, 24.5, 0.4), (side * 2.8, 25.1, 0.4)), Chestnut, Base);
            fig.Fill(Ellipse(side * 5.5, 25.9, 0.9, 0.6), Petal, Base);
        }
        // nose, mouth, and a crack in the mask
        fig.Fill(Ellipse(0, 23.6, 1.1, 0.75), Petal, Base);
        fig.Fill(Ellipse(0, 27.4, 1, 0.55), Cream, Line);
        fig.Fill(Tube((2.2, 15.6, 0.25), (1.4, 17, 0.25), (2.4, 17.8, 0.25)), Cream, Shade);
    }

    /// <summary>Paints the cloak's clasp and the glove that holds the cloak.</summary>
    static void PaintClasp(Figure fig, double glove)
    {
        (double, double)[] star =
        [
            (0, 30.4),
            (1.2, 32.2),
            (3.2, 32.6),
            (1.8, 34),
            (2.2, 36),
            (0, 35),
            (-2.2, 36),
            (-1.8, 34),
            (-3.2, 32.6),
            (-1.2, 32.2),
        ];
        // a star, and the glove below it
        fig.Part(Polygon(star, 1), Gold, glossy: fig.IsLarge(), contact: 1);
        fig.Part(Ellipse(5.2, 37.8 + glove, 2.7, 2.3), Cream, contact: 1);
        if (!fig.IsLarge())
            return;
        fig.Fill(Tube((4, 37.2, 0.25), (6, 37.2, 0.25)), Cream, Shade);
        fig.Fill(Tube((4, 38.6, 0.25), (6, 38.6, 0.25)), Cream, Shade);
    }
}
