using Velmora.Arranging;
using Velmora.Bosses;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>What somebody means who presses a place of the window: a thing, an enemy, a stone, or the ground.</summary>
static class Meant
{
    /// <summary>From his outline.</summary>
    const float NearPicture = 0.4f;

    /// <summary>In cells.</summary>
    const int Far = 3;

    /// <summary>In cells, from a point in the gap of a picture to its edge.</summary>
    const float GapReach = 1.3f;

    /// <summary>In cells, from its middle.</summary>
    const float NicheReach = 0.85f;

    /// <summary>In cells, from one coin to the next.</summary>
    const float HeapReach = 3;
    const float GuardedReach = 4.5f;

    /// <summary>The same from one that stays in its hole.</summary>
    const float MoleReach = 2.5f;

    /// <summary>In cells, from the middle of its own.</summary>
    const float DoorWidth = 1.1f;
    const float DoorHeight = 1.3f;
    const float DoorStep = -0.4f;

    /// <summary>Of somebody who stands a cell further up.</summary>
    static readonly Vector2 chest = new(0, 1.4f);

    static Player Hero => GameManager.Instance.player;

    public static Vector2Int CellAt(Vector2 point, Location here) =>
        Lookout.CellAt(point - here.Object.Position - Landscape.Lift);

    /// <summary>An arrow hangs over what it means, or before its upper part. What can be had below it comes first.</summary>
    public static GridThing? Thing(Vector2 place, Location here)
    {
        var below = ThingAt(Game.Current.Canvas.ToWorld(place), here);
        return below is DestructibleProp or TreasureChest or ItemDrop or Enemy ? below
            : WayMarker.Instance.MeantBy(place) is { } tip ? ThingAt(tip, here) ?? ThingAt(tip - Vector2.UnitY, here)
            : below;
    }

    /// <summary>Nothing lies there that anybody would want.</summary>
    public static bool IsPlain(Vector2 point, Location here) =>
        Thing(Game.Current.Canvas.FromWorld(point), here) is null;

    /// <summary>What is seen there before all else that can be visited.</summary>
    public static GridThing? ThingAt(Vector2 point, Location here)
    {
        var cell = CellAt(point, here);
        var isRoom = IsRoomBeside(cell, here);
        var isFree = !here.IsCalm && here.Grid.AboveFloorIsEmpty(cell);
        return ThingsToVisit(here).Where(thing => Order(thing) is not null).MaxBy(Order);

        // A mat has no picture of its own, but a cell.
        // Whoever sees a stone through a globe, or only its edge behind a bush, wants to push it.
        // What the beaten have left behind is nearer than they are.
        int? Order(GridThing thing) =>
            Rank(thing) is not { } rank ? null
            : thing is Enemy { dead: true } ? int.MinValue
            : rank;

        int? Rank(GridThing thing) =>
            thing is PuzzleStone && thing.currentPosIndex == cell ? int.MaxValue
            : thing.MetAt.Contains(cell) ? Shown(thing) ?? int.MinValue
            : IsCellMeant(thing) ? null
            : Shown(thing);

        // A boss's arms reach over many free cells: there it is meant only while a blow counts.
        bool IsCellMeant(GridThing thing) => thing is Boss boss ? isFree && !boss.IsOpen : isRoom;

        int? Shown(GridThing thing) =>
            thing.Object.FindAllBelow<Sprite>().Where(sprite => IsIn(sprite, point)).Max(sprite => (int?)sprite.Order);
    }

    /// <summary>Rings and arms have gaps. Nobody means the ground that is seen through them.</summary>
    static bool IsIn(Sprite sprite, Vector2 point)
    {
        return sprite.Covers(point) || Array.TrueForAll(Direction.Sides, HasEdge);

        bool HasEdge(Direction way)
        {
            for (var gap = 0f; gap < GapReach; gap += 0.1f)
                if (sprite.Covers(point + way.ToVector2() * gap))
                    return true;
            return false;
        }
    }

    /// <summary>Who stands in the cell behind it isn't seen.</summary>
    public static bool HidesWhoeverIsBehind(GridThing thing) =>
        thing.Object.FindAllBelow<Sprite>().Exists(sprite => sprite.Covers(thing.Object.Position + chest));

    /// <summary>A door, or its step: nobody wants to stay before it.</summary>
    public static BuildingEntrance? DoorAt(Vector2 point, Location here) =>
        here.IsHome
            ? here
                .Object.FindAllBelow<BuildingEntrance>()
                .Find(door =>
                    point - door.Object.Position is { X: var x, Y: var y }
                    && Math.Abs(x) < DoorWidth / 2
                    && y is > DoorStep and < DoorHeight
                )
            : null;

    /// <summary>What has broken is gone, though it can be put up again.</summary>
    public static IEnumerable<GridThing> ThingsToVisit(Location here) =>
        here.Object.FindAllBelow<GridThing>().Where(static thing => thing is { Object.IsActive: true, Host: not null });

