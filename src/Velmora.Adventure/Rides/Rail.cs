using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.Rides;

/// <summary>A rail that carries a cart on. It lies in the ground, and everybody can walk on it.</summary>
[Template("RA-Rail")]
[OnGrid(TileCodes.RAIL, Layer.Floor)]
public class Rail : GridThing
{
    /// <summary>The direction in which a cart leaves the rail, by the direction in which it comes in.</summary>
    public virtual Direction TargetDirection(Direction source) => source;
}

/// <summary>A rail that joins two sides round a corner: <c>arms=LD</c> is left and down.</summary>
[Template("RT-RailTurn", "arms=LD")]
[OnGrid(TileCodes.RAIL_TURN, Layer.Floor)]
[MapWord("arms", typeof(MapPath))]
public sealed class RailTurn : Rail
{
    Direction direction1;
    Direction direction2;

    protected override void Build(Parameters parameters)
    {
        var arms = MapPath.Read(parameters.Text("arms"));
        direction1 = arms[0];
        direction2 = arms[^1];
    }

    public override Direction TargetDirection(Direction source) =>
        source == direction1.OpositeDirection() ? direction2 : direction1;
}

/// <summary>A buffer. Here a ride ends, and the hero hops out of the cart onto it.</summary>
[Template("RPL-RailEnd")]
[OnGrid(TileCodes.RAIL_PLATFORM, Layer.Floor)]
public sealed class RailEnd : Rail;
