namespace Velmora.Props;

/// <summary>Something that answers when the hero touches it.</summary>
[OnGrid(TileCodes.INTERACTABLE_PROP, Layer.Above, Stops.Feet)]
[MapWord("size", typeof(Vector2Int))]
public abstract class InteractableProp : TouchedProp
{
    protected internal override void Join(Location place) => (place as Stage)?.interactableProps.Add(this);

    protected internal override void Quit(Location place) => (place as Stage)?.interactableProps.Remove(this);

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (TryBump(hero, towards))
        {
            hero.Thud();
            hero.Bump(towards);
            Hit();
        }
        else
            hero.AnimatePlayerTarget();
        return false;
    }

    /// <summary>Called when the hero has touched the thing.</summary>
    public virtual void Hit() { }

    /// <summary>Called when every plate of the stage has its stone, which can happen more than once.</summary>
    public virtual void OnCompleteStage() { }
}
