namespace Velmora.Props;

/// <summary>A smooth block that slides until something stops it.</summary>
public class SlidingStonePuzzle : GridThing
{
    public virtual void SetStateCompletedPuzzle() { }
}
