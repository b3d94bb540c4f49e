using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Finds the next step to a place: the shortest way on which nothing bites, or a moment to wait for it.</summary>
/// <param name="place">The cell to which he is sent.</param>
/// <param name="foe">The enemy that he is to fight there.</param>
sealed class Route(Location here, Vector2Int place, Enemy? foe)
{
    /// <summary>The end of a way.</summary>
    /// <param name="Nearest">The nearest one of all its cells.</param>
    /// <param name="Sides">The sides from which he may go up to it, each with the steps that a better one is worth; empty if
    /// each is right.</param>
    public readonly record struct Target(
        Vector2Int Nearest,
        Vector2Int[] Cells,
        IEnumerable<(Direction Side, int Steps)> Sides
    )
    {
        public static Target Spot(Vector2Int cell) => new(cell, [cell], []);
    }

    /// <summary>The price of a danger: the hero rather goes so many cells more than through it.</summary>
    const float DangerCost = 20;

    /// <summary>
    /// Of two ways as long he takes the one on which he needn't wait for a shot to pass, and comes into nobody's sights.
    /// </summary>
    const float WaitCost = 0.1f;
    const float SeenCost = 0.01f;

    /// <summary>The price of a line of fire for whoever follows an enemy, and hasn't chosen the way.</summary>
    const float FollowedCost = 0.5f;

    /// <summary>The price of a cell beside his enemy at which somebody else aims.</summary>
    const float AimedAtCost = 3;

    /// <summary>
    /// A way round may be so many cells longer than the straight one. Else the hero waits for the straight one, but no longer
    /// than this.
    /// </summary>
    const int Detour = 4;
    const float DetourSeconds = 3;

    readonly List<Vector2Int> closed = here.ClosedCells;
    readonly List<Vector2Int> path = [];

    /// <summary>Since then the hero waits for the straight way.</summary>
    double? held;

    /// <summary>The next step is timed so that no trap will strike.</summary>
    public bool IsTimed { get; set; }

    static double Now => Game.Current.Time.Game.Now;

    /// <summary>The whole way, once all that threatens now is over.</summary>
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

        // Not over the back of the bench on which he stands.
        bool MayLeave(Direction way) => here.Grid.FloorAt<Seating>(cell)?.Refuses(way, leaves: true) != true;

        float Price(Vector2Int part) => costs[part.x, part.y];
    }

    /// <summary>A short way is threatened just now, and the one round that is much longer: nobody has meant that.</summary>
    bool IsRoundabout(Vector2Int cell, Vector2Int end, int cells)
    {
        var costs = Costs(isStruck: false, isLater: true);
        costs[end.x, end.y] = Location.PlainCost;
        List<Vector2Int> later = [];
        new PathFinder(costs).Find(cell, end, later);
        return later.Count > 0 && cells > later.Count + Detour;
    }

    /// <summary>Along the shortest way, and past whatever bites there.</summary>
    /// <returns>None when he has to wait; null when he can't get there.</returns>
    public Direction? Step(Vector2Int cell, Target target, Direction straight)
    {
        var goal = target.Nearest;
        var mustLeave = !here.IsCalm && here.MustBeLeft(cell);
        var costs = Costs(isStruck: mustLeave);
        var finder = new PathFinder(costs);
        Find(costs, cell, target);
        if (path is [.., var last] && IsRoundabout(cell, last, path.Count))
        {
            held ??= Now;
            if (here.IsQuiet(cell))
                return Now < held + DetourSeconds ? Direction.None : null;
            var (roundabout, quiet) = (
                path.ToArray(),
                Footing.FreeNear(cell, here, here.CellsInReach.FindAll(here.IsQuiet))
            );
            finder.Find(cell, quiet, path);
            // Where there is no quiet place, the long way is better than to stand under fire.
            if (path.Count == 0)
                path.AddRange(roundabout);
            else
                goal = quiet;
        }
        else
            held = null;
        if (path is not [var first, ..])
            return null;

        IsTimed = false;
        if (
            !here.IsCalm
            && (path.Prepend(cell).Any(part => here.TrapAt(part) is not null) || here.HasWitheringTraps)
            && new TrapWay(here, Costs(isStruck: false), DangerCost).FirstStep(cell, path[^1], straight) is { } safe
        )
        {
            IsTimed = true;
            return safe;
        }

        var (cost, end, ahead) = (Cost(path), path[^1], cell + straight);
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
        return OrAside((first.Centre - cell.Centre).ToDirection());

        // Nobody runs along a line of fire, or into the next one, when he can let the shot pass beside it.
        Direction OrAside(Direction way) =>
            mustLeave && here.IsThreatened(cell + way)
                ? Direction
                    .Sides.Where(side => IsFree(cell + side))
                    .DefaultIfEmpty(way)
                    .MinBy(side => Vector2.Distance((cell + side).Centre, goal.Centre))
                : way;

        bool IsFree(Vector2Int next) =>
            here.Grid.AboveFloorIsTotallyEmpty(next)
            && !closed.Contains(next)
            && here.TrapAt(next) is null
            && !here.IsThreatened(next);

        float Cost(List<Vector2Int> way) => way.Sum(part => costs[part.x, part.y]);
    }

    /// <param name="isStruck">A blow is about to fall on the hero: then even shots that only fly by count as dangers.</param>
    /// <param name="isLater">The costs are those after all that threatens now is over.</param>
    float[,] Costs(bool isStruck, bool isLater = false)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var cell in closed)
            costs[cell.x, cell.y] = Location.Impassable;
        foreach (var passerby in here.Passersby)
            costs[passerby.currentPosIndex.x, passerby.currentPosIndex.y] = DangerCost;
        if (here.IsCalm)
            return costs;
        foreach (var danger in here.Dangers)
        {
            foreach (var cell in isLater ? [] : danger.Threatened)
                if (isStruck || !danger.FliesBy)
                    Avoid(cell);
                else
                    Shun(cell, WaitCost);
            foreach (var cell in danger.Watched)
                Shun(
                    cell,
                    foe is null ? SeenCost
                        : foe != danger && cell.IsBeside(place) ? AimedAtCost
                        : foe.Walks ? FollowedCost
                        : SeenCost
                );
            // Withered thorns still lie about, but on no cell.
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
