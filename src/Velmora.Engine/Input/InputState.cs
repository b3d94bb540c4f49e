using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a player has in his hands.</summary>
public enum InputDevice
{
    Finger,
    Mouse,
    Keys,
    Pad,
}

/// <summary>
/// What fingers, mouse, keys and gamepads do, in the running game's own steps. The window posts events; a test does, too.
/// Press and release within one step are told in two: nothing quick is lost.
/// </summary>
public sealed class InputState
{
    /// <summary>The mouse with its button down is a touch with this finger.</summary>
    public const int MouseFinger = -1;

    readonly Queue<Happening> waiting = new();
    readonly List<Touch> touches = [];
    readonly KeyStates keys = new();
    readonly System.Text.StringBuilder typed = new();

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse is, pressed or not: pixels from the window's upper left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Turns of the mouse wheel in this step; up and right are positive.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>Text typed in this step. It comes only while <see cref="IsTyping"/>.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>Letters that an input method is still putting together.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>What he plays with: whatever was used last.</summary>
    public InputDevice Device { get; private set; } = InputDevice.Mouse;

    /// <summary>A key or a gamepad was used last, neither mouse nor finger.</summary>
    public bool IsByKeys => Device is InputDevice.Keys or InputDevice.Pad;

    /// <summary>Nobody knows yet what he plays with.</summary>
    public bool IsUntouched { get; private set; } = true;

    /// <summary>A text field has the keyboard. Elsewhere input methods must not swallow the game's keys.</summary>
    public bool IsTyping { get; set; }

    /// <summary>For trying out touch screens without one.</summary>
    public bool TakesMouseForFinger { get; set; }

    /// <summary>For trying out gamepads without one: the keyboard is one.</summary>
    public bool TakesKeysForPad { get; set; }

    /// <summary>What the system lets programs copy and paste. Without a window it is the game's own.</summary>
    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>
    /// In this step the window has lost its focus: whatever was held was let go by nobody, and must not count as done.
    /// </summary>
    public bool WasInterrupted { get; private set; }

    /// <summary>Whatever it was: a key, a button, a finger.</summary>
    public bool SomethingWasPressed =>
        keys.AnyWasPressed || touches.Exists(static touch => touch.Phase == TouchPhase.Began);

    /// <summary>A key or a button is down, or a finger lies somewhere.</summary>
    public bool SomethingIsHeld => keys.AnyIsHeld || touches.Count > 0;

    public bool IsHeld(Key key) => keys.IsHeld(key);

    public bool WasPressed(Key key) => keys.WasPressed(key);

    /// <summary>A key of the keyboard or of a gamepad, whichever.</summary>
    public bool WasAnyPressed() => keys.WasAnyPressed();

    public bool WasReleased(Key key) => keys.WasReleased(key);

    /// <summary>Pressed, or repeated because it is held: what text fields and long lists want.</summary>
    public bool WasStruck(Key key) => keys.WasStruck(key);

    // ---- What the window tells

    public void PostKey(Key key, bool isDown) =>
        waiting.Enqueue(new Happening(isDown ? Kind.Press : Kind.Release) { Key = Meant(key) });

    /// <summary>The keyboard repeats a held key.</summary>
    public void PostRepeat(Key key) => waiting.Enqueue(new Happening(Kind.Repeat) { Key = Meant(key) });

    Key Meant(Key key) =>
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

    /// <param name="finger">Any number that tells it from others, or <see cref="MouseFinger"/>.</param>
    /// <param name="position">Pixels from the window's upper left corner.</param>
    public void PostTouch(int finger, Vector2 position, TouchPhase phase)
    {
        if (TakesMouseForFinger && finger == MouseFinger)
            finger = 0;
        waiting.Enqueue(new Happening(Kind.Touch + (byte)phase) { Finger = finger, Place = position });
    }

    public void PostScroll(Vector2 turns) => waiting.Enqueue(new Happening(Kind.Scroll) { Place = turns });

    public void PostText(string text) => waiting.Enqueue(new Happening(Kind.Type) { Text = text });

    public void PostComposition(string text) => waiting.Enqueue(new Happening(Kind.Compose) { Text = text });

    /// <summary>Lets go of everything: the window has lost its focus.</summary>
    public void PostRelease() => waiting.Enqueue(new Happening(Kind.ReleaseAll));

    /// <summary>Takes what has happened since the last step.</summary>
    internal void Advance()
    {
        keys.Forget();
        (Scroll, Typed, WasInterrupted) = (Vector2.Zero, "", false);
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase == TouchPhase.Ended)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Held };

        // What would undo the news of this step waits for the next one, and all later events with it.
        while (waiting.TryPeek(out var next) && Take(next))
            waiting.Dequeue();

        if (typed.Length == 0)
            return;
        Typed = typed.ToString();
        typed.Clear();
    }

    bool Take(in Happening what)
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
        // A window often opens below the mouse, and hears of it.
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
                return LetGo();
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

    bool LetGo()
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

    readonly record struct Happening(Kind Kind)
    {
        public Key Key { get; init; }
        public int Finger { get; init; }
        public Vector2 Place { get; init; }
        public string Text { get; init; } = "";
    }
}
