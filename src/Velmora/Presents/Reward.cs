using Velmora.Characters;
using Velmora.House;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Presents;

/// <summary>One thing that a chest or a gift may hold: a row of a table in <c>content/rewards</c>.</summary>
public sealed record Reward(
    Reward.RewardType type,
    float probability,
    int qty = 0,
    Category equipmentCategory = default,
    int equipmentId = 0
)
{
    public enum RewardType
    {
        Coins,
        Gems,
        HouseDecoration,
        Equipment,
    }

    /// <summary>The words of such a row.</summary>
    public static readonly IReadOnlyDictionary<string, ContentKind?> Words = new Dictionary<string, ContentKind?>
    {
        ["chance"] = null,
        ["coins"] = null,
        ["gems"] = null,
        ["shirt"] = null,
        ["pants"] = null,
        ["shoes"] = null,
        ["decoration"] = null,
        ["first"] = null,
    };

    static readonly Dictionary<string, Category> clothes = new()
    {
        ["shirt"] = Category.Shirt,
        ["pants"] = Category.Pants,
        ["shoes"] = Category.Shoes,
    };

    public (DecorationItem.Category Category, int Id) Decoration { get; init; }

    /// <summary>The piece of clothing, if it is one.</summary>
    public PlayerEquipment? Piece =>
        type == RewardType.Equipment
            ? PlayerEquipmentManager.Instance.GetEquipmentById(equipmentCategory, equipmentId)
            : null;

    DecorationItem Furniture => HouseEditorManager.Instance.GetItemById(Decoration.Category, Decoration.Id)!;

    /// <exception cref="FormatException">It holds nothing.</exception>
    public static Reward Parse(Parameters words)
    {
        var chance = words.Seconds("chance");
        if (words.Has("coins"))
            return new(RewardType.Coins, chance, words.Number("coins"));
        if (words.Has("gems"))
            return new(RewardType.Gems, chance, words.Number("gems"));
        foreach (var (word, category) in clothes)
            if (words.Has(word))
                return new(RewardType.Equipment, chance, 0, category, words.Number(word));
        if (
            words.Text("decoration").Split(':') is [var kind, var id]
            && Enum.TryParse(kind, out DecorationItem.Category room)
        )
            return new(RewardType.HouseDecoration, chance)
            {
                Decoration = (room, int.Parse(id, CultureInfo.InvariantCulture)),
            };
        throw new FormatException("there is nothing in it. Write coins=20, shirt=41 or decoration=Tables:3.");
    }

    /// <summary>What he wears he gets only once: then it is drawn again.</summary>
    public static Reward Draw(IReadOnlyList<Reward> table)
    {
        while (true)
        {
            var roll = Game.Current.Random.Part() * table.Sum(static row => row.probability);
            var drawn = table.First(row => (roll -= row.probability) < 0 || row == table[^1]);
            if (!drawn.IsOwned)
                return drawn;
        }
    }

    /// <summary>He wears it, or could.</summary>
    public bool IsOwned => Piece is { } piece && PlayerEquipmentManager.Instance.IsEquipmentOwned(piece);

    /// <summary>From this moment on it is his, whatever happens to the game. <see cref="CountIn"/> shows his money.</summary>
    public void Own()
    {
        var wallet = SaveManager.Instance.Wallet;
        switch (type)
        {
            case RewardType.Coins:
                wallet.Coins.Owe(qty);
                break;
            case RewardType.Gems:
                wallet.Gems.Owe(qty);
                break;
            case RewardType.HouseDecoration:
                HouseEditorManager.Instance.Give(Decoration.Category, Decoration.Id);
                break;
            case RewardType.Equipment when Piece is { } piece:
                PlayerEquipmentManager.Instance.Give(piece);
                break;
        }
    }

    public void CountIn(float delay)
    {
        if (type == RewardType.Coins)
            ScreenInfoAboveUI.Instance.CountInCoins(qty, delay);
        else if (type == RewardType.Gems)
            ScreenInfoAboveUI.Instance.CountInGems(qty, delay);
    }

    /// <summary>A thing of his own is shown once more, large. Money he has seen.</summary>
    public void ShowEarned()
    {
        if (Piece is { } piece)
            ScreenItemEarned.Instance.Set(piece, methodAfterSkip: null);
        else if (type == RewardType.HouseDecoration)
            ScreenItemEarned.Instance.Set(Furniture, methodAfterSkip: null);
        else
            return;
        ScreenManager.Instance.Open<ScreenItemEarned>();
    }

    /// <summary>Its picture, in its own colours.</summary>
    public void Show(Image image)
    {
        var pictures = Game.Current.Pictures;
        image.Picture = type switch
        {
            RewardType.Coins => SpritesLibrary.Instance.spriteIconCoins,
            RewardType.Gems => SpritesLibrary.Instance.spriteIconGem,
            RewardType.HouseDecoration => pictures[Furniture.iconSprite],
            _ => pictures[Piece!.iconSprite],
        };
        ColorSwapTool.Instance.ChangeToTargetColors(image, Piece?.listColorSwap ?? []);
    }
}
