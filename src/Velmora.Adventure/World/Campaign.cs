using System.Collections.Concurrent;
using Velmora.Races;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// The stages and rooms for which maps exist, in the order in which they are played. A map is read when it is first
/// asked for.
/// </summary>
public sealed class Campaign
{
    /// <summary>
    /// The number of rooms between stages: one for each pair of different sides by which the hero comes and goes, and
    /// one for each side on which a world's first stage is entered.
    /// </summary>
    public const int Rooms = 16;
    const int StagesOfRace = 3;

    // Places of which there is only one, by the names of their maps.
    const string TownName = "town";
    const string TreasureRoomName = "treasure-room";
    const string DuelName = "duel";
    const string PracticeName = "practice";

    readonly Func<string, Lazy<MapFile>?> find;
    readonly IReadOnlyList<string> others;
    int? firstStageWithTown;

    /// <param name="find">
    /// Finds the map of a name such as forest-03, toy-hard-02 or room-11; null when nobody has drawn it.
    /// </param>
    /// <param name="others">
    /// Names of places that lie off the hero's way, so that their maps are checked for mistakes, too.
    /// </param>
    public Campaign(Func<string, Lazy<MapFile>?> find, params IEnumerable<string> others)
    {
        this.find = find;
        this.others = [.. others];
        RoomMaps = [.. Enumerable.Range(0, Rooms).Select(number => find($"room-{number:00}"))];
        Stages = [.. Names().Select(world => Chain(world.ToLowerInvariant()))];
        HardStages = [.. Names().Select(world => Chain($"{world.ToLowerInvariant()}-hard"))];
    }

    /// <summary>The campaign made of the maps beside the program. All games in this process share it.</summary>
    public static Campaign Installed { get; } = Beside();

    /// <summary>The stages of each world, by the world's index.</summary>
    public List<StageTemplate[]> Stages { get; }
    public List<StageTemplate[]> HardStages { get; }

    /// <summary>The rooms' maps by their numbers; null where nobody has drawn one.</summary>
    public IReadOnlyList<Lazy<MapFile>?> RoomMaps { get; }

    /// <summary>The map of the room that lies behind every boss.</summary>
    public MapFile TreasureRoom => Map(TreasureRoomName);

    public MapFile Town => Map(TownName);

    /// <summary>The map of the arena for duels.</summary>
    public MapFile Duel => Map(DuelName);

    /// <summary>
    /// The first stage that follows a room from which the town can be reached; beyond all stages if there is no such
    /// room.
    /// </summary>
    public int FirstStageWithTown => firstStageWithTown ??= StageBehind(0, MapExtras.TownBehind) ?? int.MaxValue;

    // ---- Finding maps

    /// <summary>Reads the map of any place. The map must exist.</summary>
    public MapFile Map(string name) =>
        (find(name) ?? throw new FileNotFoundException($"Nobody has drawn {name}.")).Value;

    /// <summary>Finds any stage or room of the dungeon by its file's name; null when nobody has drawn it.</summary>
    public StageTemplate? Find(string name) => find(name) is { } map ? new StageTemplate(name, map) : null;

    /// <summary>Finds any stage by its file's name, for developers who try one out.</summary>
    /// <exception cref="FormatException">No map has this name.</exception>
    public StageTemplate FindStage(string name) =>
        Find(name) ?? throw new FormatException($"There is no map \"{name}\".{Likely.Name(name, [.. KnownNames()])}");

    IEnumerable<string> KnownNames() =>
        Stages
            .Concat(HardStages)
            .Concat(Enumerable.Range(1, RaceWeek.Races).Select(Race))
            .SelectMany(stages => stages)
            .Select(stage => stage.Name)
            .Concat(others)
            .Append(PracticeName)
            .Append(TownName);

    /// <summary>The stages of a race, in their order. Races are numbered from 1.</summary>
    public StageTemplate[] Race(int number) =>
        [.. Enumerable.Range(1, StagesOfRace).Select(stage => Find($"race-{number}-{stage}")).OfType<StageTemplate>()];

    /// <summary>Finds the stage that follows the first map with this extra; null when no map has it.</summary>
    public int? StageBehind(int world, string extra)
    {
        // The HUD asks every second, so this loop allocates nothing.
        var stages = Stages[world];
        for (var before = 0; before < stages.Length; before++)
            if (stages[before].Map.Has(extra))
                return before + 1;
        return null;
    }

    /// <summary>The number of a stage as players count: stages that teach have no number.</summary>
    public static int NumberOf(StageTemplate[] world, int stage) =>
        stage + 1 - world.Take(stage).Count(early => early.Map.Has(MapExtras.Unnumbered));

    // ---- The mistakes of whoever draws maps

    /// <summary>The mistakes on all maps, for whoever draws them, each with its file, its row and a remedy.</summary>
    public IEnumerable<string> Mistakes() => Maps().Select(Mistake).OfType<string>().Distinct();

    IEnumerable<Func<MapFile>> Maps()
    {
        var stages = Stages.Concat(HardStages).SelectMany(stages => stages);
        var indoors = others.Concat([TownName, TreasureRoomName]).Select(find);
        return stages
            .Select(stage => (Func<MapFile>)(() => stage.Map))
            .Concat(RoomMaps.Concat(indoors).OfType<Lazy<MapFile>>().Select(map => (Func<MapFile>)(() => map.Value)));
    }

    static string? Mistake(Func<MapFile> read)
    {
        try
        {
            _ = read();
            return null;
        }
        catch (FormatException mistake)
        {
            return mistake.Message;
        }
    }

    // ---- Collecting maps

    static Campaign Beside()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "maps");
        var known = new ConcurrentDictionary<string, Lazy<MapFile>?>();
        return new(
            name => known.GetOrAdd(name, Find),
            Directory
                .EnumerateFiles(folder, "store-*.txt")
                .Select(static file => Path.GetFileNameWithoutExtension(file))
        );

        Lazy<MapFile>? Find(string name)
        {
            var file = Path.Combine(folder, name + ".txt");
            return File.Exists(file) ? new(() => GameMaps.Load(file)) : null;
        }
    }

    static IEnumerable<string> Names() => Worlds.All.Select(world => world.Name).Append("Unknown");

    /// <summary>Collects the stages of a world, whose maps are numbered from 0 without a gap.</summary>
    StageTemplate[] Chain(string world)
    {
        var stages = new List<StageTemplate>();
        while (Find($"{world}-{stages.Count:00}") is { } stage)
        {
            stage.id = stages.Count;
            stages.Add(stage);
        }
        return [.. stages];
    }
}
