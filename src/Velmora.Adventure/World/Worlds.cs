using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>A world, as a row of <c>content/worlds.txt</c> describes it.</summary>
/// <param name="Id">The world's index in the table, in lists and in the save.</param>
public sealed record WorldKind(int Id, string Name, Parameters Words)
{
    public LocationManager.World World => LocationManager.World.Forest + Id;
    public Color Background { get; } = Color.Parse(Words.Text("background", "#1c1b30"));
    public string Landscape { get; } = Words.One("landscape", LandscapeKinds.Names);
    public string Around { get; } = Words.One("around", LandscapeKinds.Surroundings, "Woods");

    /// <summary>The sheet with the pieces of a place that is hewn out of rock.</summary>
    public string Rock { get; } = Words.Text("rock");

    /// <summary>The colour of the light in the world's places in the evening.</summary>
    public Color Evening { get; } = Color.Parse(Words.Text("evening", "#9890bc"));

    /// <summary>Whether lamps light only the ground in the evening, and all that stands there keeps its colours.</summary>
    public bool LightsOnlyGround { get; } = Words.Has("ground");

    /// <summary>The seasons on the way through the world, each with the number of the stage at which it begins.</summary>
    readonly (string Name, int From)[] seasons =
    [
        .. Words
            .Text("seasons")
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(season => season.Split(':') is [var name, var from] ? (name, int.Parse(from)) : (season, 0)),
    ];

    /// <summary>The pattern that closes around the hero when he leaves a place of this world.</summary>
    internal PassageLook Passage { get; } =
        new(Words.One("passage", PassageShape.Names, PassageShape.Paw), Words.Text("cover", "#1c1b30,#2f2b4c"));

    /// <summary>How much higher the camera looks to show the upper walls, in cells.</summary>
    public float Walls { get; } = Words.Float("walls");

    /// <summary>The sheet with the place where the hero rests after a defeat, and with the light that burns there.</summary>
    public string Fireside { get; } = Words.Text("fireside", "campfire");

    /// <summary>The template of the doors between the stages.</summary>
    public string Gate { get; } = Words.One("gate", Worlds.Gates, "DO-Door");

    /// <summary>The particles that fall from a wall when something strikes it; empty for none.</summary>
    public string Dust => Words.Text("dust");

    /// <summary>The particles that rise where the hero lands on a path; empty for none.</summary>
    public string PathDust => Words.Text("steps");
    public bool HasClouds { get; } = Words.Has("clouds");
    public string Playlist { get; } = Words.Text("playlist").Replace('_', ' ');
    public int Loops { get; } = Words.Number("loops");

    /// <summary>The experience that a solved puzzle gives.</summary>
    public int PuzzleXp { get; } = Words.Number("puzzle");

    /// <summary>The treasure that the world's boss guards. His hard twin has one of his own.</summary>
    public Hoard Treasure { get; } = new(Words.Text("treasure"));

    /// <inheritdoc cref="Treasure"/>
    public Hoard HardTreasure { get; } = new(Words.Text("hard-treasure"));

    /// <summary>The trophy that the world's boss leaves for the hero's house. His hard twin has one of his own.</summary>
    public int Trophy { get; } = Words.Number("trophy");

    /// <inheritdoc cref="Trophy"/>
    public int HardTrophy { get; } = Words.Number("hard-trophy");

    /// <summary>The sheet from which a thing is shown here; empty if it looks the same everywhere.</summary>
    public string ArtOf(string template) => Words.Text(template);

    /// <summary>The season that a stage on the world's way wears; empty for hard stages and all other places.</summary>
    public string SeasonOf(MapFile map) =>
        map is { IsStage: true, IsHard: false }
            ? seasons.LastOrDefault(season => season.From <= map.Number).Name ?? ""
            : "";

    /// <summary>What a map says of a thing, with the sheet that shows it in this world.</summary>
    public Parameters Dress(MapThing thing) =>
        Words.Has(thing.Template)
            ? thing.Parameters.Over(Parameters.Parse($"art={Words.Text(thing.Template)}"))
            : thing.Parameters;
}

/// <summary>All worlds, read from tables. A new world needs only a new row.</summary>
public static class Worlds
{
    static readonly List<string> templates =
    [
        .. Kinds.Marked<TemplateAttribute>().Select(template => template.Mark.Name),
    ];

    internal static IReadOnlyCollection<string> Gates { get; } =
        templates.FindAll(name => name.StartsWith($"{TileCodes.DOOR}-", StringComparison.Ordinal));

    /// <summary>
    /// The words that a row may use. A row may also name a template, to give it a sheet of its own in this world.
    /// </summary>
    static readonly Dictionary<string, ContentKind?> words = new(
        templates.Select(name => KeyValuePair.Create(name, (ContentKind?)ContentKind.Subject))
    )
    {
        ["background"] = null,
        ["landscape"] = null,
        ["around"] = null,
        ["rock"] = ContentKind.Subject,
        ["ground"] = null,
        ["evening"] = null,
        ["walls"] = null,
        ["seasons"] = null,
        ["fireside"] = ContentKind.Subject,
        ["gate"] = null,
        ["passage"] = null,
        ["cover"] = null,
        ["dust"] = ContentKind.Particles,
        ["steps"] = ContentKind.Particles,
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

    /// <summary>The depths of the dungeon, from its entrance down. The same rooms look different in each depth.</summary>
    public static IReadOnlyList<WorldKind> Depths { get; } =
        DepthTable.Read((_, row) => new WorldKind(Outside, row.Name, row.Words));

    /// <summary>The index of a depth, which belongs to no world of the campaign.</summary>
    static int Outside => LocationManager.World.None.Index;

    static readonly Dictionary<string, WorldKind> byName = All.Concat(Depths).ToDictionary(world => world.Name);

    /// <summary>Finds a world by its index. Any index beyond the last one gives a nameless world without maps.</summary>
    public static WorldKind At(int id) => id >= 0 && id < All.Count ? All[id] : new(id, "Unknown", Parameters.None);

    extension(LocationManager.World world)
    {
        /// <summary>The world's index in lists, in the save and in the names of texts: 0 is the Forest.</summary>
        public int Index => world - LocationManager.World.Forest;
    }

    /// <summary>Finds the world of a map. Rooms serve all worlds, so they count as the first one's.</summary>
    public static WorldKind Of(MapFile map) => byName.GetValueOrDefault(map.World, All[0]);
}
