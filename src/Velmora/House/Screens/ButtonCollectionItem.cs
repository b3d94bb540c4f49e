using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>Several pieces that differ in colour, behind the first of them.</summary>
public sealed class ButtonCollectionItem : Card
{
    readonly Func<ButtonCollectionItem, PullOut> first;
    readonly Vector2 toRoom;
    PullOut? pulled;
    readonly WaitingMark contentNew = new WaitingMark().Hidden();

    /// <param name="first">Shows its colours, and takes the first one.</param>
    /// <param name="toRoom">The room lies that way.</param>
    public ButtonCollectionItem(
        IReadOnlyList<DecorationItem> items,
        Action<ButtonCollectionItem> open,
        Func<ButtonCollectionItem, PullOut> first,
        Vector2 toRoom
    )
        : base(items[0].iconSprite)
    {
        (Items, this.first, this.toRoom) = (items, first, toRoom);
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

    protected override bool WantsDrag(Vector2 way) => PullOut.IsTowards(toRoom, way);

    protected override bool ComesOutOfLists => true;

    protected override void OnDragBegan(Finger finger) => (pulled = first(this)).Begin(finger);

    protected override void OnDragged(Finger finger) => pulled?.Move(finger);

    protected override void OnDragEnded(Finger finger) => pulled?.End();
}
