namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Adds pieces of furniture for the house: pictures of all drawn sides, and an icon, which shows the front at the size
/// of lists. (0, 0) is the middle of the line on which a piece stands; a cell reaches from 16 to its left to 16 to its
/// right, and from 4 below it to 28 above.
/// </summary>
static class Furniture
{
    const int IconSize = 40;

    /// <summary>A small white paw, the sign of the house, as a map of pixels.</summary>
    public static readonly string[] Paw = [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."];

    /// <param name="side">Draws the side view, which looks to the right.</param>
    /// <param name="sideOver">Draws the part of the side view that is in front of a person who sits there.</param>
    /// <param name="frontOver">Draws the part of the front view that is in front of a person who sits there.</param>
    public static void AddPiece(
        this Album album,
        string sheet,
        Action<Figure> front,
        Action<Figure>? side = null,
        Action<Figure>? back = null,
        Action<Figure>? sideOver = null,
        Action<Figure>? frontOver = null
    )
    {
        (string, Action<Figure>?)[] pictures =
        [
            ("front", front),
            ("front-over", frontOver),
            ("side", side),
            ("side-over", sideOver),
            ("back", back),
        ];
        foreach (var (name, paint) in pictures)
            if (paint is not null)
                album.Add($"{sheet}/{name}", () => Stand(paint));
        album.AddIcon(sheet, front + frontOver);
    }

    /// <summary>Adds an animated piece with the pictures front-1, front-2 …</summary>
    public static void AddMoving(this Album album, string sheet, int frames, Action<Figure, int> front)
    {
        foreach (var frame in Enumerable.Range(0, frames))
            album.Add(
                $"{sheet}/{(frame == 0 ? "front" : $"front-{frame + 1}")}",
                () => Stand(fig => front(fig, frame))
            );
        album.AddIcon(sheet, fig => front(fig, 0));
    }

    /// <summary>Adds the light that a lamp throws on the floor around it.</summary>
    public static void AddLight(this Album album, string sheet, int width, int height) =>
        album.Add(
            $"{sheet}/light",
            () =>
                Picture
                    .Glow(width, height, (0.7, Colour(Gold, Shine, 92)), (1, Colour(Gold, Shine, 56)))
                    .At(width / 2.0, height / 2.0)
        );

    static void AddIcon(this Album album, string sheet, Action<Figure> front) =>
        album.Add($"{sheet}/icon", () => Icon(front));

    static Picture Stand(Action<Figure> paint)
    {
        var fig = Standing(128, 136, 124);
        paint(fig);
        return fig.Image();
    }

    /// <summary>The icon of a piece: its front, no larger than lists allow.</summary>
    public static Picture Icon(Action<Figure> paint)
    {
        var large = Stand(paint).Trimmed();
        if (large.Width <= IconSize && large.Height <= IconSize)
            return large;
        // The icon is drawn anew at its small size, so that its line stays one pixel wide.
        var fig = new Figure(64, 64, (IconSize - 2.0) / (Max(large.Width, large.Height) - 2), (32, 52));
        paint(fig);
        return fig.Image().Trimmed();
    }
}
