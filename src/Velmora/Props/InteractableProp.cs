namespace Velmora.Props;

/// <summary>Something that answers when the hero touches it.</summary>
public class InteractableProp : GridThing
{
    public virtual void Hit() { }

    public virtual void OnCompleteStage() { }
}
