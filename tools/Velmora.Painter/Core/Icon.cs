namespace Velmora.Painter.Core;

/// <summary>
/// Draws an icon. Icons are so small that they need a simpler engine than figures: pixels are cleaned only on request,
/// and one line goes around the whole icon at the end. Points are pixels from the upper left.
/// </summary>
public sealed class Icon(int width, int height)
{
    readonly Ramp[] ramps = new Ramp[width * height];
    readonly int[] steps = new int[width * height];

    /// <summary>The number of the part to which a pixel belongs; 0 where nothing is painted.</summary>
    readonly int[] parts = new int[width * height];

    /// <summary>Whether a pixel is pure white, whatever its ramp and step are.</summary>
    readonly bool[] glints = new bool[width * height];

    /// <summary>How many parts there are.</summary>
    int count;

    public int Width => width;
    public int Height => height;

    /// <summary>Adds a part in front of all older ones. <see cref="IconPieces"/> has the usual ones.</summary>
    /// <param name="step">The step of each point; it is <see cref="Line"/> outside the part.</param>
    /// <param name="seam">Whether the part draws its line over older parts.</param>
    public void Add(Ramp ramp, Func<double, double, int> step, bool seam)
    {
        count++;
        var area = new Area(width, height);
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (step(x + 0.5, y + 0.5) is not (> Line and var here))
                continue;
            area[x, y] = true;
            Set(x, y, ramp, here, count);
        }
        foreach (var (x, y) in seam ? (area.Beside() & ~area).Places : [])
            if (parts[y * width + x] > 0)
                Set(x, y, ramp, Line, parts[y * width + x]);
    }

    void Set(int x, int y, Ramp ramp, int step, int part)
    {
        var i = y * width + x;
        ramps[i] = ramp;
        steps[i] = step;
        parts[i] = part;
        glints[i] = false;
    }

    /// <summary>
    /// Paints the left side and then the same, mirrored, on the right. The paint action passes each x of the left side
    /// through the function that it receives.
    /// </summary>
    public void Both(Action<Func<double, double>> paint)
    {
        paint(x => x);
        paint(x => width - x);
    }

    /// <summary>Recolours a region and keeps its light, for patterns on cloth. Lines stay as they are.</summary>
    /// <param name="only">The ramp that may change.</param>
    public void Tint(Func<double, double, bool> inside, Ramp? ramp = null, int lighter = 0, Ramp? only = null)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            var i = y * width + x;
            if (parts[i] > 0 && steps[i] > Line && (only ?? ramps[i]) == ramps[i] && inside(x + 0.5, y + 0.5))
                (ramps[i], steps[i]) = (ramp ?? ramps[i], Clamp(steps[i] + lighter, Shade, Shine));
        }
    }

    public void Dots(Ramp ramp, int step, params (int X, int Y)[] places)
    {
        foreach (var (x, y) in places)
            if (x >= 0 && x < width && y >= 0 && y < height)
                Set(x, y, ramp, step, PartAt(x, y));
    }

    public void Row(Ramp ramp, int step, int x, int y, int length) =>
        Dots(ramp, step, [.. Enumerable.Range(x, length).Select(column => (column, y))]);

    public void Column(Ramp ramp, int step, int x, int y, int length) =>
        Dots(ramp, step, [.. Enumerable.Range(y, length).Select(row => (x, row))]);

    /// <summary>Paints pure white pixels; the part beneath them keeps its light.</summary>
    public void Glints(params (int X, int Y)[] places)
    {
        foreach (var (x, y) in places)
        {
            parts[y * width + x] = PartAt(x, y);
            glints[y * width + x] = true;
        }
    }

    /// <summary>Paints a white block.</summary>
    public void Glint(int x, int y, int wide, int high)
    {
        for (var row = y; row < y + high; row++)
        for (var column = x; column < x + wide; column++)
            Glints((column, row));
    }

    /// <summary>The part to which a pixel belongs. Where nothing is painted yet, it begins a new one.</summary>
    int PartAt(int x, int y) => parts[y * width + x] is > 0 and var part ? part : ++count;

    /// <summary>
    /// Stamps a map of pixels with its upper left at x, y. Digits are steps of the ramp, dots stay empty.
    /// </summary>
    public void Stamp(int x, int y, Ramp ramp, params string[] rows)
    {
        for (var j = 0; j < rows.Length; j++)
        for (var i = 0; i < rows[j].Length; i++)
            if (rows[j][i] != '.')
                Dots(ramp, rows[j][i] - '0', (x + i, y + j));
    }

    public void Erase(Func<int, int, bool> condition)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            if (condition(x, y))
            {
                parts[y * width + x] = 0;
                glints[y * width + x] = false;
            }
    }

    /// <summary>
    /// Removes lone pixels: a pixel that differs from all four neighbours in its part takes the step that most of them
    /// have.
    /// </summary>
    public void Clean(int passes = 2)
    {
        for (; passes > 0; passes--)
        {
            var old = (int[])steps.Clone();
            for (var y = 1; y < height - 1; y++)
            for (var x = 1; x < width - 1; x++)
            {
                var i = y * width + x;
                int[] around = [i - 1, i + 1, i - width, i + width];
                if (parts[i] > 0 && old[i] > 0 && around.All(j => parts[j] == parts[i] && old[j] != old[i]))
                    steps[i] = around.Select(j => old[j]).GroupBy(step => step).MaxBy(group => group.Count())!.Key;
            }
        }
    }

    /// <summary>The icon with its line, one pixel larger on each side.</summary>
    public Picture Image() =>
        new(
            width + 2,
            height + 2,
            (column, row) =>
            {
                var (x, y) = (column - 1, row - 1);
                if (Has(x, y))
                    return glints[y * width + x]
                        ? Colour(White, Line)
                        : Colour(ramps[y * width + x], steps[y * width + x]);
                foreach (var (i, j) in new[] { (x, y - 1), (x - 1, y), (x + 1, y), (x, y + 1) })
                    if (Has(i, j))
                        return Colour(ramps[j * width + i], Line);
                return Rgba.Clear;
            }
        );

    bool Has(int x, int y) => x >= 0 && x < width && y >= 0 && y < height && parts[y * width + x] > 0;
}
