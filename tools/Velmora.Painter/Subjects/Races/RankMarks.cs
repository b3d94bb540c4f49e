namespace Velmora.Painter.Subjects.Races;

/// <summary>
/// Marks in the races' rankings: players who move up or down a league, and computer players, who have a wind-up key.
/// </summary>
sealed class RankMarks : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("ranks/rises", () => Arrow(Leaf));
        album.Add("ranks/falls", () => Arrow(Berry, down: true));
        album.Add("ranks/stays", Stays);
        album.Add("ranks/line-rises", () => Dashes(Meadow));
        album.Add("ranks/line-falls", () => Dashes(Berry));
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"wind_up_key/turn-{turn + 1}", () => SmallKey(turn));
        album.Add("wind_up_key/large", LargeKey);
    }

    static Picture Arrow(Ramp ramp, bool down = false)
    {
        var icon = new Icon(9, 8);
        (double X, double Y)[] points =
        [
            (4.5, -0.4),
            (9.4, 4.5),
            (6.5, 4.5),
            (6.5, 8),
            (2.5, 8),
            (2.5, 4.5),
            (-0.4, 4.5),
        ];
        icon.Polygon(ramp, down ? [.. points.Select(point => (point.X, 8 - point.Y))] : points, edge: 1);
        return icon.Image();
    }

    static Picture Stays()
    {
        var icon = new Icon(7, 4);
        icon.Box(Steel, 0, 0, 7, 4, edge: 1);
        return icon.Image();
    }

    /// <summary>A dashed line that repeats from left to right.</summary>
    static Picture Dashes(Ramp ramp) => new(10, 2, (x, _) => x is > 1 and < 8 ? Colour(ramp, Base) : Rgba.Clear);

    /// <summary>
    /// A small wind-up key beside the names of computer players, wherever they appear. It turns around its stem.
    /// </summary>
    static Picture SmallKey(int turn)
    {
        string[] head = turn switch
        {
            0 => [".333...332.", "30003030001", "30002320001", ".222232121."],
            2 => [".....33....", ".....33....", ".....22....", ".....22...."],
            _ => ["..33...32..", ".300303001.", ".300232001.", "..2223221.."],
        };
        var icon = new Icon(11, 8);
        icon.Stamp(0, 0, Gold, [.. head, ".....2.....", ".....21....", ".....2.....", ".....21...."]);
        var key = icon.Image();
        return turn == 3 ? key.Flipped() : key;
    }

    static Picture LargeKey()
    {
        var fig = new Figure(48, 48, origin: (24, 24));
        fig.Part(Box(-3.4, -4, 3.4, 12, 1.6), Gold, glossy: true);
        fig.Part(Polygon([(-3.6, 17), (3.6, 17), (0, 21)], 1.4), Gold);
        fig.Part(Box(-5.6, 11.4, 5.6, 16.6, 1.4), Gold, glossy: true, contact: 1);
        foreach (var side in Sides)
            fig.Part(Without(Ellipse(side * 11, -10, 10.4), Ellipse(side * 11, -10, 4.8)), Gold, glossy: true);
        fig.Part(Ellipse(0, -3, 5), Gold, glossy: true, contact: 1);
        return fig.Image();
    }
}
