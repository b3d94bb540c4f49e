namespace Velmora.Painter.Subjects.Presents;

/// <summary>Coins and gems that burst out of a present; their sheet's text describes their movement.</summary>
sealed class FlyingRiches : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, coin) in new[] { ("coin", "gold"), ("coin-turned", "gold-2"), ("coin-edge", "gold-3") })
            album.Add($"gifts/{name}", () => Centred(album[$"coin/{coin}"]));
        album.Add("gifts/gem", () => Centred(album["icons/gem"]));
        foreach (var (i, size) in new[] { 2, 3, 4 }.Index())
            album.Add($"gifts/spark-{i + 1}", () => Spark(size));
    }

    /// <summary>A spark in the form of a plus, with a white middle.</summary>
    /// <param name="size">The length of its rays in pixels.</param>
    static Picture Spark(int size) =>
        new(
            2 * size + 1,
            2 * size + 1,
            (x, y) =>
                (x == size, y == size) switch
                {
                    (true, true) => Colour(Gold, Shine),
                    (false, false) => Rgba.Clear,
                    _ => Colour(Gold, Light),
                }
        );

    static Picture Centred(Picture picture)
    {
        picture = picture.Trimmed();
        return picture.At(picture.Width / 2.0, picture.Height / 2.0);
    }
}
