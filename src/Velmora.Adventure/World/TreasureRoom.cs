using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// The room behind a boss, with the treasure that he has guarded and a way to the town. Banners and carpet are in the
/// colours of his world. Each visit finds a fresh copy.
/// </summary>
public sealed class TreasureRoom : Location
{
    /// <summary>The reach of the gold's light. It covers the whole room, but not the dark way there.</summary>
    const float GoldReach = 11;

    /// <summary>How many rows of carpet lie beyond the door, so that no camera sees the carpet's end.</summary>
    const int RowsBeyondDoor = 13;

    /// <summary>Columns from the chest to the banners on both sides.</summary>
    const int BannersBeside = 3;

    static readonly Color dusk = Color.Parse("#8c789e");

    /// <summary>
    /// Heaps of gold along the back wall: cells to the right of the chest, and art pixels below the wall's foot.
    /// </summary>
    static readonly (string Heap, float Right, int Down)[] heaps =
    [
        ("heap-low", -3, 5),
        ("heap-low", 2.8f, 5),
        ("heap-wide", 1.2f, 7),
        ("heap-high", -0.9f, 8),
    ];

    readonly List<Sprite> piles = [];

    public Door door = null!;
    public TreasureChestOfTreasureRoom treasureChest = null!;
    public List<DestructibleProp> vases = [];

    /// <summary>The world whose boss has been beaten.</summary>
    public WorldKind World { get; init; } = Worlds.All[0];

    public override Panorama? WideView => Panorama.Of(Grid);
    public override bool IsRest => true;
    public override string Sign => "TreasureRoom";
    public override Color Background => Color.Black;
    public override WorldKind WorldAround => World;

    /// <summary>The room is dusky, because only torches and gold shine here.</summary>
    public override Color Light => dusk;

    public override void Load()
    {
        map = LocationManager.Instance.Campaign.TreasureRoom;
        base.Load();
        door = doors[0];
        treasureChest = Object.FindBelow<TreasureChestOfTreasureRoom>()!;
        vases = Object.FindAllBelow<DestructibleProp>();
        Decorate(World.Name.ToLowerInvariant());
    }

    /// <summary>Shows the room as emptied on an earlier visit.</summary>
    public void DisableCollectibles()
    {
        foreach (var vase in vases)
        {
            vase.Object.IsActiveItself = false;
            Grid.RemoveObjectFromPosition(vase.currentPosIndex, TileCodes.DESTRUCTIBLE_PROP);
        }
        foreach (var (number, pile) in piles.Index())
        {
            pile.Picture = Game.Pictures["hoard/heap-rest"];
            pile.IsFlipped = number % 2 == 1;
            pile.Object.FindBelow<Particles>()!.Clear();
        }
        treasureChest.SetStateOpen();
    }

    /// <summary>
    /// Destroys this copy, because the next visit finds a fresh one. Coins and gems that the hero leaves lying are paid
    /// at once.
    /// </summary>
    public override void Leave()
    {
        var wallet = SaveManager.Instance.Wallet;
        foreach (var purse in (Purse[])[wallet.Coins, wallet.Gems])
            purse.Receive(purse.Owed);
        Object.Destroy();
    }

    void Decorate(string colors)
    {
        var chest = treasureChest.currentPosIndex;
        for (var row = chest.y; row < door.currentPosIndex.y + RowsBeyondDoor; row++)
            Lay(row == chest.y ? $"treasure_room/carpet-{colors}-end" : $"treasure_room/carpet-{colors}", chest.x, row);
        foreach (var side in (int[])[-BannersBeside, BannersBeside])
            Lay($"treasure_room/banner-{colors}", chest.x + side, chest.y - 1);
        PileUp(chest);
        Shine();

        void Lay(string picture, int x, int row)
        {
            var piece = tilemapObjectsFloor.AddChild("Decoration");
            piece.LocalPosition = new Vector2Int(x, row).Centre + Landscapes.Landscape.Lift;
            piece.Add(new Sprite(picture) { Order = DrawingOrder.FlatThings });
        }
    }

    void PileUp(Vector2Int chest)
    {
        foreach (var (heap, right, down) in heaps)
        {
            var pile = tilemapObjectsFloor.AddChild("Heap");
            pile.LocalPosition =
                chest.Centre + Landscapes.Landscape.Lift + new Vector2(right, 0.5f - down / (float)Frame.ArtPixels);
            piles.Add(pile.Add(new Sprite($"hoard/{heap}") { Order = DrawingOrder.FlatThings + 1 }));
            var sparkle = pile.AddChild("Sparkle")
                .Add(new Particles("hoard/Sparkle") { Order = DrawingOrder.FlatThings + 2 });
            sparkle.Object.LocalPosition = new Vector2(0, 0.4f);
            sparkle.Play();
        }
    }

    /// <summary>Lets the gold brighten the room, and dust dance in the light that falls through the roof.</summary>
    void Shine()
    {
        var light = treasureChest.Object.AddChild("Light");
        light.LocalPosition = new Vector2(0, -1.5f);
        light.Add(new PointLight { Range = GoldReach });
        var beam = treasureChest.Object.AddChild("Beam");
        beam.Add(new Sprite("hoard/beam") { Order = DrawingOrder.RoomAir, Glows = true });
        var dust = treasureChest
            .Object.AddChild("Dust")
            .Add(new Particles("hoard/Dust") { Order = DrawingOrder.RoomAir });
        dust.Object.LocalPosition = new Vector2(-0.5f, 1.5f);
        dust.Play();
    }
}
