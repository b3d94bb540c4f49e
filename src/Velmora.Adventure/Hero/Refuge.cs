using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Finds a cell where a revived hero has time to look around: nobody stands beside it, and nobody shoots there.
/// </summary>
static class Refuge
{
    /// <summary>
    /// The number of cells around the hero that are checked. He shouldn't revive in another corner of the stage.
    /// </summary>
    const int Most = 80;

    static TileGrid Grid => LocationManager.Instance.Grid;

    /// <returns>The nearest safe cell that the hero could walk to; his own if there is none.</returns>
    public static Vector2Int Near(Vector2Int cell)
    {
        if (LocationManager.Instance.currentStage is not { } stage)
            return cell;
        List<Vector2Int> reached = [cell];
        for (var i = 0; i < reached.Count && i < Most; i++)
        {
            if ((i == 0 || Grid.AboveFloorIsTotallyEmpty(reached[i])) && IsQuiet(reached[i], stage))
                return reached[i];
            foreach (var way in Direction.Sides)
            {
                var next = reached[i] + way;
                if (IsOpen(next) && !reached.Contains(next))
                    reached.Add(next);
            }
        }
        return cell;
    }

    /// <summary>Tells whether the hero's ghost can pass. Enemies don't stop it.</summary>
    static bool IsOpen(Vector2Int cell) =>
        Grid.CanMove(cell)
        && Grid.GetFloorId(cell) != TileCodes.DOOR
        && (Grid.AboveFloorIsTotallyEmpty(cell) || Grid.ThingAt<Enemy>(cell) is not null);

    static bool IsQuiet(Vector2Int cell, Stage stage) =>
        Grid.FloorAt<GridThing>(cell) is null
        && !stage.enemies.Exists(enemy =>
            !enemy.dead && (enemy.currentPosIndex.IsAround(cell) || IsStruckBy(enemy, cell))
        )
        && !stage.traps.Exists(trap =>
            IsStruckBy(trap, cell) || trap is TrapArrowShooter shooter && shooter.Lane.Contains(cell)
        )
        && !Projectile.IsComingTo(cell, stage.Grid);

    static bool IsStruckBy(IDanger danger, Vector2Int cell) =>
        danger.Threatened.Contains(cell) || danger.Watched.Contains(cell);
}
