namespace Velmora.Painter.Core;

/// <summary>
/// Turns shapes into lit and outlined pixel art. A figure is built from back to front; each <see cref="Part"/> is lit
/// from the upper left, reduced to palette steps, freed of lone pixels and gets a line around it: outside the figure
/// the line is an outline, inside it a seam.
/// </summary>
public class Figure
{
    readonly Ramp[] ramps;
    readonly int[] steps;
    readonly double wide;
    readonly double tall;
    double angle;
    readonly (double X, double Y) pivot;
    (double X, double Y)? stand;

    /// <param name="origin">The pixel that is (0, 0) for all shapes.</param>
    /// <param name="wide">How far the whole figure is stretched across, as animation does; 1 is normal.</param>
    /// <param name="tall">How far the whole figure is stretched upwards.</param>
    /// <param name="tilt">The angle by which the whole figure leans, in degrees.</param>
    /// <param name="pivot">The point around which the figure leans.</param>
    public Figure(
        int width = 80,
        int height = 56,
        double scale = 1,
        (double X, double Y) origin = default,
        double wide = 1,
        double tall = 1,
        double tilt = 0,
        (double X, double Y) pivot = default
    )
    {
        Width = width;
        Height = height;
        Scale = scale;
        Left = origin.X;
        Top = origin.Y;
        this.wide = wide;
        this.tall = tall;
        Tilt = tilt;
        this.pivot = pivot;
        ramps = new Ramp[width * height];
        steps = new int[width * height];
        Array.Fill(ramps, Ramp.None);
        Last = new(width, height);
    }

    /// <summary>A figure whose (0, 0) is the middle of the line on which it stands.</summary>
    public static Figure Standing(
        int width,
        int height,
        double ground,
        double? middle = null,
        double right = 0,
        double down = 0,
        double wide = 1,
        double tall = 1,
        double tilt = 0,
        (double X, double Y) pivot = default
    )
    {
        var feet = middle ?? width / 2.0;
        return new(width, height, 1, (feet + right, ground + down), wide, tall, tilt, pivot) { stand = (feet, ground) };
    }

    public int Width { get; }
    public int Height { get; }
    public double Scale { get; }
    public double Left { get; set; }
    public double Top { get; set; }

    /// <summary>Moves everything drawn from now on.</summary>
    public double Dx { get; set; }

    /// <inheritdoc cref="Dx"/>
    public double Dy { get; set; }

    /// <summary>The angle by which everything drawn from now on leans, in degrees. The light stays where it is.</summary>
    public double Tilt
    {
        set => angle = Radians(value);
    }

    /// <summary>The area of the newest part.</summary>
    public Area Last { get; private set; }

    /// <summary>All pixels that are painted.</summary>
    public Area Drawn => Mask(dot => dot.Ramp != Ramp.None);

    /// <summary>All painted pixels that aren't lines.</summary>
    public Area Surfaces => Mask(dot => dot.Ramp != Ramp.None && dot.Step > Line);

    /// <summary>The tone of a pixel, by column and row; its ramp is None where nothing is painted.</summary>
    public Tone this[int column, int row]
    {
        get => new(ramps[row * Width + column], steps[row * Width + column]);
        set => (ramps[row * Width + column], steps[row * Width + column]) = (value.Ramp, value.Step);
    }

    // ---- areas

    public Area Mask(Region region) => region.On(this);

    /// <summary>The pixels whose middles, in the figure's own measure, meet a condition.</summary>
    public Area Mask(Func<double, double, bool> condition) =>
        new(
            Width,
            Height,
            (column, row) =>
            {
                var (x, y) = Place(column, row);
                return condition(x, y);
            }
        );

    public Area Mask(Func<Dot, bool> condition) => new(Width, Height, (column, row) => condition(DotAt(column, row)));

    // ---- parts

