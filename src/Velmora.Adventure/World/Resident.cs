namespace Velmora.World;

/// <summary>Something that lives in a place. It minds nothing and nobody elsewhere.</summary>
public abstract class Resident : Component
{
    SceneObject? parent;
    Location? place;

    public Location Place
    {
        get
        {
            // Out of a pool it comes into other places.
            if (place is null || parent != Object.Parent)
                (parent, place) = (Object.Parent, Location.Around(Object));
            return place;
        }
    }

    public TileGrid Grid => Place.Grid;

    /// <summary>Its place, if there is something to win.</summary>
    protected Stage? Stage => Place as Stage;

    /// <summary>The hero, if he is in the same place.</summary>
    protected Player? HeroHere => Place.Hero;
}
