namespace Velmora.UI;

/// <summary>
/// The layout of screens that show things to choose from: a large picture, a description beside it, a list, and a
/// button. In a narrow window the parts lie one below the other and the list takes the rest; in a wide window the list
/// has its own half.
/// </summary>
public sealed class Showcase : Widget
{
    /// <summary>Width of the panel around the showcase in a narrow window, and its largest width.</summary>
    public const float PanelWidth = 340;
    public const float WidestPanel = 500;

    const float Gap = 8;
    const float GapBetween = 14;

    /// <summary>The least width that the description needs.</summary>
    const float BesideWidth = 100;

    /// <summary>
    /// How far the list reaches beyond the other parts in a narrow window, nearly to the panel's edges.
    /// </summary>
    public const float Reach = 9;

    /// <summary>Width from which the two halves stand side by side.</summary>
    const float WideFrom = 340;

    readonly float narrowest;
    readonly Widget large;
    readonly Widget beside;
    readonly Widget list;
    readonly Widget action;

    /// <param name="large">The large picture of a figure or a thing.</param>
    /// <param name="narrowest">The least width of the large picture in a small window, to leave room beside it.</param>
    public Showcase(Widget large, Widget beside, Widget list, Widget action, float narrowest = float.PositiveInfinity)
    {
        this.narrowest = narrowest;
        this.large = large;
        this.beside = beside;
        this.list = list;
        this.action = action;
        foreach (var part in (Widget[])[large, beside, list, action])
            Add(part);
        Grow = 1;
    }

    /// <summary>
    /// Height of the list, however little it holds, so that the panel keeps its size from tab to tab. In small windows
    /// the list gets less.
    /// </summary>
    public float ListHeight { get; init; } = 336;

    /// <summary>
    /// Whether the list is short. In a wide window the description then lies below the list, in the same half.
    /// </summary>
    public bool IsListShort { get; init; }

    protected override Vector2 AskContents(float widest)
    {
        var isWide = widest >= WideFrom;
        var half = MathF.Floor((widest - GapBetween) / 2);
        var actionHeight = HeightOf(action, isWide ? half : widest);
        if (isWide)
        {
            var besideRoom = beside.Ask(half).Y + Gap;
            var left = large.Ask(half).Y + Gap + actionHeight + (IsListShort ? 0 : besideRoom);
            return new Vector2(widest, Math.Max(left, ListHeight + (IsListShort ? besideRoom : 0)));
        }
        var largeSize = AskLarge(widest);
        var upperHeight = Math.Max(largeSize.Y, beside.Ask(widest - largeSize.X - Gap).Y);
        return new Vector2(widest, upperHeight + Gap + ListHeight + Gap + actionHeight);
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
        var half = MathF.Floor((Size.X - GapBetween) / 2);
        var right = half + GapBetween;
        var listWidth = Size.X - half - GapBetween;
        var actionHeight = HeightOf(action, half);
        var besideHeight = beside.Ask(IsListShort ? listWidth : half).Y;
        var below = (actionHeight > 0 ? actionHeight + Gap : 0) + (IsListShort ? 0 : besideHeight + Gap);
        Place(action, Vector2.Zero, new Vector2(half, actionHeight));
        Place(large, new Vector2(0, below), new Vector2(half, Math.Max(0, Size.Y - below)));
        if (IsListShort)
            Place(beside, new Vector2(right, 0), new Vector2(listWidth, besideHeight));
        else
            Place(beside, new Vector2(0, below - besideHeight - Gap), new Vector2(half, besideHeight));
        var listBelow = IsListShort ? besideHeight + Gap : 0;
        Place(list, new Vector2(right, listBelow), new Vector2(listWidth, Math.Max(0, Size.Y - listBelow)));
    }

    void ArrangeTall()
    {
        var largeSize = AskLarge(Size.X);
        var rest = Size.X - largeSize.X - Gap;
        var upperHeight = Math.Max(largeSize.Y, beside.Ask(rest).Y);
        Place(large, new Vector2(0, Size.Y - upperHeight), largeSize with { Y = upperHeight });
        Place(beside, new Vector2(largeSize.X + Gap, Size.Y - upperHeight), new Vector2(rest, upperHeight));
        var actionHeight = HeightOf(action, Size.X);
        Place(action, Vector2.Zero, new Vector2(Size.X, actionHeight));
        var below = actionHeight > 0 ? actionHeight + Gap : 0;
        Place(
            list,
            new Vector2(-Reach, below),
            new Vector2(Size.X + 2 * Reach, Math.Max(0, Size.Y - upperHeight - Gap - below))
        );
    }

    Vector2 AskLarge(float widest)
    {
        var wanted = large.Ask(widest);
        return wanted with { X = Math.Min(wanted.X, Math.Max(narrowest, widest - Gap - BesideWidth)) };
    }

    static float HeightOf(Widget part, float width) => part.IsActiveItself ? part.Ask(width).Y : 0;
}
