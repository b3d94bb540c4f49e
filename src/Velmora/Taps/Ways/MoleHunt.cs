using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// A mole hears whoever comes up to its hole, strikes all around it, and stands there dizzy. He lures it, gets out of its way,
/// and waits until the player tells him to strike; if it dives meanwhile, he lures it again.
/// </summary>
sealed class MoleHunt(EnemyMole mole, Location here)
{
    readonly double told = Now;
    double? dizzy;
    Vector2Int? refuge;

    static double Now => Game.Current.Time.Game.Now;

    /// <summary>The hero stands ready, and the mole is dizzy.</summary>
    public bool MayStrike => dizzy is not null && refuge is not null;

    /// <returns>The cell where the hero waits; null when he goes up to the mole.</returns>
    public Vector2Int? Refuge(Vector2Int cell)
    {
        dizzy = mole.isHidden ? null : dizzy ?? Now;
        if (mole.ComesUp)
            refuge ??= Beside(cell);
        else if (cell != refuge || dizzy is null || dizzy <= told + Dash.EarlySeconds)
            refuge = null;
        return refuge;
    }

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
