using Velmora.Engine.Desktop;

namespace Velmora.Progression;

/// <summary>
/// Messages on the desktop for players who look elsewhere: one of each kind at most, and none that they have switched off.
/// While the game runs, it sends them itself. When it closes, somebody else waits with those that are still to come.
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

    const string Program = "Velmora";

    static readonly NotificationType[] types = Enum.GetValues<NotificationType>();

    /// <summary>They are asked for every second.</summary>
    static readonly string[] idKeys = [.. types.Select(type => $"{type}NotificationId")];

    static string WaitingFile(string save) => save + ".messages";

    protected override void Start()
    {
        if (Game.Outside.Preferences.File is { } save)
            _ = LateMessages.Collect(WaitingFile(save));
        CallEvery(realSeconds: 1, SendWhatIsDue);
    }

    // ---- Planning

    /// <param name="fireDate">By the device's clock.</param>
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

    public bool IsPending(NotificationType type) => FireDate(type) is not null;

    DateTime? FireDate(NotificationType type) => Game.Outside.Preferences.Text(IdKey(type)).ToDate();

    // ---- Sending

    /// <summary>Whoever has the game before him sees for himself. One that is past at the start was sent meanwhile.</summary>
    void SendWhatIsDue()
    {
        foreach (var type in types)
        {
            if (!(FireDate(type) <= Game.Outside.Clock.Now))
                continue;
            Game.Outside.Preferences.Set(IdKey(type), "");
            if (!Game.Outside.Screen.HasFocus)
                StartRoutine(Send(MessageOf(type)));
        }
    }

    IEnumerator<Wait> Send(LateMessage message)
    {
        var sending = Game.Outside.ShowMessage(Program, message.Title, message.Text);
        yield return Wait.Until(() => sending.IsCompleted);
        if (sending.Exception?.GetBaseException() is { } trouble)
            Game.Outside.Log($"\"{message.Title}\" can't be shown on this desktop: {trouble.Message}");
    }

    /// <summary>The window has closed.</summary>
    public void LeaveRest()
    {
        if (Game.Outside.Preferences.File is not { } save)
            return;
        try
        {
            LateMessages.Leave(
                WaitingFile(save),
                Program,
                types.Where(IsPending).Select(MessageOf),
                ahead: (Game.Outside.Clock as DeviceClock)?.Ahead ?? TimeSpan.Zero
            );
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or System.ComponentModel.Win32Exception)
        {
            Game.Outside.Log($"Nobody can wait with messages: {e.Message}");
        }
    }

    /// <summary>In the language of this moment.</summary>
    LateMessage MessageOf(NotificationType type)
    {
        var name = type switch
        {
            NotificationType.WorkshopTicket => "Tickets",
            NotificationType.MinigameTicket => "Tokens",
            _ => $"{type}",
        };
        var texts = Game.Texts;
        return new(FireDate(type) ?? default, texts[$"Notification{name}Title"], texts[$"Notification{name}Message"]);
    }

    // ---- The player's wishes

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

    static string IdKey(NotificationType type) => idKeys[(int)type];
}
