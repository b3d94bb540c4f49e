using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>Where the hero can stand who is sent to a cell that is taken, perilous or out of his reach.</summary>
static class Footing
{
    /// <summary>In cells: a press so near to the middle of a niche means the niche.</summary>
    const float NicheReach = 0.85f;

    static Player Hero => GameManager.Instance.player;

    /// <summary>
    /// Returns the free cell nearest to a tap that no way leads to. Perilous cells don't count, nor do lines of fire unless
    /// the tap was right on them.
    /// </summary>
    /// <param name="reach">The cells to which the hero can go, the nearest to him first.</param>
    public static Vector2Int FreeNear(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        var (nearest, least) = (Hero.currentPosIndex, float.PositiveInfinity);
        var exposed = here.ExposedCells;
        foreach (var free in reach)
            if (
                Vector2.Distance(free.Centre, cell.Centre) is var distance
                && distance < least
                && (free == Hero.currentPosIndex || here.Grid.AboveFloorIsTotallyEmpty(free))
                && (free == cell || !exposed.Contains(free))
                && !IsPerilous(free, here)
                // A portal would lead him away.
                && here.Grid.FloorAt<TownPortal>(free) is null
            )
                (nearest, least) = (free, distance);
        return nearest;
    }

    /// <summary>Of a niche one sees little: whoever taps its edge doesn't mean the line of fire before it.</summary>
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

    /// <summary>A trap, or a cell beside one at which somebody shoots: there is no way out when both strike.</summary>
    public static bool IsPerilous(Vector2Int cell, Location here) =>
        !here.IsCalm
        && (
            here.TrapAt(cell) is not null
            || Direction.Sides.Any(way => here.TrapAt(cell + way) is not null) && here.IsAimedAt(cell)
        );

    /// <summary>The nearest free cell behind spikes: whoever taps them wants the hero to run over them.</summary>
    public static Vector2Int FreeBehind(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        var hero = Hero.currentPosIndex.Centre;
        var way = cell.Centre - hero;
        return FreeNear(cell, here, reach.FindAll(free => Vector2.Dot(free.Centre - hero, way) > way.LengthSquared()));
    }

    /// <summary>The hero can go up to the thing.</summary>
    public static bool IsWithin(List<Vector2Int> reach, GridThing thing) =>
        thing.MetAt.Any(cell => reach.Exists(reached => reached == cell || reached.IsBeside(cell)));
}
