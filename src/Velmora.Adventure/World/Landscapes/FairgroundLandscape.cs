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
        ("fair_booth", "Red", 90, -60),
        ("fair_booth", "Blue", 208, -60),
        ("fair_booth", "Gold", 328, -60),
        ("fair_booth", "Blue", 98, 556),
        ("fair_booth", "Red", 338, 556),
    ];

    /// <summary>The attractions that light the ground far around them.</summary>
    static readonly string[] large = ["big_wheel", "carousel", "duel_machine"];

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
        // Only the widest windows show the following things.
        ("fir", -330, 90),
        ("leaf", -344, 330),
        ("blossom", 760, 96),
        ("fir", 766, 380),
        // Tall windows show a row of trees and booths above the arena, and another one below it. Nothing stands above
        // the upper row, because only trunks without crowns would be seen of it.
        ("leaf", 26, -58),
        ("blossom", 150, -58),
        ("leaf", 268, -58),
        ("blossom", 390, -58),
        ("fir", 20, 552),
        ("barrel", 166, 548),
        ("bush", 276, 550),
        ("fir", 396, 552),
        ("leaf", 60, 660),
        ("blossom", 150, 664),
        ("fir-tall", 290, 660),
        ("leaf", 370, 664),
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

    /// <summary>The tint of spectators far from the arena's lamps.</summary>
    static readonly Color dusk = Color.Parse("#8f7fc0");

    /// <summary>The tint of spectators beside the fence.</summary>
    static readonly Color lateLight = Color.Parse("#c8b8e0");

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    public void Build()
    {
        new FairMeadow(site).Lay([
            .. attractions.Select(thing => (thing.X, thing.Foot, IsWide: large.Contains(thing.Art))),
            .. masts.Select(mast => (mast.X, mast.Foot, IsWide: false)),
        ]);
        layout.Lay(pictures["arena/ring"], 0, 0);
        foreach (var (art, plays, x, foot) in attractions)
            layout.Inhabit(art, x, foot, plays);
        foreach (var (name, x, foot) in things)
            layout.StandAt(pictures[$"fair_things/{name}"], x, foot);
        foreach (var (x, foot) in masts)
            PutUpLamps(x, foot);
        InviteTown();
        InviteFairgoers();
    }

    void PutUpLamps(int x, int foot)
    {
        const int rope = 256;
        const int high = 92;
        layout.StandAt(pictures["fair_lights/mast"], x, foot);
        for (var left = x < 0 ? x - rope : x; left is > -600 and < 900; left += x < 0 ? -rope : rope)
            layout.Inhabit("fair_lights", left, foot - high, "String");
    }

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
        // Nearer to the fence, the edges of narrow windows would show slivers of those beside it.
        const int fromFence = 16;
        var width = land.Width * Tile;
        var height = land.Height * Tile;
        for (var i = 0; i < 7; i++)
            Come("Front", 64 + i * 48, -34 + land.Pick(8, i, 1, question: 112), dusk, isFlipped: i % 2 == 0);
        for (var i = 0; i < 4; i++)
        {
            var y = 118 + i % 2 * 44 + i / 2 * 150;
            Come("Side", -fromFence, y, lateLight, isFlipped: true);
            Come("Side", width + fromFence, y + 8, lateLight, isFlipped: false);
        }
        for (var i = 0; i < 11; i++)
            // The way to the arena stays free.
            if (i is not (4 or 5 or 6))
                Come(
                    "Back",
                    24 + i * 37,
                    height + 56 + i % 2 * 12,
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
