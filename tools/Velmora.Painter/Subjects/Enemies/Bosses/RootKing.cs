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
            SleepMarks.AddSnores(album, sheet);
        }
        album.Add("root_king_shadow/shadow", () => Picture.Shadow(112, 24, 56, 12, 50, 9).At(56, 16));
        album.Add("root_king_shadow/long", FelledKing.Shadow);
    }

    static Picture Draw(Pose pose, Look look)
    {
        var fig = Standing(184, 168, 150);
        var top = -72 + pose.Dip;
        RootKingHair.Paint(fig, top, look);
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

    static void PaintRoots(Figure fig, bool digIn, Ramp bark)
    {
        foreach (var (x, end) in new[] { (-27, -36), (27, 36), (-15, -18), (15, 19), (0, 1) })
            fig.Part(Tube((x, -14, 5.4), (end + (digIn ? 3 * Sign(x) : 0), Abs(x) > 20 ? -5 : -2, 4)), bark);
    }

    static void PaintArms(Figure fig, Pose pose, Look look)
    {
        RootKingArms.Paint(fig, pose.Left, -1, pose.Dip, look);
        RootKingArms.Paint(fig, pose.Right, 1, pose.Dip, look);
    }
}
