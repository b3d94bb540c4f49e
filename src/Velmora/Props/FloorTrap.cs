namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
public abstract class FloorTrap : GridThing
{
    public virtual void WakeUp() { }

    public virtual void Die() { }
}
