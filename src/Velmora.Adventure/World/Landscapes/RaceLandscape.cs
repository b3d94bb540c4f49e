namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Forest on the day of a race: arrows in chalk on its track, flags where hedges end and lanes turn, and
/// a fair around it.
/// </summary>
sealed class RaceLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;

    public void Build()
    {
        var fair = new RunnersFair(site);
        land.Surround(fair.FloorAt);
        new ForestLandscape(site, hasCliffs: true).Build();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (land.ArrowAt(x, row) is { } side)
                layout.Set(site.Pictures[$"chalk/{side}"], x * Tile + Tile / 2, row * Tile + Tile / 2);
            else if (IsHedgeEnd(x, row) && !IsInUse(x, row - 1) && !IsInUse(x + 1, row - 1))
                layout.Inhabit(x * Tile + Tile / 2, row * Tile + Tile / 2, (row + 1) * Tile, PutUpFlag);
        foreach (var x in new[] { 0, land.Width - 1 })
        foreach (var row in new[] { 1, land.Height - 1 })
            layout.Inhabit(x * Tile + 5, row * Tile + 8, (row + 1) * Tile, PutUpFlag);
        fair.PutUp();
    }

    /// <summary>Whether a hedge ends here: a wall inside the place with a single neighbour.</summary>
    bool IsHedgeEnd(int x, int row) =>
        x > 0
        && row > 0
        && x < land.Width - 1
        && row < land.Height - 1
        && land.IsWall(x, row)
        && Terrain.Neighbours.Count(way => land.IsWall(x + way.Right, row + way.Down)) == 1;

    /// <summary>Whether something lies in the cell that a flag would hide.</summary>
    bool IsInUse(int x, int row) => site.Map.ThingsAt(x, row).Any();

    static void PutUpFlag(SceneObject place)
    {
        place.Add(new Sprite());
        place.Add(new Animator("race_flag"));
    }
}
