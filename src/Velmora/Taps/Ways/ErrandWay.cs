using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;

namespace Velmora.Taps;

/// <summary>
/// The way to the goal of a tap, past doors that lead elsewhere and around dangers. The next step is found anew in each
/// cell, because enemies and people move.
/// </summary>
/// <param name="host">The thing to which the hero goes, or into which he bumps; null for a spot on the ground.</param>
/// <param name="before">
/// The way on which the hero was when this tap began. It matters to players who tap ahead, because they mean both ways.
/// </param>
/// <param name="sentFrom">Where the hero stood when the player's press began; null if he was on his way.</param>
sealed class ErrandWay(Location here, Vector2Int place, GridThing? host, ErrandWay? before, Vector2Int? sentFrom)
{
    /// <summary>Steps that the hero walks further to stand in front of a thing, and not beside or behind it.</summary>
    const int AsideSteps = 2;
    const int BehindSteps = 4;

    readonly GridThing? host = host;

    /// <summary>The cell of the spot or item to which the hero is sent; null for anything else.</summary>
    readonly Vector2Int? spot = host is null or ItemDrop ? place : null;

    /// <summary>The cell on which the hero was when he was sent.</summary>
    readonly Vector2Int begin = Hero.currentPosIndex;

    /// <summary>
    /// The cell from which the hero pushes a stone or strikes an enemy that stands still. It stays the same however
    /// often the stone or the enemy is tapped until he arrives.
    /// </summary>
    readonly Vector2Int from =
        (before?.spot ?? (before?.host == host ? before?.from : null)) is { } side && side.IsBeside(place)
            ? side
            : Hero.currentPosIndex;

    readonly Blows? blows = host is Enemy foe ? new(foe, before?.host == host ? before.blows : null) : null;
    readonly Route route = new(here, host as Enemy);
    readonly Dash dash = new(here, host as Enemy);
    readonly Patience patience = new(sentFrom);

    /// <summary>The first step of the way, whatever dangers are on it.</summary>
    Direction straightOn = Direction.None;

    /// <summary>The cell to which the hero retreats after he has fetched something from a trap.</summary>
    Vector2Int? refuge;

    /// <summary>
    /// Whether the enemy to which the hero is sent has marked the ground before him on his way. When to strike is the
    /// player's choice then.
    /// </summary>
    bool isWarned;

    /// <summary>
    /// The direction of a turn in the middle of a step that leads to the goal at once; None if there is none.
    /// </summary>
    public Direction ShortCut =>
        spot is { } goal && Hero.isMoving && !LeadsIntoBlow(Hero.currentPosIndex, goal)
            ? Direction.Sides.FirstOrDefault(way => Hero.CellAhead(way) == goal, Direction.None)
            : Direction.None;

    /// <summary>Whether the cell is the spot on the ground to which the hero is sent.</summary>
    public bool EndsAt(Vector2Int cell) => cell == spot;

    public bool EndsBeside(Vector2Int cell) => spot?.IsBeside(cell) == true;

    static Player Hero => GameManager.Instance.player;

    public bool LeadsTo(GridThing thing) => thing == host;

    /// <summary>Whether the hero is in front of the door or portal to which he is sent, or in it already.</summary>
    public bool IsLeaving =>
        host is not (null or Seating)
        && here.ClosedCells.Contains(Goal)
        && (Hero.currentPosIndex == Goal || Hero.currentPosIndex.IsBeside(Goal));

    /// <summary>The enemy that the hero is sent to fight; null if there is none.</summary>
    public Enemy? Foe => host as Enemy;

    /// <summary>The moving enemy that the hero follows; null if there is none.</summary>
    public Enemy? Quarry => Foe is { Walks: true } foe ? foe : null;

    /// <summary>
    /// The sides from which the hero goes to the thing, each with the steps that a better side is worth. If all sides
    /// are equal, there are none.
    /// </summary>
    IEnumerable<(Direction Side, int Steps)> Sides =>
        from.IsBeside(place) && host is PuzzleStone or Enemy { Walks: false } ? [(place.DirectionTo(from), 0)]
        : host is { Front: not Direction.None and var front } ? [(front, 0)]
        : host is Seating { Back: not Direction.None and var back }
            ? Direction.Sides.Where(side => side != back).Select(static side => (side, 0))
        : here.IsCalm && host is Block and not Passerby && HitTest.HidesWhoeverIsBehind(host)
            ?
            [
                (Direction.Down, 0),
                (Direction.Left, AsideSteps),
                (Direction.Right, AsideSteps),
                (Direction.Up, BehindSteps + host.Area.Width),
            ]
        : [];

    Vector2Int[] Goals =>
        refuge is { } safe ? [safe]
        : host is null or Seating ? [place]
        : [.. host.MetAt];

    /// <summary>Whether the hero has the coin or gem for which he was sent.</summary>
    public bool HasCoin => host is ItemDrop { collected: true } and (ItemDropCoin or ItemDropGem);

    /// <summary>
    /// Whether the hero has broken or opened the pot, present or chest to which he was sent, so that he may take its
    /// contents.
    /// </summary>
    public bool HasBroken => host is DestructibleProp { destroyed: true } or TreasureChest { opened: true };

    /// <summary>The cell where the way ends, as far as it can be told now.</summary>
    public Vector2Int Goal => Goals.MinBy(side => Vector2.Distance(side.Centre, Hero.currentPosIndex.Centre));

    /// <summary>Whether a step into the cell is a bump or a blow, because the thing stands there.</summary>
    public bool LeadsInto(Vector2Int cell) =>
        refuge is null && host?.OnGrid?.Stops.HasFlag(Stops.Feet) == true && Goals.Contains(cell);

