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
        var enemies = me.Dangers.OfType<Enemy>().ToList();
        if (enemies.Exists(enemy => enemy is { isHidden: true, IsWarning: true } && IsNear(enemy, me)))
            return Direction.None;

        var foes = enemies.FindAll(static enemy => enemy is { dead: false, isSpawning: false, isBoss: false });
        // The hero steps onto the cell of the enemy that he kills, so the cell must be safe.
        var safe = foes.FindAll(enemy => !me.Fears(enemy.currentPosIndex));
        foreach (var enemy in safe.Where(CanBeHit))
        foreach (var side in Direction.Sides)
            if (enemy.currentPosIndex - side == me.Here)
                return side;

        var goals = safe.SelectMany(CellsToGo).ToHashSet();
        // Standing beside a hidden enemy doesn't lure it out: the player has to keep moving.
        goals.Remove(me.Here);
        return goals.Count > 0 ? me.WalkTo(goals)
            : safe.Count < foes.Count ? Direction.None
            : null;
    }

    static bool CanBeHit(Enemy enemy) => !enemy.isHidden && !enemy.invulnerable;

    /// <summary>The cells from which the player can strike an enemy, or lure it out.</summary>
    static IEnumerable<Vector2Int> CellsToGo(Enemy enemy) =>
        CanBeHit(enemy)
            ? Direction.Sides.Select(side => enemy.currentPosIndex - side)
            : TileGrid.Square(enemy.currentPosIndex, distance: 1);

    static bool IsNear(Enemy enemy, Person me) =>
        Vector2.Distance(enemy.currentPosIndex.ToVector2(), me.Here.ToVector2()) < NearCells;
}
