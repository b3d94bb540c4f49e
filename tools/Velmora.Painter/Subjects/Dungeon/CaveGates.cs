using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The gates between the dungeon's rooms. A gate in an upper wall has two wings below an arch; the others are bars that
/// sink between two posts. The mark on the lock shows the depth.
/// </summary>
sealed class CaveGates : ISubjects
{
    public static readonly Ramp[] Frames = [Wood, Violet, Stone, Ink];
    static readonly Ramp[] glows = [Leaf, Petal, Steel, Ember];

    /// <summary>How far the wings have swung open.</summary>
    static readonly (string Name, double Open)[] wings = [("shut", 0), ("ajar", 0.3), ("half", 0.65), ("open", 1)];

    /// <summary>The share of the bars that still stands out of the ground.</summary>
    static readonly (string Name, double Share)[] bars = [("shut", 1), ("high", 0.75), ("half", 0.4), ("low", 0.12)];

    public void AddTo(Album album)
    {
        for (var i = 0; i < Depths.Count; i++)
        {
            var depth = i;
            var sheet = Depths.Sheet("cave_gate", i);
            foreach (var (name, open) in wings)
                album.Add($"{sheet}_up/{name}", () => Arch(depth, open));
            foreach (var (name, share) in bars)
            {
                album.Add($"{sheet}_side/{name}", () => SideBars(depth, share));
                album.Add($"{sheet}_down/{name}", () => LowBars(depth, share));
            }
            album.Add($"{sheet}/post", () => Post(depth));
            if (depth > 1)
                album.Add($"{sheet}/glow", () => Gloom.LightsOf(Post(depth), depth == 2 ? Sky : Ember));
            album.Add($"{sheet}/chip", () => Air.Bits([".33", "332", "21."], Frames[depth]));
            album.Add($"{sheet}/spark", () => Air.Bits(["33", "32"], glows[depth]));
            album.Add($"{sheet}/dust", () => Dust.Cloud(Path, 0.7));
        }
    }

    // ---- in an upper wall

    static Picture Arch(int depth, double open)
    {
        var fig = Standing(64, 74, 66);
        var frame = Frames[depth];
        var glow = glows[depth];
        var arch = fig.Part(Union(Ellipse(0, -33, 24), Box(-24, -33, 24, 0)), frame, smooth: 0);
        // The stones' joints: in the arch by their angle, below it by their row.
        fig.Shade(
            arch,
            (x, y) =>
                x > 14 ? Shade
                : x < -18 || y < -52 ? Light
                : Base
        );
        var (upright, lying) = fig.Joints(
            (x, y) => y < -33 ? Floor(Atan2(y + 33, x) / PI * 180 / 22) : Floor(y / 10) + 50
        );
        fig.Shade(arch & (lying | (upright & fig.Mask(Above(-33)))), Line);
        var hole = fig.Part(Union(Ellipse(0, -32, 16, 17), Box(-16, -32, 16, 0)), Ink, flat: Shade);
        PaintLight(fig, hole, glow, open);
        if (open < 1)
            PaintWings(fig, hole, depth, 16 * open);
        else
            // the open wings, seen from their edges
            foreach (var side in Sides)
                fig.Part(
                    Polygon([(side * 16, -34), (side * 23, -30), (side * 23, 1), (side * 16, -1)], 1),
                    depth > 1 ? Soil : frame
                );
        if (open == 0)
            PaintLock(fig, depth, 0, -20);
        Grow(fig, depth);
        return fig.Image().At(32, 58);
    }

    /// <summary>Paints the light that falls from the next room onto the threshold.</summary>
    static void PaintLight(Figure fig, Area hole, Ramp glow, double open)
    {
        if (open == 0)
            return;
        foreach (var (half, high, step) in new[] { (16.0, 22.0, Shade), (10, 15, Base), (5, 9, Light) })
            fig.Fill(Polygon([(-half, 0), (half, 0), (half * 0.58, -high), (-half * 0.58, -high)]), glow, step, hole);
    }

