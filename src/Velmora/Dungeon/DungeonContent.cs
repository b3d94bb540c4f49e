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

/// <summary>What it holds.</summary>
public enum DungeonChestType
{
    Coin,
    Gem,
    Decoration,
    Clothes,
    Ride,
}

/// <summary>What the dungeon opens to whoever clears enough rooms: a kind of chest, or a way further down.</summary>
/// <param name="roomsToUnlock">Rooms since the one before; 0 for what is open from the beginning.</param>
/// <param name="contentLevel">Of a chest's list of rewards; of a way down, the depth to which it leads.</param>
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

        /// <summary>A depth.</summary>
        Tileset,
    }

    /// <summary>In the order in which players get it. Saves count how many are open.</summary>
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

    /// <summary>By kind and level of the chest: "Coin-0".</summary>
    public static readonly ILookup<string, Reward> tables = Table
        .Read(static (_, row) => (row.Name, Reward: new Reward(row.Words)))
        .ToLookup(static row => row.Name, static row => row.Reward);

    /// <summary>Of a material's name.</summary>
    static readonly string[] textColors = ["#BCACA4", "#D9774F", "#B3C9D2", "#FFBB32"];

    static Texts Texts => Game.Current.Texts;

    public bool IsChest => contentType == Chest;

    /// <summary>The sheet with a chest's clips; its colours bear the materials' names.</summary>
    public string ChestArt =>
        $"prize_chest_{chestType switch { Decoration => "deco", var other => $"{other}".ToLowerInvariant() }}";

    public string ChestColors => $"{chestMaterial}".ToLowerInvariant();

    public IEnumerable<Reward> Rewards => tables[$"{chestType}-{contentLevel}"];

    // ---- What is said of it

    public string Title => Texts[IsChest ? $"DungeonChest{chestType}" : $"DungeonTileset{contentLevel}"];

    /// <summary>With its material, or how deep it lies, in smaller letters.</summary>
    public string Name(int fontSize)
    {
        var (color, detail) = IsChest
            ? (textColors[(int)chestMaterial], Texts[$"ChestMaterial{(int)chestMaterial}"])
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
