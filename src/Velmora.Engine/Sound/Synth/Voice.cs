using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// One sounding note. It adds itself to a buffer until it has died away; then the object can play another note.
/// </summary>
sealed class Voice
{
    /// <summary>
    /// The number of samples between two changes of vibrato and filter. The steps are too small to hear.
    /// </summary>
    const int StepSamples = 32;
    const float Silence = 0.0003f;

    // How often vibrato and tremolo swing in a second.
    const double VibratoHertz = 5.2;
    const double TremoloHertz = 4.5;

    /// <summary>Seconds after which vibrato sets in.</summary>
    const double VibratoDelay = 0.15;

    /// <summary>The share of its full depth that vibrato gains in a second.</summary>
    const double VibratoGrowth = 4;

    /// <summary>Seconds in which a note that starts too low has come close to its pitch.</summary>
    const double ScoopSeconds = 0.025;

    /// <summary>The highest frequency that the low-pass filter is set to, in Hz.</summary>
    const double HighestCut = 12000;

    const double CentsPerOctave = 1200;

    readonly float[] oscillation = new float[StepSamples];
    Instrument sound = null!;
    double hertz;

    /// <summary>Samples until the note starts.</summary>
    int wait;

    /// <summary>Samples since the note started.</summary>
    int age;

    /// <summary>The note's length in samples; after it the release begins.</summary>
    int length;

    /// <summary>How hard the note is played; 1 is normal.</summary>
    float strength;

    /// <summary>The loudness that rises to 1 during the attack and falls during the release.</summary>
    float level;

    /// <summary>How much the level rises with each sample.</summary>
    float attack;

    /// <summary>The factor by which the level falls with each sample of the release.</summary>
    float release;

    /// <summary>The loudness that a struck or plucked note has left: 1 at its start.</summary>
    float ringLoudness;

    /// <summary>The factor by which a struck note fades with each sample; 1 for held notes.</summary>
    float ringFall;

    /// <summary>The loudness that the tremolo varies.</summary>
    float loudness;

    /// <summary>The depth of the FM modulation.</summary>
    float modulationDepth;

    /// <summary>The factor by which the FM modulation fades with each sample.</summary>
    float modulationFall;

    /// <summary>How much the low-pass filter lets through, up to 1 for everything.</summary>
    float filterOpening;

    /// <summary>The output of the filter's first stage.</summary>
    float firstFiltered;

    /// <summary>The output of the filter's second stage.</summary>
    float secondFiltered;

    // The oscillators, as in Waves: how far each is in its cycle, and how far it moves with each sample.
    uint phase;
    uint secondPhase;
    uint modulator;
    uint step;
    uint secondStep;
    uint modulatorStep;
    Hiss hiss;

    float[] drum = [];

    readonly PluckedString pluckedString = new();

    public Part? Part { get; private set; }
    public bool IsDone { get; private set; }

    /// <summary>Whether the note can't be heard any more.</summary>
    bool HasDiedAway => ringLoudness < Silence || age > length && level * ringLoudness < Silence;

    /// <summary>Starts a note after this many samples.</summary>
    public void Strike(in Note note, int wait)
    {
        Part = note.Part;
        var pitch = note.Part.Instrument.IsDrums ? 0 : Pitches.Hertz(note.Pitch);
        Strike(note.Part.Instrument, pitch, note.Length, note.Strength, wait);
        if (note.Part.Instrument.IsDrums)
            drum = Drums.Samples(note.Drum);
    }

    public void Strike(Instrument sound, double hertz, int length, float strength = 1, int wait = 0)
    {
        this.sound = sound;
        this.hertz = hertz;
        this.length = length;
        this.strength = strength;
        this.wait = wait;
        IsDone = false;
        age = 0;
        level = 0;
        ringLoudness = 1;
        loudness = 1;
        filterOpening = 1;
        firstFiltered = 0;
        secondFiltered = 0;
        phase = 0;
        secondPhase = 0;
        modulator = 0;
        if (sound.IsDrums)
            return;

        hiss = new Hiss((uint)(hertz * 977) | 1);
        attack = (float)(1 / Math.Max(1, sound.Attack * Band.Rate));
        release = FallPerSample(sound.Release);
        // High notes fade sooner, as on every struck or plucked instrument.
        ringFall = sound.Ring == 0 ? 1 : FallPerSample(sound.Ring * Math.Clamp(Math.Pow(440 / hertz, 0.4), 0.5, 1.6));
        modulationDepth = (float)(sound.Index * (0.7 + 0.3 * strength) / Math.Tau);
        modulationFall = sound.IndexRing == 0 ? 1 : FallPerSample(sound.IndexRing * 2);
        if (sound.Wave == Wave.Pluck)
            pluckedString.Pluck(hertz, ref hiss);
    }

    public void AddTo(Span<float> output)
    {
        if (wait >= output.Length)
        {
            wait -= output.Length;
            return;
        }
        output = output[wait..];
        wait = 0;

        if (sound.IsDrums)
        {
            AddDrumTo(output);
            return;
        }
        while (output.Length > 0)
        {
            if (age % StepSamples == 0)
            {
                IsDone = HasDiedAway;
                if (IsDone)
                    return;
                Steer();
            }
            var count = Math.Min(output.Length, StepSamples - age % StepSamples);
            var portion = oscillation.AsSpan(0, count);
            Oscillate(portion);
            Shape(portion, output);
            output = output[count..];
            age += count;
        }
    }

