using Velmora.Painter.Subjects.Fair;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Races;

/// <summary>
/// Scenery around a race: tents, boats, hay, a balloon on its rope, and turf that is calmer than the track's.
/// </summary>
sealed class FairForRunners : ISubjects
{
    /// <summary>Things from the town. They are drawn a step calmer here, so that the track stands out.</summary>
    static readonly (string Name, string Town)[] things =
    [
        ("fruit", "market_stall/fruit"),
        ("cloth", "market_stall/cloth"),
        ("flowers", "market_stall/flowers"),
        ("cakes", "market_stall/cakes"),
        ("apples", "barrel/apples"),
        ("blossom", "forest_tree/blossom"),
        ("leaf", "forest_tree/leaf"),
        ("fir", "fir/fir"),
        ("fir-tall", "fir/tall"),
        ("picnic", "picnic/picnic"),
        ("bench", "bench/bench"),
        ("bed", "flower_bed/flower_bed"),
    ];

    public void AddTo(Album album)
    {
        foreach (var variant in Enumerable.Range(0, 8))
            album.Add($"runners_fair/grass-{variant}", () => Woods.Dim(album[$"ground/grass-{variant}"]));
        foreach (var (name, town) in things)
            album.Add($"runners_fair/{name}", () => Woods.Dim(album[town]));
        foreach (var (name, ramp, half) in new[] { ("red", Berry, 56.0), ("blue", Sky, 48) })
            album.AddStanding($"runners_fair/tent-{name}", () => Woods.Dim(Tent(ramp, half)));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold) })
            album.AddStanding($"runners_fair/pavilion-{name}", () => Woods.Dim(Pavilion(ramp).Image()));
        album.Add("runners_fair/boat-red", () => Woods.Dim(Boat(Berry)));
        album.Add("runners_fair/boat-blue", () => Woods.Dim(Boat(Violet)));
        album.AddStanding("runners_fair/hay", () => Woods.Dim(Hay()));
        album.AddStanding("runners_fair/podium", () => Woods.Dim(Podium()));
        album.Add("air_balloon/berry", () => Woods.Dim(AirBalloon(Berry, Gold)));
        album.Add("air_balloon/sky", () => Woods.Dim(AirBalloon(Sky, Cream)));
    }

    static Picture Tent(Ramp ramp, double half)
    {
        var fig = Tents.ByDay(ramp, half);
        // In daylight the tent is dark inside.
        fig.Fill(Opening(0, 0, 26, 45, 0), Plum, Shade);
        fig.Fill(Within(Opening(0, 0, 26, 45, 0), Below(-9)), Plum, Base);
        return fig.Image();
    }

    /// <summary>A spectators' pavilion, striped like the tents and open in front.</summary>
    internal static Figure Pavilion(Ramp ramp)
    {
        const double eaves = -31;
        const double top = -58;
        var fig = Standing(80, 84, 78);
        // the dark inside, and two poles
        fig.Part(Box(-24, eaves, 24, 0, 1), Plum, flat: Shade);
        foreach (var x in new[] { -23, 23 })
            fig.Part(Box(x - 1.5, eaves, x + 1.5, 0, 0.6), Cream);
        var roof = fig.Part(Polygon([(-30, eaves), (-4, top), (4, top), (30, eaves)], 1), Cream, flat: Base);
        fig.Change(
            roof,
            dot =>
            {
                var across = dot.X / (4 + 26 * (dot.Y - top) / (eaves - top));
                return (Mod(Floor((across + 1) * 3.5), 2) == 0 ? ramp : Cream, across > 0.5 ? Shade : Base);
            }
        );
        // scallops along the eaves, and the flag
        for (var i = 0; i < 7; i++)
            fig.Part(Ellipse(-27 + i * 9, eaves + 1, 4.4, 4), i % 2 == 0 ? ramp : Cream, contact: i == 3 ? 1 : 0);
        fig.Part(Tube((0, top, 1), (0, top - 13, 1)), Wood);
        fig.Part(Polygon([(1, top - 13), (13, top - 9), (1, top - 5)], 1), Gold);
        return fig;
    }

    /// <summary>A boat whose sail is a chequered flag.</summary>
    static Picture Boat(Ramp ramp)
    {
        var fig = Standing(64, 76, 66);
        // mast, sail, jib
        fig.Part(Tube((-2, -56, 1.2), (-2, -10, 1.4)), Wood);
        var sail = fig.Part(Polygon([(1, -54), (24, -17), (1, -15)], 0.6), Cream, flat: Light);
        fig.Paint(sail & fig.Mask((x, y) => Mod(Floor(x / 6) + Floor(y / 6), 2) == 0), Ink, Base);
        fig.Part(Polygon([(-5, -49), (-5, -16), (-20, -17)], 0.6), ramp);
        fig.Part(Polygon([(-26, -13), (27, -13), (19, 0), (-18, 0)], 2), Wood);
        fig.Fill(Box(-24, -12, 25, -10), ramp, Base);
        fig.Fill(Box(-16, 0, 18, 2), Water, Shine);
        return fig.Image();
    }

    static Picture Hay()
    {
        var fig = Standing(64, 48, 42);
        foreach (var (x, foot) in new[] { (-12, 0), (13, 1), (1, -16) })
        {
            // a bale with two cords and loose straws
            fig.Part(Box(x - 13, foot - 17, x + 13, foot, 2.4), Straw, contact: 1);
            foreach (var band in new[] { x - 6, x + 6 })
                fig.Fill(Box(band, foot - 16, band + 2, foot - 1), Ember, Shade);
            foreach (var (right, up) in new[] { (-10, 5), (0, 9), (9, 4), (-2, 3), (10, 12) })
                fig.Fill(Box(x + right, foot - up, x + right + 3, foot - up + 1), Straw, Shade);
        }
        return fig.Image();
    }

    /// <summary>The podium for the first three racers.</summary>
    static Picture Podium()
    {
        var fig = Standing(84, 44, 40);
        foreach (var (x, high, ramp) in new[] { (-24, 15, Steel), (24, 11, Ember), (0, 22, Gold) })
        {
            // the block and its coloured top
            fig.Part(Box(x - 13, -high, x + 13, 0, 1), Cream);
            fig.Part(Box(x - 14, -high - 6, x + 14, -high + 1, 1), ramp, contact: 1);
        }
        // 2, 1 and 3
        fig.Stamp(-26, -11, ["kkk", "..k", "kkk", "k..", "kkk"], new() { ['k'] = (Plum, Shade) });
        fig.Stamp(-1, -15, [".k.", "kk.", ".k.", ".k.", "kkk"], new() { ['k'] = (Plum, Shade) });
        fig.Stamp(23, -8, ["kkk", "..k", ".kk", "..k", "kkk"], new() { ['k'] = (Plum, Shade) });
        return fig.Image();
    }

    /// <summary>A balloon with a basket for two.</summary>
    static Picture AirBalloon(Ramp ramp, Ramp stripe)
    {
        var fig = Standing(84, 124, 116);
        // ropes
        foreach (var x in new[] { -9, 9 })
            fig.Part(Tube((x, -14, 0.8), (x * 1.5, -42, 0.8)), Wood);
        var hull = fig.Part(
            Union(Ellipse(0, -72, 34, 33), Polygon([(-29, -57), (29, -57), (11, -34), (-11, -34)], 3)),
            ramp
        );
        fig.Change(
            hull,
            dot =>
            {
                var across = dot.X / Max(10, 34 * Sqrt(Max(0.1, 1 - Pow((dot.Y + 72) / 40, 2))));
                return (Mod(Floor(Asin(Clamp(across, -1, 1)) * 2.4 + 0.5), 2) == 0 ? stripe : ramp, dot.Step);
            }
        );
        // the ring that holds the ropes, and the basket
        fig.Part(Box(-12, -36, 12, -32, 1), Gold, contact: 1);
        fig.Part(Box(-11, -15, 11, 0, 3), Wood);
        fig.Part(Box(-13, -18, 13, -13, 1.6), Path, contact: 1);
        return fig.Image();
    }
}
