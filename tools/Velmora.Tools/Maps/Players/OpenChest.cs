using Velmora.Dungeon;

namespace Velmora.Tools.Maps.Players;

/// <summary>Opens the chest that opens the way on, from below.</summary>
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
