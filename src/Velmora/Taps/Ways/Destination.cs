using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Where a tap sends the hero: to a spot, a thing or somebody, or to the nearest cell that he can reach.
/// </summary>
/// <param name="Goal">The cell where the hero stops, or where the thing stands.</param>
/// <param name="Host">The thing to which the hero goes, or into which he bumps; null for a spot on the ground.</param>
/// <param name="Beyond">The cell to which the hero was sent, if he can't get there.</param>
/// <param name="Ride">The cart that takes the hero across the water first; null if he needs none.</param>
sealed record Destination(Vector2Int Goal, GridThing? Host, Vector2Int? Beyond, Crossing? Ride)
{
    static Player Hero => GameManager.Instance.player;

    /// <param name="isStepAside">Whether the press moves the hero out of a blow.</param>
    public static Destination Of(Vector2 point, GridThing? host, bool isStepAside, Location here)
    {
        var cell = HitTest.CellAt(point, here);
        host ??= GateAt(cell, here);
        var reach = ReachFor(host, here);
        if (host is null)
            cell = Footing.ShelterNear(point, here, reach) ?? cell;
        var isBeyond = host is null
            ? here.Grid.AboveFloorIsEmpty(cell) && !reach.Contains(cell)
            : !Footing.IsWithin(reach, host);
        var ride = isBeyond ? Crossing.To(point, cell, host, here, reach) : null;
        if (ride is not null)
        {
            host = ride.Cart;
            isBeyond = false;
        }
        if (isBeyond)
        {
            cell = host?.currentPosIndex ?? cell;
            host = null;
        }
        var goal =
            host is Seating
                ? host.MetAt.MinBy(seat => Vector2.Distance(seat.Centre, cell.Centre))
                : host?.currentPosIndex ?? GoalNear(cell, isStepAside, here, reach);
        isBeyond |= goal == Hero.currentPosIndex && cell != goal;
        // A door in the goal's cell counts as the goal, because the way leads on through it.
        host ??= here.doors.Find(door => goal == door.currentPosIndex || goal == door.currentPosIndex + door.direction);
        return new(goal, host, isBeyond ? cell : null, ride);
    }

    /// <summary>
    /// Returns the open gate whose post is in the cell, because a tap on the post means the gate; null if there is
    /// none.
    /// </summary>
    static Door? GateAt(Vector2Int cell, Location here) =>
        here.Grid.AboveFloorIsEmpty(cell)
            ? null
            : here.doors.Find(gate => gate.open && gate.currentPosIndex.IsBeside(cell));

    /// <summary>
    /// Returns the cells that the hero can reach. Cells beside a closed gate under fire don't count, so that he doesn't
    /// wait there.
    /// </summary>
    static List<Vector2Int> ReachFor(GridThing? host, Location here)
    {
        var reach = here.CellsInReach;
        if (host is Door { open: false } gate && here.ExposedCells.Contains(gate.currentPosIndex - gate.direction))
            reach.RemoveAll(free => free.IsBeside(gate.currentPosIndex) || free == gate.currentPosIndex);
        return reach;
    }

    static Vector2Int GoalNear(Vector2Int cell, bool isStepAside, Location here, List<Vector2Int> reach)
    {
        if (isStepAside && !here.IsTrapped(cell))
            return cell;
        var near = Footing.FreeNear(cell, here, reach);
        if (isStepAside || !Footing.IsPerilous(cell, here))
            return near;
        // A player who taps a trap doesn't want to meet an enemy beside it.
        reach = reach.FindAll(free => free == Hero.currentPosIndex || here.IsQuiet(free));
        near = Footing.FreeNear(cell, here, reach);
        if (near != Hero.currentPosIndex && here.TrapAt(cell) is null)
            return near;
        var behind = Footing.FreeBehind(cell, here, reach);
        return behind == Hero.currentPosIndex ? near : behind;
    }
}
