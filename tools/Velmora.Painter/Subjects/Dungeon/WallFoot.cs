namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Small things that stand at the foot of the dungeon's walls: leaves, mushrooms, or rubble.</summary>
static class WallFoot
{
    public static Picture Draw(int depth, int kind)
    {
        var fig = Standing(40, 28, 24);
        switch (depth)
        {
            case Depths.Forest:
                PaintLeaves(fig, kind);
                break;
            case Depths.Mushrooms:
                PaintCaps(fig, kind);
                break;
            case Depths.Stone:
                PaintRubble(fig, kind, Stone, kind == 1 ? Sky : Stone);
                break;
            default:
                PaintRubble(fig, kind, Ink, kind % 2 == 1 ? Ember : Ink);
                break;
        }
        return fig.Image();
    }

    static void PaintLeaves(Figure fig, int kind)
    {
        var dice = new Dice(kind + 40);
        for (var i = 0; i < 3 + kind; i++)
        {
            var x = -10 + 20.0 * i / (2 + kind);
            var lean = dice.Between(-4, 4);
            fig.Part(
                Tube((x, -1, 2.2), (x + lean * 0.5, -5, 2.4), (x + lean, -9 - dice.Between(0, 4), 0.8)),
                kind == 2 ? Pine : Leaf,
                seam: Seam.Shade
            );
        }
        if (kind > 0)
            for (var x = -9; x < 12; x += 9)
                fig.Stamp(x, -6 - kind % 2 * 3, [".c.", "cyc", ".c."]);
    }

    static void PaintCaps(Figure fig, int kind)
    {
        var dice = new Dice(kind + 50);
        foreach (var x in new[] { -9.0, 8, -1 }.Take(2 + kind % 2))
        {
            var (high, wide) = (dice.Between(5, 10), dice.Between(3.6, 5.4));
            fig.Part(Tube((x, -1, 1.6), (x, -high, 1.5)), Cream);
            fig.Part(Ellipse(x, -high, wide, wide * 0.8), x < 0 == kind < 2 ? Sky : Berry, clip: Above(-high + 1));
        }
    }

    /// <param name="core">
    /// The colour of the crystals that stand in the rubble. If it is the stones' own, there are none.
    /// </param>
    static void PaintRubble(Figure fig, int kind, Ramp stone, Ramp core)
    {
        var dice = new Dice(kind + 60);
        if (core != stone)
            foreach (var (x, lean, high) in new[] { (-3.0, -5, 12), (4, 4, 10), (0, 0, 15) })
                fig.Part(
                    Polygon(
                        [
                            (x - 2.4, 0),
                            (x + lean - 1.6, -high + 3),
                            (x + lean, -high),
                            (x + lean + 1.8, -high + 3),
                            (x + 2.4, 0),
                        ],
                        1.4
                    ),
                    core
                );
        foreach (var x in new[] { -11.0, 10, -5, 5 }.Take(2 + kind % 3))
        {
            var wide = dice.Between(3, 5);
            fig.Part(Ellipse(x, -wide * 0.6, wide, wide * 0.8, 2.6), stone);
        }
    }
}
