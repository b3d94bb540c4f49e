namespace Velmora.World.Landscapes;

/// <summary>The rims that mark where the rock around a dungeon's room ends.</summary>
sealed class RockRims(Site site)
{
    const int Tile = Layout.Tile;

    /// <summary>The thickness of rims, in pixels.</summary>
    public const int Thickness = 5;

    /// <summary>Size of the corners where two rims meet, in pixels.</summary>
    const int Corner = 4;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;

    /// <summary>
    /// Lays rims all around the rock as seen from above, where it lies a little higher than its cells.
    /// </summary>
    public void Lay()
    {
        layout.Light = LitBy.Itself;
        foreach (var (x, row) in site.Area.Cells)
        {
            if (!land.IsWall(x, row))
                continue;
            var (top, bottom) = (row * Tile - DungeonLandscape.Raised, (row + 1) * Tile - DungeonLandscape.Raised);
            var ledge = (row + 1) * Tile - DungeonLandscape.FrontHeight;
            if (!land.IsWall(x, row - 1))
                layout.LayWall(At("rim-up"), x * Tile, top);
            if (land.IsFront(x, row))
                bottom = ledge;
            if (!land.IsWall(x - 1, row))
                LayUpright("rim-left", x * Tile, top, bottom);
            else if (land.IsFront(x - 1, row))
                LayUpright("rim-left", x * Tile, ledge, bottom);
            if (!land.IsWall(x + 1, row))
                LayUpright("rim-right", (x + 1) * Tile - Thickness, top, bottom);
            else if (land.IsFront(x + 1, row))
                LayUpright("rim-right", (x + 1) * Tile - Thickness, ledge, bottom);
        }
        LayCorners();
    }

    void LayUpright(string rim, int x, int top, int bottom)
    {
        if (top < bottom)
            layout.LayWall(At(rim).Cut(new(0, 0, Thickness, bottom - top)), x, top);
    }

    Picture At(string piece) => site.Pictures[$"{site.World.Rock}/{piece}"];

    /// <summary>
    /// Lays the corners of rims: where rock fills three of four cells, two rims meet around the corner of the fourth.
    /// </summary>
    void LayCorners()
    {
        foreach (var (x, row) in site.Area.Points)
        {
            var (left, right) = (x * Tile - Corner, x * Tile);
            var below = row * Tile - DungeonLandscape.Raised;
            var above = row * Tile - DungeonLandscape.FrontHeight - Corner;
            switch (land.IsWall(x - 1, row - 1), land.IsWall(x, row - 1), land.IsWall(x - 1, row), land.IsWall(x, row))
            {
                case (true, true, true, false):
                    layout.LayWall(At("corner-0"), left, above);
                    break;
                case (true, true, false, true):
                    layout.LayWall(At("corner-1"), right, above);
                    break;
                case (true, false, true, true):
                    layout.LayWall(At("corner-2"), left, below);
                    break;
                case (false, true, true, true):
                    layout.LayWall(At("corner-3"), right, below);
                    break;
            }
        }
    }
}
