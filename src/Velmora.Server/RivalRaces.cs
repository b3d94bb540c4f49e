using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// Decides when made-up racers run, and how fast. Their times are those of recorded runs by simulated players.
/// Everything is fixed when a week begins, and never reacts to a player's time.
/// </summary>
static class RivalRaces
{
    /// <summary>The number of rivals who run in the first hour, so that nobody finds an empty ranking.</summary>
    const int RunInFirstHour = 5;

    /// <summary>The end of the time in which each rival runs for the first time.</summary>
    static readonly TimeSpan firstRunsEnd = TimeSpan.FromDays(3);

    /// <summary>The end of the time in which some rivals run once more, and faster.</summary>
    static readonly TimeSpan secondRunsEnd = TimeSpan.FromDays(6);

    /// <summary>
    /// The number of rivals in a league who improve once during the week. Their first run is slower than all others'
    /// runs.
    /// </summary>
    const int ImprovingRivals = 6;

    /// <summary>
    /// How many recorded runs the next higher league is ahead, so that players meet rivals of their strength, and the
    /// best meet the fastest.
    /// </summary>
    const int RunsBetweenLeagues = 7;

    /// <summary>The questions that chance answers, for each rival and week.</summary>
    enum Draw
    {
        Order,
        Run,
        Moment,
        Improves,
        Again,
    }

    /// <summary>Returns the rivals of a league who have a time at this moment.</summary>
    /// <param name="sinceStart">The time since the start of the week.</param>
    /// <param name="places">
    /// The number of rivals in the group. Each player replaces the rival whose first run would be the last. So nobody
    /// sees a time disappear, until all have run: then a new player takes the place of a rival who is in the ranking.
    /// </param>
    public static IEnumerable<Racer> After(TimeSpan sinceStart, RaceWeek week, int league, int places)
    {
        var times = RivalRuns.TimesOf(week.Number);
        var fastest = (League.Highest - league) * RunsBetweenLeagues;
        var all = Rival.All.Where(rival => rival.League == league).ToList();
        var byRun = Shuffled(Draw.Run);
        var improvers = Shuffled(Draw.Improves).Take(ImprovingRivals).ToList();
        var racing = Shuffled(Draw.Order)
            .Select((rival, order) => (Rival: rival, FirstMoment: MomentOf(week, rival, order)))
            .OrderBy(racer => racer.FirstMoment)
            .Take(places);
        foreach (var (rival, firstMoment) in racing)
        {
            var (run, moment) = LastRunOf(rival, firstMoment);
            if (sinceStart >= moment)
                yield return new(
                    rival.Number,
                    rival.Name,
                    league,
                    times[fastest + run],
                    week.Seconds + (long)moment.TotalSeconds
                );
        }

        List<Rival> Shuffled(Draw question) => [.. all.OrderBy(rival => Random(week, rival, question))];

        (int Run, TimeSpan Moment) LastRunOf(Rival rival, TimeSpan firstMoment)
        {
            var best = byRun.IndexOf(rival);
            var improver = improvers.IndexOf(rival);
            if (improver < 0)
                return (best, firstMoment);
            var secondMoment = firstMoment + Share(week, rival, Draw.Again) * (secondRunsEnd - firstMoment);
            return sinceStart < secondMoment ? (all.Count + improver, firstMoment) : (best, secondMoment);
        }
    }

    static TimeSpan MomentOf(RaceWeek week, Rival rival, int order)
    {
        var share = Share(week, rival, Draw.Moment);
        var hour = TimeSpan.FromHours(1);
        return order < RunInFirstHour ? share * hour : hour + share * (firstRunsEnd - hour);
    }

    static double Share(RaceWeek week, Rival rival, Draw question) =>
        Random(week, rival, question) / (double)uint.MaxValue;

    /// <summary>Returns a random number that is always the same for the same question, on any machine.</summary>
    static uint Random(RaceWeek week, Rival rival, Draw question)
    {
        var mix = week.Seed + ((ulong)rival.Number << 8) + (ulong)question;
        mix = (mix ^ (mix >> 30)) * 0xbf58476d1ce4e5b9;
        mix = (mix ^ (mix >> 27)) * 0x94d049bb133111eb;
        return (uint)(mix >> 32);
    }
}
