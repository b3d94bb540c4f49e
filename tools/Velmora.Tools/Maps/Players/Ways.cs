using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>Finds the way, cell by cell and step by step: where traps keep a beat he waits until they let him pass.</summary>
sealed class Ways
{
    /// <summary>How long a held key takes from one step to the next.</summary>
    public const int LooksAStep = Sight.Rate * 3 / 10;

    /// <summary>Further ahead he doesn't plan by the moment.</summary>
    const int PlannedSteps = 30;

    /// <summary>None is to wait.</summary>
    static readonly Direction[] sides = [Direction.Left, Direction.Right, Direction.Up, Direction.Down, Direction.None];

    readonly Sight sight;
    readonly int width;
    readonly int cells;

    // A state is a cell after so many steps, or just a cell where nothing keeps a beat. What other searches have left in
    // these arrays bears another number.
    readonly ushort[] seenBy;
    readonly ushort[] before;
    readonly Direction[] cameBy;
    readonly (ushort Search, bool IsOpen)[] ground;
    readonly Queue<(Vector2Int Cell, int Steps)> next = new();
    ushort search;
    TileGrid grid;
    bool keepsTime;
    Vector2Int restsOn;
    int restsUntil;

    public Ways(Sight sight, Location place)
    {
        (this.sight, grid) = (sight, place.Grid);
        (width, cells) = (place.Grid.Width, place.Grid.Width * place.Grid.Height);
        (seenBy, before, cameBy, ground) = (
            new ushort[cells * PlannedSteps],
            new ushort[cells * PlannedSteps],
            new Direction[cells * PlannedSteps],
            new (ushort, bool)[cells]
        );
    }

    /// <summary>Steps and rests on the last way that was found.</summary>
    public int Length { get; private set; }

    /// <param name="isCautious">He enters no threatened cell.</param>
    /// <param name="onFoot">He takes no belt.</param>
    /// <returns>The first step, None when he had better wait, null when no way leads there.</returns>
    public Direction? Find(Vector2Int from, Func<Vector2Int, bool> isGoal, bool isCautious, bool onFoot = false)
    {
        if (isCautious && from == restsOn && sight.Now < restsUntil)
            return Direction.None;
        search++;
        grid = LocationManager.Instance.Grid;
        keepsTime = isCautious && sight.KnowsBeats;
        next.Clear();
        next.Enqueue((from, 0));
        seenBy[StateOf(from, 0)] = search;
        while (next.TryDequeue(out var state))
        {
            var (cell, steps) = state;
            if (steps > 0 && isGoal(cell))
                return FirstStep(StateOf(from, 0), StateOf(cell, steps));
            foreach (var side in sides)
            {
                var beside = cell + side;
                if (side != Direction.None)
                {
                    if (!CanEnter(beside) || onFoot && BeltAt(beside) is not null)
                        continue;
                    beside = Carried(beside);
                }
                var then = StateOf(beside, steps + 1);
                if (seenBy[then] == search)
                    continue;
                if (isCautious && sight.IsThreatened(beside, steps * LooksAStep, LooksAStep))
                    continue;
                (seenBy[then], before[then], cameBy[then]) = (search, (ushort)StateOf(cell, steps), side);
                next.Enqueue((beside, steps + 1));
            }
        }
        return null;
    }

    int StateOf(Vector2Int cell, int steps) =>
        (keepsTime ? Math.Min(steps, PlannedSteps - 1) * cells : 0) + cell.y * width + cell.x;

    /// <summary>Back from the goal to where he stands. A long rest needs no second thought.</summary>
    Direction FirstStep(int start, int state)
    {
        var (first, waits) = (Direction.None, 0);
        Length = 0;
        for (; state != start; state = before[state])
        {
            Length++;
            first = cameBy[state];
            waits = first == Direction.None ? waits + 1 : 0;
        }
        if (first == Direction.None)
            (restsOn, restsUntil) = (new(start % width, start / width), sight.Now + (waits - 1) * LooksAStep);
        return first;
    }

    /// <summary>Where belts let him out who steps onto that cell.</summary>
    Vector2Int Carried(Vector2Int cell)
    {
        for (var i = 0; i < cells && BeltAt(cell) is { } belt && CanEnter(cell + belt.direction); i++)
            cell += belt.direction;
        return cell;
    }

    DirectionalFloor? BeltAt(Vector2Int cell) => grid.FloorAt<DirectionalFloor>(cell);

    /// <summary>Bushes are no obstacle. Doors and portals lead away.</summary>
    bool CanEnter(Vector2Int cell)
    {
        if (!grid.CanMove(cell))
            return false;
        ref var known = ref ground[cell.y * width + cell.x];
        if (known.Search != search)
            known = (
                search,
                (grid.AboveFloorIsEmpty(cell) || grid.GetAboveFloorId(cell) == TileCodes.DESTRUCTIBLE_PROP)
                    && grid.GetFloorId(cell) is not (TileCodes.DOOR or TileCodes.RED_PORTAL or TileCodes.TOWN_PORTAL)
            );
        return known.IsOpen;
    }
}
