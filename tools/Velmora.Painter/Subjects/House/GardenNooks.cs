using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>Details of the lawn around the first house: worn paths, a fence, beehives and ducks.</summary>
sealed class GardenNooks : ISubjects
{
    /// <summary>
    /// Worn paths that leave the main path in front of the door. One leads round the corner to the pond and the picnic,
    /// the other to the well and the vegetables.
    /// </summary>
    static readonly (string Name, (double X, double Y)[][] Ways)[] ways =
    [
        (
            "pond",
            [
                [
                    (0, 0),
                    (90, 1),
                    (160, -2),
                    (200, -22),
                    (222, -62),
                    (230, -110),
                    (240, -160),
                    (266, -200),
                    (296, -218),
                ],
                [(226, -82), (256, -94), (310, -96), (352, -84), (378, -74)],
            ]
        ),
        (
            "well",
            [
                [(0, 0), (-90, 1), (-150, -2), (-188, -18), (-206, -52), (-208, -110), (-202, -170), (-208, -228)],
                [(-200, -36), (-220, -56), (-250, -64)],
            ]
        ),
    ];

    /// <summary>The stones at the paths' ends: their places, seen from the end, and half their widths.</summary>
    static readonly (int Aside, int Down, double Wide)[][] doorsteps =
    [
        [(-7, -2, 7.5), (8, -3, 6), (2, 5, 8)],
        [(0, -4, 11), (3, 5, 7)],
        [(-11, 2, 6), (0, -3, 6.5), (11, 3, 5.5)],
        [(-5, 1, 9), (9, -1, 4.5)],
    ];

    public void AddTo(Album album)
    {
        foreach (var (number, (name, lines)) in ways.Index())
        foreach (
            var (season, ramp, step) in new[]
            {
                ("", Soil, Light),
                ("-halloween", Plum, Light),
                ("-christmas", Steel, Base),
            }
        )
            album.Add($"house_garden/way-{name}{season}", () => Way(lines, 2 * number, ramp, step));
        album.Add("house_garden/fence", () => Evening.Low(Fence(album)));
        album.Add("house_garden/fence-christmas", () => Evening.Snowy(Evening.Low(Fence(album))));
        album.Add("house_garden/beehives", () => Evening.InEvening(Evening.Low(Beehives())));
        album.Add("house_garden/beehives-christmas", () => Evening.Snowy(Evening.InEvening(Evening.Low(Beehives()))));
        album.Add("garden_ducks/low", () => Ducks(0));
        album.Add("garden_ducks/high", () => Ducks(1));
    }

    /// <summary>
    /// A worn path of bare earth, into whose edges the grass grows. It is placed by the point where it leaves the main
    /// path, and ends at a doorstep of flat stones.
    /// </summary>
    /// <param name="firstEnd">The number of the way's first end, which chooses the stones there.</param>
    static Picture Way((double X, double Y)[][] lines, int firstEnd, Ramp ramp, int step)
    {
        const int half = 9;
        const double flatter = 1.3;
        var trodden = lines.SelectMany(Bends).ToList();
        var (left, top) = ((int)trodden.Min(at => at.X) - 24, (int)trodden.Min(at => at.Y) - 20);
        var fig = new Figure((int)trodden.Max(at => at.X) + 24 - left, 32 - top, origin: (-left, -top));
        var (bays, blades) = (new Hills(7, 15), new Hills(12, 4));
        var way = fig.Mask(
                (x, y) =>
                    trodden.Min(at => Hypot(x - at.X, (y - at.Y) * flatter))
                        + 3 * bays.At(x - left, y - top)
                        + 1.8 * blades.At(x - left, y - top)
                    < half
            )
            .Smoothed();
        fig.Paint(way, ramp, step);
        fig.Shade(way & ~way.Shifted(0, 2), step - 1);
        fig.Shade(way & ~way.Shifted(1, 0), step - 1);
        for (var i = 6; i < trodden.Count; i += 13)
            fig.Fill(
                Ellipse(trodden[i].X + i % 3 * 4 - 4, trodden[i].Y + i % 2 * 3 - 1, 2.6, 1.4),
                ramp,
                step - 1,
                way
            );
        foreach (var (end, line) in lines.Index())
            PaintDoorstep(fig, line[^1].X, line[^1].Y, doorsteps[firstEnd + end]);
        return fig.Image().At(-left, -top);
    }

    /// <summary>Flat stones, sunk into the grass.</summary>
    static void PaintDoorstep(Figure fig, double x, double y, (int Aside, int Down, double Wide)[] stones)
    {
        foreach (var (aside, down, wide) in stones)
        {
            fig.Fill(Ellipse(x + aside, y + down + 1, wide, 4.6), Stone, Line);
            fig.Fill(Ellipse(x + aside, y + down, wide, 4.2), Stone, Shade);
            fig.Fill(Ellipse(x + aside - 1, y + down - 1, wide - 2.5, 2.4), Stone, Base);
        }
    }

    /// <summary>A smooth line through all given points, in short steps.</summary>
    static IEnumerable<(double X, double Y)> Bends((double X, double Y)[] places)
    {
        const int steps = 10;
        for (var i = 0; i < places.Length - 1; i++)
        {
            var before = places[Max(0, i - 1)];
            var from = places[i];
            var to = places[i + 1];
            var after = places[Min(places.Length - 1, i + 2)];
            for (var k = 0; k < steps; k++)
            {
                var t = k / (double)steps;
                yield return (Bend(before.X, from.X, to.X, after.X, t), Bend(before.Y, from.Y, to.Y, after.Y, t));
            }
        }
        yield return places[^1];
    }

    static Picture Fence(Album album)
    {
        var fence = new Picture(96, 26);
        foreach (var (i, piece) in new[] { "left", "middle", "right" }.Index())
        {
            var pickets = album[$"picket_fence/{piece}"];
            fence.Add(
                pickets,
                i * Edges.Tile + Edges.Tile / 2 - (int)pickets.Pivot!.Value.X,
                23 - (int)pickets.Pivot!.Value.Y
            );
        }
        return fence.At(48, 23);
    }

    static Picture Beehives()
    {
        var fig = Standing(80, 56, 46);
        ClearingThings.PaintBeehive(fig, -15, -10);
        ClearingThings.PaintBeehive(fig, 16, -8);
        return fig.Image();
    }

    /// <summary>A duck and her three ducklings, each with a ripple in front.</summary>
    static Picture Ducks(int up)
    {
        var fig = new Figure(84, 32, origin: (42, 24));
        foreach (var (x, size, isUp) in new[] { (-30, 0.5, up), (-16, 0.5, 1 - up), (-2, 0.5, up), (20, 1.0, 1 - up) })
        {
            var y = -isUp;
            var down = size < 1 ? Gold : Cream;
            fig.Fill(Ellipse(x, 1, 11 * size, 2), Water, Light);
            fig.Part(
                Union(
                    Ellipse(x, y - 4 * size, 9 * size, 5 * size),
                    Ellipse(x - 8 * size, y - 7 * size, 3 * size, 3 * size)
                ),
                down
            );
            fig.Part(Ellipse(x + 6 * size, y - 12 * size, 4.6 * size, 4.4 * size), down, seam: Seam.Shade);
            fig.Fill(
                Box(x + 10 * size, y - 12 * size, x + 10 * size + 3 * size + 1, y - 12 * size + 2 * size),
                Ember,
                Light
            );
            fig.Stamp(x + 7 * size, y - 13 * size, ["K"]);
        }
        return fig.Image().At(42, 24);
    }
}
