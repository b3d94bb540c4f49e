using Velmora.House;
using Velmora.Prizes;

namespace Velmora.Races;

/// <summary>The prizes for all places down to <paramref name="maxPosition"/>.</summary>
public sealed class TimeAttackReward(int league, int maxPosition, params IEnumerable<Prize?> prizes) : Reward(prizes)
{
    public int league { get; } = league;
    public int maxPosition { get; } = maxPosition;

    /// <summary>The trophy; null for most places.</summary>
    public DecorationItem? decoration => Prizes.OfType<DecorationPrize>().FirstOrDefault()?.Item;
}
