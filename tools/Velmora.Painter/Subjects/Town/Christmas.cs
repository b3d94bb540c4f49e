using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The town's decorations at Christmas, and what lies in the snow.</summary>
sealed class Christmas : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("gift/small", () => Gift(14, 12));
        album.Add("gift/large", () => Gift(18, 15));
        album.Add("snowman/snowman", Snowman);
        album.Add("snow/flake", () => Air.Bits(".W.", "WWW", ".W."));
        album.Add("snow/flake-small", () => Air.Bits("WW", "WW"));
        album.Add("snow/flake-tiny", () => Air.Bits("W"));
        foreach (var variant in Enumerable.Range(0, 2))
            album.Add($"ground/dry-{variant}-christmas", () => SnowPatch(variant));
        foreach (var variant in Enumerable.Range(0, 6))
            album.Add($"ground/sunny-{variant}-christmas", () => Mound(variant));
        // plants that replace everything that blooms
        foreach (var plant in new[] { "flowers-cream", "flowers-violet" })
            album.Add($"undergrowth/{plant}-christmas", () => Prints(["#.#.#", ".###.", "..#.."], 7));
        foreach (var thing in new[] { "flowers-petal", "pebbles", "pebbles-flat", "pebbles-three" })
            album.Add($"undergrowth/{thing}-christmas", () => Prints(["#.#", "...", "###", "###"], 6));
        album.Add("toadstools/toadstools-christmas", SnowBalls);
    }

    static Picture Gift(double width, double high)
    {
        var half = width / 2;
        var fig = Standing((int)width + 8, (int)high + 14, high + 10);
        // box, lid, ribbon, bow
        fig.Part(Box(-half, -high, half, 0, 1.5), Berry);
        fig.Part(Box(-half - 1.5, -high - 2, half + 1.5, 4 - high, 1.2), Berry, light: 0.25, contact: 1);
        fig.Fill(Box(-2, -high - 2, 2, 0), Gold, Base);
        fig.Fill(Box(-2, -high - 2, -1, 0), Gold, Light);
        fig.Part(Union(Ellipse(-4, -high - 4, 4, 2.8, turn: 20), Ellipse(4, -high - 4, 4, 2.8, turn: -20)), Gold);
        fig.Part(Ellipse(0, -high - 3, 2), Gold);
        return fig.Image();
    }

    static Picture Snowman()
    {
        var fig = Standing(46, 54, 51, middle: 22);
        fig.Part(Ellipse(0, -11, 13, 11), Steel, light: 0.35, glossy: true);
        fig.Part(Ellipse(0, -28, 10, 9.4), Steel, light: 0.35, glossy: true, contact: 2);
        // cap
        fig.Part(Box(-9, -37, 9, -34, 1), Berry, contact: 1);
        fig.Part(Union(Ellipse(0, -40, 7.6, 6), Tube((3, -44, 3), (10, -43, 2))), Berry, clip: Above(-36.5));
        fig.Part(Tube((-8, -35.5, 2.2), (8, -35.5, 2.2)), Cream, contact: 1);
        fig.Part(Ellipse(11, -41.5, 2.6), Cream);
        // face, scarf, buttons
        fig.Stamp(-5, -31, ["KK.....KK", "KK.....KK"]);
        fig.Part(Polygon([(-1, -28), (7, -26), (-1, -24.5)], 1), Ember);
        fig.Part(Tube((-8, -20, 2.2), (8, -20, 2.2)), Leaf, contact: 1);
        fig.Part(Tube((6, -19, 1.9), (7, -12, 1.9)), Leaf);
        foreach (var y in new[] { -14, -8 })
            fig.Stamp(-1, y, ["KK", "KK"]);
        return fig.Image();
    }

    /// <summary>A flat rest of snow on paving and paths, with a soft lower rim.</summary>
    static Picture SnowPatch(int variant)
    {
        var fig = new Figure(64, 32, origin: (32, 16));
        fig.Drift(0, 0, 30 - variant * 2, 10 + variant, variant);
        return fig.Image();
    }

    static Picture Mound(int variant)
    {
        var fig = new Figure(96, 32, origin: (48, 16));
        fig.Mound(0, 0, 32 + variant * 2.5, 13 - variant * 0.8, variant + 5);
        return fig.Image();
    }

    /// <summary>Footprints of a small animal: three steps, left and right in turns.</summary>
    static Picture Prints(string[] foot, int apart)
    {
        var fig = new Figure(18, 16, origin: (1, 1));
        for (var step = 0; step < 3; step++)
        for (var y = 0; y < foot.Length; y++)
        for (var x = 0; x < foot[y].Length; x++)
            if (foot[y][x] == '#')
                fig[1 + step * (apart - 1) + x, 1 + (2 - step) * 4 + step % 2 * 3 + y] = (Steel, Light);
        return fig.Image();
    }

    /// <summary>A pile of snowballs.</summary>
    static Picture SnowBalls()
    {
        var fig = Standing(40, 36, 34);
        foreach (var (x, y) in new[] { (-9, -5), (9, -5), (0, -5), (-4.5, -13), (4.5, -13), (0, -21) })
        {
            var ball = fig.Part(Ellipse(x, y, 5.4, 5), Steel, flat: Shine, glossy: true);
            fig.Shade(ball & ~fig.Mask(Ellipse(x - 1.5, y - 1.5, 5.4, 5)), Light);
        }
        return fig.Image();
    }
}
