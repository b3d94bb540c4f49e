using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Rides;

/// <summary>
/// The rails of a map, and the sides that each of them joins. Only curves and carts give a direction; all other rails
/// go straight on from there.
/// </summary>
public sealed class Rails
{
    static readonly Direction[] lying = [Direction.Left, Direction.Right];
    static readonly Direction[] upright = [Direction.Up, Direction.Down];
    static readonly Direction[] all = [.. lying, .. upright];

    readonly Dictionary<Vector2Int, string> codes = [];
    readonly Dictionary<Vector2Int, Direction[]> sides = [];

    public Rails(MapFile map)
    {
        foreach (var thing in map.Things)
            if (IsRail(thing))
                codes[thing.Cell] = thing.Code;
        if (map.HasFreeRails)
        {
            foreach (var cell in codes.Keys)
                sides[cell] = [.. Neighbours(cell)];
            return;
        }
        // Each step leaves alone what an earlier one has laid, so the surest comes first.
        LayFromCurves(map);
        LayFromCarts(map);
        LayTheRest();
        JoinEnds();
    }

    void LayFromCurves(MapFile map)
    {
        foreach (var turn in map.Things.Where(thing => thing.Code == TileCodes.RAIL_TURN))
        {
            sides[turn.Cell] = [.. MapPath.Read(turn.Parameters.Text("arms", "LD")).Order()];
            foreach (var arm in sides[turn.Cell])
                GoOn(turn.Cell + arm, arm);
        }
    }

    void LayFromCarts(MapFile map)
    {
        foreach (var cart in map.Things.Where(thing => thing.Code == TileCodes.MINECART))
        {
            var way = cart.Parameters.One("face", Direction.Right);
            GoOn(cart.Cell + way, way);
            GoOn(cart.Cell, way.OpositeDirection());
        }
    }

    /// <summary>
    /// Lays straight lines without a curve or a cart. Any neighbour shows how such a line runs, because nothing but the
    /// line itself is beside it.
    /// </summary>
    void LayTheRest()
    {
        foreach (var cell in codes.Keys)
            GoOn(cell, Neighbours(cell).FirstOrDefault(Direction.Left));
    }

    /// <summary>Joins the ends of rails to the rails that lead to them.</summary>
    void JoinEnds()
    {
        foreach (var (end, _) in codes.Where(rail => rail.Value == TileCodes.RAIL_PLATFORM))
            sides[end] = [.. all.Where(side => SidesOf(end + side).Contains(side.OpositeDirection()))];
    }

    public static bool IsRail(MapThing thing) =>
        thing.Code is TileCodes.RAIL or TileCodes.RAIL_TURN or TileCodes.RAIL_PLATFORM;

    public IEnumerable<Vector2Int> Cells => codes.Keys;

    /// <summary>Returns the sides that a rail joins: two, one at an end, none where there is no rail.</summary>
    public Direction[] SidesOf(Vector2Int cell) => sides.GetValueOrDefault(cell, []);

    public bool IsEnd(Vector2Int cell) => codes.GetValueOrDefault(cell) == TileCodes.RAIL_PLATFORM;

    /// <summary>
    /// Returns the direction in which a cart leaves a cell that it has entered in the given direction.
    /// </summary>
    public Direction Through(Vector2Int cell, Direction way) =>
        SidesOf(cell).FirstOrDefault(side => side != way.OpositeDirection(), way.OpositeDirection());

    /// <summary>
    /// Returns the cells of the rails from a cell on, in a direction. The last one is the end of the rails.
    /// </summary>
    public IEnumerable<Vector2Int> Follow(Vector2Int cell, Direction way)
    {
        var first = cell;
        while (SidesOf(cell).Contains(way) && SidesOf(cell + way).Contains(way.OpositeDirection()))
        {
            cell += way;
            yield return cell;
            if (IsEnd(cell) || cell == first)
                break;
            way = Through(cell, way);
        }
    }

    /// <summary>Returns the whole line of rails to which a cell belongs.</summary>
    public IReadOnlyList<Vector2Int> LineThrough(Vector2Int cell) =>
        SidesOf(cell) is [var back, .. var others]
            ? [.. Follow(cell, back).Reverse(), cell, .. others.SelectMany(way => Follow(cell, way))]
            : [];

    /// <summary>The sides on which a rail has other rails, joined to it or not.</summary>
    IEnumerable<Direction> Neighbours(Vector2Int cell) => all.Where(side => codes.ContainsKey(cell + side));

    /// <summary>Lays straight rails from a cell on, as far as there are any that don't lie yet.</summary>
    void GoOn(Vector2Int cell, Direction way)
    {
        for (; codes.GetValueOrDefault(cell) == TileCodes.RAIL && !sides.ContainsKey(cell); cell += way)
            sides[cell] = way.IsHorizontal() ? lying : upright;
    }
}
