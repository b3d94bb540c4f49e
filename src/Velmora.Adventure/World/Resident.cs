namespace Velmora.World;

/// <summary>Something that lives in a place, and reacts only to what happens there.</summary>
public abstract class Resident : Component
{
    SceneObject? parent;
    Location? place;

    public Location Place
    {
        get
        {
            // A pooled object comes back in other places.
            if (place is null || parent != Object.Parent)
            {
                parent = Object.Parent;
                place = Location.Around(Object);
            }
            return place;
        }
    }

    public TileGrid Grid => Place.Grid;

    /// <summary>The place, if it is a stage.</summary>
    protected Stage? Stage => Place as Stage;

    /// <summary>The hero, if he is in the same place.</summary>
    protected Player? HeroHere => Place.Hero;
}
