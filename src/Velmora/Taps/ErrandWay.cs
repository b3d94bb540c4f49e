using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;

namespace Velmora.Taps;

/// <summary>
/// Where a tap leads him: past all doors that would lead elsewhere, and round whatever bites. It is looked for anew in each
/// cell, for whom he wants to meet may walk, and so may others.
/// </summary>
/// <param name="host">He goes up to it, or in; null for a spot on the ground.</param>
/// <param name="before">He was on his way there when this tap began: whoever taps ahead means both.</param>
sealed class ErrandWay(Location here, Vector2Int place, GridThing? host, ErrandWay? before)
{
    /// <summary>He rather goes so many cells more than through it.</summary>
    const float DangerCost = 20;

    /// <summary>Of two ways as long he takes the one on which he needn't wait for a shot to pass, and comes into nobody's sights.</summary>
    const float WaitCost = 0.1f;
    const float SeenCost = 0.01f;

    /// <summary>Whoever follows somebody hasn't chosen the way: he rather goes two cells more than along a line of fire.</summary>
    const float FollowedCost = 0.5f;

    /// <summary>He rather goes so many cells more than to strike from where somebody else aims.</summary>
    const float AimedAtCost = 3;

    /// <summary>He takes no way so many cells longer than the straight one, and waits for that so long.</summary>
    const int Detour = 4;
    const float DetourSeconds = 3;

    /// <summary>What stands there is looked at from before it: so many steps more that is worth than from beside or behind it.</summary>
    const int AsideSteps = 2;
    const int BehindSteps = 4;

    readonly List<Vector2Int> path = [];

    /// <summary>He waits for the straight way since then.</summary>
    double? held;

    /// <summary>There he will strike whoever is too quick for him.</summary>
    Vector2Int? lane;

    /// <summary>No trap will strike where he goes next.</summary>
    bool isTimed;

    /// <summary>
    /// He has fetched something from a trap, or his enemy has dived into its hole before him: he stays there no longer.
    /// </summary>
    Vector2Int? refuge;

    readonly List<Vector2Int> closed = here.ClosedCells;

    readonly bool wasOpen = host is Enemy { isHidden: false };

    readonly Dash dash = new(here);
    readonly Lure? lure = host is EnemyMole mole ? new(mole, here) : null;

    /// <summary>He stands ready before somebody who can be struck. The player says when.</summary>
    public bool MayStrike => lure is { MayStrike: true };

    /// <summary>
    /// Whoever is sent beside a stone, or somebody who stands still, pushes or strikes from there, however often it is tapped
    /// before he arrives.
    /// </summary>
    readonly Vector2Int from =
        (before?.spot ?? (before?.host == host ? before?.from : null)) is { } side && side.IsBeside(place)
            ? side
            : Hero.currentPosIndex;

    readonly Blows? blows = host is Enemy foe ? new(foe, before?.host == host ? before.blows : null) : null;

    readonly Vector2Int begin = Hero.currentPosIndex;

    readonly Vector2Int? spot = host is null or ItemDrop ? place : null;
    readonly GridThing? host = host;

    /// <summary>In the middle of a step, a turn that leads to that spot at once. Else None.</summary>
    public Direction ShortCut =>
        spot is { } goal && Hero.isMoving && !LeadsIntoBlow(Hero.currentPosIndex, goal)
            ? Direction.Sides.FirstOrDefault(way => Hero.CellAhead(way) == goal, Direction.None)
            : Direction.None;

    /// <summary>He stands at the edge of something, and this way he would run.</summary>
    public Direction Offered => dash.Offered;

    /// <summary>Told to run, he would have come to harm with the first step.</summary>
    public bool IsTooEarly => dash.IsTooEarly;

    /// <summary>He is sent to that spot, not to anybody.</summary>
    public bool EndsAt(Vector2Int cell) => cell == spot;

    public bool EndsBeside(Vector2Int cell) => spot?.IsBeside(cell) == true;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    public bool LeadsTo(GridThing thing) => thing == host;

