namespace Velmora.Presents;

/// <summary>A chest on the shelf.</summary>
sealed class TimedChest : Pressable
{
    /// <summary>Where a chest stands, measured from the upper edge of its bay.</summary>
    const float BoardDepth = 74;
    const float OpenedAlpha = 0.7f;

    readonly Image image;

    public bool opened;

    public TimedChest()
    {
        Add(
            new Widget { new Image { Ground = Anchor.Center }.In(out image) }
                .At(Anchor.Top, 0, -BoardDepth)
                .Sized(0, 0)
        );
        StateChanged += () =>
            image.ScaleTo(IsDown ? new Vector2(1.15f, 0.85f) : Vector2.One, 0.12f).Ease(Ease.OutBack).InRealTime();
    }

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

    public void Pop(float after)
    {
        image.KillTweens();
        image.LocalScale = Vector2.Zero;
        image.ScaleTo(1, 0.2f).Delay(after).Ease(Ease.OutBack).InRealTime();
    }
}
