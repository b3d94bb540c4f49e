using Velmora.World.Maps;
using static Velmora.Core.Extensions;

namespace Velmora.Tools.Maps.Fights;

/// <summary>What stands on a cell; from <see cref="Foe"/> on, the number of the enemy there.</summary>
static class Stands
{
    public const byte Nothing = 0,
        Wall = 1,
        Fence = 2,
        Prop = 3,
        Stone = 4,
        Foe = 8;

    public static bool StopsShots(byte what) => what is Wall or Prop or Stone;
}

/// <summary>All of a stage that doesn't change in a fight. A cell is one number: row × width + column.</summary>
sealed class Board
{
    public const int None = 4;

    /// <summary>Two cells without a way between them.</summary>
    public const int Unreachable = 9999;

    public readonly int Width;
    public readonly int[] Steps;
    public readonly byte[] Grid;
    public readonly int Start;
    public readonly IReadOnlyList<MapThing> Foes;

    /// <summary>Each enemy's patrol as directions; a path that doesn't end where it began is walked back.</summary>
    public readonly (int[] Steps, bool IsLoop)[] Paths;

    readonly int[]?[] distances;

    public Board(MapFile map)
        : this(map, [.. map.Things.Where(thing => thing.Code == "E")]) { }

    /// <param name="foes">Who fights here; the opening brings its own.</param>
    public Board(MapFile map, IReadOnlyList<MapThing> foes)
    {
        Width = map.Width;
        Steps = [-1, 1, -Width, Width, 0];
        Grid = new byte[map.Width * map.Height];
        Start = map.Start is { } start ? CellOf(start.x, start.y) : -1;
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            Grid[CellOf(x, row)] = map.MarkAt(x, row) switch
            {
                MapMark.Wall => Stands.Wall,
                MapMark.Barrier => Stands.Fence,
                _ => Stands.Nothing,
            };
        foreach (var thing in map.Things)
            if (Standing(thing.Code) is { } stands)
            {
                var (left, top, width, height) = thing.Area;
                for (var row = top; row < top + height; row++)
                    Array.Fill(Grid, stands, CellOf(left, row), width);
            }

        Foes = foes;
        Paths = [.. Foes.Select(foe => Path(foe.Parameters.Text("path")))];
        for (var i = 0; i < Foes.Count; i++)
            Grid[CellOf(Foes[i].X, Foes[i].Row)] = (byte)(Stands.Foe + i);
        distances = new int[]?[Grid.Length];
    }

    public int CellOf(int x, int row) => row * Width + x;

    public (int X, int Row) PlaceOf(int cell) => (cell % Width, cell / Width);

    /// <summary>Left and Right are 0 and 1, Up and Down 2 and 3.</summary>
    public static int Opposite(int direction) => direction == None ? None : direction ^ 1;

    public bool AreNeighbours(int a, int b) =>
        a != b && Math.Abs(a % Width - b % Width) <= 1 && Math.Abs(a / Width - b / Width) <= 1;

    /// <summary>The direction in which <paramref name="to"/> lies in the same row or column, else <see cref="None"/>.</summary>
    public int DirectionTo(int from, int to)
    {
        if (from / Width == to / Width)
            return to < from ? 0 : 1;
        if (from % Width == to % Width)
            return to < from ? 2 : 3;
        return None;
    }

    /// <summary>Steps to <paramref name="goal"/> from every cell, round walls but through enemies and props.</summary>
    public int[] DistancesTo(int goal) => distances[goal] ??= DistancesTo(goal, []);

    /// <summary>The same, round <paramref name="stones"/>, too.</summary>
    public int[] DistancesTo(int goal, IReadOnlyCollection<int> stones)
    {
        var steps = new int[Grid.Length];
        Array.Fill(steps, Unreachable);
        steps[goal] = 0;
        var next = new Queue<int>([goal]);
        while (next.TryDequeue(out var cell))
            for (var direction = 0; direction < 4; direction++)
            {
                var to = cell + Steps[direction];
                if (to < 0 || to >= steps.Length || steps[to] != Unreachable)
                    continue;
                if (Grid[to] is Stands.Wall or Stands.Fence || stones.Contains(to))
                    continue;
                steps[to] = steps[cell] + 1;
                next.Enqueue(to);
            }
        return steps;
    }

    static byte? Standing(string code) =>
        code switch
        {
            "B" or "AB" or "T" or "TC" or "DO" => Stands.Wall,
            "IP" or "RP" => Stands.Fence,
            "DP" => Stands.Prop,
            "SP1" or "SP2" => Stands.Stone,
            _ => null,
        };

    static (int[], bool) Path(string text)
    {
        var path = MapPath.Read(text);
        int Count(Direction direction) => path.Count(step => step == direction);
        var isLoop = Count(Direction.Left) == Count(Direction.Right) && Count(Direction.Up) == Count(Direction.Down);
        return ([.. path.Select(step => (int)step)], isLoop);
    }
}