    /// <summary>Whom he has been sent to fight.</summary>
    public Enemy? Foe => host as Enemy;

    /// <summary>Whom he follows, or for whom he lies in wait.</summary>
    public Enemy? Quarry => Foe is { Walks: true } foe ? foe : null;

    /// <summary>He goes up to it from one of these; none if each is right.</summary>
    /// <returns>So many steps more he would go for a better one.</returns>
    IEnumerable<(Direction Side, int Steps)> Sides =>
        from.IsBeside(place) && host is PuzzleStone or Enemy { Walks: false }
            ? [((from.Centre - place.Centre).ToDirection(), 0)]
        : host is { Front: not Direction.None and var front } ? [(front, 0)]
        : host is Seating { Back: not Direction.None and var back }
            ? Direction.Sides.Where(side => side != back).Select(static side => (side, 0))
        : here.IsCalm && host is Block and not Passerby && Meant.HidesWhoeverIsBehind(host)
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

    /// <summary>He has picked it up.</summary>
    public bool HasCoin => host is ItemDrop { collected: true } and (ItemDropCoin or ItemDropGem);

    /// <summary>Whoever he was sent to fight lies there, and whatever that has left.</summary>
    public bool HasWon => Foe is { dead: true };

    /// <summary>What was in it lies about, and nobody threatens him.</summary>
    public bool HasBroken => here.IsCalm && host is DestructibleProp { destroyed: true };

    /// <summary>Where he will have got to. Some walk about.</summary>
    public Vector2Int Goal =>
        lane
        ?? (
            host is EnemyMole ? place : Goals.MinBy(side => Vector2.Distance(side.Centre, Hero.currentPosIndex.Centre))
        );

    /// <summary>It stands there, and feels it.</summary>
    public bool LeadsInto(Vector2Int cell) =>
        refuge is null && host?.OnGrid?.Stops.HasFlag(Stops.Feet) == true && Goals.Contains(cell);

    /// <summary>Whoever comes round a corner stops beside a stone: it can't be pulled back.</summary>
    public bool MayPush(Direction way) =>
        host is not PuzzleStone
        || (from.x == place.x || from.y == place.y) && (place.Centre - from.Centre).ToDirection() == way;

    /// <summary>Its "!" is meant for him there, and one more blow won't fell it.</summary>
    public bool IsAnswered(Vector2Int cell) => Foe is { dead: false, hp: > 1 } foe && foe.Threatened.Contains(cell);

    /// <summary>Everybody sees it coming, and waits until it is over. Who stands in it goes.</summary>
    public bool LeadsIntoBlow(Vector2Int cell, Vector2Int ahead) =>
        !here.IsCalm && !dash.IsOn(cell) && !LeadsInto(ahead) && IsStruck(ahead) && !here.MustBeLeft(cell);

    bool IsStruck(Vector2Int cell) => !isTimed && here.IsTrapped(cell) || here.IsThreatened(cell);

    /// <summary>It was there to be struck when he was sent, and isn't any more.</summary>
    bool HasHidden => wasOpen && host is Enemy { isHidden: true };

    /// <summary>A short way is threatened just now, and the one round that is much longer: nobody has meant that.</summary>
    bool IsRoundabout(Vector2Int cell, Vector2Int end, int cells)
    {
        var costs = Costs(isStruck: false, isLater: true);
        costs[end.x, end.y] = Location.PlainCost;
        List<Vector2Int> later = [];
        new PathFinder(costs).Find(cell, end, later);
        return later.Count > 0 && cells > later.Count + Detour;
    }

