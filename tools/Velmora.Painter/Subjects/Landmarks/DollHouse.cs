namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A doll's house with four rooms, open in front.</summary>
sealed class DollHouse : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "doll_house", Draw);

    static Picture Draw()
    {
        var fig = Standing(136, 132, 126);
        // the chimney
        fig.Part(Box(28, -118, 40, -86, 1), Ember);
        fig.Part(Box(26, -121, 42, -115, 1), Cream, contact: 1);
        // the house's front
        fig.Part(Box(-50, -82, 50, 0, 2), Cream, light: 0.1);
        PaintRooms(fig);
        PaintFurniture(fig);
        PaintRoof(fig);
        // the gutter, and a strip of lawn
        fig.Part(Box(-62, -83, 62, -77, 2), Cream, contact: 3);
        fig.Part(Box(-54, -4, 54, 1, 1.5), Leaf, contact: 1);
        return fig.Image();
    }

    /// <summary>Paints wallpaper and floors of the four rooms.</summary>
    static void PaintRooms(Figure fig)
    {
        foreach (var (x, y, paper) in new[] { (-46, -78, Petal), (2, -78, Sky), (-46, -38, Meadow), (2, -38, Straw) })
        {
            var room = fig.Fill(Box(x, y, x + 44, y + 34), paper, Base);
            fig.Shade(
                room,
                (column, row) =>
                    row < y + 3 ? Shade
                    : Mod(column - x, 8) < 1 ? Light
                    : Base
            );
            fig.Fill(Box(x, y + 28, x + 44, y + 34), Wood, Base);
            fig.Fill(Box(x, y + 28, x + 44, y + 29), Wood, Light);
        }
    }

    /// <summary>Paints a bed, a table with an apple, an armchair, and the front door.</summary>
    static void PaintFurniture(Figure fig)
    {
        // the bed
        fig.Part(Box(-40, -59, -16, -49, 2), Berry);
        fig.Part(Box(-40, -62, -31, -54, 2), Cream, flat: Light);
        fig.Part(Box(-43, -66, -39, -47, 1), Wood);
        // the table and the apple
        fig.Part(Box(14, -60, 33, -56, 0.6), Wood, contact: 1);
        foreach (var x in new[] { 16, 30 })
            fig.Part(Box(x, -56, x + 2, -47, 0.5), Wood);
        fig.Part(Ellipse(23, -63, 3.6, 3), Berry, glossy: true);
        // the armchair
        fig.Part(Box(-38, -24, -18, -7, 2), Violet, contact: 1);
        fig.Part(Box(-41, -17, -15, -7, 2), Violet, light: 0.2, contact: 1);
        // the door
        fig.Part(Box(14, -32, 32, -4, 1), Berry);
        fig.Part(Ellipse(28, -17, 1.6), Gold, glossy: true);
        fig.Print("heart", 23, -25);
    }

    /// <summary>Paints the roof, and its gable with a round window.</summary>
    static void PaintRoof(Figure fig)
    {
        var roof = fig.Part(Polygon([(-60, -80), (-40, -108), (40, -108), (60, -80)], 3), Berry, smooth: 0, contact: 4);
        fig.Shingles(roof, 0, -108);
        // the gable with a round window
        fig.Part(Polygon([(-15, -80), (-15, -97), (0, -110), (15, -97), (15, -80)], 2), Cream, contact: 2);
        fig.Part(Ellipse(0, -93, 7.4), Gold, flat: Light);
        fig.Fill(Box(-0.6, -101, 0.6, -85), Cream, Shade);
        fig.Fill(Box(-8, -93.6, 8, -92.4), Cream, Shade);
    }
}