    void AddDrumTo(Span<float> output)
    {
        var count = Math.Min(output.Length, drum.Length - age);
        var loud = strength * strength;
        for (var i = 0; i < count; i++)
            output[i] += drum[age + i] * loud;
        age += count;
        IsDone = age == drum.Length;
    }

    /// <summary>Updates everything that changes slowly, such as vibrato and filter.</summary>
    void Steer()
    {
        var time = (double)age / Band.Rate;
        var bend = 0.0;
        if (sound.VibratoCents > 0) // Vibrato sets in only while a note is held.
            bend +=
                sound.VibratoCents
                * Math.Clamp((time - VibratoDelay) * VibratoGrowth, 0, 1)
                * Math.Sin(Math.Tau * VibratoHertz * time);
        if (sound.ScoopCents > 0)
            bend -= sound.ScoopCents * Math.Exp(-time / ScoopSeconds);
        if (sound.Tremolo > 0)
            loudness = (float)(1 - sound.Tremolo * (0.5 - 0.5 * Math.Cos(Math.Tau * TremoloHertz * time)));

        // The two oscillators are tuned slightly below and above the note.
        var pitch = hertz * Math.Pow(2, bend / CentsPerOctave);
        step = Waves.Step(pitch * Math.Pow(2, -sound.DetuneCents / (2 * CentsPerOctave)));
        secondStep = Waves.Step(pitch * Math.Pow(2, sound.DetuneCents / (2 * CentsPerOctave)));
        modulatorStep = Waves.Step(pitch * sound.Ratio);

        var edge = sound.CutPerNote > 0 ? sound.CutPerNote * hertz : sound.Cut;
        if (edge > 0)
        {
            var open = sound.OpensFrom + (1 - sound.OpensFrom) * (1 - Math.Exp(-time / sound.OpensIn));
            var height = Math.Min(edge * open * (0.8 + 0.2 * strength), HighestCut);
            filterOpening = (float)(1 - Math.Exp(-Math.Tau * height / Band.Rate));
        }
    }

    void Oscillate(Span<float> output)
    {
        switch (sound.Wave)
        {
            case Wave.Sine:
                float second = (float)sound.Partial2;
                float third = (float)sound.Partial3;
                foreach (ref var value in output)
                {
                    phase += step;
                    value = Waves.Sine(phase) + second * Waves.Sine(phase * 2) + third * Waves.Sine(phase * 3);
                }
                break;
            case Wave.Triangle:
                var octave = (float)sound.Partial2;
                foreach (ref var value in output)
                {
                    phase += step;
                    value = Waves.Triangle(phase) + octave * Waves.Sine(phase * 2);
                }
                break;
            case Wave.Fm:
                foreach (ref var value in output)
                {
                    phase += step;
                    modulator += modulatorStep;
                    value = Waves.Sine(phase + Waves.Shift(modulationDepth * Waves.Sine(modulator)));
                    modulationDepth *= modulationFall;
                }
                break;
            case Wave.Saw:
                foreach (ref var value in output)
                {
                    phase += step;
                    secondPhase += secondStep;
                    value = 0.6f * (Waves.Saw(phase, step) + Waves.Saw(secondPhase, secondStep));
                }
                break;
            case Wave.Pulse:
                var width = Waves.Shift((float)sound.PulseWidth);
                if (sound.DetuneCents > 0)
                    foreach (ref var value in output)
                    {
                        phase += step;
                        secondPhase += secondStep;
                        value = 0.6f * (Waves.Pulse(phase, step, width) + Waves.Pulse(secondPhase, secondStep, width));
                    }
                else
                    foreach (ref var value in output)
                    {
                        phase += step;
                        value = Waves.Pulse(phase, step, width);
                    }
                break;
            case Wave.Pluck:
                pluckedString.Play(output);
                return;
        }

        var breath = (float)sound.Breath;
        foreach (ref var value in output)
            value = 0.5f * (breath == 0 ? value : value + breath * hiss.Next());
    }

    /// <summary>Applies the filter and the loudness.</summary>
    void Shape(ReadOnlySpan<float> input, Span<float> output)
    {
        var height = strength * loudness;
        for (var i = 0; i < input.Length; i++)
        {
            var value = input[i];
            if (filterOpening < 1)
            {
                firstFiltered += filterOpening * (value - firstFiltered);
                secondFiltered += filterOpening * (firstFiltered - secondFiltered);
                value = secondFiltered;
            }
            level = age + i < length ? Math.Min(1, level + attack) : level * release;
            ringLoudness *= ringFall;
            output[i] += value * level * ringLoudness * height;
        }
    }

    /// <summary>The factor by which a sound fades with each sample, if it falls by 60 dB in this time.</summary>
    static float FallPerSample(double seconds) => (float)Math.Pow(0.001, 1 / (seconds * Band.Rate));
}
