using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Stone masks in the wall with grim faces, whose cheeks swell before they spit an arrow.</summary>
sealed class ArrowTraps : ISubjects
{
    /// <param name="Muzzle">Radius of the hole in the muzzle.</param>
    /// <param name="IsTense">Whether the mask holds its breath.</param>
    /// <param name="Glows">Whether eyes and muzzle glow, as a warning.</param>
    readonly record struct Pose(double Muzzle, bool IsTense = false, bool Glows = false);

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("idle", new(3.4)),
        ("swollen", new(2.2, IsTense: true)),
        ("glowing", new(3, IsTense: true, Glows: true)),
        ("spit", new(4.4)),
    ];

    public void AddTo(Album album)
    {
        foreach (var side in new[] { "left", "right", "down", "up" })
        foreach (var (name, pose) in poses)
            album.Add($"arrow_trap_{side}/{name}", () => Mask(side, pose));
        album.Add("trap_arrow/arrow", () => Arrow(buried: 0));
        album.Add("trap_arrow/stuck", () => Arrow(buried: 4));
        album.Add("trap_arrow/chip", () => Air.Bits(["32", "21"], Wood));
    }

    static Picture Mask(string side, Pose pose)
    {
        var fig = Standing(48, 48, 47);
        var wide = pose.IsTense ? 15.6 : 14.6;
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
            foreach (var eye in Sides)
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

    static void PaintEye(Figure fig, double x, int side, Pose pose)
    {
        var squints = pose.IsTense && !pose.Glows;
        fig.Fill(Ellipse(x, -17, 3.2, squints ? 1 : 2.4), Ink, Line);
        if (pose.Glows)
            fig.Fill(Ellipse(x, -17, 2.6, 1.8), Gold, Shine);
        else if (!squints)
            fig.Stamp(Round(x) - 1, -18, ["oY", "oo"]);
        // the brow
        fig.Part(Tube((x - side * 3.6, -19.4, 1.2), (x + side * 3.6, -22, 1.2)), Stone, light: 0.2);
    }

    /// <summary>Paints the muzzle: a short pipe with thick lips.</summary>
    static void PaintMuzzle(Figure fig, (double X, double Y) root, (double X, double Y) end, Pose pose)
    {
        var size = pose.Muzzle;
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
        if (!pose.Glows)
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
