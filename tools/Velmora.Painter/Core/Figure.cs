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
    readonly (double X, double Y) pivot;

    /// <summary>The angle by which the figure leans at the moment, in radians.</summary>
    double angle;

    /// <summary>The pixel on which a standing figure stands: its picture's pivot.</summary>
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

    /// <summary>The column that is 0 for all shapes.</summary>
    public double Left { get; set; }

    /// <summary>The row that is 0 for all shapes.</summary>
    public double Top { get; set; }

    /// <summary>Moves everything drawn from now on.</summary>
    public double Dx { get; set; }

    /// <inheritdoc cref="Dx"/>
    public double Dy { get; set; }

    /// <summary>
    /// The angle by which everything drawn from now on leans, in degrees. The light stays where it is.
    /// </summary>
    public double Tilt
    {
        set => angle = Radians(value);
    }

    /// <summary>The area of the newest part.</summary>
    public Area Last { get; private set; }

    /// <summary>All pixels, painted or not.</summary>
    public Area All => Mask((_, _) => true);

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
        var (inside, partSteps) = Lit(shape, glossy, light, flat);
        if (clip is not null)
            inside &= Mask(clip);
        for (var pass = 0; pass < smooth; pass++)
            partSteps = LonePixels.Cleaned(partSteps, inside);
        var partRamps = new Ramp[ramps.Length];
        Array.Fill(partRamps, ramp);
        foreach (var patch in patches ?? [])
            Sew(patch, inside, partRamps, partSteps);

        DarkenBelow(inside, contact);
        DrawLine(inside, partRamps, outline, seam);
        var brightest = glossy ? Shine : Light;
        foreach (var (x, y) in inside.Places)
        {
            var i = y * Width + x;
            this[x, y] = (partRamps[i], flat == Line ? Line : Clamp(partSteps[i], Palette.Shade, brightest));
        }
        return Last = inside;
    }

    /// <summary>The pixels of a shape, and for each pixel of the figure the step that light gives it there.</summary>
    (Area Inside, int[] Steps) Lit(Shape shape, bool glossy, double light, int? flat)
    {
        var inside = new Area(Width, Height);
        var lit = new int[steps.Length];
        for (var row = 0; row < Height; row++)
        for (var column = 0; column < Width; column++)
        {
            var (x, y) = Place(column, row);
            var surface = shape.At(x, y);
            if (!surface.Inside)
                continue;
            inside[column, row] = true;
            lit[row * Width + column] = flat is { } even
                ? Max(even, Palette.Shade)
                : Surface.StepOf(Brightness(surface) + light, glossy);
        }
        return (inside, lit);
    }

    /// <summary>Gives a patch of a part its own ramp.</summary>
    void Sew(Patch patch, Area inside, Ramp[] partRamps, int[] partSteps)
    {
        foreach (var (x, y) in (Mask(patch.Region) & inside).Places)
        {
            var i = y * Width + x;
            partRamps[i] = patch.Ramp;
            partSteps[i] = Clamp(partSteps[i] + patch.Lighter, Palette.Shade, Shine);
        }
    }

    double Brightness(Surface surface)
    {
        var (x, y) = (surface.X, surface.Y);
        return angle == 0
            ? surface.Brightness
            : (surface with { X = x * Cos(angle) - y * Sin(angle), Y = x * Sin(angle) + y * Cos(angle) }).Brightness;
    }

    /// <summary>Darkens older parts just beneath a new part.</summary>
    void DarkenBelow(Area inside, int rows)
    {
        if (rows == 0)
            return;

        var low = new Area(Width, Height);
        // The row right below the part is its line.
        for (var row = 1; row <= rows; row++)
            low |= inside.Shifted(0, row + 1);
        foreach (var (x, y) in (low & ~inside).Places)
            if (this[x, y] is { Ramp: not Ramp.None, Step: > Palette.Shade and var step } older)
                this[x, y] = older with { Step = step - 1 };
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

    /// <inheritdoc cref="LonePixels"/>
    public void Clean(Area area)
    {
        var cleaned = LonePixels.Cleaned(steps, area);
        foreach (var (x, y) in area.Places)
            steps[y * Width + x] = cleaned[y * Width + x];
    }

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

    internal Dot DotAt(int column, int row)
    {
        var (x, y) = Place(column, row);
        var (ramp, step) = this[column, row];
        return new(x, y, column, row, ramp, step);
    }

    /// <summary>The middle of a pixel in the figure's own measure.</summary>
    (double X, double Y) Place(int column, int row)
    {
        var x = (column + 0.5 - Left) / (Scale * wide) - Dx;
        var y = (row + 0.5 - Top) / (Scale * tall) - Dy;
        return angle == 0 ? (x, y) : Turned(x, y, -angle);
    }

    /// <summary>The pixel, by column and row, on which a point of the figure lies.</summary>
    internal (double Column, double Row) PixelAt(double x, double y)
    {
        if (angle != 0)
            (x, y) = Turned(x, y, angle);
        return ((x + Dx) * Scale * wide + Left, (y + Dy) * Scale * tall + Top);
    }

    (double X, double Y) Turned(double x, double y, double by)
    {
        var (cos, sin) = (Cos(by), Sin(by));
        var x0 = x - pivot.X;
        var y0 = y - pivot.Y;
        return (x0 * cos - y0 * sin + pivot.X, x0 * sin + y0 * cos + pivot.Y);
    }
}