    /// <summary>None when he has to wait; null when he is there, or can't get there.</summary>
    /// <param name="straight">He goes that way, and goes on as long as that is no longer.</param>
    public Direction? Next(Vector2Int cell, Direction straight)
    {
        if (dash.IsOn(cell))
            return dash.Step(cell);
        if (host is Enemy { dead: true } || blows is { AreStruck: true } && !Errands.Instance.IsHeld)
            return null;
        if (lure is not null)
            refuge = lure.Refuge(cell);
        else if (Foe is { isHidden: false })
            refuge = null;
        else if (HasHidden)
        {
            var safe = here.CellsOutOfMolesReach;
            if (refuge is null && safe.Contains(cell))
                return null;
            refuge ??= Meant.FreeNear(cell, here, safe);
        }
        if (cell == refuge)
            return lure is null ? null : Direction.None;
        // It rushes past, and would feel no blow.
        if (Foe is MovingEnemy { invulnerable: true } && !here.MustBeLeft(cell))
            return Direction.None;
        if (host is ItemDrop && cell == place && !here.IsCalm && here.TrapAt(cell) is not null)
            refuge = Meant.FreeNear(cell, here, here.CellsInReach);
        var goals = Goals;
        var goal = goals.MinBy(side => Vector2.Distance(side.Centre, cell.Centre));
        if (cell == goal)
            return host switch
            {
                null or Seating => null,
                Door door => door.direction,
                // He waits in the portal's arch: the worlds lie further in.
                _ => straight == Direction.None ? Direction.Up : null,
            };

        // Whoever sends him to the next cell wants him there, and on no way round.
        if (
            !here.IsCalm
            && goal.IsBeside(cell)
            && (host is Enemy || host is null && begin == cell && here.Grid.AboveFloorIsEmpty(goal))
        )
        {
            isTimed = false;
            return (goal.Centre - cell.Centre).ToDirection();
        }

        lane = null;
        if (Ambush.For(Foe, here) is var (stand, passed))
        {
            lane = passed;
            if (cell == stand)
                return Direction.None;
            (goals, goal) = ([stand], stand);
        }
        if (!here.IsCalm)
        {
            FindPath(Costs(isStruck: false, isLater: true), cell, goal, goals);
            if (path is [.., var met] && LeadsInto(met))
                path.RemoveAt(path.Count - 1);
            if (dash.Edge(cell, path, Foe) is { } edge)
            {
                if (cell == edge)
                    return dash.Start(cell, path);
                (goals, goal) = ([edge], edge);
            }
        }
        return StepTowards(goal, goals, cell, straight);
    }

    void FindPath(float[,] costs, Vector2Int cell, Vector2Int goal, Vector2Int[] goals)
    {
        var finder = new PathFinder(costs);
        path.Clear();
        var least = float.PositiveInfinity;
        List<Vector2Int> way = [];
        foreach (var (side, steps) in Goals.Contains(goal) ? Sides : [])
        {
            way.Clear();
            if (cell != goal + side)
                finder.Find(cell, goal + side, way, MayLeave);
            if (cell != goal + side && way.Count == 0 || way.Sum(Price) + steps >= least)
                continue;
            least = way.Sum(Price) + steps;
            path.Clear();
            path.AddRange(way);
        }
        if (path.Count > 0)
            return;
        foreach (var side in goals)
            costs[side.x, side.y] = Location.PlainCost;
        finder.Find(cell, goal, path, MayLeave);

        // Not over the back of the bench on which he stands.
        bool MayLeave(Direction way) => here.Grid.FloorAt<Seating>(cell)?.Refuses(way, leaves: true) != true;

        float Price(Vector2Int part) => costs[part.x, part.y];
    }

