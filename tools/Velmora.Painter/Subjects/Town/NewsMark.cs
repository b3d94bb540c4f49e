namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// A mark over a townsperson who has something new to tell. It is placed by the top of the person's head.
/// </summary>
sealed class NewsMark : ISubjects
{
    public void AddTo(Album album) => album.Add("news_mark/mark", Mark);

    static Picture Mark()
    {
        var fig = Standing(24, 28, 24);
        fig.Part(Union(Ellipse(0, -12, 7.5), Polygon([(-4, -7), (4, -7), (0, -1.5)])), Berry, glossy: true);
        fig.Stamp(-1, -17, ["WW", "WW", "WW", "WW", "WW", "..", "WW", "WW"]);
        return fig.Image();
    }
}
