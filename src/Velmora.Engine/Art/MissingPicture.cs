using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// Stands in for a picture that doesn't exist: a checkered tile in colours that no other picture has.
/// </summary>
static class MissingPicture
{
    const int Size = 32;
    const int Square = 8;

    static readonly Sheet sheet = new(Size, Size, Paint);

    public static Picture Named(string name) =>
        new()
        {
            Name = name,
            Sheet = sheet,
            Source = new PixelArea(0, 0, Size, Size),
            Size = new(Size, Size),
            Pivot = new(Size / 2, Size),
        };

    static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var light = (i / Size / Square + i % Size / Square) % 2 == 0 ? (byte)0 : byte.MaxValue;
            pixels[i * 4] = light;
            pixels[i * 4 + 2] = light;
            pixels[i * 4 + 3] = byte.MaxValue;
        }
        return pixels;
    }
}
