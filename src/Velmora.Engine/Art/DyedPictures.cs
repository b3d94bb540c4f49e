using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// A subject's pictures in other colours, on a sheet of their own. That is for floors and whatever else fills much of a
/// window: a row of <see cref="Palettes"/> costs nothing until it is drawn, but then with each pixel.
/// </summary>
public sealed class DyedPictures
{
    readonly Dictionary<string, (Picture Drawn, int Top)> places = [];
    readonly Dictionary<int, Color> colors = [];
    readonly Sheet sheet;

    internal DyedPictures(Subject subject, IEnumerable<ColorPair> pairs)
    {
        foreach (var (from, to) in pairs)
            if (subject.RedOf(from) is { } red)
                colors[(int)MathF.Round(red * 255)] = to;
        // One below the other.
        var (width, height) = (0, 0);
        foreach (var picture in subject.Pictures.Values)
        {
            places[picture.Name] = (picture, height);
            (width, height) = (Math.Max(width, picture.Source.Width), height + picture.Source.Height);
        }
        sheet = new Sheet(width, height, () => Paint(width, height));
    }

    /// <param name="picture">One of the subject's, or a piece of it.</param>
    public Picture Of(Picture picture)
    {
        var (drawn, top) = places[picture.Name];
        var source = picture.Source;
        return new()
        {
            Name = picture.Name,
            Sheet = sheet,
            Source = source with { X = source.X - drawn.Source.X, Y = source.Y - drawn.Source.Y + top },
            Size = picture.Size,
            Pivot = picture.Pivot,
            Trim = picture.Trim,
            Slice = picture.Slice,
        };
    }

    byte[] Paint(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        foreach (var (drawn, top) in places.Values)
            for (var row = 0; row < drawn.Source.Height; row++)
            {
                var from = ((drawn.Source.Y + row) * drawn.Sheet.Width + drawn.Source.X) * 4;
                var line = pixels.AsSpan((top + row) * width * 4, drawn.Source.Width * 4);
                drawn.Sheet.Pixels.AsSpan(from, line.Length).CopyTo(line);
                for (var at = 0; at < line.Length; at += 4)
                    Dye(line[at..]);
            }
        return pixels;
    }

    void Dye(Span<byte> pixel)
    {
        if (pixel[3] > 0 && colors.TryGetValue((pixel[0] * 255 + pixel[3] / 2) / pixel[3], out var color))
            color.WithAlpha(pixel[3] / 255f).Multiplied(pixel);
    }
}
