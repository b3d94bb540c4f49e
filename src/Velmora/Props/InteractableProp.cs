namespace Velmora.Props;

/// <summary>Something that answers when the hero touches it.</summary>
public abstract class InteractableProp : GridThing
{
    public virtual void Hit() { }

    /// <summary>Every plate of the stage has its stone. That can happen again.</summary>
    public virtual void OnCompleteStage() { }
}
