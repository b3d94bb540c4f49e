namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>What stands in a chamber beside a store's room, and where its lights are.</summary>
/// <param name="Side">Where the chamber lies, seen from the room.</param>
/// <param name="Outdoors">
/// Paints the ground and the sky where there is no chamber, but an opening to the outside.
/// </param>
sealed record Nook(
    string Store,
    string Side,
    (int Width, int Height) Size,
    Nook.Lamp[] Lamps,
    Nook.Thing[] Things,
    Action<Figure, Area>? Outdoors = null
)
{
    /// <summary>Height of the line between wall and floor above the chamber's lower edge.</summary>
    public const int FloorHeight = 40;

    static readonly (int Width, int Height) wide = (264, 104);
    static readonly (int Width, int Height) low = (264, 80);
    static readonly (int Width, int Height) tall = (104, 156);

    public static readonly Nook[] All =
    [
        new(
            "accessories",
            "above",
            wide,
            [new(-84, 60, 84), new(78, 60, 84)],
            [
                new("firefly_jar/glow-1", -84, 52),
                new("firefly_jar/glow-2", 78, 52),
                new("jewel_goods/heap", -58, 12),
                new("chest/ajar", 58, 16),
                new(_ => MagpieNest.Draw(), 4, 10),
            ]
        ),
        new(
            "accessories",
            "below",
            wide,
            [new(-74, 40, 80), new(46, 50, 96)],
            [
                new("crystals/crystals", -88, 30),
                new("toadstools/violet", -58, 18),
                new("jewel_goods/dome-ring", 62, 24),
                new("mole/peek", 20, 14),
                new("toadstools/young", 92, 24),
            ]
        ),
        new(
            "accessories",
            "left",
            tall,
            [new(0, 96, 96)],
            [new("firefly_jar/glow-3", 20, 92), new("wooden_owl/peeks", -16, 34), new("prize_chest_gem/ajar", 16, 14)]
        ),
        new(
            "accessories",
            "right",
            tall,
            [new(-6, 80, 96)],
            [new("firefly_jar/glow-1", -18, 94), new("treasure_table/front", 4, 28), new("chest/shut", -14, 12)]
        ),
        new(
            "arcade",
            "above",
            wide,
            [new(36, 52, 92)],
            [
                new("arcade_machine/off-green", -98, 18),
                new("arcade_machine/off-red", -46, 18),
                new("arcade_machine/lit-1", 36, 18),
                new("blue_slime/back-rest", 34, 6),
                new("gift_box/gift_box", 94, 18),
            ]
        ),
        new(
            "arcade",
            "below",
            wide,
            [new(0, 60, 110)],
            [
                new("plush_root_king/front", -52, 22),
                new("plush_wind_up_lord/front", -8, 22),
                new("plush_maestro/front", 36, 22),
                new("gift_box/gift_box", -98, 22),
                new("loudspeaker/idle", 92, 22),
            ]
        ),
        new("arcade", "left", tall, [new(0, 118, 84)], [new("neon_sign/heart", 0, 94), new("toy_robot/asleep", 0, 16)]),
        new(
            "arcade",
            "right",
            tall,
            [new(0, 118, 84)],
            [new("neon_sign/star", 0, 94), new("rocking_horse/side", 0, 18)]
        ),
        new(
            "rides",
            "above",
            wide,
            [new(70, 56, 110)],
            [
                new("stable_goods/hay", -88, 28),
                new("stable_goods/hay", -50, 20),
                new("stable_goods/hay", -70, 46),
                new("stable_goods/snail", 14, 14),
                new("lantern/lantern", 70, 26),
            ]
        ),
        new(
            "rides",
            "below",
            low,
            [],
            [
                .. Enumerable.Range(-4, 9).Select(number => new Thing("fence/10", number * 32, 46)),
                new("stable_goods/hay", -92, 42),
                new("stable_goods/tortoise", 6, 13),
                new("stable_goods/hurdle", 74, 11),
            ],
            TrainingGround.Paint
        ),
        new(
            "clothes",
            "above",
            wide,
            [new(-40, 54, 110)],
            [
                new("chest_of_drawers/front", -84, 28),
                new("acorn_lamp/front", -50, 26),
                new("patchwork_bed/front", 0, 8),
                new("nightcap_ghost/rest", 62, 22),
            ]
        ),
        new(
            "clothes",
            "below",
            wide,
            [new(14, 56, 122)],
            [
                new("clothes_goods/spool", -78, 20),
                new("clothes_goods/rail", 0, 20),
                new("moth/shut", 10, 56),
                new("acorn_lamp/front", 70, 24),
            ]
        ),
        new(
            "clothes",
            "left",
            tall,
            [new(0, 80, 96)],
            [new("star_globe/1", 2, 30), new("clothes_goods/spool-gold", -20, 12)]
        ),
        new(
            "clothes",
            "right",
            tall,
            [new(0, 70, 96)],
            [new("writing_desk/front", 0, 30), new("nightcap_cushion/front", 8, 12)]
        ),
    ];

    /// <summary>
    /// A thing in the chamber. Its picture is placed by the middle of its foot: pixels right of the chamber's middle,
    /// and above its lower edge.
    /// </summary>
    public readonly record struct Thing(Func<Album, Picture> Draw, int X, int Up)
    {
        public Thing(string name, int x, int up)
            : this(album => album[name], x, up) { }
    }

    /// <summary>A light in the chamber, and how far it reaches.</summary>
    public readonly record struct Lamp(int X, int Up, int Reach)
    {
        /// <summary>
        /// The brightness of a point in steps, up to the last tone of wall and floor. On the floor, the pool of
        /// light is flat.
        /// </summary>
        public int LightAt(double x, double up) =>
            (
                up > FloorHeight
                    ? Hypot(x - X, (up - Up) * 1.2) / Reach
                    : Hypot((x - X) * 0.9, (up - FloorHeight * 0.6) * 2.6) / Reach
            ) switch
            {
                < 0.42 => 3,
                < 0.7 => 2,
                < 1 => 1,
                _ => 0,
            };
    }
}
