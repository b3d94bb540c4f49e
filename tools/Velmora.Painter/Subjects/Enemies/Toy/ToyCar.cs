using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>
/// An enemy: a toy car shaped like a rhino, with its bonnet as the head. It charges in the direction of its horn. Each
/// of its three views is drawn separately.
/// </summary>
sealed class ToyCar : ISubjects
{
    enum View
    {
        Side,
        Down,
        Up,
    }

    /// <param name="Lift">How far the springs lift the body off the wheels.</param>
    /// <param name="Stars">How far the stars around the dizzy car have circled.</param>
    sealed record Pose(
        ToyMood Mood = ToyMood.Calm,
        double Lift = 0,
        double Wide = 1,
        double Tall = 1,
        double Tilt = 0,
        (double X, double Y) Pivot = default,
        double? Stars = null
    )
    {
        /// <summary>Puffs of dust behind the wheels, and how far each has drifted.</summary>
        public int[] Smoke { get; init; } = [];
    }

    /// <summary>The poses in every view. Only from the side does the car rear up before it charges.</summary>
    static readonly (string Name, Pose Pose)[] poses =
    [
        ("", new()),
        ("-rolls", new(Lift: 0.8)),
        ("-windup", new(ToyMood.Angry, Wide: 0.95, Tall: 1.07)),
        ("-windup-2", new(ToyMood.Angry, Wide: 0.99, Tall: 1.03)),
        ("-charge", new(ToyMood.Angry, Wide: 1.1, Tall: 0.92)),
        ("-charge-2", new(ToyMood.Angry, Lift: 0.8, Wide: 1.1, Tall: 0.92)),
        ("-hurt", new(ToyMood.Hurt, Wide: 0.86, Tall: 1.1)),
        ("-crashed", new(ToyMood.Dizzy, Stars: 10)),
        ("-crashed-2", new(ToyMood.Dizzy, Stars: 50)),
        ("-crashed-3", new(ToyMood.Dizzy, Stars: 90)),
    ];

    /// <summary>The ink of the nostrils, which all views stamp.</summary>
    public static readonly Inks Nostril = new() { ['K'] = (Berry, Line) };

    static readonly Inks cheek = new() { ['p'] = (Ember, Light) };

    public void AddTo(Album album)
    {
        foreach (var view in Enum.GetValues<View>())
        foreach (var (name, pose) in poses)
        {
            var shown = (view, name) switch
            {
                (View.Side, "-windup") => pose with { Wide = 1, Tall = 1, Tilt = -13, Pivot = (-10, 0), Smoke = [0] },
                (View.Side, "-windup-2") => pose with { Wide = 1, Tall = 1, Tilt = -11, Pivot = (-10, 0), Smoke = [1] },
                _ => pose,
            };
            album.Add($"toy_car/{view.ToString().ToLowerInvariant()}{name}", () => Draw(view, shown));
        }
        album.Add("toy_car/dead", () => Draw(View.Side, new(ToyMood.Dead, Tilt: 180, Pivot: (0, -13))));
        album.Add("toy_car/slant-down", ToyCarInTurn.Front);
        album.Add("toy_car/slant-up", ToyCarInTurn.Back);
        album.AddDust("toy_car", size: 0.7);
        foreach (var (name, length) in new[] { ("streak", 26), ("streak-short", 16) })
        {
            album.Add($"toy_car/{name}", () => Streak(length));
            album.Add($"toy_car/{name}-upright", () => Streak(length).QuarterTurned());
        }
    }

    /// <summary>A streak of air beside the charging car.</summary>
    static Picture Streak(int length) =>
        new(
            length,
            3,
            (x, y) =>
                y < 2 ? (x < length / 3 ? Colour(FeltButter, Shine) : Colour(White))
                : x > 2 ? Colour(FeltButter, Shade)
                : Rgba.Clear
        );

