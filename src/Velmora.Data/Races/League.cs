namespace Velmora.Races;

/// <summary>What a week in a group means for its racers. Server and game go by the same rules.</summary>
public static class League
{
    public const int Lowest = 1;
    public const int Highest = 4;

    /// <summary>Racers of a group.</summary>
    public const int GroupSize = 20;

    /// <summary>Percent of a group that rise, and as many fall.</summary>
    public const int Rate = 20;

    /// <summary>The first of any group rise, however small it is.</summary>
    const int AlwaysRise = 3;

    public enum Zone
    {
        Stay,
        Fall,

        /// <summary>In the highest league: has won it.</summary>
        Rise,
    }

    /// <param name="rate">A share.</param>
    public static Zone ZoneOf(int position, int racers, float rate, int league)
    {
        var zone =
            racers <= AlwaysRise ? Zone.Rise
            : position > racers - racers * rate ? Zone.Fall
            : position <= AlwaysRise || position <= racers * rate ? Zone.Rise
            : Zone.Stay;
        return zone == Zone.Fall && league == Lowest ? Zone.Stay : zone;
    }

    /// <summary>Where he runs next.</summary>
    public static int After(int league, Zone zone) =>
        zone switch
        {
            Zone.Rise => Math.Min(Highest, league + 1),
            Zone.Fall => Math.Max(Lowest, league - 1),
            _ => league,
        };
}
