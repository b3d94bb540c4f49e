namespace Velmora.UI;

/// <summary>A picture of open grass before the edge of a wood.</summary>
public sealed class Meadow : Widget
{
    const int TuftSize = 32;

    /// <summary>
    /// Pixels from one trunk to the next. The townspeople on the greeting's picture stand in the gaps.
    /// </summary>
    const int TreeWidth = 37;

    /// <summary>
    /// Pixels from the middle to the only tree of an enlarged picture, so that narrow ones show a whole trunk.
    /// </summary>
    const int LoneTree = -29;

    /// <summary>Pixels by which the trees rise above the edge of the grass.</summary>
    const int TreeHeight = 73;

    /// <summary>Pixels by which a tree's shadow reaches above the edge of the grass.</summary>
    const int ShadowTop = 4;

    /// <summary>Pixels between the grass and the lower end of the grove, which the trees hide.</summary>
    const int GroveEnd = 14;

    /// <summary>The width up to which trees stand along the grass, in pixels.</summary>
    const int WidestMeadow = 340;

    /// <summary>
    /// The wood's shade on the grass, and patches of sunlight before it. Their upper edges are counted from the middle
    /// of the grass's edge, in art pixels.
    /// </summary>
    static readonly (string Picture, int X, int Down)[] patches =
    [
        ("ground/moss-2", -118, -4),
        ("ground/moss-0", -62, -6),
        ("ground/moss-3", -6, -5),
        ("ground/moss-4", 50, -7),
        ("ground/moss-1", 106, -5),
        ("ground/sunny-0", -104, 22),
        ("ground/sunny-4", 2, 16),
        ("ground/sunny-2", 110, 24),
    ];

    /// <summary>The plants on the grass, placed like <see cref="patches"/>. The middle stays free for a hero.</summary>
    static readonly (string Picture, int X, int Down)[] plants =
    [
        ("undergrowth/flowers-cream", -58, 2),
        ("undergrowth/fern", -126, -4),
        ("undergrowth/flowers-petal", -24, 6),
        ("undergrowth/fern", 48, -12),
        ("undergrowth/flowers-violet", 62, 4),
        ("undergrowth/flowers-cream", 98, 0),
        ("undergrowth/fern", 124, -8),
    ];

    readonly Picture[] tufts = [.. Enumerable.Range(0, 8).Select(i => Game.Current.Pictures[$"ground/grass-{i}"])];

    readonly int zoom;

    /// <param name="edge">Distance from the upper edge to the beginning of the grass.</param>
    /// <param name="zoom">The size of an art pixel, the same as that of whoever stands on the meadow.</param>
    /// <param name="loneTree">
    /// Where the tree of an enlarged picture stands, seen from the middle. Null leaves the grass bare, for several who
    /// stand there side by side.
    /// </param>
    public Meadow(float edge, int zoom = 1, float? loneTree = LoneTree)
    {
        this.zoom = zoom;
        var grove = new Grove { LocalScale = new Vector2(zoom) }
            .FillTop()
            .High((edge - GroveEnd) / zoom);
        grove.Pivot = Anchor.Top;
        Add(grove);
        Scatter(patches, edge);
        if (loneTree is not { } tree)
            return;
        // An enlarged picture shows so little that one trunk is enough.
        if (zoom > 1)
            Plant(tree, edge);
        else
            // No trunk stands in the middle: behind a hero's head, both would melt into one brown spot.
            for (var trunk = -WidestMeadow / 2 / TreeWidth - 1; trunk <= WidestMeadow / 2 / TreeWidth; trunk++)
                Plant((trunk + 0.5f) * TreeWidth, edge);
        Scatter(plants, edge);
    }

    void Plant(float x, float edge)
    {
        Put("shadow/20", x, ShadowTop * zoom - edge);
        Put("forest_tree/hanging", x, TreeHeight * zoom - edge);
    }

    void Scatter((string Picture, int X, int Down)[] things, float edge)
    {
        foreach (var (picture, x, down) in things)
            Put(picture, x * zoom, -edge - down * zoom);
    }

    void Put(string picture, float x, float y) =>
        Add(new Image(picture) { LocalScale = new Vector2(zoom) }.At(Anchor.Top, x, y));

    protected override void Draw(Brush brush)
    {
        var top = Corner.Y + Size.Y;
        var tile = TuftSize * zoom;
        // No tuft has the same picture as the one beside it or below it.
        for (var row = 0; row * tile < Size.Y + tile; row++)
        for (var column = 0; column * tile < Size.X + tile; column++)
            brush.Picture(
                tufts[(column * 3 + row * 5) % tufts.Length],
                new Vector2(Corner.X + column * tile + tile / 2, top - row * tile - tile / 2),
                Pose.Rest with
                {
                    Scale = new(zoom),
                },
                Look.Plain
            );
    }
}
