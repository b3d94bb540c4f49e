using System.Numerics;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// The cells of a stone puzzle, and what a push, a belt or a cart does to the things on them. A position is the cells of
/// stones and carts and the hero's region, named by its first cell, packed into one number.
/// </summary>
sealed class StoneBoard
{
    const int PositionBits = 64;
    const int None = -1;

    readonly MapFile map;

    /// <summary>All cells that the hero can reach. Everywhere else in this class a cell is an index into this list.</summary>
    readonly (int X, int Row)[] cells;

    /// <summary>The neighbours of the first cell in the order of <see cref="Terrain.Sides"/>, then those of the next.</summary>
    readonly int[] neighbours;
    readonly bool[] isFloor;
    readonly CartPaths carts;

    /// <summary>For each cell the side to which its belt carries; None on cells without a belt.</summary>
    readonly int[] belts;

    /// <summary>The cells of all movable things: heavy stones first, then sliding stones, then carts.</summary>
    readonly int[] things;

    /// <summary>How many of the things are heavy stones, and how many are stones at all.</summary>
    readonly int heavyStones;
    readonly int stones;

    /// <summary>How many bits of a position name a cell.</summary>
    readonly int cellBits;

    /// <summary>The round in which <see cref="Reach"/> has last seen each cell, so that nothing needs to be cleared.</summary>
    readonly int[] seenInRound;
    int round;

    /// <summary>The cells that <see cref="Reach"/> has found, and the hero's steps to each cell.</summary>
    readonly int[] reached;
    readonly int[] steps;

    /// <exception cref="FormatException">The puzzle has too many stones and carts for its size.</exception>
    public StoneBoard(MapFile map, Terrain terrain)
    {
        this.map = map;
        cells =
        [
            .. from row in Enumerable.Range(0, map.Height)
            from x in Enumerable.Range(0, map.Width)
            where terrain.StepsTo(x, row) >= 0 && map.ThingsAt(x, row).All(thing => thing.Code != TileCodes.DOOR)
            select (x, row),
        ];
        neighbours =
        [
            .. from cell in cells
            from side in Terrain.Sides
            select Array.IndexOf(cells, (cell.X + side.X, cell.Row + side.Row)),
        ];
        isFloor = [.. cells.Select(cell => Has(TileCodes.PUZZLE_FLOOR, cell))];
        int[] heavy = CellsOf(TileCodes.PUSHABLE_STONE_PUZZLE);
        int[] sliding = CellsOf(TileCodes.SLIDING_STONE_PUZZLE);
        things = [.. heavy, .. sliding, .. CellsOf(TileCodes.MINECART)];
        heavyStones = heavy.Length;
        stones = heavy.Length + sliding.Length;
        carts = new CartPaths(map, cells, stones);
        var ways = new Belts(map);
        belts = [.. cells.Select(cell => (int?)ways.WayAt(new(cell.X, cell.Row)) ?? None)];
        StartCell = Array.IndexOf(cells, (map.Start!.Value.x, map.Start.Value.y));
        seenInRound = new int[cells.Length];
        reached = new int[cells.Length];
        steps = new int[cells.Length];
        cellBits = BitOperations.Log2((uint)cells.Length) + 1;
        if (PositionBits / cellBits - 1 is var most && things.Length > most)
            throw new FormatException(
                $"maps/{map.Name}: {things.Length} stones and carts are too many to solve; {most} are possible here."
            );
    }

    /// <summary>The position in which the puzzle begins.</summary>
    public ulong Start => Pack(things, Region(things, StartCell));

    /// <summary>The cell where the hero comes in.</summary>
    public int StartCell { get; }

    /// <summary>
    /// Whether a stone on this cell could never reach a pressure floor, even if nothing else were in its way.
    /// </summary>
    public bool IsDead(int x, int row)
    {
        var cell = Array.IndexOf(cells, (x, row));
        var known = new HashSet<int> { cell };
        var next = new Queue<int>(known);
        while (next.TryDequeue(out var stone))
        {
            if (isFloor[stone])
                return false;
            for (var side = 0; side < Terrain.Sides.Length; side++)
                if (Beside(stone, Opposite(side)) != None && Beside(stone, side) is var to and not None)
                    for (var passed = to; passed != None && known.Add(passed); passed = Next(passed))
                        next.Enqueue(passed);
        }
        return true;
    }

    /// <summary>A push or a ride.</summary>
    /// <param name="To">The cell where the hero stands afterwards.</param>
    /// <param name="Walk">The steps to the cell from which he pushes.</param>
    /// <param name="Next">The position to which the move leads.</param>
    public readonly record struct Move(Push Push, int To, int Walk, ulong Next);

