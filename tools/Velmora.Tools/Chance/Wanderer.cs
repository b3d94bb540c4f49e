using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// Leads the hero by keys to one random thing of the present place after another. Doors, people and traps are things,
/// too.
/// </summary>
sealed class Wanderer(GameRandom chance)
{
    readonly List<Vector2Int> path = [];
    Vector2Int? goal;

    static Player Hero => GameManager.Instance.player;

    /// <summary>Returns the key for the next step; null between two places.</summary>
    public Key? NextKey()
    {
        if (LocationManager.Instance.currentLocation is not { } place)
            return null;
        if (
            goal is not { } target
            || target == Hero.currentPosIndex
            || !place.Grid.CanMove(target)
            || chance.Percent(3)
        )
        {
            var things = place.Object.FindAllBelow<GridThing>();
            if (chance.Percent(40) && things.FindAll(IsWayOut) is { Count: > 0 } exits)
                things = exits;
            goal = target = things.Count > 0 ? chance.Pick(things).currentPosIndex : default;
        }
        return FirstStep(place.Grid, target);
    }

    static bool IsWayOut(GridThing thing) => thing is Door or RedPortal or BuildingEntrance or BuildingExit or Npc;

    /// <summary>
    /// The key for the first step to the target, or to a cell beside it, because most things can't be walked over.
    /// </summary>
    Key FirstStep(TileGrid grid, Vector2Int target)
    {
        var here = Hero.currentPosIndex;
        if (grid.CanMove(here) && grid.CanMove(target))
            foreach (var (key, side) in ArrowKeys.All.Prepend((Key.None, Direction.None)))
            {
                var beside = target + side.OpositeDirection();
                if (key != Key.None && beside == here)
                    return key;
                if (grid.CanMove(beside))
                    grid.FindPath(here, beside, path);
                if (path.Count > 0)
                    return ArrowKeys.All.First(step => here + step.Way == path[0]).Key;
            }
        goal = null;
        return chance.Pick(ArrowKeys.All).Key;
    }
}
