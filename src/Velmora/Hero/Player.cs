namespace Velmora.Hero;

/// <summary>
/// The hero. He stands on one cell and goes one cell a step: the grid changes first, the news goes out, then his picture
/// follows. <see cref="StepDecision"/> says what each cell does to his step.
/// </summary>
public sealed class Player : Component
{
    const float LongestStep = 1.5f;
    const float HurriedHop = 1.3f;

    readonly StepDecision decision;

    // Kept, so that walking makes no garbage.
    readonly Action endMove;
    readonly Action moveAgain;
    readonly Action updatePlayerDepth;
    Tween moveTween;

    public Player()
    {
        decision = new StepDecision(this);
        endMove = EndMove;
        moveAgain = MoveAgain;
        updatePlayerDepth = UpdatePlayerDepth;
    }

    // ---- Times of a step

    public float moveTime = 0.2f;
    public float moveTimeMount = 0.12f;
    public float moveTimePushingStone = 0.3f;
    public float currentMoveTime;
    public float recalculatedMoveTime;
    public float delayNextMove = 0.1f;
    public float currentDelayNextMove;

    /// <summary>After this share of a step a turn starts from the cell he enters, before it from the one he leaves.</summary>
    public float percentMoveToSameFloor = 0.4f;
    public Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    // ---- Where he is and where he is going

    /// <summary>From the moment a step starts this is its target.</summary>
    public Vector2Int currentPosIndex;

    /// <summary>Of the latest try; None when he has stopped walking.</summary>
    public Direction direction;

    /// <summary>Of the latest step that really started.</summary>
    public Direction lastDirection;

    /// <summary>Where he looks, also after he has stopped.</summary>
    public Direction globalDirection = Direction.Right;
    public Vector2 moveDirection;
    public Vector2 lastMoveDirection;
    public Vector2 lastMoveTarget;

    /// <summary>Where his step ends: what flies to him aims there.</summary>
    public Vector2 nextMoveTarget => lastMoveTarget;
    public bool directionChanged;
    public bool isMoving;
    public bool hittingObject;
    public bool willStepFloorTrigger;
    public bool hasMovedSinceStart;
    public bool playNextMoveSound = true;

    /// <summary>Where he looked when a portal took him.</summary>
    public Vector2 scaleBeforeTeleport = new(-1, 1);
    public int qtyMovesInSequence;

    public bool dead;
    public bool sleeping;
    public bool attacking;

    // ---- His hearts

    public int hp;
    public int maxHp = 2;
    public string causeOfDeath = "";

    public int HP
    {
        get => hp;
        set => hp = Math.Clamp(value, 0, maxHp);
    }

    /// <summary>Who is on his way, revives or rides isn't hit at all.</summary>
    public Holds InvulnerableHolds { get; } = new();

    /// <summary>Who has just solved a puzzle is hit, but loses no heart.</summary>
    public Holds InvencibleHolds { get; } = new();

    public bool invulnerable => !InvulnerableHolds.AreFree;
    public bool invencible => !InvencibleHolds.AreFree;

    public void RecoverHP() => HP = maxHp;

    /// <summary>As good as new, whatever he was doing.</summary>
    public new void Reset()
    {
        StopStep();
        body.KillTweens();
        (body.LocalPosition, body.LocalScale) = (Vector2.Zero, Vector2.One);
        body.IsActiveItself = true;
        FaceDirectionNow(Direction.Right);
        sleeping = dead = attacking = false;
        RecoverHP();
        Object.IsActiveItself = true;
    }

    /// <summary>He rises where he fell.</summary>
    public void Revive() => Reset();

    /// <summary>Whatever hurts him asks here; he may be safe, evade it, or be pushed away.</summary>
    /// <param name="dir">From the attacker to him; zero for a danger under his feet.</param>
    /// <param name="attackOrigin">What is told of his end, such as "Red Slime".</param>
    /// <returns>Whether he was pushed into the next cell.</returns>
    public bool ReceiveAttack(Vector2 dir, string attackOrigin)
    {
        if (dead || invulnerable)
            return false;
        if (!invencible)
            HP--;
        if (HP > 0)
            return false;
        causeOfDeath = attackOrigin;
        dead = true;
        GameManager.Instance.Die();
        return false;
    }

