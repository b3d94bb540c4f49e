namespace Velmora.Painter.Subjects.Enemies;

/// <summary>A slime that has dressed up: pink jelly under a powdered wig with a bow.</summary>
sealed class WigSlime : ISubjects
{
    /// <summary>Jelly: half its width, its height, half its foot; the wig's lower rim, width, height and tilt.</summary>
    readonly record struct Pose(
        double Dome,
        double High,
        double Foot,
        double Wig,
        double Wide = 1,
        double Tall = 1,
        double Tilt = 0
    );

    static readonly (string Name, Pose Pose)[] Poses =
    [
        ("rest", new(14, 25, 15.2, -16)),
        ("squash", new(15.8, 21, 17, -13, 1.12, 0.84)),
        ("stretch", new(12.4, 28, 13.4, -19, 0.92, 1.08)),
        ("settle", new(14.5, 24, 15.6, -15, 1.02, 0.97)),
        ("hurt", new(12.6, 26.8, 13.8, -18, 0.96, 1, 5)),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in Poses)
        {
            album.Add($"wig_slime/{name}", () => Draw(pose, name == "hurt" ? "hurt" : "calm"));
            if (name == "hurt")
                continue;
            album.Add($"wig_slime/angry-{name}", () => Draw(pose, "angry"));
            album.Add($"wig_slime/back-{name}", () => Draw(pose, "back"));
        }
    }

    static Picture Draw(Pose pose, string face)
    {
        var fig = Standing(64, 64, 63);
        Slimes.Jelly(fig, pose.Dome, pose.High, pose.Foot, Petal);
        if (face != "back")
            PaintFace(fig, face, Floor(pose.Wig) + 3);
        PaintWig(fig, pose, hasFront: face != "back");
        return fig.Image();
    }

    static void PaintFace(Figure fig, string face, double y)
    {
        var line = new Inks { ['L'] = (Petal, 0) };
        if (face == "hurt")
        {
            fig.Stamp(-8, y + 1, ["KK..", "..KK", "KK.."]);
            fig.Stamp(4, y + 1, ["..KK", "KK..", "..KK"]);
        }
        else
            foreach (var eye in new[] { -8, 4 })
                fig.Stamp(eye, y, [".KK.", "KWWK", "KWKK", "KKKK", ".KK."]);
        if (face == "angry")
        {
            fig.Stamp(-9, y - 1, ["LL....", "LLLL..", "..LLL."], line);
            fig.Stamp(3, y - 1, ["....LL", "..LLLL", ".LLL.."], line);
        }
        fig.Stamp(-2, y + 5, face == "calm" ? ["L..L", ".LL."] : [".LL.", "L..L"], line);
        fig.Stamp(-11, y + 5, ["RR"]);
        fig.Stamp(9, y + 5, ["RR"]);
    }

    // ---- wig

    static void PaintWig(Figure fig, Pose pose, bool hasFront)
    {
        var (y, wide, tall) = (pose.Wig, pose.Wide, pose.Tall);
        double Lean(double b) => pose.Tilt * -b * 0.05;
        Shape Lock(double a, double b, double rx, double ry, double power) =>
            Ellipse(a * wide + Lean(b), y + b * tall, rx * wide, ry * tall, power);

        fig.Part(Union(Lock(0, -9.6, 12.4, 9.6, 2.3), Lock(-1, -13.6, 9.4, 7.2, 2.1)), Cream, light: 0.14);
        foreach (var strand in new[] { -1, 0, 1 })
            fig.Fill(
                Tube(
                    (strand * 5 * wide + Lean(-8) + strand * 0.4, y - 8.6 * tall, 0.4),
                    (strand * 5.25 * wide + Lean(-11) + strand * 0.6, y - 12 * tall, 0.4),
                    (strand * 4 * wide + Lean(-15), y - 15.6 * tall, 0.4)
                ),
                Cream,
                1,
                only: fig.Mask(dot => dot.Step > 1)
            );
        foreach (var side in new[] { -1, 1 })
            PaintRoll(fig, side * 13.6 * wide + Lean(-8), y - 7.6 * tall, 5 * Min(wide, 1.08), 3.9, side);
        if (hasFront)
            fig.Part(
                Tube(
                    (-9.4 * wide, y - 2.6 * tall, 2.8),
                    (-4 * wide, y - 4.6 * tall, 3.4),
                    (0, y - 3.4 * tall, 3),
                    (4 * wide, y - 4.6 * tall, 3.4),
                    (9.4 * wide, y - 2.6 * tall, 2.8)
                ),
                Cream,
                light: 0.14,
                seam: Seam.Shade,
                contact: 1
            );
        else
            fig.Part(Lock(0, -2, 11, 6, 2.4), Cream, light: 0.1, seam: Seam.Shade, contact: 1);
        foreach (var side in new[] { -1, 1 })
            PaintRoll(fig, side * 14.4 * wide, y - 0.6 * tall, 4.6 * Min(wide, 1.08), 3.7, side);
        PaintBow(fig, Round(7.6 * wide + Lean(-15)), Round(y - 15.4 * tall));
    }

    /// <summary>A sausage of hair; its end shows a snail.</summary>
    static void PaintRoll(Figure fig, double x, double y, double rx, double ry, int side)
    {
        fig.Part(Ellipse(x, y, rx, ry, 2.3), Cream, light: 0.12);
        fig.Stamp(
            Round(x + side) - 2,
            Round(y) - 2,
            side < 0 ? [".ss..", "s..s.", "s.ss."] : ["..ss.", ".s..s", ".ss.s"],
            new() { ['s'] = (Cream, 1) }
        );
    }

    static void PaintBow(Figure fig, double x, double y)
    {
        fig.Part(Polygon([(x, y), (x + 3.4, y + 1.6), (x + 6.4, y + 7.4), (x + 2.6, y + 7)], 1.5), Berry, contact: 1);
        fig.Part(
            Union(
                Polygon([(x, y), (x - 5.2, y - 3.6), (x - 5.6, y + 3)], 1.5),
                Polygon([(x, y), (x + 6.2, y - 4.6), (x + 6.4, y + 2.6)], 1.5)
            ),
            Berry,
            contact: 1
        );
        fig.Part(Ellipse(x, y, 1.8), Berry, light: 0.3);
    }
}
