/*
 * Lays pictures over cells in one tile map, where they stay until Clear, so HeldPiece clears
 * before marking anew.
 */
using Velmora.World.Landscapes;

namespace Velmora.Arranging;

/// <summary>Marks on the floor, below everything that stands there.</summary>
sealed class CellMarks : Component
{
    /// <summary>
    /// The lift that Lookout adds to bench places, scaled by ArtPixels.
    /// </summary>
    static readonly Vector2 onGround = Landscape.Lift * Frame.ArtPixels;

    readonly TileMap map = new() { Order = DrawingOrder.FlatThings };

    protected override void OnCreated() => Object.Add(map);

    public void Clear() => map.Clear();

    public void Mark(Vector2Int cell, [ContentName(ContentKind.Picture)] string picture) =>
        map.Lay(Game.Pictures[picture], cell.x, cell.y, onGround);
}
