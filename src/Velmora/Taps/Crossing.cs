using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Taps;

/// <summary>A tap across the water: a cart takes him there, and from its last stop he goes on.</summary>
sealed class Crossing
{
    readonly Vector2Int stop;

    Crossing(MinecartObject cart) => (Cart, stop) = (cart, cart.currentPosIndex);

    public MinecartObject Cart { get; }

    public bool IsOver => Cart.currentPosIndex != stop;

    /// <summary>Null where none leads there, and where somebody could strike him meanwhile.</summary>
    /// <param name="reach">All cells that he can walk to.</param>
    public static Crossing? To(Vector2Int cell, GridThing? host, Location here, List<Vector2Int> reach)
    {
        if (!here.IsCalm)
            return null;
        foreach (var cart in here.Object.FindAllBelow<MinecartObject>())
            if (
                Meant.IsWithin(reach, cart)
                && cart.LeadsTo is { } end
                && here.CellsInReachOf(end) is var beyond
                && (host is null ? beyond.Contains(cell) : Meant.IsWithin(beyond, host))
            )
                return new(cart);
        return null;
    }
}
