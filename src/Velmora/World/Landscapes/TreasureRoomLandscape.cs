namespace Velmora.World.Landscapes;

/// <summary>Where bosses keep what they guard: a paved cellar deep among the roots.</summary>
sealed class TreasureRoomLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Area area = site.Area;
    readonly Masonry walls = new(site, "treasure_room");

    public void Build()
    {
        foreach (var door in land.Doors)
            land.Open(door.X, door.Row);
        LayFloor();
        LayFronts();
        layout.Light = LitBy.Dusk;
        walls.LayTops([.. area.Points]);
        HangRoots();
    }

    void LayFloor()
    {
        foreach (var (x, row) in area.Cells)
            if (!land.IsWall(x, row))
                layout.Lay(pictures[$"treasure_room/floor-{SlabAt(x, row)}"], x * Tile, row * Tile);
    }

    string SlabAt(int x, int row) =>
        (x + row) % 2 == 0 ? "light"
        : land.Chance(x, row, 1) < 0.3f ? "sign"
        : "dark";

    void LayFronts()
    {
        foreach (var (x, row) in area.Cells)
            if (walls.IsFront(x, row))
                walls.LayFront(
                    land.IsWall(x - 1, row + 1) ? "front-left"
                        : land.IsWall(x + 1, row + 1) ? "front-right"
                        : "front",
                    x,
                    row
                );
    }

    /// <summary>They have broken in at both ends of the back wall.</summary>
    void HangRoots()
    {
        var corners = area.Cells.Where(cell => walls.IsFront(cell.X, cell.Row)).ToList();
        var (left, right) = (corners.MinBy(cell => cell.X), corners.MaxBy(cell => cell.X));
        layout.LayWall(pictures["treasure_room/root"], left.X * Tile - Tile, left.Row * Tile - Tile);
        layout.LayWall(pictures["treasure_room/root-right"], right.X * Tile - Tile / 4, right.Row * Tile - Tile);
    }
}
