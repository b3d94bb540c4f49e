namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An inhabited toadstool house.</summary>
sealed class ToadstoolHouse : ISubjects
{
    public void AddTo(Album album) => album.Add("toadstool_house/toadstool_house", Draw);

    static Picture Draw()
    {
        var fig = Standing(120, 116, 110);
        var stalk = Union(Ellipse(0, -14, 27, 14, 2.4), Polygon([(-21, -56), (21, -56), (26, -12), (-26, -12)], 8));
        fig.Part(stalk, Cream);
        // the cap's pale underside
        fig.Part(Ellipse(0, -55, 50, 9), Petal, light: -0.6, contact: 5);
        (double X, double Y, double Wide, double High)[] spots =
        [
            (-30, -70, 9, 7),
            (2, -84, 12, 8),
            (33, -68, 8, 7),
            (-8, -62, 6, 4.4),
            (17, -63, 5, 4),
            (-46, -58, 4, 3),
        ];
        fig.Part(
            Within(Ellipse(0, -56, 54, 46, 2.2), Above(-53)),
            Berry,
            glossy: true,
            patches: spots.Select(spot => new Patch(Ellipse(spot.X, spot.Y, spot.Wide, spot.High), Cream, 1))
        );
        fig.ArchedDoor(-5, -1, 16, 27, Leaf, Wood, light: Gold);
        fig.Window(15, -27, 8, 9);
        // two small toadstools beside the house
        foreach (var (x, size) in new[] { (-33, 1), (34, 0.8) })
        {
            fig.Part(Tube((x, -1.5, 3 * size), (x, -10 * size, 3 * size)), Cream);
            fig.Part(
                Within(Ellipse(x, -9 * size, 9 * size), Above(-7 * size)),
                Ember,
                patches: [(Ellipse(x - 3, -13 * size, 2, 1.6), Cream, 1)]
            );
        }
        fig.Moss((-18, -1, 8), (22, -1, 7));
        return fig.Image();
    }
}
