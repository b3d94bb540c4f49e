using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// The button that opens the shop for coins and gems. Its icon shows money, because the picture of a shop would promise
/// clothes in a clothes store. A beginner has nothing to buy yet.
/// </summary>
public sealed class ButtonShop() : BarKey("icons/money", place: 10)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar < ScreenIngame.BottomBarTypes.Compact;

    public override Type Screen => typeof(ScreenShop);

    /// <summary>Whether free gems wait in the shop.</summary>
    public override bool HasNews => ShopOffersSystem.Instance.HasNews;

    public override void Press()
    {
        if (Places.HasReachedRoom)
            Open<ScreenShop>();
    }
}

/// <summary>Opens the shop when the player presses the counter of his money.</summary>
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
