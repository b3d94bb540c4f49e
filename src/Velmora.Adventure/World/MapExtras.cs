using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>Words in a map's head that ask for something special in that place.</summary>
static class MapExtras
{
    // The game's rules ask for these words. All others name components.

    /// <summary>The stage counts as a part of the opening, and has no number.</summary>
    public const string Unnumbered = "unnumbered";

    /// <summary>The stage's name isn't shown, because something else needs the player's eyes.</summary>
    public const string NoBanner = "no-banner";

    /// <summary>The very first lesson begins here.</summary>
    public const string FirstLesson = "first-lesson";

    /// <summary>A new player has only the keys that the first stages need.</summary>
    public const string FewKeys = "few-keys";

    /// <summary>Mistakes cost nothing here: after a defeat the stage begins anew.</summary>
    public const string FreeTries = "free-tries";

    /// <summary>Shows how to choose other controls.</summary>
    public const string ControlsHint = "controls-hint";

    /// <summary>Explains the restart button.</summary>
    public const string RestartLesson = "restart-lesson";

    /// <summary>The world's own theme plays, though the hero doesn't come from the town.</summary>
    public const string Theme = "theme";

    /// <summary>
    /// The Root King is seen far away above the treetops, so that the player knows to whom the hero is going.
    /// </summary>
    public const string KingAfar = "king-afar";

    /// <summary>The world's badge waits in the room behind this stage.</summary>
    public const string BadgeBehind = "badge-behind";

    /// <summary>The town can be reached for the first time from the room behind this stage.</summary>
    public const string TownBehind = "town-behind";

    /// <summary>Pipes rise from the upper walls of this hall.</summary>
    public const string Organ = "organ";

    /// <summary>An audience sits in this hall, and looks on.</summary>
    public const string Audience = "audience";

    /// <summary>The player is asked how he likes the game in the room behind this stage.</summary>
    public const string OpinionBehind = "opinion-behind";

    /// <summary>An extra that every puzzle has, so no map needs to ask for it.</summary>
    public const string Puzzle = "puzzle";

    static readonly Dictionary<string, Type> extras = Kinds
        .Marked<MapExtraAttribute>()
        .ToDictionary(extra => extra.Mark.Word, extra => extra.Type);

    static readonly Dictionary<string, (Type Type, MapSceneAttribute Mark)> scenes = Kinds
        .Marked<MapSceneAttribute>()
        .ToDictionary(extra => extra.Type.Name);

    public static IReadOnlyCollection<string> Words { get; } =
    [
        .. typeof(MapExtras)
            .GetFields()
            .Where(field => field.IsLiteral)
            .Select(field => (string)field.GetRawConstantValue()!),
        .. extras.Keys,
    ];

    public static IReadOnlyDictionary<string, IReadOnlyDictionary<string, int>> Scenes { get; } =
        scenes.ToDictionary(scene => scene.Key, scene => scene.Value.Mark.Lines);

    public static bool Has(this MapFile map, string extra) => map.Extras.Contains(extra);

    public static void AddTo(Location place, MapFile map)
    {
        foreach (var word in map.Extras)
            if (extras.TryGetValue(word, out var extra))
                Add(extra);
        if (map.IsDungeon)
            Add(typeof(Evening));
        if (map.IsStage && place is Stage { isPuzzle: true } && extras.TryGetValue(Puzzle, out var helper))
            Add(helper);
        if (map.Scene.Count > 0)
            Add(scenes[map.Scene.Keys.First()].Type);

        void Add(Type type) => place.Object.Add((Component)Activator.CreateInstance(type)!);
    }
}
