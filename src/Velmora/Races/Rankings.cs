using Velmora.House;
using Velmora.Prizes;

namespace Velmora.Races;

/// <summary>A racer's place. The ranking and the player's own row share the same object.</summary>
public sealed class TARankingPosition
{
    public int position;

    /// <summary>The player's number; 0 for nobody.</summary>
    public int userId;
    public string username = "";
    public int league;

    /// <summary>The racer's time, in whole milliseconds.</summary>
    public TimeSpan time;
}

/// <summary>The prizes for all places down to <paramref name="maxPosition"/>.</summary>
public sealed class TimeAttackReward(int league, int maxPosition, params IEnumerable<Prize?> prizes) : Reward(prizes)
{
    public int league { get; } = league;
    public int maxPosition { get; } = maxPosition;

    /// <summary>The trophy; null for most places.</summary>
    public DecorationItem? decoration => Prizes.OfType<DecorationPrize>().FirstOrDefault()?.Item;
}
