using Velmora.Races;

namespace Velmora.Server;

/// <summary>The prizes for the racers of each league after the week.</summary>
static class RacePrizes
{
    /// <summary>The winner's trophy in each league, a decoration for the house.</summary>
    static readonly string[] trophies = ["5/7", "5/8", "5/10", "5/11"];

    /// <summary>
    /// The prizes of each league as coins and gems: for the first, second and third place, for all up to the 10th, and
    /// for all up to the last.
    /// </summary>
    static readonly (int Coins, int Gems)[][] amounts =
    [
        [(300, 10), (200, 6), (150, 4), (80, 1), (40, 0)],
        [(450, 15), (300, 9), (220, 6), (120, 2), (60, 0)],
        [(600, 20), (400, 12), (300, 8), (160, 3), (80, 0)],
        [(900, 30), (600, 18), (450, 12), (240, 5), (120, 0)],
    ];

    static readonly int[] lastPlaces = [1, 2, 3, 10, League.GroupSize];

    /// <summary>
    /// The prizes are the same for all races, because a prize is paid when the next race is already on.
    /// </summary>
    public static readonly List<RacePrize> All =
    [
        .. from league in Enumerable.Range(League.Lowest, League.Highest)
        from tier in Enumerable.Range(0, lastPlaces.Length)
        select new RacePrize
        {
            league = league,
            maxPosition = lastPlaces[tier],
            qtyCoins = amounts[league - 1][tier].Coins,
            qtyGems = amounts[league - 1][tier].Gems,
            decoration = tier == 0 ? trophies[league - 1] : "",
        },
    ];
}
