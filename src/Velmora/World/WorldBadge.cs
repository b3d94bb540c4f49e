namespace Velmora.World;

/// <summary>
/// Each world's badge waits in a room on the way. Whoever has got there may build with the world's pieces, and the first
/// badge opens the town's workshop.
/// </summary>
static class WorldBadge
{
    /// <summary>The stage behind that room; −1 where no map has the badge.</summary>
    public static int StageBehind(int world)
    {
        var stages = LocationManager.Instance.worldStages[world];
        var before = Array.FindIndex(stages, stage => stage.Map.Has(MapExtras.BadgeBehind));
        return before < 0 ? -1 : before + 1;
    }

    public static bool IsWon(int world) =>
        SaveManager.Instance is var save
        && (
            save.currentWorldId > world
            || save.currentWorldId == world && StageBehind(world) is > 0 and var stage && save.currentStageId >= stage
        );
}
