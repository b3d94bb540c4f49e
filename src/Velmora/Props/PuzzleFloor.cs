namespace Velmora.Props;

/// <summary>A plate that wants a stone.</summary>
public class PuzzleFloor : GridThing
{
    public virtual void AnimateSolve() { }
}
