using Velmora.UI;

namespace Velmora.House;

/// <summary>At home keys and gamepads press it from afar.</summary>
public class NumberedKey : Button, IHasKeyCap
{
    /// <summary>A gamepad's, by their places. A keyboard has numbers.</summary>
    static readonly Key[] padKeys = [Key.PadNorth, Key.PadLeftShoulder, Key.PadRightShoulder];

    public NumberedKey(string? text, Action? click, Tone tone = Tone.Meadow)
        : base(text, click, tone) => Add(Cap);

    /// <summary>Among its neighbours, from 0.</summary>
    public int Turn { private get; init; }

    public KeyCap Cap { get; } = KeyCap.InCorner().Hidden();

    /// <summary>Its key, for whoever plays by keys or a gamepad.</summary>
    public void ShowKey(InputDevice device) => Cap.Show(device, padKeys[Turn], Turn + 1);

    public bool IsStruck(InputState input) =>
        IsActive && (input.WasPressed(padKeys[Turn]) || input.WasPressed(Key.D1 + Turn));
}

/// <summary>One of the large keys at home: a picture, and what it does. In a tall window the words stand below it.</summary>
public sealed class HouseKey : NumberedKey
{
    readonly Func<HouseKey> twin;

    public HouseKey(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string text,
        Action? click,
        Tone tone = Tone.Plum
    )
        : base(null, click, tone)
    {
        Name = text;
        twin = () => new(icon, text, Click, tone) { IsForGood = IsForGood };
        var isWide = Game.Outside.Screen.IsLandscape;
        Line face = isWide ? new Row(gap: 5) : new Column(gap: 1, along: Align.Center);
        face.Add(new Image(icon));
        face.Add(new Label(text, Lettering.On(tone)));
        Add(face);
        this.High(isWide ? 48 : 62);
    }

    /// <summary>Looks the same, and does the same.</summary>
    public HouseKey Twin() => twin();
}
