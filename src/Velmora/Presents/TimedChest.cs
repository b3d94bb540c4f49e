namespace Velmora.Presents;

/// <summary>One of the gift chests on the shelves, of which the player opens some every few hours.</summary>
sealed class TimedChest : Pressable
{
    /// <summary>
    /// The part of a bay around its chest. Other things reach into it, and the golden frame around the chest would
    /// cross them.
    /// </summary>
    public static readonly Insets FreeRoom = new(18, 26, 18, 8);

    /// <summary>Where a chest stands, measured from the upper edge of its bay.</summary>
    const float BoardDepth = 74;
    const float OpenedAlpha = 0.7f;

    readonly Image image;

    /// <summary>
    /// Whether the player has opened the chest. The shelf shows it only after <see cref="ShowOnShelf"/>, when the prize
    /// is gone.
    /// </summary>
    public bool opened;

    public TimedChest()
    {
        Add(
            new Widget { new Image { Ground = Anchor.Center }.In(out image) }
                .At(Anchor.Top, 0, FreeRoom.Top - BoardDepth)
                .Sized(0, 0)
        );
        StateChanged += () =>
            image.ScaleTo(IsDown ? new Vector2(1.15f, 0.85f) : Vector2.One, 0.12f).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>A finger may come down anywhere in the bay.</summary>
    protected override Vector2 TouchReach => FreeRoom.Sum / 2;

    public string Season
    {
        get;
        set
        {
            field = value;
            ShowOnShelf();
        }
    } = "plain";

    public void Reset()
    {
        opened = false;
        ShowOnShelf();
    }

    public void ShowOnShelf()
    {
        Alpha = opened ? OpenedAlpha : 1;
        image.Picture = Game.Pictures[$"gift_chest_{Season}/{(opened ? "shelf-open" : "shelf")}"];
    }

    public void Pop(float afterSeconds)
    {
        image.KillTweens();
        image.LocalScale = Vector2.Zero;
        image.ScaleTo(1, 0.2f).Delay(afterSeconds).Ease(Ease.OutBack).InRealTime();
    }
}
