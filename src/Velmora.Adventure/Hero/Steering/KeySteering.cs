namespace Velmora.Hero;

/// <summary>Arrow keys, WASD and the gamepad: a finger held on the arrow buttons, in every control type.</summary>
sealed class KeySteering
{
    static readonly (Direction Direction, Key[] Keys)[] buttons =
    [
        (Direction.Left, [Key.Left, Key.A, Key.PadLeft]),
        (Direction.Right, [Key.Right, Key.D, Key.PadRight]),
        (Direction.Up, [Key.Up, Key.W, Key.PadUp]),
        (Direction.Down, [Key.Down, Key.S, Key.PadDown]),
    ];

    // The latest comes last: whoever rolls from one key to the next turns at once.
    readonly List<Direction> held = new(4);

    /// <summary>Pressed together with others: one is told in each step, even if it has been let go meanwhile.</summary>
    readonly Queue<Direction> untold = new(4);

    public bool IsHeld => held.Count > 0;
    public bool Began { get; private set; }
    public bool Ended { get; private set; }
    public Vector2 Offset => held.Count > 0 ? held[^1].ToVector2() : Vector2.Zero;

    public void Read(InputState input)
    {
        var was = IsHeld;
        foreach (var (direction, keys) in buttons)
        {
            var isDown = false;
            foreach (var key in keys)
                isDown |= input.IsHeld(key);
            if (!isDown)
                held.Remove(direction);
            else if (!held.Contains(direction) && !untold.Contains(direction))
                untold.Enqueue(direction);
        }
        if (untold.TryDequeue(out var next))
            held.Add(next);
        Began = IsHeld && !was;
        Ended = !IsHeld && was;
    }
}
