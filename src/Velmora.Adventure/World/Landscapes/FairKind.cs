namespace Velmora.World.Landscapes;

/// <summary>
/// A kind of fair. All positions are pixels from the middle of the stage's upper edge, and mean the middle of
/// somebody's feet.
/// </summary>
/// <param name="Plan">The ground around the stage.</param>
/// <param name="Things">
/// The things that stand still. Wide windows show those beside the stage, tall ones those above and below it.
/// </param>
/// <param name="Moving">The things that move, each with its sheet and clip.</param>
/// <param name="Guests">
/// The fairgoers who have something better to do than to watch: clip, position, and whether each looks to the
/// right.
/// </param>
sealed record FairKind(
    string[] Plan,
    (string Name, int X, int Foot)[] Things,
    (string Art, string Plays, int X, int Foot)[] Moving,
    (string Plays, int X, int Foot, bool IsFlipped)[] Guests
)
{
    /// <summary>
    /// The ground plans of the fairs: g is grass, e trodden earth, w water. Where a plan shows nothing, the woods
    /// begin.
    /// </summary>
    static readonly string[] market =
    [
        "    gggeeg           geeggg    ",
        "   ggggeeg           geegggg   ",
        "  gggggeeg           geeggggg  ",
        "  ggeeeeeg           geeeeegg  ",
        "  ggggeeeg           geeegggg  ",
        "   ggggeeg           geeggggg  ",
        "  gggggeeg           geeggggg  ",
        "  ggeeeeeg           geeeeegg  ",
        "  ggggeeeg           geeegggg  ",
        "   ggggeeg           geegggg   ",
        "    gggeeeeeeeeeeeeeeeeeeggg   ",
        "      gggeeeeeeeeeeeeeeggg     ",
        "       ggggeeeeeeeeegggg       ",
        "        ggggeeeeeeegggg        ",
        "        gggggeeeeeggggg        ",
        "        gggggeeeeeggggg        ",
        "         gggggeeeggggg         ",
        "          ggggggggggg          ",
    ];

    static readonly string[] orchard =
    [
        "     ggggg           ggggg     ",
        "   ggggggg           ggggggg   ",
        "  gggggggg           gggggggg  ",
        "  gggggggg           gggggggg  ",
        "  gggggggg           gggggggg  ",
        "  gggggggg           gggggggg  ",
        "   ggggggg           ggggggg   ",
        "  gggggggg           gggggggg  ",
        "  gggggggg           gggggggg  ",
        "   ggggggg           ggggggg   ",
        "    gggggggggggggggggggggggg   ",
        "      gggggggggggggggggggg     ",
        "       ggggggggggggggggg       ",
        "        ggggggggggggggg        ",
        "        ggggggggggggggg        ",
        "        ggggggggggggggg        ",
        "         ggggggggggggg         ",
        "          ggggggggggg          ",
    ];

    static readonly string[] shore =
    [
        "    gggggg           gggggg    ",
        "  gggggggg           gggggggg  ",
        "  ggwwwggg           ggggwwgg  ",
        "  gwwwwwgg           gggwwwwg  ",
        "  gwwwwwgg           ggwwwwwg  ",
        "  gwwwwwgg           ggwwwwwg  ",
        "  gwwwwwgg           ggwwwwwg  ",
        "  ggwwwwgg           ggwwwwgg  ",
        "  gggwwggg           gggwwggg  ",
        "   ggggggg           ggggggg   ",
        "    gggggggggggggggggggggggg   ",
        "      gggggggggggggggggggg     ",
        "       ggggggggggggggggg       ",
        "        ggggwwwwwwwgggg        ",
        "        gggwwwwwwwwwggg        ",
        "        gggwwwwwwwwwggg        ",
        "         gggwwwwwwwggg         ",
        "          ggggggggggg          ",
    ];

    /// <summary>All kinds of fairs. The races have them by turns.</summary>
    public static readonly IReadOnlyList<FairKind> All =
    [
        new(
            market,
            [
                ("pavilion-red", -200, -39),
                ("pavilion-gold", -136, -39),
                ("pavilion-blue", 136, -39),
                ("pavilion-red", 200, -39),
                ("leaf", 0, -62),
                ("leaf", -332, -14),
                ("leaf", 326, -16),
                ("tent-red", -354, 176),
                ("fruit", -352, 276),
                ("apples", -296, 282),
                ("cloth", -328, 384),
                ("hay", -392, 376),
                ("tent-blue", 354, 176),
                ("cakes", 364, 268),
                ("podium", 278, 308),
                ("flowers", 328, 384),
                ("leaf", 398, 350),
                ("fruit", -100, 512),
                ("cakes", 100, 514),
                ("hay", 0, 560),
                ("tent-blue", -126, 634),
                ("tent-red", 122, 640),
            ],
            [("balloons", "Idle", -288, 172), ("balloons", "Idle", 294, 172)],
            [
                ("Back5", -362, 300, true),
                ("Back2", -334, 298, false),
                ("Back7", 372, 294, true),
                ("Back3", 336, 408, false),
            ]
        ),
        new(
            orchard,
            [
                ("blossom", -176, -56),
                ("pavilion-blue", -116, -39),
                ("blossom", -60, -62),
                ("blossom", 62, -60),
                ("blossom", 112, -54),
                ("blossom", 154, -64),
                ("blossom", -322, -14),
                ("blossom", 316, -16),
                ("blossom", -388, 116),
                ("blossom", -304, 108),
                ("picnic", -344, 192),
                ("blossom", -408, 250),
                ("hay", -258, 262),
                ("blossom", -338, 300),
                ("apples", -298, 304),
                ("blossom", -392, 372),
                ("blossom", -272, 396),
                ("blossom", 260, 108),
                ("picnic", 306, 216),
                ("fruit", 328, 306),
                ("blossom", 408, 262),
                ("blossom", 268, 396),
                ("bed", 348, 376),
                ("blossom", 400, 380),
                ("blossom", -136, 504),
                ("picnic", -60, 526),
                ("apples", 24, 512),
                ("blossom", 66, 518),
                ("blossom", 140, 500),
                ("bed", 0, 574),
                ("blossom", -110, 606),
                ("blossom", 110, 610),
            ],
            [("windmill", "Idle", 352, 166)],
            [
                ("Side4", -388, 194, true),
                ("Side1", -298, 196, false),
                ("Side6", 262, 218, true),
                ("Side3", 352, 220, false),
                ("Back8", 336, 330, true),
            ]
        ),
        new(
            shore,
            [
                ("fir-tall", -150, -56),
                ("fir", -58, -60),
                ("fir", 52, -62),
                ("fir-tall", 154, -58),
                ("fir-tall", -362, -16),
                ("fir", -324, -13),
                ("fir", 318, -13),
                ("fir-tall", 358, -16),
                ("fir-tall", -416, 92),
                ("fir", -288, 92),
                ("boat-red", -372, 176),
                ("boat-blue", -322, 238),
                ("fir", -402, 330),
                ("bench", -336, 352),
                ("fir-tall", 268, 98),
                ("boat-blue", 373, 196),
                ("boat-red", 346, 256),
                ("fir", 416, 330),
                ("tent-red", 326, 402),
                ("bench", -150, 504),
                ("boat-red", -52, 540),
                ("boat-blue", 62, 568),
                ("fir", 152, 512),
                ("fir-tall", -160, 598),
            ],
            [
                ("air_balloon", "Sky", -134, -46),
                ("air_balloon", "Berry", 136, -48),
                ("air_balloon", "Berry", -272, 356),
                ("air_balloon", "Sky", 382, 116),
            ],
            [("Back3", -346, 372, true), ("Back8", -316, 370, false), ("Front6", 382, 396, true)]
        ),
    ];
}
