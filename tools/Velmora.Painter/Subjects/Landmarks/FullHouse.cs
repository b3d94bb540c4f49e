namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A crowded doll's house with a chick at every window and a bell that rings all the time.</summary>
sealed class FullHouse : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "full_house", Draw);

    static Picture Draw()
    {
        var fig = Standing(104, 124, 118);
        fig.Part(Box(-34, -80, 34, 0, 2), Sky, smooth: 0);
        fig.Fill(Box(-34, -5, 34, 0), Sky, Shade);
        for (var row = 0; row < 3; row++)
            foreach (var side in Sides)
            {
                // the door's place
                if (row == 2 && side > 0)
                    continue;
                var (x, y) = (side * 17, -59 + row * 24);
                fig.Part(Box(x - 12, y - 11, x + 12, y + 9, 1), Cream, contact: 1);
                var pane = fig.Fill(Box(x - 10, y - 9, x + 10, y + 7), Violet, Line);
                PaintChick(fig, x + side * row, y + 4, row % 2 == (side < 0 ? 0 : 1) ? Leaf : Berry, pane);
            }
        // The door is too full to be shut.
        fig.Part(Box(4, -25, 30, 0, 1), Cream, contact: 1);
        var way = fig.Fill(Box(7, -22, 27, 0), Violet, Line);
        PaintChick(fig, 12, -6, Leaf, way);
        PaintChick(fig, 21, -3, Berry, way);
        PaintRoof(fig);
        return fig.Image();
    }

    /// <summary>Paints the roof, and the bell in its round opening.</summary>
    static void PaintRoof(Figure fig)
    {
        var roof = fig.Part(Polygon([(-44, -76), (0, -112), (44, -76)], 3), Berry, smooth: 0, contact: 4);
        fig.Shingles(roof, 0, -112);
        fig.Part(Box(-46, -79, 46, -73, 2), Cream, contact: 3);
        fig.Part(Ellipse(0, -90, 9), Cream, flat: Light);
        fig.Part(Ellipse(0, -85, 2), Berry, seam: Seam.Shade);
        var bell = Union(Ellipse(0, -92, 3.6, 4), Polygon([(-3.4, -92), (3.4, -92), (6, -86), (-6, -86)], 2));
        fig.Part(bell, Gold, glossy: true, seam: Seam.Shade);
    }

    /// <summary>Paints a chick that looks out of an opening, cut off at its frame.</summary>
    static void PaintChick(Figure fig, double x, double foot, Ramp ramp, Area frame)
    {
        fig.Part(Ellipse(x, foot - 3, 7.4, 8), ramp, glossy: true, clip: frame);
        fig.Fill(Ellipse(x, foot - 2, 5.4, 5), Straw, Light, frame);
        fig.ToyEyes(x, foot - 3, 6, ToyMood.Calm);
        fig.StampMiddle(x, foot + 1, ["OO"]);
    }
}
