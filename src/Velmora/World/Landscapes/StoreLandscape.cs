namespace Velmora.World.Landscapes;

/// <summary>
/// The inside of a house: one room, its back wall two cells high. Each store has a sheet of its own for that.
/// </summary>
sealed class StoreLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;
    const int WallHeight = 2 * Tile;

    static readonly Dictionary<string, string> sheets = new()
    {
        ["store-clothes"] = "clothes_room",
        ["store-accessories"] = "accessories_room",
        ["store-mounts"] = "rides_room",
        ["store-minigames"] = "arcade_room",
    };

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly (int X, int Y) size = (site.Land.Width * Tile, site.Land.Height * Tile);

    public void Build()
    {
        var art = sheets[site.Map.Name];
        layout.Surround(pictures[$"{art}/around"]);
        Fill(pictures[$"{art}/wall"], 0, 0, size.X, WallHeight);
        Fill(pictures[$"{art}/floor"], 0, WallHeight, size.X, size.Y - WallHeight);
        foreach (var exit in site.Map.Things.Where(thing => thing.Code == TileCodes.BUILDING_EXIT))
        {
            var mat = pictures[$"{art}/way-out"];
            layout.Lay(mat, exit.X * Tile + Tile / 2 - (int)mat.Pivot.X, size.Y - (int)mat.Pivot.Y);
        }
    }

    void Fill(Picture picture, int left, int top, int width, int height)
    {
        var (wide, high) = ((int)picture.Size.X, (int)picture.Size.Y);
        for (var y = 0; y < height; y += high)
        for (var x = 0; x < width; x += wide)
            layout.Lay(
                picture.Cut(new(0, 0, Math.Min(wide, width - x), Math.Min(high, height - y))),
                left + x,
                top + y
            );
    }
}
