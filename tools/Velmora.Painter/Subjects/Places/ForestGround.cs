namespace Velmora.Painter.Subjects.Places;

/// <summary>The Forest's floor: calm grass with small details, and the edges of paths, beds and ponds.</summary>
sealed class ForestGround : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("edges/earth", () => Edges.Set(DugGround.Earth));
        album.Add("edges/path", () => Edges.Set(DugGround.Sand));
        album.Add("edges/water", () => Edges.Set(Ponds.Water));
        album.Add("ripple/short", () => Ponds.Ripple(3));
        album.Add("ripple/wide", () => Ponds.Ripple(6));
        album.Add("ripple/long", () => Ponds.Ripple(10));
        AddVariants(album, "grass", 8, Grass);
        AddVariants(album, "sunny", 6, Sunny);
        AddVariants(album, "moss", 6, Moss);
        AddVariants(album, "slab", 4, Slab);
        AddVariants(album, "dry", 3, Dry);
        AddVariants(album, "planks", 4, Planks);
    }

    static void AddVariants(Album album, string name, int count, Func<int, Picture> draw)
    {
        foreach (var variant in Enumerable.Range(0, count))
            album.Add($"ground/{name}-{variant}", () => draw(variant));
    }

    /// <summary>
    /// A tile of grass with at most three tufts, because the ground must be calmer than everything on it.
    /// </summary>
    static Picture Grass(int variant)
    {
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant * 31 + 5);
        fig.Fill(Box(0, 0, Tile, Tile), Meadow, Base);
        string[][] tufts =
        [
            ["g.g", "gg."],
            ["g..g", ".gg."],
            ["g.g", ".g."],
            ["..g", "g.g", "gg."],
        ];
        for (var count = new[] { 0, 1, 0, 2, 1, 3, 0, 1 }[variant]; count > 0; count--)
            fig.Stamp(dice.Whole(3, 25), dice.Whole(3, 26), dice.Pick(tufts), new() { ['g'] = (Meadow, Shade) });
        return fig.Image();
    }

    /// <summary>A sunny patch across several tiles; blades of grass reach into its lower rim.</summary>
    static Picture Sunny(int variant)
    {
        var fig = new Figure(104, 44);
        var dice = new Dice(variant + 40);
        var area = new Area(fig.Width, fig.Height);
        for (var i = 0; i < 3; i++)
        {
            var (rx, ry) = (dice.Between(22, 34), dice.Between(8, 12));
            var (cx, cy) = (52 + dice.Between(-1, 1) * (48 - rx), 20 + dice.Between(-6, 6));
            area |= Oval(fig, cx, cy, rx, ry);
        }
        fig.Paint(area.Smoothed().Blades(variant), Meadow, Light);
        return fig.Image().Trimmed();
    }

    /// <summary>A patch of shady turf with clover, wider than a cell.</summary>
    static Picture Moss(int variant)
    {
        var fig = new Figure(72, 36);
        var dice = new Dice(variant + 70);
        var area = new Area(fig.Width, fig.Height);
        foreach (var side in Sides)
        {
            var (rx, ry) = (dice.Between(17, 24), dice.Between(8, 11));
            var cx = 36 + side * dice.Between(4, 11);
            area |= Oval(fig, cx, 16 + side * dice.Between(-4, 4), rx, ry);
        }
        area = area.Smoothed().Blades(variant + 9);
        fig.Paint(area, Leaf, Light);
        string[][] clover =
        [
            ["g.g", ".g."],
            ["gg.g", ".gg."],
            [".g.", "ggg"],
        ];
        for (var i = 0; i < 7; i++)
        {
            var (x, y) = (dice.Whole(12, 56), dice.Whole(6, 26));
            if (area.Holds(x - 3, y - 2, 10, 7))
                fig.Stamp(x, y, dice.Pick(clover), new() { ['g'] = (Meadow, Shade) });
        }
        return fig.Image().Trimmed();
    }

    /// <summary>A few flat stones of old paving in the grass.</summary>
    static Picture Slab(int variant)
    {
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant + 3);
        (double X, double Y, double Wide, double High)[] stones = variant switch
        {
            0 => [(9, 9, 7, 5.5), (23, 10, 6.4, 6), (12, 22, 8, 6), (25, 23, 5, 5)],
            1 => [(11, 11, 9, 7), (25, 9, 5, 5), (8, 24, 5, 4.5), (21, 22, 8, 6.5)],
            2 => [(16, 10, 9, 6.4), (8, 22, 6, 5.5), (22, 23, 7.5, 6)],
            _ => [(8, 10, 6, 6), (21, 11, 8, 6.5), (16, 24, 9, 5.5)],
        };
        foreach (var (x, y, wide, high) in stones)
        {
            var stone = fig.Mask(Ellipse(x, y, wide, high, 3.2, dice.Between(-9, 9)));
            // a groove around the stone, then the stone with its lit upper edge
            fig.Paint(stone.Beside() & ~stone, Meadow, Shade);
            fig.Paint(stone.Shifted(0, 1) & ~stone, Meadow, Line);
            fig.Paint(stone, Stone, Light);
            fig.Paint(stone & ~(stone.Shifted(0, -1) & stone.Shifted(-1, 0)), Stone, Base);
            fig.Paint(stone & ~stone.Shifted(0, 1), Stone, Shine);
        }
        return fig.Image();
    }

    /// <summary>A pale patch for the middle of a path.</summary>
    static Picture Dry(int variant)
    {
        var fig = new Figure(Tile, 16, origin: (16, 8));
        var (wide, x) = variant switch
        {
            0 => (13, 4),
            1 => (10, -3),
            _ => (8, 2),
        };
        fig.Fill(Union(Ellipse(0, 1, wide, 3.6), Ellipse(x, -2, wide * 0.6, 3.4)), Path, Light);
        return fig.Image().Trimmed();
    }

    /// <summary>A tile of miners' boards over earth. A few boards are missing.</summary>
    static Picture Planks(int variant)
    {
        const int wide = 8;
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant + 60);
        for (var y = 0; y < Tile; y += wide)
        {
            if (variant > 1 && y == (variant - 1) * wide)
                continue;
            var (left, right) = (dice.Whole(0, 2), Tile - dice.Whole(0, 2));
            // a board with a lit upper edge, its grain, and a nail at each end
            fig.Fill(Box(left, y + 1, right, y + wide), Wood, Shade);
            fig.Fill(Box(left, y, right, y + wide - 2), Wood, Light);
            fig.Fill(Box(left, y + 1, right, y + wide - 2), Wood, Base);
            fig.Fill(Box(dice.Whole(6, 20), y + 3, dice.Whole(21, 28), y + 4), Wood, Shade);
            foreach (var x in new[] { 3, Tile - 5 })
                fig.Stamp(x, y + 2, ["d"]);
        }
        return fig.Image();
    }

    static Area Oval(Figure fig, double cx, double cy, double rx, double ry) =>
        fig.Mask((x, y) => (x - cx) / rx * ((x - cx) / rx) + (y - cy) / ry * ((y - cy) / ry) < 1);
}
