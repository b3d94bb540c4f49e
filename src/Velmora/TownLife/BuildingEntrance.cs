using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A house in the town, and the cell of its door.</summary>
[Template("BEN-ClothesStore", "type=Clothes art=clothes_store light=1")]
[Template("BEN-AccessoriesStore", "type=Accessories art=accessories_store light=1 plays=Glints from=0,4.2")]
[Template("BEN-RidesStore", "type=Mounts art=rides_store light=1 plays=Snores from=2.9,1.2")]
[Template("BEN-Arcade", "type=Minigames art=arcade light=1")]
[Template("BEN-House", "type=PlayerHouse art=house light=1 plays=Smoke from=1.3,4.5")]
[OnGrid(TileCodes.BUILDING_ENTRANCE, Layer.Floor, Place = "town")]
public sealed class BuildingEntrance : GridThing
{
    /// <summary>Those of which the rules speak; other houses have none.</summary>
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

    /// <summary>Where he stands when he has come out.</summary>
    public Vector2Int Outside => currentPosIndex + Direction.Down;

    /// <summary>Before its door, where an arrow points down at whoever shall go in.</summary>
    public Vector2 Doorstep => Object.LocalPosition + new Vector2(0, 0.4f);

    /// <summary>In the world: there one sees its door, and nothing before it.</summary>
    public Vector2 Doorway => Object.Position + Vector2.UnitY / 2;

    /// <summary>Where a camera sees all of it.</summary>
    public Vector2 Middle => Object.LocalPosition + new Vector2(0, height / 2);

    /// <summary>What lies behind it, unless somebody lives there.</summary>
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

    /// <summary>He grows smaller as he goes in.</summary>
    protected internal override void Tread(Player hero)
    {
        LocationManager.Instance.MoveToBuilding(this);
        hero.body.ScaleTo(InsideScale, InsideSeconds);
    }
}
