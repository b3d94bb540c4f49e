namespace Velmora.Props;

/// <summary>Opens towards whoever stands before it, once.</summary>
public class TreasureChest : GridThing
{
    public virtual void Open() { }
}
