using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The ground that players paint in the workshop: floor that is only decoration, and barriers that nobody can walk on.
/// </summary>
public static class Brushes
{
    public static bool IsPainted(MapFile map, WorkshopObject.Type brush, Vector2Int cell) =>
        brush == WorkshopObject.Type.FloorDecorative
            ? map.GroundAt(cell.x, cell.y) == StageText.DetailGround
            : map.MarkAt(cell.x, cell.y) == MapMark.Barrier;

    /// <param name="isOn">False removes the paint.</param>
    public static MapFile Paint(MapFile map, WorkshopObject.Type brush, Vector2Int cell, bool isOn) =>
        brush == WorkshopObject.Type.FloorDecorative
            ? map.Paint(isOn ? StageText.DetailGround : "", cell)
            : map.Mark(isOn ? MapMark.Barrier : MapMark.None, cell);

    /// <summary>
    /// Whether the cell can be painted. A barrier, such as a pond, needs a cell on which nothing stands.
    /// </summary>
    public static bool CanPaint(MapFile map, WorkshopObject.Type brush, Vector2Int cell) =>
        brush == WorkshopObject.Type.FloorDecorative
        || (Placement.StandingAt(map, cell) ?? Placement.LyingAt(map, cell)) is null;
}
