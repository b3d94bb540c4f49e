namespace Velmora.Engine;

/// <summary>
/// Translates the codes of a keyboard to keys. Letters count by their position, so that the keys around the left hand
/// steer on every keyboard layout; together with Control they count by their printed letter.
/// </summary>
sealed class KeyCodes
{
    /// <summary>The bits of the held keys that make a shortcut: Control and Command, left and right.</summary>
    const ushort ControlHeld = 0x0cc0;

    /// <summary>The number of positions that a keyboard can have.</summary>
    const int Positions = 512;

    // The key that each position was pressed as. Its release must report the same key, even if Control has changed
    // since.
    readonly Key[] pressedAs = new Key[Positions];

    public Key Pressed(int place, int letter, ushort held)
    {
        if (place is < 0 or >= Positions)
            return Key.None;
        var isShortcut = (held & ControlHeld) != 0 && letter is >= 'a' and <= 'z';
        return pressedAs[place] = isShortcut ? Key.A + (letter - 'a') : At(place);
    }

    public Key Released(int place) => place is < 0 or >= Positions ? Key.None : pressedAs[place];

    /// <summary>Returns the key at a position, as the USB standard numbers the positions of all keyboards.</summary>
    static Key At(int place) =>
        place switch
        {
            >= 4 and <= 29 => Key.A + (place - 4),
            >= 30 and <= 38 => Key.D1 + (place - 30),
            39 => Key.D0,
            40 or 88 => Key.Enter,
            41 => Key.Escape,
            42 => Key.Backspace,
            43 => Key.Tab,
            44 => Key.Space,
            >= 58 and <= 69 => Key.F1 + (place - 58),
            74 => Key.Home,
            76 => Key.Delete,
            77 => Key.End,
            79 => Key.Right,
            80 => Key.Left,
            81 => Key.Down,
            82 => Key.Up,
            224 or 227 or 228 or 231 => Key.Control,
            225 or 229 => Key.Shift,
            226 or 230 => Key.Alt,
            _ => Key.None,
        };
}
