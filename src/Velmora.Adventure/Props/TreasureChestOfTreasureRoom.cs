namespace Velmora.Props;

/// <summary>
/// The chest with the treasure that a world's boss has guarded. It showers the room with coins, then with gems.
/// </summary>
[Template("TC-TreasureChestOfTreasureRoom", "art=treasure_chest shadow=24")]
public sealed class TreasureChestOfTreasureRoom : TreasureChest
{
    const int Reach = 2;

    Particles shine = null!;

    /// <summary>What the coins in the chest are worth together.</summary>
    public static int QtyCoins(int world, bool isHard) => Hoard(world, isHard).Coins;

    public static int QtyGems(int world, bool isHard) => Hoard(world, isHard).Gems;

    static Hoard Hoard(int world, bool isHard) => isHard ? Worlds.At(world).HardTreasure : Worlds.At(world).Treasure;

    /// <summary>Gives the player the treasure of a world just won, whether he picks it up or not.</summary>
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
        // The hero has beaten the boss and is already on his way to the next world, so this chest belongs to the world
        // before.
        var hoard = Hoard(places.currentPlayingWorldId - 1, places.playingHardStage);
        StartRoutine(Shower(hoard, coin => Drop(coin is null ? "IT-Gem" : $"IT-Coin{coin}")));
    }

    /// <summary>Shows the chest as emptied on an earlier visit.</summary>
    public void SetStateOpen()
    {
        shine.Clear();
        ShowOpen();
    }

    /// <summary>Drops an item near the chest, or further away if there is no room.</summary>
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
