namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An enemy: an old cat's skull that hops on its jaw. At each depth something else grows on it.</summary>
sealed class CatSkull : ISubjects
{
    enum Mood
    {
        Calm,
        Hunting,
        Furious,
        Hurt,
    }

    /// <param name="Jaw">How far the jaw hangs open.</param>
    readonly record struct Pose(Build Build, Mood Mood = Mood.Calm, double Jaw = 2);

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["rest"] = new(Build.Rest),
        ["settle"] = new(Build.Settle),
        ["squash"] = new(Build.Squash, Jaw: 1),
        ["leap"] = new(Build.Stretch, Jaw: 7),
        ["hunt"] = new(Build.Rest, Mood.Hunting, 3),
        ["hunt-squash"] = new(Build.Squash, Mood.Hunting, 1),
        ["hunt-leap"] = new(Build.Stretch, Mood.Hunting, 8),
        ["threaten"] = new(Build.Rest, Mood.Furious, 11),
        ["snap"] = new(Build.Settle, Mood.Hunting, 1),
        ["hurt"] = new(Build.Rest, Mood.Hurt, 5),
        ["dead"] = new(Build.Squash, Mood.Hurt, 0),
    };

    public void AddTo(Album album) =>
        album.AddForEachDepth("cat_skull", (pose, depth) => Draw(poses[pose], depth), [.. poses.Keys]);

    static Picture Draw(Pose pose, int depth)
    {
        var fig = pose.Build.Figure();
        var bone = Depths.Bones[depth];
        var y = pose.Mood == Mood.Furious ? -19 : -17;
        PaintJaw(fig, pose, bone, y);
        var head = PaintHead(fig, pose, bone, y);
        foreach (var side in Sides)
            PaintEye(fig, pose, (bone, Depths.DeadEyes[depth]), head, side, 2.1 + side * 6.8, y);
        PaintMuzzle(fig, pose, bone, y);
        // The crack of an old wound.
        fig.Stroke([(-6, y - 13), (-3, y - 9), (-6, y - 6)], bone, Line, 0.5, head);
        PaintGrowth(fig, pose, depth, y);
        return fig.Image();
    }

    static void PaintJaw(Figure fig, Pose pose, Ramp bone, double y)
    {
        var jaw = y + 8 + pose.Jaw * 0.7;
        var raised = pose.Mood == Mood.Furious ? 2 : 0;
        fig.Part(
            Tube((-9, jaw - 2 - raised, 3.4), (-6, jaw + 3, 4), (8, jaw + 3, 4), (11, jaw - 1, 3)),
            bone,
            light: -0.15
        );
        // lower fangs, and the dark between the jaws
        foreach (var x in new[] { -5, 9 })
            fig.Part(Polygon([(x - 2, jaw + 1), (x + 2, jaw + 1), (x, jaw - 5)], 1), Cream, flat: Shine);
        if (pose.Jaw <= 4)
            return;
        var gap = fig.Mask((i, j) => j < jaw - 1 && j > y + 6 && Abs(i - 1) < 9) | ~fig.Drawn;
        fig.Fill(Ellipse(1, jaw - 4, 9, Max(2, pose.Jaw * 0.42)), Ink, Line, gap);
    }

    static Area PaintHead(Figure fig, Pose pose, Ramp bone, double y)
    {
        var up = pose.Mood == Mood.Furious ? 1 : 0;
        var inner = bone == Petal ? Violet : Petal;
        // ears
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 3, y - 9), (side * 13.5, y - 24 - up * 2), (side * 17.4, y - 2)], 2.5),
                bone,
                patches: [(Polygon([(side * 8, y - 9), (side * 12.8, y - 18 - up), (side * 15, y - 3)]), inner)]
            );
        var skull = Union(
            Ellipse(0, y - 2, 16.4, 12, 2.2),
            Ellipse(3, y + 5.4, 9.4, 6, 2.2),
            Polygon([(-12, y + 3), (-19, y + 5), (-11, y + 8)], 1),
            Polygon([(13, y + 3), (20, y + 5), (12, y + 8)], 1)
        );
        return fig.Part(skull, bone, light: 0.08, contact: 2);
    }

    static void PaintEye(Figure fig, Pose pose, (Ramp Bone, Ramp Eye) ramps, Area head, int side, double x, double y)
    {
        var (bone, eye) = ramps;
        // the socket
        fig.Part(Ellipse(x, y - 1, 5, 5.4, 2.2), Ink, flat: Shade);
        switch (pose.Mood)
        {
            case Mood.Hurt:
                pose.Build.Stamp(fig, x - 2, y - 3, ["w..w", ".ww.", ".ww.", "w..w"], new() { ['w'] = (eye, Light) });
                return;
            case Mood.Calm:
                fig.Fill(Ellipse(x + 0.6, y + 0.4, 2.3, 2.5), eye, Light);
                pose.Build.Stamp(fig, x - 1, y - 2, ["W"]);
                return;
        }
        fig.Fill(Ellipse(x + 1, y + 0.2, 2.8), pose.Mood == Mood.Furious ? Berry : eye, Base);
        fig.Fill(Ellipse(x + 1.4, y + 0.2, 1.3, 1.5), Ink, Line);
        // Bony brows that sink towards the nose.
        var (left, right) = side < 0 ? (-1.0, 2.4) : (2.4, -1.0);
        fig.Fill(
            Polygon([(x - 6, y - 7), (x + 6, y - 7), (x + 6, y - 4 + right), (x - 6, y - 4 + left)]),
            bone,
            Base,
            head
        );
        fig.Stroke([(x - 5, y - 3.8 + left), (x + 5, y - 3.8 + right)], bone, Line, 0.6, head);
    }

    static void PaintMuzzle(Figure fig, Pose pose, Ramp bone, double y)
    {
        var line = new Inks { ['k'] = (bone, Line) };
        // nose and mouth
        fig.Fill(Polygon([(0.2, y + 4.4), (5.8, y + 4.4), (3, y + 7.6)]), Ink, Line);
        fig.Stroke([(3, y + 7), (3, y + 9.4)], bone, Line);
        pose.Build.Stamp(fig, -3, y + 6, [".k", "k."], line);
        pose.Build.Stamp(fig, 7, y + 6, ["k.", ".k"], line);
        // upper fangs
        var fang = pose.Jaw > 2 ? 15.6 : 13;
        foreach (var x in new[] { -2.4, 8.4 })
            fig.Part(Polygon([(x - 2.4, y + 9), (x + 2.4, y + 9), (x, y + fang)], 1), Cream, flat: Shine);
    }

    static void PaintGrowth(Figure fig, Pose pose, int depth, double y)
    {
        switch (depth)
        {
            case Depths.Forest:
                // a seedling
                fig.Part(Tube((1, y - 13, 1.3), (2, y - 18, 1)), Leaf);
                fig.Part(Union(Ellipse(6, y - 20, 4, 2.2, turn: -20), Ellipse(-2, y - 20, 3.6, 2, turn: 20)), Leaf);
                break;
            case Depths.Mushrooms:
                // a mushroom
                fig.Part(Box(-2, y - 17, 1, y - 12, 1), Cream);
                fig.Part(Ellipse(-0.5, y - 18, 6.4, 4), Berry, contact: 1);
                pose.Build.Stamp(fig, -3, y - 20, ["w..w"], new() { ['w'] = (Cream, Shine) });
                break;
            case Depths.Stone:
                // a crown with a blue stone
                fig.Part(Tube((-10, y - 12, 2), (10, y - 12, 2)), Steel, glossy: true, contact: 1);
                fig.Part(Ellipse(0, y - 13, 2.6), Sky, glossy: true);
                break;
            case Depths.Fire:
                // flames
                foreach (var (x, high) in new[] { (-6, 6), (0, 11), (6, 7) })
                {
                    fig.Part(Tube((x, y - 12, 3.4), (x - 2, y - 13 - high, 1)), Ember, flat: Base);
                    fig.Fill(Tube((x, y - 12, 1.5), (x - 1, y - 13 - high * 0.5, 0.5)), Gold, Light);
                }
                break;
        }
    }
}
