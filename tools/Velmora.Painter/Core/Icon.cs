namespace Velmora.Painter.Core;

/// <summary>
/// Draws an icon. Icons are so small that they need a simpler engine than figures: pixels are cleaned only on request,
/// and one line goes around the whole icon at the end. Points are pixels from the upper left.
/// </summary>
public sealed class Icon(int width, int height)
{
    readonly Ramp[] ramps = new Ramp[width * height];
    readonly int[] steps = new int[width * height];

    /// <summary>Number of the part that a pixel belongs to; 0 is nothing.</summary>
    readonly int[] parts = new int[width * height];
    readonly bool[] glints = new bool[width * height];
    int count;

    public int Width => width;

    // ---- parts

    /// <summary>
    /// Adds a part. step: the step of each pixel, 0 outside the part. seam: whether the part draws its line over older
    /// parts.
    /// </summary>
    void Add(Ramp ramp, Func<double, double, int> step, bool seam)
    {
        count++;
        var area = new Area(width, height);
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (step(x + 0.5, y + 0.5) is not (> 0 and var here))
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

    static int Lit(double nx, double ny, double nz, bool glossy)
    {
        var light = -0.46 * nx - 0.62 * ny + 0.64 * nz;
        return light < 0.12 ? Shade
            : light <= 0.74 ? Base
            : light <= 0.94 || !glossy ? Light
            : Shine;
    }

    public void Ellipse(
        Ramp ramp,
        double cx,
        double cy,
        double rx,
        double ry,
        bool seam = true,
        bool glossy = false,
        int lighter = 0
    ) =>
        Add(
            ramp,
            (x, y) =>
            {
                var (u, v) = ((x - cx) / rx, (y - cy) / ry);
                var reach = u * u + v * v;
                return reach > 1 ? Line : Clamp(Lit(u, v, Sqrt(1 - reach), glossy) + lighter, Shade, Shine);
            },
            seam
        );

    /// <summary>Adds a stroke through points; its radius changes evenly towards the end.</summary>
    public void Tube(
        Ramp ramp,
        (double X, double Y)[] points,
        double radius,
        double? end = null,
        bool seam = true,
        bool glossy = false
    )
    {
        var pieces = Max(1, points.Length - 1);
        Add(
            ramp,
            (x, y) =>
            {
                var highest = 0.0;
                var (nx, ny) = (0.0, 0.0);
                for (var i = 0; i < pieces; i++)
                {
                    var (from, to) = (points[i], points[Min(i + 1, points.Length - 1)]);
                    var along = Along(x, y, from, to);
                    var r = radius + ((end ?? radius) - radius) * ((i + along) / pieces);
                    var dx = (x - from.X - (to.X - from.X) * along) / r;
                    var dy = (y - from.Y - (to.Y - from.Y) * along) / r;
                    var reach = dx * dx + dy * dy;
                    var height = Sqrt(Max(1 - reach, 0)) * r;
                    if (reach <= 1 && (height > highest || highest == 0))
                    {
                        highest = Max(height, 1e-6);
                        nx = dx;
                        ny = dy;
                    }
                }
                return highest == 0 ? Line : Lit(nx, ny, Sqrt(Max(1 - nx * nx - ny * ny, 0)), glossy);
            },
            seam
        );
    }

    /// <summary>Adds several strokes that form one piece, as in a letter.</summary>
    public void Strokes(Ramp ramp, (double X, double Y)[][] strokes, double radius) =>
        Add(
            ramp,
            (x, y) =>
            {
                var highest = -1.0;
                var (nx, ny) = (0.0, 0.0);
                foreach (var points in strokes)
                    for (var i = 1; i < points.Length; i++)
                    {
                        var (from, to) = (points[i - 1], points[i]);
                        var along = Along(x, y, from, to);
                        var dx = (x - from.X - (to.X - from.X) * along) / radius;
                        var dy = (y - from.Y - (to.Y - from.Y) * along) / radius;
                        var height = 1 - dx * dx - dy * dy;
                        if (height >= 0 && height > highest)
                        {
                            highest = height;
                            nx = dx;
                            ny = dy;
                        }
                    }
                return highest < 0 ? Line : Lit(nx, ny, Sqrt(highest), true);
            },
            seam: true
        );

    static double Along(double x, double y, (double X, double Y) from, (double X, double Y) to)
    {
        var (vx, vy) = (to.X - from.X, to.Y - from.Y);
        var length2 = vx * vx + vy * vy;
        return length2 == 0 ? 0 : Clamp(((x - from.X) * vx + (y - from.Y) * vy) / length2, 0, 1);
    }

    /// <summary>
    /// Adds a flat piece. edge: the number of pixels of shade at its lower right, and of light at its upper left.
    /// </summary>
    public void Polygon(Ramp ramp, (double X, double Y)[] points, int edge = 0, bool seam = true)
    {
        var inside = new Area(
            width,
            height,
            (column, row) =>
            {
                var (x, y) = (column + 0.5, row + 0.5);
                var isInside = false;
                for (var i = 0; i < points.Length; i++)
                {
                    var ((x1, y1), (x2, y2)) = (points[i], points[(i + points.Length - 1) % points.Length]);
                    if (y1 > y != y2 > y)
                        isInside ^= x < (x2 - x1) * (y - y1) / (y2 - y1) + x1;
                }
                return isInside;
            }
        );
        Add(
            ramp,
            (x, y) =>
            {
                var (column, row) = ((int)x, (int)y);
                bool Has(int right, int down) => inside[column + right, row + down];

                if (!Has(0, 0))
                    return Line;
                if (edge == 0)
                    return Base;
                return !Has(0, edge) || (!Has(edge, 0) && !Has(edge, edge)) ? Shade
                    : !Has(0, -1) || !Has(-1, 0) ? Light
                    : Base;
            },
            seam
        );
    }

    public void Box(Ramp ramp, double x, double y, double wide, double high, int edge = 0, bool seam = true) =>
        Polygon(ramp, [(x, y), (x + wide, y), (x + wide, y + high), (x, y + high)], edge, seam);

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

    // ---- pixels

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

    int PartAt(int x, int y) => parts[y * width + x] is > 0 and var part ? part : ++count;

    /// <summary>A drawn map of pixels: digits are steps of the ramp.</summary>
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
