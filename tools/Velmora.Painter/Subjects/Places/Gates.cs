namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Gates close gaps in hedges. Their posts always stand; the boards sink into the ground. All are drawn on the gap's cell,
/// its upper left corner at 12, 34.
/// </summary>
sealed class Gates : ISubjects
{
    /// <summary>How much of the boards is still seen.</summary>
    static readonly (string Name, double Share)[] Sinking = [("shut", 1), ("half", 0.6), ("low", 0.25)];

    public void AddTo(Album album)
    {
        album.Add("gate/side-open", () => SidePosts(Empty()).Image());
        album.Add("gate/low-open", () => LowPosts(Empty()).Image());
        album.Add("gate/post", FrontPost);
        foreach (var (name, share) in Sinking)
        {
            album.Add($"forest_door_side/{name}", () => OnCell(SideBoards(Empty(), share)));
            album.Add($"forest_door_down/{name}", () => OnCell(LowBoards(Empty(), share)));
        }
        album.Add("forest_door/leaf", Air.Leaf);
        album.Add("forest_door/leaf-small", Air.SmallLeaf);
    }

    static Figure Empty() => new(56, 84, origin: (12, 34));

    /// <summary>A thing's place is the middle of its cell, and 28 below its upper edge as the ground is drawn.</summary>
    static Picture OnCell(Figure fig) => fig.Image().At(12 + 16, 34 + 28);

    static void Pillar(Figure fig, double x, double foot)
    {
        fig.Part(Box(x - 5, foot - 22, x + 5, foot, 2), Stone);
        fig.Part(Ellipse(x, foot - 22, 6.4, 3.2, 2.6), Stone, light: 0.2);
        fig.Part(Ellipse(x, foot - 26, 3, 3), Gold, glossy: true, contact: 1);
    }

    // ---- in a hedge that runs up and down: seen along its boards

    static Figure SidePosts(Figure fig)
    {
        Pillar(fig, 16, 1);
        return fig;
    }

    /// <summary>Stands in the hedge below.</summary>
    static Picture FrontPost()
    {
        var fig = new Figure(16, 32, origin: (8, 30));
        Pillar(fig, 0, 0);
        return fig.Image().Trimmed();
    }

    static Figure SideBoards(Figure fig, double share)
    {
        var top = 25 - 38 * share;
        fig.Part(Box(10, top, 22, 25, 1), Wood, flat: 2);
        foreach (var (left, right, step) in new[] { (10, 12, 3), (15, 16, 1), (19, 20, 1) })
            fig.Fill(Box(left, top, right, 25), Wood, step);
        foreach (var y in new[] { top + 4, top + 29 }.Where(y => y < 22))
            fig.Part(Box(9, y, 23, y + 2, 0.5), Steel, flat: 2);
        if (share < 0.5)
            return fig;
        fig.Part(Ellipse(16, top + 18, 4.6, 4.6), Gold, glossy: true, contact: 1);
        fig.Stamp(15, top + 16, ["kk", "kk", "kk"], new() { ['k'] = (Gold, 0) });
        return fig;
    }

    // ---- in a hedge that runs from left to right

    static Figure LowPosts(Figure fig)
    {
        foreach (var x in new[] { -1, 33 })
            Pillar(fig, x, 26);
        return fig;
    }

    static Figure LowBoards(Figure fig, double share)
    {
        var top = 24 - 21 * share;
        for (var k = 0; k < 4; k++)
            fig.Part(Box(5 + k * 5.6, top, 10.4 + k * 5.6, 24, 0.8), Wood, flat: k == 0 ? 3 : 2);
        foreach (var y in new[] { top + 4, top + 15 }.Where(y => y < 21))
            fig.Part(Box(4, y, 28, y + 2, 0.5), Steel, flat: 2);
        if (share > 0.5)
            fig.Part(Ellipse(16, top + 10, 4, 4), Gold, glossy: true, contact: 1);
        return fig;
    }
}