    /// <summary>
    /// Whether the hero may push the stone to which he is sent. He pushes only in the direction from which he was sent,
    /// and otherwise stops beside the stone, because it can't be pulled back.
    /// </summary>
    public bool MayPush(Direction way) =>
        host is not PuzzleStone || (from.x == place.x || from.y == place.y) && from.DirectionTo(place) == way;

    /// <summary>Whether the enemy is about to strike the cell, and one more blow wouldn't beat it.</summary>
    public bool IsAnswered(Vector2Int cell) => Foe is { dead: false, hp: > 1 } foe && foe.Threatened.Contains(cell);

    /// <summary>
    /// Whether the next step leads into a blow or shot that can be seen coming. The hero waits then, unless his own
    /// cell is as dangerous.
    /// </summary>
    public bool LeadsIntoBlow(Vector2Int cell, Vector2Int ahead) =>
        !here.IsCalm && !dash.IsOn(cell) && !LeadsInto(ahead) && IsStruck(ahead) && !here.MustBeLeft(cell, Foe);

    bool IsStruck(Vector2Int cell) => !route.IsTimed && here.IsTrapped(cell) || here.IsThreatened(cell, Foe);

    /// <summary>Lets the hero wait before a danger, and shows it.</summary>
    /// <param name="next">The step that he doesn't make yet; None if there is none.</param>
    /// <returns>False if he has waited in vain for too long.</returns>
    public bool Wait(Direction next)
    {
        // A mole that has come up is safe, and so is one that has gone down again.
        var isSafe = isWarned && Foe is { } foe && !foe.Threatened.Any();
        patience.Wait(next == Direction.None ? straightOn : next, Goal, isSafe);
        return !patience.IsExhausted;
    }

    /// <summary>Notes that the hero makes another step.</summary>
    public void GoOn() => patience.End();

    /// <summary>
    /// Returns the last step, once the hero has reached his goal: through a door or into a portal; null if there is
    /// none.
    /// </summary>
    Direction? StepAtGoal(Direction straight) =>
        host switch
        {
            null or Seating => null,
            Door door => door.direction,
            // The hero waits in the portal's arch, because the worlds are further in.
            _ => straight == Direction.None ? Direction.Up : null,
        };

    /// <summary>
    /// Returns the next step: None if the hero has to wait, null if he has arrived or can't get there.
    /// </summary>
    /// <param name="straight">The hero's present direction. He keeps it as long as another way is no shorter.</param>
    public Direction? Next(Vector2Int cell, Direction straight)
    {
        if (dash.IsOn(cell))
            return dash.Step(cell);
        blows?.Count();
        if (HasStruck || cell == refuge)
            return null;
        if (host is ItemDrop && cell == place && !here.IsCalm && here.TrapAt(cell) is not null)
            refuge = Footing.FreeNear(cell, here, here.CellsInReach);
        var goals = Goals;
        var goal = goals.MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
        if (cell == goal)
            return StepAtGoal(straight);

        if (Foe is { StrikesAllAround: true } foe)
        {
            var mustLeave = foe.isHidden && foe.IsAboutToStrike(cell);
            isWarned |= mustLeave || cell != begin && IsAtEdgeOfStrike(foe, cell);
            if (mustLeave)
                return route.Step(cell, Route.Target.Spot(ShelterFrom(foe, cell)), straight);
        }
        if (isWarned && !Errands.Instance.IsHeld && !here.HitsCostTime)
        {
            patience.Stop(isLong: true);
            return Direction.None;
        }

        if (IsWantedAtOnce(goal, cell))
        {
            route.IsTimed = false;
            return cell.DirectionTo(goal);
        }

        var target = new Route.Target(goal, goals, refuge is null ? Sides : []);
        if (!here.IsCalm)
        {
            var path = route.Find(cell, target);
            straightOn = path is [var first, ..] ? cell.DirectionTo(first) : Direction.None;
            if (path is [.., var met] && LeadsInto(met))
                path.RemoveAt(path.Count - 1);
            if (dash.Edge(cell, path) is { } edge)
            {
                if (cell == edge)
                    return dash.Start(cell, path, patience);
                target = Route.Target.Spot(edge);
            }
        }
        return route.Step(cell, target, straight);
    }

    /// <summary>Whether the hero has beaten the enemy, or has struck it as often as he was told.</summary>
    bool HasStruck => Foe is { dead: true } || blows is { AreStruck: true } && !Errands.Instance.IsHeld;

    /// <summary>
    /// Whether the hero takes no detour to the cell beside him: in a fight, a player who taps it wants him there at
    /// once.
    /// </summary>
    bool IsWantedAtOnce(Vector2Int goal, Vector2Int cell) =>
        !here.IsCalm
        && goal.IsBeside(cell)
        && (host is Enemy || host is null && begin == cell && here.Grid.AboveFloorIsEmpty(goal));

    /// <summary>Whether the enemy is about to strike a cell beside this one, but not this one.</summary>
    static bool IsAtEdgeOfStrike(Enemy foe, Vector2Int cell) =>
        !foe.IsAboutToStrike(cell) && Direction.Sides.Any(side => foe.IsAboutToStrike(cell + side));

    /// <summary>Returns the nearest cell that the enemy isn't about to strike.</summary>
    Vector2Int ShelterFrom(Enemy foe, Vector2Int cell) =>
        Footing.FreeNear(cell, here, here.CellsInReach.FindAll(free => !here.IsThreatened(free, foe)));
}
