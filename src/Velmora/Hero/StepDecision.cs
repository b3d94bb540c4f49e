namespace Velmora.Hero;

/// <summary>
/// What the next cell does to the hero's step. First a step that is already running is turned, then the cell's codes are
/// read in a fixed order; each stops him, hands the work to what stands there, or lets him go on.
/// </summary>
sealed class StepDecision(Player hero)
{
    readonly Doorways doorways = new(hero);

    static LocationManager Locations => LocationManager.Instance;

    public void Try(Direction towards)
    {
        hero.direction = towards;
        if (hero.dead || hero.sleeping || !hero.canMove || hero.attacking || towards == Direction.None)
            return;
        InputManager.Instance.releasedTouch = false;

        var way = towards.ToVector2();
        var target = hero.currentPosIndex + towards;
        var place = hero.lastMoveTarget + way;
        hero.directionChanged = false;
        if (hero.isMoving)
            Turn(towards, ref target, ref place);
        else if (!Locations.CanMove(target))
        {
            hero.FaceDirectionNow(towards);
            return;
        }
        hero.moveDirection = way;

        if (!MayEnter(target, towards) || !doorways.Enter(target, bump: () => HitWall(towards)))
            return;
        if (hero.isMoving && !hero.directionChanged)
            return;
        doorways.Leave(towards);
        hero.TurnAndHop(towards);
        hero.Move(target, place, towards);
    }

    /// <summary>
    /// A step is running. Early in it a turn starts from the cell he leaves, later from the one he enters; reversing
    /// leads back.
    /// </summary>
    void Turn(Direction towards, ref Vector2Int target, ref Vector2 place)
    {
        var running = hero.lastMoveDirection;
        if (towards.ToVector2() == -running)
        {
            hero.directionChanged = true;
            return;
        }
        if (towards.ToVector2() == running)
            return;

        var left = Vector2.Distance(hero.lastMoveTarget, hero.PositionTransform);
        if (left > 1 - hero.percentMoveToSameFloor)
        {
            target -= hero.lastDirection;
            place -= running;
        }
        hero.directionChanged = Locations.CanMove(target);
    }

    bool MayEnter(Vector2Int cell, Direction towards)
    {
        switch (Locations.GetAboveFloorId(cell))
        {
            case LocationManager.INVISIBLE_WALL:
                hero.FaceDirectionNow(towards);
                return false;
            case LocationManager.WALL:
                HitWall(towards, dustAt: cell.Centre);
                return false;
            case var code when LocationManager.idsCantPassThrough.Contains(code):
                HitWall(towards);
                return false;
            default:
                return true;
        }
    }

    /// <summary>A turn into a wall is no turn: the running step goes on.</summary>
    void HitWall(Direction towards, Vector2? dustAt = null)
    {
        hero.FaceDirectionNow(towards);
        if (hero.directionChanged || hero.hittingObject)
            return;
        hero.Game.Mixer.Play("player_hitWall", at: hero.Object.Position);
        hero.HitObject();
        hero.Bump(towards);
        hero.PlayMoveAnimation(1);
        if (dustAt is { } place && Locations.currentLocation is Stage)
            Locations.PlayParticleWall(place, towards.ToVector2());
        CameraController.Shake(0.1f, 0.5f, 0.03f);
    }
}
