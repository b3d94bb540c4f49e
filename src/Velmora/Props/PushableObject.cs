namespace Velmora.Props;

/// <summary>Light enough to be kicked away.</summary>
public abstract class PushableObject : GridThing
{
    /// <returns>Whether it leaves its cell.</returns>
    public abstract bool TryMove(Vector2 dir, bool isPlayer);
}
