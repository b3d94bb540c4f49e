using Velmora.Engine.Time;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Gives each picture the same number of the game's steps, as long as that fits real time. Pictures never come at quite
/// equal distances; followed to the letter, things would move by one step now and by three then, and tremble.
/// </summary>
sealed class EvenSteps
{
    /// <summary>More than a step, so that what one mended step leaves behind is far from asking for the next.</summary>
    const double Patience = 1.25 * GameTime.StepSeconds;

    double owed;

    /// <param name="elapsed">Seconds since the last picture.</param>
    /// <param name="rate">Pictures a second of the display.</param>
    /// <returns>Seconds of game for this picture: always whole steps.</returns>
    public double Take(double elapsed, int rate)
    {
        var usual = Math.Round((double)GameTime.StepsPerSecond / rate) * GameTime.StepSeconds;
        // The picture stood still: whoever looked at it goes on from there, and his first press isn't a long one.
        if (elapsed > Game.MaxCatchUpSeconds)
        {
            owed = 0;
            return usual;
        }
        owed = Math.Min(owed + elapsed, Game.MaxCatchUpSeconds);
        var given =
            Math.Abs(owed - usual) < Patience ? usual : Math.Round(owed / GameTime.StepSeconds) * GameTime.StepSeconds;
        owed -= given;
        return given;
    }
}
