using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// Behind a boss lies what he has guarded, and a way to the town. Banners and carpet are in the colours of his world. Each
/// visit finds a fresh copy.
/// </summary>
public sealed class TreasureRoom : Location
{
    const int Carpet = -900;

    /// <summary>So far the way there is laid with it: no camera sees the end.</summary>
    const int Way = 13;

    public Door door = null!;
    public TreasureChestOfTreasureRoom treasureChest = null!;
    public List<DestructibleProp> vases = [];

    /// <summary>Whose boss has been beaten.</summary>
    public WorldKind World { get; init; } = Worlds.All[0];

    public override bool IsSmall => true;
    public override string Sign => "TreasureRoom";
    public override Color Background => Color.Black;

    public override void Load()
    {
        map = LocationManager.Instance.Campaign.TreasureRoom;
        base.Load();
        door = doors[0];
        treasureChest = Object.FindBelow<TreasureChestOfTreasureRoom>()!;
        vases = Object.FindAllBelow<DestructibleProp>();
        Decorate(World.Name.ToLowerInvariant());
    }

    /// <summary>It has been emptied on an earlier visit.</summary>
    public void DisableCollectibles()
    {
        foreach (var vase in vases)
        {
            vase.Object.IsActiveItself = false;
            LocationManager.Instance.Grid.RemoveObjectFromPosition(vase.currentPosIndex, TileCodes.DESTRUCTIBLE_PROP);
        }
        treasureChest.SetStateOpen();
    }

    /// <summary>It isn't his second home: the next visit finds a fresh one.</summary>
    public override void Leave() => Object.Destroy();

    void Decorate(string colors)
    {
        var chest = treasureChest.currentPosIndex;
        for (var row = chest.y; row < door.currentPosIndex.y + Way; row++)
            Lay(row == chest.y ? $"treasure_room/carpet-{colors}-end" : $"treasure_room/carpet-{colors}", chest.x, row);
        foreach (var side in (int[])[-2, 2])
            Lay($"treasure_room/banner-{colors}", chest.x + side, chest.y - 1);

        void Lay(string picture, int x, int row)
        {
            var piece = tilemapObjectsFloor.AddChild("Decoration");
            piece.LocalPosition = new Vector2Int(x, row).Centre + Landscapes.Landscape.Lift;
            piece.Add(new Sprite(picture) { Order = Carpet });
        }
    }
}
