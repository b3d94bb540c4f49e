using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>Cuts convex shapes to a rectangle. X and Y are the place; Z and W, the place on the sheet, go along.</summary>
static class Cutter
{
    /// <summary>A quad cut at four sides has at most so many corners.</summary>
    public const int MostCorners = 8;

    /// <returns>How many corners are left; the result stands in <paramref name="shape"/>.</returns>
    public static int Cut(Span<Vector4> shape, int count, Vector2 least, Vector2 most)
    {
        Span<Vector4> half = stackalloc Vector4[MostCorners];
        count = CutSide(shape, count, half, Vector4.UnitX, least.X);
        count = CutSide(half, count, shape, -Vector4.UnitX, -most.X);
        count = CutSide(shape, count, half, Vector4.UnitY, least.Y);
        return CutSide(half, count, shape, -Vector4.UnitY, -most.Y);
    }

    /// <summary>Keeps what lies at least so far in a direction.</summary>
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
            var (a, b) = (Vector4.Dot(from, direction) - limit, Vector4.Dot(to, direction) - limit);
            if (a >= 0)
                result[kept++] = from;
            if (a > 0 && b < 0 || a < 0 && b > 0)
                result[kept++] = Vector4.Lerp(from, to, a / (a - b));
        }
        return kept;
    }
}
