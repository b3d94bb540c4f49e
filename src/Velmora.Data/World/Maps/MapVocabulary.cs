namespace Velmora.World.Maps;

/// <summary>To which side a thing grows from the cell on which it is drawn.</summary>
public enum Growth
{
    RightAndDown,
    RightAndUp,
    Left,
    Around,
}

/// <summary>A word that a map may give a thing, as in hp=2, and what its value looks like.</summary>
public sealed record MapWord(string Name, string Pattern, string Meaning);

/// <summary>What a map has to know of a kind of thing.</summary>
/// <param name="Size">Its cells, unless the map says otherwise.</param>
public sealed record MapKind(IReadOnlyList<MapWord> Words, Vector2Int Size, Growth Growth);

/// <summary>
/// Everything that a map can name. The game gathers it from its own classes; whoever only carries maps about, such as a
/// server, reads them without.
/// </summary>
public sealed class MapVocabulary
{
    /// <summary>By template.</summary>
    public required IReadOnlyDictionary<string, MapKind> Kinds { get; init; }

    /// <summary>Sorts of places, as a head's "place" says.</summary>
    public required IReadOnlyCollection<string> Places { get; init; }

    /// <summary>Ways to lay out what lies around.</summary>
    public required IReadOnlyCollection<string> Landscapes { get; init; }

    /// <summary>Each world with the template of the gates between its stages.</summary>
    public required IReadOnlyDictionary<string, string> Gates { get; init; }

    /// <summary>What a head's "extras" can ask for.</summary>
    public required IReadOnlyCollection<string> Extras { get; init; }

    /// <summary>Each scene, and how many words it wants in each of its further lines.</summary>
    public required IReadOnlyDictionary<string, IReadOnlyDictionary<string, int>> Scenes { get; init; }
}
