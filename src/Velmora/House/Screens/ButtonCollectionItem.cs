using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>Several pieces that differ in colour, behind the first of them.</summary>
public sealed class ButtonCollectionItem : Card
{
    readonly Vector2 toRoom;
    readonly WaitingMark contentNew = new WaitingMark().Hidden();

    /// <param name="toRoom">The room lies that way.</param>
    public ButtonCollectionItem(IReadOnlyList<DecorationItem> items, Action<ButtonCollectionItem> open, Vector2 toRoom)
        : base(items[0].iconSprite)
    {
        (Items, this.toRoom) = (items, toRoom);
        Clicked += () => open(this);
        Add(contentNew);
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, items[0].ColorSwaps(Game.Pictures));
        Add(new Image("house_icons/several").At(Anchor.BottomRight, -4, 18));
        Name = items[0].art;
        RefreshInfo();
    }

    public IReadOnlyList<DecorationItem> Items { get; }

    /// <inheritdoc cref="ButtonHouseItem.IsNews"/>
    public bool IsNews
    {
        get => contentNew.IsActiveItself;
        set => contentNew.IsActiveItself = value;
    }

    /// <summary>How many he has of all of them, else what the first one costs.</summary>
    public void RefreshInfo()
    {
        var first = Items[0];
        if (Items.Sum(HouseEditorManager.Instance.CountOf) is > 0 and var owned)
            (Current, Price.Text) = (State.Held, $"×{owned}");
        else if (!first.IsUnlocked())
            (Current, Price.Text) = (State.Locked, "");
        else
        {
            Current = first.priceCurrency == Prices.PriceCurrency.Gem ? State.ForGems : State.ForCoins;
            Price.Number = first.Price;
        }
    }

    /// <summary>Whoever wants to pull it out sees first what there is.</summary>
    protected override bool WantsDrag(Vector2 way) => !IsChosen && PullOut.IsTowards(toRoom, way);

    protected override bool ComesOutOfLists => true;

    protected override void OnDragBegan(Finger finger) => Click();

    protected override void OnDragged(Finger finger) { }

    protected override void OnDragEnded(Finger finger) { }
}
