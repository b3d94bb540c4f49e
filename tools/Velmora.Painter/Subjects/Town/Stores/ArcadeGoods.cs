using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the arcade, which is dark with neon lights. Most machines are out of order.</summary>
sealed class ArcadeGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("arcade_machine/lit-1", () => Cabinet(Berry, beat: 0));
        album.AddStanding("arcade_machine/lit-2", () => Cabinet(Berry, beat: 1));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("green", Leaf), ("orange", Ember) })
            album.AddStanding($"arcade_machine/off-{name}", () => Cabinet(ramp, beat: null));

        album.AddStanding("claw_machine/claw_machine", Claw);
        album.AddStanding("arcade_goods/desk", Desk);
        album.Add("dance_floor", DanceFloor, "rest", "up", "down", "left", "right");
        album.Add("arcade_goods/repair", Repair);

        album.Add("neon_sign/slime", () => Neon((Sky, slime), (Leaf, sprout), (Petal, eyes)));
        album.Add("neon_sign/star", () => Neon((Gold, star)));
        album.Add("neon_sign/heart", () => Neon((Petal, heart)));
    }

    /// <param name="beat">
    /// 0 or 1: the game's slime hops. If it is null, the machine is off and has a note on it.
    /// </param>
    static Picture Cabinet(Ramp ramp, int? beat)
    {
        var fig = Standing(56, 90, 84);
        var isLit = beat is not null;
        Ramp Lit(Ramp lit, Ramp off) => isLit ? lit : off;

        var body = fig.Part(Polygon([(-19, -72), (19, -72), (21, -34), (21, 0), (-21, 0), (-21, -34)], 3), ramp);
        fig.Shade(
            body,
            (x, _) =>
                x > 16 ? Shade
                : x < -17 ? Light
                : Base
        );
        // the sign over the screen
        fig.Part(Box(-21, -79, 21, -66, 2), Lit(Gold, Ink), flat: isLit ? Light : Base, contact: 3);
        var title = isLit ? "*.***.***.*" : "**.*.*.*.**";
        fig.Stamp(-6, -74, [title, title], new() { ['*'] = isLit ? (Berry, Base) : (Ink, Light) });
        // the screen
        fig.Part(Polygon([(-16, -62), (16, -62), (15, -37), (-15, -37)], 2), Ink, contact: 1);
        var screen = fig.Fill(Polygon([(-13, -59), (13, -59), (12, -40), (-12, -40)]), Lit(Stage, Ink), Shade);
        if (beat is { } hop)
            PaintGame(fig, screen, hop);
        else
            PaintNote(fig, 0, -56);

        // the panel with a joystick and three buttons
        fig.Part(Polygon([(-20, -34), (20, -34), (24, -26), (-24, -26)], 1.5), Lit(Sky, Ink), contact: 1);
        fig.Part(Box(-24, -26, 24, -22, 1), Lit(Sky, Ink), flat: Shade, contact: 3);
        fig.Part(Tube((-10, -30, 1), (-11, -36, 1)), Steel);
        fig.Part(Ellipse(-11, -38, 3), Berry, glossy: true);
        foreach (var (x, button) in new[] { (3, Gold), (10, Leaf), (16, Petal) })
            fig.Part(Ellipse(x, -30, 2.4, 1.8), Lit(button, Stone), seam: Seam.Shade);
        // two coin slots
        fig.Part(Box(-10, -17, 10, -4, 1.5), Ink);
        foreach (var x in new[] { -5, 3 })
            fig.Fill(Box(x, -13, x + 3, -8), Lit(Gold, Stone), isLit ? Light : Shade);
        return fig.Image();
    }

    static void PaintGame(Figure fig, Area screen, int hop)
    {
        // the ground, the slime, coins, stars
        fig.Fill(Box(-20, -45, 20, -39), Leaf, Base, screen);
        fig.Stamp(-8, -51 - hop * 3, [".uu..", "uuuu.", "uKuK.", "uuuu."]);
        foreach (var x in new[] { 2, 7 })
            fig.Stamp(x, -49, ["yy", "yy"]);
        fig.Stamp(-10, -57, ["*...*....*..*"], new() { ['*'] = (Stage, Shine) });
    }

    /// <summary>Paints a note with "Zz", which says that the machine is out of order.</summary>
    /// <param name="x">The x of the note's middle.</param>
    /// <param name="y">The y of the note's upper edge.</param>
    static void PaintNote(Figure fig, int x, int y)
    {
        fig.Part(Box(x - 10, y, x + 10, y + 13, 1), Cream, flat: Light);
        fig.Stamp(x - 6, y + 3, ["bbbb........", "..b...bbbb..", ".b......b...", "bbbb...b....", "......bbbb.."]);
    }

    /// <summary>A claw machine with a toy dog inside; its lamps are off.</summary>
    static Picture Claw()
    {
        var fig = Standing(60, 92, 86);
        var box = Box(-19, -68, 19, -28);
        // the case, its window, and the sign on top
        fig.Part(Box(-23, -80, 23, 0, 3), Petal, contact: 1);
        var glass = fig.Fill(box, Stage, Shade);
        fig.Part(Box(-23, -82, 23, -68, 3), Ink, contact: 2);
        for (var lamp = 0; lamp < 6; lamp++)
            fig.Stamp(-18 + lamp * 7, -77, [".*.", "***", ".*."], new() { ['*'] = (Ink, Light) });
        // the claw on its cable
        fig.Stroke([(11, -68), (11, -59)], Steel, Shade, 0.6);
        fig.Part(Tube((7, -53, 1), (11, -58, 1.4), (15, -53, 1)), Steel);
        // toys to be won
        foreach (
            var (x, y, ramp) in new[]
            {
                (-13, -33, Sky),
                (0, -32, Leaf),
                (13, -33, Gold),
                (-7, -39, Berry),
                (12, -41, Violet),
            }
        )
        {
            fig.Part(Ellipse(x, y, 7, 6), ramp, clip: box);
            fig.Stamp(x - 3, y - 1, ["K...K"]);
        }
        // the dog
        fig.Part(Ellipse(3, -43, 6, 5.4), Wood, clip: box);
        foreach (var x in new[] { -2, 8 })
            fig.Part(Ellipse(x, -42, 2, 4), Chestnut);
        fig.Stamp(1, -44, ["K...K", "..K.."]);

        // a streak on the glass
        fig.Paint(glass & fig.Mask(dot => dot.Ramp == Stage && Abs(dot.X + dot.Y + 66) < 1.3), Stage, Light);
        PaintNote(fig, -7, -65);
        // the panel with its knob, and the hatch for the prizes
        fig.Part(Box(-25, -29, 25, -22, 1.5), Berry, light: 0.2, contact: 2);
        fig.Part(Ellipse(-12, -29, 3, 2.6), Gold, glossy: true);
        fig.Part(Box(-2, -18, 16, -4, 1.5), Ink);
        fig.Fill(Box(0, -16, 14, -14), Ink, Light);
        return fig.Image();
    }

    /// <summary>The counter where tickets are exchanged for prizes.</summary>
    static Picture Desk()
    {
        var (fig, _, _) = Counter.Build(128, Stage, Violet);
        // a case with prizes on small cushions
        fig.Fill(Box(-58, -26, 58, -6), Ink, Shade);
        foreach (
            var (x, prize) in new[]
            {
                (-43, PlayIcons.Slime()),
                (-21, PlayIcons.Star(Gold)),
                (0, PrizeIcons.Trophy()),
                (23, PrizeIcons.Gift()),
                (46, GoodsIcons.Hat()),
            }
        )
        {
            fig.Part(Ellipse(x, -8, 8, 2.4), Violet, light: 0.2);
            fig.Paste(prize, x, -16);
        }
        // tubes of neon light
        foreach (var (y, ramp) in new[] { (-29, Sky), (-4, Petal) })
        {
            fig.Fill(Box(-62, y, 62, y + 2), ramp, Base);
            fig.Fill(Box(-62, y, 62, y + 1), ramp, Shine);
        }
        // sweets
        fig.Part(Box(-58, -57, -36, -40, 2), FeltMint, light: 0.3, glossy: true, contact: 2);
        foreach (
            var (x, y, ramp) in new[]
            {
                (-54, -46, Berry),
                (-49, -44, Gold),
                (-44, -46, Sky),
                (-51, -50, Leaf),
                (-45, -51, Petal),
                (-41, -43, Violet),
            }
        )
            fig.Part(Ellipse(x, y, 2.4), ramp, seam: Seam.Shade);
        fig.Part(Box(-60, -61, -34, -56, 1.5), Berry, glossy: true);
        // a strip of tickets
        for (var i = 0; i < 4; i++)
            fig.Part(Box(36 + i * 6, -44 - i % 2, 42 + i * 6, -39 - i % 2, 0.6), Gold, flat: Light);
        return fig.Image();
    }

    /// <summary>A dance game with four arrows that light up; the player hops on the right one.</summary>
    /// <param name="lit">The arrow that is lit, because somebody stands on it.</param>
    static Picture DanceFloor(string lit)
    {
        string[] up = ["...aa...", "..aaaa..", ".aaaaaa.", "aaaaaaaa", "...aa...", "...aa..."];
        string[] down = [.. up.Reverse()];
        string[] right = [.. Enumerable.Range(0, 8).Select(column => string.Concat(down.Select(row => row[column])))];
        string[] left = [.. right.Select(row => string.Concat(row.Reverse()))];
        var fig = new Figure(84, 62, origin: (42, 31));
        // the edge and the floor
        fig.Part(Box(-38, -24, 38, 27, 3), Plum);
        fig.Part(Box(-38, -27, 38, 22, 3), Plum, flat: Base);
        foreach (
            var (name, x, y, ramp, arrow) in new[]
            {
                ("up", -12.5, -25, Sky, up),
                ("down", -12.5, 5, Gold, down),
                ("left", -36, -10, Petal, left),
                ("right", 11, -10, Leaf, right),
            }
        )
        {
            var isLit = name == lit;
            fig.Part(Box(x, y, x + 25, y + 15, 1.5), ramp, flat: isLit ? Light : Shade);
            fig.Stamp(
                x + 12.5 - arrow[0].Length / 2.0,
                y + 7.5 - arrow.Length / 2.0,
                arrow,
                new() { ['a'] = (ramp, isLit ? Shine : Light) }
            );
        }
        return fig.Image();
    }

    /// <summary>The beaver, who repairs a machine from below and is mostly hidden.</summary>
    static Picture Repair()
    {
        var fig = Standing(80, 34, 28, right: 11, down: -9);
        // the tail, the legs, the feet
        var tail = fig.Part(Ellipse(12, -5, 11, 5.4, 2.4, turn: 8), Soil);
        fig.Shade(tail & fig.Mask((x, y) => Mod(Floor(x + y), 3) == 0), Shade);
        foreach (var x in new[] { -10, 0 })
        {
            fig.Part(Tube((x, -12, 3), (x, -5, 3)), Chestnut);
            fig.Part(Ellipse(x, -4, 4, 3.4, 2.4), Soil, light: 0.1);
            fig.Stamp(x - 2, -4, ["*.*"], new() { ['*'] = (Soil, Line) });
        }
        // a spanner
        fig.Part(Tube((-26, -2, 1.2), (-18, -5, 1.2)), Steel, glossy: true);
        fig.Part(Without(Ellipse(-17, -6, 3), Ellipse(-15.4, -7.4, 1.4)), Steel, glossy: true);
        return fig.Image();
    }

    // ---- tubes of light

    /// <summary>Half a tube's thickness.</summary>
    const double Thick = 1.5;

    static readonly Shape slime = Union(
        Arc(0, 6, 15, 14, 180, 360, Thick),
        Tube((-15, 6, Thick), (-12, 12, Thick), (12, 12, Thick), (15, 6, Thick))
    );

    static readonly Shape sprout = Union(Arc(-5, -12, 5, 3, 180, 400, Thick), Arc(5, -12, 5, 3, 140, 360, Thick));

    static readonly Shape eyes = Union(Tube((-6, 2, Thick), (-6, 5, Thick)), Tube((6, 2, Thick), (6, 5, Thick)));

    static readonly Shape star = Tube([
        .. Enumerable
            .Range(0, 11)
            .Select(k => (Angle: k * 36 - 90, Reach: k % 2 == 0 ? 14 : 6.44))
            .Select(ray => OnEllipse(0, 0, ray.Reach, ray.Reach, ray.Angle))
            .Select(point => (point.X, point.Y, Thick)),
    ]);

    static readonly Shape heart = Tube([
        .. new (double X, double Y)[]
        {
            (0, 12),
            (-13, -2),
            (-11, -10),
            (-4, -11),
            (0, -5),
            (4, -11),
            (11, -10),
            (13, -2),
            (0, 12),
        }.Select(point => (point.X, point.Y, Thick)),
    ]);

    /// <summary>A neon sign: tubes of light with a dark edge and a bright core.</summary>
    static Picture Neon(params (Ramp Ramp, Shape Tubes)[] colours)
    {
        var fig = new Figure(64, 48, origin: (32, 24));
        foreach (var (ramp, tubes) in colours)
        {
            var glass = fig.Fill(tubes, ramp, Base);
            fig.Shade(glass & ~(~glass).Beside(), Shine);
        }
        return fig.Image();
    }
}
