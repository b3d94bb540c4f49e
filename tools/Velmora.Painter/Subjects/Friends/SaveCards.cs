namespace Velmora.Painter.Subjects.Friends;

/// <summary>
/// Cards for two saved games, of which the player keeps one: paper in a frame, with a coloured strip that shows where
/// the game is stored.
/// </summary>
sealed class SaveCards : ISubjects
{
    const int Head = 24;

    public void AddTo(Album album)
    {
        album.Add("friends/save", () => Card(Plum, Plum));
        album.Add("friends/save-newer", () => Card(Gold, Ember));
    }

    static Picture Card(Ramp frame, Ramp head) =>
        new Picture(
            12,
            Head + 8,
            (x, y) =>
            {
                var depth = Min(Min(x, 11 - x), Min(y, Head + 7 - y));
                var isCorner = (x is 0 or 11) && (y is 0 or Head + 7);
                return depth switch
                {
                    _ when isCorner => Rgba.Clear,
                    0 => Colour(frame, Line),
                    1 => Colour(frame, y < Head ? Light : Base),
                    2 => Colour(frame, Shade),
                    _ when y == 3 => Colour(head, Light),
                    _ when y < Head - 1 => Colour(head, Base),
                    _ when y == Head - 1 => Colour(head, Shade),
                    _ => Colour(Cream, Light),
                };
            }
        ).Sliced(5, Head + 1, 5, 5);
}
