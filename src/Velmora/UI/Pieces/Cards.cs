/*
 * Builds the framed pieces that offer or hold one thing: a price card whose look follows its
 * state, and a slot that is plain or chosen. Both make their images once, in the constructor.
 * After that, setting `Current` or `IsChosen` swaps pictures on the same images, so a caller
 * changes the look by assignment and rebuilds nothing.
 */
namespace Velmora.UI;

/// <summary>Something to buy: its picture, and on the strip below what it costs.</summary>
public sealed class Card : Pressable
{
    /// <summary>
    /// The order counts: the value is the index into `Papers` and `Marks`. `Owned` is 3, which
    /// gives "panels/card-owned" and the mark "panels/owned". Whoever adds or moves a state must
    /// change both arrays alike.
    /// </summary>
    public enum State
    {
        ForCoins,
        ForGems,
        Chosen,
        Owned,
        Locked,
    }

    const float StripHeight = 17;
    const float LockedAlpha = 0.45f;

    static readonly string[] Papers = ["card", "card-gems", "card-chosen", "card-owned", "card"];
    static readonly string?[] Marks = ["icons/coin", "icons/gem", "icons/coin", "panels/owned", "panels/locked"];

    readonly Image paper = new();
    readonly Image mark = new();
    State state;

    /// <param name="text">The price, or what unlocks it: "1-5".</param>
    public Card(string icon, string text = "", State state = State.ForCoins, Action? click = null)
        : base(click)
    {
        Add(paper);
        // Half the strip's height, 8.5, off the centre, so the icon stands in the middle of what
        // the strip leaves free.
        Add(Icon = new Image(icon).At(Anchor.Center, 0, StripHeight / 2));
        Add(
            new Row(gap: 2, along: Align.Center) { mark, (Price = new Label(style: Lettering.Bold)) }
                .FillBottom((3, 3))
                .High(StripHeight)
        );
        Price.Text = text;
        this.Sized(48, 60);
        // Must come last: the setter reaches into `Icon` and `Price`, which are null until the
        // lines above have run.
        Current = state;
    }

    public Image Icon { get; }
    public Label Price { get; }

    public State Current
    {
        get => state;
        set
        {
            state = value;
            paper.Picture = Game.Pictures[$"panels/{Papers[(int)value]}"];
            // The chosen one stands out among its neighbours.
            paper.Fill(value == State.Chosen ? new Insets(-2, -4, -2, -5) : new Insets(0, 0, 0, -1));
            mark.Picture = Marks[(int)value] is { } name ? Game.Pictures[name] : null;
            Icon.Alpha = value == State.Locked ? LockedAlpha : 1;
            // Only hidden, so the text is still there when the state changes again.
            Price.IsActiveItself = value != State.Owned;
        }
    }
}

/// <summary>Holds one thing that the hero has or wears. Gold: it is worn, or chosen.</summary>
public sealed class Slot : Pressable
{
    readonly Image frame = new();

    public Slot(string? icon = null, Action? click = null, bool isChosen = false)
        : base(click)
    {
        Add(frame.Fill());
        Add(Icon = new Image(icon is null ? null : Game.Pictures[icon]));
        // Set even when false, since the setter is what gives the frame its first picture.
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
        }
    }
}
