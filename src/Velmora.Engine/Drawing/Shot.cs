using SkiaSharp;

namespace Velmora.Engine.Drawing;

/// <summary>
/// A finished picture in memory: rows from the top, four bytes per pixel, colours multiplied by opacity.
/// </summary>
public sealed record Shot(int Width, int Height, byte[] Pixels)
{
    /// <summary>Red, green, blue and opacity of one pixel, as hexadecimal digits.</summary>
    public string this[int x, int y] => Convert.ToHexStringLower(Pixels, (y * Width + x) * 4, 4);

    /// <summary>Copies the visible pixels of a picture.</summary>
    public static Shot Of(Picture picture)
    {
        var source = picture.Source;
        var pixels = new byte[source.Width * source.Height * 4];
        for (var row = 0; row < source.Height; row++)
            picture.Sheet.Row(source, row).CopyTo(pixels.AsSpan(row * source.Width * 4));
        return new Shot(source.Width, source.Height, pixels);
    }

    public static Shot Load(string path)
    {
        using var codec = SKCodec.Create(path, out var result);
        if (codec is null)
            throw new IOException($"{path} can't be read as a picture: {result}.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        result = codec.GetPixels(info, out var pixels);
        if (result != SKCodecResult.Success)
            throw new IOException($"{path} is damaged: {result}.");
        return new Shot(info.Width, info.Height, pixels);
    }

    /// <summary>An empty picture, for games that run without a renderer.</summary>
    public static Shot Blank(Frame frame) =>
        new((int)frame.Size.X, (int)frame.Size.Y, new byte[(int)frame.Size.X * (int)frame.Size.Y * 4]);

    /// <summary>Returns the picture enlarged without blur in the middle of a square, as desktops want icons.</summary>
    public Shot AsIcon(int zoom = 4)
    {
        var side = Math.Max(Width, Height) * zoom;
        var (left, top) = ((side - Width * zoom) / 2, (side - Height * zoom) / 2);
        var pixels = new byte[side * side * 4];
        for (var y = 0; y < Height * zoom; y++)
        for (var x = 0; x < Width * zoom; x++)
            Pixels
                .AsSpan((y / zoom * Width + x / zoom) * 4, 4)
                .CopyTo(pixels.AsSpan(((top + y) * side + left + x) * 4));
        return new Shot(side, side, pixels);
    }

    /// <summary>Returns the picture smoothly scaled to another size.</summary>
    public Shot Resized(int width, int height)
    {
        var resized = new Shot(width, height, new byte[width * height * 4]);
        Lend(from => resized.Lend(to => from.ScalePixels(to, SKFilterQuality.High)));
        return resized;
    }

    /// <summary>Returns a <see cref="Picture"/> that the game can draw.</summary>
    public Picture ToPicture(string name) =>
        new()
        {
            Name = name,
            Sheet = new Sheet(Width, Height, () => Pixels),
            Source = new PixelArea(0, 0, Width, Height),
            Size = new(Width, Height),
            Pivot = new(Width / 2f, Height / 2f),
        };

    public void Save(string path)
    {
        using var stream = File.Create(path);
        Write(stream);
    }

    /// <summary>Returns the picture as a PNG file.</summary>
    public byte[] Pack()
    {
        using var packed = new MemoryStream();
        Write(packed);
        return packed.ToArray();
    }

    /// <summary>Returns the picture as a PNG file, packed on another thread.</summary>
    public async Task<byte[]> PackAsync()
    {
        await GameThread.Leave();
        return Pack();
    }

    /// <summary>Saves the picture as a PNG file on another thread.</summary>
    /// <param name="file">The file's path; null if there is no place for it, which saves nothing.</param>
    public async Task SaveAsync(string? file)
    {
        await GameThread.Leave();
        if (file is null)
            return;
        await using var stream = File.Create(file);
        Write(stream);
    }

    /// <summary>Writes the picture as PNG.</summary>
    public void Write(Stream stream)
    {
        using var png = Lend(static pixels => pixels.Encode(SKEncodedImageFormat.Png, 100));
        png.SaveTo(stream);
    }

    /// <summary>Lets the image library work directly on these pixels, without a copy.</summary>
    unsafe T Lend<T>(Func<SKPixmap, T> work)
    {
        fixed (byte* first = Pixels)
        {
            using var pixels = new SKPixmap(new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first);
            return work(pixels);
        }
    }
}
