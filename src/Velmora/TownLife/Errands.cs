using Velmora.Play;
using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// Whoever taps a house, somebody at home or the arrow that points there is led there: the hero walks up to it as if the player held his direction keys.
/// Any other wish of the player ends it.
/// </summary>
[After(typeof(ScreenKeys))]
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
            && Input is { detectionEnabled: true, FingerHolds.AreFree: true }
            && LocationManager.Instance.currentLocation is { IsHome: true } home
            && ThingMeant(home, place)?.Host is { } host
        )
            Input.Lead(WayTo(host, home));
    }

    /// <summary>An arrow hangs over what it means, or before its upper part.</summary>
    GridThing? ThingMeant(Location home, Vector2 place) =>
        WayMarker.Instance.MeantBy(place) is { } tip
            ? ThingAt(home, tip) ?? ThingAt(home, tip - Vector2.UnitY)
            : ThingAt(home, Game.Canvas.ToWorld(place));

    static IEnumerable<GridThing> ThingsToVisit(Location home) =>
        home.Object.FindAllBelow<GridThing>().Where(thing => thing.Host is not null);

    /// <summary>What is seen there before all else that can be visited.</summary>
    static GridThing? ThingAt(Location home, Vector2 point) =>
        ThingsToVisit(home).Where(thing => OrderAt(thing, point) is not null).MaxBy(thing => OrderAt(thing, point));

    /// <summary>A mat has no picture of its own, but a cell.</summary>
    static int? OrderAt(GridThing thing, Vector2 point) =>
        thing.Object.FindAllBelow<Sprite>().Where(sprite => sprite.Covers(point)).Max(sprite => (int?)sprite.Order)
        ?? (
            Vector2.Abs(point - Landscape.Lift - thing.Object.Position) is { X: <= 0.5f, Y: <= 0.5f }
                ? int.MinValue
                : null
        );

    IEnumerator<Order> WayTo(GridThing host, Location home)
    {
        var way = new WayToHost(host, home);
        var (aim, since) = (Direction.None, Game.Time.Game.Now);
        while (Input.detectionEnabled && LocationManager.Instance.currentLocation == home)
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

    /// <summary>Up to any side of somebody, and past all doors that would lead the hero elsewhere.</summary>
    sealed class WayToHost(GridThing host, Location home)
    {
        readonly List<Vector2Int> path = [];
        readonly List<Vector2Int> doors =
        [
            .. ThingsToVisit(home)
                .Where(thing => thing.OnGrid?.Layer == Layer.Floor)
                .Select(thing => thing.currentPosIndex),
        ];

        /// <summary>Nobody gets over their backs.</summary>
        readonly List<Vector2Int> benches =
        [
            .. home.Object.FindAllBelow<Bench>().SelectMany(bench => bench.CellsAt(bench.currentPosIndex)),
        ];

        public bool LeadsIn(Vector2Int cell) => host.CellsAt(host.currentPosIndex).Contains(cell);

        /// <summary>Straight on as long as that is no longer.</summary>
        public Direction? Next(Vector2Int cell, Direction straight)
        {
            var costs = (float[,])home.Grid.tilesInfoPathFinding.Clone();
            foreach (var closed in doors.Concat(benches))
                costs[closed.x, closed.y] = Location.Impassable;
            foreach (var side in host.CellsAt(host.currentPosIndex))
                costs[side.x, side.y] = Location.PlainCost;
            var goal = host.CellsAt(host.currentPosIndex).MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
            // He waits in the portal's arch: the worlds lie further in.
            if (cell == goal && straight == Direction.None)
                return Direction.Up;
            var finder = new PathFinder(costs);
            finder.Find(cell, goal, path);
            if (path is not [var first, ..])
                return null;
            var (length, ahead) = (path.Count, cell + straight);
            if (
                straight != Direction.None
                && home.Grid.CanMove(ahead)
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
