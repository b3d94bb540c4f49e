namespace Velmora.Engine.Sound.Scores;

/// <summary>One round of a clip: all its notes in order.</summary>
public sealed record Arrangement(
    Score Score,
    Note[] Notes,
    IReadOnlyList<(double Beat, Chord Chord)> Chords,
    double Beats,
    int Length
)
{
    public const int BeatsPerBar = 4;

    /// <summary>
    /// How far a note may be from a beat, in beats, to count as being on it. Divided bars aren't exact.
    /// </summary>
    public const double Tolerance = 0.01;

    /// <summary>How far a note may come before a chord, in beats, to be played with it.</summary>
    internal const double ChordTolerance = Tolerance / 10;

    public Chord ChordAt(double beat) => Chords.Last(chord => chord.Beat <= beat + ChordTolerance).Chord;
}
