using System.Runtime.CompilerServices;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>One push of the shortest solution: from where the hero pushes, and to which side (as in <see cref="Terrain.Sides"/>).</summary>
readonly record struct Push(int X, int Row, int Side)
{
    /// <summary>The cell where a belt or a cart lets the hero out; null if neither has moved him.</summary>
    public Vector2Int? Exit { get; init; }
}

/// <summary>What a stone puzzle demands of the player.</summary>
/// <param name="Pushes">The shortest solution, rides by cart included.</param>
/// <param name="Steps">The hero's steps in it, pushes included.</param>
/// <param name="Positions">How many positions can be reached.</param>
/// <param name="Lost">From how many of them the puzzle can't be solved any more.</param>
/// <param name="FatalPushes">First pushes after which the puzzle can't be solved any more.</param>
sealed record StoneVerdict(
    IReadOnlyList<Push> Pushes,
    int Steps,
    int Positions,
    int Lost,
    IReadOnlyList<Push> FatalPushes
);

/// <summary>
/// Walks through every position that a stone puzzle can take. A position is the cells of stones and carts and the hero's
/// region, named by its first cell, packed into one number.
/// </summary>
sealed class StoneSolver
{
    const int CellBits = 9;
    const ulong CellMask = (1 << CellBits) - 1;
    const int None = -1;

    /// <summary>Each map is solved once, although its verdict, its view and its races ask for the solution.</summary>
    static readonly ConditionalWeakTable<MapFile, Lazy<StoneVerdict?>> solved = [];

    readonly MapFile map;
    readonly (int X, int Row)[] cells;
    readonly int[] beside;
    readonly bool[] isFloor;
    readonly CartPaths carts;

    /// <summary>For each cell the side to which its belt carries; None on cells without a belt.</summary>
    readonly int[] belts;

    /// <summary>The cells of all movable things: heavy stones first, then sliding stones, then carts.</summary>
    readonly int[] things;
    readonly int heavyStones;
    readonly int stones;
    readonly int start;

    readonly Dictionary<ulong, int> numbers = [];
    readonly List<ulong> positions = [];
    readonly List<(int From, int To)> pushes = [];

    readonly int[] seen;
    readonly int[] queue;
    int round;

    public StoneSolver(MapFile map, Terrain terrain)
    {
        this.map = map;
        cells =
        [
            .. from row in Enumerable.Range(0, map.Height)
            from x in Enumerable.Range(0, map.Width)
            where terrain.StepsTo(x, row) >= 0 && map.ThingsAt(x, row).All(thing => thing.Code != "DO")
            select (x, row),
        ];
        beside =
        [
            .. from cell in cells
            from side in Terrain.Sides
            select Array.IndexOf(cells, (cell.X + side.X, cell.Row + side.Row)),
        ];
        isFloor = [.. cells.Select(cell => Has("PZF", cell))];
        int[] heavy = CellsOf("SP1");
        int[] sliding = CellsOf("SP2");
        things = [.. heavy, .. sliding, .. CellsOf("MI")];
        heavyStones = heavy.Length;
        stones = heavy.Length + sliding.Length;
        carts = new CartPaths(map, cells, stones);
        var ways = new Belts(map);
        belts = [.. cells.Select(cell => (int?)ways.WayAt(new(cell.X, cell.Row)) ?? None)];
        start = Array.IndexOf(cells, (map.Start!.Value.x, map.Start.Value.y));
        seen = new int[cells.Length];
        queue = new int[cells.Length];
    }

