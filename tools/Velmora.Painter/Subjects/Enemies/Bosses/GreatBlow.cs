using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The Wind-up Lord's blow to all sides: a warning on five by five cells, then a wave that runs over them.
/// </summary>
sealed class GreatBlow : ISubjects
{
    const int Tile = Edges.Tile;
    const int Size = 5 * Tile;

    public void AddTo(Album album)
    {
        album.Add("great_blow/mark", () => Mark(Size).LyingAt(Size / 2, Size / 2));
        album.Add("great_blow/cell", () => Mark(Tile).At(Tile / 2, Tile / 2));
        foreach (var (step, radius, width) in new[] { (1, 26, 8), (2, 44, 8), (3, 60, 7), (4, 72, 5), (5, 79, 3) })
            album.Add($"great_blow/wave-{step}", () => Wave(radius, width));
    }

    /// <summary>Marks each cell separately, so that the player can count them.</summary>
    static Picture Mark(int size) =>
        new(
            size,
            size,
            (x, y) =>
            {
                var fromEdge = Min(Min(x % Tile, y % Tile), Tile - 1 - Max(x % Tile, y % Tile));
                return fromEdge switch
                {
                    0 => Rgba.Clear,
                    1 => Colour(Berry, Line),
                    2 => Colour(Berry, Light),
                    _ => MarkedGround.Hatching(x, y, strength: 90),
                };
            }
        );

    /// <summary>A wave of the blow. It is nearly square, because it reaches the corners, too.</summary>
    static Picture Wave(double radius, double width)
    {
        const int middle = Size / 2 + 2;
        var fig = new Figure(2 * middle, 2 * middle, origin: (middle, middle));
        Shape Square(double half) => Ellipse(0, 0, half, half, 4);
        fig.Part(Without(Square(radius), Square(radius - width)), Gold, flat: Light);
        fig.Fill(Without(Square(radius - 1), Square(radius - width / 2)), Gold, Shine);
        return fig.Image().LyingAt(middle, middle);
    }
}
