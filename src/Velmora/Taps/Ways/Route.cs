using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Finds the next step on the shortest safe way to a place, or tells the hero to wait for a better moment.
/// </summary>
/// <param name="foe">The enemy that the hero shall fight there; null if there is none.</param>
sealed class Route(Location here, Enemy? foe)
{
    /// <summary>The end of a way, which may have several cells.</summary>
    /// <param name="Nearest">The nearest of its cells.</param>
    /// <param name="Sides">
    /// The sides from which the hero may go there, each with the steps that a better side is worth. If all sides are
    /// equal, there are none.
    /// </param>
    public readonly record struct Target(
        Vector2Int Nearest,
        Vector2Int[] Cells,
        IEnumerable<(Direction Side, int Steps)> Sides
    )
    {
        public static Target Spot(Vector2Int cell) => new(cell, [cell], []);
    }

    /// <summary>The cost of a dangerous cell: the hero makes a detour of up to this many cells around it.</summary>
    const float DangerCost = 20;

    /// <summary>
    /// Small costs that decide between two ways of the same length. The hero takes the one on which no shot has to pass
    /// first and no enemy aims at him.
    /// </summary>
    const float WaitCost = 0.1f;
    const float SeenCost = 0.01f;

    /// <summary>
    /// The cost of a cell at which an enemy aims, for a hero who isn't sent to fight. So he goes beside a long line of
    /// fire, though that is two cells longer, and crosses a line where he has to.
    /// </summary>
    const float AimedAtCost = 0.5f;

    /// <summary>
    /// The number of cells by which a detour may be longer than the direct way. Otherwise the hero waits until the
    /// direct way is free, but at most for this many seconds: then the detour is better than none.
    /// </summary>
    const int Detour = 2;
    const float DetourSeconds = 3;

    readonly List<Vector2Int> closed = here.ClosedCells;
    readonly List<Vector2Int> path = [];

    /// <summary>The time since which the hero has waited for the direct way; null if he doesn't wait.</summary>
    double? held;

    /// <summary>Whether the next step is timed so that no trap will hit the hero.</summary>
    public bool IsTimed { get; set; }

    static double Now => Game.Current.Time.Game.Now;

    /// <summary>Returns the whole way, as it will be when the present dangers are over.</summary>
    public List<Vector2Int> Find(Vector2Int cell, Target target)
    {
        Find(Costs(isStruck: false, isLater: true), cell, target);
        return path;
    }

    void Find(float[,] costs, Vector2Int cell, Target target)
    {
        var finder = new PathFinder(costs);
        path.Clear();
        var least = float.PositiveInfinity;
        List<Vector2Int> way = [];
        foreach (var (side, steps) in target.Sides)
        {
            way.Clear();
            if (cell != target.Nearest + side)
                finder.Find(cell, target.Nearest + side, way, MayLeave);
            if (cell != target.Nearest + side && way.Count == 0 || way.Sum(Price) + steps >= least)
                continue;
            least = way.Sum(Price) + steps;
            path.Clear();
            path.AddRange(way);
        }
        if (path.Count > 0)
            return;
        foreach (var side in target.Cells)
            costs[side.x, side.y] = Location.PlainCost;
        finder.Find(cell, target.Nearest, path, MayLeave);

        // The hero can't leave a bench over its back.
        bool MayLeave(Direction way) => here.Grid.FloorAt<Seating>(cell)?.Refuses(way, leaves: true) != true;

        float Price(Vector2Int part) => costs[part.x, part.y];
    }

    /// <summary>
    /// Whether a way is a long detour around a short way that is dangerous only at the moment. Players don't expect the
    /// hero to take it.
    /// </summary>
    bool IsRoundabout(Vector2Int cell, Vector2Int end, int cells)
    {
        var costs = Costs(isStruck: false, isLater: true);
        costs[end.x, end.y] = Location.PlainCost;
        List<Vector2Int> later = [];
        new PathFinder(costs).Find(cell, end, later);
        return later.Count > 0 && cells > later.Count + Detour;
    }

