using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// The snow on roofs, paving and other things at Christmas. Each snow cap has the name and the place of its thing, and
/// is drawn in front of it.
/// </summary>
sealed class SnowCaps : ISubjects
{
    /// <summary>Pixels of room around a thing, because snow piles up above its edges.</summary>
    const int Rim = 4;

    /// <summary>How many pixels the snow rises above the edge on which it lies.</summary>
    const int Pile = 2;

    /// <summary>The smallest width in pixels that carries snow; needles, flags and hooks are narrower.</summary>
    const int LeastWidth = 9;

    /// <summary>An edge that carries snow, from left to right, measured from the thing's place.</summary>
    /// <param name="Deep">How many pixels the snow hangs down.</param>
    readonly record struct Ledge(double Deep, params (double X, double Y)[] Points);

    /// <summary>Things with snow on their whole upper outline.</summary>
    static readonly (string Picture, double Deep)[] outlined =
    [
        ("rides_store/rides_store", 11),
        ("time_attack_arch/tick-1", 7),
        ("world_portal/arch", 6),
        ("market_stall/fruit", 7),
        ("town_gate/open", 7),
        ("lantern/lantern", 5),
        ("bench/bench", 4),
        ("barrel/barrel", 5),
        ("crate/crate", 5),
        ("stump/stump", 6),
        ("mailbox/mailbox", 5),
        ("signpost/left", 5),
    ];

    /// <summary>Houses with more than one roof, or with something on the roof that stays free of snow.</summary>
    static readonly (string Picture, Ledge[] Ledges)[] houses =
    [
        (
            "clothes_store/clothes_store",
            [new(12, (-57, -95), (-50, -107), (-40, -118), (-20, -128), (-3, -132), (14, -130), (38, -118), (52, -101))]
        ),
        ("accessories_store/accessories_store", [new(8, (-52, -117), (-34, -120), (34, -120), (52, -117))]),
        (
            "arcade/arcade",
            [new(9, (-61, -158), (61, -158)), new(5, (-61, -69), (-38, -69)), new(5, (46, -69), (61, -69))]
        ),
        (
            "house/house",
            [
                new(13, (-52, -125), (53, -125)),
                new(7, (31, -147), (54, -147)),
                new(10, (-33, -59), (-1, -98), (31, -59)),
            ]
        ),
        (
            "dungeon_gate/dungeon_gate",
            [
                new(8, (-19, -114), (-4, -117), (19, -113)),
                new(7, (-26, -91), (-17, -96), (17, -96), (25, -92)),
                new(9, (-63, -75), (-55, -86), (-44, -90)),
                new(9, (44, -90), (55, -86), (63, -75)),
                new(7, (-68, -50), (-60, -55), (-46, -56)),
                new(7, (46, -56), (58, -55), (67, -49)),
                new(6, (-71, -28), (-62, -33), (-51, -31)),
                new(6, (54, -31), (62, -33), (73, -28)),
            ]
        ),
        ("workshop/workshop", [new(12, (-58, -119), (57, -119)), new(5, (18, -125), (95, -125))]),
    ];

    /// <summary>Strings of coloured lamps below the eaves: each string's place and width.</summary>
    static readonly Dictionary<string, (double X, double Y, int Wide)[]> strings = new()
    {
        ["clothes_store/clothes_store"] = [(-58, -52, 36), (20, -52, 36)],
        ["accessories_store/accessories_store"] = [(-47, -106, 32), (-15, -106, 30), (15, -106, 32)],
        ["house/house"] = [(-71, -55, 34), (37, -55, 34)],
        ["workshop/workshop"] = [(-72, -71, 35), (-37, -71, 36), (-1, -71, 36), (35, -71, 35)],
    };

    static readonly Ramp[] lamps = [Berry, Gold, Sky, Leaf];

