using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies;

/// <summary>
/// An enemy: a mole under an acorn cap, in its mound. Each pose is the same mole, some pixels higher.
/// </summary>
sealed class Mole : ISubjects
{
    enum Look
    {
        Plain,
        Blink,
        Grin,
        Kiss,
        Hurt,
        Dizzy,
    }

    enum Paws
    {
        Hidden,
        OnGround,
        Raised,
        Struck,
    }

    readonly record struct Pose(double Up, Look Look = Look.Plain, Paws Paws = Paws.OnGround);

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("peek", new(0)),
        ("rise", new(6)),
        ("claw", new(10, Look.Grin, Paws.Raised)),
        ("blink", new(9, Look.Blink)),
        ("tip", new(-15, Paws: Paws.Hidden)),
        ("cap", new(-8, Paws: Paws.Hidden)),
        ("strike", new(7, Look.Grin, Paws.Struck)),
        ("dizzy-1", new(8, Look.Dizzy)),
        ("dizzy-2", new(7, Look.Dizzy)),
        ("kiss", new(9, Look.Kiss)),
        ("leap", new(12, Look.Kiss, Paws.Raised)),
        ("hurt", new(6, Look.Hurt)),
        ("whacked", new(-9, Paws: Paws.Raised)),
    ];

    /// <summary>Poses with hand-drawn last pixels, whose positions depend on this canvas.</summary>
    static readonly string[] finished = ["peek", "rise", "claw", "blink"];

    public void AddTo(Album album)
    {
        album.Add("mole", Mound, "mound", "mound-high", "mound-left", "mound-right");
        foreach (var (name, pose) in poses)
            album.Add($"mole/{name}", () => Draw(name, pose));
        album.Add("mole", Surrender, "flag", "flag-2", "flag-low", "flag-last");
        album.Add("mole/clod", () => Air.Bits([".33.", "3222", "2221", ".11."], Soil));
        album.Add("mole/clod-small", () => Air.Bits(["32", "21"], Soil));
        album.Add("mole/kisses", () => Air.Bits(".R.R.", "RWRRR", "bRRRb", ".bbb.", "..b.."));
        album.Add("mole/dust", () => Dust.Cloud(Path, 0.7));
    }

    /// <summary>The closed mound, without the mole.</summary>
    static Picture Mound(string pose)
    {
        var fig = Standing(48, 64, 63);
        var (high, lean) = pose switch
        {
            "mound-high" => (2, 0),
            "mound-left" => (1, -1),
            "mound-right" => (1, 1),
            _ => (0, 0),
        };
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 15.4, -4.5, 2.7, 2.2), Soil);
        fig.Part(Ellipse(lean, -6.5 - high * 0.5, 12.4, 5.6 + high * 0.5, 2.2), Soil);
        fig.Fill(Ellipse(lean, -9 - high, 4.4, 1.4), Soil, Shade);
        PaintFrontOfMound(fig);
        return fig.Image();
    }

    /// <summary>
    /// A beaten mole: it has been hammered into its hole and puts out a white flag, beside the hero who may stand there
    /// by then. Then the earth settles.
    /// </summary>
    static Picture Surrender(string pose)
    {
        var fig = Standing(64, 48, 47);
        var (high, up) = pose switch
        {
            "flag-low" => (7.0, 18),
            "flag-last" => (4.0, 8),
            _ => (10.0, 27),
        };
        var wave = pose == "flag-2" ? -1.4 : 1.4;
        fig.Part(Tube((20, -up, 0.9), (19, -3, 1)), Wood);
        fig.Part(
            Polygon(
                [
                    (20.5, -up + 0.5),
                    (25, -up + 1 - wave),
                    (30, -up + wave),
                    (30, -up + 7 + wave),
                    (25, -up + 8 - wave),
                    (20.5, -up + 7.5),
                ],
                0.5
            ),
            Cream,
            light: 0.25,
            clip: Above(-3)
        );
        fig.Part(Ellipse(0, -high / 2, 19, high / 2, 2.2), Soil);
        foreach (var (x, r) in new[] { (-11.0, 4.2), (8.5, 4.4), (-1.5, 4.6), (16.5, 3) })
            fig.Part(Ellipse(x, -high * 0.42, r, high * 0.4), Soil);
        return fig.Image();
    }

    static void PaintFrontOfMound(Figure fig)
    {
        foreach (var (x, y, r) in new[] { (-7.4, -5.8, 4.4), (9.5, -7.1, 4.4), (6.9, -4.2, 2.6), (0.3, -5.1, 4.4) })
            fig.Part(Ellipse(x, y, r, r * 0.85), Soil);
    }

    static Picture Draw(string name, Pose pose)
    {
        var isFinished = finished.Contains(name);
        var ground = isFinished ? 47 : 63;
        var fig = Standing(48, ground + 1, ground);
        var up = pose.Up;
        var hole = Above(-2);
        // Back of the mound, then the body that comes out of it, with a pale face in front.
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 15.4, -4.5, 2.7, 2.2), Soil);
        if (up < 0)
            fig.Part(Ellipse(0, -6.5, 12.4, 5.6, 2.2), Soil);
        if (up > 0)
            fig.Part(Ellipse(0, -9 - up, 13.4, 13.5, 1.5), Plum, light: 0.25);
        if (up >= 0)
        {
            fig.Part(Ellipse(-0.3, -10.2 - up, 10.9, 9.6, 3), Path, seam: Seam.None, light: 0.25);
            PaintFace(fig, pose);
        }
        PaintCap(fig, up, hole);
        PaintFrontOfMound(fig);
        if (pose.Paws != Paws.Hidden)
            PaintPaws(fig, pose.Paws);
        return (isFinished ? fig.Finish($"mole/{name}") : fig).Image();
    }

    static void PaintFace(Figure fig, Pose pose)
    {
        var up = pose.Up;
        // the nose
        fig.Part(Ellipse(0, -8.5 - up, 4, 3), Petal, glossy: true, light: 0.05);
        var (eyes, y) = pose.Look switch
        {
            Look.Blink => ([".K.", "K.K"], -11),
            Look.Kiss => ([".KK.", "K..K"], -12),
            Look.Hurt => (["KK..", "..KK", "KK.."], -12),
            Look.Dizzy => (["K..K", ".KK.", ".KK.", "K..K"], -13),
            _ => (new[] { ".KK.", "KWWK", "KWKK", "KKKK", ".KK." }, -13),
        };
        if (up > 0)
        {
            var isSmall = pose.Look == Look.Blink;
            fig.Stamp(isSmall ? -8 : -9, y - up, eyes);
            fig.Stamp(isSmall ? 6 : 5, y - up, eyes, flip: pose.Look == Look.Hurt);
        }
        var line = new Inks { ['L'] = (Soil, Line) };
        if (pose.Look == Look.Kiss)
        {
            fig.Stamp(-2, -5 - up, [".rr.", "rRRr", ".rr."]);
            return;
        }
        if (pose.Look == Look.Dizzy)
        {
            fig.Stamp(-3, -4 - up, ["LL..LL", "..LL.."], line);
            return;
        }
        string[] smile = ["L......L", ".LLLLLL."];
        string[] teeth = ["..LWCWL.", "..LccCL.", "...LLL.."];
        fig.Stamp(-4, -5 - up, up > 6 || pose.Look == Look.Grin ? [.. smile, .. teeth] : smile, line);
    }

    /// <summary>
    /// Paints the acorn cap: a stalk, a flat ball, and rows of small scales, every second row shifted.
    /// </summary>
    static void PaintCap(Figure fig, double up, Shape hole)
    {
        fig.Part(Tube((1.3, -29 - up, 1.8), (2.3, -31.7 - up, 0.8)), Wood, light: -0.05);
        var cap = fig.Part(Ellipse(0, -20.6 - up, 13.5, 7.4, 2.2), Wood, light: 0.05, contact: 1, clip: hole);
        var scales = fig.Mask(
            (x, y) =>
            {
                var height = Floor(y) + 26 + up;
                var row = Floor(height / 3);
                var line = Mod(height, 3);
                var column = Mod(Floor(x) - 2 * Mod(row, 2), 5);
                return (line == 0 && column is 0 or 2) || (line == 1 && column == 1);
            }
        );
        fig.Shade(cap & scales, Shade);
    }

    /// <summary>Paints paws, each a ball with a stamped row of three claws.</summary>
    static void PaintPaws(Figure fig, Paws paws)
    {
        foreach (var side in Sides)
        {
            var lift = paws switch
            {
                Paws.Raised => side < 0 ? 4 : 2,
                Paws.Struck => -2,
                _ => 0,
            };
            var x = side * (paws == Paws.Struck ? 15 : 13);
            fig.Part(Ellipse(x, -9.5 - lift, 5.2, 4.6, 2.2), Petal, light: 0.1);
            fig.Stamp(
                x - 6,
                -10 - lift,
                [
                    "PggPgPPgPggP",
                    "PgCCgCCgCCgP",
                    "LCCcgCCgCCcL",
                    ".LCcgCCgCCL.",
                    ".LCLPCCPLCL.",
                    ".LcL.LL.LcL.",
                    "..L......L..",
                ],
                new()
                {
                    ['L'] = (Cream, Line),
                    ['P'] = (Petal, Line),
                    ['g'] = (Petal, Shade),
                }
            );
        }
    }
}
