namespace Velmora.Races;

/// <summary>
/// The rules of the leagues, which decide what a week in a group means for its racers. Server and game share them.
/// </summary>
public static class League
{
    public const int Lowest = 1;
    public const int Highest = 4;

    /// <summary>The number of racers in a group.</summary>
    public const int GroupSize = 20;

    /// <summary>The percentage of a group that rises to the next league. The same number falls.</summary>
    public const int Rate = 20;

    /// <summary>The first places of a group that always rise, however small it is.</summary>
    const int AlwaysRise = 3;

    public enum Zone
    {
        Stay,
        Fall,

        /// <summary>The racer rises to the next league. In the highest league this means that he has won it.</summary>
        Rise,
    }

    /// <param name="share">The share of the group that rises, from 0 to 1.</param>
    public static Zone ZoneOf(int position, int racers, float share, int league)
    {
        var zone =
            racers <= AlwaysRise ? Zone.Rise
            : position > racers - racers * share ? Zone.Fall
            : position <= AlwaysRise || position <= racers * share ? Zone.Rise
            : Zone.Stay;
        return zone == Zone.Fall && league == Lowest ? Zone.Stay : zone;
    }

    /// <summary>
    /// Whether the racer changes his league. Nobody rises from the highest one, though he may have won it.
    /// </summary>
    /// <inheritdoc cref="ZoneOf"/>
    public static Zone MoveOf(int position, int racers, float share, int league)
    {
        var zone = ZoneOf(position, racers, share, league);
        return After(league, zone) == league ? Zone.Stay : zone;
    }

    /// <summary>Returns the league in which the racer runs next.</summary>
    public static int After(int league, Zone zone) =>
        zone switch
        {
            Zone.Rise => Math.Min(Highest, league + 1),
            Zone.Fall => Math.Max(Lowest, league - 1),
            _ => league,
        };
}
