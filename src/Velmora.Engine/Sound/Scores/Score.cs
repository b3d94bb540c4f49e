using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound.Scores;

/// <summary>A clip of music as its text describes it: key, tempo, band, sections and their order.</summary>
public sealed class Score
{
    /// <summary>How far notes deviate from their exact time, at most.</summary>
    const double LooseSeconds = 0.004;

    readonly Dictionary<string, Section> sections = [];
    readonly List<Part> parts = [];
    readonly List<TextLine> forms = [];
    readonly Dictionary<int, Arrangement> rounds = [];
    double swing = 0.5;

    /// <param name="find">Returns another clip's text, for a clip that is "like" it; null if there is none.</param>
    internal Score(string name, Func<string, IEnumerable<TextLine>?> find)
    {
        Name = name;
        Read(name, find, null);
        var known = parts.Select(part => part.Name).Append("chords").ToList();
        foreach (var (part, line) in sections.Values.SelectMany(section => section.Parts))
            if (!known.Contains(part))
                throw line.Mistake($"no \"part\" line names who plays this.{Likely.Name(part, known)}");
        if (forms.Count == 0)
            throw new FormatException($"scores/{name}.txt: a \"form\" line must name the sections in their order.");
    }

    public string Name { get; }
    public Key Key { get; private set; } = Key.Find("C", "major")!;
    public double Tempo { get; private set; } = 120;
    public IReadOnlyList<Part> Parts => parts;

    /// <summary>
    /// The number of "form" lines. A clip with several of them plays another one in each round, so that it stays
    /// interesting longer.
    /// </summary>
    public int Rounds => forms.Count;

    /// <summary>The clip begins again if no other is queued.</summary>
    public bool Repeats => Name.Contains("_loop");

    public Arrangement Round(int number)
    {
        var form = number % forms.Count;
        if (!rounds.TryGetValue(form, out var arrangement))
            rounds[form] = arrangement = Arrange(forms[form]);
        return arrangement;
    }

    Arrangement Arrange(TextLine form)
    {
        var order = form
            .Words.Skip(1)
            .Select(name =>
                sections.GetValueOrDefault(name)
                ?? throw form.Mistake($"there is no section {name}.{Likely.Name(name, sections.Keys)}")
            );
        var arranger = new Arranger(Key, [.. order], form);
        var notes = arranger.Write(parts);
        for (var i = 0; i < notes.Length; i++)
        {
            var start = Math.Max(0, SamplesAt(notes[i].Beat) + Looseness(notes[i]));
            notes[i] = notes[i] with { Start = start, Length = SamplesAt(notes[i].Beat + notes[i].Beats) - start };
        }
        notes = [.. notes.OrderBy(note => note.Start)];
        return new Arrangement(this, notes, arranger.Chords, arranger.Beats, SamplesAt(arranger.Beats));
    }

    /// <summary>
    /// Returns how far a note deviates from its exact time, in samples. Drums are exact; all others deviate a little,
    /// or the band would sound like a machine.
    /// </summary>
    static int Looseness(in Note note) =>
        note.Part.Instrument.IsDrums
            ? 0
            : (int)(LooseSeconds * Band.Rate * Math.Sin(note.Beat * 977 + note.Part.Name.Length * 13));

    /// <summary>Converts a beat to samples. Swing delays only what lies between the beats.</summary>
    int SamplesAt(double beat)
    {
        var whole = Math.Floor(beat + 1e-6);
        var rest = Math.Max(0, beat - whole);
        var swung = rest < 0.5 ? rest * 2 * swing : swing + (rest - 0.5) * 2 * (1 - swing);
        return (int)Math.Round((whole + swung) * 60 / Tempo * Band.Rate);
    }

    void Read(string name, Func<string, IEnumerable<TextLine>?> find, TextLine? asker)
    {
        var text =
            find(name)
            ?? throw (
                asker?.Mistake($"no clip is called \"{name}\".")
                ?? new FormatException($"No clip is called \"{name}\".")
            );
        Section? section = null;
        foreach (var line in text)
            switch (line.Words)
            {
                case ["like", var model]:
                    if (asker is not null)
                        throw line.Mistake("a clip can't be like one that is itself like another.");
                    Read(model, find, line);
                    forms.Clear();
                    break;
                case ["key", var note, var mode]:
                    Key = Key.Find(note, mode) ?? throw line.Mistake("a key is a note and \"major\" or \"minor\".");
                    break;
                case ["tempo", var beats]:
                    Tempo = line.ToNumber(beats, "the tempo");
                    if (Tempo is < 30 or > 300)
                        throw line.Mistake("the tempo must lie between 30 and 300 beats a minute.");
                    break;
                case ["swing", var share]:
                    swing = line.ToNumber(share, "the swing");
                    if (swing is < 0.3 or > 0.8)
                        throw line.Mistake("the swing must lie between 0.3 and 0.8; 0.5 is straight.");
                    break;
                case ["form", _, ..]:
                    forms.Add(line);
                    break;
                case ["part", ..]:
                    AddPart(line);
                    break;
                case ["section", var own]:
                    sections[own] = section = new Section(own, null);
                    break;
                case ["section", var own, "like", var other]:
                    sections[own] = section = new Section(
                        own,
                        sections.GetValueOrDefault(other) ?? throw line.Mistake($"there is no section {other} above.")
                    );
                    break;
                case [var part, _, ..] when section is not null:
                    section.Add(part, line with { Text = line.Text[part.Length..].Trim() });
                    break;
                default:
                    throw line.Mistake($"\"{line.Text}\" says nothing to the band.");
            }
    }

    void AddPart(TextLine line)
    {
        if (line.Words is not ["part", var name, var instrument, var decibels, var pan, .. var octave])
            throw line.Mistake("a part is a name, an instrument, dB, pan and maybe an octave.");
        var part = new Part(
            name,
            Instrument.Find(instrument) ?? throw line.Mistake(Instrument.Unknown(instrument)),
            line.ToNumber(decibels, "the loudness"),
            line.ToNumber(pan, "the pan"),
            octave is [var number] ? (int)line.ToNumber(number, "the octave") : 0
        );
        var known = parts.FindIndex(other => other.Name == name);
        if (known < 0)
            parts.Add(part);
        else
            parts[known] = part;
    }
}
