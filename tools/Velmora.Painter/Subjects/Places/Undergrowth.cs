namespace Velmora.Painter.Subjects.Places;

/// <summary>Plants and things in the Forest's stages besides its tall trees.</summary>
sealed class Undergrowth : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var variant in Enumerable.Range(0, 5))
            album.Add($"young_tree/{variant}", () => YoungTree(variant));
        foreach (var variant in Enumerable.Range(0, 3))
            album.Add($"rock/{variant}", () => Rock(variant));
        album.Add("undergrowth/flowers-cream", () => Flowers(Cream));
        album.Add("undergrowth/flowers-petal", () => Flowers(Petal));
        album.Add("undergrowth/flowers-violet", () => Flowers(Violet));
        album.Add("undergrowth/tuft", () => Air.Bits(["...2...", "2..2..2", "12.1.21", ".12121.", "..111.."], Leaf));
        album.Add("undergrowth/fern", Fern);
        album.Add("undergrowth/pebbles", Pebbles);
        album.Add("undergrowth/pebbles-flat", FlatStone);
        album.Add("undergrowth/pebbles-three", ThreeStones);
        album.Add("undergrowth/reeds", Reeds);
        album.Add("undergrowth/lily-0", () => Lily(blooms: false));
        album.Add("undergrowth/lily-1", () => Lily(blooms: true));
    }

    // ---- trees and rocks

    /// <summary>A young tree for rows of trees, low enough to keep a creature behind it visible.</summary>
    static Picture YoungTree(int variant)
    {
        if (variant == 4)
            return Firs.Draw(34, 42);
        var fig = Standing(48, 56, 52);
        // the trunk
        fig.Part(Polygon([(-3.5, -14), (3.5, -14), (3.5, -5), (7, -1), (-7, -1), (-3.5, -5)], 1), Wood);
        (double, double, double, double)[] ovals = variant switch
        {
            0 => [(0, -23, 16, 13)],
            1 => [(-1, -20, 17, 11), (3, -28, 11, 9)],
            2 => [(1, -21, 16, 11), (-4, -27, 11, 9)],
            _ => [(0, -18, 17, 11), (0, -26, 12, 10)],
        };
        fig.Crown(ovals, puff: 5.5, seed: variant + 11);
        // berries
        if (variant == 1)
            foreach (var (x, y) in new[] { (-10, -20), (-4, -30), (5, -24), (9, -34), (-1, -16) })
                fig.Stamp(x, y, ["Rb", "br"]);
        return fig.Image();
    }

    static Picture Rock(int variant)
    {
        var fig = Standing(48, 48, 44);
        (double, double, double, double)[] lumps = variant switch
        {
            0 => [(5, -9, 10, 9), (-4, -12, 12, 12)],
            1 => [(-6, -8, 9, 8), (4, -12, 12, 12), (11, -5, 5, 5)],
            _ => [(0, -11, 15, 11)],
        };
        foreach (var (x, y, wide, high) in lumps)
            fig.Part(Ellipse(x, y, wide, high, 2.7), Stone, glossy: true, light: -0.05);
        // moss at its foot, and a crack
        fig.Mark(Ellipse(-9, -3, 6, 3), Leaf, Light);
        fig.Mark(Ellipse(-3, -2, 4, 2), Leaf, Base);
        fig.Stamp(2, -14, ["k..", ".kk", "..k"], new() { ['k'] = (Stone, Shade) });
        return fig.Image();
    }

    // ---- small things

    static Picture Flowers(Ramp ramp)
    {
        var fig = new Figure(18, 16);
        var inks = new Inks
        {
            ['1'] = (ramp, Shade),
            ['2'] = (ramp, Base),
            ['3'] = (ramp, Light),
            ['4'] = (ramp, Shine),
            ['y'] = (Gold, Base),
            ['k'] = (Leaf, Line),
            ['g'] = (Leaf, Shade),
            ['l'] = (Leaf, Base),
        };
        foreach (var (x, y) in new[] { (6, 0), (1, 5), (11, 5) })
            fig.Stamp(x, y, ["..3..", ".342.", "33y22", ".221.", "..1..", "..g..", ".lg..", "..kl."], inks);
        return fig.Image();
    }

    static Picture Fern()
    {
        string[] rows =
        [
            ".............00.........",
            "............0330........",
            "...........033310.......",
            "......000..032210..000..",
            ".....033300033320003330.",
            "....03322220321203333330",
            "....03311221221113222230",
            "...033001121333213110032",
            "....00.02212332211210.00",
            "........033122221220....",
            ".....0.00332133122100.0.",
            "...003030221333211103030",
            ".00333332113332211133333",
            "033222222112222111132222",
            ".00000022121111111122000",
            ".......02211333211110...",
            "........001333222100....",
            "..........02222220......",
            "...........022110.......",
            "............0000........",
        ];
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(
            0,
            0,
            rows,
            new()
            {
                ['0'] = (Pine, Line),
                ['1'] = (Pine, Shade),
                ['2'] = (Pine, Base),
                ['3'] = (Pine, Light),
            }
        );
        return fig.Image();
    }

    static Picture Reeds()
    {
        var fig = Standing(20, 36, 34);
        // blades, then cattails
        foreach (var (x, high) in new[] { (-5, 14), (4, 17), (-1, 22) })
            fig.Part(Box(x - 0.5, -high, x + 1, 0, 0.5), Leaf, flat: Base);
        foreach (var (x, high) in new[] { (-1, 29), (4, 23) })
            fig.Part(Ellipse(x + 0.3, -high + 4, 2.1, 5), Wood, light: 0.2);
        return fig.Image();
    }

    static Picture Lily(bool blooms)
    {
        var fig = new Figure(24, 18, origin: (12, 9));
        fig.Part(Ellipse(0, 0, 7.5, 5.2), Leaf, flat: Light);
        fig.Mark(Ellipse(2, 3, 8, 4), Leaf, Base);
        fig.Stamp(2, -2, ["..kk", "kkk."], new() { ['k'] = (Leaf, Line) });
        if (blooms)
            fig.Stamp(
                -4,
                -3,
                ["P.P.P", "PpypP", ".ppp."],
                new()
                {
                    ['P'] = (Petal, Shine),
                    ['p'] = (Petal, Base),
                    ['y'] = (Gold, Light),
                }
            );
        return fig.Image().Trimmed();
    }

    static Picture Pebbles()
    {
        var fig = new Figure(24, 16, origin: (10, 13));
        fig.Part(Ellipse(4, -3, 4.5, 3.2), Stone, glossy: true);
        fig.Part(Ellipse(-2, -5, 5.5, 4.6), Stone, glossy: true);
        return fig.Image().Trimmed();
    }

    /// <summary>A single broad stone, on which moss has settled.</summary>
    static Picture FlatStone()
    {
        var fig = new Figure(24, 16, origin: (12, 13));
        fig.Part(Ellipse(0, -4, 7.6, 3.6, 2.6), Stone, glossy: true);
        fig.Tint(Ellipse(3, -7, 4, 2), Leaf);
        return fig.Image().Trimmed();
    }

    static Picture ThreeStones()
    {
        var fig = new Figure(24, 16, origin: (12, 13));
        fig.Part(Ellipse(5, -5, 3, 2.6), Stone, glossy: true);
        fig.Part(Ellipse(-5, -4, 3.4, 2.8), Stone, glossy: true);
        fig.Part(Ellipse(1, -2.4, 2.6, 2), Stone, glossy: true);
        return fig.Image().Trimmed();
    }
}
