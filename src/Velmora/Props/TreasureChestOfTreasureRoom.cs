using CoinType = Velmora.Props.ItemManager.CoinType;
using CoinTypePack = Velmora.Props.ItemManager.CoinTypePack;

namespace Velmora.Props;

/// <summary>What a world's boss has guarded. It showers the room with coins, then with gems.</summary>
[Template("TC-TreasureChestOfTreasureRoom")]
public sealed class TreasureChestOfTreasureRoom : TreasureChest
{
    const int Reach = 2;

    /// <summary>By world; they fly in this order.</summary>
    static readonly CoinTypePack[][] coinsToDrop =
    [
        [new(CoinType.Gold, 8), new(CoinType.Rainbow, 2), new(CoinType.Silver, 3)],
        [new(CoinType.Gold, 6), new(CoinType.Blue, 2), new(CoinType.Rainbow, 2), new(CoinType.Silver, 2)],
        [new(CoinType.Gold, 2), new(CoinType.Blue, 5), new(CoinType.Rainbow, 2)],
    ];
    static readonly CoinTypePack[][] coinsToDropHard =
    [
        [new(CoinType.Gold, 8), new(CoinType.Rainbow, 2), new(CoinType.Blue, 2)],
        [new(CoinType.Gold, 2), new(CoinType.Blue, 5), new(CoinType.Rainbow, 2)],
        [new(CoinType.Gold, 2), new(CoinType.Blue, 5), new(CoinType.Rainbow, 2)],
    ];
    static readonly int[] qtyGemToDrop = [3, 4, 5];
    static readonly int[] qtyGemToDropHardMode = [4, 5, 6];

    /// <summary>What its coins are worth together.</summary>
    public static int QtyCoins(int world, bool isHard) =>
        Coins(world, isHard).Sum(pack => pack.qty * Prices.coinsDropValue[(int)pack.coinType]);

    public static int QtyGems(int world, bool isHard) => Gems(world, isHard) * Prices.gemDropValue;

    static CoinTypePack[] Coins(int world, bool isHard) => (isHard ? coinsToDropHard : coinsToDrop)[world];

    static int Gems(int world, bool isHard) => (isHard ? qtyGemToDropHardMode : qtyGemToDrop)[world];

    protected override void OnOpen() => StartRoutine(Shower());

    IEnumerator<Wait> Shower()
    {
        var (items, place) = (ItemManager.Instance, Object.LocalPosition);
        var isHard = LocationManager.Instance.playingHardStage;
        // Who has beaten its boss is already on his way to the next world.
        var world = LocationManager.Instance.currentPlayingWorldId - 1;
        foreach (var (type, qty) in Coins(world, isHard))
            for (var i = 0; i < qty; i++)
            {
                items.DropCoins(type, place, currentPosIndex, 1, Reach, isDiffuse: false);
                yield return Pause();
            }
        for (var i = 0; i < Gems(world, isHard); i++)
        {
            items.DropItemRandomPosition(ItemManager.ItemType.Gem, place, currentPosIndex, 1, Reach, isDiffuse: false);
            yield return Pause();
        }

        Wait Pause() => Wait.Seconds(Game.Random.Between(0.013f, 0.025f));
    }
}
