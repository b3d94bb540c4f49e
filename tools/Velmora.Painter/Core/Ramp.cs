namespace Velmora.Painter.Core;

/// <summary>A material: five steps of one colour, from its line to its shine. The colours stand in palette.gpl.</summary>
public enum Ramp
{
    None = -1,
    Meadow,
    Leaf,
    Pine,
    Path,
    Soil,
    Wood,
    Stone,
    Steel,
    Gold,
    Berry,
    Ember,
    Sky,
    Water,
    Violet,
    Petal,
    Cream,
    SkinFair,
    SkinAmber,
    SkinUmber,
    Chestnut,
    Straw,
    FeltButter,
    FeltMint,
    FeltRose,
    FeltLilac,
    FeltSky,
    FeltLeaf,
    Stage,
    HallWine,
    HallMoss,
    HallTeal,
    HallViolet,
    HallRust,
    Ink,
    Plum,
    White,
}

/// <summary>One colour of the palette. Step: 0 line, 1 shade, 2 base, 3 light, 4 shine.</summary>
public readonly record struct Tone(Ramp Ramp, int Step)
{
    public static implicit operator Tone((Ramp Ramp, int Step) tone) => new(tone.Ramp, tone.Step);
}
