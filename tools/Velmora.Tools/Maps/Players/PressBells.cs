namespace Velmora.Tools.Maps.Players;

/// <summary>Steps on every bell, the nearest first.</summary>
sealed class PressBells : IAim
{
    public Direction? Next(Person me)
    {
        var left = me.Stage.buttonsUnlockDoor.Where(bell => !bell.pressed).Select(bell => bell.currentPosIndex);
        return left.ToHashSet() is { Count: > 0 } bells ? me.WalkTo(bells) : null;
    }
}
