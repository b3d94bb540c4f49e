namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An old gate, held shut by the Root King's roots, which have eyes.</summary>
sealed class OldGate : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("old_gate/watches", () => Draw(watches: true));
        album.Add("old_gate/blinks", () => Draw(watches: false));
    }

    static Picture Draw(bool watches)
    {
        var fig = Standing(124, 100, 94);
        Shape Arch(double rim) => Union(Ellipse(0, -52, 34 + rim, 24 + rim), Box(-34 - rim, -52, 34 + rim, -1));

        fig.Part(Arch(8), Stone);
        // the joints between the arch's stones
        for (var angle = -165; angle < -10; angle += 25)
        {
            var (inner, outer) = (OnEllipse(0, -52, 35, 25, angle), OnEllipse(0, -52, 41, 31, angle));
            fig.Fill(Tube((inner.X, inner.Y, 0.6), (outer.X, outer.Y, 0.6)), Stone, Shade);
        }
        // the joints of both pillars
        for (var y = -46; y < 0; y += 12)
            foreach (var x in new[] { -38, 38 })
                fig.Fill(Box(x - 4, y, x + 4, y + 1), Stone, Shade);
        var door = fig.Part(Arch(0), Wood, smooth: 0);
        fig.Planks(door, -34, 8.5);
        // the gap between the door's wings, and two iron bands
        fig.Fill(Box(-0.6, -80, 0.6, 0), Wood, Line, door);
        foreach (var y in new[] { -54, -18 })
            fig.Part(Within(Arch(0), Box(-34, y, 34, y + 5)), Steel, glossy: true);

        PaintRoots(fig, watches);
        // the first young leaves
        foreach (var (x, y) in new[] { (-36, -26), (30, -25), (43, -52), (-44, -52) })
            fig.Part(Ellipse(x, y - 4, 4.4, 2.4, turn: -30), Leaf);
        return fig.Image();
    }

    /// <summary>
    /// Paints the roots that have grown over the door from both sides, and the knot in which they meet, with its eyes.
    /// </summary>
    static void PaintRoots(Figure fig, bool watches)
    {
        (double, double, double)[][] roots =
        [
            [(-50, -1, 6), (-40, -22, 5), (-22, -34, 4.4), (0, -34, 4), (18, -46, 3.2), (24, -60, 1.4)],
            [(50, -1, 6), (43, -18, 5), (26, -24, 4.4), (8, -16, 4), (-10, -21, 3.2), (-24, -12, 1.4)],
            [(46, -4, 5), (47, -40, 4.4), (36, -64, 4), (14, -70, 3), (-4, -62, 1.4)],
            [(-46, -4, 5), (-49, -36, 4), (-41, -60, 3.4), (-26, -74, 2.6), (-12, -80, 1.2)],
        ];
        foreach (var root in roots)
            fig.Part(Tube(root), Soil, light: 0.2, contact: 2);
        fig.Part(Ellipse(0, -34, 7), Soil, light: 0.2, contact: 1);
        foreach (var x in new[] { -5, 1 })
            fig.Stamp(x, -36, watches ? [".YY.", "YKKY", ".YY."] : ["....", "KKKK"]);
    }
}