    /// <param name="gap">Half the width of the opening between the wings.</param>
    static void PaintWings(Figure fig, Area hole, int depth, double gap)
    {
        var wood = depth < 2 ? Frames[depth] : Soil;
        var boards = hole & fig.Mask((x, _) => Abs(x) >= gap);
        // Boards look narrower when the wings have swung open.
        var narrow = 1 - gap / 24;
        fig.Paint(
            boards,
            wood,
            (x, _) =>
                Mod((16 - Abs(x)) / narrow, 8) switch
                {
                    < 1 => Line,
                    < 2 => Light,
                    _ => Base,
                }
        );
        // hinges
        foreach (var y in new[] { -29, -10 })
        {
            fig.Paint(boards & fig.Mask((_, j) => j > y && j < y + 5), Steel, (_, j) => j < y + 1.2 ? Light : Base);
            fig.Shade(boards & fig.Mask((_, j) => j >= y + 5 && j < y + 6), Line);
        }
        if (gap > 0)
            fig.Shade(boards & fig.Mask((x, _) => Abs(x) < gap + 1), Line);
    }

    static void Grow(Figure fig, int depth)
    {
        switch (depth)
        {
            // a trailing plant
            case 0:
                fig.Part(
                    Union(Ellipse(-17, -52, 9, 5), Ellipse(-8, -56, 9, 4.6), Ellipse(-23, -45, 5, 6)),
                    Leaf,
                    contact: 2
                );
                fig.Part(Union(Ellipse(19, -50, 7, 4.6), Ellipse(23, -44, 4, 6)), Leaf, contact: 2);
                break;
            case 1:
                // mushrooms
                foreach (var (x, y, radius) in new[] { (-19, -50, 7.0), (18, -53, 8), (25, -42, 5) })
                    PaintCap(fig, x, y, radius);
                break;
            case 2:
                fig.Part(
                    // a crystal as the keystone
                    Polygon([(-5, -60), (5, -60), (6, -52), (0, -46), (-6, -52)], 1.5),
                    Sky,
                    glossy: true,
                    contact: 2
                );
                break;
            case 3:
                // flames
                foreach (var x in new[] { -18, 0, 18 })
                    fig.Part(Tube((x, -54 + Abs(x) * 0.4, 3.4), (x * 1.15, -63 + Abs(x) * 0.5, 1)), Ember, contact: 1);
                break;
        }
    }

    static void PaintCap(Figure fig, double x, double y, double radius)
    {
        fig.Part(Box(x - 1.6, y, x + 1.6, y + 5, 1), Cream);
        fig.Part(Ellipse(x, y, radius, radius * 0.66), Berry, contact: 1);
        fig.Stamp(x - 2, y - 3, ["w..w"], new() { ['w'] = (Cream, Shine) });
    }

    /// <summary>Paints the golden lock with the depth's mark: leaf, mushroom, stone or flame.</summary>
    static void PaintLock(Figure fig, int depth, double x, double y, double size = 1)
    {
        // the golden rim and the field for the mark
        fig.Part(Ellipse(x, y, 9 * size, 8.4 * size), Gold, glossy: true, contact: 2);
        fig.Fill(Ellipse(x, y, 6 * size, 5.6 * size), glows[depth], Shade);
        if (size < 1)
        {
            fig.Fill(Ellipse(x, y, 2.4, 2.6), glows[depth], Light);
            return;
        }
        switch (depth)
        {
            case 0:
                // a leaf
                fig.Fill(Ellipse(x, y, 3, 4, turn: 40), Leaf, Light);
                break;
            case 1:
                // a mushroom
                fig.Fill(Ellipse(x, y - 1, 4, 2.8), Petal, Light);
                fig.Fill(Box(x - 1, y, x + 1, y + 4), Cream, Light);
                break;
            case 2:
                // a stone
                fig.Fill(Box(x - 3, y - 3, x + 3, y + 3), Steel, Shine);
                break;
            case 3:
                // a flame
                fig.Fill(Tube((x, y + 2, 2.8), (x, y - 4, 1)), Gold, Light);
                break;
        }
    }

