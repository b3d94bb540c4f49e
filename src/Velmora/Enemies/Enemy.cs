using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>Whoever fights the hero.</summary>
public abstract class Enemy : GridThing
{
    public enum Type
    {
        /// <summary>Walks its <see cref="path"/>.</summary>
        Default,
        Static,

        /// <summary>Follows the hero.</summary>
        PathFinding,
    }

    const int Deadly = 99;

    public Type type;
    public Direction[] path = [];

    /// <summary>Set by its map or its kind.</summary>
    public int hp = 1;

    public bool dead;

    /// <summary>Underground or out of sight: the hero runs into it as into a wall.</summary>
    public bool isHidden;

    /// <summary>Blows glance off.</summary>
    public bool invulnerable;

    /// <summary>Still arriving: the hero can walk through it.</summary>
    public bool isSpawning;
    public bool isBoss;
    public bool dontReceiveXp;

    /// <summary>It appears after a moment.</summary>
    public virtual void PrepareToSpawn(float delay) { }

    public virtual void WakeUp() { }

    /// <param name="dir">From the attacker to the enemy; zero when nobody stands there.</param>
    /// <returns>Whether the blow was felt.</returns>
    public virtual bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (invulnerable)
            return false;
        hp = Math.Max(hp - damage, 0);
        if (hp == 0)
            Die();
        return true;
    }

    /// <summary>Nothing protects it: it stands where somebody else must.</summary>
    public void Kill()
    {
        invulnerable = false;
        ReceiveAttack(Vector2.Zero, Deadly, isCritical: false);
    }

    /// <summary>The same for whoever is run over, even underground.</summary>
    public void ForceKill(Vector2 attackDirection)
    {
        isHidden = invulnerable = false;
        ReceiveAttack(attackDirection, Deadly, isCritical: false);
        Game.Mixer.Play("enemy_die", at: Object.Position);
    }

    /// <summary>Once only; its stage hears of it.</summary>
    public virtual void Die()
    {
        if (dead)
            return;
        dead = true;
        Object.IsActiveItself = false;
        LocationManager.Instance.RemoveObjectFromPosition(currentPosIndex, LocationManager.ENEMY);
        LocationManager.Instance.RemoveEnemy();
    }

    /// <summary>Others can pass where it was, once it has gone.</summary>
    public bool Walks => type == Type.PathFinding || (type == Type.Default && path is not ([] or [Direction.None]));
}
