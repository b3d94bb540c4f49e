using Velmora.UI;

namespace Velmora.Shops;

/// <summary>Coins and gems. In a clothes store a picture of a shop would promise clothes. A beginner has nothing to buy yet.</summary>
public sealed class ButtonShop() : BarKey("icons/money", 10)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar < ScreenIngame.BottomBarTypes.Compact;

    public override Type Screen => typeof(ScreenShop);

    /// <summary>Gems for nothing.</summary>
    public override bool HasNews => ShopOffersSystem.Instance.HasNews;

    public override void Press()
    {
        if (Places.HasReachedRoom)
            Open<ScreenShop>();
    }
}

/// <summary>Where he sees his money while he spends it, more can be had.</summary>
public sealed class ButtonCoins() : PartKey(Part.Coins)
{
    public override void Press() => Open<ScreenShop>();
}

/// <inheritdoc cref="ButtonCoins"/>
public sealed class ButtonGems() : PartKey(Part.Gems)
{
    public override void Press()
    {
        Open<ScreenShop>();
        ScreenShop.Instance.ShowGems();
    }
}
