using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Measures one round of a clip, to judge music without listening to it.</summary>
sealed class MusicCheck
{
    /// <summary>
    /// Clashes that last fewer beats are passing notes, and nobody minds them. In the tune they stand out sooner.
    /// </summary>
    const double PassingBeats = 0.9;
    const double PassingTuneBeats = 0.6;

    const int BeatsPerBar = Arrangement.BeatsPerBar;
    const double Tolerance = Arrangement.Tolerance;

    /// <summary>Treble begins at this frequency, in Hz.</summary>
    const double TrebleFrom = 5000;

    /// <summary>Semitones of the intervals that matter here.</summary>
    const int Semitone = 1;
    const int Tritone = 6;
    const int Fifth = 7;
    const int MajorSeventh = 11;

    readonly Arrangement clip;

    public MusicCheck(Arrangement clip, Arrangement following)
    {
        this.clip = clip;
        var tape = Tape.Record([clip, following], ringSeconds: 2);
        var alone = new Tape(tape.Left[..clip.Length], tape.Right[..clip.Length]);
        Loudness = alone.Loudness;
        Peak = tape.Peak;
        MeasureJoin(tape.Left, clip.Length);

        var spectrum = Spectrum.Of(alone.Mono);
        Treble = 100 * spectrum.Where((_, band) => Spectrum.Centre(band) > TrebleFrom).Sum() / spectrum.Sum();
        MeasureParts();
        ReadTune();
        FindClashes();
        FindShadows();
    }

    public double Seconds => (double)clip.Length / Band.Rate;
    public double Loudness { get; }
    public double Peak { get; }

    /// <summary>How far the tune stands out from the other parts, in dB, in its best third of an octave.</summary>
    public double Clear { get; private set; }

    /// <summary>The percentage of the tune's notes on a beat that belong to the chord.</summary>
    public double ChordShare { get; private set; } = 100;

    /// <summary>The percentage of the clip's power that lies above 5 kHz.</summary>
    public double Treble { get; }

    /// <summary>The percentage of the time in which the tune plays. Rests let a tune breathe.</summary>
    public double Singing { get; private set; }

    /// <summary>The step between two samples where the next clip begins, and the largest nearby.</summary>
    public double JoinStep { get; private set; }
    public double UsualStep { get; private set; }

    /// <summary>Semitones between the tune's lowest and highest note.</summary>
    public int Range { get; private set; }

    /// <summary>The tune's largest step from one note to the next, in semitones.</summary>
    public int Leap { get; private set; }
    public Dictionary<string, double> PartLoudness { get; } = [];

    /// <summary>Pairs of notes that sound wrong together.</summary>
    public List<string> Clashes { get; } = [];

    /// <summary>Notes of the tune on a beat that don't belong to the chord.</summary>
    public List<string> Strangers { get; } = [];

    /// <summary>The beats on which the bass only follows the tune.</summary>
    public List<string> Shadows { get; } = [];

    static bool IsTune(Note note) => note.Part.Name is "lead" or "solo";

    void MeasureParts()
    {
        var spectra = new Dictionary<string, double[]>();
        foreach (var part in clip.Score.Parts)
        {
            var tape = Tape.Record([clip], ringSeconds: 1, solo: part.Name);
            PartLoudness[part.Name] = tape.Loudness;
            spectra[part.Name] = Spectrum.Of(tape.Mono);
        }
        if (!spectra.Remove("lead", out var lead))
            return;
        Clear = Enumerable
            .Range(0, Spectrum.Bands)
            .Where(band => lead[band] > lead.Max() / 10)
            .Max(band => 10 * Math.Log10(lead[band] / (spectra.Values.Sum(other => other[band]) + 1e-12)));
    }

    void MeasureJoin(float[] samples, int join)
    {
        join += Limiter.Step;
        for (var i = Math.Max(1, join - Band.Rate); i < Math.Min(samples.Length, join + Band.Rate); i++)
        {
            double step = Math.Abs(samples[i] - samples[i - 1]);
            UsualStep = Math.Max(UsualStep, step);
            if (Math.Abs(i - join) < 3)
                JoinStep = Math.Max(JoinStep, step);
        }
    }

