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
        album.Add("mole", MoleMound.Closed, "mound", "mound-high", "mound-left", "mound-right");
        foreach (var (name, pose) in poses)
            album.Add($"mole/{name}", () => Draw(name, pose));
        album.Add("mole", MoleMound.Surrender, "flag", "flag-2", "flag-low", "flag-last");
        album.Add("mole/clod", () => Air.Bits([".33.", "3222", "2221", ".11."], Soil));
        album.Add("mole/clod-small", () => Air.Bits(["32", "21"], Soil));
        album.Add("mole/kisses", () => Air.Bits(".R.R.", "RWRRR", "bRRRb", ".bbb.", "..b.."));
        album.Add("mole/dust", () => Dust.Cloud(Path, 0.7));
    }

    static Picture Draw(string name, Pose pose)
    {
        var isFinished = finished.Contains(name);
        var ground = isFinished ? 47 : 63;
        var fig = Standing(48, ground + 1, ground);
        var up = pose.Up;
        var hole = Above(-2);
        // The body comes out of the mound, with a pale face in front.
        MoleMound.PaintBack(fig);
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
        MoleMound.PaintFront(fig);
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
