namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A station for the mine cart, which never stops there.</summary>
sealed class NightStation : ISubjects
{
    public void AddTo(Album album) => album.Add("night_station/night_station", Draw);

    static Picture Draw()
    {
        var fig = Standing(124, 108, 102);
        // back wall, platform
        var wall = fig.Part(Box(-38, -52, 38, -10, 1), Wood, light: -0.3, smooth: 0);
        fig.Planks(wall, -38, 7);
        fig.Darken(wall);
        fig.Window(-22, -34, 12, 14);
        fig.Window(22, -34, 12, 14);
        fig.ArchedDoor(0, -11, 14, 28, Berry, Wood, light: Gold);
        foreach (var x in new[] { -46, 46 })
            fig.Planks(fig.Part(Box(x - 3, -54, x + 3, -10, 1.4), Wood), x - 3, 4);
        fig.Part(Box(-54, -14, 54, -7, 1.5), Stone, light: 0.2);
        fig.Part(Box(-54, -8, 54, -1, 1), Stone, flat: Shade);
        fig.Fill(Where((x, y) => Mod(x, 13) < 1 && y > -7), Stone, Line, fig.Last);
        PaintRoof(fig);
        // an old bell
        fig.Part(Tube((46, -46, 1), (52, -46, 1), (52, -42, 1)), Steel);
        fig.Part(Polygon([(49.5, -42), (54.5, -42), (57, -34), (47, -34)], 2), Gold, glossy: true);
        fig.Moss((-34, -69, 7), (34, -52, 6), (-52, -2, 7), (50, -1, 6));
        return fig.Image();
    }

    /// <summary>Paints the roof, with a clock in its gable.</summary>
    static void PaintRoof(Figure fig)
    {
        var roof = fig.Part(Polygon([(-58, -48), (-44, -70), (44, -70), (58, -48)], 2), Sky, smooth: 0, contact: 4);
        fig.Shingles(roof, -58, -71, 10, 7, dark: Where((x, _) => x > 34));
        fig.Part(Tube((-58, -48, 2), (58, -48, 2)), Wood, contact: 2);
        fig.Part(Polygon([(-21, -58), (0, -86), (21, -58)], 2), Wood, smooth: 0, contact: 3);
        fig.Planks(fig.Last, -21, 6);
        foreach (var side in Sides)
            fig.Part(Tube((0, -87, 2.2), (side * 24, -57, 2.2)), Sky, light: 0.1);
        fig.Part(Ellipse(0, -68, 8.4), Gold, glossy: true);
        fig.Fill(Ellipse(0, -68, 6.2), Cream, Shine);
        fig.Fill(Tube((0.5, -68, 0.6), (0.5, -72.4, 0.6)), Ink, Shade);
        fig.Fill(Tube((0.5, -68, 0.6), (-3.5, -69.5, 0.6)), Ink, Shade);
    }
}
