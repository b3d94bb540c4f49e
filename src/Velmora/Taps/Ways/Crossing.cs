using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Taps;

/// <summary>
/// A tap across the water: a cart takes the hero there, and from its last stop he goes on. Whoever steers meanwhile, or taps, has
/// changed his mind.
/// </summary>
sealed class Crossing : LaterTap
{
    readonly Vector2Int stop;

    Crossing(MinecartObject cart, Location here, Vector2 point)
        : base(here, point) => (Cart, stop) = (cart, cart.currentPosIndex);

    public MinecartObject Cart { get; }

    public override bool IsDue => base.IsDue && Cart.currentPosIndex != stop && InputManager.Instance.detectionEnabled;

    /// <param name="point">What was tapped.</param>
    /// <param name="reach">All cells that he can walk to.</param>
    /// <returns>Null where no cart leads there, and where somebody could strike him meanwhile.</returns>
    public static Crossing? To(Vector2 point, Vector2Int cell, GridThing? host, Location here, List<Vector2Int> reach)
    {
        if (!here.IsCalm)
            return null;
        foreach (var cart in here.Object.FindAllBelow<MinecartObject>())
            if (
                Footing.IsWithin(reach, cart)
                && cart.LeadsTo is { } end
                && here.CellsInReachOf(end) is var beyond
                && (host is null ? beyond.Contains(cell) : Footing.IsWithin(beyond, host))
            )
                return new(cart, here, point);
        return null;
    }
}
