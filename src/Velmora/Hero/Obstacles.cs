using Velmora.Enemies;
using Velmora.Lessons;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>What stands on the next cell answers his step.</summary>
sealed class Obstacles(Player hero)
{
    public enum Answer
    {
        GoOn,
        Stop,

        /// <summary>He was turning in mid-step, and ends on the cell where he turned.</summary>
        StepBack,
    }

    /// <summary>A blow that comes too early is tried again so soon, as long as the direction is held.</summary>
    const float RetrySeconds = 0.05f;

    static LocationManager Places => LocationManager.Instance;

    public Answer Meet(Vector2Int cell, Direction towards)
    {
        var thing = Places.GetAboveFloorTransform(cell);
        var code = Places.GetAboveFloorId(cell);
        switch (code)
        {
            case LocationManager.ENEMY or LocationManager.BOSS:
                return Meet(thing?.Get<Enemy>(), cell, towards);

            // A turn against these is no turn: the running step goes on.
            case LocationManager.WALL
            or LocationManager.WALL_DECORATION
            or LocationManager.INVISIBLE_WALL
            or LocationManager.BLOCK
            or LocationManager.TRAP
            or LocationManager.NPC
            or LocationManager.MINECART:
                hero.FaceDirectionNow(towards);
                if (!hero.directionChanged)
                    RunInto(code, cell, towards);
                return Answer.Stop;

            case LocationManager.TREASURE_CHEST
            or LocationManager.ANIMATED_BLOCK
            or LocationManager.INTERACTABLE_PROP
            or LocationManager.PUSHABLE_STONE_PUZZLE
            or LocationManager.SLIDING_STONE_PUZZLE
            or LocationManager.PUSHABLE_OBJECT
            or LocationManager.CHECKPOINT:
                hero.FaceDirectionNow(towards);
                if (hero.directionChanged)
                    return Answer.StepBack;
                return thing?.Get<GridThing>() is { } prop && MakesRoom(prop, towards) ? Answer.GoOn : Answer.Stop;

            default:
                return Answer.GoOn;
        }
    }

    // ---- Enemies

    Answer Meet(Enemy? enemy, Vector2Int cell, Direction towards)
    {
        if (enemy is null or { isSpawning: true })
            return Answer.GoOn;
        if (enemy.isHidden)
        {
            hero.Bump(towards);
            hero.AnimatePlayerTarget();
        }
        else if (!hero.canAttack)
            hero.Steps.MoveAgain(RetrySeconds);
        else
        {
            if (hero.directionChanged)
                hero.Steps.StandOn(cell - towards);
            hero.Attack(towards, enemy);
        }
        return Answer.Stop;
    }

    // ---- What stands firm

    void RunInto(string code, Vector2Int cell, Direction towards)
    {
        if (code == LocationManager.INVISIBLE_WALL)
        {
            hero.AnimatePlayerTarget();
            return;
        }
        if (!hero.HitObject())
            return;
        hero.Bump(towards);
        if (code is not (LocationManager.WALL_DECORATION or LocationManager.TRAP))
        {
            Thud();
            hero.AnimatePlayerTarget();
        }
        if (code is LocationManager.WALL or LocationManager.WALL_DECORATION)
        {
            if (Places.currentLocation is Stage)
                Places.PlayParticleWall(cell.Centre, towards.ToVector2());
            CameraController.Shake(0.1f, 0.5f, 0.03f);
        }
    }

    public void RunIntoDoor(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (!hero.HitObject())
            return;
        Thud();
        hero.Bump(towards);
        CameraController.Shake(0.1f, 0.5f, 0.03f);
        if (GameManager.Instance.firstStageTutorial)
            ScreenFirstTutorial.Instance.OnDoorShut();
    }

    /// <summary>He is too tired for the way on, and is offered some rest.</summary>
    public void StayForEnergy(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (!hero.HitObject())
            return;
        hero.Bump(towards);
        ScreenManager.Instance.ShowUpon(ScreenBuyEnergy.Instance, delay: 0.25f);
    }

    void Thud() => hero.Game.Mixer.Play("player_hitWall", at: hero.Object.Position);

    // ---- What answers

    /// <returns>Whether it has left its cell to him.</returns>
    bool MakesRoom(GridThing prop, Direction towards)
    {
        var way = towards.ToVector2();
        switch (prop)
        {
            case TreasureChest chest when towards == Direction.Up:
                hero.Gestures.ReachUp();
                chest.Open();
                return false;
            case AnimatedBlock { shaking: false } block:
                hero.HitObject();
                hero.Bump(towards);
                block.Hit(way, isPlayer: true);
                hero.AnimatePlayerTarget();
                return false;
            case InteractableProp touched when hero.HitObject():
                Thud();
                hero.Bump(towards);
                touched.Hit();
                return false;
            case CheckpointFloor mark:
                hero.Gestures.Nudge(towards);
                mark.Interact();
                return false;
            case PushableObject ball:
                hero.HitObject();
                hero.Bump(towards);
                return ball.TryMove(way, isPlayer: true);
            case Stone stone:
                return Push(stone, towards);
            case SlidingStonePuzzle { isMoving: false } stone:
                hero.Lean(towards);
                stone.StartMoveToDirection(way);
                hero.Steps.MoveAgain(hero.moveTimePushingStone);
                return false;
            default:
                hero.AnimatePlayerTarget();
                return false;
        }
    }

    bool Push(Stone stone, Direction towards)
    {
        if (stone.TryMove(towards.ToVector2(), movedByDirectionalFloor: false))
        {
            hero.Steps.FollowStone();
            return true;
        }
        if (stone.isMoving)
            hero.StartRoutine(PushOn());
        else
            hero.Lean(towards);
        return false;
    }

    /// <summary>His pause and the stone's way end in the same moment: it only has to come to rest.</summary>
    IEnumerator<Wait> PushOn()
    {
        yield return Wait.EndOfFrame;
        hero.MoveAgain();
    }
}
