namespace Velmora.Races;

/// <summary>
/// A race lasts from Monday to Monday, in UTC, and every moment has one. Numbers come again, so a race is known by its
/// number and its start.
/// </summary>
public readonly record struct RaceWeek
{
    public const int Hours = 7 * 24;

    /// <summary>So many races take turns.</summary>
    public const int Races = 6;

    static readonly DateTime first = new(2026, 1, 5);

    /// <summary>The race that runs at that moment.</summary>
    public RaceWeek(DateTime moment)
    {
        var weeks = (int)Math.Floor((moment - first).TotalHours / Hours);
        (Number, Start) = ((weeks % Races + Races) % Races + 1, first.AddDays(7 * weeks));
    }

    /// <summary>From 1.</summary>
    public int Number { get; }
    public DateTime Start { get; }

    /// <summary>Its start since 1970.</summary>
    public long Seconds => (long)(Start - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>How many weeks later that one is.</summary>
    public int WeeksTo(RaceWeek other) => (int)((other.Seconds - Seconds) / (Hours * 60 * 60));

    /// <summary>All play it with the same chance, and a run tells by it to which race it belongs.</summary>
    public ulong Seed => (ulong)Start.Ticks + (ulong)Number;

    /// <summary>Null if no race has that chance.</summary>
    public static RaceWeek? OfSeed(ulong seed) =>
        seed <= (ulong)DateTime.MaxValue.Ticks && new RaceWeek(new((long)seed)) is var week && week.Seed == seed
            ? week
            : null;
}
