namespace Velmora.UI;

/// <summary>A square key of the HUD.</summary>
public sealed class HudButton : Button
{
    public const float UsualWidth = 52;

    readonly BarKey? key;
    readonly Image ticket = new Image("icons/ticket").Hidden();
    readonly KeyCap cap = new KeyCap(padding: (5, 0)).At(Anchor.TopLeft, -2, 4).Floating().Hidden();

    readonly Image padSign = new Image("steering/north-cap").At(Anchor.TopLeft, -2, 4).Floating().Hidden();

    public HudButton([ContentName(ContentKind.Picture)] string icon, Action click)
        : base(null, click, Tone.Plum, icon)
    {
        Add(ticket);
        Add(cap);
        Add(padSign);
        Add(Notification);
        this.Sized(UsualWidth, 40);
    }

    public HudButton(BarKey key, Action<BarKey> press)
        : this(key.Icon, () => press(key)) => (this.key, IsForGood) = (key, key.IsForGood);

    /// <summary>Something new waits behind it.</summary>
    public WaitingMark Notification { get; } = new WaitingMark().Hidden();

    /// <summary>The keyboard's key for it; 0 for none.</summary>
    public int Number { get; set; }

    /// <summary>Its key, for whoever plays by keys or a gamepad.</summary>
    public void ShowKey(InputDevice device)
    {
        var name = (device, key?.Shortcut) switch
        {
            (InputDevice.Keys, _) when Number > 0 => $"{Number}",
            (InputDevice.Pad, Key.PadLeftShoulder) => "L",
            (InputDevice.Pad, Key.PadRightShoulder) => "R",
            _ => "",
        };
        cap.Label.Text = name;
        cap.IsActiveItself = name != "";
        padSign.IsActiveItself = device == InputDevice.Pad && key?.Shortcut == Key.PadNorth;
    }

    /// <summary>As its key says just now.</summary>
    public void Look()
    {
        if (key is null)
            return;
        Notification.IsActiveItself = key.HasNews;
        ticket.IsActiveItself = key.TakesTicket;
        IsForGood = key.IsForGood || key.TakesTicket;
    }
}
