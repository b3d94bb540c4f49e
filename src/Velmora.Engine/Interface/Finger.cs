using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>A finger, or the pressed mouse, that a widget has taken. Positions are in canvas units.</summary>
public sealed class Finger
{
    public int Id { get; internal set; }
    public Vector2 Start { get; internal set; }
    public Vector2 Position { get; internal set; }

    /// <summary>How far the finger has moved since the last step.</summary>
    public Vector2 Moved { get; internal set; }

    public Vector2 Way => Position - Start;

    /// <summary>The widget on which the finger came down.</summary>
    public Widget? Pressed { get; internal set; }

    /// <summary>The widget that the finger drags.</summary>
    public Widget? Dragged { get; internal set; }

    /// <summary>While the finger scrolls a list: the widget that it will drag as soon as it leaves the list.</summary>
    internal Widget? held;

    /// <summary>Whether the finger is on the widget on which it came down.</summary>
    internal bool isOver;

    /// <summary>
    /// The player means the pressed widget, and not another one that was there a moment ago. See <see cref="Haste"/>.
    /// </summary>
    internal bool isMeant;

    /// <summary>Whether the window has reported the finger in this step.</summary>
    internal bool isSeen;
}
