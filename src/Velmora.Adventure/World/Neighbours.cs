using Velmora.Props;

namespace Velmora.World;

/// <summary>Looks round a cell. A distance reaches diagonally, too: a square around the cell.</summary>
public static class Neighbours
{
    /// <summary>The steps to the eight neighbours, clockwise from the upper one.</summary>
    static readonly Vector2Int[] clockwise =
    [
        new(0, -1),
        new(1, -1),
        new(1, 0),
        new(1, 1),
        new(0, 1),
        new(-1, 1),
        new(-1, 0),
        new(-1, -1),
    ];

    extension(TileGrid)
    {
        /// <summary>The cells up to a distance around a cell, column by column.</summary>
        public static IEnumerable<Vector2Int> Square(Vector2Int cell, int distance, bool includeSelf = false)
        {
            for (var x = -distance; x <= distance; x++)
            for (var y = -distance; y <= distance; y++)
                if (includeSelf || x != 0 || y != 0)
                    yield return new Vector2Int(cell.x + x, cell.y + y);
        }
    }

    extension(TileGrid grid)
    {
        /// <summary>Lets the items around a cell fly to the hero.</summary>
        public void TryGetCollectiblesNearby(Vector2Int cell, int distance, Predicate<ItemDrop>? wanted = null)
        {
            for (var x = -distance; x <= distance; x++)
            for (var y = -distance; y <= distance; y++)
            {
                var near = new Vector2Int(cell.x + x, cell.y + y);
                if (near == cell || grid.ItemAt<ItemDrop>(near) is not { blockMagnet: false } item)
                    continue;
                if (wanted is null || wanted(item))
                    item.CollectUsingMagnet();
            }
        }

        /// <summary>The wholly free cells around a cell, in random order.</summary>
        public List<Vector2Int> GetNeighborhoodEmptyTiles(Vector2Int cell, int distance, bool includeSelf = false)
        {
            List<Vector2Int> free = [.. TileGrid.Square(cell, distance, includeSelf).Where(grid.TileIsTotallyEmpty)];
            free.Shuffle();
            return free;
        }

        /// <summary>
        /// What stands on the cells around a cell, column by column; cells outside the place count as empty.
        /// </summary>
        public List<TileInfo.Data> GetNeighborhoodAboveTiles(Vector2Int cell, int distance, bool includeSelf = false) =>
            [.. TileGrid.Square(cell, distance, includeSelf).Select(grid.GetAboveFloorTileData)];

        /// <summary>
        /// What stands on one of the eight neighbours: 0 is the one above, and the others follow clockwise up to 7.
        /// </summary>
        public TileInfo.Data GetNeighborhoodAboveTile(Vector2Int cell, int index) =>
            grid.GetAboveFloorTileData(cell + clockwise[index]);

        /// <summary>Finds the first free neighbour, in the order left, right, up, down.</summary>
        public Vector2Int? GetHorizontalAndVerticalNeighborhoodAboveEmptyTile(
            Vector2Int cell,
            IReadOnlyCollection<string> excludeObjects
        )
        {
            foreach (var direction in Direction.Sides)
                if (grid.AboveFloorIsEmpty(cell + direction, excludeObjects))
                    return cell + direction;
            return null;
        }
    }
}
