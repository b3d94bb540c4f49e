namespace Velmora.Characters;

/// <summary>A piece to wear or to ride. Clothes are seen on the hero, accessories make him stronger.</summary>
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

    /// <summary>How many coins a gem counts for when the shops sort by price.</summary>
    const int CoinsPerGem = 30;

    /// <summary>The piece's number within its category. −1 stands for nothing.</summary>
    public int id = -1;

    /// <summary>The piece's name in statistics.</summary>
    public string referemceName = "";

    // ---- What the piece costs, and when the shops sell it

    /// <summary>Whether the player has to reach a stage before he can have the piece.</summary>
    public bool lockedByStage;

    /// <summary>The world of <see cref="minimumStage"/>.</summary>
    public LocationManager.World minimumWorld;

    /// <summary>The number of the stage that unlocks the piece once it is won.</summary>
    public int minimumStage;
    public bool cantBuy;

    /// <summary>Whether the shops show the piece among others of its collection.</summary>
    public bool isCollection;
    public int collectionId;
    public Prices.CoinTierEquipment priceCoin = Prices.CoinTierEquipment.Tier1;
    public Prices.GemTierEquipment priceGem = Prices.GemTierEquipment.Tier1;
    public Prices.PriceCurrency priceCurrency;

    // ---- What the piece does

    public Category category;

    /// <summary>What an accessory does. Other pieces have no effect, and here the first of the list.</summary>
    public AccessoryType accessoryType;

    /// <summary>Whether the piece has a second effect.</summary>
    public bool haveExtraAttribute;
    public AccessoryType extraAccessoryAttribute;

    /// <summary>The number of hearts that the piece adds.</summary>
    public int health;

    /// <summary>How much the piece adds to the hero's chances, in percentage points.</summary>
    public int lucky;

    /// <inheritdoc cref="lucky"/>
    public int critical;

    /// <inheritdoc cref="lucky"/>
    public int evasion;

    /// <summary>The speed of a mount, as a multiple of the speed on foot.</summary>
    public float speed = 1;

    // ---- How the piece looks

    /// <summary>The piece's picture in lists and slots.</summary>
    public string iconSprite = "";

    /// <summary>
    /// The sheet whose clips the piece's layer plays. Of accessories only swords have one, which is seen in a blow.
    /// </summary>
    public string animatorController = "";

    /// <summary>
    /// The sheets of a mount: the one behind its rider, and one before him if something of the mount rises there.
    /// </summary>
    public IEnumerable<string> Layers
    {
        get
        {
            yield return animatorController;
            if (Game.Current.Pictures.Subjects.Contains($"{animatorController}_front"))
                yield return $"{animatorController}_front";
        }
    }

    /// <summary>Whether the piece is a sword, which the hero's blows show.</summary>
    public bool IsSword => category == Category.Accessory && animatorController != "";

    /// <summary>
    /// Whether the piece is a pair of boots. They help the hero to evade blows, and aren't seen on him.
    /// </summary>
    public bool IsBoots => category == Category.Accessory && accessoryType == AccessoryType.Evasion;

    /// <summary>Finds the strongest sword among accessories.</summary>
    public static PlayerEquipment? Sword(ReadOnlySpan<PlayerEquipment?> accessories)
    {
        PlayerEquipment? strongest = null;
        foreach (var piece in accessories)
            if (piece is { IsSword: true } && piece.critical > (strongest?.critical ?? 0))
                strongest = piece;
        return strongest;
    }

    public bool customColor => listColorSwap.Count > 0;

    /// <summary>The colours that replace those of the pictures; empty for a piece as it is drawn.</summary>
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierEquipmentValues[(int)priceGem]
            : Prices.coinTierEquipmentValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    // ---- Who may have the piece

    /// <summary>Whether the player owns the piece already, or has come far enough for it.</summary>
    public bool IsOpen => PlayerEquipmentManager.Instance.IsEquipmentOwned(this) || IsUnlocked();

    /// <summary>The index of the world whose stage unlocks the piece.</summary>
    public int UnlockWorld => minimumWorld.Index;

    /// <summary>The stage whose end unlocks the piece, such as "2-5", with its world counted from 1.</summary>
    public string LockBadge => string.Create(CultureInfo.InvariantCulture, $"{UnlockWorld + 1}-{minimumStage}");

    /// <summary>What the player has to do to unlock the piece.</summary>
    public string LockHint =>
        Game.Current.Texts.Format("LockedByStage", minimumStage, Game.Current.Texts[$"WorldName{UnlockWorld}"]);

    /// <summary>Whether the player has come far enough for the piece.</summary>
    public bool IsUnlocked() => !lockedByStage || SaveManager.Instance.HasReached(UnlockWorld, minimumStage);
}
