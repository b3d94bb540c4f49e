namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The statue of a wanderer, whose lantern still burns.</summary>
sealed class StoneWanderer : ISubjects
{
    public void AddTo(Album album) => album.Add("stone_wanderer/stone_wanderer", Draw);

    static Picture Draw()
    {
        var fig = Standing(84, 112, 106);
        fig.Plinth(27, 16);
        PaintStaff(fig);
        // the bundle, then the cloak
        fig.Part(Ellipse(-16, -52, 12, 11, 2.3), Stone, light: -0.2);
        fig.Crack(Stone, (-26, -56), (-18, -54), (-10, -58));
        var cloak = fig.Part(
            Polygon([(-11, -62), (12, -62), (19, -30), (17, -17), (-18, -17), (-17, -34)], 7),
            Stone,
            glossy: true,
            contact: 1
        );
        // folds of the cloak
        foreach (var (top, foot) in new[] { (-6, -11), (1, -1), (8, 9) })
            fig.Fill(Tube((top, -48, 0.6), (foot, -19, 0.6)), Stone, Shade, cloak);
        // the arm that holds the staff
        fig.Part(Tube((10, -50, 4), (17, -46, 3.6), (20, -50, 3.4)), Stone, light: 0.1, contact: 1);
        PaintHood(fig);
        fig.Moss((-20, -15, 7), (12, -2, 7), (-8, -83, 5));
        return fig.Image();
    }

    /// <summary>Paints the staff, with a lantern at its crook.</summary>
    static void PaintStaff(Figure fig)
    {
        fig.Part(Tube((22, -17, 2), (20, -84, 2)), Wood);
        fig.Part(Tube((20, -84, 2), (27, -90, 1.8), (33, -86, 1.6)), Wood);
        fig.Part(Tube((33, -85, 0.9), (33, -80, 0.9)), Steel);
        fig.Part(Ellipse(33, -73, 5, 6, 2.6), Gold, flat: Light);
        fig.Fill(Ellipse(32, -74, 2.6, 3.4), Gold, Shine);
        fig.Part(Polygon([(27, -77), (33, -82), (39, -77)], 1.5), Steel);
        fig.Part(Box(29, -69, 37, -66, 1), Steel);
    }

    /// <summary>Paints a hood with ears, and the face in its shadow.</summary>
    static void PaintHood(Figure fig)
    {
        foreach (var side in Sides)
            fig.Part(Polygon([(2 + side * 5, -80), (2 + side * 16, -93), (2 + side * 17, -74)], 2.5), Stone);
        fig.Part(Ellipse(2, -71, 17, 14.4, 2.3), Stone, glossy: true, contact: 2);
        fig.Part(Ellipse(5, -69, 11.4, 9.4, 2.3), Stone, flat: Shade);
        fig.Fill(Ellipse(5.6, -68, 10, 8, 2.3), Stone, Light);
        foreach (var x in new[] { -1, 9 })
            fig.Stamp(x, -71, ["KK", "KK", "KK"]);
        fig.Stamp(4, -67, ["L..L", ".LL."], new() { ['L'] = (Stone, Line) });
    }
}