    void ReadTune()
    {
        var tune = clip.Notes.Where(IsTune).ToList();
        if (tune.Count == 0)
            return;
        var onBeat = tune.Where(note => note.Beat % 1 < Tolerance).ToList();
        var outside = onBeat.Where(note => !clip.ChordAt(note.Beat).Has(note.Pitch)).ToList();
        ChordShare = 100 - 100.0 * outside.Count / Math.Max(1, onBeat.Count);
        Strangers.AddRange(
            outside.Select(note => $"{Place(note.Beat)} {Pitches.Name(note.Pitch)} on {clip.ChordAt(note.Beat).Name}")
        );
        Range = tune.Max(note => note.Pitch) - tune.Min(note => note.Pitch);
        Leap = tune.GroupBy(note => note.Part)
            .Select(part => part.ToList())
            .SelectMany(part => part.Zip(part.Skip(1)))
            .Select(pair => Math.Abs(pair.First.Pitch - pair.Second.Pitch))
            .DefaultIfEmpty()
            .Max();
        Singing = 100 * Math.Min(1, tune.Sum(note => note.Beats) / clip.Beats);
    }

    static string Place(double beat) => $"{(int)(beat / BeatsPerBar) + 1}.{beat % BeatsPerBar + 1:0.##}";

    /// <summary>
    /// Finds beats on which the bass only follows the tune in octaves or fifths, so that two voices sound like one.
    /// </summary>
    void FindShadows()
    {
        (int Tune, int Bass)? last = null;
        for (var beat = 0; beat < clip.Beats; beat++)
        {
            if ((At("lead", beat) ?? At("solo", beat)) is not { } tune || At("bass", beat) is not { } bass)
            {
                last = null;
                continue;
            }
            var moved = last is var (oldTune, oldBass) && tune != oldTune && bass != oldBass;
            if (
                moved
                && (tune - bass) % Pitches.Octave is 0 or Fifth
                && (last!.Value.Tune - last.Value.Bass - tune + bass) % Pitches.Octave == 0
            )
                Shadows.Add(Place(beat));
            last = (tune, bass);
        }

        int? At(string part, double beat)
        {
            var at = Array.FindLastIndex(
                clip.Notes,
                note =>
                    note.Part.Name == part && note.Beat <= beat + Tolerance && note.Beat + note.Beats > beat + Tolerance
            );
            return at < 0 ? null : clip.Notes[at].Pitch;
        }
    }

    void FindClashes()
    {
        var notes = clip.Notes.Where(note => !note.Part.Instrument.IsDrums).ToList();
        for (var i = 0; i < notes.Count; i++)
        for (var j = i + 1; j < notes.Count && notes[j].Beat < notes[i].Beat + notes[i].Beats; j++)
        {
            Note a = notes[i];
            Note b = notes[j];
            if (a.Part == b.Part)
                continue;
            var together = Math.Min(Ringing(a), Ringing(b)) - b.Beat;
            var gap = Math.Abs(a.Pitch - b.Pitch);
            var passing = IsTune(a) || IsTune(b) ? PassingTuneBeats : PassingBeats;
            if (
                together < passing
                || gap % Pitches.Octave is not (Semitone or Tritone or MajorSeventh)
                || gap > 2 * Pitches.Octave
            )
                continue;
            var chord = clip.ChordAt(b.Beat);
            if (gap != Semitone && chord.Has(a.Pitch) && chord.Has(b.Pitch))
                continue; // the chord itself is meant so
            Clashes.Add(
                $"{Place(b.Beat)} {chord.Name}: {a.Part.Name} {Pitches.Name(a.Pitch)} / {b.Part.Name} {Pitches.Name(b.Pitch)}"
            );
        }

        double Ringing(Note note)
        {
            var ring = note.Part.Instrument.Ring;
            return note.Beat + (ring is 0 or > 1 ? note.Beats : Math.Min(note.Beats, ring / 2 * clip.Score.Tempo / 60));
        }
    }
}
