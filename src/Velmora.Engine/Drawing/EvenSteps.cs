using Velmora.Engine.Time;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Gives every picture the same number of game steps, as long as that matches real time. Pictures never come at exactly
/// equal intervals; if the game followed each interval exactly, movements would advance unevenly and tremble.
/// </summary>
sealed class EvenSteps
{
    /// <summary>
    /// How far the game may deviate from real time before a step is added or left out. It is more than one step, so
    /// that one correction doesn't cause the next.
    /// </summary>
    const double Tolerance = 1.25 * GameTime.StepSeconds;

    double owed;

    /// <param name="elapsed">Seconds since the last picture.</param>
    /// <param name="rate">The display's refresh rate in hertz.</param>
    /// <returns>Seconds of game time for this picture, always whole steps.</returns>
    public double Take(double elapsed, int rate)
    {
        var usual = Math.Round((double)GameTime.StepsPerSecond / rate) * GameTime.StepSeconds;
        // After a freeze the player goes on from the picture he has seen, so the lost time is dropped. Otherwise a
        // short press right after it would count as a long one.
        if (elapsed > Game.MaxCatchUpSeconds)
        {
            owed = 0;
            return usual;
        }
        owed = Math.Min(owed + elapsed, Game.MaxCatchUpSeconds);
        var given =
            Math.Abs(owed - usual) < Tolerance ? usual : Math.Round(owed / GameTime.StepSeconds) * GameTime.StepSeconds;
        owed -= given;
        return given;
    }
}
