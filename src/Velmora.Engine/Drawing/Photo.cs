using System.Numerics;
using SkiaSharp;

namespace Velmora.Engine.Drawing;

/// <summary>Pictures from outside the game, such as photos of players, scaled and cut to a small circle.</summary>
public static class Photo
{
    const int MostPixels = 1 << 20;

    /// <summary>Reads a picture file; null if it isn't a picture, or is too large.</summary>
    public static Picture? Read(byte[] file, int diameter)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is null || (long)codec.Info.Width * codec.Info.Height is <= 0 or > MostPixels)
            return null;
        using var whole = SKBitmap.Decode(codec);
        if (whole is null)
            return null;

        // The largest square in the middle of the picture.
        var side = Math.Min(whole.Width, whole.Height);
        var middle = SKRect.Create((whole.Width - side) / 2f, (whole.Height - side) / 2f, side, side);
        var info = new SKImageInfo(diameter, diameter, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var small = new SKBitmap(info);
        using (var canvas = new SKCanvas(small))
        using (var paint = new SKPaint { FilterQuality = SKFilterQuality.High })
            canvas.DrawBitmap(whole, middle, SKRect.Create(diameter, diameter), paint);

        var pixels = small.Bytes;
        for (var y = 0; y < diameter; y++)
        for (var x = 0; x < diameter; x++)
            if (Vector2.Distance(new(x, y), new((diameter - 1) / 2f)) > diameter / 2f)
                pixels.AsSpan((y * diameter + x) * 4, 4).Clear();
        return new Picture
        {
            Name = "photo",
            Sheet = new Sheet(diameter, diameter, () => pixels),
            Source = new(0, 0, diameter, diameter),
            Size = new(diameter),
            Pivot = new(diameter / 2f),
        };
    }
}
