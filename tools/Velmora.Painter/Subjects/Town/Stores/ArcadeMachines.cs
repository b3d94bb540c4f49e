namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The arcade's machines for one player. Most of them are out of order.</summary>
sealed class ArcadeMachines : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("arcade_machine/lit-1", () => Cabinet(Berry, beat: 0));
        album.AddStanding("arcade_machine/lit-2", () => Cabinet(Berry, beat: 1));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("green", Leaf), ("orange", Ember) })
            album.AddStanding($"arcade_machine/off-{name}", () => Cabinet(ramp, beat: null));
        album.AddStanding("claw_machine/claw_machine", Claw);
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
}
