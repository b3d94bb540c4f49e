using System.Collections;
using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// A piece of the interface. It is a scene object, so tweens, routines, components and finding by name work as
/// everywhere.
/// </summary>
public class Widget : Box, IEnumerable
{
    public Widget(string? name = null)
        : base(name ?? "")
    {
        if (name is null)
            Name = GetType().Name;
    }

    /// <summary>
    /// For building: <c>new Column { new Label("pause.title"), new Button("pause.resume", Close) }</c>. Null adds
    /// nothing.
    /// </summary>
    public virtual void Add(Widget? child) => child?.SetParent(this, keepScenePlace: false);

    /// <summary>Finds the first widget of a type below this one, optionally by its name.</summary>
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

    /// <summary>Finds all widgets of a type below this one.</summary>
    public IEnumerable<T> FindAll<T>()
        where T : Widget =>
        Children
            .OfType<Widget>()
            .SelectMany(child => child is T found ? child.FindAll<T>().Prepend(found) : child.FindAll<T>());

    IEnumerator IEnumerable.GetEnumerator() => Children.GetEnumerator();

    // ---- Look

    /// <summary>The opacity of the widget and everything below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>A colour that is multiplied with those of the widget and everything below it.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Cuts off what lies beyond the widget's edges, for the eye and for fingers.</summary>
    public bool Clips { get; set; }

    /// <summary>Draws the widget itself; its children are drawn afterwards.</summary>
    protected internal virtual void Draw(Brush brush) { }

    /// <summary>Draws something over the children, which may reach beyond the widget's edges.</summary>
    protected internal virtual void DrawOver(Brush brush) { }

    /// <summary>
    /// Reports that the widget shows something else from now on, so quick taps that were meant for the old content
    /// don't count.
    /// </summary>
    public void MarkNew() => renewed = Game.Time.Real.Now;

    /// <summary>The time of the last <see cref="MarkNew"/>.</summary>
    internal double renewed = double.NegativeInfinity;

    /// <summary>
    /// Accepts presses here however quick they are, because they only lead on and can't lose anything.
    /// </summary>
    public bool HearsHaste { get; set; }

    // ---- Touches

    /// <summary>Keeps fingers from reaching what lies behind the widget, even if nothing here reacts to them.</summary>
    public bool IsSolid { get; set; }

    /// <summary>
    /// Lets fingers pass through the widget and everything below it, even if something there reacts to them.
    /// </summary>
    public bool LetsTouchesPass { get; set; }

    /// <summary>Only taps press what lies here: a finger that is dragged away goes on in the world.</summary>
    public bool LetsPullsPass { get; set; }

    /// <summary>
    /// Asked before a finger clicks something in this widget. To delay the click, return true and call the given action
    /// later.
    /// </summary>
    public Func<Action, bool>? TryPutOff { get; set; }

    /// <summary>Raised when a finger comes down on the widget.</summary>
    public event Action<Finger>? Pressed;

    /// <summary>Raised when the pressing finger goes up, or begins to drag something else.</summary>
    public event Action<Finger>? Released;

    /// <summary>Raised when a finger was pressed and lifted on the widget.</summary>
    public event Action? Clicked;

    /// <summary>Raised when the pressing finger slides back onto the widget.</summary>
    public event Action<Finger>? Entered;

    /// <summary>Raised when the pressing finger slides off the widget.</summary>
    public event Action<Finger>? Left;

    public event Action<Finger>? DragBegan;
    public event Action<Finger>? Dragged;
    public event Action<Finger>? DragEnded;

    /// <summary>Whether a point in the widget's own coordinates lies on it; the reach widens it on all sides.</summary>
    public virtual bool Contains(Vector2 point, Vector2 reach = default)
    {
        point += reach - Corner;
        var widened = Size + reach * 2;
        return point.X >= 0 && point.Y >= 0 && point.X < widened.X && point.Y < widened.Y;
    }

    /// <summary>Whether anything listens for a finger that presses the widget.</summary>
    protected internal virtual bool IsPressable =>
        Pressed is not null || Released is not null || Clicked is not null || Entered is not null;

    /// <summary>
    /// The widget plays its sound as soon as the finger comes down. All others do so when they are clicked.
    /// </summary>
    protected internal virtual bool SoundsWhenPressed => false;

    /// <summary>
    /// Whether a finger that moves in this direction drags the widget. If not, the widgets around it are asked.
    /// </summary>
    protected internal virtual bool WantsDrag(Vector2 way) => DragBegan is not null || Dragged is not null;

    /// <summary>
    /// A finger that scrolls the surrounding list, and then leaves that list, begins to drag the widget.
    /// </summary>
    protected internal virtual bool ComesOutOfLists => false;

    /// <summary>Whether fingers stop at this widget instead of reaching what lies behind.</summary>
    protected internal virtual bool TakesTouches => IsSolid || IsPressable || WantsDrag(Vector2.Zero);

    /// <summary>
    /// How far beside the widget a finger may come down, if it hits nothing else that can be pressed.
    /// </summary>
    protected internal virtual Vector2 TouchReach => Vector2.Zero;

    protected internal virtual void OnPressed(Finger finger) => Pressed?.Invoke(finger);

    protected internal virtual void OnReleased(Finger finger) => Released?.Invoke(finger);

    protected internal virtual void OnClicked() => Clicked?.Invoke();

    protected internal virtual void OnEntered(Finger finger) => Entered?.Invoke(finger);

    protected internal virtual void OnLeft(Finger finger) => Left?.Invoke(finger);

    protected internal virtual void OnDragBegan(Finger finger) => DragBegan?.Invoke(finger);

    protected internal virtual void OnDragged(Finger finger) => Dragged?.Invoke(finger);

    protected internal virtual void OnDragEnded(Finger finger) => DragEnded?.Invoke(finger);

    /// <summary>Reacts to the mouse wheel over the widget; up and right are positive.</summary>
    /// <returns>False if the widgets around this one may use the wheel.</returns>
    protected internal virtual bool UseWheel(Vector2 turns) => false;

    // ---- Keys and gamepads

    /// <summary>Whether keys and gamepads can focus the widget.</summary>
    protected internal virtual bool CanFocus => false;

    /// <summary>Called when a key or gamepad presses the widget.</summary>
    protected internal virtual void OnSubmitted() => OnClicked();

    /// <summary>Reacts to a direction key while the widget has the focus.</summary>
    /// <returns>False if the focus may move on.</returns>
    protected internal virtual bool UseDirection(Vector2 way) => false;

    /// <summary>The selected one of the tabs in this widget. A focus that enters the tabs goes there first.</summary>
    public Widget? ChosenTab { get; set; }

    /// <summary>Scrolls the content so that a widget in it is visible, because it has got the focus.</summary>
    protected internal virtual void Reveal(Widget inner) { }

    /// <summary>Scrolls further in a direction, for a focus that has reached the last widget there is.</summary>
    protected internal virtual bool TryScrollOn(Vector2 way) => false;
}
