using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// The widget that keys and gamepads are at. It moves to the nearest one that lies in a direction, and never leaves its
/// scope.
/// </summary>
public sealed class Focus
{
    /// <summary>A widget beside the way counts as so many times further off.</summary>
    const float SidewaysCost = 3;

    /// <summary>So little further up or down, a widget still stands beside the other.</summary>
    const float SameLine = 0.2f;

    /// <summary>What isn't straight ahead must be further off, or a shelf's tabs would lie between its goods and the cart.</summary>
    const float SameColumn = 0.5f;

    /// <summary>What lies so many times further beside the way than along it is elsewhere.</summary>
    const float Elsewhere = 20;

    /// <summary>What lies more beside the way than along it comes after all that lies ahead.</summary>
    const float Aside = 1e4f;

    readonly Canvas canvas;
    Widget? scope;
    Widget? current;
    Vector2 place;

    /// <summary>Just now it leaves this one.</summary>
    Scroll? list;

    /// <summary>From there Submit has led him to where it is.</summary>
    Widget? ware;

    /// <summary>A direction key moves it just now.</summary>
    bool isMoving;

    /// <summary>The last one up or down, also while he goes along the line to which it has led.</summary>
    Step? step;

    /// <summary>The last one sideways, as long as he stays where it has led.</summary>
    Step? sidestep;

    sealed record Step(Widget From, Vector2 Way, Widget To);

    internal Focus(Canvas canvas)
    {
        this.canvas = canvas;
        Haste = new Haste(canvas);
    }

    /// <summary>Of the key that presses what is focused.</summary>
    public Haste Haste { get; }

    /// <summary>What it may not leave: the open panel. It ends where it lies outside of another scope.</summary>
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

    /// <summary>Null while it is hidden.</summary>
    public Widget? Current
    {
        get => current;
        private set
        {
            if (current == value)
                return;
            (current, ware) = (value, null);
            IsChosen = isMoving;
            if (!isMoving)
                step = sidestep = null;
            if (value is not null)
                place = Middle(value);
            Moved?.Invoke(value);
        }
    }

    /// <summary>He has led it where it is: it didn't begin there, nor was it put there.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>What Submit presses from here, if that is another key.</summary>
    public Pressable? Deed => (current as Pressable)?.Deed?.Invoke();

    /// <summary>It came to another widget, or to none.</summary>
    public event Action<Widget?>? Moved;

    public void Hide() => Current = null;

    /// <summary>It is at this widget, or at one within.</summary>
    public bool IsIn(Widget? outer) => outer is not null && IsAround(outer, current);

    /// <summary>Shows it on the first widget of its scope, or on this one, or on the first that lies in this one.</summary>
    public void Show(Widget? on = null)
    {
        canvas.ArrangeNow();
        // The widget may show something else by now.
        (IsChosen, step, sidestep) = (isMoving, null, null);
        if (on is null or { CanFocus: true })
        {
            Current = on ?? Find(Outermost, Vector2.Zero);
            return;
        }
        Current = null;
        Current = WouldShow(on);
    }

    /// <summary>Where it would begin.</summary>
    public Widget? WouldShow(Widget? on) =>
        on is { CanFocus: true } ? on
        : on is not null && Find(on, Vector2.Zero) is { } within ? within
        : Find(Outermost, Vector2.Zero);

    /// <summary>To the nearest widget that way; the focused one may use the key itself, as a slider does.</summary>
    public void Move(Vector2 way)
    {
        isMoving = current is not null;
        Go(way);
        IsChosen |= isMoving;
        isMoving = false;
    }

