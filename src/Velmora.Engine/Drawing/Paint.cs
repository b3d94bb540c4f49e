using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing;

/// <summary>A <see cref="Look"/> packed into eight bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct Paint
{
    /// <summary>The quad has one colour, and needs no sheet.</summary>
    public const byte Solid = 1;

    /// <summary>The quad hides everything behind it.</summary>
    public const byte Opaque = 2;

    /// <summary>The quad keeps its colours in the dark.</summary>
    public const byte Unlit = 4;

    readonly byte red;
    readonly byte green;
    readonly byte blue;
    readonly byte opacity;
    readonly byte flash;
    readonly byte palette;
    readonly byte furtherPalettes;
    readonly byte flags;

    public Paint(in Look look, byte flags = 0)
    {
        var alpha = look.Tint.A;
        red = Color.ToByte(look.Tint.R * alpha);
        green = Color.ToByte(look.Tint.G * alpha);
        blue = Color.ToByte(look.Tint.B * alpha);
        // Colours without opacity are added to the background, which makes the picture glow.
        opacity = look.Glow ? (byte)0 : Color.ToByte(alpha);
        flash = Color.ToByte(look.Flash);
        palette = (byte)look.Palette;
        furtherPalettes = (byte)(look.Palette >> 8);
        if (opacity < byte.MaxValue)
            flags &= byte.MaxValue - Opaque;
        // A glowing picture is a light itself, so darkness doesn't affect it.
        this.flags = (byte)(flags | (look.Unlit || look.Glow ? Unlit : 0));
    }

    /// <summary>The colour and opacity with which the picture is multiplied.</summary>
    public (byte Red, byte Green, byte Blue, byte Opacity) Tint => (red, green, blue, opacity);

    /// <summary>How white the picture flashes.</summary>
    public byte Flash => flash;

    /// <summary>The row of <see cref="Palettes"/> that replaces the picture's colours.</summary>
    public int Palette => palette | furtherPalettes << 8;

    /// <summary>Whether the picture keeps its colours in the dark.</summary>
    public bool KeepsColors => (flags & Unlit) != 0;

    /// <summary>Whether the picture is only tinted, so that the simplest shader can draw it.</summary>
    public bool IsPlain => (flash | palette | furtherPalettes | (flags & Solid)) == 0;

    /// <summary>Whether the quad hides everything behind it.</summary>
    public bool IsOpaque => (flags & Opaque) != 0;

    public bool IsInvisible => (red | green | blue | opacity) == 0;
}