    /// <summary>Returns the next step along the shortest way around all dangers.</summary>
    /// <returns>None if the hero has to wait; null if he can't get there.</returns>
    public Direction? Step(Vector2Int cell, Target target, Direction straight)
    {
        var goal = target.Nearest;
        var mustLeave = !here.IsCalm && here.MustBeLeft(cell, foe);
        var costs = Costs(isStruck: mustLeave);
        var finder = new PathFinder(costs);
        Find(costs, cell, target);
        if (path is not [.., var last] || !IsRoundabout(cell, last, path.Count))
            held = null;
        else if (Now < (held ??= Now) + DetourSeconds)
        {
            if (here.IsQuiet(cell))
                return Direction.None;
            var roundabout = path.ToArray();
            var quiet = Footing.FreeNear(cell, here, here.CellsInReach.FindAll(here.IsQuiet));
            finder.Find(cell, quiet, path);
            // If no safe place can be reached, the detour is better than to stand under fire.
            if (path.Count == 0)
                path.AddRange(roundabout);
            else
                goal = quiet;
        }
        if (path is not [var first, ..])
            return null;

        IsTimed = false;
        if (
            !here.IsCalm
            && (path.Prepend(cell).Any(part => here.TrapAt(part) is not null) || here.HasWitheringTraps)
            && new TrapWay(here, Costs(isStruck: false), DangerCost, foe).FirstStep(cell, path[^1], straight)
                is { } safe
        )
        {
            IsTimed = true;
            return safe;
        }

        var cost = Cost(path);
        var end = path[^1];
        var ahead = cell + straight;
        if (
            straight != Direction.None
            && here.Grid.CanMove(ahead)
            && costs[ahead.x, ahead.y] is not Location.Impassable and var next
        )
        {
            finder.Find(ahead, end, path);
            if ((ahead == end || path.Count > 0) && next + Cost(path) < cost + SeenCost / 2)
                return OrAside(straight);
        }
        return OrAside(cell.DirectionTo(first));

        // If the next cell is under fire, the hero steps aside and lets the shot pass.
        Direction OrAside(Direction way) =>
            mustLeave && here.IsThreatened(cell + way, foe)
                ? Direction
                    .Sides.Where(side => IsFree(cell + side))
                    .DefaultIfEmpty(way)
                    .MinBy(side => Vector2.Distance((cell + side).Centre, goal.Centre))
                : way;

        bool IsFree(Vector2Int next) =>
            here.Grid.AboveFloorIsTotallyEmpty(next)
            && !closed.Contains(next)
            && here.TrapAt(next) is null
            && !here.IsThreatened(next, foe);

        float Cost(List<Vector2Int> way) => way.Sum(part => costs[part.x, part.y]);
    }

    /// <param name="isStruck">
    /// Whether a blow is about to fall on the hero. In that case shots that only fly by count as dangers, too.
    /// </param>
    /// <param name="isLater">Whether to return the costs as they will be when the present dangers are over.</param>
    float[,] Costs(bool isStruck, bool isLater = false)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var cell in closed)
            costs[cell.x, cell.y] = Location.Impassable;
        foreach (var passerby in here.Passersby)
            costs[passerby.currentPosIndex.x, passerby.currentPosIndex.y] = DangerCost;
        if (here.IsCalm)
            return costs;
        foreach (var danger in isLater ? [] : here.DangersOnTheWayTo(foe))
        foreach (var cell in danger.Threatened)
            if (isStruck || !danger.FliesBy)
                Avoid(cell);
            else
                Shun(cell, WaitCost);
        foreach (var danger in here.Dangers)
        {
            // In a fight the hero takes the shortest way, but of two equal ones the safer one.
            foreach (var cell in foe is null || isLater ? danger.Watched : danger.Watched.Concat(danger.Threatened))
                Shun(cell, foe is null && danger is Enemy ? AimedAtCost : SeenCost);
            // Withered thorns still exist, but no longer on their cell of the grid.
            if (danger is Enemy enemy && !(isLater && enemy.Walks))
                Avoid(enemy.currentPosIndex);
            else if (danger is FloorTrap trap && here.TrapAt(trap.currentPosIndex) == trap)
                Avoid(trap.currentPosIndex);
        }
        return costs;

        void Shun(Vector2Int cell, float cost)
        {
            if (here.Grid.CanMove(cell) && costs[cell.x, cell.y] is >= Location.PlainCost and < 2 * Location.PlainCost)
                costs[cell.x, cell.y] += cost;
        }

        void Avoid(Vector2Int cell)
        {
            if (here.Grid.CanMove(cell) && costs[cell.x, cell.y] != Location.Impassable)
                costs[cell.x, cell.y] = DangerCost;
        }
    }
}