    /// <summary>Puts a lit and outlined part in front of all older parts; returns its area.</summary>
    /// <param name="glossy">Whether the brightest places shine, as on metal and glass.</param>
    /// <param name="light">Brighter or darker as a whole.</param>
    /// <param name="flat">Whether the part has a single step of colour, without volume.</param>
    /// <param name="seam">The line over older parts.</param>
    /// <param name="contact">How many rows beneath the part are darkened, as if it rested there.</param>
    /// <param name="clip">The region outside which the part is hidden.</param>
    /// <param name="outline">Ramp of the line, if it isn't that of the pixels that it touches.</param>
    /// <param name="smooth">How often lone pixels are cleaned away.</param>
    public Area Part(
        Shape shape,
        Ramp ramp,
        bool glossy = false,
        double light = 0,
        int? flat = null,
        IEnumerable<Patch>? patches = null,
        Seam seam = Seam.Line,
        int contact = 0,
        Region? clip = null,
        Ramp? outline = null,
        int smooth = 2
    )
    {
        var brightest = glossy ? Shine : Light;
        var inside = new Area(Width, Height);
        var step = new int[steps.Length];
        for (var row = 0; row < Height; row++)
        for (var column = 0; column < Width; column++)
        {
            var (x, y) = Place(column, row);
            var surface = shape.At(x, y);
            if (!surface.Inside)
                continue;
            inside[column, row] = true;
            step[row * Width + column] = flat is { } even
                ? Max(even, Palette.Shade)
                : StepOf(Brightness(surface) + light, brightest);
        }
        if (clip is not null)
            inside &= Mask(clip);
        for (var pass = 0; pass < smooth; pass++)
            step = Clean(step, inside);

        var partRamps = new Ramp[ramps.Length];
        for (var i = 0; i < partRamps.Length; i++)
            partRamps[i] = inside[i] ? ramp : Ramp.None;
        foreach (var patch in patches ?? [])
        {
            var patched = Mask(patch.Region) & inside;
            for (var i = 0; i < step.Length; i++)
            {
                if (!patched[i])
                    continue;
                partRamps[i] = patch.Ramp;
                step[i] = Clamp(step[i] + patch.Lighter, Palette.Shade, Shine);
            }
        }

        Rest(inside, contact);
        DrawLine(inside, partRamps, outline, seam);
        for (var i = 0; i < step.Length; i++)
            if (inside[i])
                (ramps[i], steps[i]) = (partRamps[i], flat == Line ? Line : Clamp(step[i], Palette.Shade, brightest));
        return Last = inside;
    }

    double Brightness(Surface surface)
    {
        var (x, y) = (surface.X, surface.Y);
        return angle == 0
            ? surface.Brightness
            : (surface with { X = x * Cos(angle) - y * Sin(angle), Y = x * Sin(angle) + y * Cos(angle) }).Brightness;
    }

    static int StepOf(double brightness, int brightest) =>
        brightness < 0.12 ? Palette.Shade
        : brightness < 0.74 ? Base
        : brightness < 0.94 ? Light
        : brightest;

    /// <summary>Darkens older parts just beneath a new part.</summary>
    void Rest(Area inside, int rows)
    {
        if (rows == 0)
            return;

        var low = new Area(Width, Height);
        // The row right below the part is its line.
        for (var row = 1; row <= rows; row++)
            low |= inside.Shifted(0, row + 1);
        low &= ~inside;
        for (var i = 0; i < steps.Length; i++)
            if (low[i] && ramps[i] != Ramp.None && steps[i] > Palette.Shade)
                steps[i]--;
    }

    /// <summary>Draws a part's line one pixel outside it, in the ramp of the pixel that it touches.</summary>
    void DrawLine(Area inside, Ramp[] partRamps, Ramp? outline, Seam seam)
    {
        foreach (var (x, y) in (inside.Beside() & ~inside).Places)
        {
            var ramp =
                outline
                ?? (
                    inside[x, y - 1] ? partRamps[(y - 1) * Width + x]
                    : inside[x - 1, y] ? partRamps[y * Width + x - 1]
                    : inside[x + 1, y] ? partRamps[y * Width + x + 1]
                    : partRamps[(y + 1) * Width + x]
                );
            var older = this[x, y];
            if (older.Ramp == Ramp.None || seam == Seam.Line)
                this[x, y] = (ramp, Line);
            else if (seam == Seam.Shade && older.Step > Line)
                this[x, y] = (ramp, Palette.Shade);
        }
    }

    /// <summary>
    /// Removes lone pixels: a pixel that differs from all four neighbours takes the step that two of them share, or else
    /// that of the brightest one.
    /// </summary>
    public void Clean(Area area)
    {
        var cleaned = Clean(steps, area);
        Change(area, dot => (dot.Ramp, cleaned[dot.Row * Width + dot.Column]));
    }

    int[] Clean(int[] step, Area inside)
    {
        const int outside = -9;
        var cleaned = (int[])step.Clone();
        Span<int> around = stackalloc int[4];
        foreach (var (x, y) in inside.Places)
        {
            var here = step[y * Width + x];
            around[0] = inside[x, y - 1] ? step[(y - 1) * Width + x] : outside;
            around[1] = inside[x, y + 1] ? step[(y + 1) * Width + x] : outside;
            around[2] = inside[x - 1, y] ? step[y * Width + x - 1] : outside;
            around[3] = inside[x + 1, y] ? step[y * Width + x + 1] : outside;
            if (around.Contains(here))
                continue;

            var brightest = Max(Max(around[0], around[1]), Max(around[2], around[3]));
            if (brightest == outside)
                continue;

            var most = brightest;
            for (var value = Shine; value >= Palette.Shade; value--)
            {
                if (around.Count(value) < 2)
                    continue;
                most = value;
                break;
            }
            cleaned[y * Width + x] = most;
        }
        return cleaned;
    }

    // ---- marks

    /// <summary>Fills a region with flat colour, without light or line: marks, eyes, seams.</summary>
    public Area Fill(Region region, Ramp ramp, int step = Line, Area? only = null)
    {
        var area = Mask(region);
        if (only is not null)
            area &= only;
        Paint(area, ramp, step);
        return area;
    }

