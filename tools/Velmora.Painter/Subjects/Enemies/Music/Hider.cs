namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>An enemy: a crab that hides under a wig, which looks as if somebody had lost it.</summary>
sealed class Hider : ISubjects
{
    enum Feeling
    {
        Calm,
        Startled,
        Angry,
        Hurt,
    }

    /// <summary>A claw: its place, the direction in which it opens (90 is up), and how far it is open.</summary>
    readonly record struct Claw(double X, double Y, double Way, double Opening);

    /// <param name="Sink">How many pixels lower the body is than usual.</param>
    /// <param name="Kicks">Whether the legs kick in the air.</param>
    /// <param name="Strikes">Whether the right claw strikes the ground.</param>
    readonly record struct Pose(
        Feeling Feeling,
        double Sink,
        Wig Wig,
        Claw Left,
        Claw Right,
        bool Kicks = false,
        bool Strikes = false
    );

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("up", new(Feeling.Startled, -3, Lost(-21), new(-18, -14, 70, 30), new(18, -14, 110, 30), Kicks: true)),
        ("walk", new(Feeling.Calm, -5, Lost(-19), new(-18, -15, 80, 20), new(18, -12, 100, 20), Kicks: true)),
        ("chase", new(Feeling.Angry, -4, Lost(-18, tilt: 3), new(-19, -19, 60, 34), new(19, -21, 120, 34))),
        ("snap", new(Feeling.Angry, -3, Lost(-17, tilt: 3), new(-19, -20, 60, 12), new(19, -19, 120, 12))),
        (
            "windup",
            new(
                Feeling.Angry,
                2,
                Lost(-12) with
                {
                    Wide = 1.08,
                    Tall = 0.86,
                },
                new(-19, -26, 75, 38),
                new(19, -26, 105, 38)
            )
        ),
        (
            "strike",
            new(Feeling.Angry, -2, Lost(-16, tilt: 4), new(-19, -12, 80, 30), new(13, -2.6, 250, 8), Strikes: true)
        ),
        (
            "hurt",
            new(Feeling.Hurt, -2, Lost(-17, tilt: -6) with { X = -2 }, new(-20, -17, 110, 34), new(20, -21, 70, 34))
        ),
    ];

    static readonly Inks shell = new() { ['L'] = (Ember, Line) };

    /// <summary>The crab's wig. Its violet bow distinguishes it from the slime's wig.</summary>
    static Wig Lost(double y, double tilt = 0) => new(y, Tilt: tilt, Bow: Violet);

    public void AddTo(Album album)
    {
        album.Add("hider", Hidden, "hidden", "peek");
        foreach (var (name, pose) in poses)
            album.Add($"hider/{name}", () => Draw(pose));
        album.Add("hider/dead", Beaten);
    }

    static Picture Hidden(string pose)
    {
        var fig = Standing(80, 72, 63);
        var peeks = pose == "peek";
        // the tips of its feet
        foreach (var side in Sides)
            fig.Part(peeks ? Ellipse(side * 16, -2.2, 3, 2.2) : Ellipse(side * 15.5, -1.9, 2.6, 1.9), Ember);
        (peeks ? Lost(-6) with { Wide = 1.04, Tall = 0.94 } : Lost(-2.4) with { Wide = 1.06, Tall = 0.9 }).Paint(fig);
        if (!peeks)
            return fig.Image();
        // eyes in the dark below the wig
        fig.Fill(Ellipse(0, -4.6, 11.4, 4.2, 2.6), Ink, Line);
        foreach (var x in new[] { -8, 4 })
            fig.Stamp(x, -7, [".WW.", "WKKW", "WKKW", ".WW."]);
        return fig.Image();
    }

    static Picture Draw(Pose pose)
    {
        var fig = Standing(80, 72, 63);
        PaintLegs(fig, pose);
        pose.Wig.Paint(fig);
        PaintFace(fig, pose.Feeling, pose.Sink);
        PaintStalks(fig, pose.Feeling, pose.Feeling == Feeling.Angry && pose.Sink > 0 ? 4 : pose.Sink);
        PaintClaw(fig, pose.Left, pose.Sink, -1);
        if (pose.Strikes)
        {
            // The striking arm reaches over the crab's face to the ground.
            fig.Part(Tube((10, -8 + pose.Sink, 2.2), (17, -9 + pose.Sink, 2.2), (15, -4, 2)), Ember);
            PaintPincer(fig, pose.Right, 6.4);
            // splinters
            fig.Stamp(20, -6, ["..Y", "YY.", "...", ".YY"]);
        }
        else
            PaintClaw(fig, pose.Right, pose.Sink, 1);
        return fig.Image();
    }

    static void PaintLegs(Figure fig, Pose pose)
    {
        var y = pose.Sink;
        foreach (var side in Sides)
            if (pose.Kicks)
                foreach (var (near, far) in new[] { (8, 12), (10, 16) })
                    fig.Part(
                        Tube((side * near, -4 + y, 1.6), (side * far, -2 + y, 1.4), (side * (far - 1), 2.4 + y, 1)),
                        Ember
                    );
            else
                foreach (var (near, far) in new[] { (8, 13), (10.5, 17) })
                    fig.Part(
                        Tube((side * near, -5, 1.6), (side * far, -5.6, 1.5), (side * (far + 1.2), -1.2, 1)),
                        Ember
                    );
    }

    static void PaintFace(Figure fig, Feeling feeling, double y)
    {
        fig.Part(Ellipse(0, -6.6 + y, 12.4, 6.6, 2.3), Ember);
        // cheeks
        fig.Stamp(-10, -6 + y, ["bb"]);
        fig.Stamp(8, -6 + y, ["bb"]);
        var (x, top, rows) = feeling switch
        {
            Feeling.Hurt => (-3, -4, [".BB.B", "B..B."]),
            Feeling.Angry => (-3, -4, ["BBBBBB", "BWBBWB", ".BBBB."]),
            Feeling.Startled => (-2, -5, [".BB.", "BbbB", ".BB."]),
            _ => (-3, -4, (string[])["B....B", ".BBBB."]),
        };
        fig.Stamp(x, top + y, rows);
    }

    /// <summary>Paints eyes on stalks that look out between the curls.</summary>
    static void PaintStalks(Figure fig, Feeling feeling, double y)
    {
        var apart = feeling == Feeling.Hurt ? 6 : 5;
        // stalks and eyeballs
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * (apart - 0.6), -10 + y, 1.6), (side * apart, -14 + y, 1.6)), Ember);
            fig.Part(Ellipse(side * apart, -16 + y, 3.6, 3.8), Cream, flat: Light);
        }
        // pupils, and lids that sink towards the middle when it is angry
        foreach (var side in Sides)
        {
            string[] squeezed = side < 0 ? ["KK..", "..KK", "KK.."] : ["..KK", "KK..", "..KK"];
            fig.Stamp(
                side * apart - 2,
                Round(-18 + y),
                feeling == Feeling.Hurt ? squeezed : [".KK.", "KWKK", "KKKK", ".KK."]
            );
            if (feeling == Feeling.Angry)
                fig.Part(
                    Within(
                        Ellipse(side * apart, -16 + y, 3.6, 3.8),
                        Polygon([
                            (side * (apart - 5), -14.6 + y),
                            (side * (apart + 5), -18.2 + y),
                            (side * (apart + 5), -24 + y),
                            (side * (apart - 5), -24 + y),
                        ])
                    ),
                    Ember
                );
        }
    }

    static void PaintClaw(Figure fig, Claw claw, double sink, int side)
    {
        fig.Part(Tube((side * 10, -7 + sink, 2), (claw.X * 0.94, claw.Y + 4, 1.8)), Ember);
        PaintPincer(fig, claw, 5.4);
    }

    static void PaintPincer(Figure fig, Claw claw, double radius)
    {
        var (x, y, way, opening) = claw;
        (double X, double Y) Towards(double angle, double far) =>
            (far * Cos(Radians(angle)), -far * Sin(Radians(angle)));

        var (backX, backY) = Towards(way, -radius * 0.25);
        var root = (X: x + backX, Y: y + backY);
        var reach = radius * 2.4;
        var (left, right) = (Towards(way - opening, reach), Towards(way + opening, reach));
        // The pincer opens where a wedge is missing.
        var gap = Polygon([root, (root.X + left.X, root.Y + left.Y), (root.X + right.X, root.Y + right.Y)], 0.5);
        var (tipX, tipY) = Towards(way, radius * 0.4);
        fig.Part(
            Without(Union(Ellipse(x, y, radius), Ellipse(x + tipX, y + tipY, radius * 0.95)), gap),
            Ember,
            contact: 1
        );
    }

    /// <summary>The beaten crab, on its back with the wig beside it.</summary>
    static Picture Beaten()
    {
        var fig = Standing(80, 72, 63);
        (Lost(-2, tilt: 7) with { X = 6, Wide = 0.98, Tall = 0.72 }).Paint(fig);
        // legs in the air, the belly, closed eyes
        foreach (var side in Sides)
        foreach (var (near, far) in new[] { (3, 6), (6, 11) })
            fig.Part(
                Tube((-9 + side * near, -6, 1.5), (-9 + side * far, -11, 1.4), (-9 + side * (far - 2), -14, 1)),
                Ember
            );
        fig.Part(Ellipse(-9, -4.8, 11, 4.6, 2.3), Ember, patches: [(Ellipse(-9, -6, 7, 2.4), Gold)], contact: 1);
        foreach (var x in new[] { -14, -8 })
            fig.Stamp(x, -6, ["L..L", ".LL.", ".LL.", "L..L"], shell);
        return fig.Image();
    }
}
