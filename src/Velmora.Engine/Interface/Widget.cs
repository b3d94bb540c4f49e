using System.Collections;
using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// A piece of the interface. It is a scene object, so tweens, routines, components and finding by name work as everywhere.
/// </summary>
public class Widget : Box, IEnumerable
{
    public Widget(string? name = null)
        : base(name ?? "")
    {
        if (name is null)
            Name = GetType().Name;
    }

    /// <summary>For building: <c>new Column { new Label("pause.title"), new Button("pause.resume", Close) }</c>. Null adds nothing.</summary>
    public virtual void Add(Widget? child) => child?.SetParent(this, keepScenePlace: false);

    /// <summary>The first widget of its kind below this one, or the one of that name.</summary>
    public T? Find<T>(string? name = null)
        where T : Widget
    {
        foreach (var child in Children)
            if (child is T found && (name is null || name == child.Name))
                return found;
            else if ((child as Widget)?.Find<T>(name) is { } deeper)
                return deeper;
        return null;
    }

    /// <summary>Every widget of its kind below this one.</summary>
    public IEnumerable<T> FindAll<T>()
        where T : Widget =>
        Children
            .OfType<Widget>()
            .SelectMany(child => child is T found ? child.FindAll<T>().Prepend(found) : child.FindAll<T>());

    IEnumerator IEnumerable.GetEnumerator() => Children.GetEnumerator();

    // ---- Look

    /// <summary>Fades it and everything below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplied with its colours, and with those of everything below it.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>What lies beyond its edges is neither seen nor touched.</summary>
    public bool Clips { get; set; }

    /// <summary>Shows the widget itself; what lies in it is drawn afterwards.</summary>
    protected internal virtual void Draw(Brush brush) { }

    /// <summary>Shows what lies over its children, and may reach beyond its edges.</summary>
    protected internal virtual void DrawOver(Brush brush) { }

    /// <summary>It shows something else from now on: whoever still taps doesn't mean that.</summary>
    public void MarkNew() => renewed = Game.Time.Real.Now;

    internal double renewed = double.NegativeInfinity;

    /// <summary>Whoever presses something here only goes on, and loses nothing: it hears him however quick he is.</summary>
    public bool HearsHaste { get; set; }

    // ---- Touches

    /// <summary>A finger can't reach through it, even when nothing listens.</summary>
    public bool IsSolid { get; set; }

    /// <summary>Fingers pass it and everything below it, whatever listens there.</summary>
    public bool LetsTouchesPass { get; set; }

    /// <summary>Only taps press what lies here: a finger that is pulled from it goes on in the world.</summary>
    public bool LetsPullsPass { get; set; }

    /// <summary>
    /// Asked before a finger clicks something here. Whoever isn't ready for it answers true, and makes that click later.
    /// </summary>
    public Func<Action, bool>? PutsOff { get; set; }

    /// <summary>A finger came down on it.</summary>
    public event Action<Finger>? Pressed;

    /// <summary>The finger that pressed it went up, or went on to drag something else.</summary>
    public event Action<Finger>? Released;

    /// <summary>Pressed and released in the same place.</summary>
    public event Action? Clicked;

    /// <summary>The finger that pressed it slides back onto it.</summary>
    public event Action<Finger>? Entered;

    /// <summary>The finger that pressed it slides off.</summary>
    public event Action<Finger>? Left;

    public event Action<Finger>? DragBegan;
    public event Action<Finger>? Dragged;
    public event Action<Finger>? DragEnded;

    /// <summary>Whether a point of its own space lies on it; reach widens it on all sides.</summary>
    public virtual bool Contains(Vector2 point, Vector2 reach = default)
    {
        point += reach - Corner;
        var widened = Size + reach * 2;
        return point.X >= 0 && point.Y >= 0 && point.X < widened.X && point.Y < widened.Y;
    }

    /// <summary>Something here waits for a finger to press it.</summary>
    protected internal virtual bool IsPressable =>
        Pressed is not null || Released is not null || Clicked is not null || Entered is not null;

    /// <summary>It is heard as soon as the finger comes down. All others are when they are clicked.</summary>
    protected internal virtual bool SoundsWhenPressed => false;

    /// <summary>Whether a finger that goes this way drags it; else whatever it lies in is asked.</summary>
    protected internal virtual bool WantsDrag(Vector2 way) => DragBegan is not null || Dragged is not null;

    /// <summary>A finger that scrolls the list around it, and then leaves that list, drags it all the same.</summary>
    protected internal virtual bool ComesOutOfLists => false;

    /// <summary>Whether fingers stop here instead of reaching what lies behind.</summary>
    protected internal virtual bool TakesTouches => IsSolid || IsPressable || WantsDrag(Vector2.Zero);

    /// <summary>How far beside it a finger may come down, where nothing else is pressed.</summary>
    protected internal virtual Vector2 TouchReach => Vector2.Zero;

    protected internal virtual void OnPressed(Finger finger) => Pressed?.Invoke(finger);

    protected internal virtual void OnReleased(Finger finger) => Released?.Invoke(finger);

    protected internal virtual void OnClicked() => Clicked?.Invoke();

    protected internal virtual void OnEntered(Finger finger) => Entered?.Invoke(finger);

    protected internal virtual void OnLeft(Finger finger) => Left?.Invoke(finger);

    protected internal virtual void OnDragBegan(Finger finger) => DragBegan?.Invoke(finger);

    protected internal virtual void OnDragged(Finger finger) => Dragged?.Invoke(finger);

    protected internal virtual void OnDragEnded(Finger finger) => DragEnded?.Invoke(finger);

    /// <summary>What it does when the mouse wheel turns over it; up and right are positive.</summary>
    /// <returns>False when whatever it lies in may use it.</returns>
    protected internal virtual bool UseWheel(Vector2 turns) => false;

    // ---- Keys and gamepads

    /// <summary>They can come to it.</summary>
    protected internal virtual bool CanFocus => false;

    /// <summary>Pressed by key or gamepad.</summary>
    protected internal virtual void OnSubmitted() => OnClicked();

    /// <summary>What it does with a direction key while it has the focus.</summary>
    /// <returns>False when the focus may go on.</returns>
    protected internal virtual bool UseDirection(Vector2 way) => false;

    /// <summary>Of the tabs that lie in it, the one that is chosen: the focus comes to it first, wherever it stands.</summary>
    public Widget? ChosenTab { get; set; }

    /// <summary>Moves what it holds so that this is seen: the focus has come there.</summary>
    protected internal virtual void Reveal(Widget inner) { }

    /// <summary>Brings more into view that way, for a focus that has come to the end of what there is.</summary>
    protected internal virtual bool MakesRoom(Vector2 way) => false;
}
