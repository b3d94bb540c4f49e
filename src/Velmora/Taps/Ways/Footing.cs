using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>Finds a cell for a hero who is sent to one that is taken, dangerous or out of reach.</summary>
static class Footing
{
    /// <summary>A press within this many cells of the middle of a niche means the niche.</summary>
    const float NicheReach = 0.85f;

    static Player Hero => GameManager.Instance.player;

    /// <summary>
    /// Returns the free cell nearest to a tap that the hero can't reach. Dangerous cells don't count, and lines of fire
    /// only if the tap was exactly on them.
    /// </summary>
    /// <param name="reach">The cells to which the hero can go, the nearest to him first.</param>
    public static Vector2Int FreeNear(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        var nearest = Hero.currentPosIndex;
        var least = float.PositiveInfinity;
        var exposed = here.ExposedCells;
        foreach (var free in reach)
            if (
                Vector2.Distance(free.Centre, cell.Centre) is var distance
                && distance < least
                && (free == Hero.currentPosIndex || here.Grid.AboveFloorIsTotallyEmpty(free))
                && (free == cell || !exposed.Contains(free))
                && !IsPerilous(free, here)
                // A portal would take the hero to another place.
                && here.Grid.FloorAt<TownPortal>(free) is null
            )
            {
                nearest = free;
                least = distance;
            }
        return nearest;
    }

    /// <summary>
    /// Returns the niche beside a line of fire for which a tap was meant; null if there is none. Only a small part of a
    /// niche is visible, so players often tap its edge.
    /// </summary>
    public static Vector2Int? ShelterNear(Vector2 point, Location here, List<Vector2Int> reach)
    {
        var exposed = here.ExposedCells;
        var cell = HitTest.CellAt(point, here);
        if (!exposed.Contains(cell) || here.TrapAt(cell) is not null)
            return null;
        point -= here.Object.Position + Landscape.Lift;
        return Direction
            .Sides.Select(way => cell + way)
            .Where(side => side != Hero.currentPosIndex && reach.Contains(side) && !exposed.Contains(side))
            .Where(side => Vector2.Distance(side.Centre, point) < NicheReach)
            .Cast<Vector2Int?>()
            .FirstOrDefault();
    }

    /// <summary>
    /// Whether the cell has a trap, or lies beside one and under fire, so that there is no way out if both strike.
    /// </summary>
    public static bool IsPerilous(Vector2Int cell, Location here) =>
        !here.IsCalm
        && (
            here.TrapAt(cell) is not null
            || Direction.Sides.Any(way => here.TrapAt(cell + way) is not null) && here.IsAimedAt(cell)
        );

    /// <summary>
    /// Returns the nearest free cell behind spikes, because a player who taps spikes wants the hero to run over them.
    /// </summary>
    public static Vector2Int FreeBehind(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        var hero = Hero.currentPosIndex.Centre;
        var way = cell.Centre - hero;
        return FreeNear(cell, here, reach.FindAll(free => Vector2.Dot(free.Centre - hero, way) > way.LengthSquared()));
    }

    /// <summary>Whether the hero can reach the thing or a cell beside it.</summary>
    public static bool IsWithin(List<Vector2Int> reach, GridThing thing) =>
        thing.MetAt.Any(cell => reach.Exists(reached => reached == cell || reached.IsBeside(cell)));
}
