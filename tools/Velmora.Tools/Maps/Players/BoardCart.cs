using Velmora.Core;
using Velmora.Rides;

namespace Velmora.Tools.Maps.Players;

/// <summary>Boards a minecart when the player can't get any further on foot.</summary>
sealed class BoardCart : IAim
{
    public Direction? Next(Person me)
    {
        var carts = me.Stage.Object.FindAllBelow<MinecartObject>().Select(cart => cart.currentPosIndex).ToHashSet();
        foreach (var side in Direction.Sides)
            if (carts.Contains(me.Here + side))
                return side;
        return me.WalkTo(carts.SelectMany(cart => Direction.Sides.Select(side => cart + side)).ToHashSet());
    }
}
