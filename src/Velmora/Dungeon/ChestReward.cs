using Velmora.Characters;
using Velmora.House;
using Velmora.Props;

namespace Velmora.Dungeon;

/// <summary>One of the things that a chest may hold: what flies out of it, or a piece for the hero or his house.</summary>
/// <param name="Probability">In percent of its chest's list.</param>
/// <param name="Hoard">Empty for a piece.</param>
public sealed record ChestReward(
    float Probability,
    Hoard Hoard,
    DecorationItem.Category? HouseDecorationCategory = null,
    PlayerEquipment.Category? EquipmentCategory = null,
    int Id = 0
)
{
    const string File = "rewards/dungeon.txt";
    static readonly Hoard nothing = Hoard.Parse("");

    /// <summary>By kind and level of the chest.</summary>
    public static readonly IReadOnlyDictionary<(DungeonChestType Type, int Level), IReadOnlyList<ChestReward>> All =
        new ContentTable(File, new Dictionary<string, ContentKind?>())
            .Rows()
            .ToDictionary(
                row => KeyOf(row),
                row => (IReadOnlyList<ChestReward>)[.. row.Words.Names.Select(name => Read(row, name))]
            );

    /// <summary>What its coins are worth.</summary>
    public int Coins => Hoard.Coins.Sum(pack => pack.qty * Prices.coinsDropValue[(int)pack.coinType]);

    public int Gems => Hoard.Gems * Prices.gemDropValue;

    public DecorationItem? Decoration =>
        HouseDecorationCategory is { } category ? HouseEditorManager.Instance.GetItemById(category, Id) : null;

    public PlayerEquipment? Equipment =>
        EquipmentCategory is { } category ? PlayerEquipmentManager.Instance.GetEquipmentById(category, Id) : null;

    /// <summary>Of what is worn or ridden, one is enough.</summary>
    public bool IsOwned =>
        EquipmentCategory is { } category && PlayerEquipmentManager.Instance.IsEquipmentOwned(category, Id);

    static (DungeonChestType, int) KeyOf(ContentRow row) =>
        row.Name.Split('-') is [var type, var level]
        && Enum.TryParse<DungeonChestType>(type, out var chest)
        && SavedList.Number(level) is { } number
            ? (chest, number)
            : throw Mistake(
                row,
                $"\"{row.Name}\" is no chest: write Coin-0.{Likely.Name(row.Name, Enum.GetNames<DungeonChestType>())}"
            );

    static ChestReward Read(ContentRow row, string what)
    {
        var probability = row.Words.Seconds(what);
        if (what.Split(':') is [var list, var text] && SavedList.Number(text) is { } id)
        {
            if (Enum.TryParse<DecorationItem.Category>(list, out var room))
                return new(probability, nothing, HouseDecorationCategory: room, Id: id);
            if (Enum.TryParse<PlayerEquipment.Category>(list, out var wardrobe))
                return new(probability, nothing, EquipmentCategory: wardrobe, Id: id);
        }
        try
        {
            return new(probability, Hoard.Parse(what));
        }
        catch (FormatException mistake)
        {
            throw Mistake(row, mistake.Message);
        }
    }

    static FormatException Mistake(ContentRow row, string what) => new($"{File}, row {row.Row}: {what}");
}
