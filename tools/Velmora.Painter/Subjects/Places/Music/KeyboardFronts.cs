namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The fronts of the Music world's walls: keys, or dark panels on the side towards the concert house.
/// </summary>
static class KeyboardFronts
{
    /// <summary>Height of a wall's front.</summary>
    public const int High = 28;

    /// <summary>
    /// A wall's front, which fills the lower 28 rows of its cell. A free end has a side panel of lacquer; below the
    /// front lies its shadow.
    /// </summary>
    public static Picture Front(bool endsLeft, bool endsRight, Func<int, int, Tone> face)
    {
        const int shadow = 4;
        int[] cheek = [1, 3, 1, 1, 0];
        return new Picture(
            Edges.Tile + 2,
            High + 1 + shadow,
            (column, row) =>
            {
                var x = column - 1;
                var isEnd = x < 0 || x >= Edges.Tile;
                if (isEnd && !(x < 0 ? endsLeft : endsRight))
                    return Rgba.Clear;
                if (row > High)
                    return isEnd ? Rgba.Clear : Colour(Ink, Line, 70);
                if (isEnd || row == High || row == 0)
                    return Colour(Ink, Line);
                var away = Min(endsLeft ? x : Edges.Tile, endsRight ? Edges.Tile - 1 - x : Edges.Tile);
                return Colour(away < cheek.Length ? (Plum, cheek[away]) : face(x, row));
            }
        ).At(1 + Edges.Tile / 2, High - Edges.Tile / 2);
    }

    /// <summary>The colour of a pixel of the keyboard: white keys, and black keys over five of seven gaps.</summary>
    public static Tone Key(int column, int row)
    {
        if (row == High - 1)
            return (Cream, Line);
        bool[] isFollowed = [true, true, false, true, true, true, false];
        var black = (column + 5) % 16;
        if (black < 11 && row < 16 && isFollowed[((column + 5) / 16 + 6) % 7])
            return (
                Ink,
                black is 0 or 10 || row == 15 ? Line
                : black == 2 && row < 11 ? Light
                : row >= 12 ? Base
                : Shade
            );
        var white = column % 16;
        if (white == 15)
            return (Ink, Shade);
        if (row is < 3 or >= 23)
            return (Cream, Shade);
        return (
            Cream,
            white == 1 ? Shine
            : white >= 13 ? Base
            : Light
        );
    }

    /// <summary>The colour of a pixel on the side towards the concert house, which has dark panels.</summary>
    public static Tone Panel(int x, int row) => (Plum, x is > 3 and < 28 && row < High - 3 ? Shade : Line);
}
