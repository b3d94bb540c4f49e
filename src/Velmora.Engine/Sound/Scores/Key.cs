namespace Velmora.Engine.Sound.Scores;

/// <summary>A scale. Its degrees are the numbers of a score, so a tune moves along when its key changes.</summary>
public sealed class Key
{
    const int LowestTonic = 50; // D3

    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];
    static readonly int[] Minor = [0, 2, 3, 5, 7, 8, 10];

    readonly int[] steps;
    readonly int tonic;

    Key(int tonic, bool isMinor) => (this.tonic, steps, IsMinor) = (tonic, isMinor ? Minor : Major, isMinor);

    public bool IsMinor { get; }

    /// <summary>The key of "G" and "major"; null when there is none.</summary>
    public static Key? Find(string note, string mode)
    {
        if (mode is not ("major" or "minor") || Pitches.Find(note + "3") is not { } pitch)
            return null;
        return new Key(pitch < LowestTonic ? pitch + 12 : pitch, mode == "minor");
    }

    public bool Contains(int pitch) => Array.IndexOf(steps, ((pitch - tonic) % 12 + 12) % 12) >= 0;

    /// <summary>The pitch of a step, counted from 0.</summary>
    public int Degree(int index) => tonic + steps[index];

    /// <summary>The pitch of "5", "#4" or "1'"; null when the sign is no step of a scale.</summary>
    internal int? Pitch(string sign, int octave)
    {
        var (semitones, at) = Pitches.Accidentals(sign);
        return sign[at] is >= '1' and <= '7'
            ? Degree(sign[at] - '1') + semitones + 12 * octave + Pitches.Octaves(sign)
            : null;
    }
}
