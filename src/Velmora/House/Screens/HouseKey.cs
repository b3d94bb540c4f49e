using Velmora.UI;

namespace Velmora.House;

/// <summary>One of the large keys at home: a picture, and what it does. In a tall window the words stand below it.</summary>
public sealed class HouseKey : Button, IHasKeyCap
{
    /// <summary>A gamepad's, in the order in which they stand. A keyboard has numbers.</summary>
    static readonly Key[] padKeys = [Key.PadNorth, Key.PadLeftShoulder, Key.PadRightShoulder];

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
        twin = () => new(icon, text, null, tone);
        var isWide = Game.Outside.Screen.IsLandscape;
        Line face = isWide ? new Row(gap: 5) : new Column(gap: 1, along: Align.Center);
        face.Add(new Image(icon));
        face.Add(new Label(text, Lettering.On(tone)));
        Add(face);
        Add(Cap);
        this.High(isWide ? 48 : 62);
    }

    public KeyCap Cap { get; } = KeyCap.InCorner().Hidden();

    /// <summary>Its key, for whoever plays by keys or a gamepad.</summary>
    /// <param name="place">Among its neighbours.</param>
    public void ShowKey(InputDevice device, int place) => Cap.Show(device, padKeys[place], place + 1);

    public static bool IsStruck(InputState input, int place) =>
        input.WasPressed(padKeys[place]) || input.WasPressed(Key.D1 + place);

    /// <summary>Looks the same, and does nothing.</summary>
    public HouseKey Twin() => twin();
}
