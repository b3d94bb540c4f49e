using Velmora.UI;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Menus;

/// <summary>Switches for the notifications that the player gets while he is away.</summary>
public sealed class ScreenNotificationSwitches : Screen<ScreenNotificationSwitches>
{
    static readonly (NotificationType Type, string Icon, string Text)[] kinds =
    [
        (NotificationType.Energy, "icons/energy", "NotificationEnergyTitle"),
        (NotificationType.TimedChest, "icons/chest_small", "NotificationTimedChestTitle"),
        (NotificationType.DailyReward, "icons/gift", "NotificationDailyRewardTitle"),
        (NotificationType.TimeAttack, "prizes/watch-gold", "NotificationTimeAttackTitle"),
        (NotificationType.WorkshopTicket, "workshop_icons/pieces", "NotificationTicketsTitle"),
        (NotificationType.MinigameTicket, "icons/ticket", "NotificationTokensTitle"),
    ];

    readonly List<(NotificationType Type, Switch Switch)> switches = [];

    protected override Widget Build()
    {
        var panel = new Panel("Notifications", Tone.Gold, close: ButtonClose, width: ScreenOptions.PanelWidth);
        foreach (var (type, icon, text) in kinds)
        {
            var toggle = new Switch(changed: isOn => NotificationManager.Instance.SetNotificationEnabled(type, isOn));
            switches.Add((type, toggle));
            panel.Add(new ListRow(icon, text, value: toggle));
        }
        return panel;
    }

    public override void Show(float delay)
    {
        foreach (var (type, toggle) in switches)
            toggle.IsOn = NotificationManager.Instance.IsNotificationEnabled(type);
        base.Show(delay);
    }
}