    // ---- on open ground

    /// <summary>A gate of bars in a side wall, seen along its bars.</summary>
    static Picture SideBars(int depth, double share)
    {
        var fig = Standing(24, 60, 56);
        for (var bar = 0; bar < 3; bar++)
        {
            var foot = -28 + bar * 10;
            // the hole in the ground, and the bar that comes out of it
            fig.Fill(Ellipse(0, foot, 3.4, 2), Ink, Line);
            fig.Part(Tube((0, foot - 24 * share, 1.8), (0, foot, 1.8)), Steel, glossy: true);
        }
        if (share > 0.5)
        {
            // the crossbar
            fig.Part(Tube((0, -28 - 22 * share, 1.6), (0, -8 - 22 * share, 1.6)), Steel, glossy: true, contact: 1);
            PaintLock(fig, depth, 0, -18 - 12 * share, 0.7);
        }
        return fig.Image().At(12, 40);
    }

    static Picture LowBars(int depth, double share)
    {
        var fig = Standing(44, 40, 34);
        foreach (var x in new[] { -12, -6, 0, 6, 12 })
        {
            // the hole in the ground, and the bar that comes out of it
            fig.Fill(Ellipse(x, 0, 2.6, 1.8), Ink, Line);
            fig.Part(Tube((x, -20 * share, 1.6), (x, 0, 1.6)), Steel, glossy: true);
        }
        if (share > 0.5)
        {
            // crossbars
            foreach (var y in new[] { -17 * share, -5 * share })
                fig.Part(Tube((-14, y, 1.4), (14, y, 1.4)), Steel, glossy: true, contact: 1);
            PaintLock(fig, depth, 0, -11 * share, 0.8);
        }
        return fig.Image().At(22, 38);
    }

    /// <summary>The post that stands on both sides of a gate.</summary>
    static Picture Post(int depth)
    {
        var fig = Standing(36, 48, 44);
        var frame = Frames[depth];
        // the block with its joints, and its head
        var block = fig.Part(Box(-7, -20, 7, 0, 1.4), frame, smooth: 0);
        fig.Shade(block & fig.Mask((_, y) => Mod(y, 10) < 1), Line);
        fig.Shade(block & fig.Mask((_, y) => Mod(y, 10) is >= 1 and < 2), Light);
        fig.Part(Box(-8, -24, 8, -19, 1.4), frame, light: 0.2, contact: 1);
        switch (depth)
        {
            case 0:
                fig.Part(
                    Union(Ellipse(-3, -25, 9, 4.4), Ellipse(5, -27, 7, 4), Ellipse(9, -22, 4, 5)),
                    Leaf,
                    contact: 2
                );
                break;
            case 1:
                // a mushroom
                fig.Part(Box(-2.5, -28, 2.5, -23, 1), Cream);
                fig.Part(Ellipse(0, -30, 8, 5.4), Berry, glossy: true, contact: 1);
                fig.Stamp(-4, -33, ["ww..w", "w...."], new() { ['w'] = (Cream, Shine) });
                break;
            case 2:
                // a crystal
                fig.Part(Polygon([(0, -38), (5, -31), (0, -24), (-5, -31)], 1.5), Sky, glossy: true, contact: 1);
                break;
            case 3:
                // flames
                foreach (var (x, high) in new[] { (-5, 7), (0, 13), (5, 8) })
                {
                    fig.Part(Tube((x, -24, 3), (x + 1, -24 - high, 1)), Ember, flat: Base);
                    fig.Fill(Tube((x, -24, 1.4), (x, -24 - high * 0.5, 0.6)), Gold, Light);
                }
                break;
        }
        return fig.Image();
    }
}
