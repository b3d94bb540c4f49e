using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// A search for the widget to which a key moves the focus. Each widget has a distance, and the nearest one is found.
/// </summary>
/// <param name="current">The focused widget; null while the focus is hidden.</param>
/// <param name="place">The last place of the focus in the scene.</param>
/// <param name="way">
/// The direction in which the widget lies; zero for the nearest one all around, null for the next one in reading order.
/// </param>
/// <param name="leftList">The list that the focus is leaving: its entries don't count.</param>
sealed class FocusSearch(Canvas canvas, Widget? current, Vector2 place, Vector2? way, Scroll? leftList)
{
    /// <summary>The sideways distance to a widget counts this many times.</summary>
    const float SidewaysCost = 3;

    /// <summary>
    /// How far ahead a widget must be at least, as a share of both widgets' mean length. Less means that they stand
    /// side by side.
    /// </summary>
    const float LeastAheadShare = 0.2f;

    /// <summary>
    /// How far ahead a widget must be that also lies aside, as a share of both widgets' mean length. With less, a
    /// shelf's tabs would count as lying between its goods and the shopping cart.
    /// </summary>
    const float LeastAheadShareAside = 0.5f;

    /// <summary>
    /// A widget that lies this many times further aside than ahead doesn't count as being in that direction.
    /// </summary>
    const float FurthestAside = 20;

    /// <summary>
    /// An extra distance for widgets that lie further aside than ahead, so that all others come first.
    /// </summary>
    const float AsideCost = 1e4f;

    // The reading order: lines first, then floating widgets, then buttons whose action can't be undone. Each number is
    // larger than all that the ones before can add up to.
    const float LineCost = 1000;
    const float FloatingCost = 1e7f;
    const float ForGoodCost = 3e7f;

    Widget? nearest;
    float leastDistance = float.PositiveInfinity;

    /// <summary>Returns the nearest widget below another one. Among tabs it is the chosen one.</summary>
    public Widget? Find(Widget within)
    {
        Search(within, clip: null);
        return nearest is not null && TabsAround(nearest) is { } tabs && !IsFocusIn(tabs) ? tabs.ChosenTab : nearest;
    }

    /// <param name="clip">
    /// A clipping widget that the focus isn't in yet: only widgets that are visible in it count.
    /// </param>
    void Search(Widget widget, Widget? clip)
    {
        if (widget.LetsTouchesPass || widget == leftList)
            return;
        if (widget.CanFocus && widget != current && (clip is null || Shows(clip, widget)))
        {
            var distance = DistanceTo(widget);
            if (distance < leastDistance)
            {
                nearest = widget;
                leastDistance = distance;
            }
        }
        // If a list shows nothing that can be pressed, its hidden entries count, too.
        if (widget.Clips && !IsFocusIn(widget) && ShowsAny(widget, widget))
            clip = widget;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } child)
                Search(child, clip);
    }

    bool IsFocusIn(Widget widget) => current?.IsWithin(widget) == true;

    static bool Shows(Widget clip, Widget widget) => clip.Contains(clip.ToLocal(widget.SceneMiddle));

    static bool ShowsAny(Widget clip, Widget widget)
    {
        if (widget.LetsTouchesPass)
            return false;
        if (widget.CanFocus && Shows(clip, widget))
            return true;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } child && ShowsAny(clip, child))
                return true;
        return false;
    }

    static Widget? TabsAround(Widget widget)
    {
        for (SceneObject? around = widget; around is not null; around = around.Parent)
            if (around is Widget { ChosenTab.CanFocus: true } tabs)
                return tabs;
        return null;
    }

    // ---- Distances

    /// <returns>Infinity if the widget doesn't lie in the direction of the search.</returns>
    float DistanceTo(Widget widget)
    {
        if (current is null)
            return ReadingOrder(widget);
        if (way is not { } direction)
            return ReadingOrder(widget) > ReadingOrder(current) ? ReadingOrder(widget) : float.PositiveInfinity;
        return direction == Vector2.Zero
            ? Vector2.Distance(widget.SceneMiddle, place) + FinalityCost(widget)
            : DistanceAhead(current, widget, direction);
    }

    float DistanceAhead(Widget from, Widget widget, Vector2 direction)
    {
        var start = from;
        if (TabsAround(from) is { } tabs && !widget.IsWithin(tabs))
        {
            // To the right of the last tab, only widgets on the same line count, and not the content below the tabs.
            if (direction.X > 0 && MathF.Abs(widget.SceneMiddle.Y - from.SceneMiddle.Y) > from.Size.Y / 2)
                return float.PositiveInfinity;
            // Below the tabs, the focus starts at the beginning of the content.
            if (direction.Y < 0 && tabs.Children[0] is Widget first)
                start = first;
        }
        var apart = widget.SceneMiddle - start.SceneMiddle;
        var ahead = Vector2.Dot(apart, direction);
        var across = MathF.Abs(apart.X * direction.Y - apart.Y * direction.X);
        var meanSize = (from.Size + widget.Size) / 2;
        var (breadth, length) = direction.X != 0 ? (meanSize.Y, meanSize.X) : (meanSize.X, meanSize.Y);
        // A widget that overlaps sideways lies straight ahead, however far its middle is off.
        var aside = MathF.Max(0, across - breadth / 2);
        // The keys up and down stay on one side of a wide window, and leave a list only for widgets above or below it.
        var isElsewhere =
            direction.X == 0 && (aside > MathF.Max(canvas.Size.X, canvas.Size.Y) / 2 || IsBesideListOf(from, widget));
        var leastAhead = MathF.Max(1, length * (aside > 0 ? LeastAheadShareAside : LeastAheadShare));
        if (ahead < leastAhead || aside > ahead * FurthestAside || isElsewhere)
            return float.PositiveInfinity;
        // The close button stands half beside the lines, so the next line still counts as being below it. Tabs don't,
        // because they would lead far away.
        if (start.IsFloating && across < breadth && TabsAround(widget) is null)
            return ahead + aside;
        return ahead + aside * SidewaysCost + (aside > ahead ? AsideCost : 0);
    }

    /// <summary>Whether the focus is in a list and the widget stands outside, to the left or right of it.</summary>
    static bool IsBesideListOf(Widget from, Widget widget)
    {
        for (var around = from.Parent; around is not null; around = around.Parent)
            if (around is Scroll list && !widget.IsWithin(list))
                return MathF.Abs(widget.SceneMiddle.X - list.SceneMiddle.X) >= (widget.Size.X + list.Size.X) / 2;
        return false;
    }

    /// <summary>
    /// The widget's place in reading order. Floating widgets come later, or Enter would close a panel that has just
    /// been opened. Buttons whose action can't be undone come last.
    /// </summary>
    static float ReadingOrder(Widget widget) =>
        -widget.SceneMiddle.Y * LineCost
        + widget.SceneMiddle.X
        + (widget.IsFloating ? FloatingCost : 0)
        + FinalityCost(widget);

    static float FinalityCost(Widget widget) => widget is Pressable { IsForGood: true } ? ForGoodCost : 0;
}
