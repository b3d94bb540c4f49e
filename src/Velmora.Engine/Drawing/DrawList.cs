using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Everything that is drawn in one frame. Lower orders are drawn first, equal orders in the sequence in which they were
/// added. A <c>place</c> parameter transforms picture pixels (x right, y up) into the list's space.
/// </summary>
public sealed class DrawList
{
    /// <summary>A placeholder for the coarse picture of the world, which the graphics card draws.</summary>
    internal static readonly Sheet Backdrop = new(1, 1);

    readonly Clips clips;
    View view;

    public DrawList()
    {
        clips = new Clips(Quads);
        Begin(new View(new Vector2(360, 640), new Vector2(180, 320), 1));
    }

    /// <summary>The visible part of the space. Code that draws much can leave out what lies beyond.</summary>
    public View View => view;

    /// <summary>The number of quads to draw; things outside of the view don't count.</summary>
    public int Count => Quads.Count;

    /// <summary>The light where no lamp shines.</summary>
    internal Color Ambient { get; set; } = Color.White;

    /// <inheritdoc cref="Camera.OnThings"/>
    internal Color? OnThings { get; set; }

    internal Quads Quads { get; } = new();
    internal List<Light> Lights { get; } = [];
    internal bool WantsBackdrop { get; private set; }

    /// <summary>An opaque backdrop covers the whole world, so the world needn't be drawn.</summary>
    internal bool HidesWorld { get; private set; }

    /// <summary>Empties the list for another frame.</summary>
    public void Begin(in View newView)
    {
        view = newView;
        Quads.Clear();
        Lights.Clear();
        clips.Begin(new Vector2(view.Width, view.Height));
        WantsBackdrop = false;
        HidesWorld = false;
    }

    /// <summary>Draws a whole picture with its pivot at the place's origin.</summary>
    public void Add(Picture picture, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = FromPivot(picture, place, order, look);
        var (least, most) = picture.Visible;
        if (!stroke.Paint.IsInvisible)
            AddScaled(picture, least, most, least, most, stroke);
    }

    /// <summary>Draws a part of a picture at the position where it would be in the whole picture.</summary>
    /// <param name="part">The part in pixels of the drawn size, from its upper left corner.</param>
    public void AddPart(Picture picture, PixelArea part, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = FromPivot(picture, place, order, look);
        AddWithin(picture, new(part.X, part.Y), new(part.Right, part.Bottom), stroke);
    }

    /// <summary>
    /// Draws a picture at another size: its corners keep their size, and the middle repeats. Without margins the whole
    /// picture repeats. The lower left corner is at the place's origin.
    /// </summary>
    public void AddStretched(Picture picture, Vector2 size, in Matrix3x2 place, int order, in Look look)
    {
        // The sheet leaves out the empty rim of a picture without margins, so that it can't be read from there.
        if (picture.HasEmptyRim)
        {
            AddTiled(picture, size, Vector2.Zero, place, order, look);
            return;
        }
        var stroke = new Stroke(Onto(new Vector2(0, size.Y), place), order, new Paint(look));
        if (stroke.Paint.IsInvisible || size.X <= 0 || size.Y <= 0)
            return;
        var slice = picture.Slice;
        var rows = new Strip(slice.Top, slice.Bottom, picture.Size.Y, size.Y, picture.IsEvenDown);
        while (rows.Next())
        {
            var columns = new Strip(slice.Left, slice.Right, picture.Size.X, size.X, picture.IsEvenAcross);
            while (columns.Next())
                if (!rows.IsMiddle || !columns.IsMiddle || !picture.IsHollow)
                    AddScaled(
                        picture,
                        new(columns.From, rows.From),
                        new(columns.To, rows.To),
                        new(columns.SourceFrom, rows.SourceFrom),
                        new(columns.SourceTo, rows.SourceTo),
                        stroke
                    );
        }
    }

