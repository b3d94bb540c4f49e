using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Where a press sends him: to a spot, a thing or somebody, or as near to it as he can get.</summary>
/// <param name="Goal">There he stops, or there it stands.</param>
/// <param name="Host">He goes up to it, or in; null for a spot on the ground.</param>
/// <param name="Beyond">What he was sent to, if he can't get there.</param>
/// <param name="Ride">It takes him across the water, and he goes on from there.</param>
sealed record Destination(Vector2Int Goal, GridThing? Host, Vector2Int? Beyond, Crossing? Ride)
{
    static Player Hero => GameManager.Instance.player;

    /// <param name="isStepAside">He was threatened, and it is a way out.</param>
    public static Destination Of(Vector2 point, GridThing? host, bool isStepAside, Location here)
    {
        var cell = Meant.CellAt(point, here);
        host ??= GateAt(cell, here);
        var reach = ReachFor(host, here);
        if (host is null)
            cell = Meant.ShelterNear(point, here, reach) ?? cell;
        var isBeyond = host is null
            ? here.Grid.AboveFloorIsEmpty(cell) && !reach.Contains(cell)
            : !Meant.IsWithin(reach, host);
        var ride = isBeyond ? Crossing.To(cell, host, here, reach) : null;
        if (ride is not null)
            (host, isBeyond) = (ride.Cart, false);
        if (isBeyond)
            (cell, host) = (host?.currentPosIndex ?? cell, null);
        var goal =
            host is Seating
                ? host.MetAt.MinBy(seat => Vector2.Distance(seat.Centre, cell.Centre))
                : host?.currentPosIndex ?? GoalNear(cell, isStepAside, here, reach);
        isBeyond |= goal == Hero.currentPosIndex && cell != goal;
        // The way goes on behind it.
        host ??= here.doors.Find(door => goal == door.currentPosIndex || goal == door.currentPosIndex + door.direction);
        return new(goal, host, isBeyond ? cell : null, ride);
    }

    /// <summary>Whoever taps the post of an open gate wants to go through.</summary>
    static Door? GateAt(Vector2Int cell, Location here) =>
        here.Grid.AboveFloorIsEmpty(cell)
            ? null
            : here.doors.Find(gate => gate.open && gate.currentPosIndex.IsBeside(cell));

    /// <summary>Nobody stands under fire until a gate opens.</summary>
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
        var near = Meant.FreeNear(cell, here, reach);
        if (isStepAside || !Meant.IsPerilous(cell, here) || near != Hero.currentPosIndex && here.TrapAt(cell) is null)
            return near;
        var behind = Meant.FreeBehind(cell, here, reach);
        return behind == Hero.currentPosIndex ? near : behind;
    }
}
