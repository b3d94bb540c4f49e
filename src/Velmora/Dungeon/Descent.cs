namespace Velmora.Dungeon;

/// <summary>One run through the dungeon: which room comes next, and how far the hero has got.</summary>
/// <param name="depth">The look and the pace of all rooms, from 0.</param>
public sealed class Descent(int depth, RoomPools pools, GameRandom chance)
{
    /// <summary>The number of rooms in a run.</summary>
    public const int NumberOfStages = 20;

    /// <summary>Every fifth room has a chest. The last one also has the portal home.</summary>
    public const int RoomsToChest = 5;

    /// <summary>
    /// For each depth the pool of the first rooms, and the rooms from which on the next harder pool is used.
    /// </summary>
    static readonly (int First, int[] Harder)[] levelsToChangeDifficulty =
    [
        (0, [13]),
        (0, [4, 14]),
        (1, [4, 14]),
        (2, [4]),
    ];

    public int Depth => depth;

    /// <summary>
    /// Returns the depths in which rooms of a pool can appear. Pools are named as in maps: "2", "chest".
    /// </summary>
    public static IEnumerable<int> DepthsOf(string pool) =>
        from depth in Enumerable.Range(0, levelsToChangeDifficulty.Length)
        let first = levelsToChangeDifficulty[depth].First
        where
            !int.TryParse(pool, out var number)
            || number >= first && number <= first + levelsToChangeDifficulty[depth].Harder.Length
        select depth;

    /// <summary>The room in which the hero is, from 1; 0 before the first.</summary>
    public int Room { get; private set; }

    /// <summary>The number of cleared rooms. A room with a chest counts as soon as the hero is in it.</summary>
    public int CurrentRoom => currentStageIsChestRoom ? Room : Math.Max(0, Room - 1);

    public bool currentStageIsChestRoom => Room > 0 && Room % RoomsToChest == 0;
    public int qtyChestRoomsReached => Room / RoomsToChest;

    /// <summary>The number of cleared rooms, without those that have chests.</summary>
    public int qtyStagesCompletedCurrentRun => CurrentRoom - qtyChestRoomsReached;
    public bool PlayingLastStage => Room == NumberOfStages;

    /// <summary>The number of cleared rooms among the four before the next chest.</summary>
    public int ProgressBetweenChestRooms => currentStageIsChestRoom ? 0 : (Room - 1) % RoomsToChest;

    /// <summary>Returns the first room. It is entered from the left or from below, at random.</summary>
    public StageTemplate GetFirstStage() => GetCurrentStage(chance.Percent(50) ? Direction.Left : Direction.Down);

    /// <summary>Goes on to the next room and returns it.</summary>
    /// <param name="startDirection">The side on which the hero enters.</param>
    public StageTemplate GetCurrentStage(Direction startDirection)
    {
        Room++;
        var (first, harder) = levelsToChangeDifficulty[depth];
        return PlayingLastStage ? pools.End(startDirection)
            : currentStageIsChestRoom ? pools.NextChest(startDirection)
            : pools.Next(first + harder.Count(room => Room >= room), startDirection);
    }
}
