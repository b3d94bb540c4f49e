namespace Velmora.World;

/// <summary>
/// Tells whether somebody notices the hero near a cell, or in line with it. Only the line counts, and not what stands
/// between. A hero in another place is nowhere, and nobody notices one who has just risen.
/// </summary>
public static class HeroOnGrid
{
    extension(TileGrid grid)
    {
        public bool IsPlayerInNeighborhood(Vector2Int cell, int distance, bool includeSelf = false)
        {
            if (grid.IsHeroOverlooked)
                return false;
            for (var x = -distance; x <= distance; x++)
            for (var y = -distance; y <= distance; y++)
                if ((includeSelf || x != 0 || y != 0) && grid.IsPlayer(new Vector2Int(cell.x + x, cell.y + y)))
                    return true;
            return false;
        }

        public bool IsPlayerInHorizontalLine(Vector2Int cell) => grid.HeroCell?.y == cell.y;

        public bool IsPlayerInVerticalLine(Vector2Int cell) => grid.HeroCell?.x == cell.x;

        public bool IsPlayerInHorizontalOrVerticalLine(Vector2Int cell) =>
            grid.IsPlayerInVerticalLine(cell) || grid.IsPlayerInHorizontalLine(cell);

        public bool IsPlayerInHorizontalLine(Vector2Int cell, int distance) =>
            grid.IsPlayerInHorizontalLine(cell) && grid.IsPlayerOnLine(cell, distance, 1, 0);

        public bool IsPlayerInVerticalLine(Vector2Int cell, int distance) =>
            grid.IsPlayerInVerticalLine(cell) && grid.IsPlayerOnLine(cell, distance, 0, 1);

        public bool IsPlayerInNeighborhoodHorizontalOrVerticalLine(Vector2Int cell, int distance) =>
            grid.IsPlayerInVerticalLine(cell, distance) || grid.IsPlayerInHorizontalLine(cell, distance);

        /// <summary>
        /// The side of a cell on which the hero stands, however far away; null when he isn't in line with it. On the
        /// cell itself he counts as being to its right.
        /// </summary>
        public Direction? SideOfPlayer(Vector2Int cell) =>
            (grid.HeroCell?.x - cell.x, grid.HeroCell?.y - cell.y) switch
            {
                (< 0, 0) => Direction.Left,
                (>= 0, 0) => Direction.Right,
                (0, < 0) => Direction.Up,
                (0, > 0) => Direction.Down,
                _ => null,
            };

        bool IsPlayerOnLine(Vector2Int cell, int distance, int dx, int dy)
        {
            for (var i = -distance; i <= distance; i++)
                if (grid.IsPlayer(new Vector2Int(cell.x + i * dx, cell.y + i * dy)))
                    return true;
            return false;
        }
    }
}
