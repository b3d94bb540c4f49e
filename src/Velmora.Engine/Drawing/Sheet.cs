namespace Velmora.Engine.Drawing;

/// <summary>
/// A large picture in memory that holds many pictures. The renderer uploads it when it is first drawn, and again when
/// <see cref="Version"/> has changed, so the game itself never touches a graphics card.
/// </summary>
public sealed class Sheet(int width, int height, Func<byte[]> load)
{
    /// <summary>The changed areas of the last versions. Whoever has missed more gets the whole sheet.</summary>
    readonly PixelArea[] changes = new PixelArea[16];
    readonly Lock loading = new();
    volatile byte[]? pixels;

    /// <summary>An empty sheet to be painted at run time.</summary>
    public Sheet(int width, int height)
        : this(width, height, () => new byte[width * height * 4]) { }

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>
    /// Rows from the top with four bytes per pixel: red, green, blue and opacity. Colours are multiplied by opacity.
    /// </summary>
    public byte[] Pixels => pixels ?? Load();

    /// <summary>Grows with every call of <see cref="MarkChanged()"/>.</summary>
    public int Version { get; private set; }

    internal bool IsLoaded => pixels is not null;

    /// <summary>Reports that any of the pixels may have changed.</summary>
    public void MarkChanged() => MarkChanged(new PixelArea(0, 0, Width, Height));

    /// <summary>Reports that only the pixels in this area have changed.</summary>
    public void MarkChanged(PixelArea area) => changes[++Version % changes.Length] = area;

    /// <summary>Returns the area that has changed since an earlier version.</summary>
    internal PixelArea ChangedSince(int version)
    {
        if (Version - version > changes.Length)
            return new PixelArea(0, 0, Width, Height);
        var changed = changes[Version % changes.Length];
        for (var i = version + 1; i < Version; i++)
            changed = changed.With(changes[i % changes.Length]);
        return changed;
    }

    /// <summary>Returns the bytes of one row of an area.</summary>
    internal Span<byte> Row(PixelArea area, int row) =>
        Pixels.AsSpan(((area.Y + row) * Width + area.X) * 4, area.Width * 4);

    /// <summary>Loads the pixels once; other threads wait for the first.</summary>
    byte[] Load()
    {
        lock (loading)
            return pixels ??= load();
    }
}
