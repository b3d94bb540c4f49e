using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>How a picture appears by and by.</summary>
public enum Fill
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Around its middle, from the top.</summary>
    Clockwise,
    CounterClockwise,
}

/// <summary>What lies on one side of a line through a picture. Pixels from its pivot, y up.</summary>
public readonly record struct Side(Vector2 Through, Vector2 Towards);

/// <summary>
/// What is to be drawn in one frame. Lower orders first; of the same order, what was added first. Places lead from
/// picture pixels (x right, y up) into the list's space.
/// </summary>
public sealed class DrawList
{
    readonly Clips clips;
    View view;

    public DrawList()
    {
        clips = new Clips(Quads);
        Begin(new View(new Vector2(360, 640), new Vector2(180, 320), 1));
    }

    /// <summary>What is seen. Whoever draws much can leave out what lies beyond.</summary>
    public View View => view;

    /// <summary>How many quads will be drawn; what lies outside of the view doesn't count.</summary>
    public int Count => Quads.Count;

    /// <summary>Stands for what the graphics card paints.</summary>
    internal static readonly Sheet Backdrop = new(1, 1);

    /// <summary>How bright things are that no lamp reaches.</summary>
    internal Color Ambient { get; set; } = Color.White;

    internal Quads Quads { get; } = new();
    internal List<Light> Lights { get; } = [];
    internal bool WantsBackdrop { get; private set; }

    /// <summary>The backdrop lies before all of the world: nobody sees whether that is drawn.</summary>
    internal bool HidesWorld { get; private set; }

    /// <summary>Empties the list for another frame.</summary>
    public void Begin(in View newView)
    {
        view = newView;
        Quads.Clear();
        Lights.Clear();
        clips.Begin(new Vector2(view.Width, view.Height));
        WantsBackdrop = HidesWorld = false;
    }

    /// <summary>Draws a whole picture, its pivot on the place's origin.</summary>
    public void Add(Picture picture, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = FromPivot(picture, place, order, look);
        var (least, most) = Visible(picture);
        if (!stroke.Paint.IsInvisible)
            AddScaled(picture, least, most, least, most, stroke);
    }

    /// <summary>Draws a part of a picture where the whole picture would show it.</summary>
    /// <param name="part">Pixels of the drawn size, from its upper left corner.</param>
    public void AddPart(Picture picture, PixelArea part, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = FromPivot(picture, place, order, look);
        AddWithin(picture, new(part.X, part.Y), new(part.Right, part.Bottom), stroke);
    }

    /// <summary>Draws as much of a picture as an amount from 0 to 1 says.</summary>
    public void AddFilled(Picture picture, Fill fill, float amount, in Matrix3x2 place, int order, in Look look)
    {
        amount = Math.Clamp(amount, 0, 1);
        var stroke = FromPivot(picture, place, order, look);
        if (fill >= Fill.Clockwise)
        {
            AddPie(picture, fill == Fill.Clockwise ? amount : -amount, stroke);
            return;
        }
        var (least, most) = (Vector2.Zero, picture.Size);
        switch (fill)
        {
            case Fill.FromLeft:
                most.X *= amount;
                break;
            case Fill.FromRight:
                least.X = most.X * (1 - amount);
                break;
            case Fill.FromTop:
                most.Y *= amount;
                break;
            default:
                least.Y = most.Y * (1 - amount);
                break;
        }
        AddWithin(picture, least, most, stroke);
    }

    /// <summary>Draws what lies on one side of a line through a picture.</summary>
    public void AddSide(Picture picture, Side side, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = FromPivot(picture, place, order, look);
        var (least, most) = Visible(picture);
        Span<Vector4> shape = stackalloc Vector4[Cutter.MostCorners];
        var towards = new Vector4(side.Towards.X, -side.Towards.Y, 0, 0);
        var through = picture.Pivot + side.Through with { Y = -side.Through.Y };
        var count = Cutter.CutSide(
            [new(least, 0, 0), new(most.X, least.Y, 0, 0), new(most, 0, 0), new(least.X, most.Y, 0, 0)],
            4,
            shape,
            towards,
            Vector4.Dot(new(through, 0, 0), towards)
        );
        AddCutOut(picture, shape[..count], stroke);
    }

