namespace Velmora.Painter.Core;

/// <summary>One colour of the palette.</summary>
/// <param name="Step">
/// One of the ramp's five steps, from <see cref="Palette.Line"/> to <see cref="Palette.Shine"/>.
/// </param>
public readonly record struct Tone(Ramp Ramp, int Step)
{
    public static implicit operator Tone((Ramp Ramp, int Step) tone) => new(tone.Ramp, tone.Step);
}
