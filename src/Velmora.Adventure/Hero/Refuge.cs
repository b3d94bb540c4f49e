using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Finds a cell where a revived hero has time to look around: nobody stands beside it, and nobody shoots there, not
/// even after turning round.
/// </summary>
static class Refuge
{
    /// <summary>
    /// The number of cells around the hero that are checked. He shouldn't revive in another corner of the stage.
    /// </summary>
    const int MostCells = 80;

    static TileGrid Grid => LocationManager.Instance.Grid;

    /// <returns>
    /// The nearest cell that the hero could walk to and where no shooter sees him. If there is none, the nearest one
    /// where nothing is about to hit him; if there is none either, his own.
    /// </returns>
    public static Vector2Int Near(Vector2Int cell)
    {
        if (LocationManager.Instance.currentStage is not { } stage)
            return cell;
        List<Vector2Int> reached = [cell];
        Vector2Int? nearestQuiet = null;
        for (var i = 0; i < reached.Count && i < MostCells; i++)
        {
            var here = reached[i];
            if ((i == 0 || Grid.AboveFloorIsTotallyEmpty(here)) && IsQuiet(here, stage))
            {
                if (!stage.enemies.Exists(enemy => Sees(enemy, here)))
                    return here;
                nearestQuiet ??= here;
            }
            foreach (var way in Direction.Sides)
            {
                var next = here + way;
                if (IsOpen(next) && !reached.Contains(next))
                    reached.Add(next);
            }
        }
        return nearestQuiet ?? cell;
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
        && !Projectile.IsComingTo(cell, Grid);

    static bool IsStruckBy(IDanger danger, Vector2Int cell) =>
        danger.Threatened.Contains(cell) || danger.Watched.Contains(cell);

    /// <summary>Whether a shooter could turn to the cell, wherever it looks now.</summary>
    static bool Sees(Enemy enemy, Vector2Int cell) =>
        IsShooter(enemy) && Grid.LetsShotReach(enemy.currentPosIndex, cell);

    /// <summary>Whether an enemy's danger flies by, as only shots do.</summary>
    static bool IsShooter(Enemy enemy) => enemy is { dead: false, FliesBy: true };
}
