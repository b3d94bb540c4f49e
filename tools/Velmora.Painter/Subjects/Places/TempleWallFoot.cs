using Velmora.Painter.Subjects.Town;

namespace Velmora.Painter.Subjects.Places;

/// <summary>What grows or leans at the foot of the temple's walls, by season.</summary>
static class TempleWallFoot
{
    /// <summary>A heap of leaves, blown together against the wall.</summary>
    public static Picture Heap(int seed, params Ramp[] ramps)
    {
        var fig = Standing(48, 32, 26);
        var heap = fig.Part(
            Within(Union(Ellipse(-3, 0, 15, 14), Ellipse(8, 0, 12, 9), Ellipse(-13, 0, 8, 6)), Above(1)),
            ramps[0]
        );
        FallenLeaves.Strew(
            fig,
            new Dice(seed),
            heap & heap.Shifted(0, 2) & heap.Shifted(2, 0) & heap.Shifted(-2, 0),
            34,
            ramps
        );
        return fig.Image();
    }

    public static Picture PinkBush(Album album) => album["berry_bush/plain"].Swapped((Leaf, Petal));

    /// <summary>A snail under a leaf that keeps it dry.</summary>
    public static Picture SnailAtHome()
    {
        var fig = Standing(48, 40, 34);
        // the leaf's stalk
        fig.Part(Tube((9, 0, 1.2), (11, -12, 1.2), (4, -22, 1.2)), Pine);
        // the snail
        fig.Part(Tube((-12, -1.4, 1), (-6, -2, 2.4), (5, -2, 2.4), (8, -6, 2.4)), Straw, clip: Above(0));
        fig.Part(Ellipse(-2, -7, 7, 6.4), Ember, glossy: true, contact: 1);
        fig.Mark(Arc(-2, -7, 3.4, 3, 30, 320, 0.7), Ember, Shade);
        fig.Stamp(7, -10, ["K.K", "S.S"], new() { ['S'] = (Straw, Base) });
        // the leaf, whose ribs shine wet
        fig.Part(Within(Ellipse(2, -18, 17, 12), Above(-18)), Pine, light: 0.2);
        fig.Mark(Tube((2, -29, 0.7), (1, -19, 0.7)), Pine, Shine);
        fig.Mark(Tube((3, -27, 0.6), (12, -20, 0.6)), Pine, Shine);
        fig.Mark(Tube((1, -27, 0.6), (-9, -20, 0.6)), Pine, Shine);
        return fig.Image();
    }

    /// <summary>A sheaf of corn.</summary>
    public static Picture Sheaf()
    {
        var fig = Standing(40, 48, 42);
        // stalks below and above the cord
        fig.Part(Polygon([(-10, 0), (10, 0), (4, -15), (-4, -15)], 4), Straw);
        fig.Part(Polygon([(-4, -14), (4, -14), (12, -28), (-12, -28)], 4), Straw);
        foreach (var x in new[] { -7, -2, 4 })
            fig.Mark(Tube((x, -1, 0.6), (x * 0.4, -14, 0.6), (x * 1.2, -27, 0.6)), Straw, Shade);
        // ears of corn
        foreach (var (x, y) in new[] { (-12, -28), (12, -28), (-6, -32), (6, -32), (0, -34), (-1, -28) })
            fig.Part(Ellipse(x, y, 3, 5.2, turn: x * 2), Gold, seam: Seam.Shade);
        // the cord
        fig.Part(Box(-6, -17, 6, -13), Berry, contact: 1);
        return fig.Image();
    }

    public static Picture Pumpkins()
    {
        var fig = Standing(48, 36, 30);
        foreach (var (x, size) in new[] { (6.0, 11.0), (-10, 8) })
        {
            fig.Part(Ellipse(x, -size * 0.8, size, size * 0.82), Ember, glossy: true, contact: 1);
            // grooves between the ribs
            foreach (var side in Sides)
                fig.Mark(
                    Arc(x, -size * 0.8, size * 0.45, size * 0.8, 90 - side * 70, 270 - side * 290, 0.5),
                    Ember,
                    Shade
                );
            // the stalk
            fig.Part(Tube((x, -size * 1.5, 1.6), (x + 2, -size * 1.5 - 4, 1.2)), Leaf);
        }
        return fig.Image();
    }

    public static Picture SnowyFir()
    {
        var fir = Firs.Draw(30, 40, snow: true);
        var fig = new Figure(fir.Width, fir.Height + 4);
        var foot = fir.Pivot ?? (fir.Width / 2.0, fir.Height - 1);
        fig.Mound(foot.X, foot.Y - 1, 14, 4, 3);
        var picture = new Picture(fir.Width, fir.Height + 4);
        picture.Add(fir, 0, 0);
        picture.Add(fig.Image(), 0, 0);
        return picture.At(foot.X, foot.Y);
    }

    /// <summary>Flowers that open at dusk.</summary>
    public static Picture NightFlowers()
    {
        var fig = Standing(44, 36, 31);
        // leaves, stalks, blossoms
        fig.Part(Within(Union(Ellipse(-6, 0, 10, 7), Ellipse(7, 0, 11, 9)), Above(1)), Pine);
        foreach (var (x, y) in new[] { (-11, -12), (-2, -17), (7, -13), (14, -8) })
        {
            fig.Part(Tube((x * 0.7, -3, 0.8), (x, y, 0.8)), Pine);
            fig.Part(Ellipse(x, y, 4.6, 3.8), Violet, light: 0.3);
            fig.Fill(Ellipse(x, y, 1.8, 1.5), Gold, Shine);
        }
        return fig.Image();
    }
}
