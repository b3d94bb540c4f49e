namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
public abstract class FloorTrap : GridThing
{
    /// <summary>Who steps on it now is hurt.</summary>
    public bool dealingDamage;

    public virtual void WakeUp() { }

    public virtual void Die() { }
}
