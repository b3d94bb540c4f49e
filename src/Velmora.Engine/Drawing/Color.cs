using System.Globalization;

namespace Velmora.Engine.Drawing;

/// <summary>Red, green, blue and opacity from 0 to 1. Opacity is not multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>From "#rrggbb" or "#rrggbbaa".</summary>
    public static Color Parse(string hex)
    {
        var digits = hex.TrimStart('#');
        return new Color(Byte(0), Byte(2), Byte(4), digits.Length > 6 ? Byte(6) : 1);

        float Byte(int at) =>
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
    public void Multiplied(Span<byte> pixel)
    {
        pixel[0] = Byte(R * A);
        pixel[1] = Byte(G * A);
        pixel[2] = Byte(B * A);
        pixel[3] = Byte(A);

        static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }
}
