namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A jetty that leads from the shore on its left over the water.</summary>
sealed class Jetty : ISubjects
{
    public void AddTo(Album album) => album.Add("jetty/jetty", Draw);

    static Picture Draw()
    {
        const int length = 64;
        const int postsApart = 18;
        var fig = new Figure(length + 10, 44);
        // the piles below the deck
        for (var x = 8; x < length + 4; x += postsApart)
            fig.Part(Box(x - 2, 26, x + 3, 40, 1.4), Wood, light: -0.4);
        var deck = fig.Part(Box(3, 8, length + 5, 29, 1.6), Wood, smooth: 0);
        fig.Planks(deck, 3, 7);
        // the deck's front edge
        fig.Part(Box(3, 28, length + 5, 32, 1), Wood, light: -0.5);
        // the posts to which boats are tied
        for (var x = 8; x < length + 4; x += postsApart)
        {
            fig.Part(Box(x - 2, 2, x + 3, 12, 1.4), Wood, light: 0.1);
            fig.Part(Ellipse(x + 0.5, 3, 3, 2), Path);
        }
        return fig.Image().At(3, 18);
    }
}
