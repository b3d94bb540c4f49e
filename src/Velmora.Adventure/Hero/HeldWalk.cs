using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// A walk by a held key. It forgives a hand that is a moment too early or too late: a turn still finds a gap that the
/// hero reaches with his next step or has just passed, and a step that begins while the key goes up is taken back. In a
/// race the hero runs exactly as he is told.
/// </summary>
sealed class HeldWalk(Player hero)
{
    /// <summary>Seconds after a step in which the next press still belongs to the walk.</summary>
    const float PauseSeconds = 0.15f;

    /// <summary>The time at which the running step of the walk ends.</summary>
    double arrival = double.NegativeInfinity;

    static TileGrid Grid => LocationManager.Instance.Grid;

    bool IsOn =>
        hero.Game.Time.Game.Now < arrival + PauseSeconds && Caution.IsUnhurried && !InputManager.Instance.IsLedByTap;

    /// <summary>Whether the hero makes his present step only because the key is still down.</summary>
    public bool IsStepping => hero.Game.Time.Game.Now < arrival;

    /// <summary>Notes that the hero makes another step because the key is still down.</summary>
    public void GoOn(double arrival) => this.arrival = arrival;

    /// <summary>Notes that the hero makes a step for another reason.</summary>
    public void End() => arrival = double.NegativeInfinity;

    /// <summary>Finds a gap in the wall beside the hero that he misses by one cell.</summary>
    /// <param name="target">The cell to which the turn would lead.</param>
    /// <returns>The side to which the hero has to step first; null if there is no such gap, or not yet.</returns>
    public Direction? SideOfGap(Vector2Int target, Direction towards)
    {
        var way = hero.lastDirection;
        if (!IsOn || way.IsVertical() == towards.IsVertical() || !IsWall(target) || hero.IsNearLastCell)
            return null;
        if (IsGap(way))
            return hero.isMoving ? null : way;
        return IsGap(way.OpositeDirection()) ? way.OpositeDirection() : null;

        bool IsGap(Direction side)
        {
            var corner = hero.currentPosIndex + side;
            return IsPlain(corner) && IsHarmless(corner + towards);
        }
    }

    /// <summary>
    /// Lets the hero return to the cell that he has hardly left when the key goes up: the player can't have seen this
    /// step begin.
    /// </summary>
    public void LetGo()
    {
        var left = hero.currentPosIndex - hero.lastDirection;
        if (!IsOn || hero is not { isMoving: true, canMove: true, IsNearLastCell: true } || !IsPlain(left))
            return;
        hero.Steps.Go(left, -hero.lastMoveDirection);
        // The next key may be on its way already: the player rolls from key to key.
        GoOn(hero.Game.Time.Game.Now + hero.recalculatedMoveTime);
    }

    public static bool IsWall(Vector2Int cell) =>
        Grid.GetAboveFloorId(cell)
            is TileCodes.WALL
                or TileCodes.INVISIBLE_WALL
                or TileCodes.BLOCK
                or TileCodes.LARGE_BLOCK;

    /// <summary>Whether nothing lies on the cell that would answer the hero's step, as a door or a belt does.</summary>
    bool IsPlain(Vector2Int cell) => IsHarmless(cell) && Grid.FloorAt<GridThing>(cell) is null;

    public bool IsHarmless(Vector2Int cell) => Grid.AboveFloorIsEmpty(cell) && !hero.Fight.Caution.IsPerilous(cell);
}
