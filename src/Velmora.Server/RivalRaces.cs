using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// When made-up racers run, and how fast: real runs of simulated players. All of it is fixed when a week begins, and answers
/// to nobody's time.
/// </summary>
static class RivalRaces
{
    const int InFirstHour = 5;

    /// <summary>By then all have a time.</summary>
    static readonly TimeSpan thursday = TimeSpan.FromDays(3);
    static readonly TimeSpan sunday = TimeSpan.FromDays(6);

    /// <summary>So many of a league improve once: their first try was slower than all others'.</summary>
    const int Improving = 6;

    /// <summary>Runs by which the next higher league is faster: all meet their like, and the best meet the fastest.</summary>
    const int Faster = 7;

    enum Question
    {
        Order,
        Run,
        Moment,
        Improves,
        Again,
    }

    /// <summary>Those of a league who have a time by then.</summary>
    /// <param name="sinceStart">Of the week.</param>
    /// <param name="places">Whoever would run last leaves his place to a player: nobody sees a time vanish.</param>
    public static IEnumerable<Racer> After(TimeSpan sinceStart, RaceWeek week, int league, int places)
    {
        var times = RivalRuns.TimesOf(week.Number);
        var all = Rival
            .All.Where(rival => rival.League == league)
            .OrderBy(rival => Chance(week, rival, Question.Order))
            .ToList();
        var byRun = all.OrderBy(rival => Chance(week, rival, Question.Run)).ToList();
        var improving = all.OrderBy(rival => Chance(week, rival, Question.Improves)).Take(Improving).ToList();
        var racing = all.Select((rival, order) => (Rival: rival, Moment: MomentOf(week, rival, order)))
            .OrderBy(racer => racer.Moment)
            .Take(places);
        foreach (var (rival, firstMoment) in racing)
        {
            var moment = firstMoment;
            var fastest = (League.Highest - league) * Faster;
            var run = fastest + byRun.IndexOf(rival);
            if (improving.IndexOf(rival) is var first and >= 0)
            {
                var again = moment + Share(week, rival, Question.Again) * (sunday - moment);
                if (sinceStart < again)
                    run = fastest + all.Count + first;
                else
                    moment = again;
            }
            if (sinceStart >= moment)
                yield return new(
                    rival.Number,
                    rival.Name,
                    league,
                    times[run],
                    week.Seconds + (long)moment.TotalSeconds
                );
        }
    }

    static TimeSpan MomentOf(RaceWeek week, Rival rival, int order)
    {
        var share = Share(week, rival, Question.Moment);
        var hour = TimeSpan.FromHours(1);
        return order < InFirstHour ? share * hour : hour + share * (thursday - hour);
    }

    static double Share(RaceWeek week, Rival rival, Question question) =>
        Chance(week, rival, question) / (double)uint.MaxValue;

    /// <summary>The same answer whenever it is asked, on any machine.</summary>
    static uint Chance(RaceWeek week, Rival rival, Question question)
    {
        var mix = week.Seed + ((ulong)rival.Number << 8) + (ulong)question;
        mix = (mix ^ (mix >> 30)) * 0xbf58476d1ce4e5b9;
        mix = (mix ^ (mix >> 27)) * 0x94d049bb133111eb;
        return (uint)(mix >> 32);
    }
}
