namespace Velmora.Progression;

/// <summary>
/// Plans messages for players who are away: one of each kind at most, and none that they have switched off. Desktops have
/// nobody who delivers them while the game is closed, so for now the log shows what would come.
/// </summary>
public sealed class NotificationManager : Manager<NotificationManager>
{
    public enum NotificationType
    {
        Energy,
        TimedChest,
        DailyReward,
        LastDailyReward,
        WorkshopTicket,
        TimeAttack,
        DungeonTicket,
        MinigameTicket,
    }

    public void Schedule(NotificationType type, DateTime fireDate)
    {
        if (!IsNotificationEnabled(type))
            return;
        CancelLocalNotification(type);
        var id = fireDate.ToDateText();
        Game.Outside.Preferences.Set(IdKey(type), id);
        Game.Outside.Log($"NOTIFICATION SET: {type}/ID: {id}");
    }

    public void CancelLocalNotification(NotificationType type)
    {
        var id = Game.Outside.Preferences.Text(IdKey(type));
        if (id == "")
            return;
        Game.Outside.Log($"Cancel notification: {id}");
        Game.Outside.Preferences.Set(IdKey(type), "");
    }

    public bool IsPending(NotificationType type) => Game.Outside.Preferences.Text(IdKey(type)) != "";

    public bool IsNotificationEnabled(NotificationType notificationType) =>
        Game.Outside.Preferences.Int(DisabledKey(notificationType)) != 1;

    /// <summary>Off also forgets the one that is planned.</summary>
    public void SetNotificationEnabled(NotificationType notificationType, bool enabled)
    {
        Game.Outside.Preferences.Set(DisabledKey(notificationType), enabled ? 0 : 1);
        if (!enabled)
            CancelLocalNotification(notificationType);
    }

    static string DisabledKey(NotificationType type) => $"{type}Disabled";

    static string IdKey(NotificationType type) => $"{type}NotificationId";
}
