namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The lantern mine. It lies under the open sky, so it is as bright as the rest of the Forest.</summary>
sealed class Mine : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("mine_mouth/mine_mouth", Mouth);
        album.Add("mine_lantern/mine_lantern", Lantern);
        album.Add("pit_prop/pit_prop", PitProp);
        album.Add("ore_heap/ore_heap", OreHeap);
    }

    /// <summary>
    /// The mine's entrance: timber holds the rock, and rails lead into the dark between two lanterns.
    /// </summary>
    static Picture Mouth()
    {
        var fig = Standing(128, 104, 98);
        PaintRocks(fig);
        var hole = Union(Ellipse(0, -34, 22, 16, 2.6), Box(-22, -34, 22, -1));
        // the dark of the tunnel
        fig.Part(hole, Ink, flat: Shade);
        fig.Fill(Within(hole, Box(-18, -40, 18, 0)), Ink, Line);
        // timber at both sides
        foreach (var x in new[] { -25, 25 })
            fig.Planks(fig.Part(Box(x - 4, -46, x + 4, -1, 2), Wood), x - 4, 4);
        PaintBeam(fig, 33, -54, contact: 3);
        foreach (var x in new[] { -25, 25 })
            fig.Stamp(x - 1, -50, ["SS", "SS"]);
        foreach (var x in new[] { -38, 38 })
            PaintLantern(fig, x, -40);
        fig.Moss((-24, -66, 10), (2, -80, 12), (30, -64, 9), (-52, -22, 6), (51, -22, 6), (-46, -2, 8), (44, -2, 8));
        Crystals.Paint(fig, -50, -4, 0.8);
        return fig.Image();
    }

    /// <summary>Paints the rocks around the entrance, with cracks.</summary>
    static void PaintRocks(Figure fig)
    {
        (double X, double Y, double Wide, double High)[] rocks =
        [
            (-38, -20, 20, 20),
            (38, -20, 20, 20),
            (-24, -48, 22, 20),
            (25, -48, 21, 19),
            (0, -62, 24, 20),
            (-46, -10, 13, 11),
            (47, -10, 13, 11),
        ];
        foreach (var (x, y, wide, high) in rocks)
            fig.Part(Ellipse(x, y, wide, high, 3), Stone, light: -0.1);
        foreach (var (x, y) in new[] { (-40, -32), (30, -56), (-12, -70), (42, -26) })
            fig.Stamp(x, y, ["kk..", ".kk.", "..k."], new() { ['k'] = (Stone, Shade) });
    }

    /// <summary>A lantern on a hook.</summary>
    static Picture Lantern()
    {
        var fig = Standing(40, 64, 60);
        // a stone, and in it the bent pole
        fig.Part(Ellipse(-5, -2.5, 6, 2.6), Stone);
        fig.Part(Tube((-5, -3, 2), (-5, -44, 2), (-1, -48, 1.8), (7, -47, 1.6)), Wood);
        PaintLantern(fig, 7, -35);
        return fig.Image();
    }

    /// <summary>Timber that holds up a gallery; the way leads under it.</summary>
    static Picture PitProp()
    {
        var fig = Standing(72, 64, 60);
        foreach (var side in Sides)
        {
            fig.Planks(fig.Part(Box(side * 26 - 3.5, -44, side * 26 + 3.5, -1, 2), Wood), side * 26 - 3, 4);
            fig.Part(Tube((side * 23, -32, 2), (side * 13, -43, 2)), Wood);
        }
        PaintBeam(fig, 33, -52, contact: 2);
        return fig.Image();
    }

    static Picture OreHeap()
    {
        var fig = Standing(48, 36, 32);
        foreach (var (x, y, size) in new[] { (-11, -6, 7), (10, -6, 8), (0, -7, 7), (-5, -15, 7), (6, -15, 6) })
            fig.Part(Ellipse(x, y, size, size * 0.85, 2.8), Stone, light: -0.1);
        foreach (var (x, y, ramp) in new[] { (-9, -8, Gold), (5, -17, Gold), (11, -7, Violet), (-3, -14, Sky) })
            fig.Part(Polygon([(x - 3, y), (x, y - 3.4), (x + 3, y), (x, y + 3)], 1), ramp, glossy: true, light: 0.3);
        return fig.Image();
    }

    // ---- parts

    /// <summary>Paints a beam that lies on two props.</summary>
    static void PaintBeam(Figure fig, double half, double top, int contact) =>
        fig.Planks(
            fig.Part(Box(-half, top, half, top + 9, 2), Wood, smooth: 0, contact: contact),
            top,
            4,
            horizontal: true
        );

    static void PaintLantern(Figure fig, double x, double y)
    {
        // hook, light, roof and floor
        fig.Part(Tube((x, y - 10, 1), (x, y - 5, 1)), Steel);
        fig.Part(Ellipse(x, y, 5, 6, 2.6), Gold, flat: Light);
        fig.Fill(Ellipse(x - 1, y - 1, 2.6, 3.4), Gold, Shine);
        fig.Part(Polygon([(x - 5, y - 4), (x, y - 9), (x + 5, y - 4)], 1.5), Berry);
        fig.Part(Box(x - 4, y + 4, x + 4, y + 6, 1), Steel);
    }
}
