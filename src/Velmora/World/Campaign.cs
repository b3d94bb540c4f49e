using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// The stages and rooms that people have drawn, in the order in which they are played. A map is read when it is first
/// asked for.
/// </summary>
public sealed class Campaign
{
    public const int Rooms = 16;

    readonly Func<string, Func<MapFile>?> find;

    /// <param name="find">
    /// Answers how to read the map of a name such as forest-03, toy-hard-02 or room-11; null when nobody has drawn it.
    /// </param>
    public Campaign(Func<string, Func<MapFile>?> find)
    {
        this.find = find;
        Stages = [.. Worlds().Select(world => Chain(world.ToLowerInvariant()))];
        HardStages = [.. Worlds().Select(world => Chain($"{world.ToLowerInvariant()}-hard"))];
    }

    /// <summary>The maps that lie beside the program.</summary>
    public static Campaign Installed()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "maps");
        return new(name =>
        {
            var file = Path.Combine(folder, name + ".txt");
            return File.Exists(file) ? () => MapFile.Load(file) : null;
        });
    }

    /// <summary>One list a world.</summary>
    public List<StageTemplate[]> Stages { get; }
    public List<StageTemplate[]> HardStages { get; }

    /// <summary>Any stage by its file's name, for whoever tries one out.</summary>
    /// <exception cref="FormatException">Nobody has drawn it.</exception>
    public StageTemplate FindStage(string name) =>
        Find(name)
        ?? throw new FormatException(
            $"There is no map \"{name}\".{Likely.Name(name, [.. Stages.Concat(HardStages).SelectMany(stages => stages).Select(stage => stage.Name), "practice"])}"
        );

    public MapFile ReadRoom(int number) =>
        Find($"room-{number:00}")?.Map ?? throw new FileNotFoundException($"Nobody has drawn room {number}.");

    static IEnumerable<string> Worlds() => Enum.GetNames<LocationManager.WorldNames>();

    StageTemplate? Find(string name) => find(name) is { } read ? new StageTemplate(name, read) : null;

    /// <summary>Numbered from 0 without a gap.</summary>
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
