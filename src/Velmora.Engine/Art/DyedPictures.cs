using System.Runtime.InteropServices;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// A subject's pictures in other colours, painted on a sheet of their own. Use it for floors and anything else that
/// fills much of the window: a row of <see cref="Palettes"/> costs nothing to make, but slows down every drawn pixel.
/// </summary>
public sealed class DyedPictures
{
    readonly Dictionary<string, (Picture Drawn, int Top)> places = [];

    /// <summary>The new colours, indexed by the red value of the drawn colour.</summary>
    readonly Color?[] newColors = new Color?[256];

    /// <summary>
    /// The new colours as finished opaque pixels, since most pixels are opaque; 0 keeps the drawn colour.
    /// </summary>
    readonly uint[] opaquePixels = new uint[256];
    readonly Sheet sheet;

    internal DyedPictures(Subject subject, IEnumerable<ColorPair> pairs)
    {
        foreach (var (from, to) in pairs)
            if (subject.RedOf(from) is { } share && (int)MathF.Round(share * 255) is var red)
            {
                newColors[red] = to;
                opaquePixels[red] = PixelOf(to);
            }
        // The pictures lie on the new sheet one below the other.
        var width = 0;
        var height = 0;
        foreach (var picture in subject.Pictures.Values)
        {
            places[picture.Name] = (picture, height);
            width = Math.Max(width, picture.Source.Width);
            height += picture.Source.Height;
        }
        sheet = new Sheet(width, height, () => Paint(width, height));
    }

    /// <param name="picture">One of the subject's pictures, or a piece of one.</param>
    public Picture Of(Picture picture)
    {
        var (drawn, top) = places[picture.Name];
        var source = picture.Source;
        return new()
        {
            Name = picture.Name,
            Sheet = sheet,
            Source = source with { X = source.X - drawn.Source.X, Y = source.Y - drawn.Source.Y + top },
            Size = picture.Size,
            Pivot = picture.Pivot,
            Trim = picture.Trim,
            Slice = picture.Slice,
        };
    }

    byte[] Paint(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        foreach (var (drawn, top) in places.Values)
            for (var row = 0; row < drawn.Source.Height; row++)
            {
                var line = pixels.AsSpan((top + row) * width * 4, drawn.Source.Width * 4);
                drawn.Sheet.Row(drawn.Source, row).CopyTo(line);
                foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(line))
                    Dye(ref pixel);
            }
        return pixels;
    }

    void Dye(ref uint pixel)
    {
        var red = pixel & byte.MaxValue;
        var opacity = pixel >> 24;
        if (opacity == byte.MaxValue)
            pixel = opaquePixels[red] is not 0 and var other ? other : pixel;
        else if (opacity > 0 && newColors[(red * 255 + opacity / 2) / opacity] is { } color)
            pixel = PixelOf(color.WithAlpha(opacity / 255f));
    }

    static uint PixelOf(Color color)
    {
        var pixel = 0u;
        color.WriteTo(MemoryMarshal.AsBytes(new Span<uint>(ref pixel)));
        return pixel;
    }
}
