using Velmora.Arranging;
using Velmora.Enemies;
using Velmora.Play;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// A tap leads: to a house, a gate, somebody, the arrow that points there, or any spot on the ground. The hero walks there as
/// if the player held his direction keys. Any other wish of the player ends it. In a fight he gives way to each blow that he
/// sees coming, and stops before spikes: the next tap says when to run. A tap on somebody who can be fought is one blow.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>A longer press is a hand on the stick.</summary>
    const float LongestTap = 0.4f;

    /// <summary>Something is in his way, and stays there.</summary>
    const float Patience = 1.5f;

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
            GoTo(place, here);
    }

    void GoTo(Vector2 place, Location here)
    {
        var host = ThingMeant(here, place)?.Host;
        if ((host?.currentPosIndex ?? FreeNear(CellAt(here, Game.Canvas.ToWorld(place)), here)) is not { } goal)
            return;
        // The way goes on behind it.
        host ??= here.doors.Find(door => goal == door.currentPosIndex || goal == door.currentPosIndex + door.direction);
        if (host is Enemy { dead: true })
            return;
        if (host is null)
            GameManager.Instance.playerTargetPos.Show(goal);
        Input.Lead(Walk(new Way(here, goal, host), here));
    }

    /// <summary>Whoever taps what lies beside the way, or beyond the place, is led as near as he can go.</summary>
    static Vector2Int? FreeNear(Vector2Int cell, Location here)
    {
        var (nearest, least) = ((Vector2Int?)null, float.PositiveInfinity);
        for (var x = 0; x < here.Grid.Width; x++)
        for (var y = 0; y < here.Grid.Height; y++)
            if (
                new Vector2Int(x, y) is var free
                && Vector2.Distance(free.Centre, cell.Centre) is var distance
                && distance < least
                && here.Grid.AboveFloorIsTotallyEmpty(free)
            )
                (nearest, least) = (free, distance);
        return nearest;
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
        var (aim, hasSetOut, since) = (Direction.None, false, Game.Time.Game.Now);
        Vector2Int? seen = null;
        while (Input.detectionEnabled && LocationManager.Instance.currentLocation == here)
        {
            var cell = Hero.currentPosIndex;
            if (Hero.isMoving)
                since = Game.Time.Game.Now;
            // Whoever rides makes no pause between two cells, so he looks ahead as soon as he enters the next.
            if (Hero.isMoving && cell == seen)
            {
                yield return new Order(Began: false, Ended: false, IsHeld: aim != Direction.None, Way: null);
                continue;
            }
            seen = cell;
            if (way.Next(cell, aim) is not { } next || Game.Time.Game.Now - since > Patience)
                break;
            var ahead = cell + next;
            if (hasSetOut && way.LeadsOntoTraps(cell, ahead))
                break;
            var (isBlow, isStruck) = (way.LeadsInto(ahead), way.LeadsIntoBlow(cell, ahead));
            if (isStruck || Hero.isMoving && (isBlow || next != aim))
            {
                since = Game.Time.Game.Now;
                aim = Direction.None;
                yield return Order.Stop;
                continue;
            }
            yield return new Order(Began: next != aim, Ended: false, IsHeld: true, next);
            (aim, hasSetOut) = (next, true);
            if (isBlow)
                break;
        }
        yield return Order.Stop;
    }

    /// <summary>Past all doors that would lead the hero elsewhere, and round what lies in the floor and bites.</summary>
    /// <param name="host">He goes up to it, or in; it may walk meanwhile.</param>
    sealed class Way(Location here, Vector2Int place, GridThing? host)
    {
        const float DangerCost = 20;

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

        Vector2Int[] Goals => host is null ? [place] : [.. host.CellsAt(host.currentPosIndex)];

        public bool EndsAt(Vector2Int cell) => Goals.Contains(cell);

        /// <summary>It stands there, and feels it: once is enough.</summary>
        public bool LeadsInto(Vector2Int cell) => host?.OnGrid?.Stops.HasFlag(Stops.Feet) == true && EndsAt(cell);

        /// <summary>He knows best when to run.</summary>
        public bool LeadsOntoTraps(Vector2Int cell, Vector2Int ahead) =>
            !here.IsCalm && HasTrap(ahead) && !HasTrap(cell) && !EndsAt(ahead);

        /// <summary>Everybody sees it coming, and waits until it is over.</summary>
        public bool LeadsIntoBlow(Vector2Int cell, Vector2Int ahead) =>
            !here.IsCalm && !LeadsInto(ahead) && IsStruck(ahead) && !IsStruck(cell);

        bool IsStruck(Vector2Int cell) =>
            here.Object.FindAllBelow<IDanger>().Exists(danger => danger.Threatened.Contains(cell));

        /// <summary>Where somebody stands, where it hurts, and where it soon will: out of there the shortest way is the best.</summary>
        IEnumerable<Vector2Int> Dangers() =>
            here
                .Object.FindAllBelow<IDanger>()
                .SelectMany(danger =>
                    danger is FloorTrap or Enemy { dead: false }
                        ? danger.Threatened.Append(((GridThing)danger).currentPosIndex)
                        : danger.Threatened
                );

        bool HasTrap(Vector2Int cell) => here.Grid.GetFloorTransform(cell)?.Get<GridThing>() is FloorTrap;

        /// <summary>Straight on as long as that is no longer.</summary>
        public Direction? Next(Vector2Int cell, Direction straight)
        {
            if (host is Enemy { dead: true })
                return null;
            path.Clear();
            var goals = Goals;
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
            if (!here.IsCalm)
                foreach (var bad in Dangers())
                    if (here.Grid.CanMove(bad) && costs[bad.x, bad.y] != Location.Impassable)
                        costs[bad.x, bad.y] = DangerCost;
            var finder = new PathFinder(costs);
            if (host is { Front: not Direction.None and var front } && cell != goal + front)
                finder.Find(cell, goal + front, path);
            if (path.Count > 0)
                goal = path[^1];
            else
            {
                foreach (var side in goals)
                    costs[side.x, side.y] = Location.PlainCost;
                finder.Find(cell, goal, path);
            }
            if (path is not [var first, ..])
                return null;
            var (length, ahead) = (path.Count, cell + straight);
            if (
                straight != Direction.None
                && here.Grid.CanMove(ahead)
                && costs[ahead.x, ahead.y] != Location.Impassable
                && costs[ahead.x, ahead.y] <= costs[first.x, first.y]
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