    /// <summary>
    /// Fills an area with repetitions of a picture, shifted by an offset in pixels (x right, y up), such as clouds or
    /// water. The lower left corner is at the place's origin.
    /// </summary>
    public void AddTiled(Picture picture, Vector2 size, Vector2 offset, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = new Stroke(Onto(new Vector2(0, size.Y), place), order, PaintOf(picture, look));
        if (stroke.Paint.IsInvisible)
            return;
        // The offset is rounded to whole drawn pixels, like everything else that moves.
        var zoom = MathF.Max(1, MathF.Round(MathF.Abs(stroke.Onto.M11) + MathF.Abs(stroke.Onto.M12)));
        var start = new Vector2(
            First(Pixels.Round(offset.X * zoom) / zoom, picture.Size.X),
            First(Pixels.Round(-offset.Y * zoom) / zoom, picture.Size.Y)
        );
        for (var y = start.Y; y < size.Y; y += picture.Size.Y)
        for (var x = start.X; x < size.X; x += picture.Size.X)
        {
            var corner = new Vector2(x, y);
            var least = Vector2.Max(-corner, Vector2.Zero);
            var most = Vector2.Min(size - corner, picture.Size);
            AddWithin(picture, least, most, stroke with { Onto = Matrix3x2.CreateTranslation(corner) * stroke.Onto });
        }

        static float First(float offset, float period) => offset - MathF.Ceiling(offset / period) * period;
    }

    /// <summary>Draws a rectangle in one colour, with its lower left corner at the place's origin.</summary>
    public void AddRectangle(Vector2 size, in Matrix3x2 place, int order, in Look look) =>
        AddShape([Vector2.Zero, new(0, size.Y), size, new(size.X, 0)], place, order, look);

    /// <summary>Draws a convex shape in one colour. Its corners follow each other along the edge.</summary>
    public void AddShape(ReadOnlySpan<Vector2> corners, in Matrix3x2 place, int order, in Look look)
    {
        var paint = new Paint(look, Paint.Solid | Paint.Opaque);
        var onto = Onto(Vector2.Zero, place);
        Span<Vector4> shape = stackalloc Vector4[corners.Length];
        for (var i = 0; i < corners.Length; i++)
            shape[i] = new Vector4(Vector2.Transform(corners[i] with { Y = -corners[i].Y }, onto), 0, 0);
        clips.Add(null, shape, order, paint);
    }

    /// <summary>
    /// Covers everything with a coarse picture of the world, taken when the backdrop was first drawn. Used behind
    /// screens that hide the game.
    /// </summary>
    public void AddBackdrop(int order, in Look look)
    {
        var paint = new Paint(look);
        WantsBackdrop |= !paint.IsInvisible;
        HidesWorld |= paint.Tint.Opacity == byte.MaxValue && clips.IsWholeView;
        var (right, bottom) = (view.Drawn.X, view.Drawn.Y);
        clips.Add(
            Backdrop,
            Vector4.Zero,
            new(right, 0, 1, 0),
            new(right, bottom, 1, 1),
            new(0, bottom, 0, 1),
            order,
            paint
        );
    }

    /// <summary>
    /// Adds a round pool of light, visible where <see cref="Frame.Ambient"/> is dark. It fades in a few steps with
    /// clear edges.
    /// </summary>
    /// <param name="place">The middle of the light in the list's space, like the radius.</param>
    /// <param name="color">The light's colour; its opacity is the light's strength.</param>
    public void AddLight(Vector2 place, float radius, Color color)
    {
        if (radius > 0 && color.A > 0)
            Lights.Add(new Light(place, radius, color));
    }

    /// <summary>
    /// Limits everything that is added until <see cref="PopClip"/> to this rectangle, and to all outer clips.
    /// </summary>
    public void PushClip(Vector2 size, in Matrix3x2 place)
    {
        var whole = place * view.Matrix;
        clips.Push(Vector2.Transform(Vector2.Zero, whole), Vector2.Transform(size, whole));
    }

    public void PopClip() => clips.Pop();

    /// <summary>Returns how a thing looks in the light that there is for things.</summary>
    internal Look Lit(in Look thing) =>
        OnThings is { } light && !thing.Unlit && !thing.Glow
            ? thing with
            {
                Tint = thing.Tint * light,
                Unlit = true,
            }
            : thing;

