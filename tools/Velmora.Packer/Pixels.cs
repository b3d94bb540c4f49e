using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Packer;

/// <summary>
/// A picture with one number per pixel: opacity, blue, green and red from the highest byte to the lowest.
/// </summary>
public sealed class Pixels(int width, int height)
{
    /// <summary>The bits of a colour that hold its blue, green and red, but not its opacity.</summary>
    const uint WithoutOpacity = 0xffffff;

    readonly uint[] colors = new uint[width * height];

    public int Width => width;
    public int Height => height;
    public ref uint this[int x, int y] => ref colors[y * width + x];

    public static bool IsSeen(uint color) => color >> 24 != 0;

    public static Pixels Read(string file)
    {
        using var codec = SKCodec.Create(file) ?? throw new FormatException($"{file} isn't a picture.");
        var pixels = new Pixels(codec.Info.Width, codec.Info.Height);
        if (codec.GetPixels(pixels.Info, out var bytes) != SKCodecResult.Success)
            throw new FormatException($"{file} is damaged.");
        bytes.CopyTo(pixels.Bytes);
        return pixels;
    }

    /// <summary>Writes the picture in the format in which the game reads its pages.</summary>
    public void Write(Stream file) => PackedPage.Write(file, Array.ConvertAll(colors, Multiplied));

    /// <summary>Copies a part of the picture.</summary>
    public Pixels Cut(PixelArea area)
    {
        var part = new Pixels(area.Width, area.Height);
        for (var y = 0; y < area.Height; y++)
        for (var x = 0; x < area.Width; x++)
            part[x, y] = this[area.X + x, area.Y + y];
        return part;
    }

    public void Paste(Pixels other, int left, int top)
    {
        for (var y = 0; y < other.Height; y++)
            other.colors.AsSpan(y * other.Width, other.Width).CopyTo(colors.AsSpan((top + y) * width + left));
    }

    /// <summary>The smallest rectangle that holds all visible pixels; a single pixel if none is visible.</summary>
    public PixelArea VisibleArea()
    {
        var left = width;
        var top = height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            if (IsSeen(this[x, y]))
            {
                left = Math.Min(left, x);
                top = Math.Min(top, y);
                right = Math.Max(right, x + 1);
                bottom = Math.Max(bottom, y + 1);
            }
        return right == 0 ? new PixelArea(0, 0, 1, 1) : new PixelArea(left, top, right - left, bottom - top);
    }

    /// <summary>The distinct colours of all visible pixels, without their opacity.</summary>
    public IEnumerable<uint> Colors() => colors.Where(IsSeen).Select(color => color & WithoutOpacity).Distinct();

    /// <summary>How many pixels have one of these colours.</summary>
    public int Count(IReadOnlySet<uint> wanted) =>
        colors.Count(color => IsSeen(color) && wanted.Contains(color & WithoutOpacity));

    /// <summary>Gives each colour the red value that the table says.</summary>
    public void ReplaceReds(IReadOnlyDictionary<uint, byte> reds)
    {
        foreach (ref var color in colors.AsSpan())
            if (IsSeen(color))
                color = color & 0xffffff00 | reds[color & WithoutOpacity];
    }

    /// <summary>A hash that is equal for equal pictures.</summary>
    public string Fingerprint() => $"{width} {Convert.ToHexString(SHA256.HashData(Bytes))}";

    /// <summary>Multiplies the red, green and blue of a colour by its opacity.</summary>
    static uint Multiplied(uint color)
    {
        var opacity = color >> 24;
        return opacity << 24 | Channel(16) << 16 | Channel(8) << 8 | Channel(0);

        uint Channel(int shift) => ((color >> shift & 255) * opacity + 127) / 255;
    }

    Span<byte> Bytes => MemoryMarshal.AsBytes(colors.AsSpan());

    SKImageInfo Info => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
