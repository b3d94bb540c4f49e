namespace Velmora.UI;

/// <summary>Holds one thing that the hero has or wears. A golden slot is worn or chosen.</summary>
public class Slot : Pressable
{
    readonly Image frame = new();
    readonly Image tick = new Image("panels/done").At(Anchor.TopRight, 5, 5).Floating().Hidden();

    public Slot(string? icon = null, Action? click = null, bool isChosen = false)
        : base(click)
    {
        Add(frame.Fill());
        Add(Icon = new Image(icon is null ? null : Game.Pictures[icon]));
        Add(tick);
        IsChosen = isChosen;
        this.Sized(42, 42);
    }

    public Image Icon { get; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            frame.Picture = Game.Pictures[value ? "panels/slot-chosen" : "panels/slot"];
            tick.IsActiveItself = value && IsTicked;
        }
    }

    /// <summary>Whether a chosen slot also gets a tick, so that it stands out in a list.</summary>
    public bool IsTicked { get; init; }

    /// <summary>Shows by a tick whether the player already has this prize.</summary>
    public void ShowOwned(bool isOwned) => tick.IsActiveItself = isOwned;

    /// <summary>Shows a picture in other colours, if there are any.</summary>
    public void Show(string picture, IReadOnlyList<ColorSwapColors>? colors = null)
    {
        Icon.Picture = Game.Pictures[picture];
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, colors ?? []);
    }
}
