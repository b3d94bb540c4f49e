using Velmora.Props;

namespace Velmora.World;

/// <summary>Marks the cell on which the hero starts, unless other code places him.</summary>
[Template("P-Start")]
[OnGrid(TileCodes.PLAYER, Layer.None)]
public sealed class StartMarker : GridThing
{
    protected internal override void Join(Location place)
    {
        if (place.ignorePlayerStartPos)
            return;
        var hero = GameManager.Instance.player;
        hero.SetPosition(currentPosIndex.Centre, currentPosIndex);
        place.Grid.tilesInfo[currentPosIndex.y, currentPosIndex.x].aboveFloorTile = new TileInfo.Data(
            TileCodes.PLAYER,
            hero.Object
        );
    }
}
