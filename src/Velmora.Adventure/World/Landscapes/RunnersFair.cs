namespace Velmora.World.Landscapes;

/// <summary>
/// The fair around a race: a market among tents, an orchard in blossom, or the shore of a lake. The number of the race
/// decides which.
/// </summary>
sealed class RunnersFair
{
    const int Tile = Layout.Tile;

    /// <summary>The columns of a plan that lie on one side of the place, and those of the place itself.</summary>
    const int Beside = 10;
    const int Place = 11;

    /// <summary>Rows of the plans that lie below the place.</summary>
    const int Below = 8;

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

    /// <summary>The position of the spectators on the cliff, in pixels below the stage's upper edge.</summary>
    const int OnCliff = -11;

    /// <summary>Pixels by which spectators stand out of line, so that their rows look natural.</summary>
    const int Uneven = 5;

    /// <summary>Pixels to both sides of the cliff's middle that lie below the clock.</summary>
    const int BelowClock = 96;

    /// <summary>Pixels from one spectator to the next.</summary>
    const int Apart = 40;

    /// <summary>The spectators on the cliff: the town's people, and others between them.</summary>
    static readonly string[] people =
    [
        "hare",
        Others,
        "sheep",
        Others,
        "blue_slime",
        Others,
        "beaver",
        "hedgehog",
        Others,
        "raccoon",
        Others,
        "blue_slime",
        Others,
        "magpie",
        Others,
    ];

    /// <summary>The half widths of all shadows that are drawn, in pixels.</summary>
    static readonly int[] shadows = [8, 12, 16, 20, 24, 32, 44, 60];

    /// <summary>The half width of shadows below moving things, in pixels.</summary>
    const int HalfShadow = 12;

    const string Others = "fairgoers";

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
    sealed record Kind(
        string[] Plan,
        (string Name, int X, int Foot)[] Things,
        (string Art, string Plays, int X, int Foot)[] Moving,
        (string Plays, int X, int Foot, bool IsFlipped)[] Guests
    );

    static readonly Kind[] kinds =
    [
        new(
            market,
            [
                ("pavilion-red", -136, -39),
                ("pavilion-gold", -74, -39),
                ("pavilion-blue", 74, -39),
                ("pavilion-red", 136, -39),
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
                ("podium", 288, 318),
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
                ("boat-blue", 382, 196),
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
                ("air_balloon", "Sky", 352, 122),
            ],
            [("Back3", -346, 372, true), ("Back8", -316, 370, false), ("Front6", 382, 396, true)]
        ),
    ];

    readonly Terrain land;
    readonly Layout layout;
    readonly PictureBook pictures;
    readonly Kind kind;

    /// <summary>−1 where the left and right sides of the fair have changed places, else 1.</summary>
    readonly int side;

    public RunnersFair(Site site)
    {
        land = site.Land;
        layout = site.Layout;
        pictures = site.Pictures;
        // "race-2-3" is the third stage of the second race.
        var (race, stage) = site.Map.Name.Split('-') is [_, var first, var second]
            ? (SavedList.Number(first) ?? 1, SavedList.Number(second) ?? 1)
            : (1, 1);
        kind = kinds[(race - 1) % kinds.Length];
        side = stage % 2 == 0 ? -1 : 1;
    }

    /// <summary>The ground that the plan shows beside the place, and below it.</summary>
    public Floor FloorAt(int x, int row)
    {
        var column =
            x < 0 ? x + Beside
            : x < land.Width ? Beside + Math.Min(x, Place - 1)
            : x - land.Width + Beside + Place;
        var plan = kind.Plan;
        var line =
            row < land.Height ? Math.Min(row - 1, plan.Length - Below - 1) : row - land.Height + plan.Length - Below;
        return plan.ElementAtOrDefault(line)
            ?.ElementAtOrDefault(side > 0 ? column : 2 * Beside + Place - 1 - column) switch
        {
            'g' => Floor.Grass,
            'e' => Floor.Earth,
            'w' => Floor.Water,
            _ => Floor.Nothing,
        };
    }

    public void PutUp()
    {
        var middle = land.Width * Tile / 2;
        foreach (var (name, x, foot) in kind.Things)
        {
            var picture = pictures[$"runners_fair/{name}"];
            Shade((int)picture.Size.X / 2, middle + side * x, foot);
            Stand(picture, middle + side * x, foot);
        }
        foreach (var (art, plays, x, foot) in kind.Moving)
        {
            Shade(HalfShadow, middle + side * x, foot);
            layout.Inhabit(
                middle + side * x,
                foot,
                foot,
                place =>
                {
                    place.Add(new Sprite());
                    place.Add(new Animator(art)).Play(plays);
                }
            );
        }
        foreach (var (plays, x, foot, isFlipped) in kind.Guests)
            Onlooker.Settle(layout, Others, middle + side * x, foot, isFlipped == side > 0, plays: plays);
        HangBunting();
        InvitePeople();
    }

    /// <summary>Lays a shadow below a thing, but not on water, because boats float.</summary>
    void Shade(int half, int x, int foot)
    {
        if (land.FloorAt((int)MathF.Floor(x / (float)Tile), foot / Tile) != Floor.Water)
            Stand(pictures[$"shadow/{shadows.Last(width => width <= Math.Max(shadows[0], half))}"], x, foot - 1);
    }

    void Stand(Picture picture, int x, int foot) =>
        layout.Stand(picture, x - (int)picture.Pivot.X, foot - (int)picture.Pivot.Y, foot);

    /// <summary>Hangs bunting along the cliff's front, behind everything that happens.</summary>
    void HangBunting()
    {
        const int Strings = 5;
        var bunting = pictures["bunting/long"];
        var (length, middle) = ((int)bunting.Size.X, land.Width * Tile / 2);
        for (var i = 0; i < Strings; i++)
            layout.Set(bunting, middle + (2 * i - Strings) * length / 2, -4);
    }

    /// <summary>Puts spectators around the track, in another order at each stage and with gaps.</summary>
    void InvitePeople()
    {
        var (width, height) = (land.Width * Tile, land.Height * Tile);
        var first = land.Pick(people.Length, 0, 0, 90);
        // This counts on with each spectator, so that no two neighbours are alike.
        var next = first;
        var count = Math.Min(people.Length, (width + 8 * Tile) / Apart);
        var left = (width - (count - 1) * Apart) / 2;
        for (var i = 0; i < count; i++)
        {
            var x = left + i * Apart;
            // Only small spectators stand below the clock.
            var who = Math.Abs(x - width / 2) < BelowClock ? Others : people[(first + i) % people.Length];
            Come(who, "Front", x, OnCliff, isFlipped: i < count / 2);
        }
        // Spectators beside the track stand in two rows, so that each sees past the others.
        for (var (i, y) = (0, 2 * Tile + 8); y < height + 8; (i, y) = (i + 1, y + Tile))
        {
            var back = i % 2 * 20;
            Come(Others, "Side", -18 - back, y, isFlipped: true);
            Come(Others, "Side", width + 38 - back, y, isFlipped: false);
        }
        for (var x = Tile; x < width; x += Apart)
            Come(Others, "Back", x, height + 46, isFlipped: x < width / 2);

        void Come(string who, string view, int x, int y, bool isFlipped)
        {
            if (land.Chance(x, y, 91) > 0.85f)
                return;
            Onlooker.Settle(
                layout,
                who,
                x,
                y - (int)(land.Chance(x, y, 92) * Uneven),
                isFlipped,
                plays: who == Others ? $"{view}{(next += 5) % Onlooker.Fairgoers + 1}" : "Idle"
            );
        }
    }
}
