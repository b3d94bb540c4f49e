using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>A button that also has a key, because a player who furnishes or builds has his hands full.</summary>
public class NumberedKey : Button, IHasKeyCap
{
    /// <summary>The gamepad's keys for these buttons. On a keyboard they have numbers.</summary>
    static readonly Key[] padKeys = [Key.PadNorth, Key.PadLeftShoulder, Key.PadRightShoulder];

    public NumberedKey(string? text, Action? click, Tone tone = Tone.Meadow, string? icon = null, bool isMain = false)
        : base(text, click, tone, icon, letterScale: isMain ? 2 : 1)
    {
        this.High(isMain ? 52 : 44);
        Add(Cap);
    }

    /// <summary>The button's place among its neighbours, counted from 0.</summary>
    public int Turn { private get; init; }

    public KeyCap Cap { get; } = KeyCap.InCorner().Hidden();

    /// <summary>Shows which key presses the button, for players with a keyboard or a gamepad.</summary>
    public void ShowKey(InputDevice device) => Cap.Show(device, padKeys[Turn], Turn + 1);

    public bool IsStruck(InputState input) =>
        IsActive && (input.WasPressed(padKeys[Turn]) || input.WasPressed(Key.D1 + Turn));
}
