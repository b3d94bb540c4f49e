namespace Velmora.Characters;

/// <summary>Something to wear or to ride. Clothes are seen, accessories make him stronger.</summary>
public sealed record PlayerEquipment
{
    public enum Category
    {
        Shirt,
        Pants,
        Shoes,
        Accessory,
        Mount,
    }

    public enum AccessoryType
    {
        Health,
        Luck,
        Critical,
        Evasion,
        Magnet,
    }

    /// <summary>The shops sort by coins; a gem counts as so many.</summary>
    const int CoinsPerGem = 30;

    /// <summary>Within its category. −1 stands for nothing.</summary>
    public int id = -1;

    /// <summary>What statistics call it.</summary>
    public string referemceName = "";

    // ---- Who may have it, and for how much

    public bool lockedByStage;
    public LocationManager.World minimumWorld;
    public int minimumStage;
    public bool cantBuy;

    /// <summary>The shops show it among others of its collection.</summary>
    public bool isCollection;
    public int collectionId;
    public Prices.CoinTierEquipment priceCoin = Prices.CoinTierEquipment.Tier1;
    public Prices.GemTierEquipment priceGem = Prices.GemTierEquipment.Tier1;
    public Prices.PriceCurrency priceCurrency;

    // ---- What it does

    public Category category;
    public AccessoryType accessoryType;

    /// <summary>It has a second effect.</summary>
    public bool haveExtraAttribute;
    public AccessoryType extraAccessoryAttribute;

    /// <summary>Hearts.</summary>
    public int health;

    // Percentage points.
    public int lucky;
    public int critical;
    public int evasion;

    /// <summary>Of a mount: so many times as quick as on foot.</summary>
    public float speed = 1;

    // ---- How it looks

    /// <summary>In lists and slots.</summary>
    public string iconSprite = "";

    /// <summary>The subject whose clips its layer plays. Of accessories only swords have one: it is seen in a blow.</summary>
    public string animatorController = "";

    /// <summary>Of a mount: the sheet behind its rider, and one before him if something of it rises there.</summary>
    public IEnumerable<string> Layers
    {
        get
        {
            yield return animatorController;
            if (Game.Current.Pictures.Subjects.Contains($"{animatorController}_front"))
                yield return $"{animatorController}_front";
        }
    }

    /// <summary>His blows show it.</summary>
    public bool IsSword => category == Category.Accessory && animatorController != "";

    /// <summary>They help him to evade blows, and aren't seen on him.</summary>
    public bool IsBoots => category == Category.Accessory && accessoryType == AccessoryType.Evasion;

    /// <summary>The strongest of the swords among them.</summary>
    public static PlayerEquipment? Sword(ReadOnlySpan<PlayerEquipment?> accessories)
    {
        PlayerEquipment? strongest = null;
        foreach (var piece in accessories)
            if (piece is { IsSword: true } && piece.critical > (strongest?.critical ?? 0))
                strongest = piece;
        return strongest;
    }

    public bool customColor => listColorSwap.Count > 0;

    /// <summary>None: as it is drawn.</summary>
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierEquipmentValues[(int)priceGem]
            : Prices.coinTierEquipmentValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    // ---- What is said of it

    public string Name => Game.Current.Texts[$"AccessoryName{id}"];

    /// <summary>What it does; a second effect is called a bonus.</summary>
    /// <param name="highlightColor">Of its numbers.</param>
    public string Description(string highlightColor) =>
        Effect(accessoryType, "AccessoryDescription{0}", highlightColor)
        + (
            haveExtraAttribute
                ? "\n"
                    + Game.Current.Texts.Format(
                        "BonusTitle",
                        Effect(extraAccessoryAttribute, "{0}Bonus", highlightColor)
                    )
                : ""
        );

    /// <summary>The same for small bubbles.</summary>
    public string ShortDescription(string highlightColor) =>
        Effect(accessoryType, "{0}Bonus", highlightColor)
        + (haveExtraAttribute ? "\n" + Effect(extraAccessoryAttribute, "{0}Bonus", highlightColor) : "");

    string Effect(AccessoryType type, string key, string highlightColor)
    {
        var texts = Game.Current.Texts;
        var text = type switch
        {
            AccessoryType.Health => texts.Format(string.Format(key, type), health),
            AccessoryType.Luck => texts.Format(string.Format(key, type), lucky),
            AccessoryType.Critical => texts.Format(string.Format(key, type), critical),
            AccessoryType.Evasion => texts.Format(string.Format(key, type), evasion),
            _ => texts["AccessoryDescriptionMagnet"],
        };
        return text.Replace("colorName", highlightColor);
    }

    // ---- Who may have it

    /// <summary>His already, or he has come far enough.</summary>
    public bool IsOpen => PlayerEquipmentManager.Instance.IsEquipmentOwned(this) || IsUnlocked();

    /// <summary>The world of the lock, from 0.</summary>
    public int UnlockWorld => minimumWorld - LocationManager.World.Forest;

    /// <summary>"2-5": the stage whose end unlocks it, its world counted from 1.</summary>
    public string LockBadge => string.Create(CultureInfo.InvariantCulture, $"{UnlockWorld + 1}-{minimumStage}");

    /// <summary>The player has come far enough.</summary>
    public bool IsUnlocked()
    {
        var save = SaveManager.Instance;
        var world = UnlockWorld;
        return !lockedByStage
            || save.currentWorldId > world
            || (save.currentWorldId == world && save.currentStageId >= minimumStage);
    }
}
