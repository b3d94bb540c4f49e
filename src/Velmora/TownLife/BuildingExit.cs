using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>The mat inside a house's door.</summary>
[Template("BEX-Exit")]
[OnGrid(TileCodes.BUILDING_EXIT, Layer.Floor)]
public sealed class BuildingExit : GridThing
{
    /// <summary>Where he stands when he has come in.</summary>
    public Vector2Int Inside => currentPosIndex + Direction.Up;

    protected internal override void Join(Location place)
    {
        if (place is Store store)
            store.buildingExit = this;
    }
}
