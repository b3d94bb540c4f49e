using Velmora.Props;
using Velmora.Rides;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Workshop;

/// <summary>Where a piece can be put on a stage that is being built.</summary>
public static class Placement
{
    /// <param name="map">The map without the piece, if the piece stood there before.</param>
    public static bool CanDropObject(MapFile map, WorkshopObject piece, Vector2Int cell)
    {
        if (!map.Contains(cell.x, cell.y) || map.MarkAt(cell.x, cell.y) != MapMark.None)
            return false;
        var standing = StandingAt(map, cell);
        var lying = LyingAt(map, cell);
        var isAbove = piece.IsAboveLayerType();
        if ((isAbove ? standing : lying) is not null)
            return false;
        if (isAbove)
            return lying is null || CanCover(piece, lying);
        return standing is null
            || WorkshopCatalogue.Written.Of(standing)?.category != WorkshopObject.Category.Decoration;
    }

    /// <summary>A decoration would hide what lies below it, and carts need free rails.</summary>
    static bool CanCover(WorkshopObject piece, MapThing lying) =>
        piece.category != WorkshopObject.Category.Decoration
        && (!Rails.IsRail(lying) || RailRules.IsPassed(piece.Thing));

    /// <summary>Returns how many steps of its path a creature can go before something stops it for good.</summary>
    /// <param name="map">The map without the creature.</param>
    public static int ValidSteps(MapFile map, Vector2Int start, IReadOnlyList<Direction> path)
    {
        var cell = start;
        for (var steps = 0; steps < path.Count; steps++)
        {
            cell += path[steps];
            if (IsBlocked(map, cell))
                return steps;
        }
        return path.Count;
    }

    /// <summary>
    /// Returns the map with every path cut off where something blocks it, because the creature would run against that
    /// for ever. Builders often move a creature, or put something in its way, after they have drawn its path.
    /// </summary>
    public static MapFile CutPaths(MapFile map)
    {
        var cut = map;
        foreach (var creature in map.Things.Where(thing => thing.Parameters.Has("path")))
        {
            var words = creature.Parameters;
            var path = MapPath.Read(words.Text("path"));
            var steps = ValidSteps(map, creature.Cell, path);
            if (steps == path.Length)
                continue;
            words = steps == 0 ? words.Without("path") : words.With("path", MapPath.Write(path.AsSpan(..steps)));
            cut = cut.Take(creature).Put(creature with { Parameters = words });
        }
        return cut;
    }

    /// <summary>
    /// Whether a cell is blocked for good. A creature that walks makes room again, so it doesn't count.
    /// </summary>
    static bool IsBlocked(MapFile map, Vector2Int cell) =>
        !map.Contains(cell.x, cell.y)
        || map.MarkAt(cell.x, cell.y) != MapMark.None
        || StandingAt(map, cell) is { } thing && (thing.Kind.Stops & Stops.Feet) != 0 && !thing.Parameters.Has("path");

    /// <summary>Returns what stands on a cell, including the hero at his start.</summary>
    public static MapThing? StandingAt(MapFile map, Vector2Int cell) =>
        map.Things.FirstOrDefault(thing =>
            thing.Cell == cell && (thing.Kind.Layer == Layer.Above || thing.Code == TileCodes.PLAYER)
        );

    public static MapThing? LyingAt(MapFile map, Vector2Int cell) =>
        map.Things.FirstOrDefault(thing => thing.Cell == cell && thing.Kind.Layer == Layer.Floor);
}