    static Picture Draw(View view, Pose pose)
    {
        var fig = Standing(80, 72, 60, wide: pose.Wide, tall: pose.Tall, tilt: pose.Tilt, pivot: pose.Pivot);
        var up = pose.Lift;
        var stars = (X: 0, Y: -33.0);
        switch (view)
        {
            case View.Side:
                PaintSide(fig, pose, up);
                stars = (4, -32);
                break;
            case View.Down:
                PaintFront(fig, pose.Mood, up);
                break;
            case View.Up:
                PaintBack(fig, up);
                break;
        }
        if (pose.Stars is { } phase)
            fig.DizzyStars(stars.X, stars.Y - up, 12, phase);
        return fig.Image();
    }

    // ---- from the side

    static void PaintSide(Figure fig, Pose pose, double up)
    {
        fig.WindUpKey(-18, -13 - up, 172);
        // the wheels on the far side
        PaintWheel(fig, -7, -5.4, 4.4, -0.4);
        PaintWheel(fig, 11, -5.4, 4.4, -0.4);
        // the cabin with its window and two reflections
        fig.Part(Ellipse(-7.4, -20 - up, 10, 8.8, 2.9), Berry, glossy: true);
        fig.Part(Within(Ellipse(-6.6, -19.6 - up, 7.4, 5.8, 3.2), Above(-15 - up)), Sky, flat: Base, outline: Berry);
        fig.Mark(Tube((-9.8, -15.6 - up, 0.9), (-6, -24.6 - up, 0.9)), Sky, Light);
        fig.Mark(Tube((-5.4, -15.6 - up, 0.5), (-1.6, -24.6 - up, 0.5)), Sky, Light);

        // the boot with a stripe
        var trunk = Ellipse(-7, -11.2 - up, 12.6, 6.8, 3.4);
        fig.Part(trunk, Berry, glossy: true, contact: 1);
        fig.Mark(Within(trunk, Box(-30, -10.2 - up, 30, -8 - up)), Cream, Light);
        // the near wheels, and between them the bumper
        PaintWheel(fig, -10.4, -4.8, 4.9);
        fig.Part(Tube((11, -5.2 - up, 1.7), (21, -5.8 - up, 1.7)), Steel, glossy: true);
        PaintWheel(fig, 7.4, -4.8, 4.9);
        PaintRhino(fig, pose.Mood, up);
        // dust behind the spinning wheels
        foreach (var far in pose.Smoke)
        {
            fig.Dust((-24 - far, -3, 3.8), (-29 - far, -5, 3.4), (-26 - far, -7, 3));
            fig.Dust((-34 - far * 2, -10 - far, 2.2));
        }
    }

    /// <summary>Paints the bonnet, which is a rhino's head.</summary>
    static void PaintRhino(Figure fig, ToyMood mood, double up)
    {
        // an ear
        fig.Part(
            Tube((2.4, -19.4 - up, 2.9), (-0.4, -25.4 - up, 1.8)),
            Berry,
            patches: [(Tube((2.4, -19.8 - up, 1.2), (0.3, -24 - up, 0.9)), Petal)],
            contact: 1
        );
        fig.Part(
            Union(Ellipse(7.6, -15 - up, 9.2, 7.6, 2.4), Ellipse(14.6, -12.4 - up, 7.4, 5.6, 2.4)),
            Berry,
            glossy: true,
            contact: 1
        );
        // both horns, nostril, mouth, eye and cheek
        PaintHorn(fig, (17.2, -16.2 - up, 3), (20.8, -19.8 - up, 2.3), (22.6, -26.4 - up, 0.9));
        PaintHorn(fig, (11.8, -20 - up, 2), (13, -23.8 - up, 0.8));
        fig.StampMiddle(19, -11.6 - up, ["KK"], Nostril);
        fig.Mark(Arc(14.4, -12.2 - up, 5.4, 3.6, 40, 130, 0.5), Berry, Line);
        fig.StampMiddle(8, -15.4 - up, ToyKit.Eye(mood, isRight: mood == ToyMood.Hurt));
        if (mood == ToyMood.Calm)
            fig.StampMiddle(10.8, -11.2 - up, ["ppp"], cheek);
    }

