using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>
/// The rectangle to which drawing is limited at the moment. Quads are cut here and not by the graphics card, so a clip
/// costs no draw call and the order of drawing doesn't matter.
/// </summary>
sealed class Clips(Quads quads)
{
    readonly Stack<(Vector2 Least, Vector2 Most)> outer = new();
    Vector2 whole;
    Vector2 least;
    Vector2 most;

    /// <summary>Whether the clip covers the whole view.</summary>
    public bool IsWholeView => least == Vector2.Zero && most == whole;

    public void Begin(Vector2 size)
    {
        outer.Clear();
        whole = size;
        (least, most) = (Vector2.Zero, size);
    }

    /// <summary>Limits drawing to the rectangle between two opposite corners, within the current clip.</summary>
    public void Push(Vector2 a, Vector2 b)
    {
        outer.Push((least, most));
        least = Vector2.Max(least, Pixels.Round(Vector2.Min(a, b)));
        most = Vector2.Max(least, Vector2.Min(most, Pixels.Round(Vector2.Max(a, b))));
    }

    public void Pop() => (least, most) = outer.Pop();

    /// <summary>Adds the part of a convex shape that lies within the clip.</summary>
    public void Add(Sheet? sheet, ReadOnlySpan<Vector4> shape, int order, in Paint paint)
    {
        for (var i = 1; i + 1 < shape.Length; i += 2)
            Add(sheet, shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, shape.Length - 1)], order, paint);
    }

    public void Add(Sheet? sheet, in Vector4 a, in Vector4 b, in Vector4 c, in Vector4 d, int order, in Paint paint)
    {
        var from = Vector4.Min(Vector4.Min(a, b), Vector4.Min(c, d));
        var to = Vector4.Max(Vector4.Max(a, b), Vector4.Max(c, d));
        if (paint.IsInvisible || to.X <= least.X || to.Y <= least.Y || from.X >= most.X || from.Y >= most.Y)
            return;
        var isInside = from.X >= least.X && from.Y >= least.Y && to.X <= most.X && to.Y <= most.Y;
        // Without a clip, the target's own edge cuts the quad.
        if (isInside || outer.Count == 0)
        {
            quads.Add(sheet, order, a, b, c, d, paint);
            return;
        }

        Span<Vector4> shape = stackalloc Vector4[Cutter.MostCorners];
        shape[0] = a;
        shape[1] = b;
        shape[2] = c;
        shape[3] = d;
        var count = Cutter.Cut(shape, 4, least, most);
        for (var i = 1; i + 1 < count; i += 2)
            quads.Add(sheet, order, shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, count - 1)], paint);
    }
}
