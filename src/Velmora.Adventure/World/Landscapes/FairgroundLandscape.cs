namespace Velmora.World.Landscapes;

/// <summary>
/// The arena for duels: sand behind a striped fence, seen as a whole, and a fair at dusk as far as a wide window shows.
/// Everybody has come to watch.
/// </summary>
sealed class FairgroundLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>
    /// The attractions of the fair: the clip of a sheet, and where it stands, in pixels from the arena's corner.
    /// </summary>
    static readonly (string Art, string Plays, int X, int Foot)[] attractions =
    [
        ("big_wheel", "Idle", -162, 138),
        ("carousel", "Idle", -164, 368),
        ("fair_stall", "Floss", -62, 4),
        ("fair_stall", "Tickets", 470, 2),
        ("fair_tent", "Red", 574, 128),
        ("duel_machine", "Idle", 514, 250),
        ("fair_stall", "Apples", 628, 346),
        ("fair_tent", "Blue", 546, 476),
    ];

    static readonly (string Name, int X, int Foot)[] things =
    [
        ("blossom", -66, 104),
        ("leaf", -252, 176),
        ("fir-tall", -254, 2),
        ("balloons", -66, 178),
        ("barrel", -70, 256),
        ("bench", -58, 408),
        ("leaf", -254, 446),
        ("fir", -84, 470),
        ("blossom", -166, 492),
        ("leaf", 478, 96),
        ("leaf", 680, -8),
        ("fir-tall", 690, 196),
        ("bush", 560, 318),
        ("blossom", 462, 466),
        ("leaf", 690, 470),
        // Only the widest and the tallest windows show the following things.
        ("fir", -330, 90),
        ("leaf", -344, 330),
        ("blossom", 760, 96),
        ("fir", 766, 380),
        ("leaf", 60, -106),
        ("fir-tall", 190, -118),
        ("blossom", 330, -104),
        ("fir", 84, 584),
        ("leaf", 310, 590),
    ];

    /// <summary>The masts of the fair. From each one a string of lamps leads away from the arena.</summary>
    static readonly (int X, int Foot)[] masts = [(-20, 60), (436, 60), (-20, 444), (436, 444)];

    static readonly string[] townsfolk =
    [
        "sheep",
        "blue_slime",
        "hare",
        "magpie",
        "blue_slime",
        "raccoon",
        "beaver",
        "hedgehog",
    ];

    /// <summary>Pixels from one of the town's people to the next.</summary>
    const int TownsfolkApart = 38;

    /// <summary>The seed of the path's edges.</summary>
    const int PathSalt = 111;

    /// <summary>Patches of other grass, and the cells within which chance lays them around the arena.</summary>
    const int Patches = 14;
    static readonly Area patchArea = new(-14, -5, 26, 17);

    /// <summary>The tint of spectators far from the arena's lamps.</summary>
    static readonly Color dusk = Color.Parse("#8f7fc0");

    /// <summary>The tint of spectators beside the fence.</summary>
    static readonly Color lateLight = Color.Parse("#c8b8e0");

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    public void Build()
    {
        layout.Surround(pictures["fair_ground/grass"]);
        LayWays();
        layout.Lay(pictures["arena/ring"], 0, 0);
        foreach (var (art, plays, x, foot) in attractions)
            PutUp(art, plays, x, foot);
        foreach (var (name, x, foot) in things)
        {
            var picture = pictures[$"fair_things/{name}"];
            layout.StandAt(picture, x, foot);
        }
        foreach (var (x, foot) in masts)
            PutUpLamps(x, foot);
        InviteTown();
        InviteFairgoers();
    }

    void PutUp(string art, string plays, int x, int foot) =>
        layout.Inhabit(
            x,
            foot,
            foot,
            place =>
            {
                place.Add(new Sprite());
                place.Add(new Animator(art)).Play(plays);
            }
        );

    void PutUpLamps(int x, int foot)
    {
        const int Rope = 256;
        const int High = 92;
        var mast = pictures["fair_lights/mast"];
        layout.StandAt(mast, x, foot);
        for (var left = x < 0 ? x - Rope : x; left is > -600 and < 900; left += x < 0 ? -Rope : Rope)
            PutUp("fair_lights", "String", left, foot - High);
    }

    // ---- Ground

    void LayWays()
    {
        for (var i = 0; i < Patches; i++)
        {
            var x = patchArea.Left + land.Pick(patchArea.Right - patchArea.Left, i, 0, question: 110);
            var row = patchArea.Top + land.Pick(patchArea.Bottom - patchArea.Top, i, 1, question: 110);
            layout.Lay(pictures[$"fair_ground/patch-{i % 3}"], x * Tile, row * Tile);
        }
        var path = new EdgeSet(pictures["fair_ground/path"], PathSalt, land);
        foreach (var (x, row) in site.Area.Points)
            if (path.At(x, row, IsWay).First.Picture is { } piece)
                layout.Lay(piece, x * Tile - Tile / 2, row * Tile - Tile / 2);
    }

    /// <summary>Whether a cell belongs to the path that leads around the arena and from there to all attractions.</summary>
    bool IsWay(int x, int row) =>
        (x, row) switch
        {
            (>= -1, >= -1) when x <= land.Width && row <= land.Height => true,
            (< 0, 6 or 7) or (> 0, 7 or 8) => true,
            (6 or 7, > 0) => true,
            (-6 or -5, > 3 and < 12) => true,
            (17 or 18, > 3 and < 9) or (19 or 20, > 7 and < 11) or (16 or 17, > 8 and < 15) => true,
            _ => false,
        };

    // ---- People

    /// <summary>Puts the town's people on the best places, behind the upper fence.</summary>
    void InviteTown()
    {
        var left = (land.Width * Tile - (townsfolk.Length - 1) * TownsfolkApart) / 2;
        for (var i = 0; i < townsfolk.Length; i++)
            Onlooker.Settle(
                layout,
                townsfolk[i],
                left + i * TownsfolkApart,
                land.Pick(6, i, 0, question: 112) - 2,
                i >= townsfolk.Length / 2
            );
    }

    /// <summary>Puts fairgoers above, beside and below the fence. Those above look to the player.</summary>
    void InviteFairgoers()
    {
        var width = land.Width * Tile;
        var height = land.Height * Tile;
        for (var i = 0; i < 7; i++)
            Come("Front", 64 + i * 48, -34 + land.Pick(8, i, 1, question: 112), dusk, isFlipped: i % 2 == 0);
        for (var i = 0; i < 4; i++)
        {
            var y = 118 + i % 2 * 44 + i / 2 * 150;
            Come("Side", -10, y, lateLight, isFlipped: true);
            Come("Side", width + 10, y + 8, lateLight, isFlipped: false);
        }
        for (var i = 0; i < 11; i++)
            // The way to the arena stays free.
            if (i is not (4 or 5 or 6))
                Come(
                    "Back",
                    24 + i * 37,
                    height + 58 + i % 2 * 22,
                    i % 2 == 0 ? lateLight : dusk,
                    isFlipped: i % 3 == 0
                );

        void Come(string view, int x, int y, Color light, bool isFlipped) =>
            Onlooker.Settle(
                layout,
                "fairgoers",
                x,
                y,
                isFlipped,
                light,
                $"{view}{land.Pick(Onlooker.Fairgoers, x, y, question: 113) + 1}"
            );
    }
}
