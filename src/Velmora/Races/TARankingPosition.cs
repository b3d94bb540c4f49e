namespace Velmora.Races;

/// <summary>
/// A racer's place in a ranking. A player who stands in the list has the same object there and as his own row, so that
/// a new best time changes both.
/// </summary>
public sealed class TARankingPosition
{
    public int position;

    /// <summary>The player's number; 0 while the player has no time in this race.</summary>
    public int userId;
    public string username = "";
    public int league;

    /// <summary>The racer's time, rounded to milliseconds.</summary>
    public TimeSpan time;
}
