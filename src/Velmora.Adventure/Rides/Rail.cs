using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.Rides;

/// <summary>Carries a cart on. It is seen in the ground, which everybody can walk on.</summary>
[Template("RA-Rail")]
[OnGrid(TileCodes.RAIL, Layer.Floor)]
public class Rail : GridThing
{
    /// <summary>Where a cart leaves that comes in going that way.</summary>
    public virtual Direction TargetDirection(Direction source) => source;
}

/// <summary>A corner that joins two sides: <c>arms=LD</c> is left and down.</summary>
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
        (direction1, direction2) = (arms[0], arms[^1]);
    }

    public override Direction TargetDirection(Direction source) =>
        source == direction1.OpositeDirection() ? direction2 : direction1;
}

/// <summary>A buffer. Here a ride ends, and he hops out onto it.</summary>
[Template("RPL-RailEnd")]
[OnGrid(TileCodes.RAIL_PLATFORM, Layer.Floor)]
public sealed class RailEnd : Rail;
