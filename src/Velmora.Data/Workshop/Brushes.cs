using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>What builders paint: ground that only pleases, and ground that stops feet.</summary>
public static class Brushes
{
    public static bool IsPainted(MapFile map, WorkshopObject.Type brush, Vector2Int cell) =>
        brush == WorkshopObject.Type.FloorDecorative
            ? map.GroundAt(cell.x, cell.y) == StageText.DetailGround
            : map.MarkAt(cell.x, cell.y) == MapMark.Barrier;

    /// <param name="isOn">Else it is wiped away.</param>
    public static MapFile Paint(MapFile map, WorkshopObject.Type brush, Vector2Int cell, bool isOn) =>
        brush == WorkshopObject.Type.FloorDecorative
            ? map.Paint(isOn ? StageText.DetailGround : "", cell)
            : map.Mark(isOn ? MapMark.Barrier : MapMark.None, cell);

    /// <summary>Nobody could stand in a pond.</summary>
    public static bool CanPaint(MapFile map, WorkshopObject.Type brush, Vector2Int cell) =>
        brush == WorkshopObject.Type.FloorDecorative
        || (Placement.StandingAt(map, cell) ?? Placement.LyingAt(map, cell)) is null;
}
