namespace Velmora.Races;

/// <summary>
/// The week of a race, from Monday to Monday in UTC. There is always one. The numbers of races repeat, so a race is
/// identified by its number and its start.
/// </summary>
public readonly record struct RaceWeek
{
    public const int Hours = Days * 24;

    /// <summary>The number of different races, which take turns.</summary>
    public const int Races = 6;

    /// <summary>The start of the first race of all.</summary>
    public static readonly DateTime First = new(2026, 1, 5);

    const int Days = 7;

    /// <summary>Finds the race that runs at a moment.</summary>
    public RaceWeek(DateTime moment)
    {
        var weeks = (int)Math.Floor((moment - First).TotalHours / Hours);
        Number = (weeks % Races + Races) % Races + 1;
        Start = First.AddDays(Days * weeks);
    }

    /// <summary>The number of the race, from 1.</summary>
    public int Number { get; }
    public DateTime Start { get; }

    /// <summary>The start of the race in seconds since 1970.</summary>
    public long Seconds => (long)(Start - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Returns how many weeks later another race starts.</summary>
    public int WeeksTo(RaceWeek other) => (int)((other.Seconds - Seconds) / (Hours * 60 * 60));

    /// <summary>
    /// The seed of the race's random numbers, which is the same for all players. A recorded run shows by its seed to
    /// which race it belongs.
    /// </summary>
    public ulong Seed => (ulong)Start.Ticks + (ulong)Number;

    /// <summary>Finds the race with this seed; null if there is none.</summary>
    public static RaceWeek? OfSeed(ulong seed) =>
        seed <= (ulong)DateTime.MaxValue.Ticks && new RaceWeek(new((long)seed)) is var week && week.Seed == seed
            ? week
            : null;
}
