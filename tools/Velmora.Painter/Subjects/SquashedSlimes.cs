namespace Velmora.Painter.Subjects;

/// <summary>
/// A beaten slime: it is squashed flat, splashes and seeps away. A blue slime's sprout whirls down beside it, and a red
/// slime's horns get stuck in the grass. Both lie where a hero who has stepped into the slime's place doesn't hide
/// them.
/// </summary>
sealed class SquashedSlimes : ISubjects
{
    /// <summary>
    /// The squashed slime: half its width, its height, and the places of its flying sprout and its right horn.
    /// </summary>
    readonly record struct Pose(
        double Half,
        double High,
        (double X, double Y) Sprout = default,
        (double X, double Y) Horn = default
    );

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("sag", new(19.5, 20)),
        ("flat", new(23, 13)),
        ("splash", new(23, 9, Sprout: (9, -29), Horn: (20, -23))),
        ("puddle", new(22, 7.6, Sprout: (19, -35), Horn: (27, -24))),
        ("puddle-small", new(18, 6.4, Sprout: (25, -18), Horn: (29, -12))),
        ("puddle-last", new(11, 5, Sprout: (27, 0), Horn: (29, 0))),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
        {
            album.Add($"blue_slime/{name}", () => Draw(name, pose, Sky));
            album.Add($"red_slime/{name}", () => Draw(name, pose, Berry));
        }
    }

    static Picture Draw(string name, Pose pose, Ramp ramp)
    {
        var fig = Standing(80, 56, 55);
        var isBlue = ramp == Sky;
        if (name is "sag" or "flat")
        {
            if (!isBlue)
                foreach (var side in Sides)
                    PaintHorn(fig, side * (pose.Half - 7), 3 - pose.High, side, lean: 5);
            PaintJelly(fig, pose, ramp);
            if (name == "sag")
                PaintGivingIn(fig, ramp);
            else
                PaintFace(fig, ramp);
            if (isBlue)
                Slimes.Sprout(fig, 0, -pose.High);
            return fig.Image();
        }
        PaintJelly(fig, pose, ramp, name == "splash" ? Crown : Bays(pose.Half));
        if (isBlue)
            Slimes.Sprout(fig, pose.Sprout.X, pose.Sprout.Y, side: name == "puddle" ? -1 : 1);
        else
            foreach (var side in Sides)
                PaintHorn(fig, side * pose.Horn.X, pose.Horn.Y, side, lean: 2);
        return fig.Image();
    }

    /// <summary>Shapes of the jelly that splashes to both sides.</summary>
    static Shape[] Crown =>
        [
            Both((12, -4, 3.4), (19, -9, 2.6), (23.5, -15, 1.7)),
            Both((4, -5, 3), (8, -11, 2.2), (10, -15.5, 1.4)),
            Mirrored(Ellipse(27, -20, 1.9)),
            Ellipse(27, -20, 1.9),
        ];

    /// <summary>Bays in the puddle's rim, which make it less round.</summary>
    static Shape[] Bays(double half) =>
        [
            Ellipse(-half * 0.72, -2.2, half * 0.42, 2.2),
            Ellipse(half * 0.5, -1.6, half * 0.46, 2),
            Ellipse(half * 1.02, -4, 3, 1.8),
        ];

    static Shape Both(params (double X, double Y, double Radius)[] points) =>
        Union(Tube(points), Mirrored(Tube(points)));

    static void PaintJelly(Figure fig, Pose pose, Ramp ramp, params Shape[] spurts)
    {
        var half = pose.Half;
        var high = pose.High;
        var body = Union([Ellipse(0, -high / 2, half, high / 2, 2.3), .. spurts]);
        fig.Part(body, ramp, flat: Shade, seam: Seam.None);
        fig.Fill(Within(body, Ellipse(-1.5, -high * 0.64, half - 1.5, high * 0.38)), ramp, Base);
        foreach (var spurt in spurts)
            fig.Fill(Within(Moved(spurt, -0.8, -0.8), spurt), ramp, Base);
        fig.Fill(Within(body, Ellipse(-half * 0.2, -high * 0.74, half * 0.62, high * 0.2)), ramp, Light);
        fig.Stamp(-half * 0.72, -high * 0.82, ["WWS"], new() { ['S'] = (ramp, Shine) });
    }

    /// <summary>Paints the slime's surprised face.</summary>
    static void PaintFace(Figure fig, Ramp ramp)
    {
        fig.Stamp(-13, -9, ["KK..", ".KK.", "..KK", ".KK.", "KK.."]);
        fig.Stamp(9, -9, ["..KK", ".KK.", "KK..", ".KK.", "..KK"]);
        fig.Stamp(-3, -5, ["LL..LL", "..LL.."], new() { ['L'] = (ramp, Line) });
    }

    /// <summary>Paints the face of a slime that feels its end coming: drooping lids and a wobbly mouth.</summary>
    static void PaintGivingIn(Figure fig, Ramp ramp)
    {
        fig.Stamp(-11, -13, ["...KK", ".KKK.", "KK..."]);
        fig.Stamp(6, -13, ["KK...", ".KKK.", "...KK"]);
        fig.Stamp(-4, -8, [".LL.LL.", "LL.LL.L"], new() { ['L'] = (ramp, Line) });
    }

    static void PaintHorn(Figure fig, double x, double y, int side, double lean) =>
        fig.Part(
            Polygon([(x - 3, y), (x + side * lean - 0.3, y - 7.5), (x + side * lean + 0.3, y - 7.5), (x + 3, y)], 1),
            Berry,
            light: 0.2
        );
}
