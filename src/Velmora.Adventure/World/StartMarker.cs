using Velmora.Props;

namespace Velmora.World;

/// <summary>Where the hero stands as long as nobody has placed him elsewhere.</summary>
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
