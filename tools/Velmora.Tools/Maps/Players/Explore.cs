using Velmora.Props;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// Walks to the exit door when nothing else is left to do, then strikes the dead tree if the stage has one.
/// </summary>
sealed class Explore : IAim
{
    bool hasSeenAll;

    public Direction? Next(Person me)
    {
        if (!hasSeenAll && me.Stage.GetExitDoor() is { } door)
        {
            var before = door.currentPosIndex - door.direction;
            hasSeenAll = me.Here == before;
            return me.WalkTo(before);
        }
        if (me.Stage.Object.FindBelow<DeadTree>() is not { canHit: true } tree)
            return null;
        var beside = tree.currentPosIndex + Direction.Right;
        return me.Here == beside ? Direction.Left : me.WalkTo(beside);
    }
}
