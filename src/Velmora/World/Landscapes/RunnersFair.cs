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
    const int Below = 3;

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
        "         ggggggggggggg         ",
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
        "         ggggggggggggg         ",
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
        "         ggggggggggggg         ",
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

    const string Others = "fairgoers";

    /// <summary>So many of them are drawn.</summary>
    const int Fairgoers = 8;

    /// <param name="Plan">Its ground.</param>
    /// <param name="Things">Left of the place, where x is below zero, or right of it: the middle of their feet.</param>
    /// <param name="Moving">The same for sheets with a clip.</param>
    /// <param name="Guests">Who has something better to do than to watch: clip, place, and whether he looks to the right.</param>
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
                ("leaf", -156, -14),
                ("leaf", 150, -16),
                ("tent-red", -178, 176),
                ("fruit", -176, 276),
                ("apples", -120, 282),
                ("cloth", -152, 384),
                ("hay", -216, 376),
                ("tent-blue", 178, 176),
                ("cakes", 188, 268),
                ("podium", 112, 318),
                ("flowers", 152, 384),
                ("leaf", 222, 350),
            ],
            [("balloons", "Idle", -112, 172), ("balloons", "Idle", 118, 172)],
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
                ("blossom", -146, -14),
                ("blossom", 140, -16),
                ("blossom", -212, 116),
                ("blossom", -128, 108),
                ("picnic", -168, 192),
                ("blossom", -232, 250),
                ("hay", -82, 262),
                ("blossom", -162, 300),
                ("apples", -122, 304),
                ("blossom", -216, 372),
                ("blossom", -96, 396),
                ("blossom", 84, 108),
                ("picnic", 130, 216),
                ("fruit", 152, 306),
                ("blossom", 232, 262),
                ("blossom", 92, 396),
                ("bed", 172, 376),
                ("blossom", 224, 380),
            ],
            [("windmill", "Idle", 176, 166)],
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
                ("fir-tall", -186, -16),
                ("fir", -148, -13),
                ("fir", 142, -13),
                ("fir-tall", 182, -16),
                ("fir-tall", -240, 92),
                ("fir", -112, 92),
                ("boat-red", -196, 176),
                ("boat-blue", -146, 238),
                ("fir", -226, 330),
                ("bench", -160, 352),
                ("fir-tall", 92, 98),
                ("boat-blue", 206, 196),
                ("boat-red", 170, 256),
                ("fir", 240, 330),
                ("tent-red", 150, 402),
            ],
            [("air_balloon", "Berry", -96, 356), ("air_balloon", "Sky", 176, 122)],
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
        foreach (var (name, x, foot) in kind.Things)
        {
            var (picture, middle) = (pictures[$"runners_fair/{name}"], Middle(x));
            Shade(shadows.Last(half => half <= Math.Max(shadows[0], picture.Size.X / 2)), middle, foot);
            Stand(picture, middle, foot);
        }
        foreach (var (art, plays, x, foot) in kind.Moving)
        {
            Shade(12, Middle(x), foot);
            layout.Inhabit(
                Middle(x),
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
            Onlooker.Settle(layout, Others, Middle(x), foot, isFlipped == side > 0, plays: plays);
        HangBunting();
        InvitePeople();

        int Middle(int x) => side * x + (side * x < 0 ? 0 : land.Width * Tile);

        // Boats float.
        void Shade(int half, int middle, int foot)
        {
            if (land.FloorAt((int)MathF.Floor(middle / (float)Tile), foot / Tile) != Floor.Water)
                Stand(pictures[$"shadow/{half}"], middle, foot - 1);
        }

        void Stand(Picture picture, int middle, int foot) =>
            layout.Stand(picture, middle - (int)picture.Pivot.X, foot - (int)picture.Pivot.Y, foot);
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
                plays: who == Others ? $"{view}{(next += 3) % Fairgoers + 1}" : "Idle"
            );
        }
    }
}
