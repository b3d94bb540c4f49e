using Velmora.Props;

namespace Velmora.Lessons;

/// <summary>
/// Finds out where a stone could still be pushed, if everything that can move or vanish were out of the way.
/// </summary>
sealed class StoneWays(TileGrid grid)
{
    /// <summary>Things that never give way. Other stones, bushes and enemies may be gone in a moment.</summary>
    static readonly HashSet<string> fixedThings =
    [
        TileCodes.WALL,
        TileCodes.INVISIBLE_WALL,
        TileCodes.BLOCK,
        TileCodes.ANIMATED_BLOCK,
        TileCodes.TREASURE_CHEST,
        TileCodes.INTERACTABLE_PROP,
        TileCodes.TRAP,
    ];

    /// <summary>Whether the hero can push the stone onto a plate, cell by cell.</summary>
    public bool LeadToPlate(Vector2Int stone, Vector2Int hero)
    {
        var known = new HashSet<(Vector2Int Stone, Vector2Int Hero)> { (stone, hero) };
        var waiting = new Queue<(Vector2Int Stone, Vector2Int Hero)>(known);
        while (waiting.TryDequeue(out var here))
        {
            if (IsPlate(here.Stone))
                return true;
            var walk = Walk(here.Hero, here.Stone);
            foreach (var side in Direction.Sides)
            {
                var next = here.Stone + side;
                // A belt moves the stone without the hero behind it. He can reach the cell that the stone has left, so
                // he goes on from there as after a push.
                var moves = walk.Contains(here.Stone - side) || BeltAt(here.Stone) == side;
                if (moves && !Blocks(next) && known.Add((next, here.Stone)))
                    waiting.Enqueue((next, here.Stone));
            }
        }
        return false;
    }

    /// <summary>Whether fixed things stand both beside the cell and above or below it.</summary>
    public bool IsCorner(Vector2Int cell) =>
        Array.Exists(Direction.Sides, side => side.IsHorizontal() && Blocks(cell + side))
        && Array.Exists(Direction.Sides, side => side.IsVertical() && Blocks(cell + side));

    public bool IsBesideDoor(Vector2Int cell) => Array.Exists(Direction.Sides, side => IsDoor(cell + side));

    public bool IsPlate(Vector2Int cell) => grid.FloorAt<PuzzleFloor>(cell) is not null;

    /// <summary>Returns the way in which a belt carries what lies on this cell; null if there is none.</summary>
    public Direction? BeltAt(Vector2Int cell) => grid.FloorAt<DirectionalFloor>(cell)?.direction;

    /// <summary>Returns the cells that the hero can reach around the stone.</summary>
    HashSet<Vector2Int> Walk(Vector2Int hero, Vector2Int stone)
    {
        var reached = new HashSet<Vector2Int> { hero };
        var next = new Queue<Vector2Int>(reached);
        while (next.TryDequeue(out var cell))
            foreach (var side in Direction.Sides)
                if (cell + side != stone && !Blocks(cell + side) && reached.Add(cell + side))
                    next.Enqueue(cell + side);
        return reached;
    }

    bool Blocks(Vector2Int cell) =>
        !grid.CanMove(cell) || IsDoor(cell) || fixedThings.Contains(grid.GetAboveFloorId(cell));

    bool IsDoor(Vector2Int cell) => grid.GetFloorId(cell) == TileCodes.DOOR;
}
