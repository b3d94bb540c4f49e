using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The boss of the Forest: an old tree stump. He can be hurt at the heart of sap in his mouth. His hard version is dead
/// wood under a crown of thorns.
/// </summary>
sealed class RootKing : ISubjects
{
    public sealed record Look(Ramp Bark, Ramp Hair, Ramp Moss, Ramp Iris, Ramp Cap, bool HasThorns = false)
    {
        /// <summary>Number of blows that the Root King has taken.</summary>
        public int Blows { get; init; }

        /// <summary>Whether the Root King looks tired, because the next blow beats him.</summary>
        public bool IsTired { get; init; }

        // What the Root King loses, blow by blow.
        public bool HasMushroom => Blows < 1;
        public bool IsCracked => Blows >= 2;
        public bool IsWithered => Blows >= 3;
        public bool HasWholeMoustache => Blows < 4;
        public bool IsSplit => Blows >= 5;
    }

    public enum Eyes
    {
        Angry,
        Wide,
        Glowing,
        Asleep,
        Squeezed,
        Crossed,

        /// <summary>The Root King looks at the hero at his feet, with a raised brow.</summary>
        Down,
    }

    public enum Mouth
    {
        Grins,
        Roars,
        Shut,
        Heart,
        StruckHeart,
    }

    /// <summary>The joints of an arm, measured from the middle of the Root King's foot.</summary>
    public readonly record struct Arm(
        (double X, double Y) Shoulder,
        (double X, double Y) Elbow,
        (double X, double Y) Hand,
        bool HasAcorn = false
    )
    {
        public Arm Mirrored => new((-Shoulder.X, Shoulder.Y), (-Elbow.X, Elbow.Y), (-Hand.X, Hand.Y), HasAcorn);
    }

    /// <param name="Dip">How far the Root King sinks.</param>
    /// <param name="DigsIn">Whether the roots spread into the ground.</param>
    /// <param name="Beat">Size of the heart.</param>
    /// <param name="Cracks">Number of cracks through which light breaks, up to 3.</param>
    public sealed record Pose(
        Arm Left,
        Arm Right,
        Eyes Eyes,
        Mouth Mouth,
        int Dip = 0,
        bool DigsIn = false,
        bool ArmsInFront = false,
        double Beat = 1,
        int Cracks = 0
    )
    {
        public Pose(Arm right, Eyes eyes, Mouth mouth, int dip = 0)
            : this(right.Mirrored, right, eyes, mouth, dip) { }

        public Pose Mirrored => this with { Left = Right.Mirrored, Right = Left.Mirrored };
    }

    static readonly Look old = new(Wood, Leaf, Leaf, Gold, Berry);
    static readonly Look thorny = new(Soil, Berry, Violet, Berry, Violet, HasThorns: true);

    static readonly Arm hanging = new((36, -56), (50, -46), (51, -24));
    static readonly Arm thrown = new((36, -56), (58, -50), (64, -32));
    static readonly Arm aiming = new((36, -56), (58, -58), (66, -76));
    static readonly Arm raised = new((34, -60), (54, -76), (46, -102));
    static readonly Arm onGround = new((36, -52), (56, -40), (52, -8));
    static readonly Arm overhead = new((34, -60), (42, -78), (35, -100));
    static readonly Arm limp = new((35, -48), (52, -28), (58, -7));

