namespace Velmora.Props;

/// <summary>A heavy block that the hero pushes, one cell at a time.</summary>
[Template("SP1-Stone", "art=stone")]
[OnGrid(TileCodes.PUSHABLE_STONE_PUZZLE, Layer.Above, Stops.Feet | Stops.Shots)]
public sealed class Stone : PuzzleStone
{
    /// <summary>The time in which a belt pushes the stone to the next cell.</summary>
    const float BeltSeconds = 0.1f;

    readonly Action endMove;

    public Stone() => endMove = EndMove;

    protected internal override void Join(Location place)
    {
        base.Join(place);
        (place as Stage)?.stones.Add(this);
    }

    protected internal override void Quit(Location place) => (place as Stage)?.stones.Remove(this);

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (TryMove(towards.ToVector2(), movedByDirectionalFloor: false))
        {
            hero.Steps.FollowStone();
            return true;
        }
        if (isMoving)
        {
            // The player pushes again before the stone rests. That counts when it does, unless a belt takes the stone
            // away.
            if (Grid.FloorAt<FloorTrigger>(currentPosIndex) is null)
                hero.Steps.Wish = towards;
            hero.StartRoutine(PushOn(hero));
        }
        else
        {
            hero.Steps.Wish = Direction.None;
            hero.Lean(towards);
        }
        return false;
    }

    /// <summary>
    /// Lets the hero push on in the next frame: his pause and the stone's way end in the same moment, and the stone has
    /// to rest first.
    /// </summary>
    static IEnumerator<Wait> PushOn(Player hero)
    {
        yield return Wait.EndOfFrame;
        hero.MoveAgain();
    }

    /// <returns>Whether the stone begins to move; its cell is free then.</returns>
    public bool TryMove(Vector2 dir, bool movedByDirectionalFloor)
    {
        if (!canMove || isMoving)
            return false;
        var target = currentPosIndex + dir.ToDirection();
        StopShots(target);
        if (!TryClear(target, dir, isStrong: movedByDirectionalFloor))
        {
            Game.Mixer.Play("player_hitWall", at: Object.Position);
            Bump(dir, reach: 0.1f, seconds: 0.1f);
            return false;
        }

        isMoving = true;
        if (!movedByDirectionalFloor)
            Ride.End();
        Game.Mixer.Play("misc_puzzleStone_move", at: Object.Position);
        ReleaseFloor();
        Enter(target);
        PressFloor();

        // The stone moves in step with the hero behind it.
        var hero = GameManager.Instance.player;
        var seconds = movedByDirectionalFloor ? BeltSeconds : hero.moveTimePushingStone;
        Object.MoveLocalTo(target.Centre, seconds).Ease(hero.curveMove);
        Call(endMove, seconds);
        return true;
    }

    /// <summary>Clears the next cell for the stone, if something there gives way.</summary>
    /// <param name="isStrong">Whether the push runs enemies over. Only a belt's does.</param>
    /// <returns>Whether the stone can move there.</returns>
    bool TryClear(Vector2Int cell, Vector2 dir, bool isStrong)
    {
        if (Grid.FloorAt<Door>(cell) is { open: false })
            return false;
        switch (Grid.GetAboveFloorId(cell))
        {
            case TileCodes.EMPTY_FLOOR:
                return true;
            case TileCodes.DESTRUCTIBLE_PROP:
                Break(cell);
                return true;
            case TileCodes.ENEMY when isStrong:
                RunOver(cell, dir);
                return true;
            default:
                return false;
        }
    }

    void EndMove()
    {
        isMoving = false;
        if (Grid.FloorAt<FloorTrigger>(currentPosIndex) is { } floor)
            floor.OnTrigger();
        else
            Ride.End();
    }
}
