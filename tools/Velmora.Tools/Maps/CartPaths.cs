using Velmora.Core;
using Velmora.Rides;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>
/// Works out where minecarts take the hero while stones and other carts stand in the way. Cells are indexes into the
/// solver's list.
/// </summary>
/// <param name="stones">The number of stones. In each list of things the stones come first, then the carts.</param>
sealed class CartPaths(MapFile map, (int X, int Row)[] cells, int stones)
{
    const int None = -1;

    readonly Rails rails = new(map);

    /// <summary>Rides the cart, and moves it and the stones that it pushes.</summary>
    /// <returns>The cell on which the hero gets out; null if the cart would never stop.</returns>
    public int? Ride(int[] things, int cart)
    {
        var cell = new Vector2Int(cells[things[cart]].X, cells[things[cart]].Row);
        things[cart] = None;
        var way = WayOut(cell);
        var seen = new HashSet<(Vector2Int, Direction)>();
        while (seen.Add((cell, way)))
        {
            var next = cell + way;
            var stone = Array.IndexOf(things, NumberOf(next));
            var isFree = rails.SidesOf(next).Length > 0 && (NumberOf(next) == None || stone < 0);
            if (!isFree && stone >= 0 && stone < stones && Push(things, stone, next + way))
            {
                seen.Clear();
                isFree = rails.IsEnd(next);
            }
            if (isFree && rails.IsEnd(next))
            {
                things[cart] = NumberOf(cell);
                return things[cart] == None ? null : NumberOf(next);
            }
            if (isFree)
                cell = next;
            else
                way = way.OpositeDirection();
            way = rails.Through(cell, way);
        }
        return null;
    }

    /// <summary>
    /// The direction in which a cart starts. A cart beside a buffer starts away from it; any other still faces as it
    /// was drawn on the map.
    /// </summary>
    Direction WayOut(Vector2Int cell)
    {
        foreach (var side in rails.SidesOf(cell))
            if (rails.IsEnd(cell + side))
                return rails.Through(cell, side.OpositeDirection());
        return map.ThingsAt(cell.x, cell.y)
            .First(thing => thing.Code == TileCodes.MINECART)
            .Parameters.One("face", Direction.Right);
    }

    bool Push(int[] things, int stone, Vector2Int to)
    {
        if (NumberOf(to) is var target && (target == None || things.Contains(target)))
            return false;
        things[stone] = target;
        return true;
    }

    int NumberOf(Vector2Int cell) => Array.IndexOf(cells, (cell.x, cell.y));
}
