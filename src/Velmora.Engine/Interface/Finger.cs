using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>A finger, or the pressed mouse, that a widget has taken. Places are canvas units.</summary>
public sealed class Finger
{
    public int Id { get; internal set; }
    public Vector2 Start { get; internal set; }
    public Vector2 Position { get; internal set; }

    /// <summary>How far it has moved since the last step.</summary>
    public Vector2 Moved { get; internal set; }

    public Vector2 Way => Position - Start;

    /// <summary>The widget that it came down on.</summary>
    public Widget? Pressed { get; internal set; }

    /// <summary>The widget that it drags.</summary>
    public Widget? Dragged { get; internal set; }

    /// <summary>While it scrolls a list: what it would rather drag.</summary>
    internal Widget? held;
    internal bool isOver;

    /// <summary>Not only what has come in the place of something that he was tapping.</summary>
    internal bool isMeant;
    internal bool isSeen;
}
