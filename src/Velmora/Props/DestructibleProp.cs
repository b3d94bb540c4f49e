namespace Velmora.Props;

/// <summary>Something that one blow, or one shot, breaks.</summary>
public class DestructibleProp : GridThing
{
    public bool destroyed;

    /// <summary>Its cell is free at once; it is seen to break after the delay.</summary>
    /// <param name="isPlayer">What falls out is his at once.</param>
    public virtual void Hit(bool isPlayer, float delay)
    {
        if (destroyed)
            return;
        destroyed = true;
        LocationManager.Instance.RemoveObjectFromPosition(currentPosIndex, LocationManager.DESTRUCTIBLE_PROP);
        Object.IsActiveItself = false;
    }
}
