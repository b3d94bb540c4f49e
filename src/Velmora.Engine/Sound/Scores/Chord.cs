namespace Velmora.Engine.Sound.Scores;

/// <summary>A chord. Upper-case numerals are major, lower-case ones minor; both count the steps of the key.</summary>
public sealed class Chord
{
    static readonly string[] numerals = ["i", "ii", "iii", "iv", "v", "vi", "vii"];

    readonly int bassTone;

    Chord(string name, int[] tones, int bassTone)
    {
        Name = name;
        Tones = tones;
        this.bassTone = bassTone;
    }

    public string Name { get; }

    /// <summary>The pitches of the chord, starting with its root.</summary>
    public IReadOnlyList<int> Tones { get; }

    /// <summary>Reads a chord such as "ii7" or "I/3".</summary>
    internal static Chord Parse(string sign, Key key, TextLine line)
    {
        var halves = sign.Split('/');
        var (semitones, start) = Pitches.Accidentals(halves[0]);
        var end = start;
        while (end < halves[0].Length && "ivIV".Contains(halves[0][end]))
            end++;

        var numeral = halves[0][start..end];
        var degree = Array.IndexOf(numerals, numeral.ToLowerInvariant());
        if (degree < 0)
            throw line.Mistake($"no chord is called \"{sign}\". Chords are I to VII, minor ones i to vii.");
        var third = char.IsUpper(numeral[0]) ? 4 : 3;
        int[] shape = halves[0][end..] switch
        {
            "" => [0, third, 7],
            "7" => [0, third, 7, 10],
            "M7" => [0, third, 7, 11],
            "6" => [0, third, 7, 9],
            "9" => [0, third, 7, 14],
            "sus" => [0, 5, 7],
            "o" => [0, 3, 6],
            "o7" => [0, 3, 6, 9],
            var other => throw line.Mistake($"no chord ends in \"{other}\". Endings are 7 M7 6 9 sus o o7."),
        };
        var bassTone = halves is [_, var bass]
            ? bass switch
            {
                "3" => 1,
                "5" => 2,
                "7" when shape.Length > 3 => 3,
                _ => throw line.Mistake($"\"{sign}\" asks for a bass that the chord doesn't have."),
            }
            : 0;
        return new Chord(sign, [.. shape.Select(step => key.Degree(degree) + semitones + step)], bassTone);
    }

    public bool Has(int pitch) => Tones.Any(tone => (tone - pitch) % Pitches.Octave == 0);

    /// <summary>
    /// Returns the chord's note number <paramref name="count"/> above a lowest pitch, so that neighbouring chords lie
    /// close together.
    /// </summary>
    internal int Upward(int count, int floor)
    {
        for (var pitch = floor; ; pitch++)
            if (Has(pitch) && --count == 0)
                return pitch;
    }

    internal int Bass(int floor) => floor + Pitches.WithinOctave(Tones[bassTone] - floor);

    /// <summary>
    /// Returns the chord note that comes this many notes after the bass, at its first pitch above the bass note.
    /// </summary>
    internal int Above(int bass, int steps)
    {
        var tone = Tones[(bassTone + steps) % Tones.Count];
        return bass + 1 + Pitches.WithinOctave(tone - bass - 1);
    }
}
