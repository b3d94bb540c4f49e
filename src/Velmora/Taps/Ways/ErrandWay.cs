using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;

namespace Velmora.Taps;

/// <summary>
/// The way to where a tap sends the hero: past all doors that would lead elsewhere, and round whatever bites. The next step is
/// looked for anew in each cell, for everybody may walk about.
/// </summary>
/// <param name="host">The thing that he goes up to, or into; null for a spot on the ground.</param>
/// <param name="before">The way that he was on when this tap began: whoever taps ahead means both.</param>
sealed class ErrandWay(Location here, Vector2Int place, GridThing? host, ErrandWay? before)
{
    /// <summary>
    /// In steps: so much further the hero goes to look at a thing from before it, and not from beside or behind it.
    /// </summary>
    const int AsideSteps = 2;
    const int BehindSteps = 4;

    /// <summary>The cell where he will strike an enemy that is too quick for him.</summary>
    Vector2Int? lane;

    /// <summary>
    /// The cell to which he withdraws when he has fetched something from a trap, or when his enemy has dived into its hole.
    /// </summary>
    Vector2Int? refuge;

    readonly bool wasOpen = host is Enemy { isHidden: false };

    readonly Dash dash = new(here);
    readonly MoleHunt? hunt = host is EnemyMole mole ? new(mole, here) : null;

    /// <summary>
    /// The cell from which he pushes a stone, or strikes an enemy that stands still: the one to which he was sent before,
    /// however often the stone or the enemy is tapped until he arrives.
    /// </summary>
    readonly Vector2Int from =
        (before?.spot ?? (before?.host == host ? before?.from : null)) is { } side && side.IsBeside(place)
            ? side
            : Hero.currentPosIndex;

    readonly Route route = new(here, place, host as Enemy);
    readonly Blows? blows = host is Enemy foe ? new(foe, before?.host == host ? before.blows : null) : null;

    readonly Vector2Int begin = Hero.currentPosIndex;

    readonly Vector2Int? spot = host is null or ItemDrop ? place : null;
    readonly GridThing? host = host;

    /// <summary>A turn in the middle of a step that leads to the spot at once. Else None.</summary>
    public Direction ShortCut =>
        spot is { } goal && Hero.isMoving && !LeadsIntoBlow(Hero.currentPosIndex, goal)
            ? Direction.Sides.FirstOrDefault(way => Hero.CellAhead(way) == goal, Direction.None)
            : Direction.None;

    /// <summary>The way that he would run from the edge on which he stands, if the player said so.</summary>
    public Direction Offered => dash.Offered;

    /// <summary>The player has told him to run, but he would have come to harm.</summary>
    public bool IsTooEarly => dash.IsTooEarly;

    /// <summary>The cell is the spot to which he is sent, and nobody stands there.</summary>
    public bool EndsAt(Vector2Int cell) => cell == spot;

    public bool EndsBeside(Vector2Int cell) => spot?.IsBeside(cell) == true;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    public bool LeadsTo(GridThing thing) => thing == host;

    /// <summary>The enemy that he is sent to fight.</summary>
    public Enemy? Foe => host as Enemy;

    /// <summary>The enemy that he follows, or for which he lies in wait.</summary>
    public Enemy? Quarry => Foe is { Walks: true } foe ? foe : null;

    /// <summary>
    /// The sides from which he goes up to the thing, each with the steps that a better one is worth; empty if each is right.
    /// </summary>
    IEnumerable<(Direction Side, int Steps)> Sides =>
        from.IsBeside(place) && host is PuzzleStone or Enemy { Walks: false }
            ? [((from.Centre - place.Centre).ToDirection(), 0)]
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

    /// <summary>The coin for which he was sent is his.</summary>
    public bool HasCoin => host is ItemDrop { collected: true } and (ItemDropCoin or ItemDropGem);

    /// <summary>The enemy that he was sent to fight is beaten.</summary>
    public bool HasWon => Foe is { dead: true };

    /// <summary>The pot or present that he was sent to break has broken: he may see to what was in it.</summary>
    public bool HasBroken => host is DestructibleProp { destroyed: true };

    /// <summary>The cell where the way ends, as it looks now.</summary>
    public Vector2Int Goal =>
        lane
        ?? (
            host is EnemyMole ? place : Goals.MinBy(side => Vector2.Distance(side.Centre, Hero.currentPosIndex.Centre))
        );

