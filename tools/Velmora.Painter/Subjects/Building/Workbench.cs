namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The beaver's workbench with what he is building: a slime of wood, of which one half is still open.
/// </summary>
sealed class Workbench : ISubjects
{
    /// <summary>The level of the bench's top.</summary>
    const double Top = -42;

    /// <summary>The middle of the wooden slime.</summary>
    const int Middle = -6;

    public void AddTo(Album album) => album.Add("workbench/workbench", Draw);

    static Picture Draw()
    {
        var fig = Standing(184, 112, 104);
        PaintPlan(fig);
        PaintPlanks(fig);
        PaintBench(fig);
        PaintSlime(fig);
        PaintTools(fig);
        // shavings on the floor
        foreach (var (x, y) in new[] { (-30, -3), (-12, -1), (22, -4), (38, -1) })
            fig.Part(Arc(x, y, 3, 2, 150, 400, 0.8), Straw, flat: Light);
        return fig.OnGround(88);
    }

    /// <summary>Paints the slime's plan, pinned to the wall.</summary>
    static void PaintPlan(Figure fig)
    {
        fig.Part(Box(-84, -97, -40, -62, 1), Sky, flat: Shade);
        fig.Fill(Without(Ellipse(-62, -79, 13, 10), Ellipse(-62, -79, 12, 9)), Cream, Light);
        fig.Fill(Box(-80, -69, -44, -68), Cream, Light);
        foreach (var x in new[] { -68, -58 })
            fig.Fill(Box(x, -82, x + 2, -79), Cream, Light);
        foreach (var x in new[] { -81, -43 })
            fig.Part(Ellipse(x, -94, 2), Berry);
    }

    /// <summary>Paints boards that lean against the wall.</summary>
    static void PaintPlanks(Figure fig)
    {
        foreach (var (x, high, ramp) in new[] { (56, 96, Wood), (67, 84, Ramp.Path), (78, 91, Wood) })
        {
            var board = fig.Part(
                Polygon([(x - 6, -high), (x + 5, -high - 2), (x + 9, -1), (x - 2, -1)], 0.6),
                ramp,
                flat: Base,
                contact: 1
            );
            fig.Shade(board & fig.Mask((u, v) => u < x - 4 + (v + high) * 4 / high), Light);
            fig.Stroke([(x, 14 - high), (x + 2, -high * 0.5)], ramp, Shade, 0.5, board);
        }
    }

    static void PaintBench(Figure fig)
    {
        foreach (var x in new[] { -62, 36 })
            fig.Part(Box(x, Top + 6, x + 10, 0, 1), Wood, light: -0.1);
        // the lower board with a crate of nails, then the top and its vice
        fig.Part(Box(-66, -14, 50, -8, 1), Wood, light: -0.1, contact: 2);
        fig.Part(Box(-42, -26, -16, -14, 1), Ramp.Path, light: -0.1);
        fig.Fill(Box(-40, -21, -18, -20), Ramp.Path, Shade);
        fig.Part(Box(-76, Top, 58, Top + 9, 1), Wood, light: 0.1, contact: 4);
        fig.Fill(Box(-74, Top, 56, Top + 2), Wood, Light);
        fig.Part(Box(-72, Top + 3, -60, Top + 15, 1), Steel, glossy: true, contact: 1);
        fig.Part(Tube((-66, Top + 18, 1.2), (-66, Top + 24, 1.2)), Steel);
    }

    /// <summary>Paints the wooden slime: finished boards with a face on the left, bare ribs on the right.</summary>
    static void PaintSlime(Figure fig)
    {
        var body = Within(Ellipse(Middle, Top - 12, 27, 25, 2.2), Above(Top));
        // the sprout of painted wood
        fig.Part(Tube((Middle, Top - 36, 1.6), (Middle + 1, Top - 44, 1.4)), Leaf);
        fig.Part(Ellipse(Middle - 6, Top - 46, 7, 3.4, turn: 20), Leaf, light: 0.1);
        fig.Part(Ellipse(Middle + 9, Top - 47, 7, 3.4, turn: -20), Leaf, light: 0.1);
        var boards = fig.Part(body, Ramp.Path, smooth: 0);
        fig.Planks(boards, Top - 36, 7, horizontal: true);
        // the open half with its ribs
        var open = boards & fig.Mask((x, y) => x > Middle + 10 + Mod(Floor((y - Top) / 7), 2) * 4);
        fig.Paint(open, Soil, Line);
        foreach (var x in new[] { Middle + 15, Middle + 23 })
            fig.Fill(Box(x, Top - 40, x + 3, Top), Wood, Light, open);
        fig.Fill(Box(Middle - 34, Top - 16, Middle + 46, Top - 13), Wood, Light, open);
        // the face
        foreach (var x in new[] { Middle - 13, Middle - 1 })
            fig.Stamp(x, Top - 20, [".KK.", "KWKK", "KKKK", "KKKK", ".KK."]);
        fig.Stamp(Middle - 6, Top - 12, ["K..K", ".KK."]);
    }

    static void PaintTools(Figure fig)
    {
        // a saw with its teeth
        var blade = fig.Part(
            Polygon([(24, Top - 9), (48, Top - 12), (48, Top - 1), (24, Top - 3)], 0.6),
            Steel,
            glossy: true
        );
        fig.Paint(blade & fig.Mask((x, y) => y > Top - 4 && Mod(Floor(x), 3) == 0), Steel, Line);
        fig.Part(Without(Ellipse(52, Top - 7, 6, 6), Ellipse(52, Top - 7, 2.4, 2.4)), Berry, contact: 1);
        // a pot of paint with its brush
        fig.Part(Tube((-49, Top - 10, 1.2), (-42, Top - 24, 1.2)), Straw);
        fig.Part(Box(-58, Top - 13, -44, Top, 1.4), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(-51, Top - 13, 7, 2.4), Leaf, flat: Base);
    }
}
