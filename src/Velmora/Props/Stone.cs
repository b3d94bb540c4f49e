namespace Velmora.Props;

/// <summary>A heavy block that the hero pushes, one cell at a time.</summary>
public class Stone : GridThing
{
    public virtual void SetStateCompletedPuzzle() { }
}
