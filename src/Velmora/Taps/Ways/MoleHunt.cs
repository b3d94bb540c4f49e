using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// Lets the hero hunt a mole, which comes up when he is near, strikes all around its hole, and is dizzy afterwards. He
/// lures it, steps back, and strikes as soon as it is dizzy. If it dives before that, he lures it again.
/// </summary>
sealed class MoleHunt(EnemyMole mole, Location here)
{
    Vector2Int? refuge;

    /// <returns>The cell where the hero waits until the mole has struck; null while he goes to the mole.</returns>
    public Vector2Int? Refuge(Vector2Int cell) => refuge = mole.ComesUp ? refuge ?? Beside(cell) : null;

    /// <summary>
    /// Returns a cell that no mole can strike, if possible two cells in a straight line from this mole.
    /// </summary>
    Vector2Int Beside(Vector2Int cell)
    {
        var safe = here.CellsOutOfMolesReach;
        return safe.Exists(IsReady) ? safe.Find(IsReady) : Footing.FreeNear(cell, here, safe);

        bool IsReady(Vector2Int near) =>
            Direction.Sides.Any(way =>
                near + way + way == mole.currentPosIndex && here.Grid.AboveFloorIsEmpty(near + way)
            )
            && (near == cell || here.Grid.AboveFloorIsTotallyEmpty(near))
            && here.TrapAt(near) is null
            && !here.IsAimedAt(near);
    }
}
