namespace Velmora.Tools.Maps.Players;

/// <summary>Leaves the stage by its exit door once the door is open.</summary>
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
