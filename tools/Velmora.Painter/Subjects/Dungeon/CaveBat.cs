namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// An enemy: a bat that hovers and never stops flapping. Its wings cast a shadow that flaps with them.
/// </summary>
sealed class CaveBat : ISubjects
{
    enum Mood
    {
        Calm,
        Hunting,
        Furious,
        Hurt,
    }

    /// <summary>
    /// The joints of the right wing, measured from the body's middle: an arm to elbow and tip, and the skin between the
    /// fingers.
    /// </summary>
    readonly record struct Wing(
        (double X, double Y) Elbow,
        (double X, double Y) Tip,
        params (double X, double Y)[] Fingers
    )
    {
        public static readonly Wing Spread = new((14, -9), (28, -5), (26, 4), (21, 1), (17, 8), (12, 4));
        public static readonly Wing Half = new((13.5, -6), (28, 1), (24, 8), (19.5, 4), (15.5, 10), (11, 6));
        public static readonly Wing Down = new((13, -4), (25, 9), (20, 12), (16, 8), (13, 12), (9, 8));
        public static readonly Wing High = new((9, -15), (15, -27), (20, -18), (17, -13), (18, -6), (12, -5));
        public static readonly Wing Struck = new((14, -13), (26, -20), (27, -9), (21, -10), (20, -2), (13, -2));
        public static readonly Wing Limp = new((13, 3), (24, 13), (18, 14), (16, 9), (11, 13), (9, 8));

        /// <summary>
        /// Folded to the body's width. Spread, they would seem to grow on the hero who steps before them.
        /// </summary>
        public static readonly Wing Folded = new((13.5, 0), (14, 10), (12, 14), (10, 11), (8, 14), (6, 10));
    }

    readonly record struct Pose(Wing Wing, double Lift = 0, Mood Mood = Mood.Calm);

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["up"] = new(Wing.Spread),
        ["level"] = new(Wing.Half, 1),
        ["down"] = new(Wing.Down, 3),
        ["hunt-up"] = new(Wing.Spread, Mood: Mood.Hunting),
        ["hunt-level"] = new(Wing.Half, 2, Mood.Hunting),
        ["hunt-down"] = new(Wing.Down, 4, Mood.Hunting),
        ["threaten"] = new(Wing.High, 5, Mood.Furious),
        ["snap"] = new(Wing.Struck, -3, Mood.Furious),
        ["hurt"] = new(Wing.Limp, -3, Mood.Hurt),
        ["dead"] = new(Wing.Folded, -12, Mood.Hurt),
    };

    static readonly Ramp[] furs = [Plum, Violet, Sky, Ember];
    static readonly Ramp[] linings = [Petal, Petal, Stage, Gold];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("cave_bat", (pose, depth) => Draw(poses[pose], depth), [.. poses.Keys]);
        foreach (var (name, reach) in new[] { ("up", 15.0), ("level", 13), ("down", 9) })
            album.Add($"cave_bat_shadow/{name}", () => Picture.Shadow(32, 8, 16, 4, reach, 3.4).At(16, 4));
    }

    static Picture Draw(Pose pose, int depth)
    {
        var fig = Build.Rest.Figure();
        var fur = furs[depth];
        var lining = linings[depth];
        var y = -24 - pose.Lift;
        foreach (var side in Sides)
            PaintWing(fig, pose.Wing, fur, side, y);
        foreach (var side in Sides)
            // ears
            fig.Part(
                Polygon([(side * 3, y - 8), (side * 12, y - 22), (side * 13, y - 4)], 2.5),
                fur,
                patches: [(Polygon([(side * 6, y - 8), (side * 11, y - 17), (side * 11, y - 5)]), lining)]
            );
        // the body with a tuft of fur at each cheek and a pale belly
        var body = fig.Part(
            Union(
                Ellipse(0, y, 12.4, 11.4, 2.2),
                Polygon([(-12, y + 1), (-15, y + 6), (-9, y + 7)], 1),
                Polygon([(12, y + 1), (15, y + 6), (9, y + 7)], 1)
            ),
            fur,
            patches: [(Ellipse(1, y + 6, 7.4, 5.4), Cream)],
            contact: 1
        );
        fig.Change(body, dot => (dot.Ramp, dot.Ramp == Cream ? Max(dot.Step, Base) : dot.Step));
        PaintFace(fig, pose.Mood, fur, y);
        foreach (var side in Sides)
            // feet
            fig.Part(Tube((side * 4, y + 11, 1.6), (side * 4.4, y + 13.4, 1.2)), fur);
        return fig.Image();
    }

    static void PaintWing(Figure fig, Wing wing, Ramp fur, int side, double y)
    {
        (double X, double Y) At((double X, double Y) point) => (side * point.X, y + point.Y);
        var elbow = At(wing.Elbow);
        var tip = At(wing.Tip);
        var skin = fig.Part(
            Polygon([At((5, -3)), elbow, tip, .. wing.Fingers.Select(At), At((5, 5))], 1.5),
            fur,
            light: -0.1
        );
        foreach (var finger in new[] { wing.Fingers[0], wing.Fingers[2] })
            fig.Stroke([(elbow.X, elbow.Y + 1), At(finger)], fur, Shade, 0.5, skin);
        var shoulder = At((6, -2));
        fig.Part(Tube((shoulder.X, shoulder.Y, 2.2), (elbow.X, elbow.Y, 1.7), (tip.X, tip.Y, 1)), fur);
    }

    static void PaintFace(Figure fig, Mood mood, Ramp fur, double y)
    {
        if (mood == Mood.Hurt)
        {
            fig.Stamp(-7, y - 3, ["CC....CC", "..C..C..", "CC....CC"]);
            fig.Stamp(-2, y + 5, [".KK.", "K..K"]);
            return;
        }
        // eyes
        foreach (var x in new[] { -4.6, 6.4 })
        {
            fig.Fill(Ellipse(x, y - 0.6, 3.8, 4), Gold, Light);
            fig.Fill(Ellipse(x + 0.4, y - 0.2, 2, 2.7), Ink, Line);
            fig.Stamp(x - 1.4, y - 3, ["WW", "W."]);
        }
        // brows
        if (mood != Mood.Calm)
            foreach (var side in Sides)
            {
                fig.Fill(Polygon([(side, y - 2.4), (side * 10, y - 7), (side * 10, y - 3.6)]), fur, Shade);
                fig.Stroke([(side, y - 1.8), (side * 9, y - 4.6)], fur, Line, 0.7);
            }
        // nose and mouth; a furious bat shows both teeth
        fig.Stamp(0, y + 2, ["kk"]);
        if (mood != Mood.Furious)
        {
            fig.Stamp(-2, y + 4, ["K....K", ".KKKK.", ".W...."]);
            return;
        }
        fig.Fill(Ellipse(1, y + 7, 4.6, 3.4), Berry, Line);
        fig.Fill(Ellipse(1, y + 9, 2.6, 1.2), Berry, Base);
        fig.Stamp(-3, y + 4, ["WW...WW", "W.....W"]);
    }
}
