namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Forest on the day of a race: arrows in chalk on its track, flags at its corners, where they hide
/// nobody, and a fair around it.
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
        foreach (var x in new[] { 0, land.Width - 1 })
        foreach (var row in new[] { 1, land.Height - 1 })
            layout.Inhabit(x * Tile + 5, row * Tile + 8, (row + 1) * Tile, PutUpFlag);
        fair.PutUp();
    }

    static void PutUpFlag(SceneObject place)
    {
        place.Add(new Sprite());
        place.Add(new Animator("race_flag"));
    }
}
