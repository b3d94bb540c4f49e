namespace Velmora.Tools.Pictures;

/// <summary>In pixels, written as "1280x720".</summary>
readonly record struct WindowSize(int Width, int Height)
{
    /// <summary>Wide, tall, and the smallest that there is.</summary>
    public static readonly WindowSize[] Usual = [new(1280, 720), new(432, 900), new(320, 480)];

    /// <summary>In each shape the one that leaves the least room.</summary>
    public static readonly WindowSize[] Tightest = [new(1536, 864), new(432, 900), new(320, 480)];

    /// <exception cref="FormatException">It is no size.</exception>
    public static WindowSize Parse(string words) =>
        words.Split('x') is [var wide, var high]
        && int.TryParse(wide, out var width)
        && int.TryParse(high, out var height)
            ? new(width, height)
            : throw new FormatException($"\"{words}\" is no size: write 1280x720.");

    public override string ToString() => $"{Width}x{Height}";
}
