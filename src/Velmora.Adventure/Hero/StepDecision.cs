using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Decides what happens to the hero's step. First, a step that is already running may be turned. Then the things on the
/// next cell answer, which can stop him or let him go on.
/// </summary>
sealed class StepDecision(Player hero)
{
    readonly Obstacles obstacles = new(hero);
    readonly Doorways doorways = new(hero);

    static LocationManager Places => LocationManager.Instance;

    public void Try(Direction towards)
    {
        hero.direction = towards;
        if (hero.dead || hero.sleeping || !hero.canMove || hero.attacking || towards == Direction.None)
            return;
        InputManager.Instance.releasedTouch = false;

        var target = hero.currentPosIndex + towards;
        hero.directionChanged = hero.isMoving && CanTurn(towards, ref target);
        if (hero.isMoving && !hero.directionChanged)
            return;
        if (!Places.Grid.CanMove(target))
            hero.FaceDirectionNow(towards);
        else if (hero.Steps.Walk.SideOfGap(target, towards) is { } side)
            TurnInto(side, towards);
        else if (Refuses(hero.currentPosIndex, towards, leaves: true) || Refuses(target, towards, leaves: false))
            hero.TryBump(towards);
        else
            Approach(target, towards);
    }

    /// <summary>Steps into a gap that the hero is about to pass. He goes on in the old direction afterwards.</summary>
    void TurnInto(Direction side, Direction towards)
    {
        Try(side);
        hero.direction = towards;
        if (hero.isMoving)
            hero.Steps.Wish = towards;
    }

    /// <summary>Lets whatever stands on the next cell answer, and makes the step if nothing keeps the hero.</summary>
    void Approach(Vector2Int target, Direction towards)
    {
        var answer = obstacles.Meet(target, towards);
        if (answer == Answer.Stop)
            return;
        if (answer == Answer.StepBack)
            target -= towards;
        if (IsKeptByDoor(target, towards))
            return;
        if (!hero.isMoving && (hero.Fight.Caution.HoldBack(towards) || hero.Fight.StrikeTooLate(towards)))
            return;

        Places.Grid.ThingAt<GridThing>(target)?.Yield(hero, towards);
        doorways.Pass(target, towards);
        hero.TurnAndHop(towards);
        hero.Move(target, towards);
        // The hero was turning during a step. He meets the thing beside his way as soon as he stands in front of it.
        if (answer == Answer.StepBack && hero.isMoving)
            hero.Steps.Wish = towards;
        if (hero.currentPosIndex == target)
            Places.Grid.FloorAt<GridThing>(target)?.Tread(hero);
    }

    /// <summary>Whether the hero runs into a shut door, or has no energy for an open one.</summary>
    bool IsKeptByDoor(Vector2Int target, Direction towards)
    {
        if (doorways.IsShut(target))
            obstacles.RunIntoDoor(towards);
        else if (doorways.AsksForEnergy(target))
            obstacles.StayForEnergy(towards);
        else
            return false;
        return true;
    }

    /// <summary>
    /// Returns the cell that the hero would reach by going that way now, even by a turn in the middle of a step; null
    /// if he can't turn yet.
    /// </summary>
    public Vector2Int? CellAhead(Direction towards)
    {
        var target = hero.currentPosIndex + towards;
        return !hero.isMoving || CanTurn(towards, ref target) ? target : null;
    }

    static bool Refuses(Vector2Int cell, Direction towards, bool leaves) =>
        Places.Grid.FloorAt<GridThing>(cell) is { } floor && floor.Refuses(towards, leaves);

    /// <summary>
    /// Prepares the way to the next cell, after a kill or on a moving floor. Open doors lead on; a closed one stops the
    /// hero.
    /// </summary>
    /// <returns>Whether the hero can go on.</returns>
    public bool TryGoOn(Direction towards)
    {
        var target = hero.currentPosIndex + towards;
        if (doorways.IsShut(target))
            return false;
        doorways.Pass(target, towards);
        return true;
    }

    /// <summary>
    /// Tells whether a running step can be turned. Early in the step, a turn starts from the cell that the hero leaves,
    /// later from the one that he enters. He can always turn back.
    /// </summary>
    /// <param name="target">The cell beside the hero's own, which becomes the one to which the turn leads.</param>
    bool CanTurn(Direction towards, ref Vector2Int target)
    {
        var running = hero.lastMoveDirection;
        var way = towards.ToVector2();
        if (way == running)
            return false;
        if (way == -running)
            return true;

        if (hero.IsNearLastCell)
            target -= running.ToDirection();
        return Places.Grid.CanMove(target);
    }
}
