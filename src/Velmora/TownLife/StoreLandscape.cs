using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// Draws the inside of a store: one room with a back wall two cells high. Each store has its own sheet.
/// </summary>
sealed class StoreLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;
    const int WallHeight = 2 * Tile;
    const int GrassKinds = 8;

    /// <summary>
    /// The thickness of the wall around the room, in pixels. Tall windows show no other rooms within this distance
    /// above and below.
    /// </summary>
    const int WallThickness = 40;

    /// <summary>The questions that chance answers, each anew for a cell.</summary>
    enum Question
    {
        Grass = 1,
        ShiftX,
        ShiftY,
        HiddenKind,
    }

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly (int X, int Y) size = (site.Land.Width * Tile, site.Land.Height * Tile);

    public void Build()
    {
        var art = TownLife.Stores.Behind(site.Map.Name)!.Room;
        layout.Surround(pictures[$"{art}/around"]);
        HideThings(art, [.. OpenNooks(art)]);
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

    /// <summary>
    /// Draws side rooms that customers can't enter: above and below for tall windows, at both sides for wide ones.
    /// </summary>
    /// <returns>The areas that they cover.</returns>
    IEnumerable<PixelArea> OpenNooks(string art)
    {
        // Tall windows show what lies around the way out. The room at the right stands higher, because buttons cover
        // the lower half there.
        var middle = site.Map.Things.First(thing => thing.Code == TileCodes.BUILDING_EXIT).X * Tile + Tile / 2;
        foreach (var side in new[] { "above", "below", "left", "right" })
        {
            if (!pictures.Has($"{art}_nooks/{side}"))
                continue;
            var nook = pictures[$"{art}_nooks/{side}"];
            var (wide, high) = ((int)nook.Size.X, (int)nook.Size.Y);
            var (left, top) = side switch
            {
                "above" => (middle - wide / 2, -WallThickness - high),
                "below" => (middle - wide / 2, size.Y + WallThickness),
                "left" => (-WallThickness / 2 - wide, (size.Y - high) / 2),
                _ => (size.X + WallThickness / 2, (size.Y - high) / 2 - WallThickness),
            };
            layout.SetBeneath(nook, left + (int)nook.Pivot.X, top + (int)nook.Pivot.Y);
            yield return new(left, top, wide, high);
        }
    }

    /// <summary>Fills the wall with hidden objects, except around the room and the side rooms.</summary>
    void HideThings(string art, PixelArea[] nooks)
    {
        const int kinds = 3;
        const int across = 144;
        const int down = 96;
        const int rim = 44;
        var (columns, rows) = (site.Area.Right * Tile / across, site.Area.Bottom * Tile / down);
        for (var row = -rows; row <= rows; row++)
        for (var column = -columns; column <= columns; column++)
        {
            // The rows are shifted against each other, and the objects stand a little out of line.
            var x = column * across + (row % 2 == 0 ? across / 2 : 0) + Pick(across / 4, column, row, Question.ShiftX);
            var y = row * down + Pick(down / 4, column, row, Question.ShiftY);
            if (!IsNear(new(0, 0, size.X, size.Y), x, y) && !nooks.Any(nook => IsNear(nook, x, y)))
                layout.SetBeneath(pictures[$"{art}/hidden-{Pick(kinds, column, row, Question.HiddenKind)}"], x, y);
        }

        static bool IsNear(PixelArea area, int x, int y) =>
            x >= area.X - rim && x <= area.X + area.Width + rim && y >= area.Y - rim && y <= area.Y + area.Height + rim;
    }

    /// <summary>
    /// Draws the open part of a store, where the ground is grass: the end of the wall, hills behind fences, and grass
    /// to ride on.
    /// </summary>
    void LayPaddock(string art, int left)
    {
        for (var row = 2; row < site.Land.Height; row++)
        for (var x = left / Tile; x < site.Land.Width; x++)
            layout.Lay(pictures[$"ground/grass-{Pick(GrassKinds, x, row, Question.Grass)}"], x * Tile, row * Tile);
        var hills = pictures["outdoors/hills"];
        layout.Lay(hills, size.X - (int)hills.Size.X, 0);
        layout.Lay(pictures[$"{art}/rim"], left, 0);
        new Garden(site.Land, layout, pictures, static (_, _) => false).PutUpFences(hasView: true);
    }

    int Pick(int count, int column, int row, Question question) => site.Land.Pick(count, column, row, (int)question);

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
