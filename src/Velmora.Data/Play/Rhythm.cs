namespace Velmora.Play;

/// <summary>
/// Recognises a run by the rhythm of its key presses, even if somebody has changed parts of it: nobody ever presses his
/// keys twice in the same rhythm.
/// </summary>
public static class Rhythm
{
    /// <summary>The number of presses in a row that make one mark.</summary>
    const int Row = 4;

    /// <summary>
    /// The number of marks that are kept. Those with the smallest values are chosen, so a copy has the same ones.
    /// </summary>
    const int Kept = 8;

    const uint Begin = 2166136261;
    const uint Prime = 16777619;

    public static string Of(Recording play)
    {
        var presses = play.Presses().ToList();
        var marks = Enumerable
            .Range(0, Math.Max(0, presses.Count - Row + 1))
            .Select(first =>
                presses
                    .Slice(first, Row)
                    .Aggregate(Begin, (sum, press) => Mix(Mix(sum, (int?)press.Way ?? -1), press.Steps))
            );
        return string.Join(',', marks.Distinct().Order().Take(Kept));
    }

    public static bool IsSame(string one, string other) =>
        one != "" && one.Split(',').Intersect(other.Split(',')).Count() >= Kept / 2;

    static uint Mix(uint sum, int number) => (sum ^ (uint)number) * Prime;
}
