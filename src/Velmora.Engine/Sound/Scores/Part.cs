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
