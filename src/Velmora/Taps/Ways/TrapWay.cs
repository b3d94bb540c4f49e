using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// Finds a way over traps that strike at regular times. The hero waits beside them for as long as he must, and runs
/// over them unhurt.
/// </summary>
/// <param name="costs">
/// The cost of each cell. The hero doesn't enter cells that cost as much as a danger, unless they are traps.
/// </param>
/// <param name="foe">The enemy that the hero shall fight at the end of the way; null if there is none.</param>
sealed class TrapWay(Location here, float[,] costs, float dangerCost, Enemy? foe)
{
    /// <summary>The number of steps and pauses that the hero looks ahead.</summary>
    const int Farthest = 60;

    /// <summary>The error, in seconds, with which the hero foresees where he will be.</summary>
    public const float Leeway = 0.1f;

    /// <param name="First">The first step of the way to this cell.</param>
    /// <param name="Moves">
    /// The number of steps so far. A step onto a trap counts twice, so that the hero lets shots pass elsewhere.
    /// </param>
    readonly record struct Place(Direction First, int Moves)
    {
        /// <summary>
        /// Whether this way is better than another one to the same cell. It has fewer steps, or begins with a step
        /// instead of a pause, so that the player sees where the hero is going.
        /// </summary>
        public bool IsBetterThan(Place other) =>
            Moves < other.Moves || Moves == other.Moves && other.First == Direction.None && First != Direction.None;
    }

    readonly HashSet<Vector2Int> watched = [.. here.Dangers.SelectMany(static danger => danger.Watched)];

    static Player Hero => GameManager.Instance.player;

    /// <summary>Seconds that the hero needs from one cell to the next.</summary>
    public static float Pace => Hero.currentMoveTime + Hero.currentDelayNextMove;

    /// <summary>Returns the first step of the fastest way.</summary>
    /// <param name="to">The goal, which may be taken by a thing.</param>
    /// <param name="straight">The hero's present direction. He keeps it if it is as good as any other.</param>
    /// <returns>None if the hero has to wait; null if no way is safe.</returns>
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
                // The hero doesn't wait on a trap, or where an enemy aims.
                if (
                    way == Direction.None && (trap is not null || watched.Contains(ahead))
                    || ahead != to && !MayEnter(ahead, isTrap: trap is not null)
                    // A shot that flies by matters only for the first step.
                    || step == 0 && here.IsThreatened(ahead, foe)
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
