namespace Velmora.Props;

/// <summary>A smooth block that slides until something stops it.</summary>
public class SlidingStonePuzzle : GridThing
{
    public bool isMoving;

    /// <returns>Whether it leaves its cell.</returns>
    public virtual bool StartMoveToDirection(Vector2 dir) => false;

    public virtual void SetStateCompletedPuzzle() { }
}
