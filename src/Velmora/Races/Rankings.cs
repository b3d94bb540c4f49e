using Velmora.House;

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
public readonly record struct TimeAttackReward(
    int league,
    int maxPosition,
    int qtyCoins,
    int qtyGems,
    DecorationItem? decoration
);
