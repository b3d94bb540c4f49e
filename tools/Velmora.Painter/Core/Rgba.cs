namespace Velmora.Painter.Core;

/// <summary>A colour as files and screens know it; its opacity A goes from 0, clear, to 255.</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Rgba Clear = default;
}
