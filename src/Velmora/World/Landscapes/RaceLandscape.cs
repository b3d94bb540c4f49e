namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Forest on the day of a race: arrows in chalk on its track, flags where hedges end and lanes turn, and the
/// town's people on the cliff.
/// </summary>
sealed class RaceLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from one onlooker to the next.</summary>
    const int Apart = 46;

    /// <summary>Feet on the cliff's turf, above the place's own cells.</summary>
    const int OnCliff = -13;

    /// <summary>The others have gone for a picnic.</summary>
    static readonly string[] people = ["hare", "blue_slime", "sheep", "blue_slime", "beaver", "blue_slime"];

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;

    public void Build()
    {
        new ForestLandscape(site, hasCliffs: true, hasOnlookers: true).Build();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (land.ArrowAt(x, row) is { } side)
                layout.Set(site.Pictures[$"chalk/{side}"], x * Tile + Tile / 2, row * Tile + Tile / 2);
            else if (IsHedgeEnd(x, row))
                layout.Inhabit(x * Tile + Tile / 2, row * Tile + Tile / 2, (row + 1) * Tile, PutUpFlag);
        InvitePeople();
    }

    /// <summary>A wall inside the place with a single neighbour.</summary>
    bool IsHedgeEnd(int x, int row) =>
        x > 0
        && row > 0
        && x < land.Width - 1
        && row < land.Height - 1
        && land.IsWall(x, row)
        && Terrain.Neighbours.Count(way => land.IsWall(x + way.Right, row + way.Down)) == 1;

    static void PutUpFlag(SceneObject place)
    {
        place.Add(new Sprite());
        place.Add(new Animator("race_flag"));
    }

    /// <summary>In another order at each stage, and with gaps.</summary>
    void InvitePeople()
    {
        var (first, width) = (land.Pick(people.Length, 0, 0, 90), land.Width * Tile);
        var count = (width - 2 * Tile) / Apart;
        var left = (width - (count - 1) * Apart) / 2;
        for (var i = 0; i < count; i++)
            if (land.Chance(i, 0, 91) < 0.9f)
                Onlooker.Settle(
                    layout,
                    people[(first + i) % people.Length],
                    left + i * Apart,
                    OnCliff - (int)(land.Chance(i, 0, 92) * 9),
                    isFlipped: i < count / 2
                );
    }
}
