using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// Passes touches to widgets. The topmost widget under a finger takes it until it goes up; touches that no widget takes
/// are left for the world.
/// </summary>
sealed class Fingers(Canvas canvas)
{
    /// <summary>A finger that moves further than this drags; less is a click by an unsteady hand.</summary>
    const float DragDistance = 8;

    /// <summary>
    /// A finger that is lifted further than this from its start has swiped. A swipe never clicks, or it could buy
    /// something by accident on a wide button.
    /// </summary>
    const float SwipeDistance = 24;

    readonly List<Finger> taken = [];
    readonly Stack<Finger> resting = new();
    readonly List<Touch> free = [];

    public IReadOnlyList<Touch> Free => free;

    public Haste Haste { get; } = new(canvas);

    public bool Has(int id) => taken.Exists(finger => finger.Id == id);

    /// <param name="isInterrupted">
    /// The window has lost its focus. The player hasn't lifted the fingers that end now, so they press nothing.
    /// </param>
    public void Run(IReadOnlyList<Touch> touches, bool isInterrupted)
    {
        free.Clear();
        foreach (var finger in taken)
            finger.isSeen = false;

        for (var i = 0; i < touches.Count; i++)
            Run(touches[i], isInterrupted);

        for (var i = taken.Count - 1; i >= 0; i--)
            if (!taken[i].isSeen)
                End(taken[i], isClick: false);
    }

    void Run(Touch touch, bool isInterrupted)
    {
        var place = canvas.FromPixels(touch.Position);
        if (touch.Phase == TouchPhase.Began)
        {
            if (Find(touch.Finger) is { } forgotten)
                End(forgotten, isClick: false);
            // A quick finger may have moved on already, so the press counts at its start.
            var start = canvas.FromPixels(touch.Start);
            if (Under(start) is { } widget)
                Begin(touch.Finger, widget, start);
            else
            {
                Haste.TryPress(canvas, start);
                free.Add(touch);
            }
            if (start == place)
                return;
        }

        if (Find(touch.Finger) is not { } finger)
        {
            if (touch.Phase != TouchPhase.Began)
                free.Add(touch);
            return;
        }
        finger.isSeen = true;
        finger.Moved = place - finger.Position;
        finger.Position = place;
        if (finger.Moved != Vector2.Zero)
            Move(finger);
        if (touch.Phase == TouchPhase.Ended)
            End(finger, isClick: !isInterrupted && !IsPulledOff(finger) && finger.Way.Length() <= SwipeDistance);
        else if (IsPulledOff(finger))
        {
            End(finger, isClick: false);
            free.Add(touch with { Position = touch.Start, Phase = TouchPhase.Began });
        }
    }

    static bool IsPulledOff(Finger finger)
    {
        if (finger.Way.Length() <= DragDistance)
            return false;
        // The pressed widget has disappeared meanwhile, so the finger goes on with what lay below it.
        if (finger.Pressed is { IsActive: false })
            return true;
        for (var place = finger.Pressed; place is not null; place = place.Parent as Widget)
            if (place.LetsPullsPass)
                return true;
        return false;
    }

    void Begin(int id, Widget widget, Vector2 place)
    {
        var finger = resting.TryPop(out var rested) ? rested : new Finger();
        finger.Id = id;
        finger.Start = place;
        finger.Position = place;
        finger.Moved = Vector2.Zero;
        finger.Pressed = widget;
        finger.Dragged = null;
        finger.isOver = true;
        finger.isSeen = true;
        finger.held = null;
        finger.isMeant = Haste.TryPress(widget, place);
        taken.Add(finger);
        widget.OnPressed(finger);
    }

    void Move(Finger finger)
    {
        if (finger.Dragged is { } dragged)
        {
            if (finger.held is { IsActive: true } held && held.WantsDrag(WayOut(dragged, finger.Position)))
            {
                dragged.OnDragEnded(finger);
                finger.Dragged = held;
                finger.held = null;
                held.OnDragBegan(finger);
            }
            else if (dragged.IsActive)
                dragged.OnDragged(finger);
            return;
        }
        if (finger.Pressed is not { } pressed)
            return;
        if (finger.Way.Length() > DragDistance && Dragging(pressed, finger.Way) is { } found)
        {
            Haste.Pause();
            finger.Pressed = null;
            finger.Dragged = found;
            finger.held = found != pressed && pressed.ComesOutOfLists ? pressed : null;
            pressed.OnReleased(finger);
            found.OnDragBegan(finger);
            return;
        }
        var isOver = pressed.Contains(pressed.ToLocal(finger.Position), pressed.TouchReach);
        if (isOver == finger.isOver)
            return;
        finger.isOver = isOver;
        if (isOver)
            pressed.OnEntered(finger);
        else
            pressed.OnLeft(finger);
    }

