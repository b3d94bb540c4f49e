namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Things that the worlds have lost, half buried in the earth around a treasure vault: one for each world.
/// </summary>
static class Keepsakes
{
    public static Picture Acorn()
    {
        var fig = new Figure(76, 84, origin: (38, 42));
        // stalk, nut, cup with its scales
        fig.Part(Tube((8, -26, 3), (13, -36, 2)), Wood);
        fig.Part(Union(Ellipse(-2, 6, 22, 24), Ellipse(-8, 26, 8, 8)), Chestnut, glossy: true);
        var cap = Ellipse(3, -13, 27, 15, 2.4, 14);
        fig.Part(cap, Wood, contact: 2);
        for (var row = 0; row < 5; row++)
        for (var column = -4; column < 5; column++)
            fig.Mark(Within(Ellipse(column * 7 + row % 2 * 3.5 + 3, row * 5 - 24, 1.6, 1), cap), Wood, Shade);
        Bury(fig, 20);
        return fig.Image();
    }

    public static Picture SpinningTop()
    {
        var fig = new Figure(84, 88, origin: (42, 44), tilt: 18);
        // tip, handle, knob, body with two bands
        fig.Part(Tube((0, 22, 4), (0, 34, 1.4)), Steel, glossy: true);
        fig.Part(Tube((0, -36, 3), (0, -16, 3)), Wood);
        fig.Part(Ellipse(0, -36, 6, 5), Gold, glossy: true);
        var body = Union(Ellipse(0, 0, 32, 18), Polygon([(-28, 5), (28, 5), (4, 28), (-4, 28)], 8));
        fig.Part(body, Berry, glossy: true);
        fig.Mark(Within(Where((x, y) => y + x * x / 160 is > -2 and < 6), body), Gold, Base);
        fig.Mark(Within(Where((x, y) => y + x * x / 160 is > 10 and < 15), body), Sky, Base);
        Bury(fig, 16);
        return fig.Image();
    }

    public static Picture Horn()
    {
        var fig = new Figure(100, 80, origin: (47, 40));
        // two coils, the mouthpiece, the bell
        fig.Part(Arc(-8, 0, 25, 23, 0, 360, 3.6, 25), Gold, glossy: true);
        fig.Part(Arc(-8, 0, 15, 14, 0, 360, 2.4, 19), Gold, glossy: true);
        fig.Part(Tube((-30, -12, 2.4), (-40, -24, 2), (-42, -28, 3)), Gold, glossy: true);
        fig.Part(Tube((-2, 22, 3.6), (16, 17, 6), (26, 6, 12), (30, -2, 17)), Gold, glossy: true);
        fig.Part(Ellipse(32, -6, 12, 18, 2, 32), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(33, -7, 8.6, 14, 2, 32), Gold, Line);
        Bury(fig, 17);
        return fig.Image();
    }

    /// <summary>Hides the part of a thing below a level, as if it were buried up to there.</summary>
    static void Bury(Figure fig, double level)
    {
        var wave = new Hills(9, 9);
        var dice = new Dice(3);
        var thing = fig.Drawn;
        fig.Erase(fig.Mask((x, y) => y > level + 2.5 * wave.At(x, 0.5)));
        for (var x = -fig.Left + 6; x < fig.Width - fig.Left - 6; x += 8)
            if (thing[(int)(x + fig.Left), (int)(level + fig.Top)])
                fig.Part(Ellipse(x, level + dice.Between(0, 3), dice.Between(5, 8), 4), Soil, light: -0.3);
    }
}
