namespace Velmora.World.Landscapes;

/// <summary>
/// The fair around a race: a market among tents, an orchard in blossom, or the shore of a lake. Races take turns, and those of
/// a week have the same.
/// </summary>
sealed class RunnersFair
{
    const int Tile = Layout.Tile;

    /// <summary>Of the plans: what lies beside the place, and the place itself.</summary>
    const int Beside = 10;
    const int Place = 11;

    /// <summary>Rows of the plans that lie below the place.</summary>
    const int Below = 8;

    /// <summary>Grass, trodden earth, water. Where nothing stands, the woods begin.</summary>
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

    /// <summary>Below the cliff's people, and beside the hedges: everybody wants to see the track.</summary>
    const int OnCliff = -11;

    /// <summary>Nobody stands quite in line.</summary>
    const int Uneven = 5;

    /// <summary>To both sides of the cliff's middle, in pixels.</summary>
    const int BelowClock = 96;

    /// <summary>Pixels from one to the next.</summary>
    const int Apart = 40;

    /// <summary>The town's people are there once each; between them stand others.</summary>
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

    /// <summary>Half of how wide they are.</summary>
    static readonly int[] shadows = [8, 12, 16, 20, 24, 32, 44, 60];

    /// <summary>Below what moves.</summary>
    const int HalfShadow = 12;

    const string Others = "fairgoers";

    /// <summary>It stands there, or plays a clip of a sheet of its own.</summary>
    /// <param name="X">Its foot's middle. Beside the place, the left is below zero; else it is counted from the middle.</param>
    /// <param name="Foot">Below the place's upper edge; of what lies below the place, below its lower one.</param>
    readonly record struct Thing(string Art, int X, int Foot, string Plays = "");

    /// <param name="Plan">Its ground.</param>
    /// <param name="Above">Behind the people on the cliff.</param>
    /// <param name="Below">Only a tall window shows it.</param>
    /// <param name="Guests">Who has something better to do than to watch: clip, place beside, and whether he looks to the right.</param>
    sealed record Kind(
        string[] Plan,
        Thing[] Above,
        Thing[] Beside,
        Thing[] Below,
        (string Plays, int X, int Foot, bool IsFlipped)[] Guests
    );

    static readonly Kind[] kinds =
    [
        new(
            market,
            [
                new("pavilion-red", -136, -39),
                new("pavilion-gold", -74, -39),
                new("pavilion-blue", 74, -39),
                new("pavilion-red", 136, -39),
                new("leaf", 0, -62),
            ],
            [
                new("leaf", -156, -14),
                new("leaf", 150, -16),
                new("tent-red", -178, 176),
                new("fruit", -176, 276),
                new("apples", -120, 282),
                new("cloth", -152, 384),
                new("hay", -216, 376),
                new("tent-blue", 178, 176),
                new("cakes", 188, 268),
                new("podium", 112, 318),
                new("flowers", 152, 384),
                new("leaf", 222, 350),
                new("balloons", -112, 172, "Idle"),
                new("balloons", 118, 172, "Idle"),
            ],
            [
                new("fruit", -100, 128),
                new("cakes", 100, 130),
                new("hay", 0, 176),
                new("tent-blue", -126, 250),
                new("tent-red", 122, 256),
            ],
            [
                ("Back5", -186, 300, true),
                ("Back2", -158, 298, false),
                ("Back7", 196, 294, true),
                ("Back3", 160, 408, false),
            ]
        ),
        new(
            orchard,
            [
                new("blossom", -176, -56),
                new("windmill", -132, -48, "Idle"),
                new("blossom", -60, -62),
                new("blossom", 62, -60),
                new("blossom", 112, -54),
                new("blossom", 154, -64),
            ],
            [
                new("blossom", -146, -14),
                new("blossom", 140, -16),
                new("blossom", -212, 116),
                new("blossom", -128, 108),
                new("picnic", -168, 192),
                new("blossom", -232, 250),
                new("hay", -82, 262),
                new("blossom", -162, 300),
                new("apples", -122, 304),
                new("blossom", -216, 372),
                new("blossom", -96, 396),
                new("blossom", 84, 108),
                new("picnic", 130, 216),
                new("fruit", 152, 306),
                new("blossom", 232, 262),
                new("blossom", 92, 396),
                new("bed", 172, 376),
                new("blossom", 224, 380),
                new("windmill", 176, 166, "Idle"),
            ],
            [
                new("blossom", -136, 120),
                new("picnic", -60, 142),
                new("apples", 24, 128),
                new("blossom", 66, 134),
                new("blossom", 140, 116),
                new("bed", 0, 190),
                new("blossom", -110, 222),
                new("blossom", 110, 226),
            ],
            [
                ("Side4", -212, 194, true),
                ("Side1", -122, 196, false),
                ("Side6", 86, 218, true),
                ("Side3", 176, 220, false),
                ("Back8", 160, 330, true),
            ]
        ),
        new(
            shore,
            [
                new("fir-tall", -150, -56),
                new("air_balloon", -134, -46, "Sky"),
                new("fir", -58, -60),
                new("fir", 52, -62),
                new("air_balloon", 136, -48, "Berry"),
                new("fir-tall", 154, -58),
            ],
            [
                new("fir-tall", -186, -16),
                new("fir", -148, -13),
                new("fir", 142, -13),
                new("fir-tall", 182, -16),
                new("fir-tall", -240, 92),
                new("fir", -112, 92),
                new("boat-red", -196, 176),
                new("boat-blue", -146, 238),
                new("fir", -226, 330),
                new("bench", -160, 352),
                new("fir-tall", 92, 98),
                new("boat-blue", 206, 196),
                new("boat-red", 170, 256),
                new("fir", 240, 330),
                new("tent-red", 150, 402),
                new("air_balloon", -96, 356, "Berry"),
                new("air_balloon", 176, 122, "Sky"),
            ],
            [
                new("bench", -150, 120),
                new("boat-red", -52, 156),
                new("boat-blue", 62, 184),
                new("fir", 152, 128),
                new("fir-tall", -160, 214),
            ],
            [("Back3", -170, 372, true), ("Back8", -140, 370, false), ("Front6", 206, 396, true)]
        ),
    ];

