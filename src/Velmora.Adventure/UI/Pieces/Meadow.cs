namespace Velmora.UI;

/// <summary>A picture of open grass before the edge of a wood.</summary>
public sealed class Meadow : Widget
{
    const int TuftSize = 32;

    /// <summary>From trunk to trunk. The townspeople on the greeting's picture stand in the gaps.</summary>
    const int TreeWidth = 37;

    /// <summary>The place of the only tree in an enlarged picture, so that narrow ones show a whole trunk.</summary>
    const int LoneTree = -29;

    /// <summary>How far the trees rise above the edge of the grass.</summary>
    const int TreeHeight = 73;

    /// <summary>How far a tree's shadow reaches above the edge of the grass.</summary>
    const int ShadowTop = 4;

    /// <summary>The grove ends so far above the grass, behind the trees.</summary>
    const int GroveEnd = 14;
    const int WidestMeadow = 340;

    /// <summary>
    /// What lies flat on the grass: the wood's shade, and patches of sunlight before it. Places of the upper edges,
    /// seen from the middle of the grass's edge, in art pixels.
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

    /// <summary>What grows on the grass, placed like <see cref="patches"/>. The middle stays free for a hero.</summary>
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
    /// <param name="zoom">How large its pixels are: as large as those of whoever stands there.</param>
    /// <param name="loneTree">Where the tree of an enlarged picture stands, seen from the middle.</param>
    public Meadow(float edge, int zoom = 1, float loneTree = LoneTree)
    {
        this.zoom = zoom;
        var grove = new Grove { LocalScale = new Vector2(zoom) }
            .FillTop()
            .High((edge - GroveEnd) / zoom);
        grove.Pivot = Anchor.Top;
        Add(grove);
        Scatter(patches, edge);
        // An enlarged picture shows so little that one trunk is enough.
        if (zoom > 1)
            Plant(loneTree, edge);
        else
            // No trunk stands in the middle: behind a hero's head, both would melt into one brown spot.
            for (var tree = -WidestMeadow / 2 / TreeWidth - 1; tree <= WidestMeadow / 2 / TreeWidth; tree++)
                Plant((tree + 0.5f) * TreeWidth, edge);
        Scatter(plants, edge);
    }

    void Plant(float x, float edge)
    {
        Add(new Image("shadow/20") { LocalScale = new Vector2(zoom) }.At(Anchor.Top, x, ShadowTop * zoom - edge));
        Add(
            new Image("forest_tree/hanging") { LocalScale = new Vector2(zoom) }.At(
                Anchor.Top,
                x,
                TreeHeight * zoom - edge
            )
        );
    }

    void Scatter((string Picture, int X, int Down)[] things, float edge)
    {
        foreach (var (picture, x, down) in things)
            Add(new Image(picture) { LocalScale = new Vector2(zoom) }.At(Anchor.Top, x * zoom, -edge - down * zoom));
    }

    protected override void Draw(Brush brush)
    {
        var top = Corner.Y + Size.Y;
        var tile = TuftSize * zoom;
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
