using Velmora.House;
using Velmora.Prizes;

namespace Velmora.Races;

/// <summary>A racer's place. The same one stands in its ranking and beside the player's own name.</summary>
public sealed class TARankingPosition
{
    public int position;

    /// <summary>0 for nobody.</summary>
    public int userId;
    public string username = "";
    public int league;

    /// <summary>In whole milliseconds.</summary>
    public TimeSpan time;
}

/// <summary>What places up to a last one earn.</summary>
public sealed class TimeAttackReward(int league, int maxPosition, params IEnumerable<Prize?> prizes) : Reward(prizes)
{
    public int league { get; } = league;
    public int maxPosition { get; } = maxPosition;

    /// <summary>A trophy; most places have none.</summary>
    public DecorationItem? decoration => Prizes.OfType<DecorationPrize>().FirstOrDefault()?.Item;
}
