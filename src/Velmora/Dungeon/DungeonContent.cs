using Velmora.Engine.Text;
using Velmora.Prizes;
using static Velmora.Dungeon.DungeonChestMaterial;
using static Velmora.Dungeon.DungeonChestType;
using static Velmora.Dungeon.DungeonContent.DungeonContentType;

namespace Velmora.Dungeon;

public enum DungeonChestMaterial
{
    Bone,
    Bronze,
    Silver,
    Gold,
}

/// <summary>What a chest holds.</summary>
public enum DungeonChestType
{
    Coin,
    Gem,
    Decoration,
    Clothes,
    Ride,
}

/// <summary>Something that the dungeon unlocks for cleared rooms: a kind of chest, or a greater depth.</summary>
/// <param name="roomsToUnlock">The number of rooms to clear after the entry before; 0 for what is unlocked from the
/// beginning.</param>
/// <param name="contentLevel">For a chest the level of its list of rewards, otherwise the depth.</param>
public sealed record DungeonContent(
    int roomsToUnlock,
    DungeonContent.DungeonContentType contentType,
    int contentLevel,
    DungeonChestType chestType = Coin,
    DungeonChestMaterial chestMaterial = Bone
)
{
    public enum DungeonContentType
    {
        Chest,

        /// <summary>A new depth, with its own look.</summary>
        Tileset,
    }

    /// <summary>
    /// All entries, in the order in which they are unlocked. Saves store how many the player has, so the order must
    /// stay.
    /// </summary>
    public static readonly IReadOnlyList<DungeonContent> All =
    [
        new(0, Chest, 0, Coin, Bone),
        new(0, Chest, 0, Decoration, Bone),
        new(0, Tileset, 0),
        new(0, Tileset, 1),
        new(2, Chest, 0, Gem, Bronze),
        new(15, Chest, 1, Decoration, Bronze),
        new(20, Tileset, 2),
        new(15, Chest, 0, Clothes, Bone),
        new(20, Tileset, 3),
        new(20, Chest, 2, Decoration, Silver),
        new(30, Chest, 1, Coin, Bronze),
        new(30, Chest, 1, Clothes, Bronze),
        new(40, Chest, 3, Decoration, Gold),
        new(40, Chest, 1, Gem, Silver),
        new(60, Chest, 2, Clothes, Silver),
        new(60, Chest, 2, Coin, Silver),
        new(100, Chest, 0, Ride, Silver),
        new(100, Chest, 3, Clothes, Gold),
        new(100, Chest, 2, Gem, Gold),
        new(150, Chest, 1, Ride, Gold),
    ];

    public static ContentTable Table { get; } = new("rewards/dungeon.txt", Prize.Words("chance"));

    /// <summary>The rewards of each kind and level of chest, such as "Coin-0".</summary>
    public static readonly ILookup<string, Reward> tables = Table
        .Read(static (_, row) => (row.Name, Reward: new Reward(row.Words)))
        .ToLookup(static row => row.Name, static row => row.Reward);

    static Texts Texts => Game.Current.Texts;

    public bool IsChest => contentType == Chest;

    /// <summary>The sheet with a chest's clips. The chest is dyed in the colours named after its material.</summary>
    public string ChestArt =>
        $"prize_chest_{chestType switch { Decoration => "deco", var other => $"{other}".ToLowerInvariant() }}";

    public string ChestColors => $"{chestMaterial}".ToLowerInvariant();

    public IEnumerable<Reward> Rewards => tables[$"{chestType}-{contentLevel}"];

    // ---- Names and descriptions

    /// <summary>The colour in which the name of a chest's material is written.</summary>
    string ColorOfMaterial =>
        chestMaterial switch
        {
            Bone => "#BCACA4",
            Bronze => "#D9774F",
            Silver => "#B3C9D2",
            _ => "#FFBB32",
        };

    public string Title => Texts[IsChest ? $"DungeonChest{chestType}" : $"DungeonTileset{contentLevel}"];

    /// <summary>Returns the title, with the material or the depth in smaller letters.</summary>
    public string Name(int fontSize)
    {
        var (color, detail) = IsChest
            ? (ColorOfMaterial, Texts[$"ChestMaterial{(int)chestMaterial}"])
            : ("#fafafa", Texts[$"DungeonDifficulty{contentLevel}"]);
        return $"{Title} <color={color}><size={fontSize}>({detail})</size></color>";
    }

    public string Description =>
        !IsChest ? ""
        : chestType is Coin ? Range(static reward => reward.qtyCoins)
        : chestType is Gem ? Range(static reward => reward.qtyGems)
        : Texts.Format($"ChestDescription{chestType}", Texts[$"ChestTier{contentLevel}"]);

    string Range(Func<Reward, int> value) =>
        Texts.Format($"ChestDescription{chestType}", Rewards.Min(value), Rewards.Max(value));
}
