using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// A dead tree with a notch on one side. If the hero strikes it from there, it falls to the left and becomes a bridge.
/// </summary>
sealed class DeadTree : ISubjects
{
    static readonly (double X, double Y, double Radius)[][] branches =
    [
        [(4, -4, 8.6), (3, -12, 7.2), (2, -24, 6.6), (-3, -40, 5.8), (0, -56, 4.4)],
        [(-2, -38, 4.2), (-14, -50, 3.2), (-19, -62, 2.2), (-15, -73, 1.1)],
        [(0, -54, 4), (10, -65, 3), (9, -77, 2), (13, -86, 1)],
        [(-1, -50, 3.4), (-7, -68, 2.4), (-5, -84, 1.1)],
        [(3, -28, 3.4), (17, -37, 2.6), (23, -49, 1.8), (21, -58, 1)],
        [(-15, -52, 2.2), (-27, -56, 1.6), (-31, -63, 0.9)],
    ];

    static readonly (double X, double Y, double Radius)[][] roots =
    [
        [(2, -7, 5), (-7, -2, 3.2), (-15, 0, 1.3)],
        [(6, -7, 5), (14, -2, 3.2), (22, 0.4, 1.2)],
        [(0, -5, 5), (-3, 1, 2.6), (-5, 3, 1.6)],
        [(7, -5, 5), (9, 1, 2.8), (12, 3.4, 1.4)],
    ];

    /// <summary>Angles of the falling tree in degrees.</summary>
    static readonly int[] fallAngles = [6, 18, 38, 62];

    public void AddTo(Album album)
    {
        album.Add("dead_tree/tree", Whole);
        foreach (var lean in fallAngles)
            album.Add($"dead_tree/fall-{lean}", () => Leaning(lean));
        album.Add("dead_tree/fallen", Fallen);
        album.Add("dead_tree/chip", () => Air.Bits(["33.", "221", ".1."], Soil));
        album.Add("dead_tree/chip-pale", () => Air.Bits(["43", "32"], Ramp.Path));
        album.Add("dead_tree/leaf", () => Air.Leaf().Swapped((Leaf, Ember)));
        album.AddDust("dead_tree", Path);
    }

    static void PaintRoots(Figure fig)
    {
        foreach (var root in roots)
            fig.Part(Tube(root), Soil, seam: Seam.Shade);
    }

    static void PaintTrunk(Figure fig, (double X, double Y, double Radius)[] trunk)
    {
        for (var branch = branches.Length - 1; branch > 0; branch--)
            fig.Part(Tube(branches[branch]), Soil);
        fig.Part(Tube(trunk), Soil, seam: Seam.Shade, contact: 1);
    }

    /// <summary>Paints cracks in the bark, and an owl's old hole.</summary>
    static void PaintBark(Figure fig)
    {
        (double X, double Y)[][] cracks =
        [
            [(0, -30), (1.4, -18), (0, -8)],
            [(5, -34), (6, -22), (5.5, -16)],
            [(-4, -48), (-4.6, -40), (-3, -34)],
        ];
        foreach (var crack in cracks)
            fig.Stroke(crack, Soil, Shade, 0.55);
        fig.Part(Ellipse(1, -42, 3.1, 4.2, turn: -8), Soil, flat: Shade);
        fig.Fill(Ellipse(1.4, -41.4, 2, 3), Soil, Line);
    }

    static Picture Whole()
    {
        var fig = Standing(96, 104, 97);
        PaintRoots(fig);
        PaintTrunk(fig, branches[0]);
        PaintBark(fig);
        var notch = fig.Mask(Polygon([(13.5, -15.5), (13.5, -5.5), (1.5, -10)], 1.5)) & fig.Drawn;
        fig.Paint(
            notch,
            Ramp.Path,
            (_, y) =>
                y < -12 ? Base
                : y < -10.5 ? Shade
                : Light
        );
        fig.Shade(notch.Beside() & ~notch & fig.Mask(dot => dot.Ramp == Soil && dot.Step > Line), Line);
        // the last leaf
        fig.Part(Ellipse(-30.6, -58.4, 2.8, 4, turn: 20), Ember);
        return fig.Image();
    }

    static Picture Leaning(double lean)
    {
        const int left = 112;
        const int ground = 97;
        var stump = new Figure(152, 104, origin: (left, ground));
        PaintRoots(stump);
        PaintStump(stump);
        var fig = new Figure(152, 104, origin: (left, ground), tilt: -lean, pivot: (0, -12));
        PaintTrunk(fig, branches[0][1..]);
        PaintBark(fig);
        return Picture.Layered(fig.Image(), stump.Image()).At(left, ground);
    }

    static void PaintStump(Figure fig)
    {
        fig.Part(
            Union(Ellipse(4, -5.4, 9, 5.4), Polygon([(-4.6, -12), (12, -12), (13, -4), (-5.4, -4)], 2)),
            Soil,
            seam: Seam.Shade,
            contact: 1
        );
        (double, double)[] splinters =
        [
            (-4.6, -10.6),
            (-3, -17),
            (-0.6, -13.4),
            (2.4, -20),
            (5.2, -14),
            (8.4, -17.4),
            (12, -10.6),
            (7, -8.8),
            (0, -8.8),
        ];
        fig.Part(Polygon(splinters, 1.4), Ramp.Path);
        fig.Fill(Tube((1.6, -16, 0.5), (2.6, -11, 0.5)), Ramp.Path, Shade);
        fig.Fill(Tube((6, -13, 0.5), (7, -10.4, 0.5)), Ramp.Path, Shade);
    }

    static Picture Fallen()
    {
        var fig = new Figure(144, 84, origin: (118, 60));
        static (double X, double Y, double Radius)[] Lying((double X, double Y, double Radius)[] branch) =>
            [.. branch.Select(point => (point.Y + 1, -point.X * 0.9 - 7, point.Radius))];

        foreach (var branch in branches.Skip(1))
            fig.Part(Tube(Lying(branch)), Soil, contact: 1);
        var trunk = Lying(branches[0][2..]);
        fig.Part(Tube(trunk), Soil, seam: Seam.Shade, contact: 2);
        (double X, double Y)[][] cracks =
        [
            [(-58, -7), (-44, -8), (-34, -6)],
            [(-50, -4), (-38, -5), (-30, -4)],
            [(-52, -11), (-44, -12), (-36, -11)],
        ];
        foreach (var crack in cracks)
            fig.Stroke(crack, Soil, Shade, 0.55);
        var (x, y, _) = trunk[0];
        fig.Part(Ellipse(x + 3, y, 2.8, 6.6), Ramp.Path, light: 0.2);
        fig.Fill(Ellipse(x + 3.2, y, 1.2, 3.4), Ramp.Path, Shade);
        PaintRoots(fig);
        PaintStump(fig);
        return fig.Image().At(118, 60);
    }
}
