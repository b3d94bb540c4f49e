namespace Velmora.Painter.Subjects;

/// <summary>The Forest's blue and red slimes. Their faces move with their bodies, but are never squashed.</summary>
sealed class Slimes : ISubjects
{
    public void AddTo(Album album)
    {
        string[] poses = ["rest", "squash", "stretch", "settle"];
        album.Add("blue_slime", Blue, [.. poses, "hurt", "bashful", .. poses.Select(pose => "back-" + pose)]);
        album.Add("red_slime", Red, [.. poses, "hurt", "startled", "bashful", .. poses.Select(pose => "back-" + pose)]);
    }

    /// <summary>Splits a pose's name: seen from behind, a slime has the same body without a face.</summary>
    public static (bool IsBack, string Body) Read(string pose) =>
        pose.StartsWith("back-", StringComparison.Ordinal) ? (true, pose["back-".Length..]) : (false, pose);

    /// <param name="dome">Half the body's width.</param>
    /// <param name="high">The body's height.</param>
    /// <param name="foot">Half the width of the body's rim on the ground.</param>
    public static void Jelly(Figure fig, double dome, double high, double foot, Ramp ramp)
    {
        var body = Union(Ellipse(0, -high * 0.52, dome, high * 0.49, 2.3), Ellipse(0, -6.5, foot, 5.8));
        // Light passes through jelly, so the body has three flat steps, and a bright crescent where the light leaves
        // it.
        fig.Part(body, ramp, flat: Shade, seam: Seam.None);
        fig.Fill(Within(body, Ellipse(-3.7, -high * 0.67, dome, high * 0.4, 10, turn: -9)), ramp, Base);
        fig.Fill(Within(body, Ellipse(-3.6, -high * 0.72, dome * 0.65, high * 0.28, 2.5)), ramp, Light);
        var crescent = Tube((dome * 0.4, -5, 0.6), (dome * 0.6, -6.3, 1.4), (dome * 0.77, -9.4, 1.7));
        fig.Fill(Within(crescent, body), ramp, Light);
        fig.Stamp(
            -dome * 0.75,
            -high * 0.85,
            ["...WWS", "..WWS.", "SWS...", ".SS..."],
            new() { ['S'] = (ramp, Shine) }
        );
    }

    /// <summary>A blue slime with a sprout.</summary>
    public static Picture Blue(string pose)
    {
        var fig = Standing(48, 48, 47);
        var (isBack, shape) = Read(pose);
        // x and y: place of the left eye. Width times height stays about the same.
        var (dome, high, foot, x, y) = shape switch
        {
            "rest" => (14.0, 25.0, 15.2, -8, -15),
            "squash" => (15.8, 21, 17, -8, -13),
            "stretch" => (12.4, 28, 13.4, -8, -17),
            "settle" or "bashful" => (14.5, 24, 15.6, -8, -15),
            _ => (12.6, 26.8, 13.8, -8, -16),
        };
        if (shape == "rest")
            fig.Dx = -1;
        Jelly(fig, dome, high, foot, Sky);
        if (pose == "bashful")
            PaintBashfulFace(fig, x, y, Sky);
        else if (!isBack)
            PaintBlueFace(fig, x, y, pose == "hurt");

        Sprout(fig, 0, -high);
        return (isBack || pose == "bashful" ? fig : fig.Finish($"blue_slime/{pose}")).Image();
    }

    /// <param name="side">The side on which the larger leaf grows.</param>
    public static void Sprout(Figure fig, double x, double y, int side = 1)
    {
        fig.Part(Tube((x, y - 3.6, 1), (x, y + 1, 1.3)), Leaf);
        var small = Ellipse(x - side * 3.4, y - 4.8, 2.9, 1.8, turn: side * 25);
        var large = Ellipse(x + side * 4.6, y - 5.5, 4.3, 2.3, turn: side * -32);
        fig.Part(Union(small, large, Ellipse(x, y - 3.8, 2.9, 1.5)), Leaf);
    }

    /// <summary>A red slime with horns, a frown and two visible teeth.</summary>
    public static Picture Red(string pose) => RedFigure(pose).Image();

