using Velmora.Enemies;
using static Velmora.World.TileCodes;

namespace Velmora.World;

/// <summary>Tells where shots fly, and from how far away they matter.</summary>
public static class ShotReach
{
    /// <summary>Cells that a shot crosses in a second. A shot that is further away doesn't matter yet.</summary>
    const int CellsPerSecond = (int)(1 / Projectile.CellSeconds);

    extension(TileGrid grid)
    {
        /// <summary>
        /// The cells over which a shot from a cell soon flies, also where it hits the hero or breaks something.
        /// </summary>
        public IEnumerable<Vector2Int> LineOfFire(Vector2Int cell, Direction way)
        {
            for (var i = 0; i < CellsPerSecond; i++)
            {
                cell += way;
                if (!grid.LetsShotPass(cell))
                    yield break;
                yield return cell;
            }
        }

        /// <summary>The cells over which shots from a cell soon fly to all four sides.</summary>
        public IEnumerable<Vector2Int> LinesOfFire(Vector2Int cell) =>
            Direction.Sides.SelectMany(way => grid.LineOfFire(cell, way));

        // ---- Asked in every frame of a fight, so these allocate nothing

        /// <summary>Whether a shot from one cell soon reaches another.</summary>
        internal bool LetsShotReach(Vector2Int from, Vector2Int cell)
        {
            if (from.x != cell.x && from.y != cell.y)
                return false;
            var way = from.DirectionTo(cell);
            for (var i = 0; i < CellsPerSecond && from != cell; i++)
                if (!grid.LetsShotPass(from += way))
                    return false;
            return from == cell;
        }

        /// <summary>Whether a shot from a cell soon reaches the hero.</summary>
        public bool IsHeroInLineOfFire(Vector2Int cell, Direction way)
        {
            for (var i = 0; i < CellsPerSecond && grid.LetsShotPass(cell += way); i++)
                if (grid.IsPlayer(cell))
                    return true;
            return false;
        }

        /// <summary>Whether a shot crosses the cell, or hits the hero or breaks something there.</summary>
        internal bool LetsShotPass(Vector2Int cell) =>
            grid.FloorIsEmptyForProjectile(cell) || grid.GetAboveFloorId(cell) is PLAYER or DESTRUCTIBLE_PROP;
    }
}
