namespace Velmora.Painter.Subjects;

/// <summary>The Forest's slimes. Their faces move with their bodies, but are never squashed.</summary>
sealed class Slimes : ISubjects
{
    public void AddTo(Album album)
    {
        string[] poses = ["rest", "squash", "stretch", "settle"];
        album.Add("blue_slime", Blue, [.. poses, "hurt", .. poses.Select(pose => "back-" + pose)]);
        album.Add("red_slime", Red, [.. poses, "hurt", .. poses.Select(pose => "back-" + pose)]);
    }

    /// <summary>From behind it is the same body without a face.</summary>
    static (bool IsBack, string Body) Read(string pose) =>
        pose.StartsWith("back-", StringComparison.Ordinal) ? (true, pose["back-".Length..]) : (false, pose);

    /// <param name="dome">Half its width.</param>
    /// <param name="high">Its height.</param>
    /// <param name="foot">Half the width of its rim on the ground.</param>
    public static void Jelly(Figure fig, double dome, double high, double foot, Ramp ramp)
    {
        var body = Union(Ellipse(0, -high * 0.52, dome, high * 0.49, 2.3), Ellipse(0, -6.5, foot, 5.8));
        // Light passes through jelly: three flat steps, and a bright crescent where it leaves the body again.
        fig.Part(body, ramp, flat: 1, seam: Seam.None);
        fig.Fill(Within(body, Ellipse(-3.7, -high * 0.67, dome, high * 0.4, 10, turn: -9)), ramp, 2);
        fig.Fill(Within(body, Ellipse(-3.6, -high * 0.72, dome * 0.65, high * 0.28, 2.5)), ramp, 3);
        var crescent = Tube((dome * 0.4, -5, 0.6), (dome * 0.6, -6.3, 1.4), (dome * 0.77, -9.4, 1.7));
        fig.Fill(Within(crescent, body), ramp, 3);
        fig.Stamp(-dome * 0.75, -high * 0.85, ["...WWS", "..WWS.", "SWS...", ".SS..."], new() { ['S'] = (ramp, 4) });
    }

    /// <summary>With a sprout.</summary>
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
            "settle" => (14.5, 24, 15.6, -8, -15),
            _ => (12.6, 26.8, 13.8, -8, -16),
        };
        if (shape == "rest")
            fig.Dx = -1;
        Jelly(fig, dome, high, foot, Sky);
        if (!isBack)
            BlueFace(fig, x, y, pose == "hurt");

        var top = -high;
        fig.Part(Tube((0, top - 3.6, 1), (0, top + 1, 1.3)), Leaf);
        var left = Ellipse(-3.4, top - 4.8, 2.9, 1.8, turn: 25);
        var right = Ellipse(4.6, top - 5.5, 4.3, 2.3, turn: -32);
        fig.Part(Union(left, right, Ellipse(0, top - 3.8, 2.9, 1.5)), Leaf);
        return (isBack ? fig : fig.Finish($"blue_slime/{pose}")).Image();
    }

    /// <summary>With horns and a frown; two teeth look out.</summary>
    public static Picture Red(string pose)
    {
        var fig = Standing(48, 48, 47);
        var (isBack, shape) = Read(pose);
        var (dome, high, foot, x, y) = shape switch
        {
            "rest" => (13.7, 25.4, 15.2, -8, -14),
            "squash" => (15.6, 21.5, 17.5, -9, -12),
            "stretch" => (12.4, 28.7, 13.6, -8, -16),
            "settle" => (14, 24.4, 15.8, -8, -14),
            _ => (16.6, 20.5, 17.9, -8, -12),
        };
        var (tipX, tipY) = (dome * 0.72, -high - 5.4);
        var horn = Polygon(
            [(dome * 0.4, -high * 0.98), (tipX, tipY), (tipX + 0.6, tipY), (dome * 0.7, -high * 0.7)],
            1
        );
        fig.Part(Mirrored(horn), Berry, light: 0.3);
        fig.Part(horn, Berry);
        Jelly(fig, dome, high, foot, Berry);
        if (!isBack)
            RedFace(fig, x, y, pose == "hurt");
        return (isBack ? fig : fig.Finish($"red_slime/{pose}")).Image();
    }

    static void BlueFace(Figure fig, int x, int y, bool isHurt)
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
        fig.Stamp(x + 6, y + 4, ["L..L", ".LL."], new() { ['L'] = (Sky, 0) });
        foreach (var cheek in new[] { x - 2, x + 15 })
            fig.Stamp(cheek, y + 5, ["ppp"]);
    }

    static void RedFace(Figure fig, int x, int y, bool isHurt)
    {
        var line = new Inks { ['L'] = (Berry, 0) };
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
