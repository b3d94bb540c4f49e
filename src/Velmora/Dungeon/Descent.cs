namespace Velmora.Dungeon;

/// <summary>One way through the dungeon: which room comes next, and how far he has got.</summary>
/// <param name="depth">Look and pace of all its rooms, from 0.</param>
public sealed class Descent(int depth, RoomPools pools, GameRandom chance)
{
    public const int NumberOfStages = 20;

    /// <summary>Every fifth room holds a chest, the last one besides the portal home.</summary>
    public const int RoomsToChest = 5;

    /// <summary>By depth: the pool of the first rooms, and from which rooms on they come out of the next one.</summary>
    static readonly (int First, int[] Harder)[] levelsToChangeDifficulty =
    [
        (0, [13]),
        (0, [4, 14]),
        (1, [4, 14]),
        (2, [4]),
    ];

    public int Depth => depth;

    /// <summary>The depths in which rooms of a pool can come, as maps call it: "2", "chest".</summary>
    public static IEnumerable<int> DepthsOf(string pool) =>
        from depth in Enumerable.Range(0, levelsToChangeDifficulty.Length)
        let first = levelsToChangeDifficulty[depth].First
        where
            !int.TryParse(pool, out var number)
            || number >= first && number <= first + levelsToChangeDifficulty[depth].Harder.Length
        select depth;

    /// <summary>The room in which he is, from 1; 0 before the first.</summary>
    public int Room { get; private set; }

    /// <summary>The rooms behind him. One with a chest counts as soon as he is in it.</summary>
    public int CurrentRoom => currentStageIsChestRoom ? Room : Math.Max(0, Room - 1);

    public bool currentStageIsChestRoom => Room > 0 && Room % RoomsToChest == 0;
    public int qtyChestRoomsReached => Room / RoomsToChest;

    /// <summary>Without those that hold chests.</summary>
    public int qtyStagesCompletedCurrentRun => CurrentRoom - qtyChestRoomsReached;
    public bool PlayingLastStage => Room == NumberOfStages;

    /// <summary>Of the four rooms before the next chest, so many are done.</summary>
    public int ProgressBetweenChestRooms => currentStageIsChestRoom ? 0 : (Room - 1) % RoomsToChest;

    /// <summary>Entered from the left or from below, as chance will have it.</summary>
    public StageTemplate GetFirstStage() => GetCurrentStage(chance.Percent(50) ? Direction.Left : Direction.Down);

    /// <summary>The next room.</summary>
    /// <param name="startDirection">The side on which he comes in.</param>
    public StageTemplate GetCurrentStage(Direction startDirection)
    {
        Room++;
        var (first, harder) = levelsToChangeDifficulty[depth];
        return PlayingLastStage ? pools.End(startDirection)
            : currentStageIsChestRoom ? pools.NextChest(startDirection)
            : pools.Next(first + harder.Count(room => Room >= room), startDirection);
    }
}
