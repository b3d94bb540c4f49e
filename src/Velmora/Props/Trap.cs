namespace Velmora.Props;

/// <summary>A danger in a wall. It begins when the stage wakes, and ends with the last enemy.</summary>
public abstract class Trap : GridThing
{
    public virtual void WakeUp() { }

    public virtual void Die() { }
}
