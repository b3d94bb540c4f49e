using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>What a world is made of: a row of <c>content/worlds.txt</c>.</summary>
/// <param name="Id">Its place in the table, in lists and in the save.</param>
public sealed record WorldKind(int Id, string Name, Parameters Words)
{
    public LocationManager.World World => LocationManager.World.Forest + Id;
    public Color Background { get; } = Color.Parse(Words.Text("background", "#1c1b30"));
    public string Landscape { get; } = Words.One("landscape", LandscapeKinds.Names);
    public string Around { get; } = Words.One("around", LandscapeKinds.Surroundings, "Woods");

    /// <summary>The sheet with the pieces of a place that is hewn out of rock.</summary>
    public string Rock { get; } = Words.Text("rock");

    /// <summary>How bright its places are when it is late.</summary>
    public Color Evening { get; } = Color.Parse(Words.Text("evening", "#9890bc"));

    /// <summary>What the dark looks like there.</summary>
    public Color Dark { get; } = Color.Parse(Words.Text("dark", "#000000"));

    /// <summary>The colour in which its lamps shine.</summary>
    public Color Lamplight { get; } = Color.Parse(Words.Text("light", "#ffffff"));

    /// <summary>How it looks on the way, each from that stage on.</summary>
    readonly (string Name, int From)[] seasons =
    [
        .. Words
            .Text("seasons")
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(season => season.Split(':') is [var name, var from] ? (name, int.Parse(from)) : (season, 0)),
    ];

    /// <summary>What closes around him when he leaves a place of this world.</summary>
    internal PassageLook Passage { get; } =
        new(Words.One("passage", PassageShape.Names, PassageShape.Paw), Words.Text("cover", "#1c1b30,#2f2b4c"));

    public float Walls { get; } = Words.Seconds("walls");
    public string Gate { get; } = Words.One("gate", Worlds.Gates, "DO-Door");
    public string Dust => Words.Text("dust");
    public bool HasClouds { get; } = Words.Has("clouds");
    public string Playlist { get; } = Words.Text("playlist").Replace('_', ' ');
    public int Loops { get; } = Words.Number("loops");
    public int PuzzleXp { get; } = Words.Number("puzzle");

    /// <summary>What its boss guards, and what his hard twin.</summary>
    public Hoard Treasure { get; } = new(Words.Text("treasure"));

    /// <inheritdoc cref="Treasure"/>
    public Hoard HardTreasure { get; } = new(Words.Text("hard-treasure"));

    /// <summary>What they leave for the house.</summary>
    public int Trophy { get; } = Words.Number("trophy");

    /// <inheritdoc cref="Trophy"/>
    public int HardTrophy { get; } = Words.Number("hard-trophy");

    /// <summary>The sheet from which a thing is shown here; empty if it looks the same everywhere.</summary>
    public string ArtOf(string template) => Words.Text(template);

    /// <summary>How a stage on its way looks; empty for the places of others, and for hard stages.</summary>
    public string SeasonOf(MapFile map) =>
        map is { IsStage: true, IsHard: false }
            ? seasons.LastOrDefault(season => season.From <= map.Number).Name ?? ""
            : "";

    /// <summary>What a map says of a thing, and from which sheet it is shown in this world.</summary>
    public Parameters Dress(MapThing thing) =>
        Words.Has(thing.Template)
            ? thing.Parameters.Over(Parameters.Parse($"art={Words.Text(thing.Template)}"))
            : thing.Parameters;
}

/// <summary>All worlds. One more is one more row.</summary>
public static class Worlds
{
    static readonly List<string> templates = [.. Kinds.Marked<TemplateAttribute>().Select(one => one.Mark.Name)];

    internal static IReadOnlyCollection<string> Gates { get; } =
        templates.FindAll(name => name.StartsWith($"{TileCodes.DOOR}-", StringComparison.Ordinal));

    /// <summary>What a row may say; besides, it may name what a template makes.</summary>
    static readonly Dictionary<string, ContentKind?> words = new(
        templates.Select(name => KeyValuePair.Create(name, (ContentKind?)ContentKind.Subject))
    )
    {
        ["background"] = null,
        ["landscape"] = null,
        ["around"] = null,
        ["rock"] = ContentKind.Subject,
        ["dark"] = null,
        ["light"] = null,
        ["evening"] = null,
        ["walls"] = null,
        ["seasons"] = null,
        ["gate"] = null,
        ["passage"] = null,
        ["cover"] = null,
        ["dust"] = ContentKind.Particles,
        ["clouds"] = null,
        ["playlist"] = ContentKind.Playlist,
        ["loops"] = null,
        ["puzzle"] = null,
        ["treasure"] = null,
        ["hard-treasure"] = null,
        ["trophy"] = null,
        ["hard-trophy"] = null,
    };

    public static ContentTable Table { get; } = new("worlds.txt", words);

    public static ContentTable DepthTable { get; } = new("depths.txt", words);

    public static IReadOnlyList<WorldKind> All { get; } =
        Table.Read((id, row) => new WorldKind(id, row.Name, row.Words));

    /// <summary>The dungeon, from its entrance down: the same rooms look different in each depth.</summary>
    public static IReadOnlyList<WorldKind> Depths { get; } =
        DepthTable.Read((_, row) => new WorldKind(Outside, row.Name, row.Words));

    /// <summary>Belongs to no world that is travelled.</summary>
    const int Outside = LocationManager.World.None - LocationManager.World.Forest;

    static readonly Dictionary<string, WorldKind> byName = All.Concat(Depths).ToDictionary(world => world.Name);

    /// <summary>Beyond the last one lies a world that nobody has drawn yet.</summary>
    public static WorldKind At(int id) => id >= 0 && id < All.Count ? All[id] : new(id, "Unknown", Parameters.None);

    /// <summary>Rooms serve all worlds, so they belong to the first.</summary>
    public static WorldKind Of(MapFile map) => byName.GetValueOrDefault(map.World, All[0]);
}
