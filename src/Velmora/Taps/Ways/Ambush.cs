using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// Finds a place beside the path of an enemy that walks to and fro too fast to be caught. The hero waits there until it
/// comes by.
/// </summary>
static class Ambush
{
    /// <summary>
    /// An enemy that has left its path, and rests within this many cells of the hero, is attacked directly.
    /// </summary>
    const int Rush = 2;

    static Player Hero => GameManager.Instance.player;

    /// <returns>
    /// The cell where the hero waits, and the one where he will strike; null for an enemy that he can follow.
    /// </returns>
    public static (Vector2Int Stand, Vector2Int Lane)? For(Enemy? foe, Location here)
    {
        if (
            foe is not MovingEnemy { Beat: [_, _, ..] lane } pacer
            || pacer.PaceSeconds > TrapWay.Pace
            || pacer.IsAstray && pacer.currentPosIndex.IsAround(Hero.currentPosIndex, Rush)
        )
            return null;
        foreach (var free in here.CellsInReach)
            if (
                !lane.Contains(free)
                && lane.FindIndex(free.IsBeside) is >= 0 and var passed
                && (free == Hero.currentPosIndex || here.Grid.AboveFloorIsTotallyEmpty(free))
                && here.TrapAt(free) is null
                && !here.IsAimedAt(free)
            )
                return (free, lane[passed]);
        return null;
    }
}