    /// <summary>Along the shortest way, and past whatever bites there.</summary>
    /// <param name="goals">All cells on which it stands.</param>
    Direction? StepTowards(Vector2Int goal, Vector2Int[] goals, Vector2Int cell, Direction straight)
    {
        var mustLeave = !here.IsCalm && here.MustBeLeft(cell);
        var costs = Costs(isStruck: mustLeave);
        var finder = new PathFinder(costs);
        FindPath(costs, cell, goal, goals);
        if (path is [.., var last] && IsRoundabout(cell, last, path.Count))
        {
            held ??= Now;
            if (here.IsQuiet(cell))
                return Now < held + DetourSeconds ? Direction.None : null;
            var (roundabout, quiet) = (
                path.ToArray(),
                Meant.FreeNear(cell, here, here.CellsInReach.FindAll(here.IsQuiet))
            );
            finder.Find(cell, quiet, path);
            // Where there is no quiet place, the long way is better than to stand under fire.
            if (path.Count == 0)
                path.AddRange(roundabout);
            else
                goal = quiet;
        }
        else
            held = null;
        if (path is not [var first, ..])
            return null;

        isTimed = false;
        if (
            !here.IsCalm
            && (path.Prepend(cell).Any(part => here.TrapAt(part) is not null) || here.HasWitheringTraps)
            && new TrapWay(here, Costs(isStruck: false), DangerCost).FirstStep(cell, path[^1], straight) is { } safe
        )
        {
            isTimed = true;
            return safe;
        }

        var (cost, end, ahead) = (Cost(path), path[^1], cell + straight);
        if (
            straight != Direction.None
            && here.Grid.CanMove(ahead)
            && costs[ahead.x, ahead.y] is not Location.Impassable and var next
        )
        {
            finder.Find(ahead, end, path);
            if ((ahead == end || path.Count > 0) && next + Cost(path) < cost + SeenCost / 2)
                return OrAside(straight);
        }
        return OrAside((first.Centre - cell.Centre).ToDirection());

        // Nobody runs along a line of fire, or into the next one, when he can let the shot pass beside it.
        Direction OrAside(Direction way) =>
            mustLeave && here.IsThreatened(cell + way)
                ? Direction
                    .Sides.Where(side => IsFree(cell + side))
                    .DefaultIfEmpty(way)
                    .MinBy(side => Vector2.Distance((cell + side).Centre, goal.Centre))
                : way;

        bool IsFree(Vector2Int next) =>
            here.Grid.AboveFloorIsTotallyEmpty(next)
            && !closed.Contains(next)
            && here.TrapAt(next) is null
            && !here.IsThreatened(next);

        float Cost(List<Vector2Int> way) => way.Sum(part => costs[part.x, part.y]);
    }

    /// <param name="isStruck">There he stays not a moment longer than he must.</param>
    /// <param name="isLater">When all that threatens now is over.</param>
    float[,] Costs(bool isStruck, bool isLater = false)
    {
        var costs = (float[,])here.Grid.tilesInfoPathFinding.Clone();
        foreach (var cell in closed)
            costs[cell.x, cell.y] = Location.Impassable;
        foreach (var passerby in here.Passersby)
            costs[passerby.currentPosIndex.x, passerby.currentPosIndex.y] = DangerCost;
        if (here.IsCalm)
            return costs;
        foreach (var danger in here.Dangers)
        {
            foreach (var cell in isLater ? [] : danger.Threatened)
                if (isStruck || !danger.FliesBy)
                    Avoid(cell);
                else
                    Shun(cell, WaitCost);
            foreach (var cell in danger.Watched)
                Shun(
                    cell,
                    Foe is not { } foe ? SeenCost
                        : foe != danger && cell.IsBeside(place) ? AimedAtCost
                        : foe.Walks ? FollowedCost
                        : SeenCost
                );
            // Withered thorns still lie about, but on no cell.
            if (danger is Enemy enemy && !(isLater && enemy.Walks))
                Avoid(enemy.currentPosIndex);
            else if (danger is FloorTrap trap && here.TrapAt(trap.currentPosIndex) == trap)
                Avoid(trap.currentPosIndex);
        }
        return costs;

        void Shun(Vector2Int cell, float cost)
        {
            if (here.Grid.CanMove(cell) && costs[cell.x, cell.y] is >= Location.PlainCost and < 2 * Location.PlainCost)
                costs[cell.x, cell.y] += cost;
        }

        void Avoid(Vector2Int cell)
        {
            if (here.Grid.CanMove(cell) && costs[cell.x, cell.y] != Location.Impassable)
                costs[cell.x, cell.y] = DangerCost;
        }
    }
}
