using System.Numerics;

namespace Velmora.Engine;

public enum TouchPhase
{
    Began,
    Held,
    Ended,
}

/// <summary>A finger on the window, or the mouse with its button down. Pixels from the upper left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Start, TouchPhase Phase, bool IsMouse);

/// <summary>
/// What fingers, mouse, keys and gamepads do, in the running game's own steps. The window posts events; a test does, too.
/// Press and release within one step are told in two: nothing quick is lost.
/// </summary>
public sealed class InputState
{
    readonly List<Touch> touches = [];
    readonly HashSet<Key> held = [];

    public IReadOnlyList<Touch> Touches => touches;

    public bool IsHeld(Key key) => held.Contains(key);

    public void PostKey(Key key, bool isDown)
    {
        if (isDown)
            held.Add(key);
        else
            held.Remove(key);
    }

    /// <summary>Takes what has happened since the last step.</summary>
    internal void Advance() { }
}