    readonly Terrain land;
    readonly Layout layout;
    readonly PictureBook pictures;
    readonly Kind kind;

    /// <summary>-1 where left and right have changed places.</summary>
    readonly int side;

    public RunnersFair(Site site)
    {
        (land, layout, pictures) = (site.Land, site.Layout, site.Pictures);
        // "race-2-3" is the third stage of the second race.
        var (race, stage) = site.Map.Name.Split('-') is [_, var first, var second]
            ? (SavedList.Number(first) ?? 1, SavedList.Number(second) ?? 1)
            : (1, 1);
        kind = kinds[(race - 1) % kinds.Length];
        side = stage % 2 == 0 ? -1 : 1;
    }

    /// <summary>What the plan shows beside the place, and below it.</summary>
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
        var (middle, height) = (land.Width * Tile / 2, land.Height * Tile);
        foreach (var thing in kind.Above)
            PutUp(thing, middle + side * thing.X, thing.Foot);
        foreach (var thing in kind.Beside)
            PutUp(thing, Beyond(thing.X), thing.Foot);
        foreach (var thing in kind.Below)
            PutUp(thing, middle + side * thing.X, height + thing.Foot);
        foreach (var (plays, x, foot, isFlipped) in kind.Guests)
            Onlooker.Settle(layout, Others, Beyond(x), foot, isFlipped == side > 0, plays: plays);
        HangBunting();
        InvitePeople();

        int Beyond(int x) => side * x + (side * x < 0 ? 0 : land.Width * Tile);
    }

    void PutUp(Thing thing, int x, int foot)
    {
        var picture = thing.Plays == "" ? pictures[$"runners_fair/{thing.Art}"] : null;
        var half = picture?.Size.X / 2 ?? HalfShadow;
        // Boats float.
        if (land.FloorAt((int)MathF.Floor(x / (float)Tile), foot / Tile) != Floor.Water)
            Stand(pictures[$"shadow/{shadows.Last(width => width <= Math.Max(shadows[0], half))}"], foot - 1);
        if (picture is not null)
            Stand(picture, foot);
        else
            layout.Inhabit(
                x,
                foot,
                foot,
                place =>
                {
                    place.Add(new Sprite());
                    place.Add(new Animator(thing.Art)).Play(thing.Plays);
                }
            );

        void Stand(Picture picture, int foot) =>
            layout.Stand(picture, x - (int)picture.Pivot.X, foot - (int)picture.Pivot.Y, foot);
    }

    /// <summary>Along the cliff's front, behind all that happens.</summary>
    void HangBunting()
    {
        const int Strings = 5;
        var bunting = pictures["bunting/long"];
        var (length, middle) = ((int)bunting.Size.X, land.Width * Tile / 2);
        for (var i = 0; i < Strings; i++)
            layout.Set(bunting, middle + (2 * i - Strings) * length / 2, -4);
    }

    /// <summary>In another order at each stage, and with gaps.</summary>
    void InvitePeople()
    {
        var (width, height) = (land.Width * Tile, land.Height * Tile);
        var first = land.Pick(people.Length, 0, 0, 90);
        // No two neighbours are alike.
        var next = first;
        var count = Math.Min(people.Length, (width + 8 * Tile) / Apart);
        var left = (width - (count - 1) * Apart) / 2;
        for (var i = 0; i < count; i++)
        {
            var x = left + i * Apart;
            // Only small ones stand below the clock.
            var who = Math.Abs(x - width / 2) < BelowClock ? Others : people[(first + i) % people.Length];
            Come(who, "Front", x, OnCliff, isFlipped: i < count / 2);
        }
        // Beside the track they stand in two rows, so that each sees past the others.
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
