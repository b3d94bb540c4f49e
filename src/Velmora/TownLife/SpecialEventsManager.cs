namespace Velmora.TownLife;

/// <summary>
/// Seasons that come back every year: the town dresses up, and sounds as it looks. They begin and end at the player's own
/// midnight, on the server's date, which nobody can turn; as long as that is unknown, there is none.
/// </summary>
public sealed class SpecialEventsManager : Manager<SpecialEventsManager>
{
    /// <summary>Pictures, colours and tunes of a season bear its name.</summary>
    public enum SpecialEventName
    {
        None,
        Halloween,
        Christmas,
        Carnaval,
    }

    /// <summary>One of them, in the present year.</summary>
    public sealed record SpecialEventInfo(SpecialEventName eventName, int startDay, int startMonth, int durationDays)
    {
        public DateTime StartDate => new(Game.Current.ServerClock.PlayersTime.Year, startMonth, startDay);

        /// <summary>The first moment after it.</summary>
        public DateTime EndDate => StartDate.Shifted(TimeSpan.FromDays(durationDays));
    }

    static readonly SpecialEventInfo none = new(SpecialEventName.None, 1, 1, 0);

    public readonly SpecialEventInfo[] specialEventsInfo =
    [
        new(SpecialEventName.Halloween, 15, 10, 21),
        new(SpecialEventName.Christmas, 8, 12, 24),
        new(SpecialEventName.Carnaval, 13, 2, 25),
    ];

    /// <summary>The season in force. It outlasts its end until he next comes to the town.</summary>
    public SpecialEventInfo currentEvent { get; private set; } = none;

    protected override void OnCreated() => LocationManager.Instance.Beginning += FetchCurrentEvent;

    /// <summary>When the game begins, and when he comes to the town after a season's end.</summary>
    public void FetchCurrentEvent()
    {
        currentEvent = Array.Find(specialEventsInfo, IsNow) ?? none;
        SaveManager.Instance.runningEvent = currentEvent == none ? "" : $"{currentEvent.eventName}";
    }

    /// <summary>The town's costume goes when its season is over. A new season waits until the game begins anew.</summary>
    public void EndWhatIsOver()
    {
        if (currentEvent != none && !EventIsRunning())
            FetchCurrentEvent();
    }

    public bool EventIsRunning() => IsNow(currentEvent);

    /// <summary>In days as long as there are more than two, then to the second. Empty when it is over.</summary>
    public string TimeRemaining()
    {
        var left = currentEvent.EndDate - Game.ServerClock.PlayersTime;
        return !EventIsRunning() ? ""
            : left.TotalDays > 2 ? Game.Texts.Format("DaysCountdown", left.Days, left.Hours, left.Minutes)
            : Game.Texts.Format("TimeCountdown", (int)left.TotalHours, left.Minutes, left.Seconds);
    }

    bool IsNow(SpecialEventInfo season) =>
        Game.ServerClock.receivedServerTime
        && Game.ServerClock.PlayersTime is var now
        && season.StartDate < now
        && now < season.EndDate;
}