    internal Stroke FromPivot(Picture picture, in Matrix3x2 place, int order, in Look look) =>
        new(Onto(new Vector2(-picture.Pivot.X, picture.Pivot.Y), place), order, PaintOf(picture, look));

    static Paint PaintOf(Picture picture, in Look look) => new(look, picture.IsOpaque ? Paint.Opaque : (byte)0);

    /// <summary>
    /// Returns the transformation from picture pixels (right and down from the upper left corner) to drawn pixels. It
    /// lands on whole pixels unless the picture is rotated or scaled by a fraction; such pictures move smoothly.
    /// </summary>
    Matrix3x2 Onto(Vector2 upperLeft, in Matrix3x2 place)
    {
        var onto = place * view.Matrix;
        onto.Translation = Vector2.Transform(upperLeft, onto);
        onto.M21 = -onto.M21;
        onto.M22 = -onto.M22;
        if (IsWhole(onto.M11) && IsWhole(onto.M12) && IsWhole(onto.M21) && IsWhole(onto.M22))
            onto = new Matrix3x2(
                MathF.Round(onto.M11),
                MathF.Round(onto.M12),
                MathF.Round(onto.M21),
                MathF.Round(onto.M22),
                Pixels.Round(onto.M31),
                Pixels.Round(onto.M32)
            );
        return onto;

        static bool IsWhole(float scale) => MathF.Abs(scale - MathF.Round(scale)) < 0.001f;
    }

    /// <summary>
    /// Draws a part of a picture, given in pixels of the drawn size, without the empty rim that the sheet leaves out.
    /// </summary>
    internal void AddWithin(Picture picture, Vector2 least, Vector2 most, in Stroke stroke)
    {
        least = Vector2.Max(least, picture.Visible.Least);
        most = Vector2.Min(most, picture.Visible.Most);
        if (least.X < most.X && least.Y < most.Y)
            AddScaled(picture, least, most, least, most, stroke);
    }

    void AddScaled(
        Picture picture,
        Vector2 least,
        Vector2 most,
        Vector2 sourceLeast,
        Vector2 sourceMost,
        in Stroke stroke
    )
    {
        var a = OnSheet(picture, sourceLeast);
        var b = OnSheet(picture, sourceMost);
        clips.Add(
            picture.Sheet,
            Join(Vector2.Transform(least, stroke.Onto), a),
            Join(Vector2.Transform(new(most.X, least.Y), stroke.Onto), new(b.X, a.Y)),
            Join(Vector2.Transform(most, stroke.Onto), b),
            Join(Vector2.Transform(new(least.X, most.Y), stroke.Onto), new(a.X, b.Y)),
            stroke.Order,
            stroke.Paint
        );
    }

    /// <summary>Draws a convex part of a picture.</summary>
    /// <param name="shape">The corners in the picture's pixels; the method replaces them with drawn pixels.</param>
    internal void AddCutOut(Picture picture, Span<Vector4> shape, in Stroke stroke)
    {
        foreach (ref var corner in shape)
        {
            var point = new Vector2(corner.X, corner.Y);
            corner = Join(Vector2.Transform(point, stroke.Onto), OnSheet(picture, point));
        }
        clips.Add(picture.Sheet, shape, stroke.Order, stroke.Paint);
    }

    static Vector4 Join(Vector2 place, Vector2 onSheet) => new(place.X, place.Y, onSheet.X, onSheet.Y);

    static Vector2 OnSheet(Picture picture, Vector2 point) =>
        new(
            (picture.Source.X + point.X - picture.Trim.X) / picture.Sheet.Width,
            (picture.Source.Y + point.Y - picture.Trim.Y) / picture.Sheet.Height
        );
}

readonly record struct Light(Vector2 Place, float Radius, Color Color);

/// <summary>The values that all quads of one drawn picture share.</summary>
/// <param name="Onto">
/// The transformation from picture pixels (right and down from the upper left corner) to drawn pixels.
/// </param>
readonly record struct Stroke(Matrix3x2 Onto, int Order, Paint Paint);
