using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// A stick that is pulled aslant, or two keys that are held together. Where a wall or a tree stops the hero, he goes
/// along it in the other direction, and turns into the first gap.
/// </summary>
static class Slant
{
    /// <summary>
    /// The least slope of a pull that names a second direction. Nobody's thumb pulls quite straight.
    /// </summary>
    const float LeastSlope = 0.27f;

    /// <summary>Returns the second direction of a pull; None if it is straight enough.</summary>
    public static Direction SecondOf(Vector2 pull, Direction first)
    {
        var (along, across) = first.IsVertical() ? (pull.Y, pull with { Y = 0 }) : (pull.X, pull with { X = 0 });
        return across.Length() < LeastSlope * Math.Abs(along) ? Direction.None : across.ToDirection();
    }

    extension(Player hero)
    {
        /// <summary>
        /// Returns the direction in which the hero goes, if both are wanted and the first one matters more.
        /// </summary>
        internal Direction PassWall(Direction first, Direction second)
        {
            if (second == Direction.None || hero.attacking)
                return first;
            var ahead = hero.CellAhead(first);
            if (ahead is { } cell && !IsFirm(cell, first))
                return first;
            // A step along the wall is made to its end.
            if (hero.isMoving && hero.lastMoveDirection == second.ToVector2())
                return second;
            return ahead is not null && hero.Steps.Walk.IsHarmless(hero.currentPosIndex + second) ? second : first;
        }
    }

    static bool IsFirm(Vector2Int cell, Direction towards) =>
        LocationManager.Instance.Grid.ThingAt<GridThing>(cell)?.IsMereObstacle(towards) ?? HeldWalk.IsWall(cell);
}
