using System.Globalization;

namespace Velmora.Engine.Drawing;

/// <summary>Red, green, blue and opacity from 0 to 1. Opacity is not multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);

    /// <summary>Invisible white, so that a colour that fades in from here never passes through grey.</summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>From "#rrggbb" or "#rrggbbaa".</summary>
    public static Color Parse(string hex)
    {
        var digits = hex.TrimStart('#');
        return new Color(Channel(0), Channel(2), Channel(4), digits.Length > 6 ? Channel(6) : 1);

        float Channel(int at) =>
            int.Parse(digits.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float share) =>
        new(
            float.Lerp(from.R, to.R, share),
            float.Lerp(from.G, to.G, share),
            float.Lerp(from.B, to.B, share),
            float.Lerp(from.A, to.A, share)
        );

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Writes the colour as four bytes in the format of sheets: colours multiplied by opacity.</summary>
    public void WriteTo(Span<byte> pixel)
    {
        pixel[0] = ToByte(R * A);
        pixel[1] = ToByte(G * A);
        pixel[2] = ToByte(B * A);
        pixel[3] = ToByte(A);
    }

    /// <summary>Converts a share from 0 to 1 to the numbers of pixels, from 0 to 255.</summary>
    internal static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
