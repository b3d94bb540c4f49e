namespace Velmora.Play;

/// <summary>
/// Recognises a run by the rhythm of its key presses, even if somebody has changed parts of it: nobody ever presses his
/// keys twice in the same rhythm.
/// </summary>
public static class Rhythm
{
    /// <summary>The number of presses in a row that make one mark.</summary>
    const int PressesPerMark = 4;

    /// <summary>
    /// The number of marks that are kept. Those with the smallest values are chosen, so a copy has the same ones.
    /// </summary>
    const int MarksKept = 8;

    public static string Of(Recording play)
    {
        var presses = play.Presses().ToList();
        var marks = Enumerable
            .Range(0, Math.Max(0, presses.Count - PressesPerMark + 1))
            .Select(first =>
                presses
                    .Slice(first, PressesPerMark)
                    .Aggregate(Fnv.Start, (hash, press) => Fnv.Add(Fnv.Add(hash, (int?)press.Way ?? -1), press.Steps))
            );
        return string.Join(',', marks.Distinct().Order().Take(MarksKept));
    }

    public static bool IsSame(string one, string other) =>
        one != "" && one.Split(',').Intersect(other.Split(',')).Count() >= MarksKept / 2;
}
