namespace Velmora.UI;

/// <summary>
/// How screens of things are laid out: something large, what is told beside it, a list, and what to do. A narrow window
/// has them one below the other and lets the list take the rest; in a wide one the list has its own half.
/// </summary>
public sealed class Showcase : Widget
{
    /// <summary>Of the panel around it, in a narrow window and at most.</summary>
    public const float PanelWidth = 340;
    public const float WidestPanel = 500;

    const float Gap = 8;
    const float GapBetween = 14;

    /// <summary>What is told needs so much.</summary>
    const float BesideWidth = 100;

    /// <summary>In a narrow window the list goes nearly to the panel's edges.</summary>
    public const float Reach = 9;

    /// <summary>Of both halves together.</summary>
    const float WideFrom = 340;

    readonly float narrowest;
    readonly Widget large;
    readonly Widget beside;
    readonly Widget list;
    readonly Widget action;

    /// <param name="large">The figure or the piece.</param>
    /// <param name="narrowest">How narrow it may become in a small window, to leave room beside it.</param>
    public Showcase(Widget large, Widget beside, Widget list, Widget action, float narrowest = float.PositiveInfinity)
    {
        this.narrowest = narrowest;
        (this.large, this.beside, this.list, this.action) = (large, beside, list, action);
        foreach (var part in (Widget[])[large, beside, list, action])
            Add(part);
        Grow = 1;
    }

    /// <summary>
    /// However little the list holds, so that the panel keeps its size from tab to tab. Small windows give it less.
    /// </summary>
    public float ListHeight { get; init; } = 336;

    /// <summary>In a wide window a short list has what is told below it, and both have one half.</summary>
    public bool IsListShort { get; init; }

    protected override Vector2 AskContents(float widest)
    {
        var isWide = widest >= WideFrom;
        var half = MathF.Floor((widest - GapBetween) / 2);
        var act = HeightOf(action, isWide ? half : widest);
        if (isWide)
        {
            var told = beside.Ask(half).Y + Gap;
            var left = large.Ask(half).Y + Gap + act + (IsListShort ? 0 : told);
            return new Vector2(widest, Math.Max(left, ListHeight + (IsListShort ? told : 0)));
        }
        var first = AskLarge(widest);
        var upper = Math.Max(first.Y, beside.Ask(widest - first.X - Gap).Y);
        return new Vector2(widest, upper + Gap + ListHeight + Gap + act);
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
        var (right, wide) = (half + GapBetween, Size.X - half - GapBetween);
        var act = HeightOf(action, half);
        var told = beside.Ask(IsListShort ? wide : half).Y;
        var below = (act > 0 ? act + Gap : 0) + (IsListShort ? 0 : told + Gap);
        Place(action, Vector2.Zero, new Vector2(half, act));
        Place(large, new Vector2(0, below), new Vector2(half, Math.Max(0, Size.Y - below)));
        if (IsListShort)
            Place(beside, new Vector2(right, 0), new Vector2(wide, told));
        else
            Place(beside, new Vector2(0, below - told - Gap), new Vector2(half, told));
        var listBelow = IsListShort ? told + Gap : 0;
        Place(list, new Vector2(right, listBelow), new Vector2(wide, Math.Max(0, Size.Y - listBelow)));
    }

    void ArrangeTall()
    {
        var first = AskLarge(Size.X);
        var rest = Size.X - first.X - Gap;
        var upper = Math.Max(first.Y, beside.Ask(rest).Y);
        Place(large, new Vector2(0, Size.Y - upper), first with { Y = upper });
        Place(beside, new Vector2(first.X + Gap, Size.Y - upper), new Vector2(rest, upper));
        var act = HeightOf(action, Size.X);
        Place(action, Vector2.Zero, new Vector2(Size.X, act));
        var below = act > 0 ? act + Gap : 0;
        Place(
            list,
            new Vector2(-Reach, below),
            new Vector2(Size.X + 2 * Reach, Math.Max(0, Size.Y - upper - Gap - below))
        );
    }

    Vector2 AskLarge(float widest)
    {
        var wanted = large.Ask(widest);
        return wanted with { X = Math.Min(wanted.X, Math.Max(narrowest, widest - Gap - BesideWidth)) };
    }

    static float HeightOf(Widget part, float width) => part.IsActiveItself ? part.Ask(width).Y : 0;
}
