using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>Where something stands when there is more room than it needs.</summary>
public enum Align
{
    /// <summary>Takes all the room, if it can be stretched, else its middle.</summary>
    Fill,
    Start,
    Center,
    End,
}

/// <summary>One below the other, from the top.</summary>
public class Column : Line
{
    public Column(float gap = 0, Insets padding = default, Align across = Align.Fill, Align along = Align.Start)
        : base(isColumn: true, gap, padding, across, along) { }
}

/// <summary>Side by side, from the left.</summary>
public class Row : Line
{
    public Row(float gap = 0, Insets padding = default, Align across = Align.Center, Align along = Align.Start)
        : base(isColumn: false, gap, padding, across, along) { }
}

/// <summary>
/// Widgets in a line. Those that grow share what the others leave, equally, but none gets less than it wants while there
/// is enough; when there isn't, only they shrink. Where none grows, the longest words of a row do.
/// </summary>
public abstract class Line : Widget
{
    bool isColumn;
    float gap;
    Insets padding;

    protected Line(bool isColumn, float gap, Insets padding, Align across, Align along)
    {
        this.isColumn = isColumn;
        this.gap = gap;
        this.padding = padding;
        Across = across;
        Along = along;
    }

    public Align Across { get; init; }
    public Align Along { get; init; }

    /// <summary>One below the other instead of side by side.</summary>
    public bool IsColumn
    {
        get => isColumn;
        set
        {
            isColumn = value;
            AskForArranging();
        }
    }

    /// <summary>A row of words and their marks begins where one begins to read: at the right in Arabic.</summary>
    public bool IsRead { get; set; }

    public float Gap
    {
        get => gap;
        set
        {
            gap = value;
            AskForArranging();
        }
    }

    public Insets Padding
    {
        get => padding;
        set
        {
            padding = value;
            AskForArranging();
        }
    }

    protected override Vector2 AskContents(float widest)
    {
        var room = widest - padding.Across;
        var length = FindLengths(isColumn ? float.PositiveInfinity : room, room, mayGrow: false);
        var thickness = 0f;
        for (var i = 0; i < Children.Count; i++)
            if (Shown(i) is { } child)
                thickness = Math.Max(thickness, ThicknessOf(child, room));
        return padding.Sum + (isColumn ? new Vector2(thickness, length) : new Vector2(length, thickness));
    }

    protected override void Arrange()
    {
        var room = Size - padding.Sum;
        var length = FindLengths(isColumn ? room.Y : room.X, room.X, mayGrow: true);
        var at = Pixels.Round(ShareBefore(Along) * ((isColumn ? room.Y : room.X) - length));
        var isFromRight = IsRead && Game.Texts.Language.IsRightToLeft;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } child)
                continue;
            // Edges are rounded, not sizes: so gaps stay even and the last one ends where it should.
            var (start, end) = (Pixels.Round(at), Pixels.Round(at + child.lengthInLine));
            at += child.lengthInLine + gap;

            var whole = isColumn ? room.X : room.Y;
            var wanted = ThicknessOf(child, room.X);
            var thickness = Across == Align.Fill && child.Stretches(isColumn ? 0 : 1) ? whole : Math.Min(wanted, whole);
            var before = Pixels.Round(ShareBefore(Across) * (whole - thickness));
            if (isColumn)
                Place(child, new(padding.Left + before, Size.Y - padding.Top - end), new(thickness, end - start));
            else
                Place(
                    child,
                    new(
                        isFromRight ? Size.X - padding.Right - end : padding.Left + start,
                        Size.Y - padding.Top - before - thickness
                    ),
                    new(end - start, thickness)
                );
        }
    }

    Widget? Shown(int index) =>
        Children[index] is Widget { IsActiveItself: true, IsFloating: false } child ? child : null;

    float ThicknessOf(Widget child, float roomAcross) =>
        isColumn ? child.Ask(roomAcross).X : child.Ask(child.lengthInLine).Y;

    static float ShareBefore(Align align) =>
        align switch
        {
            Align.Start => 0,
            Align.End => 1,
            _ => 0.5f,
        };

    /// <summary>Tells every child its length.</summary>
    /// <returns>The length of all, with their gaps.</returns>
    float FindLengths(float room, float widest, bool mayGrow)
    {
        var (count, taken, wantedByGrowing, shares) = (0, 0f, 0f, 0f);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } child)
                continue;
            var wanted = child.Ask(widest);
            child.lengthInLine = isColumn ? wanted.Y : wanted.X;
            count++;
            shares += child.Grow;
            if (child.Grow > 0)
                wantedByGrowing += child.lengthInLine;
            else
                taken += child.lengthInLine;
        }
        taken += Math.Max(0, count - 1) * gap;
        if (shares == 0 && taken > room && !isColumn)
            taken -= Shorten(taken - room);
        var left = Math.Max(0, room - taken);
        var isEnough = wantedByGrowing <= left;
        if (shares == 0 || isEnough && !mayGrow)
            return taken + wantedByGrowing;

        var share = FindShare(left, shares, isEnough);
        for (var i = 0; i < Children.Count; i++)
            if (Shown(i) is { Grow: > 0 } child)
                child.lengthInLine = isEnough
                    ? Math.Max(child.lengthInLine, share * child.Grow)
                    : Math.Min(child.lengthInLine, share * child.Grow);
        return taken + left;
    }

    /// <summary>Words can do with less: they have shorter lines then, or smaller letters.</summary>
    /// <returns>How much that brings.</returns>
    float Shorten(float excess)
    {
        Widget? longest = null;
        for (var i = 0; i < Children.Count; i++)
            if (Shown(i) is Label words && words.lengthInLine > (longest?.lengthInLine ?? 0))
                longest = words;
        if (longest is null)
            return 0;
        var before = longest.lengthInLine;
        longest.lengthInLine = longest.Ask(Math.Max(0, before - excess)).X;
        return before - longest.lengthInLine;
    }

    /// <summary>What one share comes to once those are served who want more of it (or, in need, less) than their part.</summary>
    float FindShare(float left, float shares, bool isEnough)
    {
        var share = left / shares;
        while (true)
        {
            var (rest, others) = (left, 0f);
            for (var i = 0; i < Children.Count; i++)
            {
                if (Shown(i) is not { Grow: > 0 } child)
                    continue;
                var part = share * child.Grow;
                if (isEnough ? child.lengthInLine > part : child.lengthInLine < part)
                    rest -= child.lengthInLine;
                else
                    others += child.Grow;
            }
            if (others == 0 || rest / others == share)
                return share;
            share = rest / others;
        }
    }
}
