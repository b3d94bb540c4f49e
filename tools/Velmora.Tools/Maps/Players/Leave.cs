namespace Velmora.Tools.Maps.Players;

/// <summary>Goes out by the opened way on.</summary>
sealed class Leave : IAim
{
    public Direction? Next(Person me)
    {
        if (me.Stage.GetExitDoor() is not { open: true } door)
            return null;
        var before = door.currentPosIndex - door.direction;
        return me.Here == before || me.Here == door.currentPosIndex ? door.direction : me.WalkTo(before);
    }
}
