namespace Velmora.Painter.Core;

/// <summary>
/// Removes lone pixels: a pixel that differs from all four neighbours takes the step that two of them share, or else
/// that of the brightest one.
/// </summary>
static class LonePixels
{
    /// <param name="steps">The step of each pixel, row by row.</param>
    /// <param name="inside">The area that is cleaned. Its neighbours don't count.</param>
    public static int[] Cleaned(int[] steps, Area inside)
    {
        const int outside = -9;
        var width = inside.Width;
        var cleaned = (int[])steps.Clone();
        Span<int> around = stackalloc int[4];
        foreach (var (x, y) in inside.Places)
        {
            var here = steps[y * width + x];
            around[0] = inside[x, y - 1] ? steps[(y - 1) * width + x] : outside;
            around[1] = inside[x, y + 1] ? steps[(y + 1) * width + x] : outside;
            around[2] = inside[x - 1, y] ? steps[y * width + x - 1] : outside;
            around[3] = inside[x + 1, y] ? steps[y * width + x + 1] : outside;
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
            cleaned[y * width + x] = most;
        }
        return cleaned;
    }
}
