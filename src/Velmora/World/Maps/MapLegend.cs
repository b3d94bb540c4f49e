namespace Velmora.World.Maps;

/// <summary>What one character puts on its cell: a mark, things, or neither.</summary>
sealed record MapLegendEntry(MapMark Mark, IReadOnlyList<MapThing> Things, int FileRow);

/// <summary>What the characters of the drawings mean. The standard ones mean the same on every map.</summary>
sealed class MapLegend
{
    public static readonly MapLegend Standard = ReadStandard();

    readonly Dictionary<char, MapLegendEntry> things = [];
    readonly Dictionary<char, string> ground = [];

    public MapLegend() { }

    /// <summary>Begins with all that <paramref name="other"/> knows.</summary>
    public MapLegend(MapLegend other) => (things, ground) = (new(other.things), new(other.ground));

    public MapLegendEntry? this[char character] => things.GetValueOrDefault(character);

    public string? Ground(char character) => ground.GetValueOrDefault(character);

    public void Set(char character, MapLegendEntry entry) => things[character] = entry;

    public void SetGround(char character, string name) => ground[character] = name == "nothing" ? "" : name;

    static MapLegend ReadStandard()
    {
        using var stream = typeof(MapLegend).Assembly.GetManifestResourceStream("maps/legend.txt")!;
        return MapReader.ReadLegend(new StreamReader(stream).ReadToEnd());
    }
}
