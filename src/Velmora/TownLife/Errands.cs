using Velmora.Arranging;
using Velmora.Play;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// Where nothing threatens him, a tap leads: to a house, a gate, somebody, the arrow that points there, or any spot on the
/// ground. The hero walks there as if the player held his direction keys. Any other wish of the player ends it. In a fight
/// each tap is one step that way, or one blow at whoever stands there.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>A longer press is a hand on the stick.</summary>
    const float LongestTap = 0.4f;

    /// <summary>Somebody stands in his way, and stays there.</summary>
    const float Patience = 1;

    /// <summary>A hasty press may still have been for the talk or the screen that has just closed.</summary>
    const float Calm = 0.5f;

    double pressed;
    double busy;

    static InputManager Input => InputManager.Instance;
    static Player Hero => GameManager.Instance.player;

    public void Update()
    {
        if (!Input.detectionEnabled)
            busy = Game.Time.Real.Now;
        if (Game.Canvas.FreeTouches is not [var touch])
            return;
        if (touch.Phase == TouchPhase.Began)
            pressed = Game.Time.Real.Now;
        var place = Game.Canvas.FromPixels(touch.Position);
        if (
            Input.IsTap(touch)
            && Game.Time.Real.Now - pressed <= LongestTap
            && pressed - busy >= Calm
            && Input is { detectionEnabled: true, FingerHolds.AreFree: true, direction: Direction.None }
            && LocationManager.Instance.currentLocation is { } here
        )
            if (here is { IsCalm: true, LeavesTime: true })
                GoTo(place, here);
            else
                StepTowards(place, here);
    }

    void GoTo(Vector2 place, Location here)
    {
        if (ThingMeant(here, place)?.Host is { } host)
            Input.Lead(Walk(new Way(here, [.. host.CellsAt(host.currentPosIndex)], host), here));
        else if (CellAt(here, Game.Canvas.ToWorld(place)) is var cell && here.Grid.AboveFloorIsTotallyEmpty(cell))
        {
            GameManager.Instance.playerTargetPos.Show(cell);
            Input.Lead(Walk(new Way(here, [cell]), here));
        }
    }

    void StepTowards(Vector2 place, Location here)
    {
        var (cell, goal) = (Hero.currentPosIndex, CellAt(here, Game.Canvas.ToWorld(place)));
        if (ThingMeant(here, place)?.Host is { } host)
            goal = host.CellsAt(host.currentPosIndex).MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
        if (goal == cell || !here.Grid.CanMove(goal))
            return;
        var way = goal.Centre - cell.Centre;
        var straight = (Math.Abs(way.X) >= Math.Abs(way.Y) ? way with { Y = 0 } : way with { X = 0 }).ToDirection();
        Input.Lead(Step(new Way(here, [goal]).Next(cell, straight) ?? straight));
    }

    static IEnumerator<Order> Step(Direction towards)
    {
        yield return new Order(Began: true, Ended: false, IsHeld: true, towards);
        yield return Order.Stop;
    }

    static Vector2Int CellAt(Location here, Vector2 point) =>
        Lookout.CellAt(point - here.Object.Position - Landscape.Lift);

    /// <summary>An arrow hangs over what it means, or before its upper part.</summary>
    GridThing? ThingMeant(Location here, Vector2 place) =>
        WayMarker.Instance.MeantBy(place) is { } tip
            ? ThingAt(here, tip) ?? ThingAt(here, tip - Vector2.UnitY)
            : ThingAt(here, Game.Canvas.ToWorld(place));

    static IEnumerable<GridThing> ThingsToVisit(Location here) =>
        here.Object.FindAllBelow<GridThing>().Where(thing => thing.Host is not null);

    /// <summary>What is seen there before all else that can be visited.</summary>
    static GridThing? ThingAt(Location here, Vector2 point)
    {
        var cell = CellAt(here, point);
        return ThingsToVisit(here).Where(thing => Order(thing) is not null).MaxBy(Order);

        // A mat has no picture of its own, but a cell.
        int? Order(GridThing thing) =>
            thing.Object.FindAllBelow<Sprite>().Where(sprite => sprite.Covers(point)).Max(sprite => (int?)sprite.Order)
            ?? (thing.CellsAt(thing.currentPosIndex).Contains(cell) ? int.MinValue : null);
    }

    IEnumerator<Order> Walk(Way way, Location here)
    {
        var (aim, since) = (Direction.None, Game.Time.Game.Now);
        while (Input.detectionEnabled && LocationManager.Instance.currentLocation == here)
        {
            var next = aim;
            if (Hero.isMoving)
                since = Game.Time.Game.Now;
            else if (
                way.Next(Hero.currentPosIndex, aim) is { } step
                && !(Hero.hittingObject && way.LeadsIn(Hero.currentPosIndex + step))
                && Game.Time.Game.Now - since <= Patience
            )
                next = step;
            else
                break;
            yield return new Order(Began: next != aim, Ended: false, IsHeld: true, next);
            aim = next;
        }
        yield return Order.Stop;
    }

    /// <summary>Past all doors that would lead the hero elsewhere.</summary>
    /// <param name="goals">The nearest of them.</param>
    /// <param name="host">He goes up to it, or in.</param>
    sealed class Way(Location here, Vector2Int[] goals, GridThing? host = null)
    {
        readonly List<Vector2Int> path = [];
        readonly List<Vector2Int> doors =
        [
            .. ThingsToVisit(here)
                .Where(thing => thing.OnGrid?.Layer == Layer.Floor)
                .Select(thing => thing.currentPosIndex),
        ];

        /// <summary>Nobody gets over their backs.</summary>
        readonly List<Vector2Int> benches =
        [
            .. here.Object.FindAllBelow<Bench>().SelectMany(bench => bench.CellsAt(bench.currentPosIndex)),
        ];

        public bool LeadsIn(Vector2Int cell) => host is not null && goals.Contains(cell);

        /// <summary>Straight on as long as that is no longer.</summary>
        public Direction? Next(Vector2Int cell, Direction straight)
        {
            var goal = goals.MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
            if (cell == goal)
                return host switch
                {
                    null => null,
                    Door door => door.direction,
                    // He waits in the portal's arch: the worlds lie further in.
                    _ => straight == Direction.None ? Direction.Up : null,
                };
            var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
            foreach (var closed in doors.Concat(benches))
                costs[closed.x, closed.y] = Location.Impassable;
            foreach (var side in goals)
                costs[side.x, side.y] = Location.PlainCost;
            var finder = new PathFinder(costs);
            finder.Find(cell, goal, path);
            if (path is not [var first, ..])
                return null;
            var (length, ahead) = (path.Count, cell + straight);
            if (
                straight != Direction.None
                && here.Grid.CanMove(ahead)
                && costs[ahead.x, ahead.y] != Location.Impassable
            )
            {
                finder.Find(ahead, goal, path);
                if (path.Count == length - 1)
                    return straight;
            }
            return (first.Centre - cell.Centre).ToDirection();
        }
    }
}
