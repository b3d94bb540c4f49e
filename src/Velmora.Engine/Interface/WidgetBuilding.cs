using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// Methods for building screens. Each returns its widget, so that the call can stand in the parent's list.
/// </summary>
public static class WidgetBuilding
{
    public static T Named<T>(this T widget, string name)
        where T : Widget
    {
        widget.Name = name;
        return widget;
    }

    /// <summary>
    /// Puts a point of the widget, such as its top left corner, on the same point of its parent, or at this distance
    /// from it.
    /// </summary>
    public static T At<T>(this T widget, Vector2 anchor, float x = 0, float y = 0)
        where T : Widget
    {
        widget.AnchorMin = anchor;
        widget.AnchorMax = anchor;
        widget.Pivot = anchor;
        widget.AnchoredPosition = new Vector2(x, y);
        return widget;
    }

    /// <summary>Makes the widget as large as its parent, less these distances.</summary>
    public static T Fill<T>(this T widget, Insets insets = default)
        where T : Widget => widget.Fill(Anchor.BottomLeft, Anchor.TopRight, insets);

    /// <summary>Makes the widget as wide as its parent and as high as it needs, along the upper edge.</summary>
    public static T FillTop<T>(this T widget, Insets insets = default)
        where T : Widget => widget.FillAcross(1, insets, -insets.Top);

    /// <summary>Makes the widget as wide as its parent and as high as it needs, along the lower edge.</summary>
    public static T FillBottom<T>(this T widget, Insets insets = default)
        where T : Widget => widget.FillAcross(0, insets, insets.Bottom);

    /// <summary>Stretches the widget between two points of its parent, less these distances.</summary>
    public static T Fill<T>(this T widget, Vector2 lowerLeft, Vector2 upperRight, Insets insets = default)
        where T : Widget
    {
        widget.AnchorMin = lowerLeft;
        widget.AnchorMax = upperRight;
        widget.SetExtent(-insets.Sum, new Vector2(insets.Left, insets.Bottom) - widget.Pivot * insets.Sum);
        return widget;
    }

    public static T Sized<T>(this T widget, float width, float height)
        where T : Widget
    {
        widget.Size = new Vector2(width, height);
        return widget;
    }

    public static T Wide<T>(this T widget, float width)
        where T : Widget
    {
        widget.Width = width;
        return widget;
    }

    public static T High<T>(this T widget, float height)
        where T : Widget
    {
        widget.Height = height;
        return widget;
    }

    /// <summary>Gives the widget a share of the room that is left in a column or row.</summary>
    public static T Growing<T>(this T widget, float share = 1)
        where T : Widget
    {
        widget.Grow = share;
        return widget;
    }

    /// <inheritdoc cref="Line.IsRead"/>
    public static T Read<T>(this T line)
        where T : Line
    {
        line.IsRead = true;
        return line;
    }

    /// <summary>Cuts off what lies beyond the widget's edges, for the eye and for fingers.</summary>
    public static T Clipping<T>(this T widget)
        where T : Widget
    {
        widget.Clips = true;
        return widget;
    }

    public static T Faded<T>(this T widget, float alpha)
        where T : Widget
    {
        widget.Alpha = alpha;
        return widget;
    }

    public static T Hidden<T>(this T widget, bool isHidden = true)
        where T : Widget
    {
        widget.IsActiveItself = !isHidden;
        return widget;
    }

    /// <summary>Lets the widget follow its anchors even if its siblings stand in a line.</summary>
    public static T Floating<T>(this T widget)
        where T : Widget
    {
        widget.IsFloating = true;
        return widget;
    }

    /// <summary>Keeps fingers from reaching what lies behind the widget.</summary>
    public static T Solid<T>(this T widget)
        where T : Widget
    {
        widget.IsSolid = true;
        return widget;
    }

    /// <inheritdoc cref="Pressable.IsForGood"/>
    /// <param name="costsNothing"><inheritdoc cref="Pressable.CostsNothing"/></param>
    public static T ForGood<T>(this T button, bool costsNothing = false)
        where T : Pressable
    {
        button.IsForGood = true;
        button.CostsNothing = costsNothing;
        return button;
    }

    public static T OnClick<T>(this T widget, Action action)
        where T : Widget
    {
        widget.Clicked += action;
        return widget;
    }

    /// <summary>Stores the widget in a variable or field: <c>new Label("x").In(out title)</c>.</summary>
    public static T In<T>(this T widget, out T field)
        where T : Widget => field = widget;

    static T FillAcross<T>(this T widget, float height, Insets insets, float y)
        where T : Widget
    {
        widget.AnchorMin = new Vector2(0, height);
        widget.AnchorMax = new Vector2(1, height);
        widget.Pivot = new Vector2(0.5f, height);
        widget.SetExtent(new Vector2(-insets.Across, float.NaN), new Vector2((insets.Left - insets.Right) / 2, y));
        return widget;
    }
}