    /// <summary>
    /// The shape of a red slime: half its width, its height, half the width of its rim, and the place of its left eye.
    /// </summary>
    public static (double Dome, double High, double Foot, int X, int Y) RedShape(string shape) =>
        shape switch
        {
            "rest" => (13.7, 25.4, 15.2, -8, -14),
            "squash" => (15.6, 21.5, 17.5, -9, -12),
            "stretch" => (12.4, 28.7, 13.6, -8, -16),
            "settle" or "bashful" => (14, 24.4, 15.8, -8, -14),
            "startled" => (13, 27, 14.4, -8, -16),
            _ => (16.6, 20.5, 17.9, -8, -12),
        };

    public static Figure RedFigure(string pose)
    {
        var fig = Standing(48, 48, 47);
        var (isBack, shape) = Read(pose);
        var (dome, high, foot, x, y) = RedShape(shape);
        var (tipX, tipY) = (dome * 0.72, -high - 5.4);
        var horn = Polygon(
            [(dome * 0.4, -high * 0.98), (tipX, tipY), (tipX + 0.6, tipY), (dome * 0.7, -high * 0.7)],
            1
        );
        fig.Part(Mirrored(horn), Berry, light: 0.3);
        fig.Part(horn, Berry);
        Jelly(fig, dome, high, foot, Berry);
        if (pose == "startled")
            PaintStartledFace(fig, x, y);
        else if (pose == "bashful")
            PaintBashfulFace(fig, x, y, Berry);
        else if (!isBack)
        {
            PaintRedFace(fig, x, y, pose == "hurt");
            fig.Finish($"red_slime/{pose}");
        }
        return fig;
    }

    static void PaintBlueFace(Figure fig, int x, int y, bool isHurt)
    {
        if (isHurt)
        {
            fig.Stamp(x - 1, y, ["K..", ".K.", "..K", ".K.", "K.."]);
            fig.Stamp(x + 13, y, ["..K", ".K.", "K..", ".K.", "..K"]);
        }
        else
        {
            foreach (var eye in new[] { x, x + 12 })
                fig.Stamp(eye, y, [".KK.", "KWWK", "KWKK", "KKKK", ".KK."]);
        }
        fig.Stamp(x + 6, y + 4, ["L..L", ".LL."], new() { ['L'] = (Sky, Line) });
        foreach (var cheek in new[] { x - 2, x + 15 })
            fig.Stamp(cheek, y + 5, ["ppp"]);
    }

    /// <summary>Paints a shy face, which looks at the ground and blushes.</summary>
    static void PaintBashfulFace(Figure fig, int x, int y, Ramp ramp)
    {
        foreach (var eye in new[] { x, x + 12 })
            fig.Stamp(
                eye - 1,
                y - 1,
                [".LLLL.", "LWWWWL", "WWWWKK", "WWWKKK", ".WWKK."],
                new() { ['L'] = (ramp, Line) }
            );
        fig.Stamp(x + 5, y + 7, [".LL..L", "L..LL."], new() { ['L'] = (ramp, Line) });
        foreach (var cheek in new[] { x - 3, x + 15 })
            fig.Stamp(cheek, y + 5, [".ppp", "pppp"]);
    }

    static void PaintStartledFace(Figure fig, int x, int y)
    {
        var line = new Inks { ['L'] = (Berry, Line) };
        foreach (var eye in new[] { x - 2, x + 11 })
            fig.Stamp(eye, y - 2, ["..LLL..", ".LWWWL.", "LWWWWWL", "LWWKWWL", "LWWKWWL", ".LWWWL.", "..LLL.."], line);
        fig.Stamp(x + 6, y + 6, [".LL.", "LLLL", "LrrL", ".LL."], line);
    }

    static void PaintRedFace(Figure fig, int x, int y, bool isHurt)
    {
        var line = new Inks { ['L'] = (Berry, Line) };
        if (isHurt)
        {
            fig.Stamp(x - 1, y, ["K..", ".K.", "..K", ".K.", "K.."]);
            fig.Stamp(x + 14, y, ["..K", ".K.", "K..", ".K.", "..K"]);
        }
        else
        {
            fig.Stamp(x - 1, y - 3, ["LL....", "LLLL..", "..LLL."], line);
            fig.Stamp(x + 11, y - 2, ["....LL", "..LLLL", ".LLL.."], line);
            fig.Stamp(x, y, [".KWK", "KWKK", "KKKK", ".KK."]);
            fig.Stamp(x + 12, y, ["KWK.", "KWKK", "KKKK", ".KK."]);
        }
        fig.Stamp(x + 5, y + 4, [".LLLL.", "LWbbWL"], line);
    }
}
