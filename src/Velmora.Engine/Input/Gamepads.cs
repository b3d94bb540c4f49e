namespace Velmora.Engine;

/// <summary>
/// Combines all gamepads into one. A button that is held on any of them counts as held, and unplugging a gamepad
/// releases its buttons. The left stick steers like the directional pad.
/// </summary>
sealed class Gamepads(InputState input)
{
    /// <summary>How far a stick must be tilted to steer. Fully tilted it reports 32,767.</summary>
    const short SteeringTilt = 16_000;

    /// <summary>
    /// How far a stick must return to stop. The gap keeps a trembling stick from steering again and again.
    /// </summary>
    const short RestingTilt = 11_000;

    /// <summary>The key for each button, by the button's number. Some buttons have none.</summary>
    static readonly Key[] keys =
    [
        Key.PadSouth,
        Key.PadEast,
        Key.PadWest,
        Key.PadNorth,
        Key.PadSelect,
        Key.None,
        Key.PadStart,
        Key.None,
        Key.None,
        Key.PadLeftShoulder,
        Key.PadRightShoulder,
        Key.PadUp,
        Key.PadDown,
        Key.PadLeft,
        Key.PadRight,
    ];

    readonly Dictionary<int, Pad> pads = [];
    ulong reported;

    public void Press(int pad, int button, bool isDown)
    {
        if (button < 0 || button >= keys.Length || keys[button] == Key.None)
            return;
        var state = pads.GetValueOrDefault(pad);
        var bit = Bit(keys[button]);
        state.Buttons = isDown ? state.Buttons | bit : state.Buttons & ~bit;
        pads[pad] = state;
        ReportChanges();
    }

    /// <param name="axis">
    /// 0 for the left stick's horizontal axis, 1 for the vertical one; other axes don't steer.
    /// </param>
    public void Tilt(int pad, int axis, short value)
    {
        if (axis is not (0 or 1))
            return;
        var state = pads.GetValueOrDefault(pad);
        var (less, more) = axis == 0 ? (Key.PadLeft, Key.PadRight) : (Key.PadUp, Key.PadDown);
        var held = state.Stick & ~(Bit(less) | Bit(more));
        if (value <= -Limit(less))
            held |= Bit(less);
        if (value >= Limit(more))
            held |= Bit(more);
        state.Stick = held;
        pads[pad] = state;
        ReportChanges();

        short Limit(Key key) => (state.Stick & Bit(key)) != 0 ? RestingTilt : SteeringTilt;
    }

    public void Unplug(int pad)
    {
        if (pads.Remove(pad))
            ReportChanges();
    }

    public void ReleaseAll()
    {
        pads.Clear();
        reported = 0;
    }

    void ReportChanges()
    {
        ulong held = 0;
        foreach (var pad in pads.Values)
            held |= pad.Buttons | pad.Stick;
        foreach (var key in keys)
            if (key != Key.None && ((held ^ reported) & Bit(key)) != 0)
                input.PostKey(key, isDown: (held & Bit(key)) != 0);
        reported = held;
    }

    static ulong Bit(Key key) => 1ul << (key - Key.PadLeft);

    struct Pad
    {
        public ulong Buttons;
        public ulong Stick;
    }
}
