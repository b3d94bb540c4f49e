using Velmora.Arranging;
using Velmora.Bosses;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>Finds what lies under a press: a thing, an enemy, a stone, or the ground.</summary>
static class HitTest
{
    /// <summary>In cells: a press so near to an enemy's outline still means the enemy.</summary>
    const float NearPicture = 0.4f;

    /// <summary>In cells: nobody aims exactly at what is further away from the hero.</summary>
    const int Far = 3;

    /// <summary>In cells, from a point in the gap of a picture to its edge.</summary>
    const float GapReach = 1.3f;

    /// <summary>In cells: the size of a door's picture, and how far its step reaches down.</summary>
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

    /// <summary>The thing that is seen there before all others that can be visited.</summary>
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

    /// <summary>The thing is so high that whoever stands in the cell behind it isn't seen.</summary>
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

    /// <summary>All things that answer a visit. What has broken is gone, though it can be put up again.</summary>
    public static IEnumerable<GridThing> ThingsToVisit(Location here) =>
        here.Object.FindAllBelow<GridThing>().Where(static thing => thing is { Object.IsActive: true, Host: not null });

    /// <summary>
    /// An enemy close to the press. Enemies breathe, and are never quite where they were: so a near miss means them, but only where
    /// nobody can stand, from afar, or when a blow counts now.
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

    /// <summary>The stone between the hero and that cell: whoever leads him straight at a stone wants it pushed.</summary>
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

    /// <summary>
    /// A free cell beside the hero. In a fight a press there means the cell, even if somebody's arm or head reaches over it.
    /// </summary>
    public static bool IsRoomBeside(Vector2Int cell, Location here) =>
        !here.IsCalm && cell.IsBeside(Hero.currentPosIndex) && here.Grid.AboveFloorIsEmpty(cell);
}
