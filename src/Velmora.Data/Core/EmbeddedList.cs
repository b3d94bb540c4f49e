namespace Velmora.Core;

/// <summary>The lists of the game's content that are embedded in this library.</summary>
public static class EmbeddedList
{
    /// <summary>The names of all worlds, in the order in which the player travels them.</summary>
    public static IReadOnlyList<string> Worlds { get; } = [.. Rows("worlds.txt").Select(line => line.Split(' ')[0])];

    /// <summary>Returns the rows of a list, without notes and empty lines.</summary>
    internal static IEnumerable<string> Rows(string name) => Embedded.Text(name).Split('\n').Where(CatalogueFile.IsRow);
}
