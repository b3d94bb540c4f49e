namespace Velmora.Tools.Pictures;

/// <summary>The size of a window in pixels, written as "1280x720".</summary>
readonly record struct WindowSize(int Width, int Height)
{
    /// <summary>A wide window, a tall one, and the smallest that the game supports.</summary>
    public static readonly WindowSize[] Usual = [new(1280, 720), new(432, 900), new(320, 480)];

    /// <summary>
    /// For each shape, the window that leaves the least room. The wide one isn't the smallest: everything in it is
    /// drawn twice as large, so only 768 x 432 art pixels fit in.
    /// </summary>
    public static readonly WindowSize[] Tightest = [new(1536, 864), new(432, 900), new(320, 480)];

    /// <exception cref="FormatException">The text isn't a size.</exception>
    public static WindowSize Parse(string words) =>
        words.Split('x') is [var wide, var high]
        && int.TryParse(wide, out var width)
        && int.TryParse(high, out var height)
        && width > 0
        && height > 0
            ? new(width, height)
            : throw new FormatException($"\"{words}\" is no size: write 1280x720.");

    public override string ToString() => $"{Width}x{Height}";
}
