using Velmora.Props;

namespace Velmora.World.Maps;

/// <summary>To which side a thing grows from the cell on which it is drawn.</summary>
public enum Growth
{
    RightAndDown,
    RightAndUp,
    Left,
    Around,
}

/// <summary>What a map has to know of a kind of thing.</summary>
public sealed record MapKind
{
    public Layer Layer { get; init; }
    public Stops Stops { get; init; }

    /// <summary>Its cells, unless the map says otherwise.</summary>
    public Vector2Int Size { get; init; } = new(1, 1);
    public Growth Growth { get; init; }

    /// <summary>The only sort of place where it works; empty where any will do.</summary>
    public string Place { get; init; } = "";

    /// <summary>What a map may say of it.</summary>
    public IReadOnlyList<MapWord> Words { get; init; } = [];
}
