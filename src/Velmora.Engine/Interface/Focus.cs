using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// The focus of keys and gamepads. Direction keys move it to the nearest widget in that direction, and it never leaves its
/// scope.
/// </summary>
public sealed class Focus
{
    /// <summary>The sideways distance to a widget counts this many times.</summary>
    const float SidewaysCost = 3;

    /// <summary>
    /// How far ahead a widget must be at least, as a share of both widgets' mean length. Less means that they stand side
    /// by side.
    /// </summary>
    const float LeastAheadShare = 0.2f;

    /// <summary>
    /// How far ahead a widget must be that also lies aside, as a share of both widgets' mean length. With less, a shelf's
    /// tabs would count as lying between its goods and the shopping cart.
    /// </summary>
    const float LeastAheadShareAside = 0.5f;

    /// <summary>
    /// A widget that lies this many times further aside than ahead doesn't count as being in that direction.
    /// </summary>
    const float FurthestAside = 20;

    /// <summary>An extra distance for widgets that lie further aside than ahead, so that all others come first.</summary>
    const float AsideCost = 1e4f;

    /// <summary>
    /// The reading order: lines first, then floating widgets, then buttons whose action can't be undone. Each number is
    /// larger than all that the ones before can add up to.
    /// </summary>
    const float LineCost = 1000;
    const float FloatingCost = 1e7f;
    const float ForGoodCost = 3e7f;

    /// <summary>Widgets whose middles lie this near to each other, in units, stand in one column.</summary>
    const float SameColumn = 4;

    readonly Canvas canvas;
    Widget? scope;
    Widget? current;
    Vector2 place;

    /// <summary>The list that the focus is leaving; its entries don't count while the next widget is searched.</summary>
    Scroll? leftList;

    /// <summary>
    /// The article from which the focus has moved to a button such as "Buy". It returns there after a press, and before it
    /// moves on to another article.
    /// </summary>
    Widget? article;

    /// <summary>A direction key is moving the focus right now.</summary>
    bool isMoving;

    /// <summary>
    /// The last move up or down. It is kept while the player moves sideways along the line that it led to.
    /// </summary>
    Step? lastStep;

    /// <summary>The last move sideways, as long as the focus stays where it led.</summary>
    Step? lastSidestep;

    sealed record Step(Widget From, Vector2 Way, Widget To);

    internal Focus(Canvas canvas)
    {
        this.canvas = canvas;
        Haste = new Haste(canvas);
    }

    /// <summary>Protects against accidental presses of the key that presses the focused widget.</summary>
    public Haste Haste { get; }

    /// <summary>
    /// The widget that the focus can't leave, such as the open panel. Setting a new scope hides a focus that lies outside
    /// of it.
    /// </summary>
    public Widget? Scope
    {
        get => scope;
        set
        {
            if (scope == value)
                return;
            scope = value;
            if (!IsAround(Outermost, current))
                Current = null;
        }
    }

    /// <summary>The focused widget; null while the focus is hidden.</summary>
    public Widget? Current
    {
        get => current;
        private set
        {
            if (current == value)
                return;
            // Keys that lead from an article to the button that buys it mean this article, however they lead on.
            article = value is not null && value == Deed ? current : null;
            current = value;
            IsChosen = isMoving;
            if (!isMoving)
            {
                lastStep = null;
                lastSidestep = null;
            }
            if (value is not null)
                place = Middle(value);
            Moved?.Invoke(value);
        }
    }

    /// <summary>The player has moved the focus here himself; it neither started here nor was it placed here.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>
    /// The button that Submit presses for the focused widget, such as "Buy" for an article; null if Submit presses the
    /// widget itself.
    /// </summary>
    public Pressable? Deed => (current as Pressable)?.Deed?.Invoke();

    /// <summary>Raised when the focus has moved to another widget, or to none.</summary>
    public event Action<Widget?>? Moved;

    public void Hide() => Current = null;

    /// <summary>Whether the focus is on this widget or on one inside it.</summary>
    public bool IsIn(Widget? outer) => outer is not null && IsAround(outer, current);

    /// <summary>
    /// Shows the focus on a widget, or on the first one inside it. Without a widget it starts with the first one of the
    /// scope.
    /// </summary>
    public void Show(Widget? on = null)
    {
        canvas.ArrangeNow();
        // Even the same widget may show something else by now, so earlier moves no longer count.
        IsChosen = isMoving;
        lastStep = null;
        lastSidestep = null;
        if (on is null or { CanFocus: true })
        {
            Current = on ?? Find(Outermost, Vector2.Zero);
            return;
        }
        Current = null;
        Current = WouldShow(on);
    }

    /// <summary>Returns the widget on which <see cref="Show"/> would place the focus.</summary>
    public Widget? WouldShow(Widget? on) =>
        on is { CanFocus: true } ? on
        : on is not null && Find(on, Vector2.Zero) is { } within ? within
        : Find(Outermost, Vector2.Zero);

