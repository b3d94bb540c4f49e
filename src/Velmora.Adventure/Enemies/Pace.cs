namespace Velmora.Enemies;

/// <summary>An enemy's speed at one depth of the dungeon, in seconds.</summary>
/// <param name="Hop">Duration of a hop on the enemy's path.</param>
/// <param name="Chase">Duration of a hop during a chase.</param>
/// <param name="Pause">Pause between two hops.</param>
readonly record struct Pace(float Hop, float Chase, float Pause)
{
    /// <summary>
    /// Reads an enemy's paces from its template, one for each depth: <c>hops=0.7,0.6,0.55,0.5 chases=0.4,0.3,0.25,0.2
    /// pauses=0.2,0.18,0.16,0.14</c>. Enemies outside the dungeon have none.
    /// </summary>
    public static Pace[] Read(Parameters parameters)
    {
        var hops = Seconds("hops");
        var chases = Seconds("chases");
        var pauses = Seconds("pauses");
        return [.. hops.Select((hop, depth) => new Pace(hop, chases.ElementAtOrDefault(depth), pauses[depth]))];

        float[] Seconds(string word) =>
            parameters.Has(word)
                ? [.. parameters.Text(word).Split(',').Select(text => float.Parse(text, CultureInfo.InvariantCulture))]
                : [];
    }
}
