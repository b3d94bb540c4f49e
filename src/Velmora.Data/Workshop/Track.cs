using Velmora.Rides;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Workshop;

/// <summary>
/// The track of a stage's only cart. The builder draws it as steps from the cart's cell. The map stores it as rails,
/// from a buffer behind the cart to one at the end of the ride.
/// </summary>
public static class Track
{
    /// <summary>The least number of steps, because a cart right before a buffer goes nowhere.</summary>
    public const int FewestSteps = 2;

    public static MapThing? CartOf(MapFile map) => map.Things.FirstOrDefault(thing => thing.Code == TileCodes.MINECART);

    /// <summary>Returns the path on which the rails lead a cart; empty if it has no rails.</summary>
    public static List<Direction> PathOf(MapFile map, MapThing cart)
    {
        var path = new List<Direction>();
        var last = cart.Cell;
        foreach (var cell in new Rails(map).Follow(cart.Cell, cart.Parameters.One("face", Direction.Right)))
        {
            path.Add(new Vector2Int(cell.x - last.x, last.y - cell.y).ToDirection());
            last = cell;
        }
        return path;
    }

    /// <summary>Returns the cart and its rails as things on the map.</summary>
    public static IEnumerable<MapThing> Lay(WorkshopObject cart, Vector2Int start, IReadOnlyList<Direction> path)
    {
        yield return cart.At(start, path.FirstOrDefault(Direction.Right));
        if (path.Count == 0)
            yield break;
        yield return Rail("RPL-RailEnd", start - path[0]);
        var cell = start;
        var last = path[0];
        foreach (var way in path)
        {
            yield return way == last
                ? Rail("RA-Rail", cell)
                : Rail("RT-RailTurn", cell, $"arms={ArmsOf(last.OpositeDirection(), way)}");
            cell += way;
            last = way;
        }
        yield return Rail("RPL-RailEnd", cell);
    }

    /// <summary>Whether a track can be continued in a direction.</summary>
    /// <param name="map">The map without the track.</param>
    public static bool CanGoOn(MapFile map, Vector2Int start, IReadOnlyList<Direction> path, Direction way)
    {
        if (path.Count == 0)
            return IsFree(map, start - way) && IsFree(map, start + way);
        var cells = CellsOf(start, path).ToList();
        var next = cells[^1] + way;
        return !cells.Contains(next) && IsFree(map, next);
    }

    /// <summary>Returns as much of a path as has room on the map.</summary>
    /// <inheritdoc cref="CanGoOn"/>
    public static List<Direction> Fit(MapFile map, Vector2Int start, IEnumerable<Direction> path)
    {
        var fitting = new List<Direction>();
        foreach (var way in path)
        {
            if (!CanGoOn(map, start, fitting, way))
                break;
            fitting.Add(way);
        }
        return fitting;
    }

    /// <summary>
    /// Returns the same stage in another size. A track that is cut off ends before the new wall; if too few steps are
    /// left, the cart and its rails are removed.
    /// </summary>
    /// <inheritdoc cref="MapFile.Resize"/>
    public static MapFile Resize(MapFile map, int width, int height)
    {
        if (CartOf(map) is not { } cart)
            return map.Resize(width, height);
        var path = PathOf(map, cart);
        var rest = map.Take(map.Things.Where(Rails.IsRail).Append(cart)).Resize(width, height);
        var piece = WorkshopCatalogue.Written.Of(cart)!;
        return
            Placement.CanDropObject(rest, piece, cart.Cell)
            && Fit(rest, cart.Cell, path) is { Count: >= FewestSteps } way
            ? rest.Put(Lay(piece, cart.Cell, way))
            : rest;
    }

    /// <summary>Returns the cells of a track, from the buffer behind the cart to the one at its end.</summary>
    static IEnumerable<Vector2Int> CellsOf(Vector2Int start, IReadOnlyList<Direction> path)
    {
        yield return start - path[0];
        yield return start;
        foreach (var way in path)
            yield return start += way;
    }

    static bool IsFree(MapFile map, Vector2Int cell) =>
        map.Contains(cell.x, cell.y)
        && map.MarkAt(cell.x, cell.y) == MapMark.None
        && map.ThingsAt(cell.x, cell.y).All(RailRules.IsPassed);

    static MapThing Rail(string template, Vector2Int cell, string words = "") =>
        new MapThing(template, Parameters.Parse(words), cell.x, cell.y).Known(MapVocabulary.ForPlayers);

    /// <summary>Writes the two sides that a curve joins, left or right first.</summary>
    static string ArmsOf(Direction one, Direction other) =>
        one.IsHorizontal() ? MapPath.Write(one, other) : MapPath.Write(other, one);
}
