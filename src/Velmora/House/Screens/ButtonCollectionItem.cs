using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>A card for several pieces that differ only in colour. It shows the first one.</summary>
public sealed class ButtonCollectionItem : Card
{
    readonly Decorating work;
    readonly Func<ButtonCollectionItem, PullOut> takeFirst;
    readonly Vector2 toRoom;
    readonly WaitingMark contentNew = new WaitingMark().Hidden();

    /// <summary>Brings the piece into the room that the player pulls out of the card.</summary>
    PullOut? pulled;

    /// <param name="open">Opens the card's colours, or closes them.</param>
    /// <param name="takeFirst">Opens the card's colours and takes the first one.</param>
    /// <param name="toRoom">The direction in which the room lies.</param>
    public ButtonCollectionItem(
        IReadOnlyList<DecorationItem> items,
        Decorating work,
        Action<ButtonCollectionItem> open,
        Func<ButtonCollectionItem, PullOut> takeFirst,
        Vector2 toRoom
    )
        : base(items[0].iconSprite)
    {
        Items = items;
        this.work = work;
        this.takeFirst = takeFirst;
        this.toRoom = toRoom;
        Clicked += () => open(this);
        Add(contentNew);
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, items[0].ColorSwaps(Game.Pictures));
        Add(new Image("house_icons/several").At(Anchor.TopRight, -5, -5));
        Height = DecorationLists.CardHeight;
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

    /// <summary>Shows how many of these pieces the player has left altogether, or else the first one's price.</summary>
    public void RefreshInfo()
    {
        var first = Items[0];
        if (Items.Sum(work.Bench.LeftOf) is > 0 and var owned)
        {
            Current = State.Held;
            Price.Text = $"×{owned}";
        }
        else if (!first.IsUnlocked() && Items.Any(work.Room.House.Has))
            Current = State.Owned;
        else if (!first.IsUnlocked())
        {
            Current = State.Locked;
            Price.Text = "";
        }
        else
        {
            Current = first.priceCurrency.CardState;
            Price.Number = first.Price;
        }
    }

    protected override bool WantsDrag(Vector2 way) => PullOut.IsTowards(toRoom, way);

    protected override bool ComesOutOfLists => true;

    protected override void OnDragBegan(Finger finger) => (pulled = takeFirst(this)).Begin(finger);

    protected override void OnDragged(Finger finger) => pulled?.Move(finger);

    protected override void OnDragEnded(Finger finger) => pulled?.End();

    protected override void OnDestroyed() => pulled?.Forget();
}
