using Velmora.Props;

namespace Velmora.World.Maps;

/// <summary>The direction in which a big thing extends from the cell on which it is drawn.</summary>
public enum Growth
{
    RightAndDown,
    RightAndUp,
    Left,
    Around,
}

/// <summary>The properties of a kind of thing that a map has to know.</summary>
public sealed record MapKind
{
    public Layer Layer { get; init; }
    public Stops Stops { get; init; }

    /// <summary>The size in cells, unless the map gives another one.</summary>
    public Vector2Int Size { get; init; } = new(1, 1);
    public Growth Growth { get; init; }

    /// <summary>The only sort of place where the thing works; empty if it works everywhere.</summary>
    public string Place { get; init; } = "";

    /// <summary>The parameters that a map may give the thing.</summary>
    public IReadOnlyList<MapWord> Words { get; init; } = [];
}
