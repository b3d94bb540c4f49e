namespace Velmora.Props;

/// <summary>Lies on a cell until the hero picks it up.</summary>
public abstract class ItemDrop : GridThing
{
    /// <summary>Too heavy for a magnet.</summary>
    public bool blockMagnet;

    public virtual void Collect() { }

    /// <summary>It flies to him.</summary>
    public virtual void CollectUsingMagnet() { }
}
