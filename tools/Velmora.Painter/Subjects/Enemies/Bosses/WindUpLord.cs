using Velmora.Painter.Subjects.Enemies.Toy;
using Velmora.Painter.Subjects.Places;
using static Velmora.Painter.Subjects.Enemies.Bosses.BoxedLion;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The boss of the Toy world: a lion on a spring, in a music box with lion's paws. He can be hurt while he hangs out of
/// the box. His hard version has night colours.
/// </summary>
sealed class WindUpLord : ISubjects
{
    public sealed record Look(Ramp Box, Ramp Trim, Ramp Mane, Ramp Face, Ramp Muzzle, Ramp Paw)
    {
        public Ramp Crown => Trim;

        /// <summary>Number of blows that the Wind-up Lord has taken.</summary>
        public int Blows { get; init; }

        /// <summary>Whether the Wind-up Lord looks tired, because the next blow beats him.</summary>
        public bool IsTired { get; init; }

        // The damage to the Wind-up Lord, blow by blow.
        public bool IsPatched => Blows >= 1;
        public bool HasLooseSpring => Blows >= 2;
        public bool HasPlasters => Blows >= 3;
        public bool IsCracked => Blows >= 4;
    }

    public enum Mouth
    {
        Shut,
        Roars,
        Tongue,
    }

    /// <summary>A pose of the closed box, out of which only two eyes look.</summary>
    /// <param name="Lift">How high the paws hold the box.</param>
    /// <param name="Gap">How far the lid is open.</param>
    /// <param name="Crank">Angle of the crank.</param>
    /// <param name="Legs">How far the paws hang down in the air.</param>
    /// <param name="LooksDown">Whether the eyes look down at the hero before the box.</param>
    public readonly record struct Shut(
        double Lift,
        double Gap,
        double Crank,
        bool IsBlinking = false,
        bool Glows = false,
        double Legs = 0,
        bool LooksDown = false
    );

    static readonly Look golden = new(Violet, Gold, Ember, Straw, Cream, Straw);
    static readonly Look nightly = new(Stage, Berry, Violet, Cream, Petal, Cream);

    static readonly (string Name, Shut Shut)[] boxes =
    [
        ("hidden", new(5, 4, 0)),
        ("hidden-2", new(4, 4, 0)),
        ("blink", new(5, 4, 0, IsBlinking: true)),
        ("look", new(5, 8, 0, LooksDown: true)),
        ("peek", new(5, 7, 60)),
        ("tick-1", new(5, 4, 90)),
        ("tick-2", new(4, 3, 180)),
        ("tick-3", new(5, 4, 270)),
        ("jump", new(6, 5, 180, Legs: 4)),
        ("fall", new(6, 8, 60, Legs: 2)),
        ("land", new(1, 3, 120)),
        ("alert", new(5, 7, 0, Glows: true)),
        ("alert-2", new(4, 5, 180, Glows: true)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (sheet, whole, bars) in new[] { ("wind_up_lord", golden, 4), ("wind_up_lord_hard", nightly, 5) })
        {
            foreach (var (name, shut) in boxes)
                Add(name, look => Closed(shut, look));
            Add("rise", look => Roaring(8, (26, -49), look));
            Add("attack", look => Roaring(20, (29, -54), look));
            Add("tower", look => Roaring(30, (33, -73), look));
            Add("strike", look => Roaring(5, (39, -7), look));
            for (var frame = 0; frame < 4; frame++)
            {
                var phase = 10 + frame * 30;
                Add($"weak-{frame + 1}", look => Hanging(phase, look));
            }
            Add("hit", Struck);
            for (var turn = 0; turn < 4; turn++)
            {
                var crank = turn * 90;
                Add($"sway-{turn + 1}", look => Swaying(look, ToyMood.Dizzy, Mouth.Shut, crank));
            }
            Add("burst", look => Swaying(look, ToyMood.Hurt, Mouth.Roars));
            Add("toppled", look => Swaying(look, ToyMood.Dead, Mouth.Tongue, hasCrown: false));

            void Add(string pose, Func<Look, Picture> draw)
            {
                album.Add($"{sheet}/{pose}", () => draw(whole));
                Wounds.Add(
                    album,
                    sheet,
                    pose,
                    bars,
                    blows => draw(whole with { Blows = blows, IsTired = blows == bars - 1 })
                );
            }
            // his box with its golden rim, his mane, and his crown
            Whirl.Add(album, sheet, 27, 60, (whole.Box, 0.36), (whole.Trim, 0.48), (whole.Mane, 0.82), (Gold, 1));
            album.Add($"{sheet}/cog", () => Air.Bits([".2.2.", "23332", ".303.", "23322", ".2.1."], whole.Trim));
            album.Add($"{sheet}/wheel", () => Cog.Wheel(Steel));
            album.Add($"{sheet}/spring", Loose);
            album.Add($"{sheet}/crown", () => Fallen(whole.Crown));
            album.AddDust(sheet, Path, 1.6);
            album.Add($"{sheet}/screw", () => Air.Bits(["343", ".2.", ".1."], Steel));
            album.Add($"{sheet}/tuft", () => Air.Bits([".33.", "3322", ".21."], whole.Mane));
        }
        album.Add("wind_up_lord_shadow/shadow", () => Picture.Shadow(88, 18, 44, 9, 36, 7).At(44, 11));
        ToyFrog.AddAs(album, "crowned_frog", new(Violet, Petal, Gold, HasCrown: true));
    }

