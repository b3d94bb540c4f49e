using Velmora.Dungeon;

namespace Velmora.Tools.Maps.Players;

/// <summary>Fetches every key, the nearest first. A player who has all keys doesn't need to beat the enemies.</summary>
sealed class TakeKeys : IAim
{
    public Direction? Next(Person me)
    {
        if (me.Stage.qtyCollectedKeys >= me.Stage.qtyKeys)
            return null;
        var left = me.Stage.Object.FindAllBelow<ItemDropDungeonKey>().Where(key => !key.collected);
        return me.WalkTo(left.Select(key => key.currentPosIndex).ToHashSet());
    }
}
