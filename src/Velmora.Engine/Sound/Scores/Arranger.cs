using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound.Scores;

/// <summary>Turns the text of a score into notes.</summary>
sealed class Arranger
{
    const int BeatsPerBar = Arrangement.BeatsPerBar;
    const double Tolerance = Arrangement.Tolerance;

    /// <summary>The delay between two strings of a strummed chord.</summary>
    const double StrokeBeats = 0.025;

    /// <summary>The loudness of a note with a "!".</summary>
    const double Accented = 1.2;

    /// <summary>The loudness of the first note in a bar.</summary>
    const double OnFirstBeat = 1;

    /// <summary>The loudness of a note on another beat.</summary>
    const double OnBeat = 0.9;

    /// <summary>The loudness of a note between two beats.</summary>
    const double BetweenBeats = 0.78;

    /// <summary>The loudness of a note with a "?", as a share of what it would have without.</summary>
    const double Softened = 0.6;

    /// <summary>The share by which slight variations change the loudness at most.</summary>
    const double Variation = 0.07;

    /// <summary>By which share a note is louder than the one a semitone below, as in singing.</summary>
    const double LouderPerSemitone = 0.012;

    /// <summary>The pitch above a part's lowest one that is as loud as written.</summary>
    const int UsualPitch = 9;

    readonly Key key;
    readonly Section[] sections;
    readonly int[] lengths;
    readonly List<Note> notes = [];

    public Arranger(Key key, Section[] sections, TextLine form)
    {
        this.key = key;
        this.sections = sections;
        lengths = new int[sections.Length];
        for (var i = 0; i < sections.Length; i++)
        {
            var line = sections[i].Chords(form);
            var bars = Section.SplitBars(line);
            lengths[i] = bars.Count;
            foreach (var bar in bars)
            {
                var signs = bar.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
                if (signs.Length == 0)
                    throw line.Mistake("a bar has no chord.");
                for (var at = 0; at < signs.Length; at++)
                    Chords.Add((Beats + (double)BeatsPerBar * at / signs.Length, Chord.Parse(signs[at], key, line)));
                Beats += BeatsPerBar;
            }
        }
    }

    public List<(double Beat, Chord Chord)> Chords { get; } = [];
    public double Beats { get; }

    public Note[] Write(IReadOnlyList<Part> parts)
    {
        foreach (var part in parts)
            Write(part);
        foreach (var part in parts)
            AddSecondVoice(part, parts);
        return [.. notes];
    }

    void Write(Part part)
    {
        var barStart = 0.0;
        var held = new List<int>(); // The indices in `notes` of the notes that a "-" makes longer.
        for (var i = 0; i < sections.Length; i++)
            foreach (var (signs, isPattern, line) in sections[i].Bars(part.Name, lengths[i]))
            {
                foreach (var (sign, beat, beats) in Divide(signs, barStart, BeatsPerBar, line))
                    if (sign == "-")
                        foreach (var place in held)
                            notes[place] = notes[place] with { Beats = notes[place].Beats + beats };
                    else
                    {
                        held.Clear();
                        if (sign == ".")
                            continue;
                        foreach (var note in NotesOf(part, sign, isPattern, beat, beats, line))
                        {
                            held.Add(notes.Count);
                            notes.Add(note);
                        }
                    }
                barStart += BeatsPerBar;
            }
    }

    /// <summary>Divides a bar evenly among its signs; [ ] divides the time of one sign among several.</summary>
    static IEnumerable<(string Sign, double Beat, double Beats)> Divide(
        string text,
        double start,
        double length,
        TextLine line
    )
    {
        var signs = new List<string>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ')
                continue;
            var end = text.IndexOf(text[i] == '[' ? ']' : ' ', i);
            if (text[i] == '[' && end++ < 0)
                throw line.Mistake("a [ has no ] in its bar.");
            if (end < 0)
                end = text.Length;
            signs.Add(text[i..end]);
            i = end - 1;
        }

