using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Over spikes, and along a line of fire, he runs without a stop, to the next shelter. He does so by himself where he sees that
/// nothing will strike him. Else the player says when: a tap from afar leads to the edge, and one from there across. Whoever
/// holds the mouse's key, or races, says so all the time.
/// </summary>
sealed class Dash(Location here)
{
    /// <summary>In cells: a line of fire that is no wider the hero crosses by himself as soon as the shot has passed.</summary>
    const int Crossed = 2;

    /// <summary>Whoever is sent from there, in cells, has chosen the moment.</summary>
    const int Near = 3;

    /// <summary>A press that comes a little early counts.</summary>
    const float EarlySeconds = 0.6f;

    readonly Vector2Int begin = Hero.currentPosIndex;
    readonly List<Vector2Int> path = [];
    HashSet<Vector2Int> exposed = [];

    /// <summary>Cells at which living shooters look. They shoot when they like.</summary>
    HashSet<Vector2Int> watched = [];
    Vector2Int? shelter;
    double? early;

    /// <summary>The way in which the hero will run as soon as the player says so. Until then he stands at the edge.</summary>
    public Direction Offered { get; private set; } = Direction.None;

    /// <summary>The player has said so, but the hero would have come to harm.</summary>
    public bool IsTooEarly { get; private set; }

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    bool IsUrged => Errands.Instance.IsHeld || here.HitsCostTime;

    /// <summary>A cell on which nobody rests.</summary>
    bool IsOpen(Vector2Int cell) => exposed.Contains(cell) || watched.Contains(cell);

    /// <summary>The hero is running, and stops for nothing.</summary>
    public bool IsOn(Vector2Int cell)
    {
        if (cell == shelter)
            shelter = null;
        return shelter is not null;
    }

    /// <summary>The last cell before spikes or a line of fire where he can wait; null if he needn't run.</summary>
    /// <param name="route">The whole way, from the cell after his.</param>
    /// <param name="foe">The enemy to which he is sent: he comes into its sights anyway.</param>
    public Vector2Int? Edge(Vector2Int cell, List<Vector2Int> route, Enemy? foe)
    {
        exposed = here.ExposedCells;
        if (exposed.Contains(cell))
            return route.Count > 0 ? cell : null;
        watched =
        [
            .. here
                .Dangers.OfType<EnemyShooter>()
                .Where(shooter => shooter != foe)
                .SelectMany(static shooter => shooter.Watched),
        ];
        for (var (i, edge) = (0, cell); i < route.Count; edge = route[i++])
        {
            var run = route.Skip(i).TakeWhile(IsOpen).ToList();
            if (
                run.Count > Crossed && run.Exists(exposed.Contains)
                || run.Exists(part => here.TrapAt(part) is not null)
            )
                return watched.Contains(edge)
                    ? Footing.FreeNear(edge, here, here.CellsInReach.FindAll(here.IsQuiet))
                    : edge;
            i += Math.Max(run.Count - 1, 0);
        }
        return null;
    }

    /// <summary>The first step from the edge.</summary>
    /// <returns>None while he waits for a moment; null if he isn't told, or it would be folly.</returns>
    public Direction? Start(Vector2Int cell, List<Vector2Int> route)
    {
        var whole = route[..Math.Min(route.TakeWhile(IsOpen).Count() + 1, route.Count)];
        var run = ToShelter(cell, whole);
        var isNear = Math.Abs(cell.x - begin.x) + Math.Abs(cell.y - begin.y) <= Near;
        if (exposed.Contains(cell) || IsFree(run) && (isNear || IsUrged || IsForeseen(whole)))
        {
            shelter = run[^1];
            return Step(cell);
        }
        early ??= Now;
        // As long as all spikes are down nobody would see why he asks: he does when the first tips show.
        if (IsUrged || isNear && Now < early + EarlySeconds || !whole.Exists(here.IsAimedAt))
            return Direction.None;
        (Offered, IsTooEarly) = ((route[0].Centre - cell.Centre).ToDirection(), isNear);
        return null;
    }

    /// <summary>Beside a long line of fire there are niches: he runs as far as he can before the next shot.</summary>
    List<Vector2Int> ToShelter(Vector2Int cell, List<Vector2Int> run)
    {
        var (known, best, time) = (ShelterAround(cell), run, TrapWay.Pace);
        for (var i = 0; i < run.Count; i++, time += TrapWay.Pace)
        {
            if (best != run && WillBeShotAt(run[i], time))
                return best;
            foreach (var way in Direction.Sides)
                if (
                    run[i] + way is var niche
                    && !run.Contains(niche)
                    && !known.Contains(niche)
                    && !IsOpen(niche)
                    && here.Grid.AboveFloorIsTotallyEmpty(niche)
                )
                    best = [.. run[..(i + 1)], niche];
        }
        return run;
    }

    /// <summary>All cells of the niche in which he stands.</summary>
    List<Vector2Int> ShelterAround(Vector2Int cell)
    {
        List<Vector2Int> known = [cell];
        for (var i = 0; i < known.Count; i++)
            foreach (var way in Direction.Sides)
                if (
                    known[i] + way is var next
                    && !IsOpen(next)
                    && here.Grid.AboveFloorIsEmpty(next)
                    && !known.Contains(next)
                )
                    known.Add(next);
        return known;
    }

    bool WillBeShotAt(Vector2Int cell, float time)
    {
        var (from, to) = (time - TrapWay.Pace - TrapWay.Leeway, time + TrapWay.Pace);
        return here.WillStrike(cell, from, to)
            || here.Dangers.OfType<TrapArrowShooter>().Any(trap => trap.WillShoot(cell, from, to));
    }

    /// <summary>Spikes keep their beat. When somebody shoots next the player may guess.</summary>
    bool IsForeseen(List<Vector2Int> run) => run.Count(part => IsOpen(part) && here.TrapAt(part) is null) <= Crossed;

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
