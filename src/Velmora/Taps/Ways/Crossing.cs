using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Taps;

/// <summary>
/// A tap on something beyond the water. A cart takes the hero across, and he walks on from its last stop, unless the
/// player gives another command on the way.
/// </summary>
sealed class Crossing : LaterTap
{
    /// <summary>The stop at which the cart waits for the hero.</summary>
    readonly Vector2Int stop;

    Crossing(MinecartObject cart, Location here, Vector2 point)
        : base(here, point)
    {
        Cart = cart;
        stop = cart.currentPosIndex;
    }

    public MinecartObject Cart { get; }

    public override bool IsDue => base.IsDue && Cart.currentPosIndex != stop && InputManager.Instance.detectionEnabled;

    /// <param name="point">The point that was tapped.</param>
    /// <param name="cell">The cell that was tapped.</param>
    /// <param name="host">The thing that was tapped; null for bare ground.</param>
    /// <param name="reach">All cells that the hero can reach on foot.</param>
    /// <returns>Null if no cart leads there, or if an enemy could strike the hero on the way.</returns>
    public static Crossing? To(Vector2 point, Vector2Int cell, GridThing? host, Location here, List<Vector2Int> reach)
    {
        if (!here.IsCalm && here.Dangers.Any())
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
