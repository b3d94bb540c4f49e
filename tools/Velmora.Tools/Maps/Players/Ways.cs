using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// Finds the shortest way for a simulated player, in space and time: he can wait for a trap with a regular beat to let
/// him pass.
/// </summary>
sealed class Ways
{
    /// <summary>Looks that one step takes while the key is held.</summary>
    public const int LooksPerStep = Sight.LooksPerSecond * 3 / 10;

    /// <summary>Steps that are planned with their exact moment. Later steps all count as the same moment.</summary>
    const int PlannedSteps = 30;

    /// <summary>The possible moves. None means waiting for the length of a step.</summary>
    static readonly Direction[] moves = [Direction.Left, Direction.Right, Direction.Up, Direction.Down, Direction.None];

    readonly Sight sight;
    readonly int width;
    readonly int cells;

    // A state is a cell after a number of steps, or only a cell where no trap has a regular beat. Each entry carries
    // the number of its search, so the arrays needn't be cleared between searches.
    readonly ushort[] seenBy;
    readonly ushort[] previousState;
    readonly Direction[] moveInto;
    readonly (ushort Number, bool IsOpen)[] openCells;
    readonly Queue<(Vector2Int Cell, int Steps)> next = new();
    ushort searchNumber;
    TileGrid grid;
    bool keepsTime;
    Vector2Int waitingAt;
    int waitsUntil;

    public Ways(Sight sight, Location place)
    {
        this.sight = sight;
        grid = place.Grid;
        width = place.Grid.Width;
        cells = place.Grid.Width * place.Grid.Height;
        seenBy = new ushort[cells * PlannedSteps];
        previousState = new ushort[cells * PlannedSteps];
        moveInto = new Direction[cells * PlannedSteps];
        openCells = new (ushort, bool)[cells];
    }

    /// <summary>The length of the last way that was found, in steps and pauses.</summary>
    public int Length { get; private set; }

    /// <param name="isCautious">Whether the player avoids threatened cells.</param>
    /// <param name="onFoot">Whether the player avoids belts.</param>
    /// <returns>The first step; None when the player had better wait, null when no way leads to the goal.</returns>
    public Direction? Find(Vector2Int from, Func<Vector2Int, bool> isGoal, bool isCautious, bool onFoot = false)
    {
        if (isCautious && from == waitingAt && sight.Now < waitsUntil)
            return Direction.None;
        searchNumber++;
        grid = LocationManager.Instance.Grid;
        keepsTime = isCautious && sight.KnowsBeats;
        next.Clear();
        next.Enqueue((from, 0));
        seenBy[StateOf(from, 0)] = searchNumber;
        while (next.TryDequeue(out var state))
        {
            var (cell, steps) = state;
            if (steps > 0 && isGoal(cell))
                return FirstStep(StateOf(from, 0), StateOf(cell, steps));
            foreach (var side in moves)
            {
                var beside = cell + side;
                if (side != Direction.None)
                {
                    if (!CanEnter(beside) || onFoot && BeltAt(beside) is not null)
                        continue;
                    beside = EndOfBelts(beside);
                }
                var then = StateOf(beside, steps + 1);
                if (seenBy[then] == searchNumber)
                    continue;
                if (isCautious && sight.IsThreatened(beside, steps * LooksPerStep, LooksPerStep))
                    continue;
                seenBy[then] = searchNumber;
                previousState[then] = (ushort)StateOf(cell, steps);
                moveInto[then] = side;
                next.Enqueue((beside, steps + 1));
            }
        }
        return null;
    }

    int StateOf(Vector2Int cell, int steps) =>
        (keepsTime ? Math.Min(steps, PlannedSteps - 1) * cells : 0) + cell.y * width + cell.x;

    /// <summary>
    /// Follows the way back from the goal to its first step. If it begins with a pause, the player keeps waiting
    /// without a new search.
    /// </summary>
    Direction FirstStep(int start, int state)
    {
        var first = Direction.None;
        var waits = 0;
        Length = 0;
        for (; state != start; state = previousState[state])
        {
            Length++;
            first = moveInto[state];
            waits = first == Direction.None ? waits + 1 : 0;
        }
        if (first == Direction.None)
        {
            waitingAt = new(start % width, start / width);
            waitsUntil = sight.Now + (waits - 1) * LooksPerStep;
        }
        return first;
    }

    /// <summary>The cell where belts let the hero out if he steps onto the given cell.</summary>
    Vector2Int EndOfBelts(Vector2Int cell)
    {
        for (var i = 0; i < cells && BeltAt(cell) is { } belt && CanEnter(cell + belt.direction); i++)
            cell += belt.direction;
        return cell;
    }

    DirectionalFloor? BeltAt(Vector2Int cell) => grid.FloorAt<DirectionalFloor>(cell);

    /// <summary>
    /// Whether the way may lead over this cell. Bushes are no obstacle; doors and portals are, because they lead out of
    /// the stage.
    /// </summary>
    bool CanEnter(Vector2Int cell)
    {
        if (!grid.CanMove(cell))
            return false;
        ref var known = ref openCells[cell.y * width + cell.x];
        if (known.Number != searchNumber)
            known = (
                searchNumber,
                (grid.AboveFloorIsEmpty(cell) || grid.GetAboveFloorId(cell) == TileCodes.DESTRUCTIBLE_PROP)
                    && grid.GetFloorId(cell) is not (TileCodes.DOOR or TileCodes.RED_PORTAL or TileCodes.TOWN_PORTAL)
            );
        return known.IsOpen;
    }
}
