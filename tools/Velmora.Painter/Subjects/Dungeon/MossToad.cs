namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A sleeping toad that is overgrown with moss and mushrooms.</summary>
sealed class MossToad : ISubjects
{
    public void AddTo(Album album) =>
        album.Add("moss_toad", name => Gloom.Darken(Draw(name == "out"), [Gold]), "in", "out");

    static Picture Draw(bool isOut)
    {
        var fig = Standing(232, 176, 168);
        var sink = isOut ? 2 : 0;
        PaintHindLegs(fig);
        var body = fig.Part(Ellipse(0, -62 + sink, 82, 56, 2.4), Pine, contact: 2);
        fig.Blocks(body, (x, y) => Textures.Scale(x, y - sink - x * x / 300, 21, 15), joint: null);
        // warts
        foreach (var (x, y, size) in new[] { (-58, -92, 6.0), (-68, -70, 5), (60, -90, 6), (70, -68, 5), (52, -74, 4) })
            fig.Part(Ellipse(x, y + sink, size, size * 0.8), Pine, seam: Seam.Shade, light: 0.2, clip: body);
        // the throat, filled with air
        var throat = isOut ? (Wide: 46.0, High: 20.0) : (Wide: 56, High: 27);
        fig.Part(Ellipse(0, -32, throat.Wide, throat.High, 2.2), Meadow, contact: 2);
        fig.Blocks(fig.Last, (x, y) => Floor((y + x * x / 180) / 9), joint: Shade);
        PaintFace(fig, body, sink);
        PaintPlants(fig, sink);
        // the bubble of its snore
        if (isOut)
            fig.Stamp(16, -97, [".WWW.", "W...W", "W...W", "W...W", ".WWW."], new() { ['W'] = (Water, Shine) });
        return fig.Image();
    }

    static void PaintHindLegs(Figure fig)
    {
        foreach (var side in Sides)
        {
            fig.Blocks(
                fig.Part(Ellipse(side * 72, -32, 32, 30, 2.3), Pine),
                (x, y) => Textures.Scale(x, y - x * x / 300, 17, 13),
                joint: null
            );
            // a foot with its toes
            fig.Part(Union(Ellipse(side * 78, -7, 26, 8), Ellipse(side * 98, -6, 9, 6)), Pine, contact: 1);
        }
    }

    /// <summary>Paints the sleeping face, and the forefeet below it.</summary>
    static void PaintFace(Figure fig, Area body, int sink)
    {
        foreach (var side in Sides)
        {
            // A bulging eye with its lid down, cheek, nostril, and a forefoot.
            fig.Part(Ellipse(side * 40, -106 + sink, 21, 18, 2.2), Pine, contact: 2);
            fig.Fill(Arc(side * 40, -108 + sink, 14, 9, 12, 168, 1.3), Pine, Line);
            fig.Fill(Ellipse(side * 58, -70 + sink, 8, 4.4), Petal, Shade, body);
            fig.Stamp(side * 7 - 1, -88 + sink, ["KK", "KK"], new() { ['K'] = (Pine, Line) });
            fig.Part(Union([.. Evenly(22, 50, 3).Select(x => Ellipse(side * x, -4, 7, 5))]), Pine, contact: 1);
        }
        // the mouth
        fig.Fill(Arc(0, -92 + sink, 58, 26, 28, 152, 1.4), Pine, Line);
    }

    /// <summary>Paints leaves and three mushrooms, which grow on the toad's head.</summary>
    static void PaintPlants(Figure fig, int sink)
    {
        fig.PaintLeaves([(-22, -114 + sink, 24, 8), (20, -114 + sink, 26, 8), (0, -118 + sink, 24, 9)], seed: 6);
        foreach (var (x, high, wide) in new[] { (-8, 26.0, 11.0), (10, 17, 8), (-22, 12, 6) })
        {
            fig.Part(Tube((x, -118 + sink, wide * 0.3), (x, -118 - high + sink, wide * 0.26)), Cream);
            fig.Part(
                Ellipse(x, -118 - high + sink, wide, wide * 0.8),
                Berry,
                clip: Above(-115 - high + sink),
                glossy: true,
                contact: 1
            );
            fig.Stamp(x - wide * 0.4, -122 - high + sink, ["WW", "WW"]);
        }
    }
}
