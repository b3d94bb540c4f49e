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
    /// <summary>A press within this many cells of an enemy's outline still means the enemy.</summary>
    const float NearPicture = 0.4f;

    /// <summary>Distance from the hero, in cells, beyond which players don't aim exactly.</summary>
    const int Far = 3;

    /// <summary>The largest distance, in cells, from a point in the gap of a picture to the picture's edge.</summary>
    const float GapReach = 1.3f;

    /// <summary>
    /// A press within this many cells of a coin still means the coin. Its shadow lies so far below it.
    /// </summary>
    const float NearCoin = 0.35f;

    /// <summary>Size of a door's picture, in cells, and how far its step reaches down.</summary>
    const float DoorWidth = 1.1f;
    const float DoorHeight = 1.3f;
    const float DoorStep = -0.4f;

    /// <summary>The chest of somebody who stands one cell further up than a thing, measured from that thing.</summary>
    static readonly Vector2 chest = new(0, 1.4f);

    static Player Hero => GameManager.Instance.player;

    public static Vector2Int CellAt(Vector2 point, Location here) =>
        Lookout.CellAt(point - here.Object.Position - Landscape.Lift);

    /// <summary>
    /// Returns the thing at a place of the window; null if there is none. A press on the arrow that hangs over a thing
    /// means that thing, unless something below the arrow can be taken or fought.
    /// </summary>
    public static GridThing? Thing(Vector2 place, Location here)
    {
        var below = ThingAt(Game.Current.Canvas.ToWorld(place), here);
        return below is DestructibleProp or TreasureChest or ItemDrop or Enemy ? below
            : WayMarker.Instance.MeantBy(place) is { } tip ? ThingAt(tip, here) ?? ThingAt(tip - Vector2.UnitY, here)
            : below ?? CoinNear(Game.Current.Canvas.ToWorld(place), here);
    }

    /// <summary>Returns a coin close to a point, which nobody aims at exactly; null if an enemy is near, too.</summary>
    static GridThing? CoinNear(Vector2 point, Location here) =>
        here.IsCalm || here.IsQuiet(Hero.currentPosIndex)
            ? Direction
                .Sides.Select(way => ThingAt(point + way.ToVector2() * NearCoin, here))
                .FirstOrDefault(static thing => thing is ItemDropCoin)
            : null;

    /// <summary>Whether nothing at this point could be visited, taken or fought.</summary>
    public static bool IsPlain(Vector2 point, Location here) =>
        Thing(Game.Current.Canvas.FromWorld(point), here) is null;

    /// <summary>Returns the foremost thing at this point that can be visited; null if there is none.</summary>
    public static GridThing? ThingAt(Vector2 point, Location here)
    {
        var cell = CellAt(point, here);
        var isRoom = IsRoomBeside(cell, here);
        var isFree = !here.IsCalm && here.Grid.AboveFloorIsEmpty(cell);
        return ThingsToVisit(here).Where(thing => Order(thing) is not null).MaxBy(Order);

        // A thing on the pressed cell counts even where its picture isn't, because mats have none. A stone on that cell
        // comes first, although a globe or a bush may cover it. Beaten enemies come last, so that the player can take
        // what they have dropped.
        int? Order(GridThing thing) =>
            Rank(thing) is not { } rank ? null
            : thing is Enemy { dead: true } ? int.MinValue
            : rank;

        int? Rank(GridThing thing) =>
            thing is PuzzleStone && thing.currentPosIndex == cell ? int.MaxValue
            : thing.MetAt.Contains(cell) ? Shown(thing) ?? int.MinValue
            : IsCellMeant(thing) ? null
            : Shown(thing);

        // A boss's arms reach over many free cells. A press there means the boss only while he can be hurt.
        bool IsCellMeant(GridThing thing) => thing is Boss boss ? isFree && !boss.IsOpen : isRoom;

        int? Shown(GridThing thing) =>
            thing.Object.FindAllBelow<Sprite>().Where(sprite => IsIn(sprite, point)).Max(sprite => (int?)sprite.Order);
    }

    /// <summary>
    /// Whether a point lies in a picture, or in a gap that the picture surrounds. The ground that is visible through a
    /// ring or below an arm isn't meant.
    /// </summary>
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

    /// <summary>Whether the thing is so high that it hides somebody who stands in the cell behind it.</summary>
    public static bool HidesWhoeverIsBehind(GridThing thing) =>
        thing.Object.FindAllBelow<Sprite>().Exists(sprite => sprite.Covers(thing.Object.Position + chest));

    /// <summary>
    /// Returns the door whose picture or step is at this point; null if there is none. A press on the step means the
    /// door.
    /// </summary>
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

    /// <summary>
    /// Returns all things that the hero can visit. Broken ones don't count, even if they can be put up again.
    /// </summary>
    public static IEnumerable<GridThing> ThingsToVisit(Location here) =>
        here.Object.FindAllBelow<GridThing>().Where(static thing => thing is { Object.IsActive: true, Host: not null });

    /// <summary>
    /// Returns an enemy close to a press that hits none; null if the press isn't meant for one. Enemies breathe and
    /// move a little, so a near miss counts: where nobody can stand, far from the hero, and while a boss can be hurt.
    /// </summary>
    public static GridThing? EnemyNear(Vector2Int cell, Vector2 place, Location here)
    {
        if (here.IsCalm)
            return null;
        // A press beside a boss who can be hurt now is meant as a blow, not as a step.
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

    /// <summary>
    /// Returns the stone between the hero and a cell in a straight line, because the player wants it pushed; null if
    /// there is none, if it can't move, or if it lies on a plate and is to stay there.
    /// </summary>
    public static PuzzleStone? StoneBefore(Vector2Int cell, Location here)
    {
        var at = Hero.currentPosIndex;
        if (at.x != cell.x && at.y != cell.y)
            return null;
        var way = at.DirectionTo(cell);
        while (at != cell && (at += way) != cell)
            if (!here.Grid.AboveFloorIsEmpty(at))
                return
                    here.Grid.GetAboveFloorTransform(at)?.Get<PuzzleStone>()
                        is { isMoving: false, IsOnPlate: false } stone
                    && here.Grid.AboveFloorIsEmpty(at + way)
                    ? stone
                    : null;
        return null;
    }

    /// <summary>
    /// Whether a fight is on and this is a free cell beside the hero. A press there means the cell, even if an enemy's
    /// arm or head reaches over it.
    /// </summary>
    public static bool IsRoomBeside(Vector2Int cell, Location here) =>
        !here.IsCalm && cell.IsBeside(Hero.currentPosIndex) && here.Grid.AboveFloorIsEmpty(cell);
}
