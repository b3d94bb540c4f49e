using Velmora.Engine.Desktop;

namespace Velmora.Waiting;

/// <summary>
/// Sends messages to the desktop for players who aren't looking at the game: at most one of each kind, and none that
/// the player has switched off. While the game runs, it sends them itself. When it closes, another process sends those
/// that are still to come.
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

    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    static readonly NotificationType[] types = Enum.GetValues<NotificationType>();

    /// <summary>The storage keys are created only once, because they are needed every second.</summary>
    static readonly string[] idKeys = [.. types.Select(type => $"{type}NotificationId")];

    /// <summary>Messages that stay on the desktop until the player comes back.</summary>
    readonly List<uint> shownMessages = [];

    static string WaitingFile(string save) => save + ".messages";

    protected override void Start()
    {
        if (Game.Outside.Preferences.File is { } save)
            _ = LateMessages.Collect(WaitingFile(save));
        foreach (var type in types.Where(IsDue))
            Forget(type);
        CallEvery(realSeconds: 1, SendDueMessages);
        Game.Outside.Screen.FocusChanged += _ => RemoveOldMessages();
    }

    // ---- Planning

    /// <param name="fireDate">When to send the message, by the device's clock.</param>
    public void Schedule(NotificationType type, DateTime fireDate)
    {
        if (!IsNotificationEnabled(type))
            return;
        Forget(type);
        var id = fireDate.ToDateText();
        Game.Outside.Preferences.Set(IdKey(type), id);
        Game.Outside.Log($"NOTIFICATION SET: {type}/ID: {id}");
    }

    /// <summary>
    /// Cancels a planned message, because there is nothing to wait for any more. A message that is due in this very
    /// second is still sent.
    /// </summary>
    public void CancelLocalNotification(NotificationType type)
    {
        if (FireDate(type) is not { } date || date <= Game.Outside.Clock.Now.Shifted(second))
            return;
        Forget(type);
    }

    void Forget(NotificationType type)
    {
        if (!IsPending(type))
            return;
        Game.Outside.Log($"Cancel notification: {Game.Outside.Preferences.Text(IdKey(type))}");
        Game.Outside.Preferences.Set(IdKey(type), "");
    }

    public bool IsPending(NotificationType type) => FireDate(type) is not null;

    bool IsDue(NotificationType type) => FireDate(type) <= Game.Outside.Clock.Now;

    DateTime? FireDate(NotificationType type) => Game.Outside.Preferences.Text(IdKey(type)).ToDate();

    // ---- Sending

    /// <summary>Sends the messages that are due, unless the player is looking at the game.</summary>
    void SendDueMessages()
    {
        foreach (var type in types)
        {
            if (!IsDue(type))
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
        else
            shownMessages.Add(sending.Result);
        RemoveOldMessages();
    }

    /// <summary>Removes old messages from the desktop when the player looks at the game again.</summary>
    void RemoveOldMessages()
    {
        if (!Game.Outside.Screen.HasFocus)
            return;
        shownMessages.ForEach(number => _ = Game.Outside.TakeMessageAway(number));
        shownMessages.Clear();
    }

    /// <summary>Called when the window has closed: another process sends the remaining messages.</summary>
    public void HandOverPending()
    {
        if (Game.Outside.Preferences.File is not { } save)
            return;
        try
        {
            LateMessages.Leave(
                WaitingFile(save),
                Program,
                types.Where(IsPending).Select(MessageOf),
                shownMessages,
                ahead: (Game.Outside.Clock as DeviceClock)?.Ahead ?? TimeSpan.Zero
            );
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or System.ComponentModel.Win32Exception)
        {
            Game.Outside.Log($"Nobody can wait with messages: {e.Message}");
        }
    }

    /// <summary>Returns the message in the present language.</summary>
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

    // ---- The player's settings

    public bool IsNotificationEnabled(NotificationType notificationType) =>
        Game.Outside.Preferences.Int(DisabledKey(notificationType)) != 1;

    /// <summary>Switches a kind of message on or off. Switching it off also cancels a planned message.</summary>
    public void SetNotificationEnabled(NotificationType notificationType, bool enabled)
    {
        Game.Outside.Preferences.Set(DisabledKey(notificationType), enabled ? 0 : 1);
        if (!enabled)
            Forget(notificationType);
    }

    static string DisabledKey(NotificationType type) => $"{type}Disabled";

    static string IdKey(NotificationType type) => idKeys[(int)type];
}
