using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>Paints a line of letters into memory and finds the area that they fill.</summary>
sealed class TextPainter
{
    /// <summary>The size of the smallest letters that are drawn without smoothing.</summary>
    const float LeastSharpSize = 10;

    byte[] pixels = [];
    byte[] outlineMask = [];
    byte[] wideMask = [];
    int width;
    int height;

    /// <summary>Paints a line at a whole-number zoom.</summary>
    /// <param name="corner">The upper left corner of the painted area, as a place in the text in drawn pixels.</param>
    /// <returns>The part of the painted area that isn't empty.</returns>
    public PixelArea Paint(TextLayout layout, TextLayout.Line line, int zoom, out (int X, int Y) corner)
    {
        // Accents and tails of letters reach beyond the line, in other scripts further than in the game's own.
        var marginAcross = 4 * zoom;
        var marginAlong = (layout.LineHeight / 2 + 4) * zoom;
        corner = ((int)line.Left * zoom - marginAcross, line.Top * zoom - marginAlong);
        width = (int)MathF.Ceiling(line.Width) * zoom + marginAcross * 2;
        height = layout.LineHeight * zoom + marginAlong * 2;
        if (pixels.Length < width * height * 4)
            pixels = GC.AllocateUninitializedArray<byte>(width * height * 4, pinned: true);
        pixels.AsSpan(0, width * height * 4).Clear();

        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var surface = SKSurface.Create(info, Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0), width * 4))
        {
            surface.Canvas.Translate(marginAcross, marginAlong - line.Top * zoom);
            surface.Canvas.Scale(zoom);
            foreach (var run in line.Runs)
                Draw(surface.Canvas, run);
            surface.Canvas.Flush();
        }
        if (layout.Outline is { } outline)
            AddOutline(outline, zoom, (layout.Scale + 1) * zoom);
        return FindInk();
    }

    /// <summary>
    /// Copies a part of the painted area to a sheet, followed by an empty column and row that keep it apart from its
    /// neighbours.
    /// </summary>
    public void CopyTo(Sheet sheet, PixelArea part, int x, int y)
    {
        for (var row = 0; row <= part.Height; row++)
        {
            var target = sheet.Pixels.AsSpan(((y + row) * sheet.Width + x) * 4, (part.Width + 1) * 4);
            target.Clear();
            if (row < part.Height)
                pixels.AsSpan(((part.Y + row) * width + part.X) * 4, part.Width * 4).CopyTo(target);
        }
        sheet.MarkChanged(new PixelArea(x, y, part.Width + 1, part.Height + 1));
    }

    static void Draw(SKCanvas canvas, TextLayout.Run run)
    {
        // Letters of other scripts come from smooth fonts, and would look thin and grey among the game's own. Only the
        // smallest keep their soft edges, or the strokes of dense characters would run into each other.
        var isSoft = run.Size < LeastSharpSize;
        using var font = new SKFont(run.Typeface, run.Size)
        {
            Edging = isSoft ? SKFontEdging.Antialias : SKFontEdging.Alias,
            Hinting = SKFontHinting.None,
            Subpixel = false,
        };
        using var paint = new SKPaint { Color = run.Color, IsAntialias = isSoft };
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(run.Glyphs, font, run.Places);
        using var letters = builder.Build();
        if (letters is not null)
            canvas.DrawText(letters, 0, 0, paint);
    }

    /// <summary>Draws an outline around everything painted. It may be thicker below.</summary>
    void AddOutline(Color color, int thickness, int thicknessBelow)
    {
        var count = width * height;
        if (outlineMask.Length < count)
        {
            outlineMask = new byte[count];
            wideMask = new byte[count];
        }
        var letters = MemoryMarshal.Cast<byte, uint>(pixels)[..count];
        var wide = wideMask.AsSpan(0, count);
        var tall = outlineMask.AsSpan(0, count);
        for (var i = 0; i < count; i++)
            wide[i] = (byte)(letters[i] >> 24);

        // The outline grows to the sides first, then up and down, which together makes a square brush. The empty rim
        // keeps the rows apart.
        wide.CopyTo(tall);
        for (var x = 1; x <= thickness; x++)
        {
            KeepLarger(tall[x..], wide);
            KeepLarger(tall, wide[x..]);
        }
        tall.CopyTo(wide);
        for (var y = 1; y <= thicknessBelow; y++)
            KeepLarger(tall[(y * width)..], wide);
        for (var y = 1; y <= thickness; y++)
            KeepLarger(tall, wide[(y * width)..]);

        for (var i = 0; i < count; i++)
        {
            if (tall[i] == 0 || letters[i] >> 24 == 255)
                continue;
            var pixel = pixels.AsSpan(i * 4, 4);
            var seen = tall[i] * color.A * (255 - pixel[3]) / 255;
            pixel[0] += (byte)(color.R * seen);
            pixel[1] += (byte)(color.G * seen);
            pixel[2] += (byte)(color.B * seen);
            pixel[3] += (byte)seen;
        }
    }

    static void KeepLarger(Span<byte> target, ReadOnlySpan<byte> other)
    {
        var count = Math.Min(target.Length, other.Length);
        var i = 0;
        for (; i <= count - Vector<byte>.Count; i += Vector<byte>.Count)
            Vector.Max(new Vector<byte>(target[i..]), new Vector<byte>(other[i..])).CopyTo(target[i..]);
        for (; i < count; i++)
            target[i] = Math.Max(target[i], other[i]);
    }

    PixelArea FindInk()
    {
        var left = width;
        var top = height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < height; y++)
        {
            var row = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan(y * width * 4, width * 4));
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right > left ? new PixelArea(left, top, right - left, bottom - top) : default;
    }
}