    /// <summary>Every push that the hero can make from where he stands, and every ride.</summary>
    public List<Move> MovesFrom(ulong position, int hero)
    {
        var moves = new List<Move>();
        var here = Things(position);
        var walk = Walk(here, hero);
        for (var i = 0; i < here.Length; i++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
        {
            var from = Beside(here[i], Opposite(side));
            if (from == None || walk[from] == None)
                continue;
            var moved = (int[])here.Clone();
            var push = new Push(cells[from].X, cells[from].Row, side);
            var end = here[i];
            if (i >= stones)
            {
                if (carts.Ride(moved, i) is not { } exit)
                    continue;
                end = exit;
            }
            else if (Shove(moved, i, side))
            {
                CarryStone(moved, i, end);
                end = CarryHero(moved, end);
            }
            else
                continue;
            Add(push, from, moved, end);
        }
        // Stepping onto a belt carries the hero further, so it counts as a move of its own.
        for (var belt = 0; belt < cells.Length; belt++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
            if (belts[belt] != None && !here.Contains(belt))
                if (Beside(belt, Opposite(side)) is var from and not None && walk[from] != None)
                {
                    var moved = (int[])here.Clone();
                    Add(new(cells[from].X, cells[from].Row, side), from, moved, CarryHero(moved, belt));
                }
        return moves;

        void Add(Push push, int from, int[] moved, int end)
        {
            Array.Sort(moved, 0, heavyStones);
            Array.Sort(moved, heavyStones, stones - heavyStones);
            if (end != Beside(from, push.Side))
                push = push with { Exit = new(cells[end].X, cells[end].Row) };
            moves.Add(new(push, end, walk[from], Pack(moved, Region(moved, end))));
        }
    }

    public List<Move> MovesFrom(ulong position) => MovesFrom(position, Hero(position));

    /// <summary>Pushes a stone. Sliding stones go on until something stops them.</summary>
    /// <returns>Whether the stone has moved.</returns>
    bool Shove(int[] things, int stone, int side)
    {
        var from = things[stone];
        while (Beside(things[stone], side) is var to and not None && !things.Contains(to))
        {
            things[stone] = to;
            if (stone < heavyStones)
                break;
        }
        return things[stone] != from;
    }

    // ---- Belts

    /// <summary>The cell to which the belt on this cell carries; None if it has no belt, or the belt leads nowhere.</summary>
    int Next(int cell) => belts[cell] == None ? None : Beside(cell, belts[cell]);

    /// <summary>Lets belts carry a stone as long as the next cell is free, but never twice over the same belt.</summary>
    void CarryStone(int[] things, int stone, int hero)
    {
        var passed = new HashSet<int>();
        while (passed.Add(things[stone]) && Next(things[stone]) is var next and not None)
            if (next != hero && !things.Contains(next))
                things[stone] = next;
    }

    /// <summary>Lets belts carry the hero. He pushes the stones in his way.</summary>
    /// <returns>The cell where the hero can walk again.</returns>
    int CarryHero(int[] things, int hero)
    {
        var passed = new HashSet<int>();
        while (passed.Add(hero) && Next(hero) is var next and not None)
        {
            if (Array.IndexOf(things, next) is var stone and >= 0)
            {
                var behind = Beside(next, belts[hero]);
                if (stone >= stones || behind == None || things.Contains(behind))
                    break;
                things[stone] = behind;
                CarryStone(things, stone, next);
            }
            hero = next;
        }
        return hero;
    }

    // ---- Where the hero can walk

    /// <summary>Finds every cell to which the hero can walk, the nearest first. He doesn't step onto belts.</summary>
    ReadOnlySpan<int> Reach(int[] things, int hero)
    {
        round++;
        foreach (var thing in things)
            seenInRound[thing] = round;
        seenInRound[hero] = round;
        steps[hero] = 0;
        reached[0] = hero;
        var count = 1;
        for (var i = 0; i < count; i++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
            if (Beside(reached[i], side) is var to and not None && belts[to] == None && seenInRound[to] != round)
            {
                seenInRound[to] = round;
                steps[to] = steps[reached[i]] + 1;
                reached[count++] = to;
            }
        return reached.AsSpan(0, count);
    }

    /// <summary>The steps from the hero to each cell; None where he can't walk.</summary>
    int[] Walk(int[] things, int hero)
    {
        var walk = new int[cells.Length];
        Array.Fill(walk, None);
        foreach (var cell in Reach(things, hero))
            walk[cell] = steps[cell];
        return walk;
    }

    /// <summary>
    /// The first cell of the region in which the hero can walk. On a belt it is the belt's own cell, because he can't
    /// come back to it.
    /// </summary>
    int Region(int[] things, int hero)
    {
        if (belts[hero] != None)
            return hero;
        var first = hero;
        foreach (var cell in Reach(things, hero))
            first = Math.Min(first, cell);
        return first;
    }

    // ---- Positions

    ulong Pack(int[] things, int hero) =>
        things.Aggregate((ulong)hero, (packed, thing) => packed << cellBits | (uint)thing);

    int[] Things(ulong position)
    {
        var here = new int[things.Length];
        for (var i = here.Length - 1; i >= 0; i--, position >>= cellBits)
            here[i] = (int)(position & (1ul << cellBits) - 1);
        return here;
    }

    int Hero(ulong position) => (int)(position >> cellBits * things.Length);

    /// <summary>Whether every stone lies on a pressure floor.</summary>
    public bool IsSolved(ulong position) => Things(position).Take(stones).All(stone => isFloor[stone]);

    /// <summary>The neighbour of a cell; None if a wall is there.</summary>
    int Beside(int cell, int side) => neighbours[cell * Terrain.Sides.Length + side];

    int[] CellsOf(string code) => [.. Enumerable.Range(0, cells.Length).Where(cell => Has(code, cells[cell]))];

    bool Has(string code, (int X, int Row) cell) => map.ThingsAt(cell.X, cell.Row).Any(thing => thing.Code == code);

    /// <summary>Left and Right are sides 0 and 1, Up and Down 2 and 3.</summary>
    static int Opposite(int side) => side ^ 1;
}
