namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>What grows in the caves of the forest and of the mushrooms.</summary>
static class CavePlants
{
    /// <summary>Roots that hang from a fringe of leaves.</summary>
    public static Picture Roots()
    {
        var fig = Standing(84, 76, 72);
        foreach (var (x, length) in new[] { (-25, 50), (-14, 34), (-3, 46), (8, 52), (20, 54) })
            fig.Part(Tube((x, -62, 4), (x + 2, -62 + length * 0.6, 3), (x - 1, -62 + length, 1.4)), Wood);
        fig.Part(
            Union(
                Ellipse(-22, -62, 12, 7),
                Ellipse(-6, -60, 13, 7.6),
                Ellipse(10, -61, 12, 7),
                Ellipse(24, -63, 10, 6)
            ),
            Leaf,
            contact: 2
        );
        return fig.Image();
    }

    public static Picture Fern()
    {
        var fig = Standing(44, 40, 36);
        foreach (var (x, y) in new[] { (-15, -13), (15, -13), (-11, -22), (11, -22), (0, -29) })
        {
            fig.Part(Tube((0, -2, 2), (x * 0.6, y * 0.7, 3), (x, y, 1)), Pine);
            fig.Stroke([(x * 0.2, y * 0.3), (x * 0.85, y * 0.85)], Pine, Light, 0.5);
        }
        return fig.Image();
    }

    static void PaintCap(Figure fig, double x, double high, double wide, Ramp ramp)
    {
        // the stalk, the cap, and its bright rim
        fig.Part(Tube((x, -2, wide * 0.26), (x, -high, wide * 0.24)), Cream);
        fig.Part(
            Ellipse(x, -high, wide, wide * 0.8, 2.1),
            ramp,
            clip: Above(-high + wide * 0.3),
            glossy: true,
            contact: 1
        );
        fig.Fill(
            Box(x - wide * 0.8, -high + wide * 0.1, x + wide * 0.8, -high + wide * 0.3),
            ramp == Sky ? Water : Petal,
            Shine
        );
    }

    public static Picture Caps(Ramp first, Ramp second)
    {
        var fig = Standing(64, 48, 44);
        PaintCap(fig, 0, 28, 12, first);
        PaintCap(fig, -18, 16, 8, second);
        PaintCap(fig, 17, 11, 6.4, second);
        return fig.Image();
    }

    /// <summary>A clothes line with the ghosts' washed nightcaps.</summary>
    public static Picture Nightcaps()
    {
        var fig = Standing(144, 72, 66);
        // The line hangs between two mushrooms.
        PaintCap(fig, -52, 50, 11, Sky);
        PaintCap(fig, 52, 48, 10, Sky);
        fig.Stroke([(-50, -44), (-30, -37), (0, -34), (30, -37), (50, -43)], Cream, Base, 0.8);
        // a cap hangs upside down, on two pegs
        foreach (var (x, y, ramp) in new[] { (-26, -35, Violet), (0, -32, Sky), (26, -35, Berry) })
        {
            var cap = fig.Part(Polygon([(x - 8, y), (x + 8, y), (x + 1, y + 19), (x - 1, y + 19)], 2), ramp);
            fig.Shade(cap & fig.Mask((i, j) => Mod(j + i * 0.4, 7) < 2.4), Light);
            fig.Part(Tube((x - 8, y, 2), (x + 8, y, 2)), Cream, contact: 1);
            fig.Part(Ellipse(x, y + 22, 3), Cream);
            foreach (var side in new[] { -5, 5 })
                fig.Stroke([(x + side, y - 4), (x + side, y)], Gold, Base, 0.8);
        }
        return fig.Image();
    }
}
