namespace Velmora.Props;

/// <summary>What a world's boss has guarded. It showers the room with coins, then with gems.</summary>
[Template("TC-TreasureChestOfTreasureRoom", "art=treasure_chest shadow=24")]
public sealed class TreasureChestOfTreasureRoom : TreasureChest
{
    const int Reach = 2;

    Particles shine = null!;

    /// <summary>What its coins are worth together.</summary>
    public static int QtyCoins(int world, bool isHard) => Hoard(world, isHard).Coins;

    public static int QtyGems(int world, bool isHard) => Hoard(world, isHard).Gems;

    static Hoard Hoard(int world, bool isHard) =>
        Worlds.At(world) is var kind && isHard ? kind.HardTreasure : kind.Treasure;

    /// <summary>The treasure of a world just won is his, whether he takes it or not.</summary>
    public static void Owe(int world, bool isHard) => Hoard(world, isHard).Own();

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        shine = Object.AddChild("Shine").Add(new Particles("treasure_chest/Shine"));
        shine.Object.LocalPosition = new Vector2(0, 0.7f);
        shine.Play();
    }

    protected override void OnOpen()
    {
        shine.Stop();
        var places = LocationManager.Instance;
        // Who has beaten its boss is already on his way to the next world.
        var hoard = Hoard(places.currentPlayingWorldId - 1, places.playingHardStage);
        StartRoutine(Shower(hoard, coin => Drop(coin is null ? "IT-Gem" : $"IT-Coin{coin}")));
    }

    /// <summary>It has been emptied on an earlier visit.</summary>
    public void SetStateOpen()
    {
        shine.Clear();
        ShowOpen();
    }

    /// <summary>Near the chest, as long as there is room.</summary>
    void Drop(string item)
    {
        for (var reach = Reach; reach < Grid.Width; reach++)
            if (Grid.GetNeighborhoodEmptyTiles(currentPosIndex, reach) is [var cell, ..])
            {
                ItemManager.Instance.DropItem(item, Object.LocalPosition, cell.Centre, cell).isOwed = true;
                return;
            }
    }
}
