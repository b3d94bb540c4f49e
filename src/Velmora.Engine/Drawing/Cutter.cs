using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Cuts convex shapes to a rectangle. X and Y are a corner's place; Z and W, its place on the sheet, are interpolated
/// with it.
/// </summary>
static class Cutter
{
    /// <summary>The most corners that a quad can have after it was cut at four sides.</summary>
    public const int MostCorners = 8;

    /// <returns>The number of remaining corners, which are written to <paramref name="shape"/>.</returns>
    public static int Cut(Span<Vector4> shape, int count, Vector2 least, Vector2 most)
    {
        Span<Vector4> half = stackalloc Vector4[MostCorners];
        count = CutSide(shape, count, half, Vector4.UnitX, least.X);
        count = CutSide(half, count, shape, -Vector4.UnitX, -most.X);
        count = CutSide(shape, count, half, Vector4.UnitY, least.Y);
        return CutSide(half, count, shape, -Vector4.UnitY, -most.Y);
    }

    /// <summary>Cuts off everything that lies less far in a direction than the limit.</summary>
    public static int CutSide(
        ReadOnlySpan<Vector4> shape,
        int count,
        Span<Vector4> result,
        Vector4 direction,
        float limit
    )
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (from, to) = (shape[i], shape[(i + 1) % count]);
            var a = Vector4.Dot(from, direction) - limit;
            var b = Vector4.Dot(to, direction) - limit;
            if (a >= 0)
                result[kept++] = from;
            if (a > 0 && b < 0 || a < 0 && b > 0)
                result[kept++] = Vector4.Lerp(from, to, a / (a - b));
        }
        return kept;
    }
}
