using System.Drawing;
using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.UI;
using Image = Velmora.Engine.Interface.Image;

namespace Velmora.Tools.Pictures;

/// <summary>
/// Finds a screen's faults without anybody looking at it: texts that are squeezed or leave their background, keys over
/// an edge, widgets on top of each other, and panels that stay empty.
/// </summary>
sealed class ScreenFaults
{
    /// <summary>
    /// How far two widgets may overlap, or a widget may leave its background. Rings and shadows do so.
    /// </summary>
    const float Tolerance = 2;

    const float PanelCorner = 8;

    /// <summary>The width of a panel's drawn frame, and of the golden frame that may surround a key.</summary>
    const float PanelFrame = 8;

    /// <summary>The largest share of a panel's height that may be empty.</summary>
    const float LargestGap = 1 / 3f;

    /// <summary>All visible widgets in the order in which they are drawn.</summary>
    readonly List<Piece> pieces = [];
    readonly RectangleF window;

    ScreenFaults(params ReadOnlySpan<Widget> layers)
    {
        window = AreaOf(layers[0], layers[0].Corner, layers[0].Size);
        // The window's edge cuts nothing off here, because whatever reaches beyond it is a fault.
        foreach (var layer in layers)
        foreach (var child in layer.Children.OfType<Widget>())
            Gather(child, new(-int.MaxValue / 2, -int.MaxValue / 2, int.MaxValue, int.MaxValue));
    }

    /// <param name="layers">The screen's layers from the lowest to the highest, each as large as the window.</param>
    public static IEnumerable<string> In(params ReadOnlySpan<Widget> layers)
    {
        var seen = new ScreenFaults(layers);
        return
        [
            .. seen.Squeezed(),
            .. seen.OverAnEdge(),
            .. seen.OnACorner(),
            .. seen.OnAFrame(),
            .. seen.OnEachOther(),
            .. seen.WithoutRim(),
            .. seen.EmptyPaper(),
            .. new LetterFaults(seen.pieces).Find(),
        ];
    }

    IEnumerable<string> Squeezed() =>
        pieces.Where(piece => piece.Widget is Label { IsTooLong: true }).Select(piece => $"{piece} is too long");

    IEnumerable<string> OverAnEdge()
    {
        foreach (var (index, piece) in pieces.Index())
        {
            if (!piece.IsTextOrKey || piece.IsCut || piece.Widget.IsFloating)
                continue;
            var ground = pieces[..index].FindLast(below => below.Widget is Image && below.Seen.Contains(piece.Middle));
            if (
                ground is null or { IsStretched: true }
                && !RectangleF.Inflate(ground?.Area ?? window, Tolerance, Tolerance).Contains(piece.Area)
            )
                yield return $"{piece} hangs over the edge of {ground?.ToString() ?? "the window"}";
        }
    }

    /// <summary>Finds titles that cover their panel's corner, which looks as if they had slipped.</summary>
    IEnumerable<string> OnACorner() =>
        from title in pieces
        where title.Widget is Ribbon { Parent: Panel }
        let paper = PaperOf(title.Widget.Parent)
        where title.Area.Left < paper.Area.Left + PanelCorner
        select $"{title} covers its panel's corner";

    /// <summary>
    /// Finds keys that lie on their panel's frame. Only lists and their tabs may come near its sides.
    /// </summary>
    IEnumerable<string> OnAFrame() =>
        from panel in pieces
        where panel.Widget is Panel
        let paper = PaperOf(panel.Widget)
        let free = RectangleF.Inflate(paper.Area, -PanelFrame, -PanelFrame)
        from key in pieces
        where key is { Widget: Pressable { IsFloating: false }, IsCut: false }
        where key.IsPartOf(panel) && paper.Area.Contains(key.Area)
        where key.Area.Bottom > free.Bottom || key.Widget.Parent == panel.Widget && !free.Contains(key.Area)
        select $"{key} lies on its panel's frame";

    Piece PaperOf(SceneObject? panel) =>
        pieces.Find(piece => piece.Widget.Name == "Paper" && piece.Widget.Parent == panel)!;

    IEnumerable<string> OnEachOther()
    {
        foreach (var (index, above) in pieces.Index())
        foreach (var below in pieces[..index].FindAll(piece => piece.IsText))
        {
            var shared = RectangleF.Intersect(below.Seen, above.Seen);
            if (above.Hides && shared is { Width: > Tolerance, Height: > Tolerance } && !above.IsPartOf(below))
                yield return $"{above} lies on {below}";
        }
    }

    /// <summary>
    /// Finds widgets whose lower rim is cut off by a list, although the list has room for all its rows.
    /// </summary>
    IEnumerable<string> WithoutRim() =>
        from piece in pieces
        where
            piece is { IsStretched: true, Seen.Height: > 0 } && piece.Area.Bottom - piece.Seen.Bottom is > 0.5f and < 4
        where piece.List is { LargestOffset: < 1 }
        select $"{piece} lacks its lower rim";

    IEnumerable<string> EmptyPaper()
    {
        foreach (var panel in pieces.Where(piece => piece.Widget is Panel))
        {
            var reached = panel.Area.Top;
            var gap = 0f;
            foreach (
                var thing in pieces
                    .Where(piece => piece.IsThing && piece.IsPartOf(panel))
                    .OrderBy(thing => thing.Area.Top)
            )
            {
                gap = Math.Max(gap, thing.Area.Top - reached);
                reached = Math.Max(reached, thing.Area.Bottom);
            }
            gap = Math.Max(gap, panel.Area.Bottom - reached) / panel.Area.Height;
            if (gap > LargestGap)
                yield return $"{gap:P0} of its panel are empty";
        }
    }

    /// <param name="view">The area that the lists around the widget show.</param>
    void Gather(Widget widget, RectangleF view)
    {
        if (widget is not { IsActiveItself: true, Alpha: > 0 })
            return;
        var area = widget is Label label
            ? AreaOf(label, label.TextCorner, label.TextSize)
            : AreaOf(widget, widget.Corner, widget.Size);
        pieces.Add(new(widget, area, RectangleF.Intersect(area, view)));
        if (widget.Clips)
            view = RectangleF.Intersect(area, view);
        foreach (var child in widget.Children.OfType<Widget>())
            Gather(child, view);
    }

    static RectangleF AreaOf(Widget widget, Vector2 corner, Vector2 size)
    {
        var one = widget.ToScene(corner);
        var other = widget.ToScene(corner + size);
        var least = Vector2.Min(one, other);
        var most = Vector2.Max(one, other);
        return new(least.X, -most.Y, most.X - least.X, most.Y - least.Y);
    }
}
