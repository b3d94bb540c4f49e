using System.Numerics;
using Velmora.Core;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>Strikes every enemy, the nearest first. Hidden enemies are lured out by walking past them.</summary>
sealed class BeatEnemies : IAim
{
    /// <summary>Within this many cells the player waits for an enemy that he has woken, and wakes no other.</summary>
    const int NearCells = 3;

    public Direction? Next(Person me)
    {
        if (me.Dangers.OfType<Enemy>().Any(enemy => enemy is { isHidden: true, IsWarning: true } && IsNear(enemy, me)))
            return Direction.None;
        var goals = new HashSet<Vector2Int>();
        var hasToWait = false;
        foreach (var enemy in me.Dangers.OfType<Enemy>())
        {
            var cell = enemy.currentPosIndex;
            if (enemy.dead || enemy.isSpawning || enemy.isBoss)
                continue;
            // The hero steps onto the cell of the enemy that he kills, so the cell must be safe.
            if (me.Fears(cell))
                hasToWait = true;
            else if (enemy.isHidden || enemy.invulnerable)
                goals.UnionWith(TileGrid.Square(cell, distance: 1));
            else
                foreach (var side in Person.Sides)
                    if (cell - side == me.Here)
                        return side;
                    else
                        goals.Add(cell - side);
        }
        // Standing beside a hidden enemy doesn't lure it out: the player has to keep moving.
        goals.Remove(me.Here);
        return goals.Count > 0 ? me.WalkTo(goals)
            : hasToWait ? Direction.None
            : null;
    }

    static bool IsNear(Enemy enemy, Person me) =>
        Vector2.Distance(enemy.currentPosIndex.ToVector2(), me.Here.ToVector2()) < NearCells;
}
