namespace Velmora.Painter.Subjects.Places;

/// <summary>Wooden fences, with a picture for each set of sides on which a fence may continue.</summary>
sealed class Fences : ISubjects
{
    /// <summary>The sides on which a fence continues.</summary>
    [Flags]
    enum Links
    {
        Up = 1,
        Right = 2,
        Down = 4,
        Left = 8,
    }

    public void AddTo(Album album)
    {
        foreach (var links in Enumerable.Range(0, 16))
            album.Add($"fence/{links}", () => Fence((Links)links));
    }

    static Picture Fence(Links links)
    {
        var fig = new Figure(Edges.Tile, Edges.Tile + 16, origin: (16, 38));
        if (links.HasFlag(Links.Up))
            Rails(-38, -8);
        foreach (var (side, link) in new[] { (-1, Links.Left), (1, Links.Right) })
            if (links.HasFlag(link))
                foreach (var y in new[] { -15, -8 })
                    fig.Part(Box(Min(0, side * 18), y, Max(0, side * 18), y + 3, 1), Wood, flat: Light);
        if (links.HasFlag(Links.Down))
            Rails(-8, 12);
        // the post and its cut top
        fig.Part(Box(-3.5, -20, 3.5, 1, 1.6), Wood);
        fig.Part(Ellipse(0, -20, 4, 2.4), Path, flat: Light);
        return fig.Image();

        void Rails(double top, double bottom)
        {
            foreach (var x in new[] { -3, 1 })
                fig.Part(Box(x, top, x + 2, bottom, 0.6), Wood, flat: Light);
        }
    }
}
