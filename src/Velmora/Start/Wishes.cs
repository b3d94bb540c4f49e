#if DEVELOPER
namespace Velmora.Start;

/// <summary>Reads the dates, times and numbers that developers write behind an option.</summary>
static class Wishes
{
    /// <exception cref="FormatException">The text is no date.</exception>
    public static DateTime Date(string wish) =>
        DateTime.TryParse(wish, CultureInfo.InvariantCulture, out var date)
            ? date
            : throw new FormatException($"\"{wish}\" is no date: write 2026-10-20, or 2026-12-24T23:59:50.");

    /// <summary>Reads a span of time like "+2h59m55s".</summary>
    /// <exception cref="FormatException">A number lacks its unit, or there is no such unit.</exception>
    public static TimeSpan Span(string wish)
    {
        var sum = TimeSpan.Zero;
        var number = 0;
        foreach (var letter in wish.Skip(1))
        {
            if (char.IsAsciiDigit(letter))
            {
                number = number * 10 + letter - '0';
                continue;
            }
            sum += letter switch
            {
                'd' => TimeSpan.FromDays(number),
                'h' => TimeSpan.FromHours(number),
                'm' => TimeSpan.FromMinutes(number),
                's' => TimeSpan.FromSeconds(number),
                _ => throw NoTime(),
            };
            number = 0;
        }
        return char.IsAsciiLetter(wish[^1]) ? sum : throw NoTime();

        FormatException NoTime() => new($"\"{wish}\" is no time: write --device-time +2h59m55s.");
    }

    /// <param name="unit">What is counted, for whoever wrote no number.</param>
    /// <param name="example">The option as it should have been written.</param>
    /// <exception cref="FormatException">The text is no number.</exception>
    public static float Number(string wish, string unit, string example) =>
        float.TryParse(wish, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{wish}\" is no number of {unit}: write {example}.");
}
#endif