    /// <summary>
    /// Where nobody can stand, where a blow counts now, or from afar, a tap close to somebody's picture means him: who breathes
    /// is never quite where he was.
    /// </summary>
    public static GridThing? EnemyNear(Vector2Int cell, Vector2 place, Location here)
    {
        if (here.IsCalm)
            return null;
        // Nobody goes up to a giant to stand there while his heart lies open.
        if (here.Object.FindBelow<Boss>() is { IsOpen: true } giant && giant.MetAt.Any(cell.IsBeside))
            return giant;
        var isFree = here.Grid.AboveFloorIsEmpty(cell) && cell.IsAround(Hero.currentPosIndex, Far);
        var point = Game.Current.Canvas.ToWorld(place);
        for (var x = -1; x <= 1; x++)
        for (var y = -1; y <= 1; y++)
            if (
                ThingAt(point + new Vector2(x, y) * NearPicture, here) is Enemy { dead: false, isHidden: false } enemy
                && (!isFree || enemy is Boss { IsOpen: true })
            )
                return enemy;
        return null;
    }

    /// <summary>Whoever leads him straight at a stone wants it pushed there.</summary>
    public static PuzzleStone? StoneBefore(Vector2Int cell, Location here)
    {
        var at = Hero.currentPosIndex;
        if (at.x != cell.x && at.y != cell.y)
            return null;
        var way = (cell.Centre - at.Centre).ToDirection();
        while (at != cell && (at += way) != cell)
            if (!here.Grid.AboveFloorIsEmpty(at))
                return
                    here.Grid.GetAboveFloorTransform(at)?.Get<PuzzleStone>() is { isMoving: false } stone
                    && here.Grid.AboveFloorIsEmpty(at + way)
                    ? stone
                    : null;
        return null;
    }

    /// <summary>In a fight the next cell means itself, even if somebody's arm or head reaches over it.</summary>
    public static bool IsRoomBeside(Vector2Int cell, Location here) =>
        !here.IsCalm && cell.IsBeside(Hero.currentPosIndex) && here.Grid.AboveFloorIsEmpty(cell);

    /// <summary>
    /// Whoever taps what lies beside the way, or beyond the place, is led as near as he can go, and no further than he must.
    /// Nobody means a perilous place, nor a line of fire beside which he has tapped.
    /// </summary>
    /// <param name="reach">The nearest first.</param>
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
                // It leads away.
                && here.Grid.FloorAt<TownPortal>(free) is null
            )
                (nearest, least) = (free, distance);
        return nearest;
    }

    /// <summary>Of a niche one sees little: whoever taps its edge doesn't mean the line of fire before it.</summary>
    public static Vector2Int? ShelterNear(Vector2 point, Location here, List<Vector2Int> reach)
    {
        var exposed = here.ExposedCells;
        var cell = CellAt(point, here);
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

    /// <summary>On a trap, or beside one where somebody shoots: there is no way out when both strike.</summary>
    public static bool IsPerilous(Vector2Int cell, Location here) =>
        !here.IsCalm
        && (
            here.TrapAt(cell) is not null
            || Direction.Sides.Any(way => here.TrapAt(cell + way) is not null) && here.IsAimedAt(cell)
        );

    /// <summary>Spikes were tapped: he is to run over them.</summary>
    public static Vector2Int FreeBehind(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        var hero = Hero.currentPosIndex.Centre;
        var way = cell.Centre - hero;
        return FreeNear(cell, here, reach.FindAll(free => Vector2.Dot(free.Centre - hero, way) > way.LengthSquared()));
    }

    /// <summary>
    /// The next of a heap, or of all after a fight. Nobody is sent for one that lies on spikes, or near an enemy or whatever
    /// shoots: he has to want that.
    /// </summary>
    /// <param name="heap">Around it he leaves none, wherever the others have led him.</param>
    public static ItemDrop? CoinNear(Vector2Int cell, Vector2Int heap, Location here)
    {
        var reach = here.CellsInReach;
        return here
            .Object.FindAllBelow<ItemDrop>()
            .Where(static drop => drop is { collected: false, canCollect: true } and (ItemDropCoin or ItemDropGem))
            .Where(coin => reach.Contains(coin.currentPosIndex))
            .Where(coin => here.IsCalm || IsInHeap(coin) && !IsGuarded(coin) && IsWaySafe(coin))
            .MinBy(coin => reach.IndexOf(coin.currentPosIndex));

        bool IsInHeap(ItemDrop coin) => Math.Min(DistanceTo(coin, cell), DistanceTo(coin, heap)) <= HeapReach;

        bool IsGuarded(ItemDrop coin) =>
            here.TrapAt(coin.currentPosIndex) is not null
            || here.Dangers.Any(danger =>
                danger is GridThing thing and not FloorTrap
                && DistanceTo(coin, thing.currentPosIndex) < (thing is EnemyMole ? MoleReach : GuardedReach)
            );

        bool IsWaySafe(ItemDrop coin) => !here.WayBetween(cell, coin.currentPosIndex).Exists(here.IsAimedAt);

        static float DistanceTo(ItemDrop coin, Vector2Int cell) =>
            Vector2.Distance(coin.currentPosIndex.Centre, cell.Centre);
    }

    /// <summary>He can go up to it.</summary>
    public static bool IsWithin(List<Vector2Int> reach, GridThing thing) =>
        thing.MetAt.Any(cell => reach.Exists(reached => reached == cell || reached.IsBeside(cell)));
}
