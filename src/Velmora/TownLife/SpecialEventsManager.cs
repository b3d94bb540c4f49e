namespace Velmora.TownLife;

/// <summary>
/// The seasons that come back every year. The town changes its look and its music. Seasons begin and end at the
/// player's own midnight, on the server's date, which players can't change. As long as that is unknown, there is no
/// season.
/// </summary>
public sealed class SpecialEventsManager : Manager<SpecialEventsManager>
{
    /// <summary>The seasons. Their pictures, colours and tunes have these names.</summary>
    public enum SpecialEventName
    {
        None,
        Halloween,
        Christmas,
        Carnaval,
    }

    /// <summary>A season in the present year.</summary>
    public sealed record SpecialEventInfo(SpecialEventName eventName, int startDay, int startMonth, int durationDays)
    {
        public DateTime StartDate => new(Game.Current.ServerClock.PlayersTime.Year, startMonth, startDay);

        /// <summary>The first moment after the season.</summary>
        public DateTime EndDate => StartDate.Shifted(TimeSpan.FromDays(durationDays));
    }

    static readonly SpecialEventInfo none = new(SpecialEventName.None, startDay: 1, startMonth: 1, durationDays: 0);

    public readonly SpecialEventInfo[] specialEventsInfo =
    [
        new(SpecialEventName.Halloween, startDay: 15, startMonth: 10, durationDays: 21),
        new(SpecialEventName.Christmas, startDay: 8, startMonth: 12, durationDays: 24),
        new(SpecialEventName.Carnaval, startDay: 13, startMonth: 2, durationDays: 25),
    ];

    /// <summary>The present season. It stays until the hero next comes to the town after its end.</summary>
    public SpecialEventInfo currentEvent { get; private set; } = none;

    /// <summary>
    /// The year in which the present season began. Whoever stays in the town over New Year's Eve still has last year's
    /// Christmas.
    /// </summary>
    public int Year { get; private set; }

    protected override void OnCreated() => LocationManager.Instance.Beginning += FetchCurrentEvent;

    /// <summary>
    /// Finds the present season: when the game begins, and when the hero comes to the town after a season's end.
    /// </summary>
    public void FetchCurrentEvent()
    {
        currentEvent = Array.Find(specialEventsInfo, IsNow) ?? none;
        Year = Game.ServerClock.PlayersTime.Year;
        SaveManager.Instance.runningEvent = currentEvent == none ? "" : $"{currentEvent.eventName}";
    }

    /// <summary>Ends a season that is over. A new one only begins with the next start of the game.</summary>
    public void EndExpiredEvents()
    {
        if (currentEvent != none && !EventIsRunning())
            FetchCurrentEvent();
    }

    public bool EventIsRunning() => IsNow(currentEvent);

    /// <summary>
    /// Returns the time that is left: in days if it is more than two, otherwise to the second; "" when the season is
    /// over.
    /// </summary>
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
