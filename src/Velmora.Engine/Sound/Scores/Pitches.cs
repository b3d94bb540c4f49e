namespace Velmora.Engine.Sound.Scores;

/// <summary>Converts pitches, which are numbers of semitones; 69 is A4.</summary>
public static class Pitches
{
    /// <summary>The semitones after which the notes repeat.</summary>
    public const int Octave = 12;

    // The pitch and the frequency of A4, by which all others are tuned.
    const int A4 = 69;
    const double A4Hertz = 440;

    static readonly string[] names = ["C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];

    /// <summary>Returns the pitch of a name such as "F#4"; null if it is no note.</summary>
    public static int? Find(string name)
    {
        if (name.Length < 2 || !char.IsDigit(name[^1]))
            return null;
        var index = Array.IndexOf(names, name[..^1]);
        return index < 0 ? null : Octave * (name[^1] - '0' + 1) + index;
    }

    public static string Name(int pitch) => names[pitch % Octave] + (pitch / Octave - 1);

    public static double Hertz(double pitch) => A4Hertz * Math.Pow(2, (pitch - A4) / Octave);

    /// <summary>Leaves whole octaves out of a distance, so that 0 to 11 semitones are left: 3 down is 9 up.</summary>
    internal static int WithinOctave(int semitones) => (semitones % Octave + Octave) % Octave;

    /// <summary>Returns a sign without the octave marks ' and , that end it, and the semitones that they add.</summary>
    internal static (string Sign, int Semitones) OctaveMarks(string sign)
    {
        var bare = sign.TrimEnd('\'', ',');
        var marks = sign[bare.Length..];
        return (bare, Octave * (marks.Count(mark => mark == '\'') - marks.Count(mark => mark == ',')));
    }

    /// <summary>Returns the semitones that # and b before a sign add, and the position of the sign itself.</summary>
    internal static (int Semitones, int Length) Accidentals(string sign)
    {
        var length = 0;
        while (length < sign.Length - 1 && sign[length] is '#' or 'b')
            length++;
        var sharps = sign[..length].Count(c => c == '#');
        return (sharps - (length - sharps), length);
    }
}
