using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>Whoever furnishes or builds has his hands full: keys and gamepads press it from afar.</summary>
public class NumberedKey : Button, IHasKeyCap
{
    /// <summary>A gamepad's, by their places. A keyboard has numbers.</summary>
    static readonly Key[] padKeys = [Key.PadNorth, Key.PadLeftShoulder, Key.PadRightShoulder];

    public NumberedKey(string? text, Action? click, Tone tone = Tone.Meadow, string? icon = null, bool isMain = false)
        : base(text, click, tone, icon, letterScale: isMain ? 2 : 1)
    {
        this.High(isMain ? 52 : 44);
        Add(Cap);
    }

    /// <summary>Among its neighbours, from 0.</summary>
    public int Turn { private get; init; }

    public KeyCap Cap { get; } = KeyCap.InCorner().Hidden();

    /// <summary>Its key, for whoever plays by keys or a gamepad.</summary>
    public void ShowKey(InputDevice device) => Cap.Show(device, padKeys[Turn], Turn + 1);

    public bool IsStruck(InputState input) =>
        IsActive && (input.WasPressed(padKeys[Turn]) || input.WasPressed(Key.D1 + Turn));
}