    void Go(Vector2 way)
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
        // Within its own list first: what lies beyond the list's edge is nearer than what stands beside the list.
        for (var place = from.Parent as Widget; place is not null; place = place.Parent as Widget)
        {
            if (place is not Scroll && place != Outermost)
                continue;
            if (Find(place, way) is { } next || place.MakesRoom(way) && (next = Find(place, way)) is not null)
            {
                next = WayBack(way, next) ?? next;
                var made = new Step(from, way, next);
                (step, sidestep) = way.X == 0 ? (made, null) : (step, made);
                Current = next;
                // No frame shows him that he is there.
                if (next is Pressable { OnlyTells: true })
                    Go(way);
                return;
            }
            if (place == Outermost)
                return;
        }
    }

    /// <summary>
    /// The opposite key leads back to what he had chosen before. Beside that, what lies ahead in the same group is meant.
    /// </summary>
    Widget? WayBack(Vector2 way, Widget ahead) =>
        (way.X == 0 ? step : sidestep) is var (from, there, to)
        && there == -way
        && (to == current || way.X == 0 && ahead.Parent != from.Parent)
        && from is { IsDestroyed: false, IsActive: true, CanFocus: true }
        && IsAround(Outermost, from)
            ? from
            : null;

    /// <summary>To the next one, as one reads. Out of a list it leads on: direction keys lead through it.</summary>
    /// <returns>False behind the last.</returns>
    public bool MoveOn()
    {
        canvas.ArrangeNow();
        list = null;
        for (SceneObject? place = current; place != Outermost && place is not null; place = place.Parent)
            list = place as Scroll ?? list;
        var next = current is null ? null : Find(Outermost, way: null);
        list = null;
        Current = next ?? Current;
        return next is not null;
    }

    /// <summary>
    /// Presses the focused widget, or the key that says what is done with it. To one that spends it only leads him, and comes
    /// back when he has pressed that, too: nobody pays who only wanted to try something on. So it does before he has chosen
    /// anything. From what only tells it leads on to what there is to choose.
    /// </summary>
    /// <returns>False when there is none.</returns>
    public bool Submit()
    {
        if (Current is not { } widget)
            return false;
        if (Deed is not { } deed || !(IsChosen || deed.CanFocus))
        {
            var back = ware;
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
            ware = widget;
        }
        else
            canvas.Click(deed, isByKey: true);
        return true;
    }

    /// <summary>
    /// When its widget has gone, it passes to the nearest one. On one that is only out of use it waits: who presses a key
    /// again and again must not press something else.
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

    /// <param name="way">Null for the next one, as one reads.</param>
    Widget? Find(Widget within, Vector2? way)
    {
        var (best, least) = ((Widget?)null, float.PositiveInfinity);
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

    /// <param name="clip">Something that hides its edges, where the focus isn't yet: only what is seen there counts.</param>
    void Search(Widget widget, Vector2? way, Widget? clip, ref Widget? best, ref float least)
    {
        if (widget.LetsTouchesPass || widget == list)
            return;
        if (widget.CanFocus && widget != current && (clip is null || clip.Contains(clip.ToLocal(Middle(widget)))))
        {
            var distance = Distance(widget, way);
            if (distance < least)
                (best, least) = (widget, distance);
        }
        // A list may show nothing that can be pressed, and hide it below.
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

    /// <summary>Infinite for what doesn't lie that way. Without a way: from where it was, or as one reads.</summary>
    float Distance(Widget widget, Vector2? towards)
    {
        if (current is null)
            return Turn(widget);
        if (towards is not { } way)
            return Turn(widget) > Turn(current) ? Turn(widget) : float.PositiveInfinity;
        var middle = Middle(widget);
        if (way == Vector2.Zero)
            return Vector2.Distance(middle, place) + Weight(widget);

        var from = current;
        if (TabsAround(current) is { } tabs && !IsAround(tabs, widget))
        {
            // Whoever went a tab too far wants nothing of what they lead to, but what stands in the same line.
            if (way.X > 0 && MathF.Abs(middle.Y - Middle(current).Y) > current.Size.Y / 2)
                return float.PositiveInfinity;
            // Below them he reads from the beginning.
            if (way.Y < 0 && tabs.Children[0] is Widget first)
                from = first;
        }
        var apart = middle - Middle(from);
        var along = Vector2.Dot(apart, way);
        // What overlaps sideways lies straight ahead, however far its middle is off.
        var across = MathF.Abs(apart.X * way.Y - apart.Y * way.X);
        var halves = (current.Size + widget.Size) / 2;
        var (reach, length) = way.X != 0 ? (halves.Y, halves.X) : (halves.X, halves.Y);
        var beside = MathF.Max(0, across - reach / 2);
        // Up and down stay on their side of a wide window, and lead out of a list only to what stands above or below it.
        var isAcross = way.X == 0 && (beside > MathF.Max(canvas.Size.X, canvas.Size.Y) / 2 || IsBesideList(widget));
        return along < MathF.Max(1, length * (beside > 0 ? SameColumn : SameLine))
            || beside > along * Elsewhere
            || isAcross
                ? float.PositiveInfinity
            // The key that closes hangs half beside the lines: the next one still lies below it. Tabs would lead far away.
            : from.IsFloating && across < reach && TabsAround(widget) is null ? along + beside
            : along + beside * SidewaysCost + (beside > along ? Aside : 0);
    }

    /// <summary>The focus is in a list, and this stands elsewhere, to the left or right of it.</summary>
    bool IsBesideList(Widget widget)
    {
        for (var place = current!.Parent; place is not null; place = place.Parent)
            if (place is Scroll list && !IsAround(list, widget))
                return MathF.Abs(Middle(widget).X - Middle(list).X) >= (widget.Size.X + list.Size.X) / 2;
        return false;
    }

    /// <summary>
    /// As one reads. What hangs beside the lines comes later, or Enter would close a panel that has just been entered. Last
    /// comes what can't be taken back.
    /// </summary>
    static float Turn(Widget widget) =>
        -Middle(widget).Y * 1000 + Middle(widget).X + (widget.IsFloating ? 1e7f : 0) + Weight(widget);

    static float Weight(Widget widget) => widget is Pressable { IsForGood: true } ? 3e7f : 0;

    static Vector2 Middle(Widget widget) => widget.ToScene(widget.Corner + widget.Size / 2);
}
