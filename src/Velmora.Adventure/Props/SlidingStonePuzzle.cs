namespace Velmora.Props;

/// <summary>A smooth block that slides until something stops it.</summary>
[Template("SP2-SlidingStonePuzzle", "art=sliding_stone")]
[OnGrid(TileCodes.SLIDING_STONE_PUZZLE, Layer.Above, Stops.Feet | Stops.Shots)]
public sealed class SlidingStonePuzzle : PuzzleStone
{
    const float MoveSeconds = 0.15f;

    readonly Action moveOn;
    Particles trail = null!;

    /// <summary>The direction in which the stone slides, or has slid last.</summary>
    Vector2 dir;

    public SlidingStonePuzzle() => moveOn = () => TryMoveToTheNextTile();

    protected override void Build(Parameters parameters)
    {
        trail = Object.AddChild("Trail").Add(new Particles("sliding_stone/Trail"));
        base.Build(parameters);
    }

    protected internal override void Join(Location place)
    {
        base.Join(place);
        (place as Stage)?.slidingStonesPuzzle.Add(this);
    }

    protected internal override void Quit(Location place) => (place as Stage)?.slidingStonesPuzzle.Remove(this);

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (isMoving)
        {
            hero.AnimatePlayerTarget();
            return false;
        }
        hero.Lean(towards);
        hero.Steps.RememberPush();
        Ride.End();
        StartMoveToDirection(towards.ToVector2());
        hero.Steps.MoveAgain(hero.moveTimePushingStone);
        return false;
    }

    /// <summary>Lets the stone slide. A stone that slides already is turned.</summary>
    /// <returns>Whether the stone leaves its cell.</returns>
    public bool StartMoveToDirection(Vector2 dir)
    {
        if (!canMove)
            return false;
        EndSlide();
        this.dir = dir;
        return TryMoveToTheNextTile();
    }

    /// <summary>Lets the stone slide one cell further, unless something stops it or a floor takes it.</summary>
    bool TryMoveToTheNextTile()
    {
        if (isMoving && Grid.FloorAt<FloorTrigger>(currentPosIndex) is { } floor)
        {
            StopMove();
            floor.OnTrigger();
            return false;
        }

        var target = currentPosIndex + dir.ToDirection();
        StopShots(target);
        if (!TryClear(target))
        {
            StopMove();
            Bump(dir, reach: 0.2f, seconds: MoveSeconds * 0.3f);
            return false;
        }
        if (!isMoving)
            SetOff();
        Enter(target);
        Object.MoveLocalTo(target.Centre, MoveSeconds).Ease(Ease.Linear);
        Call(moveOn, MoveSeconds);
        return true;
    }

    /// <summary>
    /// Clears the next cell for the stone, if something there gives way. The stone runs over enemies, but not over the
    /// hero, and doorways are too narrow for it.
    /// </summary>
    /// <returns>Whether the stone can slide there.</returns>
    bool TryClear(Vector2Int cell)
    {
        if (Grid.GetFloorId(cell) == TileCodes.DOOR)
            return false;
        switch (Grid.GetAboveFloorId(cell))
        {
            case TileCodes.EMPTY_FLOOR:
                return true;
            case TileCodes.DESTRUCTIBLE_PROP:
                Break(cell);
                return true;
            case TileCodes.ENEMY:
                RunOver(cell, dir);
                return true;
            case TileCodes.ANIMATED_BLOCK:
                Grid.ThingAt<AnimatedBlock>(cell)?.ProjectileHit(dir);
                return false;
            default:
                return false;
        }
    }

    /// <summary>Shows that the stone begins to slide, and frees its plate.</summary>
    void SetOff()
    {
        isMoving = true;
        trail.Play();
        body.ScaleTo(dir.X != 0 ? new Vector2(1.05f, 0.95f) : new Vector2(0.95f, 1.05f), 0.1f);
        Game.Mixer.Play("misc_slidingStone_move", at: Object.Position);
        Game.Mixer.Play("misc_slidingStone_moving", owner: this);
        ReleaseFloor();
    }

    void StopMove()
    {
        EndSlide();
        body.ScaleTo(1, 0.15f).Ease(Ease.OutBack);
        Game.Mixer.Play("misc_slidingStone_stop", at: Object.Position);
        PressFloor();
    }

    void EndSlide()
    {
        isMoving = false;
        CancelCall(moveOn);
        trail.Stop();
        Game.Mixer.FadeOutAllOf(this, 0.25f);
    }
}