    static void PaintWheel(Figure fig, double x, double y, double radius, double light = 0)
    {
        fig.Part(Ellipse(x, y, radius), Ink, light: light, contact: 1);
        fig.Part(Ellipse(x, y, radius * 0.46), Steel, seam: Seam.None, glossy: true, light: 0.1);
    }

    public static void PaintHorn(Figure fig, params (double, double, double)[] points) =>
        fig.Part(Tube(points), Cream, light: 0.15, contact: 1);

    // ---- from the front and from behind

    static void PaintFront(Figure fig, ToyMood mood, double up)
    {
        PaintTyres(fig);
        // ears
        foreach (var side in Sides)
            fig.Part(
                Tube((side * 9, -23 - up, 2.6), (side * 12.2, -27.6 - up, 1.7)),
                Berry,
                patches: [(Tube((side * 9.4, -23.6 - up, 1.1), (side * 11.6, -26.6 - up, 0.8)), Petal)]
            );
        // the cabin with its window and two reflections
        fig.Part(Ellipse(0, -22 - up, 11, 8.4, 3), Berry, glossy: true);
        fig.Part(Within(Ellipse(0, -21.6 - up, 8.4, 5.6, 3.2), Above(-15 - up)), Sky, flat: Base, outline: Berry);
        fig.Mark(Tube((-5, -15.6 - up, 0.9), (-1.4, -27 - up, 0.9)), Sky, Light);
        fig.Mark(Tube((4, -15.6 - up, 0.5), (7, -25.6 - up, 0.5)), Sky, Light);
        // the bonnet with two stripes
        fig.Part(Ellipse(0, -12.6 - up, 13.6, 7.8, 2.8), Berry, glossy: true, contact: 1);
        foreach (var side in Sides)
            fig.Mark(
                Polygon([(side * 3.4, -21 - up), (side * 4.8, -21 - up), (side * 5.2, -8 - up), (side * 3.6, -8 - up)]),
                Cream,
                Light
            );
        PaintBumper(fig, up);
        // nostrils, eyes, cheeks and the horn
        fig.StampMiddle(0, -9.4 - up, ["KK..KK"], Nostril);
        fig.ToyEyes(0, -13.4 - up, 17, mood, isLarge: true);
        if (mood == ToyMood.Calm)
            foreach (var side in Sides)
                fig.StampMiddle(side * 10, -9.4 - up, ["pp"], cheek);
        PaintHorn(fig, (0, -14 - up, 3), (0, -18.6 - up, 2.4), (0, -25.6 - up, 0.9));
    }

    static void PaintBack(Figure fig, double up)
    {
        PaintTyres(fig);
        // the horn's tip and the ears, which show over the roof
        PaintHorn(fig, (0, -28 - up, 2.2), (0, -33.6 - up, 0.9));
        foreach (var side in Sides)
            fig.Part(Tube((side * 8.6, -25 - up, 2.6), (side * 12, -29.4 - up, 1.7)), Berry);
        // the cabin with its rear window
        fig.Part(Ellipse(0, -21.4 - up, 11, 8.8, 3), Berry, glossy: true);
        fig.Part(Within(Ellipse(0, -22.6 - up, 7.8, 4.6, 3.2), Above(-18.6 - up)), Sky, flat: Shade, outline: Berry);
        fig.Mark(Tube((-4, -17 - up, 0.8), (-0.6, -27 - up, 0.8)), Sky, Base);
        // the boot with its lamps, and the key that winds the car up
        fig.Part(Ellipse(0, -11.4 - up, 13.6, 7.2, 3.2), Berry, glossy: true, contact: 1);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 10, -12 - up, 2, 1.8), Gold, glossy: true);
        PaintBumper(fig, up);
        fig.WindUpKey(0, -9.6 - up, 90, 0.9);
    }

    static void PaintTyres(Figure fig)
    {
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 11.4, -4.6, 3.6, 4.8, 2.6), Ink);
    }

    static void PaintBumper(Figure fig, double up) =>
        fig.Part(Tube((-11.4, -5.6 - up, 2), (11.4, -5.6 - up, 2)), Steel, glossy: true, contact: 1);
}
