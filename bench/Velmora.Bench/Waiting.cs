using System.Diagnostics;
using System.Runtime.CompilerServices;
using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>
/// Measures what happens until something has come. If it never comes, because the game has changed, the measurement
/// fails.
/// </summary>
static class Waiting
{
    const int MostSeconds = 60;

    /// <param name="goOn">Lets the game go on a little, and returns how many milliseconds that took.</param>
    /// <param name="what">What the measurement waits for, in its own code.</param>
    /// <returns>The most milliseconds that it took at a time.</returns>
    public static double LongestUntil(Func<bool> hasCome, Func<double> goOn, string what)
    {
        var longest = 0.0;
        var since = Stopwatch.StartNew();
        do
        {
            if (since.Elapsed.TotalSeconds > MostSeconds)
                throw new InvalidOperationException($"Nothing came of it within {MostSeconds} s: {what}");
            longest = Math.Max(longest, goOn());
        } while (!hasCome());
        return longest;
    }

    /// <summary>Lets the game go on without drawing it.</summary>
    /// <returns>Milliseconds of work in the longest step.</returns>
    public static double LongestStepUntil(
        this Game game,
        Func<bool> hasCome,
        [CallerArgumentExpression(nameof(hasCome))] string what = ""
    ) => LongestUntil(hasCome, () => WorkTime.Of(game.Step), what);
}
