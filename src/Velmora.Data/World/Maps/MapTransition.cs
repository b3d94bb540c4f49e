namespace Velmora.World.Maps;

/// <summary>What lies before or behind a stage, as the line "transition" of its map's head says it.</summary>
static class MapTransition
{
    public const string Normal = "Normal";
    public const string NextIsRoom = "NextLocationIsCheckpoint";
    public const string PreviousIsRoom = "PreviousLocationIsCheckpoint";
    public const string NextIsTreasureRoom = "NextLocationIsTreasureRoom";
    public const string NextIsTown = "NextLocationIsTown";

    public static readonly string[] All = [Normal, NextIsRoom, PreviousIsRoom, NextIsTreasureRoom, NextIsTown];
}
