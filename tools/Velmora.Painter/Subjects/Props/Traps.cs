using Velmora.Painter.Subjects.Dungeon;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Spikes in the floor, and stone masks in the wall that spit arrows.</summary>
sealed class Traps : ISubjects
{
    const int Feet = 12;

    /// <summary>How far the spikes stick out of the floor in each picture.</summary>
    static readonly (string Name, double Out)[] spikes =
    [
        ("down", 0),
        ("tips", 3),
        ("low", 7),
        ("up", 16),
        ("high", 18),
    ];

    static readonly (Ramp Plate, Ramp Blade)[] dungeonSpikes =
    [
        (Pine, Steel),
        (Plum, Petal),
        (Stone, Sky),
        (Soil, Ember),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, height) in spikes)
        {
            album.Add($"floor_spike/{name}", () => Spike(height));
            // In the dungeon, the spikes' plates match the floor of each depth.
            for (var i = 0; i < Depths.Count; i++)
            {
                var (plate, blade) = dungeonSpikes[i];
                album.Add(
                    $"{Depths.Sheet("dungeon_spike", i)}/{name}",
                    () => Spike(height).Swapped((Stone, plate), (Steel, blade))
                );
            }
        }
        foreach (var side in new[] { "left", "right", "down", "up" })
        foreach (var pose in new[] { "idle", "swollen", "glowing", "spit" })
            album.Add($"arrow_trap_{side}/{pose}", () => Mask(side, pose));
        album.Add("trap_arrow/arrow", () => Arrow(0));
        album.Add("trap_arrow/stuck", () => Arrow(4));
        album.Add("trap_arrow/chip", () => Air.Bits(["32", "21"], Wood));
    }

    /// <summary>
    /// A plate with two rows of three spikes. At rest it shows dark holes; they glow as a warning; then the spikes
    /// stand high over the shaded plate. The back row is painted first.
    /// </summary>
    static Picture Spike(double height)
    {
        var fig = new Figure(40, 52, origin: (20, 32));
        // the plate
        fig.Part(Ellipse(0, 1, 15.4, 13.4, 5), Stone, flat: Shade);
        fig.Part(Ellipse(0, 0, 15.4, 13, 5), Stone, flat: Base, seam: Seam.Shade);
        var isWarning = height is > 0 and < 5;
        var isOut = height > 10;
        fig.Fill(Ellipse(0.4, 0.6, 14, 11.6, 5), Stone, isOut ? Shade : Light);
        foreach (var y in new[] { -5, 6 })
        foreach (var x in new[] { -9, 0, 9 })
        {
            if (isWarning)
                fig.Fill(Ellipse(x, y, 4.4, 3.6), Berry, Base);
            fig.Fill(Ellipse(x, y, 3.4, 2), isWarning ? Berry : Ink, isWarning ? Line : Shade);
            if (isWarning)
                fig.Fill(Polygon([(x - 2, y + 1), (x, y - 3), (x + 2, y + 1)], 1), Cream, Shine);
        }
        if (!isWarning && height > 0)
            foreach (var y in new[] { -5, 6 })
            foreach (var x in new[] { -9, 0, 9 })
            {
                var wide = Min(3.4, 1 + height / 3);
                fig.Part(
                    Polygon([(x - wide, y), (x, y - height), (x + wide, y)], 1.2),
                    Steel,
                    light: isOut ? 0.3 : 0,
                    glossy: true
                );
            }
        return fig.Image().At(20, 32 + Feet);
    }

    /// <summary>
    /// A mask in the wall: a stone block with a grim face, whose cheeks swell before it spits an arrow.
    /// </summary>
    static Picture Mask(string side, string pose)
    {
        var fig = Standing(48, 48, 47);
        var isTense = pose is "swollen" or "glowing";
        var wide = isTense ? 15.6 : 14.6;
        // the block, lit from above
        fig.Part(Ellipse(0, -15, wide, 14.4, 4.6), Stone, flat: Base);
        fig.Mark(Box(-16, -40, 16, -25), Stone, Light);
        fig.Mark(Box(-16, -40, 16, -27.5), Stone, Shine);
        fig.Mark(Box(-16, -4, 16, 0), Stone, Shade);
        fig.Mark(Box(11, -25, 16, 0), Stone, Shade);
        if (side == "up")
        {
            // the mask's back with a crack; the muzzle shows above it
            fig.Fill(Tube((-4, -20, 0.6), (-2, -15, 0.6), (-5, -10, 0.6)), Stone, Shade);
            PaintMuzzle(fig, (0, -24), (0, -30), pose);
        }
        else if (side == "down")
        {
            foreach (var eye in new[] { -1, 1 })
                PaintEye(fig, eye * 6.5, eye, pose);
            PaintMuzzle(fig, (0, -9), (0, -8), pose);
        }
        else
        {
            PaintEye(fig, 5, 1, pose);
            fig.Fill(Tube((-6, -20, 0.6), (-8, -15, 0.6), (-5, -11, 0.6)), Stone, Shade);
            PaintMuzzle(fig, (6, -9), (14, -9), pose);
        }
        // moss
        fig.Part(Ellipse(-10, -28, 4.4, 2), Leaf, flat: Base);
        fig.Fill(Ellipse(-11, -28.6, 2.6, 1), Leaf, Light);
        fig.Part(Ellipse(11, -2, 3.6, 1.8), Leaf, flat: Base);
        var picture = fig.Image();
        return side == "left" ? picture.Flipped() : picture;
    }

    static void PaintEye(Figure fig, double x, int side, string pose)
    {
        fig.Fill(Ellipse(x, -17, 3.2, pose == "swollen" ? 1 : 2.4), Ink, Line);
        if (pose == "glowing")
            fig.Fill(Ellipse(x, -17, 2.6, 1.8), Gold, Shine);
        else if (pose != "swollen")
            fig.Stamp(Round(x) - 1, -18, ["oY", "oo"]);
        // the brow
        fig.Part(Tube((x - side * 3.6, -19.4, 1.2), (x + side * 3.6, -22, 1.2)), Stone, light: 0.2);
    }

    /// <summary>Paints the muzzle: a short pipe with thick lips.</summary>
    static void PaintMuzzle(Figure fig, (double X, double Y) root, (double X, double Y) end, string pose)
    {
        var size = pose switch
        {
            "swollen" => 2.2,
            "glowing" => 3,
            "spit" => 4.4,
            _ => 3.4,
        };
        var back = Sign(root.X - end.X) * (size + 1.4);
        var down = Sign(root.Y - end.Y) * (size + 1);
        fig.Part(Tube((root.X, root.Y, size + 2.4), (end.X + back, end.Y + down, size + 1.4)), Stone, light: 0.1);
        // seen from the front, the muzzle's hole is round
        var (wide, high) =
            end.X != root.X ? (0.5, 1.0)
            : end.Y < -20 ? (1, 0.5)
            : (1, 0.9);
        fig.Part(Ellipse(end.X, end.Y, (size + 1.6) * wide, (size + 1.6) * high), Stone, light: 0.3);
        fig.Fill(Ellipse(end.X, end.Y, size * wide, size * high), Ink, Line);
        if (pose != "glowing")
            return;
        // the muzzle heats up as a warning that is visible from afar
        fig.Fill(Ellipse(end.X, end.Y, (size + 1) * wide, (size + 1) * high), Ember, Base);
        fig.Fill(Ellipse(end.X, end.Y, size * 0.7 * wide, size * 0.7 * high), Gold, Shine);
    }

    /// <summary>An arrow that flies to the right.</summary>
    /// <param name="buried">How many pixels of the arrow's tip are in the wall.</param>
    static Picture Arrow(int buried)
    {
        var fig = new Figure(32, 14, origin: (16, 7));
        // shaft, head and feathers
        fig.Part(Box(-10, -1, 8, 1, 0.6), Wood, flat: Base);
        fig.Part(Polygon([(7, -4), (13, 0), (7, 4)], 1), Steel, glossy: true);
        foreach (var side in Sides)
            fig.Part(Polygon([(-13, side * 4), (-8, side * 4), (-5, side), (-10, side)], 1), Berry);
        var picture = fig.Image();
        return new Picture(32, 14, (x, y) => x < 30 - buried ? picture[x, y] : Rgba.Clear).At(16, 7);
    }
}
