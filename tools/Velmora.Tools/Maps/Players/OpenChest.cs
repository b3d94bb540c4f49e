using Velmora.Dungeon;

namespace Velmora.Tools.Maps.Players;

/// <summary>Opens the chest that unlocks the exit. The player has to stand below it.</summary>
sealed class OpenChest : IAim
{
    public Direction? Next(Person me)
    {
        if (me.Stage.Object.FindBelow<TreasureChestDungeon>() is not { opened: false } chest)
            return null;
        var before = chest.currentPosIndex + Direction.Down;
        return me.Here == before ? Direction.Up : me.WalkTo(before);
    }
}
