namespace Velmora.Painter.Subjects.Props;

/// <summary>The stages' chest: two halves of planks that get darker downwards, with golden bands.</summary>
sealed class WoodenChest : ISubjects
{
    /// <summary>Steps of the planks, row by row.</summary>
    const string Upper = "343332222211";

    /// <inheritdoc cref="Upper"/>
    const string Lower = "333222122211";

    public void AddTo(Album album)
    {
        Treasures.AddSparkle(album, "chest");
        album.Add("chest", Draw, "shut", "ajar", "open");
    }

    public static Picture Draw(string pose)
    {
        var fig = Standing(48, 56, 47);
        if (pose == "open")
        {
            PaintOpenLid(fig);
            // the lower half
            fig.Part(Box(-14, -13, 14, -1, 1), Wood, flat: Base);
            PaintPlanks(fig, -13, Lower);
            PaintBands(fig, -13);
            return fig.Image();
        }
        var lid = pose == "shut" ? -26 : -30;
        if (pose == "ajar")
        {
            // Light falls out of the gap.
            fig.Part(Box(-13, -18, 13, -10, 1), Gold, flat: Shine);
            fig.Part(Box(-14, lid, 14, lid + 12, 1), Wood, flat: Base);
        }
        fig.Part(Box(-14, pose == "shut" ? lid : -13, 14, -1, 1), Wood, flat: Base);
        PaintPlanks(fig, lid, Upper);
        PaintPlanks(fig, -13, Lower);
        if (pose == "shut")
            fig.Fill(Box(-14, -14, 14, -13), Wood, Line);
        PaintBands(fig, lid, -13);
        PaintLock(fig, lid + 8);
        return pose == "shut" ? fig.Finish("chest/shut").Image() : fig.Image();
    }

    /// <summary>Paints the open lid at the back, seen from inside, and the empty cushion.</summary>
    static void PaintOpenLid(Figure fig)
    {
        var lid = fig.Part(
            Polygon([(-14, -18), (-14, -30), (-11, -34), (11, -34), (14, -30), (14, -18)], 1),
            Wood,
            flat: Base
        );
        // the dark inside, a board, the upper edge
        fig.Fill(Polygon([(-11, -18), (-11, -29), (-9, -31), (9, -31), (11, -29), (11, -18)]), Wood, Line, lid);
        fig.Fill(Box(-10, -25, 10, -24), Wood, Shade, lid);
        fig.Fill(Box(-14, -34, 14, -33), Wood, Light, lid);
        // the ends of the golden bands
        foreach (var x in new[] { -11, 8 })
        {
            fig.Fill(Box(x, -34, x + 4, -31), Gold, Base);
            fig.Fill(Box(x, -34, x + 1, -31), Gold, Light);
            fig.Fill(Box(x, -35, x + 4, -34), Gold, Line);
        }
        // the rim of the lower half, and the cushion
        fig.Part(Box(-14, -20, 14, -12, 1), Wood, flat: Base);
        fig.Fill(Box(-12, -19, 12, -13), Wood, Line);
        fig.Part(Ellipse(0, -15.5, 10.5, 3.6, 2.4), Berry, clip: Above(-13));
    }

    /// <param name="steps">The planks' steps, from the upper row to the lowest.</param>
    static void PaintPlanks(Figure fig, int top, string steps)
    {
        for (var row = 0; row < steps.Length; row++)
            fig.Fill(Box(-14, top + row, 14, top + row + 1), Wood, steps[row] - '0');
        // the right side is in the shade
        foreach (var (x, step) in new[] { (12, Base), (13, Shade) })
            fig.Fill(Box(x, top, x + 1, top + 12), Wood, step, only: fig.Mask(dot => dot.Step > Shade));
    }

    static void PaintBands(Figure fig, params int[] tops)
    {
        foreach (var x in new[] { -11, 8 })
        foreach (var top in tops)
        {
            // a band with light above, shade below, and a line at both ends
            fig.Fill(Box(x, top - 1, x + 4, top + 13), Gold, Base);
            fig.Fill(Box(x, top, x + 1, top + 12), Gold, Light);
            fig.Fill(Box(x, top, x + 3, top + 3), Gold, Shine);
            fig.Fill(Box(x, top + 10, x + 4, top + 12), Gold, Shade);
            fig.Fill(Box(x + 3, top, x + 4, top + 12), Gold, Shade);
            fig.Fill(Box(x, top - 1, x + 4, top), Gold, Line);
            fig.Fill(Box(x, top + 12, x + 4, top + 13), Gold, Line);
        }
    }

    static void PaintLock(Figure fig, int top)
    {
        // a frame, the plate with its light and dark edges, the keyhole
        fig.Fill(Box(-5, top, 5, top + 11), Wood, Line);
        fig.Fill(Box(-4, top + 1, 4, top + 10), Gold, Base);
        fig.Fill(Box(-4, top + 2, -3, top + 10), Gold, Light);
        fig.Fill(Box(-4, top + 1, 4, top + 2), Gold, Shine);
        fig.Fill(Union(Box(3, top + 2, 4, top + 10), Box(-4, top + 9, 4, top + 10)), Gold, Shade);
        fig.Stamp(-1, top + 4, ["KK", "KK", "KK", "K."]);
    }
}
