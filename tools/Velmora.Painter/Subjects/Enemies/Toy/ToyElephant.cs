/*
 * Registers the toy_robot pictures: one per entry of a pose table, plus dust and two bubbles.
 * AddTo hands the album a callback for each pose, and Draw turns that pose into a figure, painting
 * from back to front: ears, legs, body, lamp, head, trunk, then any spring or stars. One vertical
 * offset, taken from the pose's lift, is passed to the head and trunk helpers, so these rise with
 * the body while the feet stay on the ground.
 */
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>
/// An enemy: a robot elephant with dishes as ears and a hose as its trunk. Its lamp is red while it is dangerous.
/// </summary>
sealed class ToyElephant : ISubjects
{
    /// <param name="Ears">How far the ears are spread.</param>
    /// <param name="Lift">How far the body is above the feet.</param>
    /// <param name="Stars">How far the stars around a dizzy elephant's head have circled.</param>
    sealed record Pose(
        Trunk Trunk,
        ToyMood Mood = ToyMood.Calm,
        double Ears = 0,
        double Lift = 0,
        double Wide = 1,
        double Tall = 1,
        double? Stars = null
    )
    {
        /// <summary>Whether the lamp warns of an attack. Once the elephant has landed, the danger is over.</summary>
        public bool IsAlert => Mood == ToyMood.Angry && Trunk == raised;

        /// <summary>
        /// Selects the toppled figure and the loose spring in Draw; the crossed-out eyes come from
        /// the mood itself.
        /// </summary>
        public bool IsBroken => Mood == ToyMood.Dead;
    }

    /// <summary>The trunk: the places of the hose's rings, and the position of its mouth on the last ring.</summary>
    sealed record Trunk(double Mouth, params (double X, double Y)[] Rings);

    /// <summary>
    /// Rings run from the root to the tip, because PaintTrunk narrows them in that order and puts
    /// the mouth on the last. The trunks must stay above the pose table: static fields initialise
    /// in textual order, so poses built earlier would hold null trunks.
    /// </summary>
    static readonly Trunk down = new(1, (0, -25.4), (0, -21.6), (0.4, -18), (1.6, -14.6), (4.2, -12.4));
    static readonly Trunk limp = new(1, (0, -25.4), (-0.6, -21.6), (-2, -18), (-4.4, -15), (-6.6, -12));
    static readonly Trunk ahead = new(1, (0, -25), (0, -21.4), (0, -18.2), (0, -15.4));
    /// <summary>
    /// IsAlert compares against this instance. Record equality compares the ring arrays by
    /// reference, so another trunk with the same numbers would not light the lamp. The mouth offset
    /// is negative because this tip points up: -30.6 - 1.2 puts the mouth at -31.8.
    /// </summary>
    static readonly Trunk raised = new(
        -1.2,
        (0, -25.4),
        (1, -21.8),
        (5.4, -20.4),
        (9.6, -22.6),
        (12.4, -26.4),
        (13.4, -30.6)
    );

