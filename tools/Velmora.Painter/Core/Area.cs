namespace Velmora.Painter.Core;

/// <summary>A set of pixels. Areas of the same size are combined with &amp;, |, ^ and ~.</summary>
public sealed class Area(int width, int height) : Region
{
    readonly bool[] pixels = new bool[width * height];

    public Area(int width, int height, Func<int, int, bool> inside)
        : this(width, height)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            pixels[y * width + x] = inside(x, y);
    }

    public int Width => width;
    public int Height => height;
    public bool IsEmpty => !pixels.AsSpan().Contains(true);

    /// <summary>Whether a pixel belongs to the area; pixels beyond the rim never do.</summary>
    public bool this[int x, int y]
    {
        get => x >= 0 && x < width && y >= 0 && y < height && pixels[y * width + x];
        set => pixels[y * width + x] = value;
    }

    /// <summary>The pixels of the area, row by row.</summary>
    public IEnumerable<(int X, int Y)> Places
    {
        get
        {
            for (var i = 0; i < pixels.Length; i++)
                if (pixels[i])
                    yield return (i % width, i / width);
        }
    }

    public override Area On(Figure figure) => this;

    public static Area operator &(Area a, Area b) => a.With(b, (x, y) => x & y);

    public static Area operator |(Area a, Area b) => a.With(b, (x, y) => x | y);

    public static Area operator ^(Area a, Area b) => a.With(b, (x, y) => x ^ y);

    public static Area operator ~(Area a) => a.With(a, (x, _) => !x);

    /// <summary>The pixels with a neighbour in the area: left, right, above or below.</summary>
    public Area Beside() =>
        new(width, height, (x, y) => this[x - 1, y] || this[x + 1, y] || this[x, y - 1] || this[x, y + 1]);

    /// <summary>The area moved by whole pixels; what comes in from outside is empty.</summary>
    public Area Shifted(int dx, int dy) => new(width, height, (x, y) => this[x - dx, y - dy]);

    /// <summary>
    /// Smooths the outline: every pixel follows the majority among itself and its eight neighbours, which removes
    /// thorns and holes.
    /// </summary>
    public Area Smoothed(int times = 2)
    {
        var smooth = this;
        for (; times > 0; times--)
        {
            var rough = smooth;
            smooth = new(
                width,
                height,
                (x, y) =>
                {
                    var count = 0;
                    for (var j = y - 1; j <= y + 1; j++)
                    for (var i = x - 1; i <= x + 1; i++)
                        // beyond the rim, the pixels at the rim are repeated
                        if (rough[Clamp(i, 0, width - 1), Clamp(j, 0, height - 1)])
                            count++;
                    return count >= 5;
                }
            );
        }
        return smooth;
    }

    Area With(Area other, Func<bool, bool, bool> combine)
    {
        if (other.Width != width || other.Height != height)
            throw new ArgumentException($"{width} x {height} pixels don't fit {other.Width} x {other.Height}.");

        var result = new Area(width, height);
        for (var i = 0; i < pixels.Length; i++)
            result.pixels[i] = combine(pixels[i], other.pixels[i]);
        return result;
    }
}
