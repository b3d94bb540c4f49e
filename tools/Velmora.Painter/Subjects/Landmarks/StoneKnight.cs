namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A stone chess knight, for the stage in which the hero has to jump like one.</summary>
sealed class StoneKnight : ISubjects
{
    public void AddTo(Album album) => album.Add("stone_knight/stone_knight", Draw);

    static Picture Draw()
    {
        var fig = Standing(80, 104, 98);
        // three round steps
        fig.Part(Ellipse(0, -8, 30, 9, 2.4), Stone, light: -0.3);
        fig.Part(Ellipse(0, -13, 27, 8, 2.4), Stone, light: -0.1);
        fig.Part(Ellipse(0, -18, 21, 7, 2.3), Stone, contact: 2);
        // neck and head face to the left
        (double, double)[] outline =
        [
            (-16, -20),
            (-15, -32),
            (-5, -44),
            (-6, -52),
            (-14, -48),
            (-22, -47),
            (-27, -53),
            (-25, -61),
            (-13, -73),
            (-7, -80),
            (-4, -88),
            (2, -80),
            (12, -74),
            (20, -60),
            (22, -42),
            (18, -20),
        ];
        var head = fig.Part(Polygon(outline, 6), Stone, glossy: true);
        // mouth, nostril, eye
        fig.Fill(Tube((-24, -54, 0.6), (-17, -53, 0.6), (-13, -55, 0.6)), Stone, Line, head);
        fig.Stamp(-23, -59, ["kk"], new() { ['k'] = (Stone, Line) });
        fig.Part(Ellipse(-9, -67, 3.4), Gold, glossy: true);
        fig.Stamp(-11, -68, ["KK", "KK"]);
        // its mane: five locks down the neck
        foreach (var (x, y) in new[] { (5, -76), (13, -67), (18, -56), (20, -44), (19, -32) })
            fig.Part(Ellipse(x, y, 7, 5.4, turn: 50), Stone, light: -0.1, contact: 1);
        // a crack
        fig.Fill(Tube((-6, -30, 0.7), (-1, -37, 0.7), (-3, -41, 0.7), (2, -48, 0.7)), Stone, Line, head);
        fig.Moss((-22, -5, 8), (16, -13, 7), (4, -82, 5), (24, -2, 6));
        return fig.Image();
    }
}
