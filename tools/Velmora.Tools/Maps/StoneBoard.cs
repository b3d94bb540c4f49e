using System.Numerics;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// What a push, a belt or a cart does to the things of a stone puzzle. A position is the cells of all stones and carts
/// and the hero's region, named by its first cell, packed into one number.
/// </summary>
sealed class StoneBoard
{
    const int PositionBits = 64;
    const int None = StoneCells.None;

    readonly StoneCells cells;
    readonly bool[] isFloor;
    readonly StoneWalks walks;
    readonly CartPaths carts;

    /// <summary>The cells of all movable things: heavy stones first, then sliding stones, then carts.</summary>
    readonly int[] things;

    /// <summary>How many of the things are heavy stones, and how many are stones at all.</summary>
    readonly int heavyStones;
    readonly int stones;

    /// <summary>How many bits of a position name a cell.</summary>
    readonly int cellBits;

    /// <exception cref="FormatException">The puzzle has too many stones and carts for its size.</exception>
    public StoneBoard(MapFile map, Terrain terrain)
    {
        cells = new StoneCells(map, terrain);
        isFloor = [.. Enumerable.Range(0, cells.Count).Select(cell => cells.Has(cell, TileCodes.PUZZLE_FLOOR))];
        int[] heavy = [.. cells.With(TileCodes.PUSHABLE_STONE_PUZZLE)];
        int[] sliding = [.. cells.With(TileCodes.SLIDING_STONE_PUZZLE)];
        things = [.. heavy, .. sliding, .. cells.With(TileCodes.MINECART)];
        heavyStones = heavy.Length;
        stones = heavy.Length + sliding.Length;
        walks = new StoneWalks(cells);
        carts = new CartPaths(map, cells.Places, stones);
        StartCell = cells.At(map.Start!.Value.x, map.Start.Value.y);
        cellBits = BitOperations.Log2((uint)cells.Count) + 1;
        if (PositionBits / cellBits - 1 is var most && things.Length > most)
            throw new FormatException(
                $"maps/{map.Name}: {things.Length} stones and carts are too many to solve; {most} are possible here."
            );
    }

    /// <summary>The position in which the puzzle begins.</summary>
    public ulong Start => Pack(things, walks.Region(StartCell, things));

    /// <summary>The cell where the hero comes in.</summary>
    public int StartCell { get; }

    /// <summary>
    /// Whether a stone on this cell could never reach a pressure floor, even if nothing else were in its way.
    /// </summary>
    public bool IsDead(int x, int row)
    {
        var cell = cells.At(x, row);
        var known = new HashSet<int> { cell };
        var next = new Queue<int>(known);
        while (next.TryDequeue(out var stone))
        {
            if (isFloor[stone])
                return false;
            for (var side = 0; side < Terrain.Sides.Length; side++)
                if (
                    cells.Beside(stone, StoneCells.Opposite(side)) != None
                    && cells.Beside(stone, side) is var to and not None
                )
                    for (var passed = to; passed != None && known.Add(passed); passed = cells.Next(passed))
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
        var walk = walks.StepsFrom(hero, here);
        for (var i = 0; i < here.Length; i++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
        {
            var from = cells.Beside(here[i], StoneCells.Opposite(side));
            if (from == None || walk[from] == None)
                continue;
            var moved = (int[])here.Clone();
            var push = PushFrom(from, side);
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
        for (var belt = 0; belt < cells.Count; belt++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
            if (cells.BeltAt(belt) != None && !here.Contains(belt))
                if (cells.Beside(belt, StoneCells.Opposite(side)) is var from and not None && walk[from] != None)
                {
                    var moved = (int[])here.Clone();
                    Add(PushFrom(from, side), from, moved, CarryHero(moved, belt));
                }
        return moves;

        void Add(Push push, int from, int[] moved, int end)
        {
            Array.Sort(moved, 0, heavyStones);
            Array.Sort(moved, heavyStones, stones - heavyStones);
            if (end != cells.Beside(from, push.Side))
                push = push with { Exit = new(cells.Places[end].X, cells.Places[end].Row) };
            moves.Add(new(push, end, walk[from], Pack(moved, walks.Region(end, moved))));
        }
    }

    public List<Move> MovesFrom(ulong position) => MovesFrom(position, Hero(position));

    /// <summary>Whether every stone lies on a pressure floor.</summary>
    public bool IsSolved(ulong position) => Things(position).Take(stones).All(stone => isFloor[stone]);

    Push PushFrom(int cell, int side) => new(cells.Places[cell].X, cells.Places[cell].Row, side);

    /// <summary>Pushes a stone. Sliding stones go on until something stops them.</summary>
    /// <returns>Whether the stone has moved.</returns>
    bool Shove(int[] things, int stone, int side)
    {
        var from = things[stone];
        while (cells.Beside(things[stone], side) is var to and not None && !things.Contains(to))
        {
            things[stone] = to;
            if (stone < heavyStones)
                break;
        }
        return things[stone] != from;
    }

    // ---- Belts

    /// <summary>
    /// Lets belts carry a stone as long as the next cell is free, but never twice over the same belt.
    /// </summary>
    void CarryStone(int[] things, int stone, int hero)
    {
        var passed = new HashSet<int>();
        while (passed.Add(things[stone]) && cells.Next(things[stone]) is var next and not None)
            if (next != hero && !things.Contains(next))
                things[stone] = next;
    }

    /// <summary>Lets belts carry the hero. He pushes the stones in his way.</summary>
    /// <returns>The cell where the hero can walk again.</returns>
    int CarryHero(int[] things, int hero)
    {
        var passed = new HashSet<int>();
        while (passed.Add(hero) && cells.Next(hero) is var next and not None)
        {
            if (Array.IndexOf(things, next) is var stone and >= 0)
            {
                var behind = cells.Beside(next, cells.BeltAt(hero));
                if (stone >= stones || behind == None || things.Contains(behind))
                    break;
                things[stone] = behind;
                CarryStone(things, stone, next);
            }
            hero = next;
        }
        return hero;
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
}
