namespace Velmora.Characters;

/// <summary>Who the player is: an animal, in one of its furs.</summary>
public sealed record PlayerAvatar
{
    public enum Category
    {
        Dog,
        Cat,
    }

    /// <summary>The shop sorts by coins; a gem counts as so many.</summary>
    const int CoinsPerGem = 11;

    public int id;

    /// <summary>What statistics call it.</summary>
    public string referemceName = "";

    /// <summary>The shop shows it.</summary>
    public bool isCollection;

    /// <summary>A hero and its other furs share one.</summary>
    public int collectionId;
    public Prices.CoinTierAvatar priceCoin = Prices.CoinTierAvatar.Tier1;
    public Prices.GemTierAvatar priceGem = Prices.GemTierAvatar.Tier1;
    public Prices.PriceCurrency priceCurrency;
    public Category category;

    /// <summary>The subjects whose clips the two layers play.</summary>
    public string animatorControllerBody = "dog_body";
    public string animatorControllerHead = "dog_head";

    /// <summary>Round, as on the HUD.</summary>
    public string spriteIconAvatar = "dog/icon";

    /// <summary>The same, large, when there is something to celebrate.</summary>
    public string medal = "dog/medal";

    /// <summary>Large, alone on a screen.</summary>
    public string figure = "dog";

    /// <summary>What rises when he dies.</summary>
    public string ghost = "hero/ghost-dog";
    public bool customColor => listColorSwap.Count > 0;

    /// <summary>None: as it is drawn.</summary>
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierAvatarValues[(int)priceGem]
            : Prices.coinTierAvatarValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    public bool Owned => PlayerAvatarManager.Instance.IsAvatarOwned(this);
}
