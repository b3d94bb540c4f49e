namespace Velmora.Painter.Subjects.Props;

/// <summary>A small songbird that flies to the left, or sits on a tree crown and pecks.</summary>
sealed class Bird : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("bird", Flying, "up", "level", "down");
        album.Add("bird", Sitting, "sits", "looks", "pecks");
    }

    static Picture Flying(string wings)
    {
        var fig = new Figure(36, 32, origin: (18, 17));
        var lift = wings switch
        {
            "up" => -10,
            "level" => -3,
            _ => 6,
        };
        // the tail and the farther wing
        fig.Part(Polygon([(5, -2), (13, -4), (12, 2), (5, 2)], 1), Sky, light: -0.3);
        fig.Part(Polygon([(-2, -1), (3, lift - 1), (9, lift + 1), (5, 1)], 1.5), Sky, light: -0.5);
        var body = Union(Ellipse(0, 0, 8, 4.6), Ellipse(-6, -2, 4.8, 4.6));
        fig.Part(body, Sky, patches: [(Ellipse(-3, 4, 8, 3.4), Cream, 1)]);
        // beak and eye
        fig.Part(Polygon([(-10, -3), (-14, -1), (-10, 0)], 0.8), Gold);
        fig.Stamp(-8, -4, ["KW", "KK"]);
        // the nearer wing
        fig.Part(Polygon([(-4, -1), (1, lift), (8, lift + 3), (5, 1)], 1.5), Sky, light: 0.2);
        return fig.Image().At(18, 17);
    }

    static Picture Sitting(string pose)
    {
        var fig = Standing(32, 28, 26);
        var (x, y) = pose switch
        {
            "pecks" => (-7, -5),
            "looks" => (-3, -13),
            _ => (-4, -12),
        };
        // the tail
        fig.Part(Polygon([(4, -7), (12, -9), (12, -5), (4, -3)], 1), Sky, light: -0.3);
        var body = Ellipse(0, -6, 7, 5.4, 2, pose == "pecks" ? -20 : 12);
        fig.Part(body, Sky, patches: [(Ellipse(-4, -3, 6, 3.4), Cream, 1)]);
        // the head
        fig.Part(Ellipse(x, y, 4.8, 4.6), Sky, light: 0.1, seam: Seam.None);
        if (pose == "pecks")
            fig.Part(Polygon([(x - 4, y + 1), (x - 5, y + 5), (x - 1, y + 3)], 0.8), Gold);
        else
            fig.Part(Polygon([(x - 4, y - 1), (x - 8, y + 1), (x - 4, y + 2)], 0.8), Gold);
        fig.Stamp(x - 2, y - 2, ["KW", "KK"]);
        // the folded wing, and both feet
        fig.Part(Ellipse(3, -7, 5, 3, 2, 14), Sky, light: -0.2);
        foreach (var foot in new[] { -2, 2 })
            fig.Stamp(foot, -1, ["y"]);
        return fig.Image();
    }
}
