using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// The snow on roofs, paving and other things at Christmas. Each snow cap has the name and the place of its thing, and
/// is drawn in front of it.
/// </summary>
sealed class SnowCaps : ISubjects
{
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
            Add(name, thing => SnowCover.Cap(SnowCover.WithRim(thing), deep));
        foreach (var (name, ledges) in houses)
            Add(name, thing => SnowCover.Cap(SnowCover.WithRim(thing), ledges));
        foreach (var (name, drifts) in paved)
            Add(name, thing => Drifts(thing, drifts));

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

    static Picture Drifts(Picture ground, (double X, double Y, double Wide, double High)[] drifts)
    {
        var fig = new Figure(ground.Width, ground.Height, origin: (ground.Width / 2.0, ground.Height / 2.0));
        foreach (var (seed, (x, y, wide, high)) in drifts.Index())
            fig.Drift(x, y, wide, high, seed);
        fig.Erase(new(ground.Width, ground.Height, (x, y) => ground[x, y].A == 0));
        return fig.Image();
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
}
