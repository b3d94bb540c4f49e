namespace Velmora.Props;

/// <summary>A heavy block that the hero pushes, one cell at a time.</summary>
public class Stone : GridThing
{
    public bool isMoving;

    /// <returns>Whether it begins to move; its cell is free then.</returns>
    public virtual bool TryMove(Vector2 dir, bool movedByDirectionalFloor) => false;

    public virtual void SetStateCompletedPuzzle() { }
}
