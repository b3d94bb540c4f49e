using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// The focus of keys and gamepads. Direction keys move it to the nearest widget in that direction, and it never leaves
/// its scope.
/// </summary>
public sealed class Focus
{
    /// <summary>Widgets whose middles lie this near to each other, in units, stand in one column.</summary>
    const float SameColumn = 4;

    readonly Canvas canvas;
    Widget? scope;
    Widget? current;

    /// <summary>The last place of the focus in the scene, for when its widget has gone.</summary>
    Vector2 place;

    /// <summary>
    /// The article from which the focus has moved to a button such as "Buy". It returns there after a press, and before
    /// it moves on to another article.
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
    /// The widget that the focus can't leave, such as the open panel. Setting a new scope hides a focus that lies
    /// outside of it.
    /// </summary>
    public Widget? Scope
    {
        get => scope;
        set
        {
            if (scope == value)
                return;
            scope = value;
            if (!IsIn(Outermost))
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
                place = value.SceneMiddle;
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
    public bool IsIn(Widget? outer) => outer is not null && current?.IsWithin(outer) == true;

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

    /// <summary>
    /// Whether a widget lies exactly above or below the focused one, so that the player means no other.
    /// </summary>
    bool IsInColumn(Widget widget) => MathF.Abs(widget.SceneMiddle.X - current!.SceneMiddle.X) < SameColumn;

    bool IsThere([NotNullWhen(true)] Widget? widget) =>
        widget is { IsDestroyed: false, IsActive: true, CanFocus: true } && widget.IsWithin(Outermost);

    /// <summary>
    /// Moves the focus to the next widget in reading order. From a list it goes to the first widget after the list,
    /// because direction keys lead through the entries.
    /// </summary>
    /// <returns>False if there is no next widget.</returns>
    public bool MoveOn()
    {
        canvas.ArrangeNow();
        Scroll? leftList = null;
        for (SceneObject? place = current; place != Outermost && place is not null; place = place.Parent)
            leftList = place as Scroll ?? leftList;
        var next = current is null ? null : Find(Outermost, way: null, leftList);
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
    /// When the focused widget has gone, moves the focus to the nearest one. On a widget that is only disabled the
    /// focus stays, so that a player who presses a key repeatedly doesn't press something else.
    /// </summary>
    internal void Run()
    {
        if (current is null)
            return;
        if (current is { IsDestroyed: false, IsActive: true })
            place = current.SceneMiddle;
        else
            Current = Find(Outermost, Vector2.Zero);
    }

    Widget Outermost => scope ?? canvas;

    /// <inheritdoc cref="FocusSearch" />
    Widget? Find(Widget within, Vector2? way, Scroll? leftList = null) =>
        new FocusSearch(canvas, current, place, way, leftList).Find(within);
}