    /// <summary>
    /// Wide and Tall move in opposite directions, so a squashed body also spreads, as in the stomp
    /// with 1.14 and 0.84.
    /// </summary>
    static readonly (string Name, Pose Pose)[] poses =
    [
        ("asleep", new(limp, ToyMood.Asleep)),
        ("asleep-2", new(limp, ToyMood.Asleep, Wide: 1.02, Tall: 0.97)),
        ("rest", new(down)),
        ("settle", new(down, Wide: 1.02, Tall: 0.98)),
        ("alert", new(raised, ToyMood.Angry, Ears: 2)),
        ("alert-2", new(raised, ToyMood.Angry, Ears: 3.4, Wide: 0.98, Tall: 1.03)),
        ("crouch", new(raised, ToyMood.Angry, Ears: 1, Wide: 1.08, Tall: 0.9)),
        ("jump", new(raised, ToyMood.Angry, Lift: 5)),
        ("stomp", new(ahead, ToyMood.Angry, Ears: 3, Wide: 1.14, Tall: 0.84)),
        ("hurt", new(raised, ToyMood.Hurt, Wide: 0.88, Tall: 1.1)),
        ("dizzy-1", new(down, ToyMood.Dizzy, Stars: 10)),
        ("dizzy-2", new(down, ToyMood.Dizzy, Stars: 50)),
        ("dizzy-3", new(down, ToyMood.Dizzy, Stars: 90)),
        ("dead", new(limp, ToyMood.Dead)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
            album.Add($"toy_robot/{name}", () => Draw(pose));
        album.AddDust("toy_robot");
        album.Add("toy_robot/bubble", () => Air.Bits(".SSS.", "SW..S", "S...S", "S...S", ".SSS."));
        album.Add("toy_robot/bubble-small", () => Air.Bits(".S.", "S.S", ".S."));
    }

    static Picture Draw(Pose pose)
    {
        // A broken elephant is tilted about a point left of its centre and ignores Wide and Tall.
        var fig = pose.IsBroken
            ? Standing(88, 88, 76, tilt: -14, pivot: (-8, 0))
            : Standing(88, 88, 76, wide: pose.Wide, tall: pose.Tall);
        // Y grows downwards, so a lift of 5 becomes an offset of -5.
        var up = -pose.Lift;
        foreach (var side in Sides)
        {
            // Spreading the ears also raises them: at 3.4 the right one moves from (17.4, -27) to
            // (20.8, -29.04).
            var (x, y) = (side * (17.4 + pose.Ears), -27 + up - pose.Ears * 0.6);
            fig.Part(
                Ellipse(x, y, 7.2, 9.2, 2.3),
                Steel,
                glossy: true,
                patches: [(Ellipse(x + side * 0.4, y + 0.4, 4.4, 6.2, 2.2), Ember)]
            );
        }
        foreach (var side in Sides)
        {
            // During a jump, the feet hang closer together.
            var foot = side * (pose.Lift > 0 ? 6.6 : 7.6);
            // Only the top of the leg follows the body, so the leg stretches in a jump: with a
            // lift of 5 it runs from -15 to -5 instead of from -10.
            fig.Part(Tube((side * 7, -10 + up, 4.6), (foot - side * 0.2, -5, 4.6)), Steel, light: -0.2);
            fig.Part(Pillow(foot - 6.8, -7, foot + 6.8, 0.2, 3.4), Ember, contact: 1);
        }
        // the body, and above it the lamp on its pole
        fig.Part(Pillow(-13, -22 + up, 13, -6.2 + up, 4.2), Steel, glossy: true, contact: 1);
        fig.Part(Tube((0, -38 + up, 0.9), (0, -44 + up, 0.9)), Steel);
        fig.Part(Ellipse(0, -46.4 + up, 3), pose.IsAlert ? Berry : Plum, glossy: true);
        PaintHead(fig, pose.Mood, up);
        PaintTrunk(fig, pose.Trunk, up);
        // a loose spring
        if (pose.IsBroken)
            fig.Part(Tube((-5, -40, 1), (-7, -44, 1), (-4, -46, 1), (-7, -49, 1)), Gold, glossy: true);
        // Null means no stars; a phase of zero would still draw them.
        if (pose.Stars is { } phase)
            fig.DizzyStars(0, -46 + up, 13, phase);
        return fig.Image();
    }

    static void PaintHead(Figure fig, ToyMood mood, double up)
    {
        // Kept as a shape because the seam's box is wider than the head and has to be cut to its
        // outline.
        var head = Pillow(-14.4, -39 + up, 14.4, -17.4 + up, 4);
        fig.Part(head, Steel, glossy: true, contact: 1);
        // a seam and two rivets
        fig.Mark(Within(head, Box(-20, -36.4 + up, 20, -35.4 + up)), Steel, Shade);
        foreach (var side in Sides)
            fig.StampMiddle(side * 11, -21.4 + up, ["S"]);
        foreach (var side in Sides)
            PaintLamp(fig, side * 7.6, -29.6 + up, side, mood);
    }

    /// <summary>Paints an eye, which is a lamp.</summary>
    static void PaintLamp(Figure fig, double x, double y, int side, ToyMood mood)
    {
        switch (mood)
        {
            case ToyMood.Asleep:
                fig.Part(Ellipse(x, y, 4.4), Steel, flat: Shade);
                fig.Mark(Tube((x - 3, y + 1, 0.6), (x + 3, y + 1, 0.6)), Steel, Line);
                break;
            case ToyMood.Hurt or ToyMood.Dizzy or ToyMood.Dead:
                fig.Part(Ellipse(x, y, 4.6), Ink, flat: Shade, outline: Ink);
                // The hurt eyes mirror each other, so both chevrons point towards the trunk.
                fig.StampMiddle(
                    x,
                    y,
                    mood switch
                    {
                        ToyMood.Hurt => side > 0 ? ["..WW", "WW..", "..WW"] : ["WW..", "..WW", "WW.."],
                        ToyMood.Dead => ["W.W", ".W.", "W.W"],
                        _ => ["WWW.", "..W.", "W.W.", "WWW."],
                    }
                );
                break;
            // Calm lands here too, with a gold lamp and a taller pupil than the angry one.
            default:
                var isAngry = mood == ToyMood.Angry;
                fig.Part(Ellipse(x, y, 4.6), isAngry ? Berry : Gold, flat: isAngry ? Base : Light, outline: Ink);
                fig.StampMiddle(x + 0.5, y + 0.5, isAngry ? ["KK", "KK"] : ["KK", "KK", "KK"]);
                fig.StampMiddle(x - 1.6, y - 2, ["W"]);
                // The brow's inner end is lower than its outer end on both sides, which makes the
                // frown.
                if (isAngry)
                    fig.Mark(Tube((x - side * 4.6, y - 2.2, 1.2), (x + side * 3.6, y - 5, 1.2)), Ink);
                break;
        }
    }

    static void PaintTrunk(Figure fig, Trunk trunk, double up)
    {
        for (var ring = 0; ring < trunk.Rings.Length; ring++)
        {
            var (x, y) = trunk.Rings[ring];
            // Only the width shrinks, from 3.9 at the root to 2.65 on the sixth ring of the raised
            // trunk. Alternating light keeps neighbouring rings apart.
            fig.Part(
                Ellipse(x, y + up, 3.9 - 0.25 * ring, 3),
                Steel,
                glossy: true,
                light: ring % 2 == 0 ? 0.25 : 0.1,
                contact: ring == 0 ? 1 : 0
            );
        }
        // Needs at least one ring; an empty trunk would throw here.
        var (endX, endY) = trunk.Rings[^1];
        fig.Part(Ellipse(endX, endY + up + trunk.Mouth, 2.9, 1.7), Ember);
    }
}
