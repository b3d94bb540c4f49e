using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The gates between the dungeon's rooms. A gate in an upper wall has two wings below an arch; the others are bars that
/// sink between two posts. The mark on the lock shows the depth.
/// </summary>
sealed class CaveGates : ISubjects
{
    /// <summary>How far the wings have swung open.</summary>
    static readonly (string Name, double Open)[] wings = [("shut", 0), ("ajar", 0.3), ("half", 0.65), ("open", 1)];

    /// <summary>The share of the bars that still stands out of the ground.</summary>
    static readonly (string Name, double Share)[] bars = [("shut", 1), ("high", 0.75), ("half", 0.4), ("low", 0.12)];

    public void AddTo(Album album)
    {
        foreach (var (depth, look) in GateLook.All.Index())
        {
            var sheet = Depths.Sheet("cave_gate", depth);
            foreach (var (name, open) in wings)
                album.Add($"{sheet}_up/{name}", () => Arch(look, open));
            foreach (var (name, share) in bars)
            {
                album.Add($"{sheet}_side/{name}", () => SideBars(look, share));
                album.Add($"{sheet}_down/{name}", () => LowBars(look, share));
            }
            album.Add($"{sheet}/post", () => Post(look));
            if (look.PostLight is { } shine)
                album.Add($"{sheet}/glow", () => Gloom.LightsOf(Post(look), shine));
            album.Add($"{sheet}/chip", () => Air.Bits([".33", "332", "21."], look.Frame));
            album.Add($"{sheet}/spark", () => Air.Bits(["33", "32"], look.Glow));
            album.Add($"{sheet}/dust", () => Dust.Cloud(Path, 0.7));
        }
    }

    // ---- in an upper wall

    static Picture Arch(GateLook look, double open)
    {
        var fig = Standing(64, 74, 66);
        var arch = fig.Part(Union(Ellipse(0, -33, 24), Box(-24, -33, 24, 0)), look.Frame, smooth: 0);
        fig.Shade(
            arch,
            (x, y) =>
                x > 14 ? Shade
                : x < -18 || y < -52 ? Light
                : Base
        );
        // The stones' joints: in the arch by their angle, below it by their row.
        var (upright, lying) = fig.Joints(
            (x, y) => y < -33 ? Floor(Atan2(y + 33, x) / PI * 180 / 22) : Floor(y / 10) + 50
        );
        fig.Shade(arch & (lying | (upright & fig.Mask(Above(-33)))), Line);
        var hole = fig.Part(Union(Ellipse(0, -32, 16, 17), Box(-16, -32, 16, 0)), Ink, flat: Shade);
        PaintLight(fig, hole, look.Glow, open);
        if (open < 1)
            PaintWings(fig, hole, look.Wings, 16 * open);
        else
            PaintOpenWings(fig, look.Wings);
        if (open == 0)
        {
            PaintLock(fig, look, 0, -20);
            look.PaintMark(fig, 0, -20);
        }
        look.PaintOnArch(fig);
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

    /// <summary>Paints wide open wings, of which only the edges are seen.</summary>
    static void PaintOpenWings(Figure fig, Ramp wood)
    {
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 16, -34), (side * 23, -30), (side * 23, 1), (side * 16, -1)], 1), wood);
    }

    /// <param name="gap">Half the width of the opening between the wings.</param>
    static void PaintWings(Figure fig, Area hole, Ramp wood, double gap)
    {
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

    /// <summary>Paints the golden lock, with a field for the depth's mark.</summary>
    static void PaintLock(Figure fig, GateLook look, double x, double y, double size = 1)
    {
        fig.Part(Ellipse(x, y, 9 * size, 8.4 * size), Gold, glossy: true, contact: 2);
        fig.Fill(Ellipse(x, y, 6 * size, 5.6 * size), look.Glow, Shade);
    }

    /// <summary>Paints a lock that is too small for a mark, so it has a light in the depth's colour.</summary>
    static void PaintSmallLock(Figure fig, GateLook look, double x, double y, double size)
    {
        PaintLock(fig, look, x, y, size);
        fig.Fill(Ellipse(x, y, 2.4, 2.6), look.Glow, Light);
    }

    // ---- on open ground

    /// <summary>A gate of bars in a side wall, seen along its bars.</summary>
    static Picture SideBars(GateLook look, double share)
    {
        var fig = Standing(24, 60, 56);
        foreach (var foot in new[] { -28, -18, -8 })
            PaintBar(fig, 0, foot, 24 * share, radius: 1.8, hole: Ellipse(0, foot, 3.4, 2));
        if (share > 0.5)
        {
            // the crossbar
            fig.Part(Tube((0, -28 - 22 * share, 1.6), (0, -8 - 22 * share, 1.6)), Steel, glossy: true, contact: 1);
            PaintSmallLock(fig, look, 0, -18 - 12 * share, 0.7);
        }
        return fig.Image().At(12, 40);
    }

    static Picture LowBars(GateLook look, double share)
    {
        var fig = Standing(44, 40, 34);
        foreach (var x in new[] { -12, -6, 0, 6, 12 })
            PaintBar(fig, x, 0, 20 * share, radius: 1.6, hole: Ellipse(x, 0, 2.6, 1.8));
        if (share > 0.5)
        {
            // crossbars
            foreach (var y in new[] { -17 * share, -5 * share })
                fig.Part(Tube((-14, y, 1.4), (14, y, 1.4)), Steel, glossy: true, contact: 1);
            PaintSmallLock(fig, look, 0, -11 * share, 0.8);
        }
        return fig.Image().At(22, 38);
    }

    /// <summary>Paints a bar that comes out of its hole in the ground.</summary>
    static void PaintBar(Figure fig, double x, double foot, double height, double radius, Shape hole)
    {
        fig.Fill(hole, Ink, Line);
        fig.Part(Tube((x, foot - height, radius), (x, foot, radius)), Steel, glossy: true);
    }

    /// <summary>The post that stands on both sides of a gate.</summary>
    static Picture Post(GateLook look)
    {
        var fig = Standing(36, 48, 44);
        // the block with its joints, and its head
        var block = fig.Part(Box(-7, -20, 7, 0, 1.4), look.Frame, smooth: 0);
        fig.Shade(block & fig.Mask((_, y) => Mod(y, 10) < 1), Line);
        fig.Shade(block & fig.Mask((_, y) => Mod(y, 10) is >= 1 and < 2), Light);
        fig.Part(Box(-8, -24, 8, -19, 1.4), look.Frame, light: 0.2, contact: 1);
        look.PaintOnPost(fig);
        return fig.Image();
    }
}
