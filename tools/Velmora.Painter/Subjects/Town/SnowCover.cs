namespace Velmora.Painter.Subjects.Town;

/// <summary>Lets snow lie on the edges of a thing, on a picture of the same size.</summary>
static class SnowCover
{
    /// <summary>Pixels of room around a thing, because snow piles up above its edges.</summary>
    const int Rim = 4;

    /// <summary>How many pixels the snow rises above the edge on which it lies.</summary>
    const int Pile = 2;

    /// <summary>The smallest width in pixels that carries snow; needles, flags and hooks are narrower.</summary>
    const int LeastWidth = 9;

    /// <summary>Snow on the whole upper outline of a thing, on a picture of the same size.</summary>
    public static Picture Cap(Picture thing, double deep = 9) =>
        Cap(thing, body => Lying(body, Outline(body, (int)thing.Pivot!.Value.Y), deep));

    /// <summary>Snow on some edges of a thing, such as the roofs of a house.</summary>
    public static Picture Cap(Picture thing, Ledge[] ledges) =>
        Cap(
            thing,
            body =>
                ledges
                    .Select(ledge => Lying(body, Heights(ledge, thing), ledge.Deep))
                    .Aggregate((all, snow) => all | snow)
        );

    static Picture Cap(Picture thing, Func<Area, Area> lie)
    {
        // Snow lies on the thing, but not on its shadow.
        var body = new Area(thing.Width, thing.Height, (x, y) => thing[x, y].A == byte.MaxValue);
        var snow = lie(body).Smoothed(1);
        var line = snow.Beside() & ~snow & ~body;
        var rim = snow & ~snow.Shifted(0, -1);
        var soft = snow & ~(snow.Shifted(0, -3) & snow.Shifted(-1, -1));
        return new(
            thing.Width,
            thing.Height,
            (x, y) =>
                line[x, y] ? Colour(Steel, Line)
                : !snow[x, y] ? Rgba.Clear
                : rim[x, y] ? Colour(Steel, Base)
                : soft[x, y] ? Colour(Steel, Light)
                : Colour(Steel, Shine)
        )
        {
            Pivot = thing.Pivot,
        };
    }

    public static Picture WithRim(Picture thing) => thing.Crop(-Rim, -Rim, thing.Width + Rim, thing.Height + Rim);

    /// <summary>The upper outline, column by column, without parts that are too narrow or near the ground.</summary>
    static double[] Outline(Area body, int ground)
    {
        var tops = Enumerable
            .Range(0, body.Width)
            .Select(x => Enumerable.Range(0, body.Height).FirstOrDefault(y => body[x, y], body.Height))
            .ToArray();
        var wide = Around(Around(tops, Enumerable.Max), Enumerable.Min);
        return [.. wide.Select(y => y < ground - 14 ? y : double.NaN)];

        static int[] Around(int[] heights, Func<IEnumerable<int>, int> choose) =>
            [
                .. heights.Select(
                    (_, x) =>
                        choose(
                            Enumerable
                                .Range(x - LeastWidth / 2, LeastWidth)
                                .Select(near => heights[Clamp(near, 0, heights.Length - 1)])
                        )
                ),
            ];
    }

    static double[] Heights(Ledge ledge, Picture thing)
    {
        var ((left, top), points) = (thing.Pivot!.Value, ledge.Points);
        return [.. Enumerable.Range(0, thing.Width).Select(x => At(x - left) + top)];

        double At(double x)
        {
            for (var i = 1; i < points.Length; i++)
                if (points[i - 1].X <= x && x <= points[i].X)
                {
                    var (a, b) = (points[i - 1], points[i]);
                    return a.Y + (b.Y - a.Y) * (x - a.X) / (b.X - a.X);
                }
            return double.NaN;
        }
    }

    /// <summary>The area of the snow, which hangs down over an edge in round tongues.</summary>
    static Area Lying(Area body, double[] edge, double deep)
    {
        var thickness = Thickness(edge);
        var hangs = Tongues(thickness, deep);
        return new(
            body.Width,
            body.Height,
            (x, y) => hangs[x] >= 1 && y >= edge[x] - Pile * thickness[x] && y < edge[x] + hangs[x]
        );
    }

    /// <summary>How thick snow lies in each column, from 0 to 1: thinner at steep edges and at both ends.</summary>
    static double[] Thickness(double[] edge)
    {
        var thickness = new double[edge.Length];
        for (var x = 3; x < edge.Length - 3; x++)
            if (!double.IsNaN(edge[x]))
                thickness[x] = double.IsNaN(edge[x + 3] - edge[x - 3])
                    ? 0.5
                    : Clamp(1.2 - Abs(edge[x + 3] - edge[x - 3]) / 12, 0, 1);
        // Small remains between two steep places are removed.
        for (var (x, start) = (0, 0); x < edge.Length; x++)
            if (thickness[x] < 0.25)
            {
                if (x - start < LeastWidth)
                    Array.Clear(thickness, start, x - start);
                start = x + 1;
            }
        return thickness;
    }

    /// <summary>How many pixels the snow hangs down in each column.</summary>
    static double[] Tongues(double[] thickness, double deep)
    {
        var hangs = new double[thickness.Length];
        var dice = new Dice(thickness.Length);
        for (var x = 0; x < hangs.Length; )
        {
            var start = x;
            var wide = dice.Between(1, 1.8) * deep + 2;
            var low = dice.Between(0.2, 0.5);
            for (; x < Min(start + wide, hangs.Length); x++)
            {
                var aside = Min(1, (x - start + 0.5) / wide * 2 - 1);
                hangs[x] = deep * thickness[x] * (0.5 + low * Sqrt(1 - aside * aside));
            }
        }
        return hangs;
    }
}
