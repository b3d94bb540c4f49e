namespace Velmora.Dungeon;

/// <summary>
/// The dungeon's rooms, shuffled at each start of the game. A run goes on where the last one stopped, so every room
/// appears before one comes again.
/// </summary>
public sealed class RoomPools
{
    /// <summary>The sides on which a room can be entered, and their names in the files.</summary>
    static readonly (Direction Side, string Name)[] entrances = [(Direction.Left, "left"), (Direction.Down, "down")];

    readonly Dictionary<(string Pool, Direction Entrance), (StageTemplate[] Rooms, int Next)> pools = [];

    /// <param name="find">Finds a room by its file's name, such as dungeon-2-left-3 or dungeon-chest-down-1.</param>
    public RoomPools(Func<string, StageTemplate?> find, GameRandom chance)
    {
        while (find($"dungeon-{Count}-left-1") is not null)
            Count++;
        foreach (var pool in Enumerable.Range(0, Count).Select(number => $"{number}").Append("chest"))
        foreach (var (side, name) in entrances)
        {
            var rooms = new List<StageTemplate>();
            while (find($"dungeon-{pool}-{name}-{rooms.Count + 1}") is { } room)
                rooms.Add(room);
            rooms.Shuffle(chance);
            pools[(pool, side)] = ([.. rooms], 0);
        }
        foreach (var (side, name) in entrances)
            if (find($"dungeon-end-{name}") is { } room)
                pools[("end", side)] = ([room], 0);
    }

    /// <summary>The number of pools. Each is harder than the one before.</summary>
    public int Count { get; }

    public IEnumerable<StageTemplate> All => pools.Values.SelectMany(pool => pool.Rooms);

    /// <summary>
    /// Returns the pool's next room that can be entered from this side. Beyond the last pool, the last one serves.
    /// </summary>
    public StageTemplate Next(int pool, Direction entrance) => Next($"{Math.Min(pool, Count - 1)}", entrance);

    /// <summary>Returns the next room with a chest that can be entered from this side.</summary>
    public StageTemplate NextChest(Direction entrance) => Next("chest", entrance);

    /// <summary>Returns the run's last room, entered from this side.</summary>
    public StageTemplate End(Direction entrance) => Next("end", entrance);

    StageTemplate Next(string pool, Direction entrance)
    {
        var (rooms, next) = pools[(pool, entrance)];
        pools[(pool, entrance)] = (rooms, (next + 1) % rooms.Length);
        return rooms[next];
    }
}