    static readonly Pose throwing = new(aiming.Mirrored, thrown, Eyes.Angry, Mouth.Roars, -4);
    static readonly Pose ready = throwing with { Left = throwing.Left with { HasAcorn = true }, Dip = -1 };
    static readonly Pose sleep = new(limp, Eyes.Asleep, Mouth.Heart, 6);
    static readonly Pose frozen = new(thrown, Eyes.Wide, Mouth.StruckHeart);
    static readonly Pose tipping = new(aiming.Mirrored, raised, Eyes.Wide, Mouth.StruckHeart) { Cracks = 3 };
    static readonly Pose rest = new(new((-36, -56), (-50, -44), (-49, -26)), hanging, Eyes.Angry, Mouth.Grins);

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("rest", rest),
        ("rest-2", Lower(rest)),
        ("blink", rest with { Eyes = Eyes.Asleep }),
        ("look", rest with { Eyes = Eyes.Down, Mouth = Mouth.Shut, Dip = 2 }),
        ("alert", new(new((36, -58), (54, -60), (56, -42)), Eyes.Wide, Mouth.Shut, -3)),
        ("pluck", new(new((35, -58), (56, -72), (27, -88)), Eyes.Angry, Mouth.Shut, 2)),
        ("wind", new(new((34, -60), (54, -74), (44, -100), HasAcorn: true), Eyes.Angry, Mouth.Shut, 3)),
        ("throw", throwing),
        ("ready", ready),
        ("throw-left", throwing.Mirrored),
        ("ready-left", ready.Mirrored),
        ("spent", new(thrown, Eyes.Angry, Mouth.Roars, 2)),
        ("raise", new(raised, Eyes.Glowing, Mouth.Roars, -3)),
        ("gape", new(raised, Eyes.Glowing, Mouth.Heart, -1)),
        ("slam", new(onGround, Eyes.Glowing, Mouth.Heart, 7) { DigsIn = true, Beat = 1.1 }),
        ("tire", new(onGround, Eyes.Asleep, Mouth.Heart, 3) { DigsIn = true }),
        ("sleep", sleep),
        ("sleep-beat", sleep with { Beat = 1.18 }),
        ("sleep-low", sleep with { Dip = 8 }),
        ("sleep-low-beat", sleep with { Dip = 8, Beat = 1.18 }),
        ("hurt", new(new((36, -52), (56, -62), (62, -46)), Eyes.Squeezed, Mouth.StruckHeart, 4) { Beat = 1.12 }),
        ("wake", new(new((35, -54), (50, -40), (30, -22)), Eyes.Angry, Mouth.Shut) { ArmsInFront = true }),
        ("frozen", frozen),
        ("cracked", frozen with { Cracks = 1 }),
        ("cracked-2", frozen with { Cracks = 2 }),
        ("cracked-3", frozen with { Cracks = 3, Eyes = Eyes.Down }),
        ("tip", tipping),
        ("tip-2", tipping.Mirrored),
        ("felled", new(overhead, Eyes.Crossed, Mouth.StruckHeart) { Cracks = 3 }),
    ];

    /// <summary>The same pose after breathing out.</summary>
    static Pose Lower(Pose pose) =>
        pose with
        {
            Left = pose.Left with { Hand = (pose.Left.Hand.X, pose.Left.Hand.Y + 1) },
            Right = pose.Right with { Hand = (pose.Right.Hand.X, pose.Right.Hand.Y + 1) },
            Dip = pose.Dip + 1,
        };

    public void AddTo(Album album)
    {
        foreach (var (sheet, look, bars) in new[] { ("root_king", old, 4), ("root_king_hard", thorny, 6) })
        {
            foreach (var (name, pose) in poses)
            {
                album.Add($"{sheet}/{name}", () => Draw(pose, look));
                Wounds.Add(
                    album,
                    sheet,
                    name,
                    bars,
                    blows => Draw(pose, look with { Blows = blows, IsTired = blows == bars - 1 })
                );
            }
            album.Add($"{sheet}/lying", () => FelledKing.Draw(look with { Blows = bars - 1 }));
            var (bark, hair, cap) = (look.Bark, look.Hair, look.Cap);
            // his trunk with its moustache, the pale wood on top of it, and his mushroom with its white dots
            Whirl.Add(
                album,
                sheet,
                42,
                96,
                (bark, 0.36),
                (hair, 0.5),
                (bark, 0.64),
                (Path, 0.7),
                (cap, 0.82),
                (Cream, 0.87),
                (cap, 1)
            );
            album.Add($"{sheet}/leaf", () => Air.Leaf().Swapped((Leaf, look.Hair)));
            album.Add($"{sheet}/leaf-small", () => Air.SmallLeaf().Swapped((Leaf, look.Hair)));
            album.Add($"{sheet}/acorn", Acorns.Rolling);
            album.AddDust(sheet, Path, 1.6);
            album.Add($"{sheet}/sap", () => Air.Bits("YO", "Oo"));
            HeroMarks.AddSnores(album, sheet);
        }
        album.Add("root_king_shadow/shadow", () => Picture.Shadow(112, 24, 56, 12, 50, 9).At(56, 16));
        album.Add("root_king_shadow/long", FelledKing.Shadow);
    }

    static Picture Draw(Pose pose, Look look)
    {
        var fig = Standing(184, 168, 150);
        var top = -72 + pose.Dip;
        PaintHair(fig, top, look);
        PaintRoots(fig, pose.DigsIn, look.Bark);
        if (!pose.ArmsInFront)
            PaintArms(fig, pose, look);
        var trunk = RootKingTrunk.Paint(fig, top, pose.Dip, look);
        RootKingTrunk.PaintMushrooms(fig, top, look);
        RootKingFace.Paint(fig, pose, look);
        if (pose.ArmsInFront)
            PaintArms(fig, pose, look);
        RootKingTrunk.PaintCracks(fig, trunk, pose.Cracks, look);
        RootKingWounds.PaintCracks(fig, trunk, top, look);
        return fig.Image();
    }

    // ---- hair, roots, arms

    static void PaintHair(Figure fig, double top, Look look)
    {
        fig.Crown(
            [(-20, top - 12, 19, 15), (8, top - 17, 26, 15), (24, top - 8, 16, 13), (-26, top - 3, 13, 13)],
            look.Hair,
            seed: 3
        );
        if (look.IsWithered)
            RootKingWounds.Wither(fig, top, look);
        if (look.HasThorns)
            PaintCrownOfThorns(fig, top);
        else
            PaintFlowers(fig, top, look.IsWithered);
    }

    static void PaintCrownOfThorns(Figure fig, double top)
    {
        foreach (var (x, y, turn) in new[] { (-30, -20, -40), (-12, -30, -14), (10, -33, 8), (30, -22, 38) })
        {
            var tip = OnEllipse(x, top + y, 14, 14, turn - 90);
            fig.Part(Polygon([(x - 4, top + y + 8), tip, (x + 4, top + y + 8)], 1.5), Cream);
        }
    }

    /// <summary>Paints the flowers in the Root King's hair. None are left on the withered side.</summary>
    static void PaintFlowers(Figure fig, double top, bool isWithered)
    {
        if (!isWithered)
            foreach (var (x, y) in new[] { (-24, -14), (-30, -9), (-19, -9) })
                PaintFlower(x, y, Cream);
        PaintFlower(-2, -17, Petal);

        void PaintFlower(double x, double y, Ramp petals) =>
            fig.Stamp(x - 1, top + y - 1, [".w.", "wyw", ".w.", ".l.", ".l."], new() { ['w'] = (petals, Light) });
    }

    static void PaintRoots(Figure fig, bool digIn, Ramp bark)
    {
        foreach (var (x, end) in new[] { (-27, -36), (27, 36), (-15, -18), (15, 19), (0, 1) })
            fig.Part(Tube((x, -14, 5.4), (end + (digIn ? 3 * Sign(x) : 0), Abs(x) > 20 ? -5 : -2, 4)), bark);
    }

    static void PaintArms(Figure fig, Pose pose, Look look)
    {
        PaintArm(fig, pose.Left, -1, pose.Dip, look);
        PaintArm(fig, pose.Right, 1, pose.Dip, look);
    }

    /// <summary>
    /// Paints an arm from the shoulder to the wrist: a bent branch that grows thicker towards the fist, with two long
    /// seams in its bark and a knot at the elbow.
    /// </summary>
    static void PaintBranch(
        Figure fig,
        (double X, double Y) shoulder,
        (double X, double Y) elbow,
        (double X, double Y) wrist,
        Look look
    )
    {
        var above = Between(elbow, shoulder);
        var below = Between(elbow, wrist);
        var branch = fig.Part(
            Tube(
                (shoulder.X, shoulder.Y, 7.4),
                (above.X, above.Y, 7.4),
                (below.X, below.Y, 7.8),
                (wrist.X, wrist.Y, 8.4)
            ),
            look.Bark
        );
        foreach (var side in Sides)
        {
            (double X, double Y)[] seam =
            [
                .. new[] { shoulder, above, below, wrist }.Select(joint =>
                    (joint.X + side * 2.6, joint.Y + side * 1.4)
                ),
            ];
            fig.Stroke(seam.Select(point => (point.X - 1, point.Y)), look.Bark, Light, only: branch);
            fig.Stroke(seam, look.Bark, Line, only: branch);
        }
        var (x, y) = ((above.X + below.X) / 2, (above.Y + below.Y) / 2);
        fig.Fill(Ellipse(x, y, 4, 3.4), look.Bark, Line, branch);
        fig.Fill(Ellipse(x, y, 2.8, 2.2), look.Bark, Light, branch);

        static (double X, double Y) Between((double X, double Y) from, (double X, double Y) to) =>
            (from.X + (to.X - from.X) * 0.35, from.Y + (to.Y - from.Y) * 0.35);
    }

    public static void PaintArm(Figure fig, Arm arm, int side, int dip, Look look)
    {
        PaintBranch(fig, (arm.Shoulder.X, arm.Shoulder.Y + dip), arm.Elbow, arm.Hand, look);
        var (x, wrist) = arm.Hand;
        var pointsUp = wrist < arm.Elbow.Y - 6;
        var fist = wrist + (pointsUp ? -7 : 7);
        PaintFist(fig, x, fist, pointsUp, look.Bark);
        PaintCuff(fig, x, wrist, look.Moss);
        if (look.HasThorns)
            PaintThorn(fig, arm.Elbow, side);
        if (arm.HasAcorn)
            Acorns.Paint(fig, x, fist - 13);
    }

    static void PaintFist(Figure fig, double x, double y, bool pointsUp, Ramp bark)
    {
        var fist = fig.Part(Box(x - 9, y - 6.5, x + 9, y + 6.5, 4), bark, contact: 1);
        // Two gaps divide the fist into three fingers.
        var gaps = fig.Mask((i, j) => (pointsUp ? y - j : j - y) > -3 && Abs(Abs(i - x) - 3) < 0.6);
        fig.Shade(fist & gaps, Line);
        // Each finger is lit along its left side.
        var middle = pointsUp ? y - 2 : y;
        var lights = fig.Mask((i, j) => Abs(j - middle) < 3 && Mod(i - x + 8, 6) is > 0 and < 2.4);
        fig.Shade(fist & lights, Light);
    }

    /// <summary>Paints the moss around a wrist.</summary>
    static void PaintCuff(Figure fig, double x, double wrist, Ramp moss) =>
        fig.Part(
            Union(Ellipse(x - 5, wrist, 6, 4.4), Ellipse(x + 5, wrist, 6, 4.4), Ellipse(x, wrist - 1, 7, 4.4)),
            moss,
            contact: 1
        );

    static void PaintThorn(Figure fig, (double X, double Y) elbow, int side)
    {
        var (x, y) = elbow;
        fig.Part(Polygon([(x + side * 4, y - 6), (x + side * 15, y - 10), (x + side * 7, y + 2)], 1.5), Cream);
    }
}