        var share = length / signs.Count;
        for (var i = 0; i < signs.Count; i++)
            if (signs[i][0] != '[')
                yield return (signs[i], start + i * share, share);
            else
                foreach (var inner in Divide(signs[i].Trim('[', ']'), start + i * share, share, line))
                    yield return inner;
    }

    IEnumerable<Note> NotesOf(Part part, string sign, bool isPattern, double beat, double beats, TextLine line)
    {
        var strength = Strength(sign, beat, part);
        var tone = sign.TrimEnd('!', '?');
        if (tone == "")
            throw line.Mistake($"\"{sign}\" follows no sign.");
        if (part.Instrument.IsDrums)
            return tone is [var drum] && Drums.Has(drum)
                ? [new Note(part, beat, beats, 0, drum, (float)strength)]
                : throw line.Mistake($"no drum is called \"{tone}\". Drums are {Drums.Signs}.");

        var chord = ChordAt(beat);
        if (tone == "c")
            return Strum(part, chord, beat, beats, (float)strength);

        var pitch =
            (isPattern ? null : key.Pitch(tone, part.Octave)) ?? ChordNote(tone, isPattern, chord, beat, part, line);
        var louderUpward = 1 + LouderPerSemitone * (pitch - part.Floor - UsualPitch);
        return [new Note(part, beat, beats, pitch, ' ', (float)(strength * louderUpward))];
    }

    /// <summary>
    /// Returns the notes of a chord. On a beat, strings are struck from the lowest on, between beats from the highest.
    /// </summary>
    static IEnumerable<Note> Strum(Part part, Chord chord, double beat, double beats, float strength)
    {
        var stroke = part.Instrument.Wave == Wave.Pluck ? StrokeBeats : 0;
        var first = beat % 1 < Tolerance ? 0 : chord.Tones.Count - 1;
        return chord.Tones.Select(
            (_, i) =>
            {
                var late = stroke * Math.Abs(i - first);
                return new Note(part, beat + late, beats - late, chord.Upward(i + 1, part.Floor), ' ', strength);
            }
        );
    }

    /// <summary>
    /// Returns a note's loudness. The first beat of a bar is the loudest, notes between the beats are the softest, and
    /// slight variations keep the music from sounding mechanical.
    /// </summary>
    static double Strength(string sign, double beat, Part part)
    {
        var inBar = beat % BeatsPerBar;
        var strength =
            sign.EndsWith('!') ? Accented
            : inBar < Tolerance ? OnFirstBeat
            : inBar % 1 < Tolerance ? OnBeat
            : BetweenBeats;
        if (sign.EndsWith('?'))
            strength *= Softened;
        return strength * (1 + Variation * Math.Sin(beat * 1291 + part.Name.Length * 7));
    }

    int ChordNote(string tone, bool isPattern, Chord chord, double beat, Part part, TextLine line)
    {
        var root = chord.Bass(part.Floor);
        var (sign, marks) = Pitches.OctaveMarks(tone);
        var pitch = sign switch
        {
            [>= '1' and <= '9' and var count] when isPattern => chord.Upward(count - '0', part.Floor),
            "r" => root,
            "t" => chord.Above(root, 1),
            "f" => chord.Above(root, 2) is var fifth && fifth - Pitches.Octave >= part.Floor
                ? fifth - Pitches.Octave
                : fifth,
            "s" => chord.Above(root, 3),
            "n" => StepBefore(ChordAfter(beat).Bass(part.Floor), root),
            _ => throw line.Mistake(
                $"\"{tone}\" is no note. Notes are 1 to {(isPattern ? 9 : 7)}, or c r t f s n of the chord."
            ),
        };
        return pitch + marks;
    }

    /// <summary>Returns a pitch that leads from one bass note to the next, a step away from the next one.</summary>
    int StepBefore(int target, int from)
    {
        var step = from <= target ? -1 : 1;
        return key.Contains(target + step) ? target + step : target + 2 * step;
    }

    Chord ChordAt(double beat) => Chords.FindLast(chord => chord.Beat <= beat + Arrangement.ChordTolerance).Chord;

    /// <summary>Returns the chord that follows a beat. After the last chord the clip begins again.</summary>
    Chord ChordAfter(double beat)
    {
        var next = Chords.FindIndex(chord => chord.Beat > beat + Arrangement.ChordTolerance);
        return Chords[Math.Max(0, next)].Chord;
    }

    /// <summary>Adds a second voice, a third or a sixth below (or above) another part.</summary>
    void AddSecondVoice(Part part, IReadOnlyList<Part> parts)
    {
        var start = 0.0;
        var voice = new SecondVoice(key);
        for (var i = 0; i < sections.Length; i++)
        {
            var end = start + lengths[i] * BeatsPerBar;
            if (sections[i].Leader(part.Name) is { } leader)
            {
                if (!parts.Any(other => other.Name == leader.Part))
                    throw leader.Line.Mistake($"there is no part \"{leader.Part}\" to follow.");
                foreach (
                    var note in notes.FindAll(note =>
                        note.Part.Name == leader.Part && note.Beat >= start && note.Beat < end
                    )
                )
                {
                    var pitch = voice.Follow(note.Pitch, leader.Above, ChordAt(note.Beat));
                    notes.Add(note with { Part = part, Pitch = pitch });
                }
            }
            start = end;
        }
    }
}
