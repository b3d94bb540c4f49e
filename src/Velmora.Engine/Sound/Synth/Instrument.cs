namespace Velmora.Engine.Sound.Synth;

public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Pulse,
    Fm,
    Pluck,
    Drums,
}

/// <summary>
/// An instrument of the band. Times are in seconds; a ring time is how long the sound takes to fall by 60 dB.
/// </summary>
public sealed record Instrument(string Name, Wave Wave)
{
    public double Attack { get; init; } = 0.003;

    /// <summary>How long a note rings; 0 keeps its loudness until it ends.</summary>
    public double Ring { get; init; }
    public double Release { get; init; } = 0.15;

    /// <summary>The strength of the second harmonic; <see cref="Partial3"/> is that of the third.</summary>
    public double Partial2 { get; init; }
    public double Partial3 { get; init; }
    public double Breath { get; init; }
    public double PulseWidth { get; init; } = 0.5;

    /// <summary>How far two oscillators are detuned against each other, which makes the sound fuller.</summary>
    public double DetuneCents { get; init; }

    /// <summary>
    /// For FM: the modulator's pitch as a multiple of the note's. <see cref="Index"/> is the depth of the modulation,
    /// <see cref="IndexRing"/> how long that lasts.
    /// </summary>
    public double Ratio { get; init; }
    public double Index { get; init; }
    public double IndexRing { get; init; }

    /// <summary>
    /// The frequency of a low-pass filter in Hz; <see cref="CutPerNote"/> gives it as a multiple of the note's.
    /// </summary>
    public double Cut { get; init; }
    public double CutPerNote { get; init; }

    /// <summary>The low-pass filter of a new note starts at this multiple of its frequency.</summary>
    public double OpensFrom { get; init; } = 1;

    /// <summary>Seconds after which the low-pass filter has done two thirds of the way to its own frequency.</summary>
    public double OpensIn { get; init; } = 0.1;

    public double VibratoCents { get; init; }

    /// <summary>How much too low a note starts before it slides to its pitch.</summary>
    public double ScoopCents { get; init; }
    public double Tremolo { get; init; }

    /// <summary>
    /// How much of the sound goes into the band's common chorus; <see cref="Echo"/> and <see cref="Room"/> likewise.
    /// </summary>
    public double Chorus { get; init; }
    public double Echo { get; init; }
    public double Room { get; init; } = 0.12;

    public bool IsDrums => Wave == Wave.Drums;

    // csharpier-ignore
    static readonly Instrument[] all =
    [
        new("whistle", Wave.Sine) { Attack = 0.03, Release = 0.12, Partial2 = 0.18, Partial3 = 0.04, Breath = 0.07, Cut = 5000, VibratoCents = 14, ScoopCents = 45, Echo = 0.16, Room = 0.2 },
        new("reed", Wave.Pulse) { Attack = 0.035, Release = 0.1, PulseWidth = 0.25, DetuneCents = 7, CutPerNote = 6, VibratoCents = 9, ScoopCents = 25, Chorus = 0.3, Echo = 0.1, Room = 0.18 },
        new("square", Wave.Pulse) { Release = 0.06, CutPerNote = 5, Room = 0.05 },
        new("toypiano", Wave.Fm) { Ring = 0.9, Release = 0.3, Ratio = 3, Index = 1.4, IndexRing = 0.12, Echo = 0.08 },
        new("musicbox", Wave.Fm) { Ring = 2, Release = 1.6, Ratio = 4, Index = 1.1, IndexRing = 0.3, Chorus = 0.2, Echo = 0.2, Room = 0.2 },
        new("marimba", Wave.Fm) { Ring = 0.7, Release = 0.5, Ratio = 4, Index = 0.9, IndexRing = 0.08, Chorus = 0.12, Echo = 0.06 },
        new("vibes", Wave.Fm) { Ring = 2.8, Release = 0.4, Ratio = 4, Index = 0.7, IndexRing = 0.25, Tremolo = 0.2, Chorus = 0.3, Echo = 0.12, Room = 0.2 },
        new("rhodes", Wave.Fm) { Ring = 3, Release = 0.25, Ratio = 1, Index = 1.5, IndexRing = 0.9, Tremolo = 0.22, Chorus = 0.45, Room = 0.15 },
        new("guitar", Wave.Pluck) { Ring = 2.2, Release = 0.3, Cut = 3800, Chorus = 0.3, Room = 0.12 },
        new("harp", Wave.Pluck) { Ring = 3, Release = 1.2, Cut = 3000, Chorus = 0.25, Echo = 0.12, Room = 0.25 },
        new("pizzicato", Wave.Pluck) { Ring = 0.6, Release = 0.3, Cut = 2200, Room = 0.25 },
        new("uprightbass", Wave.Pluck) { Ring = 1.6, Release = 0.15, Cut = 1200, Room = 0.04 },
        new("strings", Wave.Saw) { Attack = 0.12, Release = 0.35, DetuneCents = 9, Cut = 1500, VibratoCents = 6, Chorus = 0.7, Room = 0.3 },
        new("brass", Wave.Saw) { Attack = 0.025, Release = 0.1, DetuneCents = 6, Cut = 3600, OpensFrom = 0.3, OpensIn = 0.07, VibratoCents = 7, ScoopCents = 35, Chorus = 0.3, Echo = 0.06, Room = 0.18 },
        new("organ", Wave.Sine) { Attack = 0.01, Release = 0.08, Partial2 = 0.5, Partial3 = 0.3, VibratoCents = 4, Chorus = 0.5, Room = 0.25 },
        new("roundbass", Wave.Triangle) { Attack = 0.006, Ring = 2.5, Release = 0.08, Cut = 900, Partial2 = 0.5, Room = 0.02 },
        new("tuba", Wave.Triangle) { Attack = 0.025, Release = 0.08, Cut = 700, Partial2 = 0.2, Room = 0.08 },
        new("growl", Wave.Pulse) { Release = 0.05, DetuneCents = 8, Cut = 420, OpensFrom = 4, OpensIn = 0.06, Room = 0.02 },
        new("drums", Wave.Drums) { Room = 0.08 },
    ];

    public static Instrument? Find(string name) => Array.Find(all, instrument => instrument.Name == name);

    internal static string Unknown(string name) =>
        $"no instrument is called \"{name}\".{Likely.Name(name, all.Select(instrument => instrument.Name))}";
}
