namespace Velmora.Enemies;

/// <summary>How fast somebody is at one depth of the dungeon, in seconds.</summary>
/// <param name="Hunt">A hop after the hero.</param>
/// <param name="Pause">From one hop to the next.</param>
readonly record struct Pace(float Hop, float Hunt, float Pause)
{
    /// <summary>
    /// One for each depth, as its row tells: <c>hops=0.7,0.6,0.55,0.5 hunts=0.4,0.3,0.25,0.2 pauses=0.2,0.18,0.16,0.14</c>.
    /// None for who lives elsewhere.
    /// </summary>
    public static Pace[] Read(Parameters parameters)
    {
        var (hops, hunts, pauses) = (Seconds("hops"), Seconds("hunts"), Seconds("pauses"));
        return [.. hops.Select((hop, depth) => new Pace(hop, hunts.ElementAtOrDefault(depth), pauses[depth]))];

        float[] Seconds(string word) =>
            parameters.Has(word)
                ? [.. parameters.Text(word).Split(',').Select(text => float.Parse(text, CultureInfo.InvariantCulture))]
                : [];
    }
}
