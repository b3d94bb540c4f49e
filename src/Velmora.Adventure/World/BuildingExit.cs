using Velmora.Props;

namespace Velmora.World;

/// <summary>The mat inside a house's door.</summary>
[Template("BEX-Exit")]
[OnGrid(TileCodes.BUILDING_EXIT, Layer.Floor, Place = "store")]
public sealed class BuildingExit : GridThing
{
    internal override GridThing Host => this;

    /// <summary>The cell on which the hero stands after entering the house.</summary>
    public Vector2Int Inside => currentPosIndex + Direction.Up;

    protected internal override bool Refuses(Direction towards, bool leaves) => !leaves && Place.KeepsHeroInside();

    protected internal override void Tread(Player hero) => Place.GoOut();

    protected internal override void Join(Location place) => place.buildingExit = this;
}
