namespace Velmora.Painter.Subjects.Props;

/// <summary>Hovers over what wants to be noticed: an open way, a portal, a tree to fell. Its tip is its place.</summary>
sealed class GuideArrow : ISubjects
{
    public void AddTo(Album album) => album.Add("guide_arrow/arrow", Arrow);

    static Picture Arrow()
    {
        var fig = new Figure(24, 24, origin: (12, 20));
        fig.Part(
            Polygon([(-3.5, -15), (3.5, -15), (3.5, -8), (8, -8), (0, 0), (-8, -8), (-3.5, -8)], 2),
            Gold,
            flat: 2,
            smooth: 0
        );
        fig.Mark(Box(-3.5, -15, 3.5, -13.5), Gold, 4);
        fig.Mark(Box(-3.5, -14, -1.5, -7), Gold, 3);
        fig.Mark(Polygon([(-7, -8), (-2, -8), (1, -2), (0, -1)]), Gold, 3);
        fig.Mark(Polygon([(8, -8), (5, -8), (0, -3), (0, 0)]), Gold, 1);
        return fig.Image().At(12, 21);
    }
}
