namespace Velmora.UI;

/// <summary>A key of the HUD. Layouts ask for it; without anything to open it never appears.</summary>
public sealed class HudButton : Button
{
    public const float UsualWidth = 52;

    readonly bool leadsSomewhere;
    readonly Image ticket = new Image("icons/ticket").Hidden();

    public HudButton(string icon, Action? click)
        : base(null, click, Tone.Plum, icon)
    {
        leadsSomewhere = click is not null;
        IsWanted = true;
        Add(ticket);
        base.Add(Notification);
        this.Sized(UsualWidth, 40);
    }

    /// <summary>Something new waits behind it.</summary>
    public WaitingMark Notification { get; } = new WaitingMark().Hidden();

    /// <summary>Whoever presses it pays with one.</summary>
    public bool TakesTicket
    {
        set => ticket.IsActiveItself = IsForGood = value;
    }

    public bool IsWanted
    {
        set => IsActiveItself = value && leadsSomewhere;
    }
}
