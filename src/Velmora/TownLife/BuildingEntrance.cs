using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A house in the town. Its cell is that of the door.</summary>
[Template("BEN-ClothesStore", "type=Clothes art=clothes_store light=1")]
[Template("BEN-AccessoriesStore", "type=Accessories art=accessories_store light=1 plays=Glints from=0,4.2")]
[Template("BEN-RidesStore", "type=Mounts art=rides_store light=1 plays=Snores from=2.9,1.2")]
[Template("BEN-Arcade", "type=Minigames art=arcade light=1")]
[Template("BEN-House", "type=PlayerHouse art=house light=1 plays=Smoke from=1.3,4.5")]
[OnGrid(TileCodes.BUILDING_ENTRANCE, Layer.Floor, Place = "town")]
public sealed class BuildingEntrance : GridThing
{
    /// <summary>The houses that the game's rules mention. Others have no type.</summary>
    public enum Type
    {
        None,
        Clothes,
        Minigames,
        Mounts,
        PlayerHouse,
        Accessories,
    }

    const float InsideScale = 0.8f;
    const float InsideSeconds = 0.25f;

    float height;

    public Type type;

    internal override GridThing Host => this;

    /// <summary>The cell below the door, where the hero stands when he has come out.</summary>
    public Vector2Int Outside => currentPosIndex + Direction.Down;

    /// <summary>The place of an arrow that sends the player into this house.</summary>
    public Vector2 Doorstep => Object.LocalPosition + new Vector2(0, 0.4f);

    /// <summary>The middle of the visible door, in the world.</summary>
    public Vector2 Doorway => Object.Position + Vector2.UnitY / 2;

    /// <summary>The middle of the house's picture, for the camera.</summary>
    public Vector2 Middle => Object.LocalPosition + new Vector2(0, height / 2);

    /// <summary>The store in this house; null for the player's own house.</summary>
    public StoreKind? Store { get; private set; }

    protected override void Build(Parameters parameters)
    {
        var house = parameters.Text("type");
        type = Enum.TryParse<Type>(house, out var known) ? known : Type.None;
        Store = type == Type.PlayerHouse ? null : Stores.Named(house);
        height = Furnishing.Build(Object, parameters).Picture!.Pivot.Y / Frame.ArtPixels;
        Closure.Add(Object, "closed/door", () => TutorialManager.Instance.Closes(type));
    }

    protected internal override void Join(Location place) => (place as Town)?.Add(this);

    protected internal override bool Refuses(Direction towards, bool leaves) =>
        !leaves && TutorialManager.Instance.KeepsFrom(type);

    /// <summary>Takes the hero into the house. He grows smaller on the way.</summary>
    protected internal override void Tread(Player hero)
    {
        LocationManager.Instance.MoveToBuilding(this);
        hero.body.ScaleTo(InsideScale, InsideSeconds);
    }
}
