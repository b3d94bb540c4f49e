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

    /// <summary>The position of the spectators on the cliff, in pixels below the stage's upper edge.</summary>
    const int OnCliff = -11;

    /// <summary>Pixels by which spectators stand out of line, so that their rows look natural.</summary>
    const int SpectatorShift = 5;

    /// <summary>Pixels to both sides of the cliff's middle that lie below the clock.</summary>
    const int BelowClock = 96;

    /// <summary>Pixels from one spectator to the next.</summary>
    const int SpectatorDistance = 40;

    /// <summary>
    /// Each spectator's picture is so many further on than the last one's, so that no two neighbours are alike.
    /// </summary>
    const int ClipsToNext = 5;

    /// <summary>The half width of shadows below moving things, in pixels.</summary>
    const int HalfShadow = 12;

    /// <summary>The sheet of guests from elsewhere, who look different each time.</summary>
    const string Others = "fairgoers";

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
    static readonly int[] shadowWidths = [8, 12, 16, 20, 24, 32, 44, 60];

    readonly Terrain land;
    readonly Layout layout;
    readonly PictureBook pictures;
    readonly FairKind kind;

    /// <summary>−1 where the left and right sides of the fair have changed places, else 1.</summary>
    readonly int side;

    /// <summary>The number of the last spectator's picture.</summary>
    int lastClip;

    public RunnersFair(Site site)
    {
        land = site.Land;
        layout = site.Layout;
        pictures = site.Pictures;
        // "race-2-3" is the third stage of the second race.
        var (race, stage) = site.Map.Name.Split('-') is [_, var first, var second]
            ? (SavedList.Number(first) ?? 1, SavedList.Number(second) ?? 1)
            : (1, 1);
        kind = FairKind.All[(race - 1) % FairKind.All.Count];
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
            LayShadow((int)picture.Size.X / 2, middle + side * x, foot);
            layout.StandAt(picture, middle + side * x, foot);
        }
        foreach (var (art, plays, x, foot) in kind.Moving)
        {
            LayShadow(HalfShadow, middle + side * x, foot);
            layout.Inhabit(art, middle + side * x, foot, plays);
        }
        foreach (var (plays, x, foot, isFlipped) in kind.Guests)
            Onlooker.Settle(layout, Others, middle + side * x, foot, isFlipped == side > 0, plays: plays);
        HangBunting();
        InvitePeople();
    }

    /// <summary>Lays a shadow below a thing, but not on water, because boats float.</summary>
    void LayShadow(int half, int x, int foot)
    {
        if (land.FloorAt((int)MathF.Floor(x / (float)Tile), foot / Tile) != Floor.Water)
            layout.StandAt(
                pictures[$"shadow/{shadowWidths.Last(width => width <= Math.Max(shadowWidths[0], half))}"],
                x,
                foot - 1
            );
    }

    /// <summary>Hangs bunting along the cliff's front, behind everything that happens.</summary>
    void HangBunting()
    {
        const int strings = 5;
        var bunting = pictures["bunting/long"];
        var length = (int)bunting.Size.X;
        var middle = land.Width * Tile / 2;
        for (var i = 0; i < strings; i++)
            layout.Set(bunting, middle + (2 * i - strings) * length / 2, -4);
    }

    /// <summary>Puts spectators around the track, with gaps between them.</summary>
    void InvitePeople()
    {
        var (width, height) = (land.Width * Tile, land.Height * Tile);
        InviteOntoCliff(width);
        // Spectators beside the track stand in two rows, so that each sees past the others.
        for (int row = 0, y = 2 * Tile + 8; y < height + 8; row++, y += Tile)
        {
            var back = row % 2 * 20;
            Come(Others, "Side", -18 - back, y, isFlipped: true);
            Come(Others, "Side", width + 38 - back, y, isFlipped: false);
        }
        for (var x = Tile; x < width; x += SpectatorDistance)
            Come(Others, "Back", x, height + 46, isFlipped: x < width / 2);
    }

    /// <summary>Lines the town's people and others up on the cliff, in another order at each stage.</summary>
    void InviteOntoCliff(int width)
    {
        var first = land.Pick(people.Length, 0, 0, question: 90);
        lastClip = first;
        var count = Math.Min(people.Length, (width + 8 * Tile) / SpectatorDistance);
        var left = (width - (count - 1) * SpectatorDistance) / 2;
        for (var i = 0; i < count; i++)
        {
            var x = left + i * SpectatorDistance;
            // Only small spectators stand below the clock.
            var who = Math.Abs(x - width / 2) < BelowClock ? Others : people[(first + i) % people.Length];
            Come(who, "Front", x, OnCliff, isFlipped: i < count / 2);
        }
    }

    /// <summary>Puts a spectator there, unless chance leaves a gap.</summary>
    /// <param name="view">The side from which others than the town's people are seen.</param>
    void Come(string who, string view, int x, int y, bool isFlipped)
    {
        if (land.Chance(x, y, question: 91) > 0.85f)
            return;
        var clip = "Idle";
        if (who == Others)
        {
            lastClip += ClipsToNext;
            clip = $"{view}{lastClip % Onlooker.Fairgoers + 1}";
        }
        y -= land.Pick(SpectatorShift, x, y, question: 92);
        Onlooker.Settle(layout, who, x, y, isFlipped, plays: clip);
    }
}
