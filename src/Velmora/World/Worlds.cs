using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>What a world is made of: a row of <c>content/worlds.txt</c>.</summary>
/// <param name="Id">Its place in the table, in lists and in the save.</param>
public sealed record WorldKind(int Id, string Name, Parameters Words)
{
    public LocationManager.World World => LocationManager.World.Forest + Id;
    public Color Background { get; } = Color.Parse(Words.Text("background", "#1c1b30"));
    public string Landscape => Words.Text("landscape");
    public string Around => Words.Text("around", "Woods");
    public float Walls => Words.Seconds("walls");
    public string Gate => Words.Text("gate", "DO-Door");
    public string Dust => Words.Text("dust");
    public bool HasClouds => Words.Has("clouds");
    public string Playlist { get; } = Words.Text("playlist").Replace('_', ' ');
    public int Loops => Words.Number("loops");
    public int PuzzleXp => Words.Number("puzzle");

    /// <summary>What a map says of a thing, and from which sheet it is shown in this world.</summary>
    public Parameters Dress(MapThing thing) =>
        Words.Has(thing.Template)
            ? thing.Parameters.Over(Parameters.Parse($"art={Words.Text(thing.Template)}"))
            : thing.Parameters;
}

/// <summary>All worlds. One more is one more row.</summary>
public static class Worlds
{
    public static IReadOnlyList<WorldKind> All { get; } = Read();

    static readonly Dictionary<string, WorldKind> byName = All.ToDictionary(world => world.Name);

    /// <summary>Beyond the last one lies a world that nobody has drawn yet.</summary>
    public static WorldKind At(int id) => id >= 0 && id < All.Count ? All[id] : new(id, "Unknown", Parameters.None);

    /// <summary>Rooms serve all worlds, so they belong to the first.</summary>
    public static WorldKind Of(MapFile map) => byName.GetValueOrDefault(map.World, All[0]);

    static WorldKind[] Read()
    {
        var rows =
            from line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "content", "worlds.txt"))
            where line.Trim() != "" && !line.StartsWith("//")
            select line.Split(' ', 2);
        return [.. rows.Select((row, id) => new WorldKind(id, row[0], Parameters.Parse(row[1])))];
    }
}
