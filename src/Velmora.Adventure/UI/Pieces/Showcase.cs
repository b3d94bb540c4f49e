namespace Velmora.UI;

/// <summary>
/// The layout of screens that show things to choose from: a large picture, a description beside it, a list, and a
/// button. In a narrow window the parts lie one below the other and the list takes the rest; in a wide window the list
/// has its own half.
/// </summary>
public sealed class Showcase : Widget
{
    /// <summary>Width of the panel around a showcase in a narrow window.</summary>
    public const float PanelWidth = 340;

    /// <summary>Width of the panel around a showcase in a wide window.</summary>
    public const float WidestPanel = 500;

    const float Gap = 8;

    /// <summary>The least width that the description needs.</summary>
    const float DescriptionWidth = 100;

    readonly float? leastPictureWidth;
    readonly Widget picture;
    readonly Widget description;
    readonly Widget list;
    readonly Widget button;

    /// <param name="picture">The large picture of a figure or a thing.</param>
    /// <param name="leastPictureWidth">
    /// The least width of the large picture in a small window, to leave room beside it. Without one it is always as
    /// wide as it wants.
    /// </param>
    public Showcase(Widget picture, Widget description, Widget list, Widget button, float? leastPictureWidth = null)
    {
        this.leastPictureWidth = leastPictureWidth;
        this.picture = picture;
        this.description = description;
        this.list = list;
        this.button = button;
        foreach (var part in (Widget[])[picture, description, list, button])
            Add(part);
        Grow = 1;
    }

    /// <summary>
    /// Height of the list, however little it holds, so that the panel keeps its size from tab to tab. In small windows
    /// the list gets less.
    /// </summary>
    public float ListHeight { get; init; } = 336;

    /// <summary>
    /// How far the list reaches beyond the other parts in a narrow window, where one more column needs it.
    /// </summary>
    public float Reach { private get; init; } = 9;

    /// <summary>
    /// Whether the list is short. In a wide window the description then lies below the list, in the same half.
    /// </summary>
    public bool IsListShort { get; init; }

    protected override Vector2 AskContents(float widest)
    {
        if (widest >= Halves.LeastWidth)
        {
            var halves = SharesOf(widest);
            var left = picture.Ask(halves.Left).Y + halves.BelowPicture;
            return new Vector2(widest, Math.Max(left, ListHeight + halves.BelowList));
        }
        return new Vector2(widest, AskPicture(widest).Y + Gap + ListHeight + RoomFor(button, widest));
    }

    protected override void Arrange()
    {
        if (Size.X >= Halves.LeastWidth)
            ArrangeWide(SharesOf(Size.X));
        else
            ArrangeTall();
    }

    // ---- A wide window

    /// <summary>The widths of both halves, and the room that other parts take below the picture and the list.</summary>
    readonly record struct Shares(float Left, float Right, float BelowPicture, float BelowList);

    Shares SharesOf(float width)
    {
        var left = MathF.Floor((width - Halves.GapBetween) / 2);
        var right = width - Halves.GapBetween - left;
        var buttonRoom = RoomFor(button, left);
        return IsListShort
            ? new(left, right, buttonRoom, RoomFor(description, right))
            : new(left, right, buttonRoom + RoomFor(description, left), 0);
    }

    void ArrangeWide(Shares halves)
    {
        var right = halves.Left + Halves.GapBetween;
        PlaceButton(halves.Left);
        Place(picture, new(0, halves.BelowPicture), new(halves.Left, Math.Max(0, Size.Y - halves.BelowPicture)));
        Place(list, new(right, halves.BelowList), new(halves.Right, Math.Max(0, Size.Y - halves.BelowList)));
        if (IsListShort)
            Place(description, new(right, 0), new(halves.Right, description.Ask(halves.Right).Y));
        else
            Place(description, new(0, RoomFor(button, halves.Left)), new(halves.Left, description.Ask(halves.Left).Y));
    }

    // ---- A narrow window

    void ArrangeTall()
    {
        var upper = AskPicture(Size.X);
        var upperRow = Size.Y - upper.Y;
        Place(picture, new(0, upperRow), upper);
        Place(description, new(upper.X + Gap, upperRow), new(Size.X - upper.X - Gap, upper.Y));
        PlaceButton(Size.X);
        var below = RoomFor(button, Size.X);
        Place(list, new(-Reach, below), new(Size.X + 2 * Reach, Math.Max(0, upperRow - Gap - below)));
    }

    /// <summary>Returns the size of the picture in a narrow window, as tall as the description beside it.</summary>
    Vector2 AskPicture(float widest)
    {
        var wanted = picture.Ask(widest);
        var width = leastPictureWidth is { } least
            ? Math.Min(wanted.X, Math.Max(least, widest - Gap - DescriptionWidth))
            : wanted.X;
        return new Vector2(width, Math.Max(wanted.Y, description.Ask(widest - width - Gap).Y));
    }

    // ---- In any window

    void PlaceButton(float width) => Place(button, Vector2.Zero, new(width, button.Ask(width).Y));

    /// <summary>The height of a part with the gap above it; 0 for a part that is hidden.</summary>
    static float RoomFor(Widget part, float width) => part.IsActiveItself ? part.Ask(width).Y + Gap : 0;
}
