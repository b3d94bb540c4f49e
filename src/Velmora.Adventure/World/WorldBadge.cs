namespace Velmora.World;

/// <summary>
/// Each world's badge waits in a room on the way. A player who has got there may build with the world's pieces, and the
/// first badge opens the town's workshop.
/// </summary>
static class WorldBadge
{
    /// <summary>The stage behind the room with the badge; null where no map has a badge.</summary>
    public static int? StageBehind(int world) =>
        LocationManager.Instance.Campaign.StageBehind(world, MapExtras.BadgeBehind);

    public static bool IsWon(int world)
    {
        var save = SaveManager.Instance;
        if (save.currentWorldId != world)
            return save.currentWorldId > world;
        return save.currentStageId >= StageBehind(world);
    }

    /// <summary>
    /// The last stage that the player has to finish for the badge: its number as players count, and its world.
    /// </summary>
    public static (int Stage, string World) Wanted(int world)
    {
        var before = LocationManager.Instance.Campaign.Stages[world].Take(StageBehind(world) ?? 0);
        return (before.Count(stage => !stage.Map.Has(MapExtras.Unnumbered)), Game.Current.Texts[$"WorldName{world}"]);
    }
}
