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
    const float HalvesGap = 14;

    /// <summary>The least width that the description needs.</summary>
    const float DescriptionWidth = 100;

    /// <summary>Width from which the two halves stand side by side.</summary>
    const float WideFrom = 340;

    readonly float leastPictureWidth;
    readonly Widget picture;
    readonly Widget description;
    readonly Widget list;
    readonly Widget button;

    /// <param name="picture">The large picture of a figure or a thing.</param>
    /// <param name="leastPictureWidth">
    /// The least width of the large picture in a small window, to leave room beside it.
    /// </param>
    public Showcase(
        Widget picture,
        Widget description,
        Widget list,
        Widget button,
        float leastPictureWidth = float.PositiveInfinity
    )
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
        var isWide = widest >= WideFrom;
        var half = MathF.Floor((widest - HalvesGap) / 2);
        var buttonHeight = HeightOf(button, isWide ? half : widest);
        if (isWide)
        {
            var descriptionRoom = description.Ask(half).Y + Gap;
            var left = picture.Ask(half).Y + Gap + buttonHeight + (IsListShort ? 0 : descriptionRoom);
            return new Vector2(widest, Math.Max(left, ListHeight + (IsListShort ? descriptionRoom : 0)));
        }
        var pictureSize = AskPicture(widest);
        var upperHeight = Math.Max(pictureSize.Y, description.Ask(widest - pictureSize.X - Gap).Y);
        return new Vector2(widest, upperHeight + Gap + ListHeight + Gap + buttonHeight);
    }

    protected override void Arrange()
    {
        if (Size.X >= WideFrom)
            ArrangeWide();
        else
            ArrangeTall();
    }

    void ArrangeWide()
    {
        var half = MathF.Floor((Size.X - HalvesGap) / 2);
        var right = half + HalvesGap;
        var listWidth = Size.X - half - HalvesGap;
        var buttonHeight = HeightOf(button, half);
        var descriptionHeight = description.Ask(IsListShort ? listWidth : half).Y;
        var below = (buttonHeight > 0 ? buttonHeight + Gap : 0) + (IsListShort ? 0 : descriptionHeight + Gap);
        Place(button, Vector2.Zero, new Vector2(half, buttonHeight));
        Place(picture, new Vector2(0, below), new Vector2(half, Math.Max(0, Size.Y - below)));
        if (IsListShort)
            Place(description, new Vector2(right, 0), new Vector2(listWidth, descriptionHeight));
        else
            Place(description, new Vector2(0, below - descriptionHeight - Gap), new Vector2(half, descriptionHeight));
        var listBelow = IsListShort ? descriptionHeight + Gap : 0;
        Place(list, new Vector2(right, listBelow), new Vector2(listWidth, Math.Max(0, Size.Y - listBelow)));
    }

    void ArrangeTall()
    {
        var pictureSize = AskPicture(Size.X);
        var rest = Size.X - pictureSize.X - Gap;
        var upperHeight = Math.Max(pictureSize.Y, description.Ask(rest).Y);
        Place(picture, new Vector2(0, Size.Y - upperHeight), pictureSize with { Y = upperHeight });
        Place(description, new Vector2(pictureSize.X + Gap, Size.Y - upperHeight), new Vector2(rest, upperHeight));
        var buttonHeight = HeightOf(button, Size.X);
        Place(button, Vector2.Zero, new Vector2(Size.X, buttonHeight));
        var below = buttonHeight > 0 ? buttonHeight + Gap : 0;
        Place(
            list,
            new Vector2(-Reach, below),
            new Vector2(Size.X + 2 * Reach, Math.Max(0, Size.Y - upperHeight - Gap - below))
        );
    }

    Vector2 AskPicture(float widest)
    {
        var wanted = picture.Ask(widest);
        return wanted with { X = Math.Min(wanted.X, Math.Max(leastPictureWidth, widest - Gap - DescriptionWidth)) };
    }

    static float HeightOf(Widget part, float width) => part.IsActiveItself ? part.Ask(width).Y : 0;
}
