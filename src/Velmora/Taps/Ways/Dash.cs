using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Makes the hero run over spikes and along lines of fire, without a stop, to the next shelter. He starts by himself if
/// he can see that nothing will hit him. Otherwise he waits at the edge until the player taps again from nearby, and
/// then runs at the first free moment. A mouse button that stays down, and a race, tell him to run all the time.
/// </summary>
sealed class Dash(Location here)
{
    /// <summary>
    /// The widest line of fire, in cells, that the hero crosses by himself as soon as the shot has passed.
    /// </summary>
    const int Crossed = 2;

    /// <summary>
    /// If the hero is sent from within this many cells of the edge, the player has chosen the moment to run.
    /// </summary>
    const int Near = 3;

    /// <summary>Seconds for which the player's command to run holds, if it comes when the hero would be hurt.</summary>
    const float CommandSeconds = 6;

    readonly Vector2Int begin = Hero.currentPosIndex;
    readonly List<Vector2Int> path = [];
    HashSet<Vector2Int> exposed = [];

    /// <summary>Cells at which living enemies aim. They shoot at irregular times.</summary>
    HashSet<Vector2Int> watched = [];
    Vector2Int? shelter;

    /// <summary>When the hero first reached the edge and couldn't run at once.</summary>
    double? waitsSince;

    /// <summary>
    /// The direction in which the hero will run as soon as the player tells him; None if he doesn't wait at an edge.
    /// </summary>
    public Direction Offered { get; private set; } = Direction.None;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    bool IsUrged => Errands.Instance.IsHeld || here.HitsCostTime;

    /// <summary>Whether the cell is one on which the hero mustn't stop.</summary>
    bool IsOpen(Vector2Int cell) => exposed.Contains(cell) || watched.Contains(cell);

    /// <summary>Whether the hero is running to a shelter and hasn't reached it yet.</summary>
    public bool IsOn(Vector2Int cell)
    {
        if (cell == shelter)
            shelter = null;
        return shelter is not null;
    }

    /// <summary>
    /// Returns the last cell before spikes or a line of fire where the hero can wait; null if he doesn't have to run.
    /// </summary>
    /// <param name="route">The whole way, without the hero's own cell.</param>
    /// <param name="foe">
    /// The enemy to which the hero is sent. Its own shots don't count, because he has to face them anyway.
    /// </param>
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
        var edge = cell;
        for (var i = 0; i < route.Count; i++)
        {
            var run = route.Skip(i).TakeWhile(IsOpen).ToList();
            if (
                run.Count > Crossed && run.Exists(exposed.Contains)
                || run.Exists(part => here.TrapAt(part) is not null)
            )
                return watched.Contains(edge)
                    ? Footing.FreeNear(edge, here, here.CellsInReach.FindAll(here.IsQuiet))
                    : edge;
            // The search goes on behind this run.
            i += Math.Max(run.Count - 1, 0);
            edge = route[i];
        }
        return null;
    }

    /// <summary>Returns the first step from the edge.</summary>
    /// <returns>
    /// None while the hero waits for the right moment; null if he needs the player's command, or would be hurt.
    /// </returns>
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
        waitsSince ??= Now;
        // The hero asks for the command only when the first spikes show, so that the player sees why.
        if (IsUrged || isNear && Now < waitsSince + CommandSeconds || !whole.Exists(here.IsAimedAt))
            return Direction.None;
        Offered = (route[0].Centre - cell.Centre).ToDirection();
        return null;
    }

    /// <summary>
    /// Returns the part of the way that the hero can run before the next shot. Along a line of fire it may end in a
    /// niche.
    /// </summary>
    List<Vector2Int> ToShelter(Vector2Int cell, List<Vector2Int> run)
    {
        var known = ShelterAround(cell);
        var best = run;
        var time = TrapWay.Pace;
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

    /// <summary>Returns all cells of the niche in which the hero stands.</summary>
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
        var from = time - TrapWay.Pace - TrapWay.Leeway;
        var to = time + TrapWay.Pace;
        return here.WillStrike(cell, from, to)
            || here.Dangers.OfType<TrapArrowShooter>().Any(trap => trap.WillShoot(cell, from, to));
    }

    /// <summary>
    /// Whether the hero can foresee all dangers on the way. Spikes have a regular beat, but shots come at irregular
    /// times.
    /// </summary>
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

    /// <summary>Returns the next step of the hero's run, which no danger stops.</summary>
    public Direction? Step(Vector2Int cell)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var closed in here.ClosedCells)
            costs[closed.x, closed.y] = closed == shelter ? Location.PlainCost : Location.Impassable;
        new PathFinder(costs).Find(cell, shelter!.Value, path);
        return path is [var next, ..] ? (next.Centre - cell.Centre).ToDirection() : null;
    }
}