    /// <summary>Pushed without a wound, and dizzy for a moment.</summary>
    public void KnockbackAndStun(Vector2 knockbackDir, Vector2Int targetPosIndex) { }

    /// <param name="forceSleep">No luck keeps him awake.</param>
    public void Sleep(float time, bool forceSleep) { }

    /// <summary>An enemy dies and drops coins: twice as many?</summary>
    public bool WillHaveLucky() => false;

    // ---- What stops him

    /// <summary>Whoever stops him from outside takes a hold of his own.</summary>
    public Holds MoveHolds { get; } = new();

    public bool canMove => MoveHolds.AreFree && !willStepFloorTrigger;

    /// <summary>Carries everything that is seen of him; bumps and lunges move it, and it rests at the middle.</summary>
    public SceneObject body = null!;

    /// <summary>His pictures look to the left; turned over for the right.</summary>
    public SceneObject spritesParent = null!;

    /// <summary>His own shine, for dark places.</summary>
    public PointLight pointLight = null!;

    public Animator[] animators = [];

    /// <summary>In drawing order.</summary>
    public Drawable[] sprites = [];

    public SceneObject cachedTransform => Object;

    public Vector2 PositionTransform
    {
        get => Object.LocalPosition;
        set => Object.LocalPosition = value;
    }

    protected override void OnCreated()
    {
        body = Object.AddChild("Body");
        spritesParent = body.AddChild("Sprites");
        Dress("dog_body", "dog_head");
        pointLight = Object.AddChild("Light").Add(new PointLight { Range = 4 });
        pointLight.Object.IsActiveItself = false;
        RecoverHP();
        currentMoveTime = moveTime;
        currentDelayNextMove = delayNextMove;
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.Swipe, OnSwipe);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    public void OnSwipe() => TryMove(InputManager.Instance.direction);

    public void TryMove(Direction dir) => decision.Try(dir);

    /// <summary>Puts him on a cell. Who calls writes him into the grid.</summary>
    public void SetPosition(Vector2 position, Vector2Int posIndex)
    {
        StopStep();
        Object.LocalPosition = lastMoveTarget = position;
        currentPosIndex = posIndex;
        Object.IsActiveItself = true;
        hasMovedSinceStart = false;
        UpdatePlayerDepth();
        GameManager.Instance.playerTargetPos.LocalPosition = position;
    }

    /// <summary>Starts the step that the decision has allowed.</summary>
    /// <param name="dontOverrideIndex">What stands on the target cell stays in the grid.</param>
    public void Move(Vector2Int target, Vector2 targetPos, Direction towards, bool dontOverrideIndex = false)
    {
        var locations = LocationManager.Instance;
        if (body.LocalPosition != Vector2.Zero && locations.AboveFloorIsEmpty(target))
            ReturnBody();
        willStepFloorTrigger =
            locations.GetFloorId(target) == LocationManager.FLOOR_TRIGGER
            && locations.GetFloorTransform(target) is not null;
        lastDirection = globalDirection = towards;
        lastMoveDirection = towards.ToVector2();
        lastMoveTarget = targetPos;

        locations.ChangeObjectPosition(currentPosIndex, target, LocationManager.PLAYER, Object, dontOverrideIndex);
        currentPosIndex = target;
        EventManager.TriggerEvent(EventManager.PlayerChangePosition);

        isMoving = true;
        GameManager.Instance.ShowTarget(targetPos);
        moveTween.Kill();
        CancelCall(endMove);
        recalculatedMoveTime = Math.Clamp(
            currentMoveTime * Vector2.Distance(Object.LocalPosition, targetPos),
            0,
            LongestStep
        );
        moveTween = Object.MoveLocalTo(targetPos, recalculatedMoveTime).Ease(curveMove).OnDone(endMove);

        // Going up he stays before what he leaves until he is half-way.
        if (towards == Direction.Up)
            Call(updatePlayerDepth, recalculatedMoveTime / 2);
        else
            UpdatePlayerDepth();
    }

