namespace Velmora.Tools.Maps.Players;

/// <summary>Pushes the stones as the solver found it, and takes belts and carts where that is needed.</summary>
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
        // Who has pushed a stone stands where it was.
        if (me.Here != (push.Exit ?? from + side))
            return me.WalkTo(from, onFoot: true);
        done++;
        return Next(me);
    }
}
