namespace Velmora.UI;

/// <summary>
/// A picture of a keyboard key or a gamepad button. It lies on the button that the key presses, and can't be pressed
/// itself.
/// </summary>
public sealed class KeyCap : Row
{
    /// <summary>A face with this beginning is a picture; all others are words.</summary>
    const string PicturePrefix = "steering/";

    /// <summary>How far a cap in a button's upper corner reaches beyond the button, to the left and upwards.</summary>
    const float CornerReach = 2;

    /// <inheritdoc cref="CornerReach"/>
    const float CornerRise = 4;

    /// <summary>
    /// Distance from a card's lower edge to the cap's middle, so that the card's price stays visible.
    /// </summary>
    const float CardReach = 3;

    static readonly Insets aroundSign = new(3, 3, 3, 5);

    readonly Insets aroundWords;
    readonly Label label = new(style: Lettering.Bold);
    readonly Image sign = new();

    public KeyCap(Insets padding)
        : base(padding: padding)
    {
        aroundWords = padding;
        Add(new Image("panels/button-cream").Fill().Floating());
        Add(label);
        Add(sign);
        LetsTouchesPass = true;
    }

    /// <summary>Creates a key cap for the corner of a button.</summary>
    public static KeyCap InCorner() =>
        new KeyCap(padding: (5, 0)).At(Anchor.TopLeft, -CornerReach, CornerRise).Floating();

    /// <summary>
    /// Places the cap on a button's upper corner. On a card it lies on the lower rim, because it would hide the card's
    /// picture elsewhere.
    /// </summary>
    public void LieOn(Widget key) =>
        Position =
            key is Card
                ? key.ToScene(key.Corner + new Vector2(key.Size.X / 2, -CardReach))
                : key.ToScene(key.Corner + new Vector2(Size.X / 2 - CornerReach, key.Size.Y + CornerRise - Size.Y / 2));

    /// <summary>
    /// Shows the key for the present device. The cap is hidden for players with only fingers, and if there is no such
    /// key.
    /// </summary>
    /// <param name="number">The number key on a keyboard; null for none.</param>
    public void Show(InputDevice device, Key? onPad, int? number)
    {
        Face = (device, onPad) switch
        {
            // The HUD asks every second; small numbers always return the same string.
            (InputDevice.Keys, _) when number is { } key => key.ToString(CultureInfo.InvariantCulture),
            (InputDevice.Pad, Key.PadLeftShoulder) => "L",
            (InputDevice.Pad, Key.PadRightShoulder) => "R",
            (InputDevice.Pad, Key.PadNorth) => "steering/north-cap",
            (InputDevice.Pad, Key.PadWest) => "steering/west-cap",
            _ => "",
        };
        IsActiveItself = Face != "";
    }

    /// <inheritdoc cref="Show(InputDevice, Key?, int?)"/>
    /// <param name="letter">The key on a keyboard.</param>
    public void Show(InputDevice device, Key? onPad, string letter)
    {
        Show(device, onPad, number: null);
        if (device != InputDevice.Keys)
            return;
        Face = letter;
        IsActiveItself = true;
    }

    /// <summary>
    /// The words on the cap, or the name of a picture: a gamepad's round buttons are shown by their places.
    /// </summary>
    public string Face
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            var isPicture = value.StartsWith(PicturePrefix);
            label.IsActiveItself = !isPicture;
            sign.IsActiveItself = isPicture;
            Padding = isPicture ? aroundSign : aroundWords;
            if (isPicture)
                // The name is put together anew, or the check of all names would take a cap's words for pictures, too.
                sign.Picture = Game.Pictures[$"{PicturePrefix}{value[PicturePrefix.Length..]}"];
            else
                label.Text = value;
        }
    } = "";
}