    public Area Fill(Region region, Tone tone, Area? only = null) => Fill(region, tone.Ramp, tone.Step, only);

    /// <summary>
    /// Fills a region with flat colour, but only on surfaces: neither beside the figure nor on its lines.
    /// </summary>
    public void Mark(Region region, Ramp ramp, int step = Line) => Fill(region, ramp, step, Surfaces);

    /// <summary>Recolours a region and keeps its light.</summary>
    /// <param name="ramp">The new ramp; without one only the light changes.</param>
    /// <param name="only">The ramps that may change.</param>
    public void Tint(Region region, Ramp? ramp = null, int lighter = 0, Ramp[]? only = null)
    {
        foreach (var (x, y) in (Mask(region) & Surfaces).Places)
        {
            var (old, step) = this[x, y];
            if (only is null || only.Contains(old))
                this[x, y] = (ramp ?? old, Clamp(step + lighter, Palette.Shade, Shine));
        }
    }

    public void Paint(Area area, Ramp ramp, int step) => Change(area, _ => (ramp, step));

    public void Paint(Area area, Tone tone) => Change(area, _ => tone);

    public void Paint(Area area, Ramp ramp, Func<double, double, int> step) =>
        Change(area, dot => (ramp, step(dot.X, dot.Y)));

    /// <summary>Changes the steps and keeps the ramps.</summary>
    public void Shade(Area area, int step) => Change(area, dot => (dot.Ramp, step));

    public void Shade(Area area, Func<double, double, int> step) => Change(area, dot => (dot.Ramp, step(dot.X, dot.Y)));

    /// <summary>Repaints each pixel with a tone that depends on its place and old tone.</summary>
    public void Change(Area area, Func<Dot, Tone> tone)
    {
        foreach (var (x, y) in area.Places)
            this[x, y] = tone(DotAt(x, y));
    }

    public void Erase(Area area) => Change(area, dot => (Ramp.None, dot.Step));

    // ---- stamps

    /// <summary>Stamps a map of pixels with its upper left at x, y; dots stay empty.</summary>
    /// <param name="inks">The meaning of the map's letters, in addition to <see cref="Inks.Common"/>.</param>
    public void Stamp(double x, double y, string[] rows, Inks? inks = null, bool flip = false) =>
        StampAt((int)Round((x + Dx) * Scale + Left), (int)Round((y + Dy) * Scale + Top), rows, inks, flip);

    /// <summary>
    /// Stamps a map of pixels with its middle at x, y. That place is moved, stretched and tilted with the figure; the map
    /// itself is never distorted.
    /// </summary>
    public void StampMiddle(double x, double y, string[] rows, Inks? inks = null, bool flip = false)
    {
        if (angle != 0)
            (x, y) = Turned(x, y, angle);
        var width = rows.Max(row => row.Length);
        StampAt(
            (int)Floor((x + Dx) * Scale * wide + Left - width / 2.0 + 0.5),
            (int)Floor((y + Dy) * Scale * tall + Top - rows.Length / 2.0 + 0.5),
            [.. rows.Select(row => row.PadRight(width, '.'))],
            inks,
            flip
        );
    }

    void StampAt(int left, int top, string[] rows, Inks? inks, bool flip)
    {
        for (var j = 0; j < rows.Length; j++)
        for (var i = 0; i < rows[j].Length; i++)
        {
            var letter = rows[j][flip ? rows[j].Length - 1 - i : i];
            var (x, y) = (left + i, top + j);
            if (letter is '.' or ' ' || x < 0 || x >= Width || y < 0 || y >= Height)
                continue;

            this[x, y] = inks is not null && inks.TryGetValue(letter, out var tone) ? tone : Inks.Common[letter];
        }
    }

    // ---- the end

    /// <summary>Applies the hand-drawn pixels from Finish/, which only the oldest pictures have.</summary>
    /// <param name="name">The picture's name: "mole/peek"</param>
    public Figure Finish(string name)
    {
        Finishing.Apply(this, name);
        return this;
    }

    public Picture Image() =>
        new(
            Width,
            Height,
            (x, y) =>
            {
                var (ramp, step) = this[x, y];
                return ramp == Ramp.None ? Rgba.Clear : Colour(ramp, step);
            }
        )
        {
            Pivot = stand,
        };

    // ---- places

    internal Dot DotAt(int column, int row)
    {
        var (x, y) = Place(column, row);
        var (ramp, step) = this[column, row];
        return new(x, y, column, row, ramp, step);
    }

    (double X, double Y) Place(int column, int row)
    {
        var x = (column + 0.5 - Left) / (Scale * wide) - Dx;
        var y = (row + 0.5 - Top) / (Scale * tall) - Dy;
        return angle == 0 ? (x, y) : Turned(x, y, -angle);
    }

    (double X, double Y) Turned(double x, double y, double by)
    {
        var (cos, sin) = (Cos(by), Sin(by));
        var x0 = x - pivot.X;
        var y0 = y - pivot.Y;
        return (x0 * cos - y0 * sin + pivot.X, x0 * sin + y0 * cos + pivot.Y);
    }
}
