namespace Velmora.Core;

/// <summary>All fixed amounts of the economy. Catalogues name a price, and the tables give its tier.</summary>
public static class Prices
{
    public enum PriceCurrency
    {
        Coin,
        Gem,
    }

    // csharpier-ignore-start
    public enum CoinTierEquipment { Free, Tier1, Tier2, Tier3, Tier4, Tier5, Tier6, Tier7, Tier8, Tier9, TierA, TierB, TierC }
    public enum GemTierEquipment { Free, Tier1, Tier2, Tier3, Tier4, Tier5, Tier6, Tier7, Tier8, Tier9, TierA, TierB, TierC, TierD, TierE }
    public enum CoinTierAvatar { Free, Tier1, Tier2, Tier3, Tier4 }
    public enum GemTierAvatar { Free, Tier1, Tier2, Tier3, Tier4, Tier5 }

    public enum CoinTierDecoration { Free, Tier1, Tier2, Tier3, Tier4, Tier5, Tier6, Tier7, Tier8, Tier9, Tier10, Tier11, Tier12, Tier13, Tier14, Tier15, Tier16 }
    public enum GemTierDecoration { Free, Tier1, Tier2, Tier3, Tier4, Tier5, Tier6 }

    public static readonly IReadOnlyList<int> coinTierEquipmentValues = [0, 100, 150, 200, 500, 800, 1000, 1200, 1500, 2000, 2500, 3000, 5000];
    public static readonly IReadOnlyList<int> gemTierEquipmentValues = [0, 75, 100, 150, 200, 250, 300, 400, 500, 600, 750, 800, 1000, 1200, 1500];
    public static readonly IReadOnlyList<int> coinTierAvatarValues = [0, 250, 300, 400, 500];
    public static readonly IReadOnlyList<int> gemTierAvatarValues = [0, 50, 100, 150, 200, 250];
    public static readonly IReadOnlyList<int> coinTierDecorationValues = [0, 50, 75, 100, 125, 200, 250, 300, 350, 400, 450, 500, 600, 750, 850, 1000, 1200];
    public static readonly IReadOnlyList<int> gemTierDecorationValues = [0, 25, 50, 75, 120, 150, 200];
    // csharpier-ignore-end

    // ---- What drops are worth

    /// <summary>The values of bronze, silver, gold, blue and rainbow coins.</summary>
    public static readonly IReadOnlyList<int> coinsDropValue = [1, 5, 25, 150, 500];
    public const int gemDropValue = 5;

    // ---- Prices in gems

    public static readonly IReadOnlyList<int> priceCoinPacks = [30, 250, 2200];
    public const int priceRefill1Energy = 5;
    public const int priceRefillAllEnergy = 20;
    public const int priceRefillAllMinigameTickets = 5;
    public const int priceRefillAllWorkshopTickets = 5;
    public const int priceBoostDungeon = 5;
    public const int price1AccessorySlot = 100;
    public const int price2AccessoriesSlots = 100;
    public const int skipStagePrice = 5;

    /// <summary>The prices of further rooms: the first one costs coins, the others gems.</summary>
    public static readonly IReadOnlyList<int> upgradeHousePrices = [200, 50, 100];

    /// <summary>The prices of revives, which rise with each one in a row.</summary>
    public static readonly IReadOnlyList<int> reviveWithDiamondDefault = [3, 15, 40, 80, 160];

    public static readonly IReadOnlyList<int> reviveWithDiamondInWorkshop = [2, 4, 8, 16, 32];

    /// <summary>The prices of revives for games to which the server gives cheaper ones.</summary>
    public static readonly IReadOnlyList<int> reviveWithDiamondAlternative = [3, 5, 15, 40, 80];

    /// <summary>
    /// Returns the next price after this many purchases in a row. Behind the end of the list, the last price stays.
    /// </summary>
    public static int After(this IReadOnlyList<int> prices, int timesInARow) =>
        prices[Math.Min(timesInARow, prices.Count - 1)];
}

/// <summary>The rewards for watching a video.</summary>
public static class Rewards
{
    public const int qtyGemRewardedVideo = 5;
    public const int qtyMinigameTicketsRewardedVideo = 2;
    public const int qtyWorkshopTicketsRewardedVideo = 3;
}