    static Figure Stand() => Standing(144, 152, 134);

    static Picture Closed(Shut shut, Look look)
    {
        var fig = Stand();
        // The legs show only while the box is in the air.
        if (shut.Legs > 0)
            foreach (var side in Sides)
                fig.Part(Tube((side * 17, -8, 5), (side * 18, -5, 5)), look.Paw);
        WindUpBox.PaintPaws(fig, look, shut.Legs > 0 ? 1 : 0);
        WindUpBox.Paint(fig, look, shut.Lift, shut.Crank, shut.Glows);
        WindUpBox.PaintLid(fig, look, shut);
        return fig.Image();
    }

    /// <param name="spring">How far the spring is stretched out of the box.</param>
    /// <param name="paw">Position of the right paw.</param>
    static Picture Roaring(double spring, (double X, double Y) paw, Look look)
    {
        var fig = Stand();
        WindUpBox.PaintOpenLid(fig, look, 3);
        WindUpBox.PaintPaws(fig, look, 1);
        WindUpBox.PaintOpening(fig, look, 3);
        PaintSpring(fig, 9, Max(2, (int)(spring / 4)), (0, -43), (0, -43 - spring));
        WindUpBox.Paint(fig, look, 3, 0, glows: true);
        PaintLion(fig, 0, -53 - spring, look, ToyMood.Angry, Mouth.Roars);
        var isOnGround = paw.Y > -20;
        // The arms rise over the lion's head, or reach down to the ground.
        foreach (var side in Sides)
        {
            var (x, y) = (side * paw.X, paw.Y);
            fig.Part(
                isOnGround
                    ? Tube((side * 17, -43, 3.2), (side * 34, -41, 3.4), (x, y - 4, 3.4))
                    : Tube((side * 17, -43, 3.2), (side * (paw.X - 2), y + 3, 3.4)),
                look.Mane,
                contact: 1
            );
            fig.Part(Ellipse(x, y, 5.6, 5.2), look.Paw, contact: 1);
            // Claws point to where the paw strikes.
            var claws = isOnGround ? 1 : -1;
            foreach (var claw in new[] { -3.8, 0, 3.8 })
                fig.Part(
                    Tube((x + claw, y + claws * 3.8, 1.5), (x + claw * 1.15, y + claws * 7.6, 0.8)),
                    Cream,
                    light: 0.3
                );
        }
        return fig.Image();
    }

    /// <summary>The Wind-up Lord hanging out of his box, because the spring is worn out.</summary>
    /// <param name="phase">How far the stars around his head have circled.</param>
    static Picture Hanging(double phase, Look look)
    {
        var fig = Stand();
        PaintEmptyBox(fig, look);
        PaintSpring(fig, 4.6, 14, (5, -42), (5, -55), (-4, -65), (-19, -65), (-29, -55), (-30, -40));
        PaintLion(fig, -29, -22, look, ToyMood.Dizzy, Mouth.Tongue, hasCrown: false);
        PaintCrown(fig, -31, -34.4, look.Crown, 0.9);
        fig.DizzyStars(-29, -49, 15, phase);
        PaintTiredPaw(fig, look);
        return fig.Image();
    }

    static Picture Struck(Look look)
    {
        var fig = Stand();
        PaintEmptyBox(fig, look);
        PaintSpring(fig, 5.4, 6, (4, -42), (5, -49), (1, -55), (-8, -57));
        PaintLion(fig, -13, -50, look, ToyMood.Hurt, Mouth.Shut);
        PaintTiredPaw(fig, look);
        return fig.Image();
    }

    /// <summary>The exhausted Wind-up Lord, swaying high up on his spring.</summary>
    static Picture Swaying(Look look, ToyMood mood, Mouth mouth, double crank = 0, bool hasCrown = true)
    {
        var fig = Stand();
        WindUpBox.PaintOpenLid(fig, look, 0);
        WindUpBox.PaintPaws(fig, look, 1);
        WindUpBox.PaintOpening(fig, look, 0);
        PaintSpring(fig, 7, 8, (0, -41), (0, -75));
        WindUpBox.Paint(fig, look, 0, crank);
        PaintLion(fig, 0, -85, look, mood, mouth, hasCrown);
        return fig.Image();
    }

    static Picture Loose()
    {
        var fig = new Figure(16, 16, origin: (8, 8));
        PaintSpring(fig, 3.4, 4, (0, -6), (0, 6));
        return fig.Image().At(8, 8);
    }

    static Picture Fallen(Ramp ramp)
    {
        var fig = new Figure(28, 24, origin: (14, 14));
        PaintCrown(fig, 0, 0, ramp);
        return fig.Image().At(14, 12);
    }

    static void PaintEmptyBox(Figure fig, Look look)
    {
        WindUpBox.PaintOpenLid(fig, look, 0);
        WindUpBox.PaintPaws(fig, look, 2);
        WindUpBox.PaintOpening(fig, look, 0);
        WindUpBox.Paint(fig, look, 0, 200);
    }

    static void PaintTiredPaw(Figure fig, Look look)
    {
        // an arm and its paw, which holds on to the rim
        fig.Part(Tube((16, -41, 3), (22, -36, 3.2)), look.Mane, contact: 1);
        fig.Part(Ellipse(23, -34, 4.8, 4.4), look.Paw, contact: 1);
    }
}
