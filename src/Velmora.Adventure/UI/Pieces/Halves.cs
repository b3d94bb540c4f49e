namespace Velmora.UI;

/// <summary>
/// Two or three parts of a large panel: side by side where the window has room for it, otherwise one below the other.
/// When height runs short, the last part gets smaller, so it should scroll; or the first part, if that is told to grow.
/// </summary>
/// <param name="gap">Distance between parts that lie one below the other.</param>
/// <param name="gapBetween">Distance between parts that stand side by side.</param>
/// <param name="count">The number of parts, with those that are hidden at times.</param>
/// <param name="beginsRight">Whether the part that is on top in a narrow window is at the right in a wide one.</param>
/// <param name="firstShare">The first part's width in a wide window, compared with the others.</param>
public sealed class Halves(
    float gap = 8,
    float gapBetween = Halves.GapBetween,
    int count = 2,
    bool beginsRight = false,
    float firstShare = 1
) : Widget
{
    /// <summary>Width from which the parts stand side by side. Panels of usual width are narrower.</summary>
    internal const float LeastWidth = 340;

    /// <summary>The usual distance between parts that stand side by side.</summary>
    internal const float GapBetween = 14;

    protected override Vector2 AskContents(float widest)
    {
        var isSplit = IsSplit(widest);
        var height = 0f;
        var isFirst = true;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } half)
                continue;
            var wanted = half.Ask(WidthOf(i, widest)).Y;
            height = isSplit ? Math.Max(height, wanted) : height + wanted + (isFirst ? 0 : gap);
            isFirst = false;
        }
        return new Vector2(widest, height);
    }

    protected override void Arrange()
    {
        var isSplit = IsSplit(Size.X);
        var (left, top) = (0f, Size.Y);
        var missing = isSplit ? 0 : Math.Max(0, AskContents(Size.X).Y - Size.Y);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } half)
                continue;
            var wide = WidthOf(i, Size.X);
            var height = isSplit ? Size.Y : Math.Min(half.Ask(wide).Y - (half.Grow > 0 ? missing : 0), top);
            var x = isSplit && beginsRight ? Size.X - left - wide : left;
            Place(half, new Vector2(x, top - height), new Vector2(wide, height));
            if (isSplit)
                left += wide + gapBetween;
            else
                top = Math.Max(0, top - height - gap);
        }
    }

    /// <summary>A part that is shown alone takes the whole width.</summary>
    bool IsSplit(float width)
    {
        var shown = 0;
        for (var i = 0; i < Children.Count; i++)
            shown += Shown(i) is null ? 0 : 1;
        return width >= LeastWidth && shown > 1;
    }

    float WidthOf(int half, float width) =>
        !IsSplit(width)
            ? width
            : MathF.Floor((width - gapBetween * (count - 1)) / (count - 1 + firstShare) * (half == 0 ? firstShare : 1));

    Widget? Shown(int index) =>
        Children[index] is Widget { IsActiveItself: true, IsFloating: false } half ? half : null;
}