    /// <summary>
    /// Draws a picture at another size: its corners stay, what lies between them repeats. Without margins all of it
    /// repeats. The lower left corner stands on the place's origin.
    /// </summary>
    public void AddStretched(Picture picture, Vector2 size, in Matrix3x2 place, int order, in Look look)
    {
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
    /// Covers an area with repetitions of a picture, moved by an offset in pixels (x right, y up): clouds, water. The
    /// lower left corner stands on the place's origin.
    /// </summary>
    public void AddTiled(Picture picture, Vector2 size, Vector2 offset, in Matrix3x2 place, int order, in Look look)
    {
        var stroke = new Stroke(Onto(new Vector2(0, size.Y), place), order, PaintOf(picture, look));
        if (stroke.Paint.IsInvisible)
            return;
        // Scrolled by whole drawn pixels, like everything else.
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

    /// <summary>A plain rectangle, its lower left corner on the place's origin.</summary>
    public void AddRectangle(Vector2 size, in Matrix3x2 place, int order, in Look look) =>
        AddShape([Vector2.Zero, new(0, size.Y), size, new(size.X, 0)], place, order, look);

    /// <summary>A plain convex shape, its corners in turn.</summary>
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
    /// Covers everything with the world out of focus, as it looked when this was first drawn. For screens that stand
    /// before the game.
    /// </summary>
    public void AddBackdrop(int order, in Look look)
    {
        var paint = new Paint(look);
        WantsBackdrop |= !paint.IsInvisible;
        HidesWorld |= paint.Tint.Opacity == byte.MaxValue && clips.AreWide;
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
    /// A round pool of light, seen where <see cref="Frame.Ambient"/> is dark. It weakens in a few steps with clear rims.
    /// </summary>
    /// <param name="place">In the list's space, as the radius.</param>
    /// <param name="color">Its opacity is the light's strength.</param>
    public void AddLight(Vector2 place, float radius, Color color)
    {
        if (radius > 0 && color.A > 0)
            Lights.Add(new Light(place, radius, color));
    }

    /// <summary>
    /// What is added until <see cref="PopClip"/> shows only within this rectangle, and within those that still hold.
    /// </summary>
    public void PushClip(Vector2 size, in Matrix3x2 place)
    {
        var whole = place * view.Matrix;
        clips.Push(Vector2.Transform(Vector2.Zero, whole), Vector2.Transform(size, whole));
    }

    public void PopClip() => clips.Pop();

    Stroke FromPivot(Picture picture, in Matrix3x2 place, int order, in Look look) =>
        new(Onto(new Vector2(-picture.Pivot.X, picture.Pivot.Y), place), order, PaintOf(picture, look));

    static Paint PaintOf(Picture picture, in Look look) => new(look, picture.IsOpaque ? Paint.Opaque : (byte)0);

    /// <summary>
    /// From pixels below and right of a corner into drawn pixels. What is neither turned nor oddly scaled lands on whole
    /// ones; the rest moves smoothly.
    /// </summary>
    Matrix3x2 Onto(Vector2 upperLeft, in Matrix3x2 place)
    {
        var onto = place * view.Matrix;
        onto.Translation = Vector2.Transform(upperLeft, onto);
        (onto.M21, onto.M22) = (-onto.M21, -onto.M22);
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

    static (Vector2 Least, Vector2 Most) Visible(Picture picture) =>
        (picture.Trim, picture.Trim + new Vector2(picture.Source.Width, picture.Source.Height));

    /// <summary>Draws what the sheet has of a part that is given in pixels of the drawn size.</summary>
    void AddWithin(Picture picture, Vector2 least, Vector2 most, in Stroke stroke)
    {
        var visible = Visible(picture);
        least = Vector2.Max(least, visible.Least);
        most = Vector2.Min(most, visible.Most);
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
        var (a, b) = (OnSheet(picture, sourceLeast), OnSheet(picture, sourceMost));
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

    /// <param name="shape">Its corners in the picture's pixels; drawn ones afterwards.</param>
    void AddCutOut(Picture picture, Span<Vector4> shape, in Stroke stroke)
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

    /// <summary>Triangles from the middle to the picture's edge; a negative share goes against the clock.</summary>
    void AddPie(Picture picture, float share, in Stroke stroke)
    {
        // Eighths of a turn end at corners and in the middles of sides.
        Span<Vector4> shape = stackalloc Vector4[Cutter.MostCorners];
        var (least, most) = Visible(picture);
        var eighths = MathF.Abs(share) * 8;
        for (var from = 0; from < eighths; from++)
        {
            shape[0] = new Vector4(picture.Size / 2, 0, 0);
            shape[1] = Edge(from);
            shape[2] = Edge(MathF.Min(from + 1, eighths));
            var count = Cutter.Cut(shape, 3, least, most);
            AddCutOut(picture, shape[..count], stroke);
        }

        Vector4 Edge(float eighth)
        {
            var angle = eighth * MathF.PI / 4;
            var direction = new Vector2(MathF.Sin(angle) * MathF.Sign(share), -MathF.Cos(angle));
            direction /= MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
            return new Vector4((Vector2.One + direction) / 2 * picture.Size, 0, 0);
        }
    }
}

readonly record struct Light(Vector2 Place, float Radius, Color Color);

/// <summary>What all quads of one added thing share.</summary>
/// <param name="Onto">From pixels, right and down from its upper left corner, into drawn pixels.</param>
readonly record struct Stroke(Matrix3x2 Onto, int Order, Paint Paint);
