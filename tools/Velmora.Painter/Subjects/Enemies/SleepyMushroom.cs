namespace Velmora.Painter.Subjects.Enemies;

/// <summary>
/// An enemy: a mushroom with a nightcap, whose tip hangs when it sleeps and stands up when it is awake.
/// </summary>
sealed class SleepyMushroom : ISubjects
{
    enum Face
    {
        Asleep,
        Awake,
        Wide,
        Tired,
        Hurt,
    }

    /// <param name="Rx">Half the body's width.</param>
    /// <param name="Ry">Half the body's height.</param>
    /// <param name="Cap">The y of the cap's brim.</param>
    /// <param name="Half">Half the cap's width.</param>
    /// <param name="Tip">The cap's tip, which bends to the side.</param>
    /// <param name="Dome">The cap's height.</param>
    readonly record struct Pose(
        double Rx,
        double Ry,
        double Cap,
        double Half,
        (double X, double Y, double Radius)[] Tip,
        Face Face,
        double Dome = 8.6,
        double Up = 0,
        double Feet = 0
    );

    // csharpier-ignore
    static readonly (string Name, Pose Pose)[] poses =
    [
        ("asleep", new(11, 7.8, -14, 16.4, [(5, -22, 7), (13, -23.4, 4.2), (18.4, -18.6, 2.4)], Face.Asleep)),
        ("asleep-2", new(11.4, 7.4, -13, 16.8, [(5, -20.6, 7), (13, -22, 4.2), (18.8, -16.6, 2.4)], Face.Asleep)),
        ("awake", new(9.4, 10, -20, 14.6, [(2, -26, 7), (5, -33, 4.2), (10, -36.4, 2.3)], Face.Awake, Feet: 4.6)),
        ("startled", new(8.6, 10.8, -21.6, 13.8, [(1, -28, 7), (1, -36, 4.2), (1, -42, 2.3)], Face.Wide, Feet: 4.2)),
        ("crouch", new(10.8, 8.4, -16, 16, [(3, -22, 7), (9, -27, 4.2), (15, -28, 2.3)], Face.Awake, Feet: 6)),
        ("jump", new(8.8, 10.6, -21, 15.8, [(0, -26, 8), (2, -32, 5), (6, -37, 2.4)], Face.Wide, Up: 9, Feet: 4.6)),
        ("land", new(11.6, 7.6, -13.6, 17, [(5, -19.6, 7), (13.5, -20.6, 4.4), (19, -15.6, 2.4)], Face.Tired, 7.4, Feet: 7.4)),
        ("hurt", new(10.6, 8.2, -15, 16, [(4, -22, 7), (12, -25, 4), (17, -24, 2.3)], Face.Hurt)),
        ("flat", new(18, 5, -11, 22, [(5, -13, 5), (14, -14, 3.6), (22, -9, 2.4)], Face.Asleep, 3)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
            album.Add($"sleepy_mushroom/{name}", () => Draw(pose));
        album.Add("sleepy_mushroom", Nightcap, "nightcap", "nightcap-2", "nightcap-small", "nightcap-last");
        SporeRing.AddTo(album);
        Characters.SleepMarks.AddSnores(album, "sleepy_mushroom");
    }

    static Picture Draw(Pose pose)
    {
        var fig = Standing(64, 64, 56);
        var cap = pose.Cap;
        var half = pose.Half;
        fig.Dy = -pose.Up;
        // feet, which a sleeper hides under the body
        if (pose.Feet > 0)
            foreach (var side in Sides)
                fig.Part(Ellipse(side * pose.Feet, pose.Up > 0 ? 0.4 : -1.6, 3.6, 2.3), Cream, light: -0.1);
        fig.Part(Ellipse(0, -pose.Ry, pose.Rx, pose.Ry, 2.3), Cream, light: 0.12);
        var dome = Union(
            Within(Ellipse(0, cap + 1, half, pose.Dome + 3.4, 2.3), Box(-30, -70, 30, cap + 2.4)),
            Tube(pose.Tip)
        );
        Patch Spot(double x, double y, double rx, double ry) => (Ellipse(x, cap + y, rx, ry), Petal, 1);
        // the dark under the cap, then the cap with its spots
        fig.Part(Ellipse(0, cap + 2.2, half - 0.4, 2.9, 2.6), Violet, light: -0.5, contact: 2);
        fig.Part(
            dome,
            Violet,
            patches:
            [
                Spot(-9.4, -2.4, 2.9, 2.4),
                Spot(0, -5.6, 3.6, 2.8),
                Spot(9.6, -1.4, 2.6, 2.2),
                Spot(-5, -9, 1.9, 1.4),
            ],
            contact: 1
        );
        // the bobble
        var (x, y, _) = pose.Tip[^1];
        var hangs = pose.Face is Face.Asleep or Face.Tired;
        fig.Part(Ellipse(x + (hangs ? 1.4 : 2.6), y + (hangs ? 3.6 : -0.4), 3.1), Gold);
        PaintFace(fig, pose.Face, Ceiling(cap + 7), isInAir: pose.Up > 0);
        return fig.Image();
    }

    /// <summary>
    /// The beaten mushroom's cap: it goes limp, and its bobble jumps off, beside the hero who may stand there by then.
    /// </summary>
    static Picture Nightcap(string pose)
    {
        var fig = Standing(80, 56, 55);
        var (half, high, x, y) = pose switch
        {
            "nightcap" => (21.0, 10.0, 18.0, -22.0),
            "nightcap-2" => (20, 8, 23, -27),
            "nightcap-small" => (15, 6, 27, -13),
            _ => (8, 4.4, 29, -3.4),
        };
        Patch Spot(double across, double rx) => (Ellipse(across * half, -high * 0.6, rx, high * 0.2), Petal, 1);
        // the limp cap and its bobble
        fig.Part(
            Union(
                Ellipse(0, -high * 0.36, half, high * 0.36, 2.4),
                Ellipse(half * 0.2, -high * 0.55, half * 0.6, high * 0.45)
            ),
            Violet,
            patches: [Spot(-0.55, 2.8), Spot(0.05, 3.4), Spot(0.6, 2.4)]
        );
        fig.Part(Ellipse(x, y, 3.1), Gold);
        return fig.Image();
    }

    static void PaintFace(Figure fig, Face face, double y, bool isInAir)
    {
        switch (face)
        {
            case Face.Asleep or Face.Tired:
                foreach (var eye in new[] { -8, 4 })
                    fig.Stamp(eye, y, ["K..K", ".KK."]);
                if (face == Face.Asleep)
                    fig.Stamp(-1, y + 3, ["rr"]);
                else
                    fig.Stamp(-2, y + 2, [".rr.", "rbbr"]);
                break;
            case Face.Hurt:
                fig.Stamp(-7, y - 1, ["KK..", "..KK", "KK.."]);
                fig.Stamp(3, y - 1, ["..KK", "KK..", "..KK"]);
                fig.Stamp(-1, y + 2, ["rr"]);
                break;
            default:
                foreach (var eye in new[] { -6, 2 })
                    fig.Stamp(eye, y - 1, SeedShooter.Eye);
                fig.Stamp(-1, y + 5, face == Face.Wide ? ["rr", "rr"] : ["rr"]);
                break;
        }
        // cheeks
        var (cheek, down) = isInAir ? (7, 4) : (9, 2);
        fig.Stamp(-cheek, y + down, ["pp"]);
        fig.Stamp(cheek - 2, y + down, ["pp"]);
    }
}
