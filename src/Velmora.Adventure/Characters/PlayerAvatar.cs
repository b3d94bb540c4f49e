namespace Velmora.Characters;

/// <summary>A hero that the player can be: an animal, in one of its furs.</summary>
public sealed class PlayerAvatar
{
    public enum Category
    {
        Dog,
        Cat,
    }

    /// <summary>How many coins a gem counts for when the shop sorts by price.</summary>
    const int CoinsPerGem = 11;

    public int id;

    /// <summary>The hero's name in statistics.</summary>
    public string referemceName = "";

    /// <summary>Whether the hero belongs to a family of furs. The shop shows only such heroes.</summary>
    public bool isCollection;

    /// <summary>The number of the family, which a hero and its other furs share.</summary>
    public int collectionId;
    public Prices.CoinTierAvatar priceCoin = Prices.CoinTierAvatar.Tier1;
    public Prices.GemTierAvatar priceGem = Prices.GemTierAvatar.Tier1;
    public Prices.PriceCurrency priceCurrency;
    public Category category;

    /// <summary>The sheets whose clips the two layers of the hero play.</summary>
    public string animatorControllerBody = "dog_body";
    public string animatorControllerHead = "dog_head";

    /// <summary>The hero's round picture, as on the HUD.</summary>
    public string spriteIconAvatar = "dog/icon";

    /// <summary>The hero's round picture, large, when there is something to celebrate.</summary>
    public string medal = "dog/medal";

    /// <summary>The hero's large figure, alone on a screen.</summary>
    public string figure = "dog";

    /// <summary>The ghost that rises when the hero dies.</summary>
    public string ghost = "hero/ghost-dog";

    /// <summary>The colours that replace those of the pictures; empty for a hero as he is drawn.</summary>
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];

    public bool customColor => listColorSwap.Count > 0;

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierAvatarValues[(int)priceGem]
            : Prices.coinTierAvatarValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    public bool Owned => PlayerAvatarManager.Instance.IsAvatarOwned(this);
}
