namespace Velmora.Painter.Core;

/// <summary>Draws pieces of the interface. Unlike figures they are flat, may overlap and may be translucent.</summary>
public sealed class Canvas(int width, int height)
{
    /// <summary>
    /// The shape of a box's corners: by how many pixels each of its first rows is shorter on either side.
    /// </summary>
    public static readonly int[] Soft = [2, 1];

    /// <inheritdoc cref="Soft"/>
    public static readonly int[] Rounded = [4, 2, 1, 1];

    /// <inheritdoc cref="Soft"/>
    public static readonly int[] Big = [6, 4, 3, 2, 1, 1];

    /// <summary>The shadow beneath things that are painted on panels.</summary>
    public static readonly Rgba Shadow = Faint(Ink, Line, 43);

    readonly Picture pixels = new(width, height);

    public int Width => width;
    public int Height => height;

    /// <summary>Paints an area; beneath a translucent colour, the old pixels shine through.</summary>
    public void Fill(Area area, Rgba paint)
    {
        foreach (var (x, y) in area.Places)
            Put(x, y, paint);
    }

    void Put(int x, int y, Rgba paint)
    {
        var old = pixels[x, y];
        if (paint.A == 255 || old.A == 0)
        {
            pixels[x, y] = paint;
            return;
        }
        byte Mix(byte back, byte front) => (byte)((back * (255 - paint.A) + front * paint.A + 127) / 255);
        pixels[x, y] = new(
            Mix(old.R, paint.R),
            Mix(old.G, paint.G),
            Mix(old.B, paint.B),
            (byte)(paint.A + old.A * (255 - paint.A) / 255)
        );
    }

    public Area Mask(Func<int, int, bool> inside) => new(width, height, inside);

    /// <summary>The pixels of a box.</summary>
    /// <param name="corner">
    /// <see cref="Soft"/>, <see cref="Rounded"/> or <see cref="Big"/>; without it corners are sharp.
    /// </param>
    public Area Box(int x, int y, int boxWidth, int boxHeight, int[]? corner = null) =>
        Mask(
            (column, row) =>
            {
                var depth = Min(row - y, y + boxHeight - 1 - row);
                var inset = corner is not null && depth >= 0 && depth < corner.Length ? corner[depth] : 0;
                return depth >= 0 && column >= x + inset && column < x + boxWidth - inset;
            }
        );

    public void Block(int x, int y, int boxWidth, int boxHeight, Rgba paint, int[]? corner = null) =>
        Fill(Box(x, y, boxWidth, boxHeight, corner), paint);

    /// <summary>A box with a line of one pixel inside its edge.</summary>
    public void Frame(int x, int y, int boxWidth, int boxHeight, Rgba line, Rgba paint, int[]? corner = null)
    {
        var area = Box(x, y, boxWidth, boxHeight, corner ?? Soft);
        var inner = area;
        foreach (var (dx, dy) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            inner &= Box(x + dx, y + dy, boxWidth, boxHeight, corner ?? Soft);
        Fill(inner, paint);
        Fill(area & ~inner, line);
    }

    public void Row(int x, int y, int rowWidth, Rgba paint, int rowHeight = 1) =>
        Fill(Box(x, y, rowWidth, rowHeight), paint);

    /// <summary>Puts a picture with its upper left pixel at x, y.</summary>
    public void Draw(Picture picture, int x, int y)
    {
        for (var j = Max(0, -y); j < Min(picture.Height, height - y); j++)
        for (var i = Max(0, -x); i < Min(picture.Width, width - x); i++)
            if (picture[i, j].A > 0)
                Put(x + i, y + j, picture[i, j]);
    }

    /// <summary>Puts a picture with its middle at x, y.</summary>
    public void DrawMiddle(Picture picture, int x, int y) =>
        Draw(picture, x - picture.Width / 2, y - picture.Height / 2);

    /// <summary>
    /// Paints single pixels. Pixels beyond the rim are ignored, and repeated ones are painted only once.
    /// </summary>
    public void Dots(IEnumerable<(int X, int Y)> places, Rgba paint)
    {
        foreach (var (x, y) in places.Distinct())
            if (x >= 0 && x < width && y >= 0 && y < height)
                Put(x, y, paint);
    }

    /// <summary>Writes a line of words.</summary>
    /// <param name="x">Left edge, middle or right edge of the words, as align says.</param>
    /// <param name="line">A colour around the letters.</param>
    /// <param name="deep">How many pixels further the line reaches below the letters, as if they had a lip.</param>
    public void Write(
        string words,
        int x,
        int y,
        Font font,
        Rgba paint,
        Align align = Align.Left,
        Rgba? line = null,
        int deep = 1,
        int scale = 1
    )
    {
        var length = font.Width(words) * scale;
        x -= align switch
        {
            Align.Middle => length / 2,
            Align.Right => length,
            _ => 0,
        };
        var dots = font.Dots(words, scale).Select(dot => (X: x + dot.X, Y: y + dot.Y)).ToList();
        if (line is { } around)
            Dots(
                from dot in dots
                from dx in Enumerable.Range(-1, 3)
                from dy in Enumerable.Range(-1, deep + 3)
                select (dot.X + dx, dot.Y + dy),
                around
            );
        Dots(dots, paint);
    }

    /// <summary>Writes white words, outlined in the line colour of the ramp on which they stand.</summary>
    public void Label(string words, int x, int y, Ramp ramp, Align align = Align.Middle, int scale = 1) =>
        Write(words, x, y, Font.Bold, Colour(White, Line), align, Colour(ramp, Line), scale, scale);

    public Picture Image() => pixels.Crop(0, 0, width, height);
}
