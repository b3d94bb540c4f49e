namespace Velmora.Engine.Drawing;

/// <summary>
/// Tables that recolour pictures. Each table has a replacement for every red value from 0 to 255; a transparent entry
/// keeps the picture's own colour. Equal tables share a row.
/// </summary>
public sealed class Palettes
{
    public const int MostRows = 1024;

    /// <summary>The colours of a table, one for each red value.</summary>
    const int Colors = 256;

    const int RowBytes = Colors * 4;

    readonly Dictionary<string, int> rows = [];

    internal bool IsEmpty => rows.Count == 0;
    internal Sheet Table { get; } = new(Colors, MostRows);

    /// <summary>Returns the row of a table for <see cref="Look.Palette"/>, and adds the table if it is new.</summary>
    public int Row(ReadOnlySpan<Color> byRed)
    {
        if (byRed.Length != Colors)
            throw new ArgumentException($"A palette has {Colors} colours, not {byRed.Length}.");
        Span<byte> bytes = stackalloc byte[RowBytes];
        for (var i = 0; i < Colors; i++)
            byRed[i].WriteTo(bytes[(i * 4)..]);
        if (!bytes.ContainsAnyExcept((byte)0))
            return 0;

        var key = Convert.ToBase64String(bytes);
        if (rows.TryGetValue(key, out var row))
            return row;
        row = rows.Count + 1;
        if (row == MostRows)
            throw new InvalidOperationException(
                $"There are {MostRows} different palettes already. Is one made anew in every frame?"
            );
        bytes.CopyTo(Table.Pixels.AsSpan(row * RowBytes));
        Table.MarkChanged(new PixelArea(0, row, Colors, 1));
        rows[key] = row;
        return row;
    }
}
