using static Velmora.World.TileCodes;

namespace Velmora.Hero;

/// <summary>
/// Leads the hero around corners and people while the player holds a key: one cell to the side, if the
/// way on is free from there.
/// </summary>
sealed class Detour
{
    /// <summary>Seconds after a bump. If the player still holds the key then, he wants to get past.</summary>
    const float InsistSeconds = 0.35f;

    /// <summary>
    /// How many cells are checked on each side. The hero takes the side that leads further, and a door counts as the
    /// furthest.
    /// </summary>
    const int SightCells = 3;

    readonly Player hero;

    // The delegate is kept, so that walking creates no garbage.
    readonly Action takeIfHeld;

    public Detour(Player hero)
    {
        this.hero = hero;
        takeIfHeld = TakeIfHeld;
    }

    static TileGrid Grid => LocationManager.Instance.Grid;

    /// <summary>Makes the hero go around an obstacle that he has run into, unless the player lets go.</summary>
    public void TakeSoon() => hero.Call(takeIfHeld, InsistSeconds);

    void TakeIfHeld()
    {
        if (!hero.Steps.HasLetGo && !hero.isMoving)
            TryTake();
    }

    /// <summary>Steps aside, if that helps. The hero still wants to go where he was going.</summary>
    public bool TryTake()
    {
        var towards = hero.direction;
        if (Find(hero.currentPosIndex, towards) is not { } side)
            return false;
        hero.TryMove(side);
        hero.direction = towards;
        return true;
    }

    /// <returns>The side to which the hero should step; null if his way is free, or if no side helps.</returns>
    static Direction? Find(Vector2Int from, Direction towards)
    {
        if (
            towards == Direction.None
            || LocationManager.Instance.currentLocation is not { IsForStrolling: true }
            || InputManager.Instance is { IsLed: true } or { detectionEnabled: false }
            || IsFree(from + towards)
        )
            return null;
        var (left, right) = towards.IsVertical() ? (Direction.Left, Direction.Right) : (Direction.Up, Direction.Down);
        var roomLeft = Room(left);
        var roomRight = Room(right);
        return roomLeft <= 0 && roomRight <= 0 ? null
            : roomLeft >= roomRight ? left
            : right;

        // Counts the cells that lead on beside the obstacle. The first cell only leads aside, so it doesn't count.
        int Room(Direction side)
        {
            var cells = -1;
            for (var cell = from + side; cells < SightCells && IsFree(cell); cell += towards)
                cells = Grid.GetFloorId(cell) is TOWN_PORTAL or BUILDING_ENTRANCE or DOOR ? SightCells + 1 : cells + 1;
            return cells;
        }
    }

    static bool IsFree(Vector2Int cell) => Grid.CanMove(cell) && Grid.AboveFloorIsEmpty(cell);
}