    /// <summary>
    /// Moves the focus to the nearest widget in a direction, unless the focused widget uses the key itself, as a slider
    /// does.
    /// </summary>
    public void Move(Vector2 way)
    {
        isMoving = current is not null;
        MoveOnce(way);
        IsChosen |= isMoving;
        isMoving = false;
    }

    void MoveOnce(Vector2 way)
    {
        Haste.Pause();
        if (Current is not { } from)
        {
            Show();
            return;
        }
        if (from.UseDirection(way))
            return;
        canvas.ArrangeNow();
        // The focused widget's own list comes first: an entry beyond the list's edge is closer than a widget beside the
        // list.
        for (var place = from.Parent as Widget; place is not null; place = place.Parent as Widget)
        {
            if (place is not Scroll && place != Outermost)
                continue;
            var ahead = Find(place, way);
            if (ahead is null && place.TryScrollOn(way))
                ahead = Find(place, way);
            if (ahead is not null)
            {
                Follow(way, from, ahead);
                return;
            }
            if (place == Outermost)
                return;
        }
    }

    /// <summary>Moves the focus ahead, or back to where the player came from.</summary>
    void Follow(Vector2 way, Widget from, Widget ahead)
    {
        var next = WayBack(way, ahead) ?? ahead;
        if (next is Pressable { Deed: not null } && IsThere(article))
            next = article;
        var made = new Step(from, way, next);
        lastStep = way.X == 0 ? made : lastStep;
        lastSidestep = way.X == 0 ? null : made;
        Current = next;
        // This widget shows no focus frame, so the focus moves on.
        if (next is Pressable { OnlyTells: true })
            MoveOnce(way);
    }

    /// <summary>
    /// Returns the widget that the player came from, so that the opposite key leads back to it; null if that move no
    /// longer counts. After a move sideways, a widget ahead in the same group or column has precedence.
    /// </summary>
    Widget? WayBack(Vector2 way, Widget ahead)
    {
        var last = way.X == 0 ? lastStep : lastSidestep;
        if (last is null || last.Way != -way || !IsThere(last.From))
            return null;
        var leavesGroup = way.X == 0 && ahead.Parent != last.From.Parent && !IsInColumn(ahead);
        return last.To == current || leavesGroup ? last.From : null;
    }

    /// <summary>Whether a widget lies exactly above or below the focused one, so that the player means no other.</summary>
    bool IsInColumn(Widget widget) => MathF.Abs(Middle(widget).X - Middle(current!).X) < SameColumn;

    bool IsThere([NotNullWhen(true)] Widget? widget) =>
        widget is { IsDestroyed: false, IsActive: true, CanFocus: true } && IsAround(Outermost, widget);

    /// <summary>
    /// Moves the focus to the next widget in reading order. From a list it goes to the first widget after the list,
    /// because direction keys lead through the entries.
    /// </summary>
    /// <returns>False if there is no next widget.</returns>
    public bool MoveOn()
    {
        canvas.ArrangeNow();
        leftList = null;
        for (SceneObject? place = current; place != Outermost && place is not null; place = place.Parent)
            leftList = place as Scroll ?? leftList;
        var next = current is null ? null : Find(Outermost, way: null);
        leftList = null;
        Current = next ?? Current;
        return next is not null;
    }

    /// <summary>
    /// Presses the focused widget, or the button that acts on it. If that button spends something, the first press only
    /// selects the widget and moves the focus to the button; after the second press the focus returns. This way nobody
    /// pays who only wanted to try something on. The same happens before the player has chosen anything. From a widget
    /// that only shows information, the focus moves on to the next one.
    /// </summary>
    /// <returns>False if no widget has the focus.</returns>
    public bool Submit()
    {
        if (Current is not { } widget)
            return false;
        if (Deed is not { } deed || !(IsChosen || deed.CanFocus))
        {
            var back = article;
            canvas.Click(widget, isByKey: true);
            Current = back ?? Current;
            if (widget is Pressable { OnlyTells: true } && Current == widget)
                MoveOn();
        }
        else if (deed.CanFocus && (deed.IsForGood || !IsChosen))
        {
            canvas.Click(widget, isByKey: true);
            if (IsChosen)
                Haste.Surprise(isExpected: true);
            Current = deed;
        }
        else
            canvas.Click(deed, isByKey: true);
        return true;
    }

    /// <summary>
    /// When the focused widget has gone, moves the focus to the nearest one. On a widget that is only disabled the focus
    /// stays, so that a player who presses a key repeatedly doesn't press something else.
    /// </summary>
    internal void Run()
    {
        if (current is null)
            return;
        if (current is { IsDestroyed: false, IsActive: true })
            place = Middle(current);
        else
            Current = Find(Outermost, Vector2.Zero);
    }

    Widget Outermost => scope ?? canvas;

    /// <param name="way">The direction; null for the next widget in reading order.</param>
    Widget? Find(Widget within, Vector2? way)
    {
        var best = (Widget?)null;
        var least = float.PositiveInfinity;
        Search(within, way, clip: null, ref best, ref least);
        return best is not null && TabsAround(best) is { } tabs && !IsAround(tabs, current) ? tabs.ChosenTab : best;
    }

