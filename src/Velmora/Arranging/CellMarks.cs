using Velmora.World.Landscapes;

namespace Velmora.Arranging;

/// <summary>Marks on the floor, below everything that stands there.</summary>
sealed class CellMarks : Component
{
    const int AboveGround = -900;

    static readonly Vector2 onGround = Landscape.Lift * Frame.ArtPixels;

    readonly TileMap map = new() { Order = AboveGround };

    protected override void OnCreated() => Object.Add(map);

    public void Clear() => map.Clear();

    public void Mark(Vector2Int cell, [ContentName(ContentKind.Picture)] string picture) =>
        map.Lay(Game.Pictures[picture], cell.x, cell.y, onGround);
}
