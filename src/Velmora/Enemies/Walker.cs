namespace Velmora.Enemies;

/// <summary>
/// Hops from cell to cell. Whoever stands where it wants to go is warned, then struck; whoever has gone by then is
/// unhurt.
/// </summary>
public abstract class Walker : Enemy
{
    const float AnswerSeconds = 0.4f;
    const float WarningSeconds = 0.7f;
    const float LungeSeconds = 0.45f;

    /// <summary>From the blow to the next step.</summary>
    const float CalmSeconds = 1;

    /// <summary>At this share of a hop it enters the next cell, or turns back.</summary>
    const float EntryShare = 0.6f;

    static readonly Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    Routine? life;

    /// <summary>The middle of its cell: there a hop leads that fails.</summary>
    Vector2 home;
    Direction attackDir;
    bool isMoving;
    bool attacking;
    bool lookingBack;

    public float moveTime = 0.2f;
    public float moveDelay = 1;

    internal Patrol Patrol { get; private set; } = null!;

    /// <summary>What is told of a hero whom it has beaten.</summary>
    protected abstract string AttackOrigin { get; }

    /// <summary>It answers blows, and strikes again and again while he stays.</summary>
    protected virtual bool IsFierce => true;

    /// <summary>It has something to do even when nobody is near.</summary>
    protected virtual bool IsRestless => !Patrol.IsEmpty;

    static LocationManager Locations => LocationManager.Instance;

    public override void WakeUp()
    {
        Patrol = new Patrol(path);
        home = Object.LocalPosition;
        if (IsRestless)
            life = StartRoutine(Live(startDelay));
    }

    /// <summary>Where it wants to go: None is a hop on the spot, null is nowhere for now.</summary>
    protected virtual Direction? NextStep() => Patrol.Next;

    /// <summary>It has entered the cell it wanted.</summary>
    protected virtual void OnStepped() => Patrol.Advance();

    /// <summary>One routine for its whole life: nothing is made anew for a step or a blow.</summary>
    IEnumerator<Wait> Live(float delay, bool isAngry = false)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            while (isAngry)
            {
                Threaten();
                yield return Wait.Seconds(WarningSeconds);
                Strike();
                yield return Wait.Seconds(LungeSeconds);
                EndAttack();
                isAngry = IsFierce && IsHeroAt(attackDir);
                if (!isAngry && !IsRestless)
                    yield break;
                if (!isAngry)
                    yield return Wait.Seconds(CalmSeconds - LungeSeconds);
            }

            if (NextStep() is not { } step)
            {
                yield return Wait.Seconds(0.3f);
                continue;
            }
            Face(step);
            if (IsHeroAt(step))
            {
                (attackDir, isAngry) = (step, true);
                continue;
            }

            var landing = Game.Time.Game.Now + moveTime;
            Hop(step);
            yield return Wait.Seconds(moveTime * EntryShare);
            if (Enter(step))
            {
                yield return Wait.Seconds((float)(landing - Game.Time.Game.Now));
            }
            else
            {
                SlideBack();
                yield return Wait.Seconds(moveTime / 2);
                if (IsFierce && IsHeroAt(step))
                    (attackDir, isAngry) = (step, true);
            }
            isMoving = false;
            Say("step");
            if (!isAngry)
                yield return Wait.Seconds(moveDelay);
        }
    }

    // ---- Steps

    void Face(Direction step)
    {
        if (step.IsHorizontal())
            spriteRenderer.IsFlipped = step == Direction.Left;
        else if (step.IsVertical())
            lookingBack = step == Direction.Up;
    }

    void Hop(Direction step)
    {
        isMoving = true;
        animator.Trigger(lookingBack ? "MoveBack" : "Move");
        Say("step_jump");
        Object.MoveLocalTo(home + step.ToVector2(), moveTime).Ease(curveMove);
        var shadow = spriteShadow.Object;
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.6f, moveTime * EntryShare).Ease(curveMove).Repeat(Loop.Yoyo, 2);
    }

    /// <summary>Whoever is first has the cell.</summary>
    bool Enter(Direction step)
    {
        var target = currentPosIndex + step;
        if (step != Direction.None)
        {
            if (!Locations.AboveFloorIsTotallyEmpty(target))
                return false;
            Locations.ChangeObjectPosition(currentPosIndex, target, LocationManager.ENEMY, Object);
            Set(target);
            home += step.ToVector2();
        }
        OnStepped();
        return true;
    }

    void SlideBack()
    {
        Object.KillTweens();
        Object.MoveLocalTo(home, moveTime / 2).Ease(Ease.InOutQuad);
    }

    // ---- Blows

    bool IsHeroAt(Direction side) => side != Direction.None && Locations.IsPlayer(currentPosIndex + side);

    void Threaten()
    {
        attacking = true;
        Face(attackDir);
        animator.Trigger(lookingBack ? "IdleBack" : "Idle");
        Alert();
        Say("attack_pre", delay: 0.4f);
        body.ScaleTo(0.75f, 0.3f).Delay(0.4f);
        body.MoveLocalTo(attackDir.ToVector2() * -0.42f, 0.3f).Ease(Ease.OutBack).Delay(0.4f);
    }

    void Strike()
    {
        Say("attack");
        EndAlert();
        body.ScaleTo(1.1f, 0.25f).Ease(Ease.OutBack);
        body.MoveLocalTo(attackDir.ToVector2() * 0.65f, 0.25f);
        body.ScaleTo(1, 0.15f).Delay(0.25f);
        body.MoveLocalTo(Vector2.Zero, 0.15f).Delay(0.25f);
        if (IsHeroAt(attackDir))
            GameManager.Instance.player.ReceiveAttack(attackDir.ToVector2(), AttackOrigin);
        if (attackDir == Direction.Down)
            spriteRenderer.UpdateSpriteDepth(currentPosIndex.y + 1, 3);
    }

    void EndAttack()
    {
        attacking = false;
        spriteRenderer.UpdateSpriteDepth(currentPosIndex.y, 3);
    }

    /// <summary>A blow ends its hop, and it answers; one that is under way goes on.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (!IsFierce || attacking || dir == Vector2.Zero)
            return;
        if (isMoving)
            SlideBack();
        isMoving = false;
        attackDir = (-dir).ToDirection();
        life?.Stop();
        life = StartRoutine(Live(AnswerSeconds, isAngry: true));
    }
}
