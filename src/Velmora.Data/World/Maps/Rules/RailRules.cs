using Velmora.Rides;

namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks that every ride ends: rails are lines from buffer to buffer, with nothing on them that a cart can't pass.
/// </summary>
public static class RailRules
{
    static readonly string[] passed =
    [
        TileCodes.PUSHABLE_STONE_PUZZLE,
        TileCodes.SLIDING_STONE_PUZZLE,
        TileCodes.ENEMY,
        TileCodes.DESTRUCTIBLE_PROP,
        TileCodes.MINECART,
        TileCodes.PLAYER,
    ];

    /// <summary>Whether a cart can pass a thing on its rails.</summary>
    public static bool IsPassed(MapThing thing) => passed.Contains(thing.Code);

    public static IEnumerable<Fault> Check(MapFile map)
    {
        var rails = new Rails(map);
        var known = new HashSet<Vector2Int>();
        foreach (var cell in rails.Cells)
        {
            if (Stray(map, rails, cell) is { } fault)
                yield return fault;
            if (known.Contains(cell))
                continue;
            var line = rails.LineThrough(cell);
            known.UnionWith(line);
            if (line.Count == 0 || line.Any(part => Stray(map, rails, part) is not null))
                continue;
            foreach (var wrong in Line(map, rails, line))
                yield return wrong;
        }
        foreach (var cart in Carts(map).Where(cart => rails.SidesOf(cart.Cell).Length == 0))
            yield return new(cart, map, "this cart stands on no rail: add \"+ RA-Rail\".");
    }

    static Fault? Stray(MapFile map, Rails rails, Vector2Int cell)
    {
        var x = cell.x;
        var row = cell.y;
        if (map.ThingsAt(x, row).FirstOrDefault(thing => !Rails.IsRail(thing) && !IsPassed(thing)) is { } other)
            return new(map, $"{other.Template} stands on the rails, and no cart passes it.", x, row);
        if (map.ThingsAt(x, row).Count(Rails.IsRail) > 1)
            return new(map, "two rails lie here: one is enough.", x, row);
        if (rails.SidesOf(cell).Length == 0)
            return new(map, "this rail end joins no rail.", x, row);
        foreach (var side in rails.SidesOf(cell))
            if (!rails.SidesOf(cell + side).Contains(side.OpositeDirection()))
                return new(
                    map,
                    $"this rail leads {side}, where none goes on: end it with RPL-RailEnd, or turn it.",
                    x,
                    row
                );
        if (rails.IsEnd(cell) && map.MarkAt(x, row) == MapMark.Barrier)
            return new(map, "he hops out onto a rail end: give it solid ground.", x, row);
        if (map.MarkAt(x, row) == MapMark.Barrier && rails.SidesOf(cell).Any(side => rails.IsEnd(cell + side)))
            return new(map, "a cart waits beside its rail end: give it solid ground.", x, row);
        return rails.IsEnd(cell) && rails.SidesOf(cell).Length > 1
            ? new Fault(map, "a rail end joins one rail, not several beside it.", x, row)
            : null;
    }

    static IEnumerable<Fault> Line(MapFile map, Rails rails, IReadOnlyList<Vector2Int> line)
    {
        var x = line[0].x;
        var row = line[0].y;
        if (line.Count(rails.IsEnd) < 2)
            yield return new(map, "these rails never end: draw RPL-RailEnd at both ends.", x, row);
        var carts = Carts(map).Where(cart => line.Contains(cart.Cell)).ToList();
        if (carts.Count != 1)
            yield return new(map, $"one cart stands on a line of rails, not {carts.Count}.", x, row);
        foreach (var cart in carts)
        {
            var way = cart.Parameters.One("face", Direction.Right);
            if (!rails.SidesOf(cart.Cell).Contains(way) || rails.IsEnd(cart.Cell + way))
                yield return new(cart, map, $"this cart looks {way}, but its way leads elsewhere: change its face.");
        }
    }

    static IEnumerable<MapThing> Carts(MapFile map) => map.Things.Where(thing => thing.Code == TileCodes.MINECART);
}
