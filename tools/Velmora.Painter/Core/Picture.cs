using System.IO;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmora.Painter.Core;

/// <summary>A finished picture.</summary>
public sealed class Picture
{
    readonly Rgba[] pixels;

    public Picture(int width, int height)
    {
        Width = width;
        Height = height;
        pixels = new Rgba[width * height];
    }

    public Picture(int width, int height, Func<int, int, Rgba> colour)
        : this(width, height)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            pixels[y * width + x] = colour(x, y);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// The point by which the game places the picture. Pictures without one, such as tiles and icons, are placed by
    /// their middle and keep their empty rim.
    /// </summary>
    public (double X, double Y)? Pivot { get; init; }

    /// <summary>The margins left, top, right and bottom that keep their size when the game stretches it.</summary>
    public (int Left, int Top, int Right, int Bottom)? Slice { get; init; }

    /// <summary>All pixels, row by row.</summary>
    public IReadOnlyList<Rgba> Pixels => pixels;

    public Rgba this[int x, int y]
    {
        get => pixels[y * Width + x];
        set => pixels[y * Width + x] = value;
    }

    public Picture At(double x, double y) => new(Width, Height, (i, j) => this[i, j]) { Pivot = (x, y), Slice = Slice };

    /// <summary>
    /// Places a thing that lies flat on a cell by its middle. Its pivot is 12 pixels lower, where the feet of whoever
    /// stands on it are.
    /// </summary>
    public Picture LyingAt(double x, double y) => At(x, y + 12);

    public Picture Sliced(int left, int top, int right, int bottom) =>
        new(Width, Height, (x, y) => this[x, y]) { Pivot = Pivot, Slice = (left, top, right, bottom) };

    public bool LooksLike(Picture other) =>
        Width == other.Width && Height == other.Height && pixels.AsSpan().SequenceEqual(other.pixels);

    // ---- cutting and turning

    /// <summary>The part from left, top to right, bottom; what lies beyond the picture is empty.</summary>
    public Picture Crop(int left, int top, int right, int bottom) =>
        new(
            right - left,
            bottom - top,
            (x, y) =>
            {
                var (i, j) = (x + left, y + top);
                return i >= 0 && i < Width && j >= 0 && j < Height ? this[i, j] : Rgba.Clear;
            }
        )
        {
            Pivot = Pivot is { } pivot ? (pivot.X - left, pivot.Y - top) : null,
        };

    /// <summary>The picture without its empty rim.</summary>
    public Picture Trimmed()
    {
        var (left, top, right, bottom) = Bounds();
        return Crop(left, top, right, bottom);
    }

    /// <summary>The smallest box that holds all pixels; one pixel for an empty picture.</summary>
    public (int Left, int Top, int Right, int Bottom) Bounds()
    {
        var (left, top, right, bottom) = (Width, Height, 0, 0);
        for (var y = 0; y < Height; y++)
        for (var x = 0; x < Width; x++)
        {
            if (this[x, y].A == 0)
                continue;
            left = Min(left, x);
            top = Min(top, y);
            right = Max(right, x + 1);
            bottom = Max(bottom, y + 1);
        }
        return right == 0 ? (0, 0, 1, 1) : (left, top, right, bottom);
    }

    public Picture Flipped() =>
        new(Width, Height, (x, y) => this[Width - 1 - x, y])
        {
            Pivot = Pivot is { } pivot ? (Width - pivot.X, pivot.Y) : null,
        };

    /// <summary>Turned to the left by a quarter of a circle.</summary>
    public Picture QuarterTurned() => new(Height, Width, (x, y) => this[Width - 1 - y, x]);

    // ---- colours

    /// <summary>
    /// The same picture with replaced ramps: (Leaf, Pine), or additionally one step lighter: (Leaf, Pine, 1)
    /// </summary>
    public Picture Swapped(params (Ramp From, Ramp To, int Lighter)[] ramps) =>
        new(
            Width,
            Height,
            (x, y) =>
            {
                var old = this[x, y];
                if (old.A == 0)
                    return old;
                for (var i = ramps.Length - 1; i >= 0; i--)
                for (var step = Palette.Steps - 1; step >= 0; step--)
                    if (Colour(ramps[i].From, step, old.A) == old)
                        return Colour(ramps[i].To, Clamp(step + ramps[i].Lighter, Line, Shine), old.A);
                return old;
            }
        )
        {
            Pivot = Pivot,
        };

    public Picture Swapped(params (Ramp From, Ramp To)[] ramps) =>
        Swapped([.. ramps.Select(ramp => (ramp.From, ramp.To, 0))]);

    // ---- putting together

    /// <summary>
    /// Lays pictures of the same size over each other, from back to front. The pivot is that of the first.
    /// </summary>
    public static Picture Layered(params Picture[] pictures)
    {
        var picture = pictures[0].Crop(0, 0, pictures[0].Width, pictures[0].Height);
        foreach (var layer in pictures.Skip(1))
            picture.Add(layer, 0, 0);
        return picture;
    }

    /// <summary>Lays a picture over this one, with its upper left pixel at x, y.</summary>
    public void Add(Picture picture, int x, int y)
    {
        for (var j = Max(0, -y); j < Min(picture.Height, Height - y); j++)
        for (var i = Max(0, -x); i < Min(picture.Width, Width - x); i++)
            this[x + i, y + j] = Over(picture[i, j], this[x + i, y + j]);
    }

    static Rgba Over(Rgba front, Rgba back)
    {
        if (front.A == 255 || back.A == 0)
            return front.A == 0 ? back : front;
        if (front.A == 0)
            return back;

        var mine = front.A * 255;
        var rest = back.A * (255 - front.A);
        byte Mix(byte a, byte b) => (byte)((a * mine + b * rest + (mine + rest) / 2) / (mine + rest));
        return new(Mix(front.R, back.R), Mix(front.G, back.G), Mix(front.B, back.B), (byte)((mine + rest + 127) / 255));
    }

    /// <summary>An oval of light that fades in rings from its middle to its rim.</summary>
    /// <param name="rings">
    /// The rings from the inner to the outer one. A ring that ends at 1 touches the picture's rim.
    /// </param>
    public static Picture Glow(int width, int height, params (double End, Rgba Colour)[] rings) =>
        new(
            width,
            height,
            (x, y) =>
            {
                var reach = Hypot((x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1);
                return rings.FirstOrDefault(ring => reach < ring.End).Colour;
            }
        );

    /// <summary>An oval shadow on the ground.</summary>
    public static Picture Shadow(int width, int height, double cx, double cy, double rx, double ry = 4) =>
        new(
            width,
            height,
            (x, y) =>
            {
                var (u, v) = ((x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry);
                return (u * u + v * v) switch
                {
                    < 0.55 => GroundShadow.Middle,
                    < 1 => GroundShadow.Rim,
                    _ => Rgba.Clear,
                };
            }
        );

    // ---- files

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(
            new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
            MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray()
        );
        using var pixmap = image.PeekPixels();
        using var png = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
        return png.ToArray();
    }

    public static Picture FromPng(string path)
    {
        using var codec = SKCodec.Create(path) ?? throw new InvalidDataException($"{path} is no picture.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        if (codec.GetPixels(info, out var bytes) != SKCodecResult.Success)
            throw new InvalidDataException($"{path} is damaged.");
        var read = MemoryMarshal.Cast<byte, Rgba>(bytes);
        var picture = new Picture(info.Width, info.Height);
        read.CopyTo(picture.pixels);
        return picture;
    }
}
