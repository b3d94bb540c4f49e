namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
public abstract class FloorTrap : Trap
{
    /// <summary>Who steps on it now is hurt.</summary>
    public bool dealingDamage;

    /// <summary>What is told of whoever dies on it.</summary>
    public virtual string AttackOrigin => "Floor Spike";
}
