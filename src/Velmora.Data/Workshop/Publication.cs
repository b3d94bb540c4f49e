using Velmora.Online;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Workshop;

/// <summary>A stage on its way to the server: what its form says of it follows from its map, on both sides.</summary>
public static class Publication
{
    /// <param name="userId">Of its builder.</param>
    public static SaveWorkshopStage GenerateStageData(MapFile map, int userId)
    {
        var theme = WorkshopCatalogue.Written.ThemeOf(map);
        return new()
        {
            userId = userId,
            worldId = theme.world,
            contentLevel = ContentLevelOf(map),
            stringStage = StageText.Write(map),
            width = map.Width - 2,
            height = map.Height - 2,
            isPuzzle = map.Things.Any(thing =>
                thing.Code is TileCodes.PUSHABLE_STONE_PUZZLE or TileCodes.SLIDING_STONE_PUZZLE
            ),
            qtyEnemies = map.Things.Count(thing => thing.Code == TileCodes.ENEMY),
        };
    }

    /// <summary>The last world that it shows anything of.</summary>
    public static int ContentLevelOf(MapFile map)
    {
        var catalogue = WorkshopCatalogue.Written;
        return map
            .Things.Select(thing => catalogue.Of(thing)!.WorldId)
            .Append(catalogue.ThemeOf(map).WorldId)
            .Max(world => Math.Max(0, world));
    }

    /// <summary>Why nobody could play it, or why its form is wrong; null if all is well.</summary>
    public static string? Objection(SaveWorkshopStage form)
    {
        if (StageText.Read(form.stringStage) is not { } map)
            return "unreadable stage";
        if (PlayersRules.Check(map).FirstOrDefault() is { } fault)
            return fault.Rule;
        var stage = GenerateStageData(map, form.userId);
        return
            (stage.worldId, stage.contentLevel, stage.width, stage.height, stage.isPuzzle, stage.qtyEnemies)
            == (form.worldId, form.contentLevel, form.width, form.height, form.isPuzzle, form.qtyEnemies)
            ? null
            : "the form says otherwise than the stage";
    }
}
