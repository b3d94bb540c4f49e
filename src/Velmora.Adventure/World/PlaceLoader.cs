using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// Builds any place from its map: its ground and grid first, then each thing on its cells, then the camera's limits.
/// Each thing tells the place itself what it means there.
/// </summary>
sealed class PlaceLoader(Location place, MapFile map)
{
    /// <summary>The least distance of the camera's middle from the outer edge of a side wall, in cells.</summary>
    const float FromSide = 5.5f;

    /// <summary>
    /// The least distance of the camera's middle from the upper walls, in cells. The HUD's upper bar covers less than
    /// the lower one.
    /// </summary>
    const float FromTop = 7.5f;

    /// <summary>The least distance of the camera's middle from the lower walls, in cells.</summary>
    const float FromBottom = 9;

    /// <summary>A stage is seen in parts if the camera can move up and down there by more rows than this.</summary>
    const float RowsToScroll = 4;

    /// <summary>A stage that is seen in parts shows so many rows more above its upper end.</summary>
    const float Headroom = 1.5f;

    // The box around all walls. It starts at these values, so a place that begins further right or below keeps them.
    int minX = 9;
    int minRow = 9;
    int maxX = -9;
    int maxRow = -9;

    public void Load()
    {
        place.Grid = new TileGrid(place, map.Width, map.Height);
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            ReadMark(new Vector2Int(x, row));
        Landscape.Lay(place.Object, map, place.WorldAround, place.SeasonName);
        foreach (var thing in map.Things)
            place.Put(thing);
        SetCameraLimits();
        MapExtras.AddTo(place, map);
        if (place.SeasonName != "")
            place.Object.Add(new Seasonal());
    }

    void ReadMark(Vector2Int cell)
    {
        var tile = place.Grid.tilesInfo[cell.y, cell.x] = new TileInfo(TileCodes.EMPTY_FLOOR);
        place.Grid.tilesInfoPathFinding[cell.x, cell.y] = Location.PlainCost;
        switch (map.MarkAt(cell.x, cell.y))
        {
            case MapMark.NoDrop:
                tile.collectible = new TileInfo.Data(TileCodes.DONT_DROP_COINS, null);
                break;
            case MapMark.Wall:
                tile.aboveFloorTile = new TileInfo.Data(TileCodes.WALL, null);
                place.CloseToSeekers(cell);
                minX = Math.Min(minX, cell.x);
                maxX = Math.Max(maxX, cell.x);
                minRow = Math.Min(minRow, cell.y);
                maxRow = Math.Max(maxRow, cell.y);
                break;
            case MapMark.Barrier:
                tile.aboveFloorTile = new TileInfo.Data(TileCodes.INVISIBLE_WALL, null);
                place.CloseToSeekers(cell);
                break;
        }
    }

    void SetCameraLimits()
    {
        if (map is { Camera: var (fromX, fromY), CameraTo: var (toX, toY) })
        {
            place.minCameraPosition = new Vector2(fromX, fromY) + Landscape.Lift;
            place.maxCameraPosition = new Vector2(toX, toY) + Landscape.Lift;
            return;
        }
        var width = maxX - minX + 1;
        var height = maxRow - minRow + 1;
        var min = new Vector2(minX + FromSide, -(minRow + FromTop));
        var max = new Vector2(width - FromSide + minX, FromBottom - height - minRow);

        // A door's side has one more line of wall, which stays beyond the screen's edge.
        if (HasDoor(Direction.Left))
            min.X++;
        if (HasDoor(Direction.Right))
            max.X--;
        if (HasDoor(Direction.Up))
            min.Y--;
        if (HasDoor(Direction.Down))
            max.Y++;
        // Where the view scrolls, the stage's upper end lies well below the bar, too: often the last fight waits there.
        if (place is Stage && min.Y - max.Y > RowsToScroll)
            min.Y += Headroom;

        var fix = map.CameraFix;
        place.minCameraPosition = min + place.minCameraPositionFix + new Vector2(fix.Left, fix.Top);
        place.maxCameraPosition = max + place.maxCameraPositionFix + new Vector2(fix.Right, fix.Bottom);
    }

    /// <summary>Whether a side has a door, or had one that is walled up now.</summary>
    bool HasDoor(Direction side) =>
        place.doors.Exists(door => door.direction == side) || map.Head.Text("in") == $"{side}";
}
