namespace Velmora.Props;

/// <summary>Stands firm, but answers blows: trees sway, bells ring.</summary>
public abstract class AnimatedBlock : GridThing
{
    /// <summary>It still answers the last blow.</summary>
    public bool shaking;

    public virtual void Hit(Vector2 dir, bool isPlayer) { }

    /// <summary>A shot or a gliding stone strikes it.</summary>
    public virtual void ProjectileHit(Vector2 dir) { }
}
