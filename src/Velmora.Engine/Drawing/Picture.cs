using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>The margins of a picture that keep their size when it is stretched.</summary>
public readonly record struct Margins(int Left, int Top, int Right, int Bottom)
{
    public bool AreNone => this == default;
}

/// <summary>
/// A picture of the game, by name: <c>mole/alert</c> is the picture <c>alert</c> of the subject <c>mole</c>.
/// </summary>
public sealed class Picture
{
    const int PixelBytes = 4;

    public required string Name { get; init; }
    public required Sheet Sheet { get; init; }

    /// <summary>The area of the picture's visible pixels on the sheet.</summary>
    public required PixelArea Source { get; init; }

    /// <summary>The picture's full size, including the empty rim that the sheet leaves out.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>
    /// The point of the picture that lies on its object's position, such as the feet of a figure. In pixels, y
    /// downwards.
    /// </summary>
    public required Vector2 Pivot { get; init; }

    /// <summary>The offset from the full size's upper left corner to the visible pixels.</summary>
    public Vector2 Trim { get; init; }

    /// <summary>Whether the sheet leaves out some of the full size.</summary>
    public bool HasEmptyRim => Size.X > Source.Width || Size.Y > Source.Height;

    /// <summary>The corners of the visible part within the full size: the upper left and the lower right one.</summary>
    internal (Vector2 Least, Vector2 Most) Visible => (Trim, Trim + new Vector2(Source.Width, Source.Height));

    public Margins Slice { get; init; }

    /// <summary>
    /// Whether all columns between the margins are the same, so that a single stretched column can replace them.
    /// </summary>
    internal bool IsEvenAcross =>
        isEvenAcross ??= AreLinesEven(
            toNextLine: PixelBytes,
            toNextPixel: RowBytes,
            first: Slice.Left,
            end: Source.Width - Slice.Right,
            length: Source.Height
        );

    /// <inheritdoc cref="IsEvenAcross" />
    internal bool IsEvenDown =>
        isEvenDown ??= AreLinesEven(
            toNextLine: RowBytes,
            toNextPixel: PixelBytes,
            first: Slice.Top,
            end: Source.Height - Slice.Bottom,
            length: Source.Width
        );

    /// <summary>Whether the picture is empty between its margins, like a frame.</summary>
    public bool IsHollow => isHollow ??= IsEmptyBetweenMargins();

    /// <summary>
    /// Whether all visible pixels are opaque and nothing paints on them. False while the sheet isn't loaded: the answer
    /// isn't worth loading it.
    /// </summary>
    internal bool IsOpaque => Sheet is { IsLoaded: true, Version: 0 } && (isOpaque ??= !HasGaps());

    bool? isOpaque;
    bool? isEvenAcross;
    bool? isEvenDown;
    bool? isHollow;

    public override string ToString() => Name;

    /// <summary>
    /// Cuts out a part as a picture of its own, such as a piece of a tile set. Its pivot is its middle.
    /// </summary>
    /// <param name="area">The part in pixels of the drawn size.</param>
    public Picture Cut(PixelArea area)
    {
        var corner = new Vector2(area.X, area.Y);
        var least = Vector2.Max(corner, Visible.Least);
        var most = Vector2.Min(new(area.Right, area.Bottom), Visible.Most);
        var visible = Vector2.Max(most - least, Vector2.Zero);
        var onSheet = least - Trim + new Vector2(Source.X, Source.Y);
        return new()
        {
            Name = Name,
            Sheet = Sheet,
            Source = new PixelArea((int)onSheet.X, (int)onSheet.Y, (int)visible.X, (int)visible.Y),
            Size = new(area.Width, area.Height),
            Pivot = new Vector2(area.Width, area.Height) / 2,
            Trim = least - corner,
        };
    }

    /// <summary>Whether the picture hides what lies behind it at a point. Shadows and light don't.</summary>
    /// <param name="place">The point in art pixels from the pivot, y upwards.</param>
    public bool Covers(Vector2 place, bool isFlipped)
    {
        var pixel = Pivot - Trim + new Vector2(isFlipped ? -place.X : place.X, -place.Y);
        // Written so that a place that can't be computed, in a thing shrunk to nothing, is outside.
        if (pixel is not { X: >= 0, Y: >= 0 } || pixel.X >= Source.Width || pixel.Y >= Source.Height)
            return false;
        var (x, y) = (Source.X + (int)pixel.X, Source.Y + (int)pixel.Y);
        return OpacityAt(x, y) > byte.MaxValue / 2;
    }

    bool HasGaps()
    {
        for (var y = Source.Y; y < Source.Bottom; y++)
        for (var x = Source.X; x < Source.Right; x++)
            if (OpacityAt(x, y) < byte.MaxValue)
                return true;
        return false;
    }

    bool IsEmptyBetweenMargins()
    {
        for (var y = Source.Y + Slice.Top; y < Source.Bottom - Slice.Bottom; y++)
        for (var x = Source.X + Slice.Left; x < Source.Right - Slice.Right; x++)
            if (OpacityAt(x, y) != 0)
                return false;
        return true;
    }

    int RowBytes => Sheet.Width * PixelBytes;

    /// <summary>The opacity of a pixel of the sheet, which is the last of its bytes.</summary>
    byte OpacityAt(int x, int y) => Sheet.Pixels[y * RowBytes + (x + 1) * PixelBytes - 1];

    /// <summary>Whether some neighbouring lines of pixels, rows or columns, are all the same.</summary>
    /// <param name="toNextLine">The bytes on the sheet from a pixel to the one beside it in the next line.</param>
    /// <param name="toNextPixel">The bytes from a pixel to the next one in its line.</param>
    /// <param name="length">The pixels in each line.</param>
    bool AreLinesEven(int toNextLine, int toNextPixel, int first, int end, int length)
    {
        var start = Source.Y * RowBytes + Source.X * PixelBytes;
        for (var line = first + 1; line < end; line++)
        for (var i = 0; i < length; i++)
        {
            var here = start + line * toNextLine + i * toNextPixel;
            if (
                !Sheet.Pixels.AsSpan(here, PixelBytes).SequenceEqual(Sheet.Pixels.AsSpan(here - toNextLine, PixelBytes))
            )
                return false;
        }
        return true;
    }
}
