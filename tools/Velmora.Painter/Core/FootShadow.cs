namespace Velmora.Painter.Core;

/// <summary>
/// The shadow along the foot of houses, stalls and furniture. They are too broad for the oval that lies below smaller
/// things: it would end under their middle, and their walls would end on the grass like cut paper.
/// </summary>
public static class FootShadow
{
    /// <summary>How many pixels the shadow reaches below the thing. To the right it reaches twice as far.</summary>
    const int Depth = 4;

    /// <summary>
    /// So many rows of the thing are its foot. What hangs above them, such as an eave, has no shadow.
    /// </summary>
    const int FootHeight = 5;

    /// <summary>Adds a thing that stands on the ground, with its shadow.</summary>
    public static void AddStanding(this Album album, string name, Func<Picture> draw) =>
        album.Add(name, () => draw().WithShadow());

    /// <summary>
    /// The thing with its shadow. The light comes from the left, so the shadow is longer on the right.
    /// </summary>
    public static Picture WithShadow(this Picture thing)
    {
        var (wide, high) = (thing.Width + 2 * Depth, thing.Height + Depth);
        var ground = thing.Pivot!.Value.Y;
        var body = new Area(wide, high, (x, y) => x < thing.Width && y < thing.Height && thing[x, y].A > 0);
        var foot = new Area(wide, high, (x, y) => body[x, y] && y > ground - FootHeight);

        var shadow = new Area(wide, high);
        for (var down = 1; down <= Depth; down++)
        for (var right = 0; right <= 2 * down; right++)
            shadow |= foot.Shifted(right, down);
        shadow &= ~body;
        var rim = shadow & ~shadow.Shifted(0, -1);

        var picture = thing.Crop(0, 0, wide, high);
        foreach (var (x, y) in shadow.Places)
            picture[x, y] = rim[x, y] ? GroundShadow.Rim : GroundShadow.Middle;
        return picture;
    }
}
