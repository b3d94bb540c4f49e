using System.Numerics;

namespace Velmora.Engine;

/// <summary>The kind of device that the player uses.</summary>
public enum InputDevice
{
    Finger,
    Mouse,
    Keys,
    Pad,
}

/// <summary>
/// The state of fingers, mouse, keys and gamepads, in the running game's own steps. The window or a test posts events.
/// A press and a release within one step are spread over two steps, so that no quick press is lost.
/// </summary>
public sealed class InputState
{
    /// <summary>The number of the finger that stands for the mouse while its button is down.</summary>
    public const int MouseFinger = -1;

    readonly Queue<InputEvent> events = new();
    readonly List<Touch> touches = [];
    readonly KeyStates keys = new();
    readonly System.Text.StringBuilder typed = new();

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>The mouse's position, pressed or not, in pixels from the window's upper left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>How far the mouse wheel was turned in this step; up and right are positive.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>The text typed in this step. It is only filled while <see cref="IsTyping"/>.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>The letters that an input method is still composing.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>The device that the player used last.</summary>
    public InputDevice Device { get; private set; } = InputDevice.Mouse;

    /// <summary>Whether the player used a keyboard or gamepad last, and not a mouse or finger.</summary>
    public bool IsByKeys => Device is InputDevice.Keys or InputDevice.Pad;

    /// <summary>The player hasn't pressed or touched anything yet, so his device is unknown.</summary>
    public bool IsUntouched { get; private set; } = true;

    /// <summary>A text field has the keyboard. At other times input methods must not take the game's keys.</summary>
    public bool IsTyping { get; set; }

    /// <summary>Treats the mouse as a finger, to try out touch screens without one.</summary>
    public bool TakesMouseForFinger { get; set; }

    /// <summary>Treats the keyboard as a gamepad, to try out gamepads without one.</summary>
    public bool TakesKeysForPad { get; set; }

    /// <summary>The system's clipboard. Without a window it belongs to the game alone.</summary>
    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>
    /// The window has lost its focus in this step. All keys and touches were released by that and not by the player, so
    /// they must not count as completed presses.
    /// </summary>
    public bool WasInterrupted { get; private set; }

    /// <summary>Whether a key, a button or a finger was pressed in this step.</summary>
    public bool SomethingWasPressed =>
        keys.AnyWasPressed || touches.Exists(static touch => touch.Phase == TouchPhase.Began);

    /// <summary>Whether a key or a button is down, or a finger touches the screen.</summary>
    public bool SomethingIsHeld => keys.AnyIsHeld || touches.Count > 0;

    public bool IsHeld(Key key) => keys.IsHeld(key);

    public bool WasPressed(Key key) => keys.WasPressed(key);

    /// <summary>Whether any key of the keyboard or button of a gamepad was pressed in this step.</summary>
    public bool WasAnyPressed() => keys.AnyWasPressed;

    public bool WasReleased(Key key) => keys.WasReleased(key);

    /// <summary>
    /// Whether the key was pressed, or repeated because it is held. Text fields and long lists use this.
    /// </summary>
    public bool WasStruck(Key key) => keys.WasStruck(key);

    // ---- Events from the window

    public void PostKey(Key key, bool isDown) =>
        events.Enqueue(new InputEvent(isDown ? Kind.Press : Kind.Release) { Key = AsPadButton(key) });

    /// <summary>Reports that the keyboard repeats a held key.</summary>
    public void PostRepeat(Key key) => events.Enqueue(new InputEvent(Kind.Repeat) { Key = AsPadButton(key) });

    /// <param name="finger">Any number that tells the finger from others, or <see cref="MouseFinger"/>.</param>
    /// <param name="position">The place in pixels from the window's upper left corner.</param>
    public void PostTouch(int finger, Vector2 position, TouchPhase phase)
    {
        if (TakesMouseForFinger && finger == MouseFinger)
            finger = 0;
        events.Enqueue(new InputEvent(Kind.Touch + (byte)phase) { Finger = finger, Place = position });
    }

    public void PostScroll(Vector2 turns) => events.Enqueue(new InputEvent(Kind.Scroll) { Place = turns });

    public void PostText(string text) => events.Enqueue(new InputEvent(Kind.Type) { Text = text });

    public void PostComposition(string text) => events.Enqueue(new InputEvent(Kind.Compose) { Text = text });

