namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>
/// Enemies: a nesting doll shaped like a hen, and the chicks that jump out of her. Their upper halves move separately.
/// </summary>
sealed class NestingDolls : ISubjects
{
    enum Beak
    {
        Shut,
        Open,

        /// <summary>The doll pecks.</summary>
        Ahead,
    }

    /// <param name="Gap">How far the upper half is lifted.</param>
    /// <param name="Tip">How far the upper half tips over.</param>
    /// <param name="Stars">How far the stars around a dizzy doll's head have circled.</param>
    /// <param name="IsFull">Whether a chick looks out of the open hen.</param>
    sealed record Pose(
        ToyMood Mood = ToyMood.Calm,
        double Gap = 0,
        double Tip = 0,
        Beak Beak = Beak.Shut,
        double Wide = 1,
        double Tall = 1,
        double Lean = 0,
        double? Stars = null,
        bool IsFull = false
    )
    {
        public bool IsDead => Mood == ToyMood.Dead;
    }

    static readonly (string Name, Pose Pose)[] henPoses =
    [
        ("rest", new()),
        ("settle", new(Wide: 1.02, Tall: 0.98)),
        ("blink", new(ToyMood.Asleep)),
        ("ajar", new(ToyMood.Glad, Gap: 3, Tip: -6)),
        ("open", new(ToyMood.Glad, Gap: 9, Tip: -14, IsFull: true)),
        ("summon", new(ToyMood.Glad, Gap: 14, Beak: Beak.Open, Wide: 0.92, Tall: 1.08)),
        ("empty", new(Gap: 9, Tip: -10)),
        ("hurt", new(ToyMood.Hurt, Beak: Beak.Open, Wide: 0.88, Tall: 1.1)),
        ("dizzy-1", new(ToyMood.Dizzy, Stars: 10)),
        ("dizzy-2", new(ToyMood.Dizzy, Stars: 50)),
        ("dizzy-3", new(ToyMood.Dizzy, Stars: 90)),
        ("dead", new(ToyMood.Dead, Gap: -2, Tip: 96)),
    ];

    static readonly (string Name, Pose Pose)[] chickPoses =
    [
        ("rest", new()),
        ("settle", new(Wide: 1.03, Tall: 0.96)),
        ("hop", new(ToyMood.Glad, Wide: 0.92, Tall: 1.1)),
        ("rock-left", new(Lean: -9)),
        ("rock-right", new(Lean: 9)),
        ("windup", new(ToyMood.Angry, Wide: 1.1, Tall: 0.84)),
        ("lunge", new(ToyMood.Angry, Beak: Beak.Ahead, Lean: 14)),
        ("hurt", new(ToyMood.Hurt, Beak: Beak.Open, Wide: 0.86, Tall: 1.12)),
        ("dizzy-1", new(ToyMood.Dizzy, Stars: 10)),
        ("dizzy-2", new(ToyMood.Dizzy, Stars: 50)),
        ("dizzy-3", new(ToyMood.Dizzy, Stars: 90)),
        ("dead", new(ToyMood.Dead, Gap: -2, Tip: 96)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in henPoses)
            album.Add($"nesting_doll/{name}", () => Hen(pose));
        foreach (var (colour, ramp) in new[] { ("red", Berry), ("green", Leaf) })
        foreach (var (name, pose) in chickPoses)
            album.Add($"small_doll_{colour}/{name}", () => Chick(pose, ramp));
    }

    static Picture Hen(Pose pose)
    {
        const double waist = -16.4;
        // The halves of a beaten doll lie side by side.
        var right = pose.IsDead ? -12 : 0;
        var fig = Standing(80, 88, 76, right: right, wide: pose.Wide, tall: pose.Tall);
        // the lower half with a flower on its belly
        var lower = Within(Union(Ellipse(0, -12.4, 14.6, 13.2, 2.4), Ellipse(0, -4, 10.4, 4.2, 3)), Below(waist));
        fig.Part(lower, Sky, glossy: true, light: -0.04);
        fig.Mark(Within(lower, Ellipse(0, -9.6, 8.2, 7.6, 2.2)), Cream, Light);
        PaintFlower(fig, 0, -8.6);
        if (pose.Gap > 0 || pose.IsDead)
            PaintInside(fig, waist, pose.IsFull);

        var upper = Standing(
            80,
            88,
            76,
            right: right,
            down: -pose.Gap,
            wide: pose.Wide,
            tall: pose.Tall,
            tilt: pose.Tip,
            pivot: (pose.Tip > 0 ? 10 : -10, waist)
        );
        PaintTop(upper, waist, pose);
        return Picture.Layered(fig.Image(), upper.Image());
    }

