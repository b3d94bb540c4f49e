namespace Velmora.World.Landscapes;

/// <summary>
/// The town lies in the Forest, behind hedges on all sides. Walls on painted ground are houses, which stand there as
/// things of their own.
/// </summary>
sealed class TownLandscape(Site site) : ILandscape
{
    public void Build()
    {
        var land = site.Land;
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (land.IsWall(x, row) && land.FloorAt(x, row) != Floor.Nothing)
                land.Clear(x, row);
        new ForestLandscape(site, hasCliffs: false).Build();
    }
}
