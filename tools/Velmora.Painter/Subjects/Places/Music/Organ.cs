namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The organ above a stage's upper wall: pipes that get higher towards the middle, every fourth one golden, on a base.
/// </summary>
sealed class Organ : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        foreach (var cell in Enumerable.Range(0, 6))
        {
            album.Add($"organ/pipes-{cell}", () => Pipes(cell));
            album.Add($"organ/night-{cell}", () => Night.Darken(Pipes(cell)));
            album.Add($"organ/far-{cell}", () => Night.Darken(Pipes(cell), deeper: 1));
        }
        album.Add("organ/plinth", Plinth);
        album.Add("organ/plinth-night", () => Night.Darken(Plinth()));
    }

    /// <summary>Two pipes on the width of one cell.</summary>
    static Picture Pipes(int cell)
    {
        const int foot = 72;
        var fig = new Figure(Tile, foot + 4);
        for (var i = 0; i < 2; i++)
        {
            var number = cell * 2 + i;
            var x = 8 + i * 16;
            var top = foot - 24 - number * 3.8;
            var ramp = number % 4 == 1 ? Gold : Steel;
            fig.Part(
                Polygon(
                    [(x - 6, top), (x + 6, top), (x + 6, foot - 8), (x + 2, foot), (x - 2, foot), (x - 6, foot - 8)],
                    4
                ),
                ramp,
                glossy: true
            );
            fig.Part(Ellipse(x, top, 6, 2.4), ramp, flat: Shade);
            fig.Fill(
                Polygon([(x - 3.4, foot - 18), (x + 3.4, foot - 18), (x + 2.6, foot - 13), (x - 2.6, foot - 13)]),
                ramp,
                Line
            );
        }
        return fig.Image().At(Tile / 2, foot + 4);
    }

    /// <summary>One cell of the organ's base in front of the pipes' feet.</summary>
    static Picture Plinth()
    {
        var fig = new Figure(3 * Tile, 16);
        fig.Part(Box(-9, 6, 3 * Tile + 9, 14, 2), Chestnut);
        fig.Part(Box(-9, 3, 3 * Tile + 9, 6, 1), Gold);
        return fig.Image().Crop(Tile, 0, 2 * Tile, 16).At(Tile / 2, 15);
    }
}
