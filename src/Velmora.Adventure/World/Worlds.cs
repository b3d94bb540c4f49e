using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>All worlds and the dungeon's depths, read from tables. A new world needs only a new row.</summary>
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

    /// <summary>
    /// The depths of the dungeon, from its entrance down. The same rooms look different in each depth.
    /// </summary>
    public static IReadOnlyList<WorldKind> Depths { get; } =
        DepthTable.Read((_, row) => new WorldKind(Outside, row.Name, row.Words));

    static readonly Dictionary<string, WorldKind> byName = All.Concat(Depths).ToDictionary(world => world.Name);

    /// <summary>The index of a depth, which belongs to no world of the campaign.</summary>
    static int Outside => LocationManager.World.None.Index;

    /// <summary>
    /// Finds a world by its index. Any other index gives a world of the name "Unknown", which has no maps.
    /// </summary>
    public static WorldKind At(int id) => id >= 0 && id < All.Count ? All[id] : new(id, "Unknown", Parameters.None);

    /// <summary>Finds the world of a map. Rooms serve all worlds, so they count as the first one's.</summary>
    public static WorldKind Of(MapFile map) => byName.GetValueOrDefault(map.World, All[0]);

    extension(LocationManager.World world)
    {
        /// <summary>The world's index in lists, in the save and in the names of texts: 0 is the Forest.</summary>
        public int Index => world - LocationManager.World.Forest;
    }
}
