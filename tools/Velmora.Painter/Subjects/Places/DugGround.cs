namespace Velmora.Painter.Subjects.Places;

/// <summary>Ground that lies lower than the grass: sandy paths, and the earth of vegetable beds.</summary>
static class DugGround
{
    public static Picture Sand(Piece piece)
    {
        var fig = Dug(piece, Path, Base, 1.9);
        var dice = new Dice(piece.Seed + (int)piece.Corners * 3);
        if (piece.IsInner)
        {
            for (var count = new[] { 1, 0, 2, 1, 0, 1, 2, 0 }[piece.Seed % 8]; count > 0; count--)
                PaintPebble(fig, dice.Whole(4, 25), dice.Whole(4, 26), dice);
            return Edges.Cut(fig);
        }
        // Near an edge, pebbles lie only where there is sand all around them.
        var calm = fig.Mask(dot => dot.Ramp == Path && dot.Step == Base);
        for (var i = 0; i < 2; i++)
        {
            var (x, y) = (dice.Whole(2, 27), dice.Whole(2, 28));
            if (calm.Holds(x + Edges.Rim - 2, y + Edges.Rim - 2, 7, 6))
                PaintPebble(fig, x, y, dice);
        }
        return Edges.Cut(fig);
    }

    /// <summary>A vegetable bed's dug earth: darker than a path, with crumbs.</summary>
    public static Picture Earth(Piece piece)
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
            if (calm[x + Edges.Rim, y + Edges.Rim])
                fig.Stamp(x, y, dice.Pick(crumbs), new() { ['d'] = (Soil, Base), ['l'] = (Path, Shade) });
        }
        return Edges.Cut(fig);
    }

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
        int At(int[] lengths, int place) =>
            place >= Edges.Rim + 3 && place < dug.Width - Edges.Rim - 3 ? lengths[place / 2] : 0;

        return new(
            dug.Width,
            dug.Height,
            (x, y) =>
                dug[x, y]
                && !(At(blades, x) > 1 && IsTurf(x, y - 1))
                && !(At(blades, x) > 2 && IsTurf(x, y - 2))
                && !(At(tufts, y) == 2 && (IsTurf(x - 1, y) || IsTurf(x + 1, y)))
        );

        bool IsTurf(int x, int y) => x >= 0 && x < dug.Width && y >= 0 && y < dug.Height && !dug[x, y];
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
}
