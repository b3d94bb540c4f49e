using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The trombones that the Maestro sends across the hall.</summary>
sealed class Trombone : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("trombone/bell", Bell);
        album.Add("trombone/slide", Slide);
        album.Add("trombone/note", () => Air.Bits(["..33", "..3.", "..2.", "222.", "221."], Gold));
    }

    /// <summary>
    /// The trombone's bell. It fills the cell at the trombone's head, turns around its middle, and blows to the right.
    /// </summary>
    static Picture Bell()
    {
        var fig = new Figure(64, 44, origin: (32, 22));
        foreach (var y in new[] { -6, 6 })
            fig.Part(Tube((-18, y, 2.2), (-6, y, 2.5)), Gold, glossy: true);
        fig.Part(
            Polygon(
                [
                    (-14, -8),
                    (-6, -8.6),
                    (2, -12),
                    (10, -17),
                    (12, -17),
                    (12, 17),
                    (10, 17),
                    (2, 12),
                    (-6, 8.6),
                    (-14, 8),
                ],
                6
            ),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(11, 0, 5.2, 17), Gold, light: 0.14);
        fig.Fill(Ellipse(11.8, 0, 3.6, 14.8), Gold, Line);
        var mouth = fig.Fill(Ellipse(12.2, 0, 3, 13.6), Berry, Line);
        fig.Fill(Ellipse(9.6, -1, 3.2, 14), Berry, Shade, mouth);
        return fig.Image().Crop(16, 0, 64, 44).At(16, 22);
    }

    /// <summary>One tile of the trombone's slide behind the bell: two pipes and a stay.</summary>
    static Picture Slide()
    {
        var fig = new Figure(3 * Tile, Tile, origin: (1.5 * Tile, Tile / 2));
        foreach (var y in new[] { -6, 6 })
            fig.Part(Tube((-60, y, 2.2), (60, y, 2.2)), Gold, glossy: true);
        fig.Part(Box(-3, -9, 2, 9, 1.6), Steel, glossy: true);
        return fig.Image().Crop(Tile, 0, 2 * Tile, Tile);
    }
}
