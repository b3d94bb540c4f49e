using Velmora.Props;
using Velmora.Rides;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Workshop;

/// <summary>Where a piece can be put on a stage that is being built.</summary>
public static class Placement
{
    /// <param name="map">Without the piece, if it stood there before.</param>
    public static bool CanDropObject(MapFile map, WorkshopObject piece, Vector2Int cell)
    {
        if (!map.Contains(cell.x, cell.y) || map.MarkAt(cell.x, cell.y) != MapMark.None)
            return false;
        var (standing, lying) = (StandingAt(map, cell), LyingAt(map, cell));
        var isAbove = piece.IsAboveLayerType();
        if ((isAbove ? standing : lying) is not null)
            return false;
        // What only pleases would hide what lies below it, and carts need their rails.
        return isAbove
            ? lying is null
                || piece.category != WorkshopObject.Category.Decoration
                    && (!Rails.IsRail(lying) || RailRules.IsPassed(piece.Thing))
            : standing is null
                || WorkshopCatalogue.Written.Of(standing)?.category != WorkshopObject.Category.Decoration;
    }

    /// <summary>How far a creature gets on a path before something stops it for good.</summary>
    /// <param name="map">Without it.</param>
    public static int ValidSteps(MapFile map, Vector2Int start, IReadOnlyList<Direction> path)
    {
        for (var (steps, cell) = (0, start); steps < path.Count; steps++)
        {
            cell += path[steps];
            if (IsBlocked(map, cell))
                return steps;
        }
        return path.Count;
    }

    /// <summary>Whoever walks himself makes room again.</summary>
    static bool IsBlocked(MapFile map, Vector2Int cell) =>
        !map.Contains(cell.x, cell.y)
        || map.MarkAt(cell.x, cell.y) != MapMark.None
        || StandingAt(map, cell) is { } thing && (thing.Kind.Stops & Stops.Feet) != 0 && !thing.Parameters.Has("path");

    /// <summary>The hero's start counts: there he stands.</summary>
    public static MapThing? StandingAt(MapFile map, Vector2Int cell) =>
        map.Things.FirstOrDefault(thing =>
            thing.Cell == cell && (thing.Kind.Layer == Layer.Above || thing.Code == TileCodes.PLAYER)
        );

    public static MapThing? LyingAt(MapFile map, Vector2Int cell) =>
        map.Things.FirstOrDefault(thing => thing.Cell == cell && thing.Kind.Layer == Layer.Floor);
}