    /// <summary>Releases everything, because the window has lost its focus.</summary>
    public void PostRelease() => events.Enqueue(new InputEvent(Kind.ReleaseAll));

    /// <summary>Applies the events that have arrived since the last step.</summary>
    internal void Advance()
    {
        keys.BeginStep();
        Scroll = Vector2.Zero;
        Typed = "";
        WasInterrupted = false;
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase == TouchPhase.Ended)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Held };

        // An event that would hide news of this step, such as a release right after its press, waits for the next step,
        // and all later events wait with it.
        while (events.TryPeek(out var next) && Apply(next))
            events.Dequeue();

        if (typed.Length == 0)
            return;
        Typed = typed.ToString();
        typed.Clear();
    }

    /// <returns>False if the event would hide news of this step, and has to wait for the next one.</returns>
    bool Apply(in InputEvent what)
    {
        if (what.Kind == Kind.Press)
            Device = what.Key switch
            {
                >= Key.PadLeft => InputDevice.Pad,
                Key.MouseRight => InputDevice.Mouse,
                _ => InputDevice.Keys,
            };
        else if (what.Kind is Kind.Touch or Kind.Move)
            Device = what.Finger == MouseFinger ? InputDevice.Mouse : InputDevice.Finger;
        // Mouse movements don't count: a window often opens below the mouse and reports its position.
        IsUntouched &= what.Kind is not (Kind.Press or Kind.Touch);
        switch (what.Kind)
        {
            case Kind.Press:
                return keys.Press(what.Key);
            case Kind.Release:
                return keys.Release(what.Key);
            case Kind.Repeat:
                keys.Strike(what.Key);
                return true;
            case Kind.Touch:
                return Begin(what.Finger, what.Place);
            case Kind.Move:
                return Drag(what.Finger, what.Place);
            case Kind.Lift:
                return End(what.Finger, what.Place);
            case Kind.Scroll:
                Scroll += what.Place;
                return true;
            case Kind.Type:
                typed.Append(what.Text);
                return true;
            case Kind.Compose:
                Composition = what.Text;
                return true;
            default:
                return ReleaseAll();
        }
    }

    bool Begin(int finger, Vector2 place)
    {
        var known = Find(finger);
        if (known >= 0)
            return touches[known].Phase != TouchPhase.Ended;
        var isMouse = finger == MouseFinger;
        if (isMouse)
            Pointer = place;
        touches.Add(new Touch(finger, place, place, TouchPhase.Began, isMouse));
        return true;
    }

    bool Drag(int finger, Vector2 place)
    {
        if (finger == MouseFinger)
            Pointer = place;
        if (Find(finger) is >= 0 and var known && touches[known].Phase != TouchPhase.Ended)
            touches[known] = touches[known] with { Position = place };
        return true;
    }

    bool End(int finger, Vector2 place)
    {
        var known = Find(finger);
        if (known < 0)
            return true;
        if (touches[known].Phase == TouchPhase.Began)
            return false;
        touches[known] = touches[known] with { Position = place, Phase = TouchPhase.Ended };
        return true;
    }

    bool ReleaseAll()
    {
        foreach (var touch in touches)
            if (touch.Phase == TouchPhase.Began)
                return false;
        if (!keys.ReleaseAll())
            return false;
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Ended };
        return WasInterrupted = true;
    }

    int Find(int finger)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Finger == finger)
                return i;
        return -1;
    }

    Key AsPadButton(Key key) =>
        !TakesKeysForPad
            ? key
            : key switch
            {
                Key.Left => Key.PadLeft,
                Key.Right => Key.PadRight,
                Key.Up => Key.PadUp,
                Key.Down => Key.PadDown,
                Key.Enter or Key.Space => Key.PadSouth,
                Key.Escape => Key.PadEast,
                Key.X => Key.PadWest,
                Key.B => Key.PadNorth,
                Key.O => Key.PadStart,
                Key.Tab => Key.PadSelect,
                Key.Q => Key.PadLeftShoulder,
                Key.E => Key.PadRightShoulder,
                _ => key,
            };

    enum Kind : byte
    {
        Press,
        Release,
        Repeat,
        Touch,
        Move,
        Lift,
        Scroll,
        Type,
        Compose,
        ReleaseAll,
    }

    readonly record struct InputEvent(Kind Kind)
    {
        public Key Key { get; init; }
        public int Finger { get; init; }
        public Vector2 Place { get; init; }
        public string Text { get; init; } = "";
    }
}
