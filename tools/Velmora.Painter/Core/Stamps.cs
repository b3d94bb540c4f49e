namespace Velmora.Painter.Core;

/// <summary>
/// Stamps maps of single pixels onto figures: eyes, letters and whatever else is too small for shapes.
/// </summary>
public static class Stamps
{
    /// <summary>
    /// Stamps a map of pixels with its upper left at x, y; dots stay empty. That place moves with the figure, but it is
    /// neither stretched nor tilted.
    /// </summary>
    /// <param name="inks">The meaning of the map's letters, in addition to <see cref="Inks.Common"/>.</param>
    public static void Stamp(
        this Figure fig,
        double x,
        double y,
        string[] rows,
        Inks? inks = null,
        bool flip = false
    ) =>
        fig.StampAt(
            (int)Round((x + fig.Dx) * fig.Scale + fig.Left),
            (int)Round((y + fig.Dy) * fig.Scale + fig.Top),
            rows,
            inks,
            flip
        );

    /// <summary>
    /// Stamps a map of pixels with its middle at x, y. That place is moved, stretched and tilted with the figure; the
    /// map itself is never distorted.
    /// </summary>
    /// <inheritdoc cref="Stamp"/>
    public static void StampMiddle(
        this Figure fig,
        double x,
        double y,
        string[] rows,
        Inks? inks = null,
        bool flip = false
    )
    {
        var width = rows.Max(line => line.Length);
        var (column, row) = fig.PixelAt(x, y);
        fig.StampAt(
            (int)Floor(column - width / 2.0 + 0.5),
            (int)Floor(row - rows.Length / 2.0 + 0.5),
            [.. rows.Select(line => line.PadRight(width, '.'))],
            inks,
            flip
        );
    }

    static void StampAt(this Figure fig, int left, int top, string[] rows, Inks? inks, bool flip)
    {
        for (var j = 0; j < rows.Length; j++)
        for (var i = 0; i < rows[j].Length; i++)
        {
            var letter = rows[j][flip ? rows[j].Length - 1 - i : i];
            var (x, y) = (left + i, top + j);
            if (letter is '.' or ' ' || x < 0 || x >= fig.Width || y < 0 || y >= fig.Height)
                continue;

            fig[x, y] = inks is not null && inks.TryGetValue(letter, out var tone) ? tone : Inks.Common[letter];
        }
    }
}
