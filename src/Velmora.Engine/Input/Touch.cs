using System.Numerics;

namespace Velmora.Engine;

public enum TouchPhase
{
    Began,
    Held,
    Ended,
}

/// <summary>
/// A finger on the window, or the mouse with its button down. Positions are in pixels from the upper left corner.
/// </summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Start, TouchPhase Phase, bool IsMouse);
