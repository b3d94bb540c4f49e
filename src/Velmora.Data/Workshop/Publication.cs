using Velmora.Online;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Workshop;

/// <summary>
/// Prepares a stage for the server. The server computes all fields of the request again, and refuses one that differs.
/// </summary>
public static class Publication
{
    /// <summary>Makes the request that publishes a stage.</summary>
    /// <param name="userId">The number of the builder.</param>
    public static SaveWorkshopStage GenerateStageData(MapFile map, int userId)
    {
        // Writing comes first: its error message names a piece that players can't build. Counting would only fail.
        var text = StageText.Write(map);
        return new()
        {
            userId = userId,
            worldId = WorkshopCatalogue.Written.ThemeOf(map).world,
            contentLevel = ContentLevelOf(map),
            stringStage = text,
            width = map.Width - StageText.Walls,
            height = map.Height - StageText.Walls,
            isPuzzle = map.Things.Any(thing => thing.IsStone),
            qtyEnemies = map.Things.Count(thing => thing.Code == TileCodes.ENEMY),
        };
    }

    /// <summary>Returns the last world from which the map shows anything, counted from 0.</summary>
    public static int ContentLevelOf(MapFile map)
    {
        var catalogue = WorkshopCatalogue.Written;
        return map
            .Things.Select(thing => catalogue.Of(thing)!.WorldId)
            .Append(catalogue.ThemeOf(map).WorldId)
            // The test room belongs to no world, so it needs none.
            .Max(world => Math.Max(0, world));
    }

    /// <summary>Returns why nobody could play the stage, or why its form is wrong; null if all is well.</summary>
    public static string? Objection(SaveWorkshopStage form)
    {
        if (StageText.Read(form.stringStage) is not { } map)
            return "unreadable stage";
        if (PlayersRules.Check(map).FirstOrDefault() is { } fault)
            return fault.Rule;
        return GenerateStageData(map, form.userId).TellsTheSameAs(form)
            ? null
            : "the form says otherwise than the stage";
    }
}
