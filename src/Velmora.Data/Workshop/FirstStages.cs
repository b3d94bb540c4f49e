using Velmora.Online;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The stages that fill the workshop before any player has built one. They are drawn as maps, and made-up players count
/// as their builders. The build writes each as its record, so that a server needs no content.
/// </summary>
public static class FirstStages
{
    const string File = "first-stages.txt";

    static readonly string[] difficulties = ["easy", "medium", "hard"];
    static readonly Format<WorkshopStageData> record = Formats.Row<WorkshopStageData>(';');

    /// <summary>All first stages. Those that a beginner can play come first. Difficulties begin with 1.</summary>
    public static IEnumerable<(WorkshopStageData Stage, int Difficulty)> All =>
        EmbeddedList.Rows(File).Select(static row => (record.Read(row[2..]), row[0] - '0'));

    /// <param name="maps">The maps of the stages, which must be free of mistakes.</param>
    public static string Write(IEnumerable<MapFile> maps) =>
        string.Concat(
            from map in maps
            let stage = Record(map)
            let difficulty = Array.IndexOf(difficulties, map.Head.Text("difficulty")) + 1
            orderby stage.contentLevel, difficulty, stage.StageIDBase36
            select $"{difficulty} {record.Write(stage)}\n"
        );

    static WorkshopStageData Record(MapFile map)
    {
        var builder = Rival.All.First(rival => rival.Name == map.Head.Text("builder"));
        var form = Publication.GenerateStageData(map, builder.Number);
        return new()
        {
            stageID = Base36.Decode(map.Title),
            userID = builder.Number,
            username = builder.Name,
            world = form.worldId,
            contentLevel = form.contentLevel,
            stringStage = form.stringStage,
            width = form.width,
            height = form.height,
            isPuzzle = form.isPuzzle,
            qtyEnemies = form.qtyEnemies,
        };
    }
}