    void End(Finger finger, bool isClick)
    {
        taken.Remove(finger);
        if (finger.Dragged is { IsDestroyed: false } dragged)
            dragged.OnDragEnded(finger);
        if (finger.Pressed is { IsDestroyed: false } pressed)
        {
            pressed.OnReleased(finger);
            if (isClick && finger.isOver && pressed.IsActive)
            {
                if (finger.isMeant)
                    Click(pressed, finger.Position);
                else if (pressed.IsPressable && !IsCovered(pressed, finger.Position))
                    canvas.Refuse(pressed);
            }
        }
        finger.Pressed = null;
        finger.Dragged = null;
        resting.Push(finger);
    }

    /// <summary>Clicks a widget now, or later if a surrounding widget isn't ready.</summary>
    void Click(Widget widget, Vector2 place)
    {
        for (var around = widget; around is not null; around = around.Parent as Widget)
            if (around.TryPutOff?.Invoke(ClickNow) == true)
                return;
        ClickNow();

        void ClickNow()
        {
            if (widget is not { IsDestroyed: false, IsActive: true })
                return;
            if (!IsCovered(widget, place))
                canvas.Click(widget, isByKey: false);
            else if (ArrivedAt(place, widget) is { } key)
                canvas.Click(key, isByKey: false);
        }
    }

    /// <summary>
    /// Returns the button that has come to lie under the finger because its screen was still springing open. The player
    /// knows where it will be. Buttons that want a calm decision aren't pressed before they can be read.
    /// </summary>
    /// <param name="pressed">What lay under the finger when it came down.</param>
    Widget? ArrivedAt(Vector2 place, Widget pressed)
    {
        var screen = pressed;
        while (screen is { TryPutOff: null })
            screen = screen.Parent as Widget;
        return
            screen is not null
            && !pressed.IsPressable
            && Under(place) is { IsPressable: true } key and not Pressable { WantsCalm: true }
            && key.IsWithin(screen)
            ? key
            : null;
    }

    /// <summary>
    /// Whether something has covered the widget since the finger came down. If the finger is beside a small button, the
    /// button's nearest edge counts.
    /// </summary>
    bool IsCovered(Widget widget, Vector2 place)
    {
        // Another finger may have opened something in this very step.
        canvas.ArrangeNow();
        var inside = Vector2.Clamp(widget.ToLocal(place), widget.Corner, widget.Corner + widget.Size - Vector2.One);
        return Under(widget.ToScene(inside))?.IsWithin(widget) != true;
    }

    Finger? Find(int id)
    {
        foreach (var finger in taken)
            if (finger.Id == id)
                return finger;
        return null;
    }

    /// <summary>Returns the way from a widget's edge to a place outside of it; zero for a place inside.</summary>
    static Vector2 WayOut(Widget widget, Vector2 place)
    {
        var point = widget.ToLocal(place);
        return point - Vector2.Clamp(point, widget.Corner, widget.Corner + widget.Size);
    }

    static Widget? Dragging(Widget? widget, Vector2 way)
    {
        for (; widget is not null; widget = widget.Parent as Widget)
            if (widget.WantsDrag(way))
                return widget;
        return null;
    }

    /// <summary>
    /// Finds the topmost widget under a finger. A small button also reacts a little beside its picture, unless the
    /// finger hits another button.
    /// </summary>
    public Widget? Under(Vector2 place)
    {
        Widget? nearest = null;
        var exact = Under(canvas, place, ref nearest);
        return nearest is null || exact is { IsPressable: true } ? exact : nearest;
    }

    /// <param name="nearest">Is set to the topmost button whose reach the finger touches beside its picture.</param>
    static Widget? Under(Widget widget, Vector2 place, ref Widget? nearest)
    {
        if (widget.LetsTouchesPass)
            return null;
        var point = widget.ToLocal(place);
        if (widget.Clips && !widget.Contains(point))
            return null;
        for (var i = widget.Children.Count - 1; i >= 0; i--)
            if (widget.Children[i] is Widget { IsActive: true } child && Under(child, place, ref nearest) is { } found)
                return found;

        if (!widget.TakesTouches)
            return null;
        if (widget.Contains(point))
            return widget;
        if (nearest is null && widget.TouchReach != Vector2.Zero && widget.Contains(point, widget.TouchReach))
            nearest = widget;
        return null;
    }
}
