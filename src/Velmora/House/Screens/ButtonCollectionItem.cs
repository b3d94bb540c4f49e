namespace Velmora.House;

/// <summary>Several pieces that differ in colour, behind the first of them.</summary>
public sealed class ButtonCollectionItem : Card
{
    readonly WaitingMark contentNew = new WaitingMark().Hidden();

    public ButtonCollectionItem(IReadOnlyList<DecorationItem> items, Action<ButtonCollectionItem> open)
        : base(items[0].iconSprite)
    {
        Items = items;
        Clicked += () => open(this);
        Add(contentNew);
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, items[0].ColorSwaps(Game.Pictures));
        Add(new Image("house_icons/several").At(Anchor.TopLeft, 4, -4));
        Name = items[0].art;
        if (!items[0].IsUnlocked())
            Current = State.Locked;
        else
        {
            Current = items[0].priceCurrency == Prices.PriceCurrency.Gem ? State.ForGems : State.ForCoins;
            Price.Number = items[0].Price;
        }
    }

    public IReadOnlyList<DecorationItem> Items { get; }

    /// <inheritdoc cref="ButtonHouseItem.IsNews"/>
    public bool IsNews
    {
        get => contentNew.IsActiveItself;
        set => contentNew.IsActiveItself = value;
    }
}
