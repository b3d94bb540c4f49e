using Velmora.Props;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// Pushes the stones in the order that the solver found, with belts and carts where the solution needs them.
/// </summary>
sealed class PushStones(IReadOnlyList<Push> pushes) : IAim
{
    int done;

    public Direction? Next(Person me)
    {
        if (done == pushes.Count)
            return null;
        if (me.Stage.slidingStonesPuzzle.Exists(stone => stone.isMoving))
            return Direction.None;
        var push = pushes[done];
        var from = new Vector2Int(push.X, push.Row);
        var side = (Direction)push.Side;
        if (me.Here == from)
            return me.KnowsTrapAt(from + side) ? Direction.None : side;
        // After a push the hero stands where the stone was.
        if (me.Here != (push.Exit ?? from + side))
            return me.WalkTo(from, onFoot: true);
        done++;
        // Only a new press pushes a stone off its plate, except in a race.
        var needsNewPress =
            me.Stage is { HitsCostTime: false } stage && stage.Grid.FloorAt<PuzzleFloor>(me.Here + side) is not null;
        return needsNewPress ? Direction.None : Next(me);
    }
}