    static Widget? TabsAround(Widget widget)
    {
        for (SceneObject? place = widget; place is not null; place = place.Parent)
            if (place is Widget { ChosenTab.CanFocus: true } tabs)
                return tabs;
        return null;
    }

    /// <param name="clip">A clipping widget that the focus isn't in yet: only widgets that are visible in it count.</param>
    void Search(Widget widget, Vector2? way, Widget? clip, ref Widget? best, ref float least)
    {
        if (widget.LetsTouchesPass || widget == leftList)
            return;
        if (widget.CanFocus && widget != current && (clip is null || clip.Contains(clip.ToLocal(Middle(widget)))))
        {
            var distance = Distance(widget, way);
            if (distance < least)
            {
                best = widget;
                least = distance;
            }
        }
        // If a list shows nothing that can be pressed, its hidden entries count, too.
        if (widget.Clips && !IsAround(widget, current) && ShowsAny(widget, widget))
            clip = widget;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } child)
                Search(child, way, clip, ref best, ref least);
    }

    static bool ShowsAny(Widget widget, Widget clip)
    {
        if (widget.LetsTouchesPass)
            return false;
        if (widget.CanFocus && clip.Contains(clip.ToLocal(Middle(widget))))
            return true;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } child && ShowsAny(child, clip))
                return true;
        return false;
    }

    internal static bool IsAround(Widget widget, Widget? inner)
    {
        for (SceneObject? place = inner; place is not null; place = place.Parent)
            if (place == widget)
                return true;
        return false;
    }

    /// <summary>
    /// Returns how far a widget is from the focus; infinite if it doesn't lie in the direction. A zero direction measures
    /// from the last place of the focus, a missing one follows the reading order.
    /// </summary>
    float Distance(Widget widget, Vector2? towards)
    {
        if (current is null)
            return ReadingOrder(widget);
        if (towards is not { } way)
            return ReadingOrder(widget) > ReadingOrder(current) ? ReadingOrder(widget) : float.PositiveInfinity;
        var middle = Middle(widget);
        if (way == Vector2.Zero)
            return Vector2.Distance(middle, place) + FinalityCost(widget);

        var from = current;
        if (TabsAround(current) is { } tabs && !IsAround(tabs, widget))
        {
            // To the right of the last tab, only widgets on the same line count, and not the content below the tabs.
            if (way.X > 0 && MathF.Abs(middle.Y - Middle(current).Y) > current.Size.Y / 2)
                return float.PositiveInfinity;
            // Below the tabs, the focus starts at the beginning of the content.
            if (way.Y < 0 && tabs.Children[0] is Widget first)
                from = first;
        }
        var apart = middle - Middle(from);
        var along = Vector2.Dot(apart, way);
        // A widget that overlaps sideways lies straight ahead, however far its middle is off.
        var across = MathF.Abs(apart.X * way.Y - apart.Y * way.X);
        var halves = (current.Size + widget.Size) / 2;
        var (reach, length) = way.X != 0 ? (halves.Y, halves.X) : (halves.X, halves.Y);
        var beside = MathF.Max(0, across - reach / 2);
        // The keys up and down stay on one side of a wide window, and leave a list only for widgets above or below it.
        var isAcross = way.X == 0 && (beside > MathF.Max(canvas.Size.X, canvas.Size.Y) / 2 || IsBesideList(widget));
        var leastAhead = MathF.Max(1, length * (beside > 0 ? LeastAheadShareAside : LeastAheadShare));
        if (along < leastAhead || beside > along * FurthestAside || isAcross)
            return float.PositiveInfinity;
        // The close button stands half beside the lines, so the next line still counts as being below it. Tabs don't,
        // because they would lead far away.
        if (from.IsFloating && across < reach && TabsAround(widget) is null)
            return along + beside;
        return along + beside * SidewaysCost + (beside > along ? AsideCost : 0);
    }

    /// <summary>Whether the focus is in a list and the widget stands outside, to the left or right of it.</summary>
    bool IsBesideList(Widget widget)
    {
        for (var place = current!.Parent; place is not null; place = place.Parent)
            if (place is Scroll leftList && !IsAround(leftList, widget))
                return MathF.Abs(Middle(widget).X - Middle(leftList).X) >= (widget.Size.X + leftList.Size.X) / 2;
        return false;
    }

    /// <summary>
    /// The widget's place in reading order. Floating widgets come later, or Enter would close a panel that has just been
    /// opened. Buttons whose action can't be undone come last.
    /// </summary>
    static float ReadingOrder(Widget widget) =>
        -Middle(widget).Y * LineCost + Middle(widget).X + (widget.IsFloating ? FloatingCost : 0) + FinalityCost(widget);

    static float FinalityCost(Widget widget) => widget is Pressable { IsForGood: true } ? ForGoodCost : 0;

    static Vector2 Middle(Widget widget) => widget.ToScene(widget.Corner + widget.Size / 2);
}