    /// <summary>The shortest solution; nothing where there is none, or no stone.</summary>
    public static IReadOnlyList<Push> PushesOf(MapFile map) =>
        map.Things.Any(thing => thing.Code is "SP1" or "SP2")
            ? new StoneSolver(map, new(map)).Solve()?.Pushes ?? []
            : [];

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
            for (var side = 0; side < 4; side++)
                if (beside[stone * 4 + Opposite(side)] != None && beside[stone * 4 + side] is var to and not None)
                    for (var passed = to; passed != None && known.Add(passed); passed = Next(passed))
                        next.Enqueue(passed);
        }
        return true;
    }

    /// <summary>Finds the shortest solution; null if no sequence of pushes solves the puzzle.</summary>
    public StoneVerdict? Solve() => solved.GetValue(map, _ => new(Search)).Value;

    StoneVerdict? Search()
    {
        Explore();
        var toSolution = StepsToSolution();
        if (toSolution[0] == None)
            return null;

        var (shortest, steps) = Shortest(toSolution);
        var fatal = Pushes(positions[0], start)
            .Where(push => toSolution[numbers[push.Next]] == None)
            .Select(push => push.Push)
            .ToList();
        return new(shortest, steps, positions.Count, toSolution.Count(pushes => pushes == None), fatal);
    }

    void Explore()
    {
        Number(Pack(things, Region(things, start)));
        for (var number = 0; number < positions.Count; number++)
            if (!IsSolved(positions[number]))
                foreach (var push in Pushes(positions[number], Hero(positions[number])))
                    pushes.Add((number, Number(push.Next)));
    }

    /// <summary>Pushes left to the nearest solved position, counted backwards from all of them.</summary>
    int[] StepsToSolution()
    {
        var before = pushes.ToLookup(push => push.To, push => push.From);
        var left = Enumerable.Repeat(None, positions.Count).ToArray();
        var next = new Queue<int>(Enumerable.Range(0, positions.Count).Where(number => IsSolved(positions[number])));
        foreach (var number in next)
            left[number] = 0;
        while (next.TryDequeue(out var number))
            foreach (var from in before[number])
                if (left[from] == None)
                {
                    left[from] = left[number] + 1;
                    next.Enqueue(from);
                }
        return left;
    }

    /// <summary>Among the solutions with the fewest pushes, the one with the shortest walk.</summary>
    (IReadOnlyList<Push> Pushes, int Steps) Shortest(int[] toSolution)
    {
        // Where the hero stands matters for the walk, so each step keeps the cell he pushed from.
        var reached = new Dictionary<(ulong Position, int Hero), (int Steps, IEnumerable<Push> Pushes)>
        {
            [(positions[0], start)] = (0, []),
        };
        for (var left = toSolution[0]; left > 0; left--)
        {
            var next = new Dictionary<(ulong, int), (int Steps, IEnumerable<Push> Pushes)>();
            foreach (var ((position, hero), (steps, before)) in reached)
            foreach (var push in Pushes(position, hero))
            {
                if (toSolution[numbers[push.Next]] != left - 1)
                    continue;
                var total = steps + push.Walk + 1;
                if (!next.TryGetValue((push.Next, push.To), out var other) || total < other.Steps)
                    next[(push.Next, push.To)] = (total, before.Append(push.Push));
            }
            reached = next;
        }
        var best = reached.Values.MinBy(solution => solution.Steps);
        return ([.. best.Pushes], best.Steps);
    }

    readonly record struct Move(Push Push, int To, int Walk, ulong Next);

    /// <summary>Every push that the hero can make from where he stands, and every ride.</summary>
    List<Move> Pushes(ulong position, int start)
    {
        var moves = new List<Move>();
        var here = Things(position);
        var walk = Walk(here, start);
        for (var i = 0; i < here.Length; i++)
        for (var side = 0; side < 4; side++)
        {
            var from = beside[here[i] * 4 + Opposite(side)];
            if (from == None || walk[from] == None)
                continue;
            var moved = (int[])here.Clone();
            var push = new Push(cells[from].X, cells[from].Row, side);
            var hero = here[i];
            if (i >= stones)
            {
                if (carts.Ride(moved, i) is not { } exit)
                    continue;
                hero = exit;
            }
            else if (Shove(moved, i, side))
            {
                CarryStone(moved, i, hero);
                hero = CarryHero(moved, hero);
            }
            else
                continue;
            Add(push, from, moved, hero);
        }
        // Stepping onto a belt carries the hero further, so it counts as a move of its own.
        for (var belt = 0; belt < cells.Length; belt++)
        for (var side = 0; side < 4; side++)
            if (belts[belt] != None && !here.Contains(belt))
                if (beside[belt * 4 + Opposite(side)] is var from and not None && walk[from] != None)
                {
                    var moved = (int[])here.Clone();
                    Add(new(cells[from].X, cells[from].Row, side), from, moved, CarryHero(moved, belt));
                }
        return moves;

        void Add(Push push, int from, int[] moved, int hero)
        {
            Array.Sort(moved, 0, heavyStones);
            Array.Sort(moved, heavyStones, stones - heavyStones);
            if (hero != beside[from * 4 + push.Side])
                push = push with { Exit = new(cells[hero].X, cells[hero].Row) };
            moves.Add(new(push, hero, walk[from], Pack(moved, Region(moved, hero))));
        }
    }

    /// <summary>Pushes a stone. Sliding stones go on until something stops them.</summary>
    /// <returns>Whether the stone has moved.</returns>
    bool Shove(int[] things, int stone, int side)
    {
        var from = things[stone];
        while (beside[things[stone] * 4 + side] is var to and not None && !things.Contains(to))
        {
            things[stone] = to;
            if (stone < heavyStones)
                break;
        }
        return things[stone] != from;
    }

    // ---- Belts

    int Next(int cell) => belts[cell] == None ? None : beside[cell * 4 + belts[cell]];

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
                var behind = beside[next * 4 + belts[hero]];
                if (stone >= stones || behind == None || things.Contains(behind))
                    break;
                things[stone] = behind;
                CarryStone(things, stone, next);
            }
            hero = next;
        }
        return hero;
    }

    /// <summary>Whether the cell exists and has no belt, so that the hero can stand still on it.</summary>
    bool IsPlain(int cell, out int same) => (same = cell) != None && belts[cell] == None;

    /// <summary>Steps from the hero to each cell.</summary>
    int[] Walk(int[] things, int hero)
    {
        var steps = new int[cells.Length];
        Array.Fill(steps, None);
        steps[hero] = 0;
        var (first, last) = (0, 1);
        queue[0] = hero;
        while (first < last)
        {
            var cell = queue[first++];
            for (var side = 0; side < 4; side++)
                if (IsPlain(beside[cell * 4 + side], out var to) && steps[to] == None && !things.Contains(to))
                {
                    steps[to] = steps[cell] + 1;
                    queue[last++] = to;
                }
        }
        return steps;
    }

    /// <summary>
    /// The first cell of the region in which the hero can walk. On a belt it is the belt's own cell, because he can't
    /// come back to it.
    /// </summary>
    int Region(int[] things, int hero)
    {
        if (belts[hero] != None)
            return hero;
        round++;
        foreach (var thing in things)
            seen[thing] = round;
        seen[hero] = round;
        var first = 0;
        var last = 1;
        var lowest = hero;
        queue[0] = hero;
        while (first < last)
        {
            var cell = queue[first++];
            lowest = Math.Min(lowest, cell);
            for (var side = 0; side < 4; side++)
                if (IsPlain(beside[cell * 4 + side], out var to) && seen[to] != round)
                {
                    seen[to] = round;
                    queue[last++] = to;
                }
        }
        return lowest;
    }

    int Number(ulong position)
    {
        if (numbers.TryGetValue(position, out var number))
            return number;
        numbers.Add(position, positions.Count);
        positions.Add(position);
        return positions.Count - 1;
    }

    static ulong Pack(int[] things, int hero) =>
        things.Aggregate((ulong)hero, (packed, thing) => packed << CellBits | (uint)thing);

    int[] Things(ulong position)
    {
        var here = new int[things.Length];
        for (var i = here.Length - 1; i >= 0; i--, position >>= CellBits)
            here[i] = (int)(position & CellMask);
        return here;
    }

    int Hero(ulong position) => (int)(position >> CellBits * things.Length);

    bool IsSolved(ulong position) => Things(position).Take(stones).All(stone => isFloor[stone]);

    int[] CellsOf(string code) => [.. Enumerable.Range(0, cells.Length).Where(cell => Has(code, cells[cell]))];

    bool Has(string code, (int X, int Row) cell) => map.ThingsAt(cell.X, cell.Row).Any(thing => thing.Code == code);

    /// <summary>Left and Right are sides 0 and 1, Up and Down 2 and 3.</summary>
    static int Opposite(int side) => side ^ 1;
}
