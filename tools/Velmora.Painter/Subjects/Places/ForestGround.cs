namespace Velmora.Painter.Subjects.Places;

/// <summary>The Forest's floor: calm grass with small details.</summary>
sealed class ForestGround : ISubjects
{
    const int Tile = Edges.Tile;
    const int Rim = Edges.Rim;

    public void AddTo(Album album)
    {
        album.Add("edges/earth", () => Edges.Set(Earth));
        album.Add("edges/path", () => Edges.Set(Sand));
        album.Add("edges/water", () => Edges.Set(Water));
        album.Add("ripple/short", () => Ripple(3));
        album.Add("ripple/wide", () => Ripple(6));
        album.Add("ripple/long", () => Ripple(10));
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

    // ---- grass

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

    // ---- dug ground

    /// <summary>
    /// Begins a piece of dug ground. It lies lower than the grass, so it has shade below its upper rim, and light above
    /// its lower one.
    /// </summary>
    static Figure Dug(Piece piece, Ramp ramp, int step, double wobble)
    {
        var fig = Edges.Figure();
        var dug = ~new Area(fig.Width, fig.Height);
        if (!piece.IsInner)
        {
            var edge = new Edge(piece, wobble);
            dug = Overgrown(fig.Mask(edge.Holds).Smoothed(1), piece.Seed + (int)piece.Corners);
        }
        var turf = ~dug;
        fig.Paint(dug, ramp, step);
        var shade = dug & turf.Near((0, 1), (0, 2), (0, 3), (1, 0));
        fig.Paint(dug & turf.Near((0, -1), (0, -2), (-1, 0)) & ~shade, ramp, step + 1);
        fig.Paint(shade, ramp, step - 1);
        var rim = turf & dug.Beside();
        fig.Paint(turf & rim.Beside() & ~rim, Meadow, Light);
        fig.Paint(rim, Meadow, Shade);
        fig.Paint(turf & dug.Shifted(0, -1), Meadow, Line);
        return fig;
    }

    /// <summary>
    /// Adds blades of grass that hang over the upper rim, and tufts at the other rims. There are none near the piece's
    /// sides, where neighbouring pieces couldn't continue them.
    /// </summary>
    static Area Overgrown(Area dug, int seed)
    {
        var dice = Dice.Plain(seed);
        var blades = dice.Row(0, 4, 24);
        var tufts = dice.Row(0, 3, 24);
        int At(int[] lengths, int place) => place >= Rim + 3 && place < dug.Width - Rim - 3 ? lengths[place / 2] : 0;

        var left = new Area(
            dug.Width,
            dug.Height,
            (x, y) =>
                dug[x, y]
                && !(At(blades, x) > 1 && IsTurf(x, y - 1))
                && !(At(blades, x) > 2 && IsTurf(x, y - 2))
                && !(At(tufts, y) == 2 && (IsTurf(x - 1, y) || IsTurf(x + 1, y)))
        );
        return left;

        bool IsTurf(int x, int y) => x >= 0 && x < dug.Width && y >= 0 && y < dug.Height && !dug[x, y];
    }

    public static Picture Sand(Piece piece)
    {
        var fig = Dug(piece, Path, Base, 1.9);
        var dice = new Dice(piece.Seed + (int)piece.Corners * 3);
        if (!piece.IsInner)
        {
            var calm = fig.Mask(dot => dot.Ramp == Path && dot.Step == Base);
            for (var i = 0; i < 2; i++)
            {
                var (x, y) = (dice.Whole(2, 27), dice.Whole(2, 28));
                if (calm.Holds(x + Rim - 2, y + Rim - 2, 7, 6))
                    PaintPebble(fig, x, y, dice);
            }
        }
        else
            for (var count = new[] { 1, 0, 2, 1, 0, 1, 2, 0 }[piece.Seed % 8]; count > 0; count--)
                PaintPebble(fig, dice.Whole(4, 25), dice.Whole(4, 26), dice);
        return Edges.Cut(fig);
    }

    static void PaintPebble(Figure fig, int x, int y, Dice dice)
    {
        string[][] pebbles =
        [
            ["ll.", "ss"],
            ["l.", "ss"],
            ["s"],
        ];
        fig.Stamp(x, y, dice.Pick(pebbles), new() { ['l'] = (Path, Shine), ['s'] = (Path, Shade) });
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

    /// <summary>A vegetable bed's dug earth: darker than a path, with crumbs.</summary>
    static Picture Earth(Piece piece)
    {
        var fig = Dug(piece.Swung(1.7), Soil, Light, 2.4);
        var dice = new Dice(piece.Seed * 7 + (int)piece.Corners);
        var other = fig.Mask(dot => dot.Ramp != Soil || dot.Step != Light);
        var calm = ~other & ~other.Near((-4, -3), (-4, 0), (-4, 3), (0, -3), (0, 0), (0, 3), (4, -3), (4, 0), (4, 3));
        string[][] crumbs =
        [
            ["dd.", ".dd"],
            ["ll", "dd"],
            ["ddd"],
        ];
        for (var i = 0; i < 5; i++)
        {
            var (x, y) = (dice.Whole(2, 26), dice.Whole(3, 27));
            if (calm[x + Rim, y + Rim])
                fig.Stamp(x, y, dice.Pick(crumbs), new() { ['d'] = (Soil, Base), ['l'] = (Path, Shade) });
        }
        return Edges.Cut(fig);
    }

    // ---- water

    /// <summary>Colours below the upper shore, row by row: a bank of earth, then its reflection.</summary>
    static readonly Tone[] bank =
    [
        (Soil, Light),
        (Soil, Light),
        (Soil, Base),
        (Soil, Shade),
        (Soil, Shade),
        (Ramp.Water, Line),
        (Ramp.Water, Line),
        (Ramp.Water, Shade),
        (Ramp.Water, Shade),
        (Ramp.Water, Shade),
    ];

    static Picture Water(Piece piece)
    {
        var fig = Edges.Figure();
        var pond = piece.IsInner ? ~new Area(fig.Width, fig.Height) : fig.Mask(new Edge(piece, 1.6).Holds).Smoothed(1);
        var land = ~pond;
        fig.Paint(pond, Ramp.Water, Base);
        // foam along the shore
        fig.Paint(pond & land.Near((0, -1), (0, -2), (1, 0), (-1, 0)), Ramp.Water, Shine);
        for (var row = bank.Length; row > 0; row--)
        {
            var tone = bank[row - 1];
            var lowest = 20 + row;
            // The bank must end within its piece.
            var below = pond & land.Shifted(0, row) & fig.Mask((_, y) => y < lowest);
            fig.Change(below, _ => tone);
        }
        var line = land & pond.Beside();
        fig.Paint(land & line.Beside() & ~line, Meadow, Light);
        fig.Paint(line, Leaf, Line);
        if (piece.IsInner)
            PaintGlints(fig, piece.Seed);
        return Edges.Cut(fig);
    }

    static void PaintGlints(Figure fig, int seed)
    {
        var dice = new Dice(seed + 3);
        if (seed % 3 == 0)
            fig.Fill(Ellipse(16 + dice.Whole(-3, 3), 16 + dice.Whole(-5, 5), 12, 2.6), Ramp.Water, Light);
        for (var count = new[] { 2, 1, 0, 1 }[seed % 4]; count > 0; count--)
        {
            var (x, y) = (dice.Whole(3, 18), dice.Whole(4, 27));
            var length = dice.Whole(6, 10);
            PaintGlint(fig, x, y, length);
        }
    }

    static void PaintGlint(Figure fig, double x, double y, int length)
    {
        fig.Fill(Box(x, y, x + length, y + 1), Ramp.Water, Shine);
        fig.Fill(Box(x + 3, y + 1, x + length + 2, y + 2), Ramp.Water, Light);
    }

    /// <summary>A glint on the water that comes and goes.</summary>
    static Picture Ripple(int length)
    {
        var fig = new Figure(14, 2);
        PaintGlint(fig, 6 - length / 2, 0, length);
        return fig.Image();
    }

    // ---- areas

    static Area Oval(Figure fig, double cx, double cy, double rx, double ry) =>
        fig.Mask((x, y) => (x - cx) / rx * ((x - cx) / rx) + (y - cy) / ry * ((y - cy) / ry) < 1);
}