    /// <summary>Paints the hen's upper half with her comb and her face.</summary>
    static void PaintTop(Figure upper, double waist, Pose pose)
    {
        foreach (var (x, y, radius) in new[] { (-4.6, -39.2, 2.9), (4.4, -39.2, 2.7), (0, -41, 3.4) })
            upper.Part(Ellipse(x, y, radius, radius + 0.6), Berry, glossy: true);
        var top = Within(
            Union(
                Ellipse(0, -14.4, 14.2, 11, 2.4),
                Ellipse(0, -29, 11, 10.8, 2.2),
                Polygon([(-11, -26), (11, -26), (14, -15), (-14, -15)], 5)
            ),
            Above(waist + 0.4)
        );
        upper.Part(top, Sky, glossy: true, contact: 1);
        // a kerchief, and in it her face
        upper.Part(Ellipse(0, -27.8, 9.2, 8.6, 2.2), Gold, flat: Base, seam: Seam.Shade);
        upper.Part(Ellipse(0, -27.6, 7.9, 7.4, 2.2), Cream, seam: Seam.None, light: 0.1);
        upper.ToyEyes(0, -28.8, 9.5, pose.Mood, isLarge: pose.Mood != ToyMood.Calm);
        // beak and cheeks
        if (pose.Beak == Beak.Shut)
            upper.Part(Polygon([(-2.8, -26.2), (2.8, -26.2), (0, -22.2)], 1.2), Gold);
        else
        {
            upper.Part(Polygon([(-3, -27), (3, -27), (0, -23.6)], 1.2), Gold);
            upper.Part(Ellipse(0, -22.8, 1.9, 1.7), Berry, flat: Shade);
        }
        foreach (var side in Sides)
            upper.StampMiddle(side * 6.4, -24.6, ["pp"]);
        // the golden rim of the upper half
        upper.Mark(Within(top, Below(waist - 2.4)), Gold, Base);
        upper.Mark(Within(top, Box(-40, waist - 2.4, 40, waist - 1.4)), Gold, Light);
        if (pose.Stars is { } phase)
            upper.DizzyStars(0, -46, 12, phase);
    }

    static void PaintFlower(Figure fig, double x, double y)
    {
        const double radius = 3.4;
        for (var petal = 0; petal < 5; petal++)
        {
            var (cx, cy) = OnEllipse(x, y, radius, radius, petal * 72 - 90);
            fig.Mark(Ellipse(cx, cy, radius * 0.62), Berry, Base);
        }
        fig.Mark(Ellipse(x, y, radius * 0.5), Gold, Light);
        // leaves
        foreach (var side in Sides)
            fig.Mark(Tube((side * 4.6, -4.8, 1), (side * 6.4, -7.4, 0.6)), Leaf, Base);
    }

    /// <summary>
    /// Paints the open doll's inside: bare wood, sometimes with a chick that looks out, and the golden rim in front.
    /// </summary>
    static void PaintInside(Figure fig, double waist, bool isFull)
    {
        fig.Part(Ellipse(0, waist, 14, 4, 2.2), Wood, flat: Shade, outline: Sky);
        fig.Fill(Ellipse(0, waist + 0.9, 12, 2.8), Wood, Line);
        if (isFull)
        {
            var chick = Within(Ellipse(0, waist - 2.4, 7.6, 7.4), Above(waist + 2.4));
            fig.Part(chick, Berry, glossy: true);
            fig.Fill(Within(chick, Ellipse(0, waist - 1.6, 5.4, 5)), Straw, Light);
            fig.ToyEyes(0, waist - 1.6, 7, ToyMood.Calm);
        }
        var rim = Without(Ellipse(0, waist, 14.6, 4.6, 2.2), Ellipse(0, waist - 0.8, 13.6, 3.8, 2.2));
        fig.Part(Within(rim, Below(waist)), Gold, glossy: true, outline: Sky);
    }

    static Picture Chick(Pose pose, Ramp ramp)
    {
        const double waist = -8.4;
        var fig = Standing(64, 64, 52, wide: pose.Wide, tall: pose.Tall, tilt: pose.Lean);
        // the lower half with a flower
        fig.Part(Within(Ellipse(0, -6.6, 9.4, 7.4, 2.4), Below(waist)), ramp, glossy: true);
        if (pose.IsDead)
            fig.Part(Ellipse(0, waist, 9, 2.8, 2.2), Wood, flat: Shade, outline: ramp);
        fig.StampMiddle(0, -4.4, [".C.", "CYC", ".C."]);

        var upper = Standing(
            64,
            64,
            52,
            down: -pose.Gap,
            wide: pose.Wide,
            tall: pose.Tall,
            tilt: pose.Tip + pose.Lean,
            pivot: pose.Tip > 0 ? (7, waist) : (0, 0)
        );
        var top = Within(Union(Ellipse(0, -8.4, 9.2, 7, 2.3), Ellipse(0, -15.4, 8.4, 7.8, 2.2)), Above(waist + 0.4));
        // two feathers, the upper half, and its face
        upper.Part(Tube((0, -21, 1.6), (-2.4, -24.6, 1.1)), Gold);
        upper.Part(Tube((0, -21, 1.6), (2.6, -24.2, 1.1)), Gold);
        upper.Part(top, ramp, glossy: true, contact: 1);
        upper.Part(Ellipse(1, -14.6, 6.4, 5.9, 2.2), Straw, seam: Seam.Shade, light: 0.3);
        upper.ToyEyes(1, -15.6, 7, pose.Mood);
        PaintChicksBeak(upper, pose.Beak);
        // the golden rim of the upper half
        upper.Mark(Within(top, Below(waist - 1.2)), Gold, Base);
        if (pose.Stars is { } phase)
            upper.DizzyStars(0, -28, 9, phase);
        return Picture.Layered(fig.Image(), upper.Image());
    }

    static void PaintChicksBeak(Figure upper, Beak beak)
    {
        switch (beak)
        {
            case Beak.Shut:
                upper.Part(Polygon([(-1.2, -13.2), (3.2, -13.2), (1, -10.4)], 1), Ember);
                break;
            case Beak.Ahead:
                upper.Part(Polygon([(4, -14.8), (13.5, -12.4), (4, -10)], 1.4), Ember);
                break;
            case Beak.Open:
                upper.Part(Ellipse(1, -11.8, 2, 1.7), Berry, flat: Shade, outline: Ember);
                break;
        }
    }
}
