using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// A mole hears whoever comes up to its hole, strikes all around it, and stands there dizzy. The hero lures it, gets out of its way,
/// and strikes as soon as it is dizzy; if it dives before he is there, he lures it again.
/// </summary>
sealed class MoleHunt(EnemyMole mole, Location here)
{
    Vector2Int? refuge;

    /// <returns>The cell where the hero waits for the mole's blow; null when he goes up to the mole.</returns>
    public Vector2Int? Refuge(Vector2Int cell) => refuge = mole.ComesUp ? refuge ?? Beside(cell) : null;

    /// <summary>A cell where no mole strikes, if possible one step and a blow from this mole.</summary>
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
