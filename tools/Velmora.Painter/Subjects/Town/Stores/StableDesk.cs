namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The hedgehog's counter on its bales of hay, and a single bale.</summary>
static class StableDesk
{
    /// <summary>The counter: an old door on bales of hay, with a saddle, a cup and a bell on top.</summary>
    public static Picture Desk()
    {
        var (fig, hay, top) = Counter.Build(160, Straw, Wood);
        // stalks in the hay
        fig.Shade(hay, (_, y) => Mod(y, 6) < 1 ? Shade : Base);
        var dice = Dice.Plain(5);
        for (var i = 0; i < 70; i++)
        {
            var (x, y) = (Roll(dice, -76, 70), Roll(dice, -29, -3));
            var length = Roll(dice, 3, 7);
            fig.Fill(Box(x, y, x + length, y + 1), Straw, Roll(dice, 0, 2) == 0 ? Shade : Light, hay);
        }
        // the shadows of the joints, and red cords
        foreach (var x in new[] { -40, 0, 40 })
            fig.Fill(Box(x - 1, -30, x + 1, -1), Straw, Line);
        foreach (var x in new[] { -64, -20, 18, 58 })
        {
            fig.Fill(Box(x, -30, x + 3, -1), Berry, Base);
            fig.Fill(Box(x, -30, x + 1, -1), Berry, Light);
        }
        // the boards of the door
        for (var board = 0; board < 5; board++)
            fig.Fill(Box(-80, -42 + board * 4, 80, -41 + board * 4), Wood, board == 0 ? Light : Base, top);
        // a sign with a horseshoe
        fig.Part(Box(-16, -24, 16, -6, 2), Wood, contact: 2);
        fig.Part(
            Without(Ellipse(0, -15, 7.4, 7), Union(Ellipse(0, -15, 3.8, 3.6), Box(-2.6, -15, 2.6, -5))),
            Steel,
            glossy: true
        );
        PaintSaddle(fig);
        PaintCup(fig);
        return fig.Image();
    }

    /// <summary>Paints the hedgehog's own saddle, which is full of holes.</summary>
    static void PaintSaddle(Figure fig)
    {
        // the saddle with its horn and cushion
        fig.Part(Union(Ellipse(-56, -46, 16, 7), Tube((-44, -50, 3), (-41, -56, 2.6))), Chestnut, contact: 2);
        fig.Part(Ellipse(-56, -49, 11, 4), Ember, light: 0.1);
        // holes, and a flap
        foreach (var (x, y) in new[] { (-62, -50), (-57, -48), (-52, -51), (-55, -51), (-60, -47) })
            fig.Stamp(x, y, ["*"], new() { ['*'] = (Ember, Line) });
        fig.Part(Box(-61, -43, -51, -37, 1), Chestnut);
    }

    /// <summary>Paints a cup, and a bell to call the hedgehog.</summary>
    static void PaintCup(Figure fig)
    {
        // the cup: bowl, handles, stem, foot
        fig.Part(Polygon([(44, -58), (58, -58), (55, -48), (47, -48)], 2), Gold, glossy: true);
        foreach (var side in Sides)
            fig.Part(Arc(51 + side * 7, -54, 4, 3, 90 - side * 130, 90 + side * 40, 0.8), Gold);
        fig.Part(Box(49, -48, 53, -44, 0.8), Gold);
        fig.Part(Box(46, -44, 56, -41, 1), Wood, contact: 1);
        // the bell
        fig.Part(Within(Ellipse(69, -42, 6, 6.4), Above(-41)), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(69, -49, 1.4), Steel);
    }

    public static Picture Bale()
    {
        var fig = Standing(48, 36, 32);
        var dice = Dice.Plain(2);
        // the bale's front and top
        var bale = fig.Part(Box(-18, -13, 18, 0, 1.5), Straw, flat: Base);
        bale |= fig.Part(Box(-18, -25, 18, -12, 1.5), Straw, flat: Light);
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (Roll(dice, -17, 12), Roll(dice, -24, -2));
            var length = Roll(dice, 3, 6);
            fig.Fill(Box(x, y, x + length, y + 1), Straw, y < -13 ? Base : Shade, bale);
        }
        // two cords
        foreach (var x in new[] { -9, 7 })
        {
            fig.Fill(Box(x, -25, x + 2, 0), Berry, Base);
            fig.Fill(Box(x, -25, x + 1, -13), Berry, Light);
        }
        // loose straws
        foreach (var side in Sides)
            fig.Part(Tube((side * 18, -4, 0.7), (side * 22, -2, 0.6)), Straw);
        return fig.Image();
    }

    /// <summary>A random whole number from the first on, but below the end.</summary>
    static int Roll(Dice dice, int first, int end) => dice.Row(first, end, 1)[0];
}
