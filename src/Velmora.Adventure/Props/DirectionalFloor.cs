using Velmora.Enemies;

namespace Velmora.Props;

/// <summary>
/// A conveyor belt. It carries stones and the hero one cell on, and whatever is in their way has to yield.
/// </summary>
[Template("FTR-DirectionalFloor", "face=Right")]
[MapWord("face", typeof(Direction))]
public sealed class DirectionalFloor : FloorTrigger
{
    const float PushSeconds = 0.1f;

    readonly Action fallIntoStep;
    Animator animator = null!;

    public DirectionalFloor() => fallIntoStep = FallIntoStep;

    /// <summary>The direction in which the belt runs.</summary>
    public Direction direction { get; private set; }

    protected override void Build(Parameters parameters)
    {
        direction = parameters.One<Direction>("face");
        Object.Add(new Sprite());
        animator = Object.Add(new Animator($"pusher_floor_{direction.PictureName()}"));
    }

    /// <summary>The belt looks for its neighbours only now, when all of them lie there.</summary>
    protected override void Start()
    {
        var look = new BeltLook(this);
        if (look.From is { } side)
            animator.Subject = Game.Pictures.Subject($"pusher_floor_{side.PictureName()}_{direction.PictureName()}");
        look.LayRails(Object);
        UpdateDepth(currentPosIndex.y);
        FallIntoStep();
    }

    // ---- Carrying

    public override void OnTrigger()
    {
        var thing = Grid.GetAboveFloorTransform(currentPosIndex);
        var hero = thing?.Get<Player>();
        var stone = thing?.Get<PuzzleStone>();
        if ((hero?.Ride ?? stone?.Ride)?.GoesOn(this) != true)
        {
            hero?.MoveAgain();
            return;
        }
        if (hero is not null)
            Carry(hero);
        else
            Push(stone!);
        Game.Mixer.Play("misc_directionalFloor_move", at: Object.Position);
        animator.Trigger("Move");
        CancelCall(fallIntoStep);
        Call(fallIntoStep, animator.Subject!.Clips["Move"].Seconds);
    }

    void Carry(Player hero)
    {
        var target = currentPosIndex + direction;
        if (Grid.GetAboveFloorId(target) == TileCodes.MINECART)
            hero.TryMove(direction);
        else if (!TryClear(target) || !hero.Carry(direction, PushSeconds))
            hero.Jolt(direction);
    }

    /// <summary>Clears the next cell for the hero. Whatever is there has to yield, if it can.</summary>
    bool TryClear(Vector2Int cell)
    {
        var thing = Grid.GetAboveFloorTransform(cell);
        switch (Grid.GetAboveFloorId(cell))
        {
            case TileCodes.EMPTY_FLOOR:
                return true;
            case TileCodes.ENEMY:
                thing?.Get<Enemy>()?.ForceKill(direction.ToVector2(), Slayer.Trap);
                return true;
            case TileCodes.DESTRUCTIBLE_PROP:
                thing?.Get<DestructibleProp>()?.Hit(isPlayer: true, delay: 0);
                return true;
            default:
                return thing?.Get<PuzzleStone>() is { } stone && Push(stone);
        }
    }

    /// <returns>False when the stone stays.</returns>
    bool Push(PuzzleStone stone) =>
        stone switch
        {
            Stone block => block.TryMove(direction.ToVector2(), movedByDirectionalFloor: true),
            SlidingStonePuzzle block => block.StartMoveToDirection(direction.ToVector2()),
            _ => false,
        };

    /// <summary>Lets this belt drift in step with all others.</summary>
    void FallIntoStep()
    {
        var seconds = animator.Subject!.Clips["Idle"].Seconds;
        animator.Play("Idle", at: (float)(Game.Time.Game.Now % seconds / seconds));
    }
}
