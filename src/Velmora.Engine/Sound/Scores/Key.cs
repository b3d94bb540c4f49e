namespace Velmora.Engine.Sound.Scores;

/// <summary>A musical key. Scores number its degrees, so a tune moves along when the key changes.</summary>
public sealed class Key
{
    /// <summary>The lowest tonic, D3, as a MIDI pitch.</summary>
    internal const int LowestTonic = 50;

    static readonly int[] major = [0, 2, 4, 5, 7, 9, 11];
    static readonly int[] minor = [0, 2, 3, 5, 7, 8, 10];

    readonly int[] steps;
    readonly int tonic;

    Key(int tonic, bool isMinor)
    {
        this.tonic = tonic;
        steps = isMinor ? minor : major;
        IsMinor = isMinor;
    }

    public bool IsMinor { get; }

    /// <summary>Finds the key of a note and a mode, such as "G" and "major"; null if there is none.</summary>
    public static Key? Find(string note, string mode)
    {
        if (mode is not ("major" or "minor") || Pitches.Find(note + "3") is not { } pitch)
            return null;
        return new Key(pitch < LowestTonic ? pitch + Pitches.Octave : pitch, mode == "minor");
    }

    public bool Contains(int pitch) => Array.IndexOf(steps, Pitches.WithinOctave(pitch - tonic)) >= 0;

    /// <summary>Returns the pitch of a degree, counted from 0.</summary>
    public int Degree(int index) => tonic + steps[index];

    /// <summary>Returns the pitch of a sign such as "5", "#4" or "1'"; null if it is no degree of the scale.</summary>
    internal int? Pitch(string sign, int octave)
    {
        var (accidentals, length) = Pitches.Accidentals(sign);
        var (degree, marks) = Pitches.OctaveMarks(sign[length..]);
        return degree is [>= '1' and <= '7' and var number]
            ? Degree(number - '1') + accidentals + Pitches.Octave * octave + marks
            : null;
    }
}
