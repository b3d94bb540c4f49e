using Velmora.Rides;

namespace Velmora.World.Maps.Rules;

/// <summary>
/// The cells to which the hero can get once every enemy is beaten and every bush is cut, on foot or by belts and carts.
/// Stones count as floor here; whether they let the hero pass is the solver's question.
/// </summary>
public sealed class Terrain
{
    /// <summary>The four neighbours of a cell, in the order of <see cref="Direction"/>, which is their index.</summary>
    public static readonly (int X, int Row, string Name, char Letter)[] Sides =
    [
        (-1, 0, "Left", 'L'),
        (1, 0, "Right", 'R'),
        (0, -1, "Up", 'U'),
        (0, 1, "Down", 'D'),
    ];

    /// <summary>The codes of things that stand still and never make way.</summary>
    static readonly string[] solid =
    [
        TileCodes.BLOCK,
        TileCodes.ANIMATED_BLOCK,
        TileCodes.TRAP,
        TileCodes.TREASURE_CHEST,
        TileCodes.INTERACTABLE_PROP,
        TileCodes.BOSS,
        TileCodes.NPC,
    ];

    readonly MapFile map;
    readonly Rails rails;
    readonly Belts belts;
    readonly bool[,] open;
    readonly int[,] steps;

    /// <summary>The cells on which the hero can stand still, without those whose belts carry him on.</summary>
    readonly HashSet<Vector2Int> restingCells = [];

    public Terrain(MapFile map)
    {
        this.map = map;
        rails = new Rails(map);
        belts = new Belts(map);
        open = new bool[map.Width, map.Height];
        steps = new int[map.Width, map.Height];
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            open[x, row] = map.MarkAt(x, row) is MapMark.None or MapMark.NoDrop;
            steps[x, row] = -1;
        }
        foreach (var thing in map.Things.Where(thing => solid.Contains(thing.Code)))
        foreach (var cell in thing.Cells)
            if (map.Contains(cell.x, cell.y))
                open[cell.x, cell.y] = false;
        if (map.Start is { } start && map.Contains(start.x, start.y))
            CountSteps((start.x, start.y));
        else if (
            map.Things.FirstOrDefault(thing => thing.Code is TileCodes.TOWN_PORTAL or TileCodes.BUILDING_EXIT) is
            { } entrance
        )
            CountSteps((entrance.X, entrance.Row));
    }

    public static string Opposite(string side) =>
        side switch
        {
            "Left" => "Right",
            "Right" => "Left",
            "Up" => "Down",
            _ => "Up",
        };

    public bool IsOpen(int x, int row) => map.Contains(x, row) && open[x, row];

    /// <summary>Whether a way leads the hero to a cell.</summary>
    public bool CanReach(int x, int row) => StepsTo(x, row) >= 0;

    /// <summary>Returns the steps from the place where the hero arrives; -1 if no way leads to the cell.</summary>
    public int StepsTo(int x, int row) => map.Contains(x, row) ? steps[x, row] : -1;

    void CountSteps((int X, int Row) start)
    {
        var next = new Queue<(int X, int Row)>([start]);
        steps[start.X, start.Row] = 0;
        restingCells.Add(new(start.X, start.Row));
        while (next.TryDequeue(out var cell))
        {
            foreach (var side in Sides)
                Reach(cell.X + side.X, cell.Row + side.Row);
            // Where a cart stands, the hero can ride to both ends of its rails.
            if (map.ThingsAt(cell.X, cell.Row).Any(thing => thing.Code == TileCodes.MINECART))
                foreach (var end in rails.LineThrough(new(cell.X, cell.Row)).Where(rails.IsEnd))
                    Reach(end.x, end.y);

            void Reach(int x, int row)
            {
                if (!IsOpen(x, row))
                    return;
                var ride = belts.Ride(new(x, row), IsOpen);
                foreach (var passed in ride)
                    if (steps[passed.x, passed.y] < 0)
                        steps[passed.x, passed.y] = steps[cell.X, cell.Row] + 1;
                if (restingCells.Add(ride[^1]))
                    next.Enqueue((ride[^1].x, ride[^1].y));
            }
        }
    }

    bool IsOpen(Vector2Int cell) => IsOpen(cell.x, cell.y);

    /// <summary>
    /// Returns the cells on which the hero can come to rest, but from which no way leads to the goal.
    /// </summary>
    public IEnumerable<Vector2Int> DeadEnds(Vector2Int goal)
    {
        var before = (
            from cell in restingCells
            from side in Sides
            let beside = new Vector2Int(cell.x + side.X, cell.y + side.Row)
            where IsOpen(beside)
            select (From: cell, To: belts.Ride(beside, IsOpen)[^1])
        ).ToLookup(step => step.To, step => step.From);
        var known = new HashSet<Vector2Int> { goal };
        var next = new Queue<Vector2Int>(known);
        while (next.TryDequeue(out var cell))
            foreach (var from in before[cell].Where(known.Add))
                next.Enqueue(from);
        return restingCells.Except(known);
    }
}
