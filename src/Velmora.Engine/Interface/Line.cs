using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>The placement of a widget that has more room than it needs.</summary>
public enum Align
{
    /// <summary>The widget takes all the room if it can be stretched; otherwise it is centred.</summary>
    Fill,
    Start,
    Center,
    End,
}

/// <summary>Widgets one below the other, from the top.</summary>
public class Column : Line
{
    public Column(float gap = 0, Insets padding = default, Align across = Align.Fill, Align along = Align.Start)
        : base(isColumn: true, gap, padding, across, along) { }
}

/// <summary>Widgets side by side, from the left.</summary>
public class Row : Line
{
    public Row(float gap = 0, Insets padding = default, Align across = Align.Center, Align along = Align.Start)
        : base(isColumn: false, gap, padding, across, along) { }
}

/// <summary>
/// Widgets in a line. Growing widgets share the room that the others leave, equally, but none gets less than it needs
/// while there is enough; if there isn't, only they shrink. If no widget grows, the longest label of a row shrinks.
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

    /// <summary>Places the widgets one below the other instead of side by side.</summary>
    public bool IsColumn
    {
        get => isColumn;
        set
        {
            isColumn = value;
            AskForArranging();
        }
    }

    /// <summary>Places the widgets in reading direction, for texts and their icons: from the right in Arabic.</summary>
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
                thickness = Math.Max(thickness, ThicknessOf(child));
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
            // Edges are rounded instead of sizes, so that gaps stay even and the last widget ends exactly at the end.
            var (start, end) = (Pixels.Round(at), Pixels.Round(at + child.lengthInLine));
            at += child.lengthInLine + gap;

            var whole = isColumn ? room.X : room.Y;
            var wanted = ThicknessOf(child);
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

    /// <summary>
    /// Returns the length of a child across the line. A column knows it from <see cref="FindLengths"/>: if each line
    /// asked its children twice, a widget in ten nested ones would be asked a thousand times.
    /// </summary>
    float ThicknessOf(Widget child) => isColumn ? child.wantedInLine.X : child.Ask(child.lengthInLine).Y;

    static float ShareBefore(Align align) =>
        align switch
        {
            Align.Start => 0,
            Align.End => 1,
            _ => 0.5f,
        };

    /// <summary>Finds the length of each child along the line.</summary>
    /// <returns>The length of all children, including the gaps.</returns>
    float FindLengths(float room, float widest, bool mayGrow)
    {
        var count = 0;
        var taken = 0f;
        var wantedByGrowing = 0f;
        var shares = 0f;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } child)
                continue;
            var wanted = child.Ask(widest);
            child.lengthInLine = isColumn ? wanted.Y : wanted.X;
            child.wantedInLine = wanted;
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

    /// <summary>Shortens the longest label, which then gets shorter lines or smaller letters.</summary>
    /// <returns>The length that this saves.</returns>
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

    /// <summary>
    /// Returns the length of one share. Widgets that need more than their share (or less, if there isn't enough room)
    /// are served first and don't count.
    /// </summary>
    float FindShare(float left, float shares, bool isEnough)
    {
        var share = left / shares;
        while (true)
        {
            var rest = left;
            var others = 0f;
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
