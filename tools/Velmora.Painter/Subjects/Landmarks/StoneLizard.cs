namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The statue of a lizard that sleeps in the sun of its court.</summary>
sealed class StoneLizard : ISubjects
{
    public void AddTo(Album album) => album.Add("stone_lizard/stone_lizard", Draw);

    static Picture Draw()
    {
        var fig = Standing(112, 72, 66);
        fig.Plinth(46, 16);
        // the tail curls up at its end
        fig.Part(Tube((-10, -22, 6), (-30, -20, 4.6), (-42, -24, 3.2), (-38, -33, 2.2), (-31, -31, 1.2)), Stone);
        // the crest on the back
        foreach (var (x, y) in new[] { (-15, -32), (-5, -36), (6, -37), (16, -39), (23, -46) })
            fig.Part(Polygon([(x - 5, y + 6), (x - 1, y - 7), (x + 6, y + 6)], 1.5), Pine);
        // the farther foreleg
        fig.Part(Tube((14, -20, 4), (20, -17, 3.4), (24, -17, 2.6)), Stone, light: -0.3);
        var trunk = Tube((-22, -22, 6), (-6, -25, 9), (10, -25, 9.4), (22, -30, 7), (28, -38, 6));
        fig.Part(trunk, Stone, glossy: true, contact: 1);
        // scales
        foreach (var (x, y) in new[] { (-14, -25), (-4, -28), (6, -29), (0, -21), (12, -24) })
            fig.Fill(Arc(x, y, 3, 2.4, 200, 340, 0.6), Stone, Shade, fig.Last);
        // the head with a sleepy eye and a long mouth
        fig.Part(Union(Ellipse(32, -43, 9, 7.4, 2.2), Ellipse(40, -40, 8, 5, 2.2)), Stone, glossy: true, contact: 1);
        fig.Part(Ellipse(32, -45, 3.6), Gold, glossy: true);
        fig.Stamp(31, -46, ["KK", "KK"]);
        fig.Part(Within(Ellipse(32, -46, 4.4), Above(-46)), Stone, light: 0.1);
        fig.Fill(Tube((35, -37, 0.6), (41, -37.4, 0.6), (46, -39, 0.6)), Stone, Line);
        // the nearer legs
        foreach (var x in new[] { -16, 8 })
        {
            fig.Part(Tube((x, -23, 5), (x + 7, -18, 3.4), (x + 11, -16.4, 2.8)), Stone, contact: 1);
            fig.Stamp(x + 9, -17, ["k.k"], new() { ['k'] = (Stone, Shade) });
        }
        fig.Moss((-38, -15, 7), (30, -2, 7), (-24, -1, 8), (44, -14, 5));
        return fig.Image();
    }
}
