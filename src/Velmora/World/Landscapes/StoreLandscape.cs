namespace Velmora.World.Landscapes;

/// <summary>
/// The inside of a house: one room, its back wall two cells high. Each store has a sheet of its own for that.
/// </summary>
sealed class StoreLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;
    const int WallHeight = 2 * Tile;

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly (int X, int Y) size = (site.Land.Width * Tile, site.Land.Height * Tile);

    public void Build()
    {
        var art = TownLife.Stores.Behind(site.Map.Name)!.Room;
        layout.Surround(pictures[$"{art}/around"]);
        HideThings(art);
        var outdoors = Enumerable.Range(0, site.Land.Width).Where(x => site.Land.FloorAt(x, 0) == Floor.Grass).ToList();
        var inside = outdoors.Count == 0 ? size.X : outdoors[0] * Tile + Tile / 2;
        if (inside < size.X)
            LayPaddock(art, inside);
        Fill(pictures[$"{art}/wall"], 0, 0, inside, WallHeight);
        Fill(pictures[$"{art}/floor"], 0, WallHeight, inside, size.Y - WallHeight);
        foreach (var exit in site.Map.Things.Where(thing => thing.Code == TileCodes.BUILDING_EXIT))
        {
            var mat = pictures[$"{art}/way-out"];
            layout.Lay(mat, exit.X * Tile + Tile / 2 - (int)mat.Pivot.X, size.Y - (int)mat.Pivot.Y);
        }
    }

    /// <summary>The house is full of them, but for a rim around the room.</summary>
    void HideThings(string art)
    {
        const int kinds = 3;
        const int across = 144;
        const int down = 96;
        const int rim = 44;
        var (columns, rows) = (site.Area.Right * Tile / across, site.Area.Bottom * Tile / down);
        for (var row = -rows; row <= rows; row++)
        for (var column = -columns; column <= columns; column++)
        {
            // In rows that are shifted against each other, and not quite in line.
            var x = column * across + (row % 2 == 0 ? across / 2 : 0) + site.Land.Pick(across / 4, column, row, 2);
            var y = row * down + site.Land.Pick(down / 4, column, row, 3);
            if (x < -rim || y < -rim || x > size.X + rim || y > size.Y + rim)
                layout.SetBeneath(pictures[$"{art}/hidden-{site.Land.Pick(kinds, column, row, 4)}"], x, y);
        }
    }

    /// <summary>Where the ground is grass the house stands open: a wall's rim, hills behind fences, grass to ride on.</summary>
    void LayPaddock(string art, int left)
    {
        for (var row = 2; row < site.Land.Height; row++)
        for (var x = left / Tile; x < site.Land.Width; x++)
            layout.Lay(pictures[$"ground/grass-{site.Land.Pick(8, x, row, 1)}"], x * Tile, row * Tile);
        var hills = pictures["outdoors/hills"];
        layout.Lay(hills, size.X - (int)hills.Size.X, 0);
        layout.Lay(pictures[$"{art}/rim"], left, 0);
        new Garden(site.Land, layout, pictures, static (_, _) => false).PutUpFences();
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
