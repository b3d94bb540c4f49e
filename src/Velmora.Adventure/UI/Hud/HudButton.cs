namespace Velmora.UI;

/// <summary>A square button of the HUD.</summary>
public sealed class HudButton : Button, IHasKeyCap
{
    public const float UsualWidth = 52;

    readonly BarKey? key;
    readonly Image ticket = new Image("icons/ticket").Hidden();

    public HudButton([ContentName(ContentKind.Picture)] string icon, Action click)
        : base(null, click, Tone.Plum, icon)
    {
        Add(ticket);
        Add(Cap);
        Add(Notification);
        this.Sized(UsualWidth, 40);
    }

    public HudButton(BarKey key, Action<BarKey> press)
        : this(key.Icon, () => press(key))
    {
        this.key = key;
        IsForGood = key.IsForGood;
        Name = key.GetType().Name;
    }

    /// <summary>Marks that something new waits behind the button.</summary>
    public WaitingMark Notification { get; } = new WaitingMark().Hidden();

    /// <summary>Shows which key presses the button, for players with a keyboard or a gamepad.</summary>
    public KeyCap Cap { get; } = KeyCap.InCorner().Hidden();

    /// <summary>The keyboard's letter for the button, if it has no number.</summary>
    public string? Letter { get; init; }

    /// <summary>The gamepad's key for a button that has a letter.</summary>
    public Key? OnPad { get; init; }

    public void ShowKey(InputDevice device)
    {
        if (Letter is { } letter)
            Cap.Show(device, OnPad, letter);
        else
            Cap.Show(device, key?.Shortcut, key?.Number);
    }

    /// <summary>Updates the button to the present state of its key.</summary>
    public void Look()
    {
        if (key is null)
            return;
        Notification.IsActiveItself = key.HasNews;
        ticket.IsActiveItself = key.TakesTicket;
        IsForGood = key.IsForGood || key.TakesTicket;
    }
}