    /// <summary>Patches of snow on paved places: their middle, and half their size.</summary>
    static readonly (string Picture, (double X, double Y, double Wide, double High)[] Drifts)[] paved =
    [
        (
            "square/square",
            [
                (-92, -52, 34, 17),
                (84, -66, 30, 13),
                (-74, 58, 30, 12),
                (98, 34, 26, 15),
                (12, 88, 40, 9),
                (-36, -82, 22, 8),
            ]
        ),
        ("terrace/terrace", [(-82, -14, 26, 9), (78, 16, 30, 8), (-20, 25, 26, 5)]),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, deep) in outlined)
            Add(name, thing => Cap(WithRim(thing), deep));
        foreach (var (name, ledges) in houses)
            Add(name, thing => Cap(WithRim(thing), ledges));
        foreach (var (name, drifts) in paved)
            Add(
                name,
                thing =>
                {
                    var fig = new Figure(thing.Width, thing.Height, origin: (thing.Width / 2.0, thing.Height / 2.0));
                    foreach (var (i, (x, y, wide, high)) in drifts.Index())
                        fig.Drift(x, y, wide, high, i);
                    fig.Erase(new(thing.Width, thing.Height, (x, y) => thing[x, y].A == 0));
                    return fig.Image();
                }
            );

        void Add(string name, Func<Picture, Picture> draw) =>
            album.Add(
                $"snow_cap/{name.Split('/')[0]}",
                () =>
                {
                    var cap = draw(album[name]);
                    foreach (var (left, top, wide) in strings.GetValueOrDefault(name, []))
                        HangLamps(cap, left, top, wide);
                    return cap;
                }
            );
    }

    /// <summary>Snow on the whole upper outline of a thing, on a picture of the same size.</summary>
    public static Picture Cap(Picture thing, double deep = 9) =>
        Cap(thing, body => Lying(body, Outline(body, (int)thing.Pivot!.Value.Y), deep));

    static Picture Cap(Picture thing, Ledge[] ledges) =>
        Cap(
            thing,
            body =>
                ledges
                    .Select(ledge => Lying(body, Heights(ledge, thing), ledge.Deep))
                    .Aggregate((all, snow) => all | snow)
        );

    static Picture WithRim(Picture thing) => thing.Crop(-Rim, -Rim, thing.Width + Rim, thing.Height + Rim);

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

    /// <summary>Adds a string of lamps to the snow cap's house.</summary>
    static void HangLamps(Picture cap, double left, double top, int wide)
    {
        const int sag = 4;
        const int apart = 9;
        var (pivotX, pivotY) = cap.Pivot!.Value;
        for (var i = 0; i < wide; i++)
        {
            var x = (int)(left + pivotX) + i;
            var part = i / (wide - 1.0);
            var y = (int)(top + pivotY + 4 * sag * part * (1 - part));
            cap[x, y] = Colour(Pine, Shade);
            if (i % apart == apart / 2)
                cap.Add(Air.Bits(["343", "333", ".2."], lamps[i / apart % lamps.Length]), x - 1, y + 1);
        }
    }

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

    /// <summary>
    /// The area of the snow, which hangs down in round tongues. It is thinner at steep edges and at both ends.
    /// </summary>
    static Area Lying(Area body, double[] edge, double deep)
    {
        var thick = new double[edge.Length];
        var hangs = new double[edge.Length];
        for (var x = 3; x < edge.Length - 3; x++)
            if (!double.IsNaN(edge[x]))
                thick[x] = double.IsNaN(edge[x + 3] - edge[x - 3])
                    ? 0.5
                    : Clamp(1.2 - Abs(edge[x + 3] - edge[x - 3]) / 12, 0, 1);
        // Small remains between two steep places are removed.
        for (var (x, start) = (0, 0); x < thick.Length; x++)
            if (thick[x] < 0.25)
            {
                if (x - start < LeastWidth)
                    Array.Clear(thick, start, x - start);
                start = x + 1;
            }

        var dice = new Dice(edge.Length);
        for (var x = 0; x < edge.Length; )
        {
            var start = x;
            var wide = dice.Between(1, 1.8) * deep + 2;
            var low = dice.Between(0.2, 0.5);
            for (; x < Min(start + wide, edge.Length); x++)
            {
                var aside = Min(1, (x - start + 0.5) / wide * 2 - 1);
                hangs[x] = deep * thick[x] * (0.5 + low * Sqrt(1 - aside * aside));
            }
        }
        return new(
            body.Width,
            body.Height,
            (x, y) => hangs[x] >= 1 && y >= edge[x] - Pile * thick[x] && y < edge[x] + hangs[x]
        );
    }
}
