using System.Runtime.CompilerServices;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// One push of the shortest solution: from where the hero pushes, and to which side (as in <see
/// cref="Terrain.Sides"/>).
/// </summary>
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
/// Finds the shortest solution of a stone puzzle, and the pushes after which it has none: it walks through every
/// position that the puzzle can take.
/// </summary>
sealed class StoneSolver(MapFile map, Terrain terrain)
{
    /// <summary>Stands for "no solution" where pushes are counted.</summary>
    const int None = -1;

    /// <summary>Each map is solved once, although its verdict, its view and its races ask for the solution.</summary>
    static readonly ConditionalWeakTable<MapFile, Lazy<StoneVerdict?>> solved = [];

    readonly StoneBoard board = new(map, terrain);

    /// <summary>All positions that were reached, and the number of each in that list.</summary>
    readonly List<ulong> positions = [];
    readonly Dictionary<ulong, int> numbers = [];

    /// <summary>The positions that each push leads from and to, by their numbers.</summary>
    readonly List<(int From, int To)> pushes = [];

    /// <summary>The shortest solution; nothing where there is none, or no stone.</summary>
    public static IReadOnlyList<Push> PushesOf(MapFile map) =>
        map.Things.Any(thing => thing.IsStone) ? new StoneSolver(map, new(map)).Solve()?.Pushes ?? [] : [];

    /// <inheritdoc cref="StoneBoard.IsDead"/>
    public bool IsDead(int x, int row) => board.IsDead(x, row);

    /// <summary>Finds the shortest solution; null if no sequence of pushes solves the puzzle.</summary>
    public StoneVerdict? Solve() => solved.GetValue(map, _ => new(Search)).Value;

    StoneVerdict? Search()
    {
        Explore();
        var pushesLeft = PushesToSolution();
        if (pushesLeft[0] == None)
            return null;

        var (shortest, steps) = Shortest(pushesLeft);
        var fatal = board
            .MovesFrom(positions[0], board.StartCell)
            .Where(push => pushesLeft[numbers[push.Next]] == None)
            .Select(push => push.Push)
            .ToList();
        return new(shortest, steps, positions.Count, pushesLeft.Count(pushes => pushes == None), fatal);
    }

    void Explore()
    {
        Number(board.Start);
        for (var number = 0; number < positions.Count; number++)
            if (!board.IsSolved(positions[number]))
                foreach (var push in board.MovesFrom(positions[number]))
                    pushes.Add((number, Number(push.Next)));
    }

    /// <summary>Pushes left to the nearest solved position, counted backwards from all of them.</summary>
    int[] PushesToSolution()
    {
        var before = pushes.ToLookup(push => push.To, push => push.From);
        var left = Enumerable.Repeat(None, positions.Count).ToArray();
        var next = new Queue<int>(
            Enumerable.Range(0, positions.Count).Where(number => board.IsSolved(positions[number]))
        );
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
    (IReadOnlyList<Push> Pushes, int Steps) Shortest(int[] pushesLeft)
    {
        // Where the hero stands matters for the walk, so each step keeps the cell he pushed from.
        var reached = new Dictionary<(ulong Position, int Hero), (int Steps, IEnumerable<Push> Pushes)>
        {
            [(positions[0], board.StartCell)] = (0, []),
        };
        for (var left = pushesLeft[0]; left > 0; left--)
        {
            var next = new Dictionary<(ulong, int), (int Steps, IEnumerable<Push> Pushes)>();
            foreach (var ((position, hero), (steps, before)) in reached)
            foreach (var push in board.MovesFrom(position, hero))
            {
                if (pushesLeft[numbers[push.Next]] != left - 1)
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

    int Number(ulong position)
    {
        if (numbers.TryGetValue(position, out var number))
            return number;
        numbers.Add(position, positions.Count);
        positions.Add(position);
        return positions.Count - 1;
    }
}
