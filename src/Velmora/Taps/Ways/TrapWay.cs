namespace Velmora.Taps;

/// <summary>
/// Finds a way over traps that strike by the clock. Whoever has watched them knows where they will be out when he gets there:
/// he waits beside them as long as he must, and runs over them unhurt.
/// </summary>
/// <param name="costs">Of each cell; nobody enters those with the cost of a danger, unless it is a trap.</param>
sealed class TrapWay(Location here, float[,] costs, float dangerCost)
{
    /// <summary>In steps and pauses: so far the hero looks ahead.</summary>
    const int Farthest = 60;

    /// <summary>In seconds: so exactly the hero foresees where he will be.</summary>
    public const float Leeway = 0.1f;

    /// <param name="First">Of the steps that lead there.</param>
    /// <param name="Moves">The steps so far. A step onto a trap counts twice: whoever lets something pass steps aside
    /// elsewhere.</param>
    readonly record struct Place(Direction First, int Moves)
    {
        /// <summary>
        /// A way with fewer steps, and one that begins with a step instead of a pause: so everybody sees where the hero is
        /// going.
        /// </summary>
        public bool IsBetterThan(Place other) =>
            Moves < other.Moves || Moves == other.Moves && other.First == Direction.None && First != Direction.None;
    }

    readonly HashSet<Vector2Int> watched = [.. here.Dangers.SelectMany(static danger => danger.Watched)];

    static Player Hero => GameManager.Instance.player;

    /// <summary>Seconds from cell to cell.</summary>
    public static float Pace => Hero.currentMoveTime + Hero.currentDelayNextMove;

    /// <summary>The first step of the way that takes least time.</summary>
    /// <param name="to">Something may stand there.</param>
    /// <param name="straight">The way that he goes already: he keeps to it if it is as good as any.</param>
    /// <returns>None if he has to wait; null if no way is safe.</returns>
    public Direction? FirstStep(Vector2Int from, Vector2Int to, Direction straight)
    {
        Direction[] ways = [straight, Direction.Up, Direction.Down, Direction.Left, Direction.Right, Direction.None];
        Dictionary<Vector2Int, Place> reached = new() { [from] = new(Direction.None, Moves: 0) };
        var time = Hero.isMoving ? Pace : 0;
        for (var step = 0; step < Farthest && reached.Count > 0; step++, time += Pace)
        {
            var next = new Dictionary<Vector2Int, Place>();
            foreach (var (cell, place) in reached)
            foreach (var way in ways)
            {
                var ahead = cell + way;
                var trap = here.TrapAt(ahead);
                // Nobody rests on a trap, nor where somebody shoots.
                if (
                    way == Direction.None && (trap is not null || watched.Contains(ahead))
                    || ahead != to && !MayEnter(ahead, isTrap: trap is not null)
                    // What flies by is gone a step later.
                    || step == 0 && here.IsThreatened(ahead)
                    || trap?.WillHurt(time - Leeway, time + Pace + Leeway) == true
                )
                    continue;
                var moves =
                    way == Direction.None ? 0
                    : trap is null ? 1
                    : 2;
                var found = new Place(step == 0 ? way : place.First, place.Moves + moves);
                if (!next.TryGetValue(ahead, out var other) || found.IsBetterThan(other))
                    next[ahead] = found;
            }
            if (next.TryGetValue(to, out var end))
                return end.First;
            reached = next;
        }
        return null;
    }

    bool MayEnter(Vector2Int cell, bool isTrap) =>
        here.Grid.CanMove(cell)
        && costs[cell.x, cell.y] is not Location.Impassable and var cost
        && (isTrap || cost < dangerCost);
}
