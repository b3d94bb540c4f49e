using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Makes the hero run over spikes, and through or along lines of fire, without a stop, to the next shelter. When he
/// leaves the last one is decided with <see cref="Patience"/>.
/// </summary>
/// <param name="foe">
/// The enemy to which the hero is sent. Its own shots don't count, because he has to face them anyway.
/// </param>
sealed class Dash(Location here, Enemy? foe)
{
    /// <summary>
    /// The widest line of fire, in cells, that the hero crosses by himself as soon as the shot has passed.
    /// </summary>
    const int Crossed = 2;

    /// <summary>Seconds for which a hero who is told to go may still wait for a free moment.</summary>
    static readonly float[] soon = [0.1f, 0.2f, 0.3f, 0.4f, 0.5f];

    readonly List<Vector2Int> path = [];
    HashSet<Vector2Int> exposed = [];

    /// <summary>Cells at which living enemies aim.</summary>
    HashSet<Vector2Int> watched = [];
    Vector2Int? shelter;

    /// <summary>Whether the next run leads over spikes, or further than across a line of fire.</summary>
    bool isLong;

    static Player Hero => GameManager.Instance.player;

    IEnumerable<EnemyShooter> Shooters => here.Dangers.OfType<EnemyShooter>().Where(shooter => shooter != foe);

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
    public Vector2Int? Edge(Vector2Int cell, List<Vector2Int> route)
    {
        exposed = here.ExposedCells;
        if (exposed.Contains(cell))
            return route.Count > 0 ? cell : null;
        watched = [.. Shooters.SelectMany(static shooter => shooter.Watched)];
        var edge = cell;
        for (var i = 0; i < route.Count; i++)
        {
            var run = route.Skip(i).TakeWhile(IsOpen).ToList();
            isLong = run.Count > Crossed || run.Exists(part => here.TrapAt(part) is not null);
            if (run.Exists(exposed.Contains))
                return watched.Contains(edge)
                    ? Footing.FreeNear(edge, here, here.CellsInReach.FindAll(here.IsQuiet))
                    : edge;
            // The search goes on behind this run.
            i += Math.Max(run.Count - 1, 0);
            edge = route[i];
        }
        return null;
    }

    /// <summary>Returns the first step from the edge; None while the hero waits for the right moment.</summary>
    public Direction? Start(Vector2Int cell, List<Vector2Int> route, Patience patience)
    {
        var run = ToShelter(cell, route[..Math.Min(route.TakeWhile(IsOpen).Count() + 1, route.Count)]);
        if (!exposed.Contains(cell) && !IsMoment())
            return Direction.None;
        shelter = run[^1];
        return Step(cell);

        bool IsMoment()
        {
            // Players who choose the moment are a little early at times, and run through gaps that the hero wouldn't
            // trust.
            if (patience.IsTold(cell))
                return IsFree(after: 0, caution: 0) || !soon.Any(later => IsFree(later, caution: 0));
            if (!patience.Asks && IsFree(after: 0, TrapWay.Leeway))
                return true;
            patience.Stop(isLong && !patience.IsSentOn(cell));
            return false;
        }

        bool IsFree(float after, float caution) =>
            !Visits(cell, run)
                .Any(visit => WillBeShotAt(visit.Cell, after + visit.From - caution, after + visit.To + caution));
    }

    /// <summary>Returns when the hero will be on each cell of a run, in seconds from now.</summary>
    static IEnumerable<(Vector2Int Cell, float From, float To)> Visits(Vector2Int cell, List<Vector2Int> run)
    {
        var before = cell - Hero.lastDirection;
        var from = Hero.isMoving ? SecondsOn(run[0]) : 0;
        for (var i = 0; i < run.Count; i++)
        {
            before = i == 0 ? cell : run[i - 1];
            var to = from + (i + 1 < run.Count ? SecondsOn(run[i + 1]) : TrapWay.Pace);
            yield return (run[i], from - Projectile.CellSeconds, to);
            from = to;
        }

        // Only straight on does the hero pause between two steps.
        float SecondsOn(Vector2Int next) =>
            before.x != next.x && before.y != next.y ? Hero.currentMoveTime : TrapWay.Pace;
    }

    /// <summary>
    /// Returns the part of the way that the hero can run before the next shot. Along a line of fire it may end in a
    /// niche.
    /// </summary>
    List<Vector2Int> ToShelter(Vector2Int cell, List<Vector2Int> run)
    {
        var known = ShelterAround(cell);
        var best = run;
        var passed = 0;
        foreach (var (part, from, to) in Visits(cell, run))
        {
            passed++;
            if (best != run && WillBeShotAt(part, from - TrapWay.Leeway, to + TrapWay.Leeway))
                return best;
            foreach (var way in Direction.Sides)
                if (
                    part + way is var niche
                    && !run.Contains(niche)
                    && !known.Contains(niche)
                    && !IsOpen(niche)
                    && here.Grid.AboveFloorIsTotallyEmpty(niche)
                )
                    best = [.. run[..passed], niche];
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

    /// <summary>Whether anything can hit the cell in that time, also a shot that nobody has fired yet.</summary>
    bool WillBeShotAt(Vector2Int cell, float from, float to) =>
        here.WillStrike(cell, from, to)
        || here.Dangers.OfType<TrapArrowShooter>().Any(trap => trap.WillShoot(cell, from, to))
        || Shooters.Any(shooter => shooter.CanShoot(cell, to));

    /// <summary>Returns the next step of the hero's run, which no danger stops.</summary>
    public Direction? Step(Vector2Int cell)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var closed in here.ClosedCells)
            costs[closed.x, closed.y] = closed == shelter ? Location.PlainCost : Location.Impassable;
        new PathFinder(costs).Find(cell, shelter!.Value, path);
        return path is [var next, ..] ? cell.DirectionTo(next) : null;
    }
}
