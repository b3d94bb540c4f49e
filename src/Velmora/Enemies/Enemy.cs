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

    public Type type;
    public Direction[] path = [];

    public bool dead;
    public bool isBoss;
    public bool dontReceiveXp;

    /// <summary>It appears after a moment.</summary>
    public virtual void PrepareToSpawn(float delay) { }

    public virtual void WakeUp() { }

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
