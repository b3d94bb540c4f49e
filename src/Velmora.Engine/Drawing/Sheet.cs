namespace Velmora.Engine.Drawing;

/// <summary>
/// A large picture in memory that many pictures lie on. Whoever draws uploads it when it is first needed and again
/// when <see cref="Version"/> has moved on, so the game itself never touches a graphics card.
/// </summary>
public sealed class Sheet(int width, int height, Func<byte[]> load)
{
    readonly PixelArea[] changes = new PixelArea[16];
    readonly Lock loading = new();
    volatile byte[]? pixels;

    /// <summary>An empty sheet to be painted at run time.</summary>
    public Sheet(int width, int height)
        : this(width, height, () => new byte[width * height * 4]) { }

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Rows from the top, four bytes a pixel: red, green, blue, opacity; colours multiplied by opacity.</summary>
    public byte[] Pixels => pixels ?? Load();

    internal bool IsLoaded => pixels is not null;

    /// <summary>Whoever comes second, on whatever thread, waits for the first.</summary>
    byte[] Load()
    {
        lock (loading)
            return pixels ??= load();
    }

    /// <summary>Moves on with every <see cref="MarkChanged()"/>.</summary>
    public int Version { get; private set; }

    /// <summary>Tells that pixels have changed.</summary>
    public void MarkChanged() => MarkChanged(new PixelArea(0, 0, Width, Height));

    /// <summary>Tells that pixels have changed here, and nowhere else.</summary>
    public void MarkChanged(PixelArea area) => changes[++Version % changes.Length] = area;

    /// <summary>What differs from an earlier version.</summary>
    internal PixelArea ChangedSince(int version)
    {
        if (Version - version > changes.Length)
            return new PixelArea(0, 0, Width, Height);
        var changed = changes[Version % changes.Length];
        for (var i = version + 1; i < Version; i++)
            changed = changed.With(changes[i % changes.Length]);
        return changed;
    }
}
