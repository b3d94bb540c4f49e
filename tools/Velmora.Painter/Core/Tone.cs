namespace Velmora.Painter.Core;

/// <summary>One colour of the palette. Step: 0 line, 1 shade, 2 base, 3 light, 4 shine.</summary>
public readonly record struct Tone(Ramp Ramp, int Step)
{
    public static implicit operator Tone((Ramp Ramp, int Step) tone) => new(tone.Ramp, tone.Step);
}
