namespace Velmora.Painter.Subjects.House;

/// <summary>Paints back walls of bricks, logs or leaves.</summary>
static class RoughWalls
{
    public static void Bricks(Figure fig, Area wall)
    {
        fig.Paint(wall, Ember, Base);
        fig.Bricks(wall, 0, 0, 20, 9);
        // The joints become mortar.
        fig.Change(wall, dot => dot.Step == Shade ? (Soil, Base) : (Ember, Shade));
        DarkenSomeBricks(fig, wall);
        PaintPlinth(fig, wall & fig.Mask((_, v) => v > 57));
    }

    static void DarkenSomeBricks(Figure fig, Area wall)
    {
        var dice = new Dice(3);
        for (var i = 0; i < 26; i++)
        {
            var (row, column) = (dice.Below(7), dice.Below(15));
            var (x, y) = (column * 20 + row % 2 * 10, row * 9);
            fig.Change(
                wall & fig.Mask(Box(x, y, x + 20, y + 9)),
                dot => dot.Ramp == Ember ? (SkinAmber, Shade) : (dot.Ramp, dot.Step)
            );
        }
    }

    /// <summary>Paints a row of stones along the floor, with a bright upper edge.</summary>
    static void PaintPlinth(Figure fig, Area plinth)
    {
        fig.Paint(plinth, Stone, (_, v) => v < 59 ? Light : Base);
        fig.Shade(plinth & fig.Mask((u, v) => Mod(u, 24) < 1 || v > BackWalls.Height - 1), Shade);
    }

    public static void Logs(Figure fig, Area wall)
    {
        const int high = 13;
        fig.Paint(
            wall,
            Wood,
            (_, v) =>
                Mod(v, high) switch
                {
                    < 1 => Line,
                    < 4 => Light,
                    < 10 => Base,
                    _ => Shade,
                }
        );
        var dice = new Dice(5);
        for (var log = 0; log < 5; log++)
        for (var x = dice.Whole(6, 30); x < BackWalls.Width - 20; x += dice.Whole(30, 60))
        {
            var y = log * high + 6;
            if (dice.Next() < 0.35)
                PaintKnot(fig, x, y);
            else
                PaintGrain(fig, x, y, dice);
        }
    }

    static void PaintKnot(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y, 3.4, 2.2), Wood, Shade);
        fig.Fill(Ellipse(x, y, 1.6, 1), Wood, Line);
    }

    static void PaintGrain(Figure fig, double x, double y, Dice dice) =>
        fig.Fill(Box(x, y + dice.Below(3) - 1, x + dice.Whole(8, 18), y + 1 + dice.Below(2)), Wood, Shade);

    /// <summary>Paints leaves with blossoms, and a wooden rail for pictures.</summary>
    public static void Hedge(Figure fig, Area wall)
    {
        var dice = new Dice(9);
        PaintLeaves(fig, wall, dice);
        PaintBlossoms(fig, dice);
        var rail = wall & fig.Mask((_, v) => v > 59);
        fig.Paint(rail, Soil, (_, v) => v < 61 ? Light : Base);
    }

    static void PaintLeaves(Figure fig, Area wall, Dice dice)
    {
        fig.Paint(wall, Leaf, Shade);
        for (var row = 0; row < 11; row++)
        for (var x = -8.0 + row % 2 * 5; x < BackWalls.Width + 8; x += 10)
        {
            var (cx, cy) = (x + dice.Between(-1.4, 1.4), row * 6.2 + dice.Between(-1, 1));
            fig.Fill(Ellipse(cx, cy, 5.6, 4.4), Leaf, Base, wall);
            fig.Fill(Ellipse(cx - 1, cy - 1.4, 3.4, 1.8), Leaf, Light, wall);
            fig.Fill(Ellipse(cx + 1, cy + 3.2, 4, 1.2), Leaf, Shade, wall);
        }
    }

    static void PaintBlossoms(Figure fig, Dice dice)
    {
        for (var i = 0; i < 20; i++)
            fig.Stamp(
                dice.Whole(2, BackWalls.Width - 6),
                dice.Whole(2, 52),
                [".p.", "pYp", ".p."],
                new() { ['p'] = (dice.Pick([Petal, Cream]), Light) }
            );
    }
}