    /// <summary>The next step is a bump or a blow: the thing stands there.</summary>
    public bool LeadsInto(Vector2Int cell) =>
        refuge is null && host?.OnGrid?.Stops.HasFlag(Stops.Feet) == true && Goals.Contains(cell);

    /// <summary>Whoever comes round a corner stops beside a stone: it can't be pulled back.</summary>
    public bool MayPush(Direction way) =>
        host is not PuzzleStone
        || (from.x == place.x || from.y == place.y) && (place.Centre - from.Centre).ToDirection() == way;

    /// <summary>The enemy is about to strike that cell, and one more blow won't fell it.</summary>
    public bool IsAnswered(Vector2Int cell) => Foe is { dead: false, hp: > 1 } foe && foe.Threatened.Contains(cell);

    /// <summary>
    /// The next step would lead into a blow that is seen to come. Then he waits, unless he stands in one already.
    /// </summary>
    public bool LeadsIntoBlow(Vector2Int cell, Vector2Int ahead) =>
        !here.IsCalm && !dash.IsOn(cell) && !LeadsInto(ahead) && IsStruck(ahead) && !here.MustBeLeft(cell);

    bool IsStruck(Vector2Int cell) => !route.IsTimed && here.IsTrapped(cell) || here.IsThreatened(cell);

    /// <summary>The enemy could be struck when he was sent, and has hidden since.</summary>
    bool HasHidden => wasOpen && host is Enemy { isHidden: true };

    /// <summary>Where he withdraws to from that cell, or has begun to; null when he needn't.</summary>
    Vector2Int? RefugeFrom(Vector2Int cell)
    {
        if (hunt is not null)
            return hunt.Refuge(cell);
        if (Foe is { isHidden: false })
            return null;
        if (refuge is not null || !HasHidden)
            return refuge;
        var safe = here.CellsOutOfMolesReach;
        return safe.Contains(cell) ? cell : Footing.FreeNear(cell, here, safe);
    }

    /// <summary>Doors and portals are left by one step more.</summary>
    Direction? StepAtGoal(Direction straight) =>
        host switch
        {
            null or Seating => null,
            Door door => door.direction,
            // He waits in the portal's arch: the worlds lie further in.
            _ => straight == Direction.None ? Direction.Up : null,
        };

    /// <summary>The next step: None when he has to wait; null when he is there, or can't get there.</summary>
    /// <param name="straight">The way that he goes already: he keeps to it as long as another one is no shorter.</param>
    public Direction? Next(Vector2Int cell, Direction straight)
    {
        if (dash.IsOn(cell))
            return dash.Step(cell);
        if (host is Enemy { dead: true } || blows is { AreStruck: true } && !Errands.Instance.IsHeld)
            return null;
        refuge = RefugeFrom(cell);
        if (cell == refuge)
            return hunt is null ? null : Direction.None;
        // An enemy that rushes past would feel no blow.
        if (Foe is MovingEnemy { invulnerable: true } && !here.MustBeLeft(cell))
            return Direction.None;
        if (host is ItemDrop && cell == place && !here.IsCalm && here.TrapAt(cell) is not null)
            refuge = Footing.FreeNear(cell, here, here.CellsInReach);
        var goals = Goals;
        var goal = goals.MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
        if (cell == goal)
            return StepAtGoal(straight);

        // Whoever sends him to the next cell wants him there, and on no way round.
        if (
            !here.IsCalm
            && goal.IsBeside(cell)
            && (host is Enemy || host is null && begin == cell && here.Grid.AboveFloorIsEmpty(goal))
        )
        {
            route.IsTimed = false;
            return (goal.Centre - cell.Centre).ToDirection();
        }

        var target = new Route.Target(goal, goals, refuge is null ? Sides : []);
        lane = null;
        if (Ambush.For(Foe, here) is var (stand, passed))
        {
            lane = passed;
            if (cell == stand)
                return Direction.None;
            target = Route.Target.Spot(stand);
        }
        if (!here.IsCalm)
        {
            var path = route.Find(cell, target);
            if (path is [.., var met] && LeadsInto(met))
                path.RemoveAt(path.Count - 1);
            if (dash.Edge(cell, path, Foe) is { } edge)
            {
                if (cell == edge)
                    return dash.Start(cell, path);
                target = Route.Target.Spot(edge);
            }
        }
        return route.Step(cell, target, straight);
    }
}
