using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>Whoever paces to and fro faster than he walks can't be caught up with, but comes by: he waits beside its lane.</summary>
static class Ambush
{
    /// <summary>So near he runs for it if it has left its lane, and rests.</summary>
    const int Rush = 2;

    static Player Hero => GameManager.Instance.player;

    /// <returns>Where he waits, and where he will strike it; null for whom he can follow.</returns>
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
