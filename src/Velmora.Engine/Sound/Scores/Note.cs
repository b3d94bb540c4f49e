using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound.Scores;

/// <summary>A member of the band with an instrument. A higher octave moves everything it plays up.</summary>
public sealed record Part(string Name, Instrument Instrument, double Decibels, double Pan, int Octave)
{
    /// <summary>The lowest pitch at which the part plays notes of a chord.</summary>
    internal int Floor => Key.LowestTonic + Pitches.Octave * Octave;

    /// <summary>How much of the part's sound goes to the left, the right, the chorus, the echo and the room.</summary>
    internal (float Left, float Right, float Chorus, float Echo, float Room) Gains { get; } =
        GainsOf(Instrument, Decibels, Pan);

    static (float, float, float, float, float) GainsOf(Instrument instrument, double decibels, double pan)
    {
        var gain = Loudness.Gain(decibels);
        var angle = (pan + 1) * Math.PI / 4;
        return (
            (float)(gain * Math.Cos(angle)),
            (float)(gain * Math.Sin(angle)),
            (float)(gain * instrument.Chorus),
            (float)(gain * instrument.Echo),
            (float)(gain * instrument.Room)
        );
    }
}

/// <summary>
/// A note that is ready to be played. Its time is given in beats for showing it, and in samples for playing it. Drums have
/// a sign instead of a pitch.
/// </summary>
public readonly record struct Note(Part Part, double Beat, double Beats, int Pitch, char Drum, float Strength)
{
    public int Start { get; init; }
    public int Length { get; init; }
}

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

    /// <summary>How far a note may be from a beat, in beats, to count as being on it. Divided bars aren't exact.</summary>
    public const double Tolerance = 0.01;

    public Chord ChordAt(double beat) => Chords.Last(chord => chord.Beat <= beat + 0.001).Chord;
}
