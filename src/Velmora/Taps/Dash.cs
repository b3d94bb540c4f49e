namespace Velmora.Taps;

/// <summary>
/// Over spikes, and along a line of fire, he runs without a stop, to the next shelter. He does so by himself where he sees that
/// nothing will strike him. Else the player says when: a tap from afar leads to the edge, and one from there across. Whoever
/// holds the mouse's key, or races, says so all the time.
/// </summary>
sealed class Dash(Location here)
{
    /// <summary>So many cells of a line of fire he crosses by himself as soon as the shot has passed.</summary>
    const int Crossed = 2;

    /// <summary>Whoever is sent from there, in cells, has chosen the moment.</summary>
    const int Near = 2;

    /// <summary>A press that comes a little early counts.</summary>
    public const float EarlySeconds = 0.6f;

    readonly Vector2Int begin = Hero.currentPosIndex;
    readonly List<Vector2Int> path = [];
    HashSet<Vector2Int> exposed = [];
    Vector2Int? shelter;
    double? early;

    /// <summary>He stands at the edge, and waits for one more word: then he will run there.</summary>
    public Direction Offered { get; private set; } = Direction.None;

    /// <summary>He was told to run, and would have come to harm.</summary>
    public bool IsTooEarly { get; private set; }

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    bool IsUrged => Errands.Instance.IsHeld || here.HitsCostTime;

    /// <summary>He stops for nothing.</summary>
    public bool IsOn(Vector2Int cell)
    {
        if (cell == shelter)
            shelter = null;
        return shelter is not null;
    }

    /// <summary>The last cell before it; null if he needn't run.</summary>
    /// <param name="route">From the cell after his.</param>
    public Vector2Int? Edge(Vector2Int cell, List<Vector2Int> route)
    {
        exposed = here.ExposedCells;
        if (exposed.Contains(cell))
            return route.Count > 0 ? cell : null;
        for (var (i, edge) = (0, cell); i < route.Count; edge = route[i++])
        {
            var run = route.Skip(i).TakeWhile(exposed.Contains).ToList();
            if (run.Count > Crossed || run.Exists(part => here.TrapAt(part) is not null))
                return edge;
            i += Math.Max(run.Count - 1, 0);
        }
        return null;
    }

    /// <summary>From there.</summary>
    /// <returns>None while he waits for a moment; null if he isn't told, or it would be folly.</returns>
    public Direction? Start(Vector2Int cell, List<Vector2Int> route)
    {
        var run = route[..Math.Min(route.TakeWhile(exposed.Contains).Count() + 1, route.Count)];
        var isNear = Math.Abs(cell.x - begin.x) + Math.Abs(cell.y - begin.y) <= Near;
        if (exposed.Contains(cell) || IsFree(run) && (isNear || IsUrged || IsForeseen(run)))
        {
            shelter = run[^1];
            return Step(cell);
        }
        early ??= Now;
        if (IsUrged || isNear && Now < early + EarlySeconds)
            return Direction.None;
        (Offered, IsTooEarly) = ((route[0].Centre - cell.Centre).ToDirection(), isNear);
        return null;
    }

    /// <summary>Spikes keep their beat. When somebody shoots next the player may guess.</summary>
    bool IsForeseen(List<Vector2Int> run) =>
        run.Count(part => exposed.Contains(part) && here.TrapAt(part) is null) <= Crossed;

    bool IsFree(List<Vector2Int> run)
    {
        var time = Hero.isMoving ? TrapWay.Pace : 0;
        foreach (var part in run)
        {
            if (here.WillStrike(part, time - TrapWay.Leeway, time + TrapWay.Pace + TrapWay.Leeway))
                return false;
            time += TrapWay.Pace;
        }
        return true;
    }

    /// <summary>Straight on, whatever comes.</summary>
    public Direction? Step(Vector2Int cell)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var closed in here.ClosedCells)
            costs[closed.x, closed.y] = closed == shelter ? Location.PlainCost : Location.Impassable;
        new PathFinder(costs).Find(cell, shelter!.Value, path);
        return path is [var next, ..] ? (next.Centre - cell.Centre).ToDirection() : null;
    }
}