    /// <summary>Looks that way and hops.</summary>
    public void TurnAndHop(Direction towards)
    {
        FaceDirectionNow(towards);
        PlayMoveAnimation(directionChanged ? HurriedHop : 1);
    }

    public void EndMove()
    {
        isMoving = false;
        hasMovedSinceStart = true;
        CancelCall(moveAgain);
        if (HasLetGo)
            StopWalking();
        else
            Call(moveAgain, currentDelayNextMove);
    }

    public void MoveAgain()
    {
        if (HasLetGo)
        {
            StopWalking();
            return;
        }
        TryMove(direction);
        qtyMovesInSequence++;
    }

    public void PlayMoveAnimation(float speed)
    {
        foreach (var layer in animators)
        {
            layer.Speed = speed;
            layer.Trigger("Move");
        }

        if (playNextMoveSound)
        {
            Game.Mixer.Play("player_step_jump", at: Object.Position);
            Game.Mixer.Play("player_step", at: Object.Position, delay: currentMoveTime * 0.5f);
        }
        playNextMoveSound = true;
    }

    /// <summary>Up and down keep the side he looked to.</summary>
    public void FaceDirectionNow(Direction towards)
    {
        if (towards.IsHorizontal())
            spritesParent.LocalScale = new Vector2(towards == Direction.Left ? 1 : -1, 1);
    }

    public void UpdatePlayerDepth()
    {
        for (var i = 0; i < sprites.Length; i++)
            sprites[i].UpdateSpriteDepth(currentPosIndex.y, 5 + i);
    }

    /// <summary>Above or below whole places, while he is between two.</summary>
    public void UpdatePlayerSortingLayer(int sortingValue)
    {
        for (var i = 0; i < sprites.Length; i++)
            sprites[i].Order = sortingValue + 5 + i;
    }

    /// <summary>A bump lasts a moment, in which there is no second one.</summary>
    public void HitObject()
    {
        hittingObject = true;
        Call(EndHitObject, 0.15f);
    }

    public void EndHitObject() => hittingObject = false;

    /// <summary>Against something that doesn't give way, and back.</summary>
    public void Bump(Direction towards)
    {
        // Seen from above, a lunge downwards needs a longer way to look the same.
        var reach = towards == Direction.Down ? 0.7f : 0.4f;
        body.KillTweens();
        body.LocalPosition = Vector2.Zero;
        body.MoveLocalTo(towards.ToVector2() * reach, 0.1f).Ease(Ease.OutBack);
        body.MoveLocalTo(Vector2.Zero, 0.1f).Delay(0.1f);
    }

    void Dress(params string[] layers)
    {
        animators = new Animator[layers.Length];
        sprites = new Drawable[layers.Length];
        for (var i = 0; i < layers.Length; i++)
        {
            var layer = spritesParent.AddChild(layers[i]);
            sprites[i] = layer.Add(new Sprite());
            animators[i] = layer.Add(new Animator(layers[i]));
        }
    }

    internal void StopStep()
    {
        Object.KillTweens();
        CancelCall(endMove);
        CancelCall(moveAgain);
        isMoving = false;
        willStepFloorTrigger = false;
    }

    bool HasLetGo => InputManager.Instance.releasedTouch || dead || !InputManager.Instance.IsTouching;

    void StopWalking()
    {
        InputManager.Instance.releasedTouch = true;
        qtyMovesInSequence = 0;
        direction = Direction.None;
    }

    void ReturnBody()
    {
        body.KillTweens();
        body.MoveLocalTo(Vector2.Zero, 0.1f);
        body.LocalScale = Vector2.One;
    }
}
