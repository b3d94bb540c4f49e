using Velmora.Enemies;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>Strikes every enemy, the nearest first. Who hides is lured out by whoever walks past.</summary>
sealed class BeatEnemies : IAim
{
    public Direction? Next(Person me)
    {
        var goals = new HashSet<Vector2Int>();
        foreach (var enemy in me.Dangers.OfType<Enemy>())
        {
            var cell = enemy.currentPosIndex;
            // Whoever kills steps into the place of his victim.
            if (enemy.dead || enemy.isSpawning || enemy.isBoss || me.Fears(cell))
                continue;
            if (enemy.isHidden || enemy.invulnerable)
                goals.UnionWith(TileGrid.Square(cell, distance: 1));
            else
                foreach (var side in Person.Sides)
                    if (cell - side == me.Here)
                        return side;
                    else
                        goals.Add(cell - side);
        }
        // Standing beside somebody who hides leads to nothing.
        goals.Remove(me.Here);
        return goals.Count > 0 ? me.WalkTo(goals) : null;
    }
}
