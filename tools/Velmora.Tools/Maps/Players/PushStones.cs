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
        var (from, side) = (new Vector2Int(push.X, push.Row), (Direction)push.Side);
        if (me.Here == from)
            return me.KnowsTrapAt(from + side) ? Direction.None : side;
        // After a push the hero stands where the stone was.
        if (me.Here != (push.Exit ?? from + side))
            return me.WalkTo(from, onFoot: true);
        done++;
        return Next(me);
    }
}
