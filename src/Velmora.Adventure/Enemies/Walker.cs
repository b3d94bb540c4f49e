namespace Velmora.Enemies;

/// <summary>
/// Walks from cell to cell. Whoever stands where it wants to go is warned, then struck; who has gone by then is unhurt.
/// </summary>
public abstract class Walker : MovingEnemy
{
    const float AnswerSeconds = 0.4f;
    const float WarningSeconds = 0.7f;
    const float LungeSeconds = 0.45f;

    const float ReachSeconds = 0.1f;

    /// <summary>It looks so often whether the raised paw has come down.</summary>
    const float StareSeconds = 0.05f;

    /// <summary>From a blow to the next step.</summary>
    const float CalmSeconds = 1;

    Routine? life;
    Direction attackDir;
    bool isMoving;
    bool attacking;
    bool lookingBack;

    /// <summary>Until its lunge reaches him: whoever has stepped out by then gets away. In a race there is no such mercy.</summary>
    float Reach => Place.HitsCostTime ? 0 : ReachSeconds;

    /// <summary>From its "!" until its blow is felt.</summary>
    float BlowSeconds => WarningSeconds + Reach;

    /// <summary>What is told of a hero whom it has beaten.</summary>
    protected abstract string AttackOrigin { get; }

    /// <summary>It answers blows, and strikes again and again while he stays.</summary>
    protected virtual bool IsFierce => true;

    /// <summary>It doesn't hop off before one that has been announced: who presses in time shall hit. In a race it does.</summary>
    bool SeesBlowComing => Caution.IsUnhurried && HeroHere?.Fight.Owes(currentPosIndex) == true;

    /// <summary>It has something to do even when nobody is near.</summary>
    protected virtual bool IsRestless => !Patrol.IsEmpty;

    protected virtual string HopClip => lookingBack ? "MoveBack" : "Move";

    /// <summary>A blow that comes too late to stop its own makes nobody dizzy.</summary>
    protected override string HurtClip => attacking && Has("Flinch") ? "Flinch" : base.HurtClip;

    /// <summary>From the start of a hop until it is heard to stand again.</summary>
    protected virtual float SettleSeconds => moveTime;

    /// <summary>From its "!" until it is heard to threaten.</summary>
    protected virtual float GrowlDelay => 0.4f;

    /// <summary>So far it lunges. It hits the same cell.</summary>
    protected virtual float LungeReach => 0.65f;

    /// <summary>Until it looks again for a way.</summary>
    protected virtual float WaitSeconds => 0.3f;

    /// <summary>It leans back from the cell that it will strike.</summary>
    public override IEnumerable<Vector2Int> Threatened => IsWarning ? [currentPosIndex + attackDir] : [];

    /// <summary>Before its "!" a blow makes it begin anew, and the next one is quicker than its answer.</summary>
    internal override float SecondsToBeat(float secondsToBlow) =>
        hp == 2 && IsFierce && !attacking ? secondsToBlow - BlowSeconds : base.SecondsToBeat(secondsToBlow);

    public override void WakeUp()
    {
        base.WakeUp();
        isMoving = attacking = lookingBack = false;
        if (IsRestless)
            Begin(startDelay);
    }

    protected void Begin(float delay)
    {
        Rest();
        life = StartRoutine(Live(delay));
    }

    /// <summary>It does nothing any more until it begins anew.</summary>
    protected void Rest() => life?.Stop();

    /// <summary>Where it wants to go: None is a hop on the spot, null is nowhere for now.</summary>
    protected virtual Direction? NextStep() => Patrol.Next;

    /// <summary>Where it will want to go next, as far as it knows.</summary>
    protected virtual Direction Ahead => Patrol.IsEmpty ? Direction.None : Patrol.Next;

    /// <summary>It has entered the cell it wanted.</summary>
    protected virtual void OnStepped() => Patrol.Advance();

    /// <summary>One routine for its whole life, so that steps and blows make no garbage.</summary>
    IEnumerator<Wait> Live(float delay, bool isAngry = false)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            while (isAngry)
            {
                Threaten();
                yield return Wait.Seconds(WarningSeconds);
                var isMeant = IsHeroAt(attackDir);
                Lunge();
                var reach = isMeant ? Reach : 0;
                if (reach > 0)
                    yield return Wait.Seconds(reach);
                var hasThrownBack = isMeant && Strike();
                yield return Wait.Seconds(LungeSeconds - reach);
                EndAttack();
                // Who was thrown back and returns at once must have a chance to strike.
                isAngry = IsFierce && !hasThrownBack && IsHeroAt(attackDir);
                if (isAngry)
                    continue;
                if (!IsRestless)
                    yield break;
                yield return Wait.Seconds(CalmSeconds - LungeSeconds);
            }

            if (NextStep() is not { } step)
            {
                LoseAim();
                yield return Wait.Seconds(WaitSeconds);
                continue;
            }
            Face(step);
            if (IsHeroAt(step))
            {
                (attackDir, isAngry) = (step, true);
                continue;
            }
            LoseAim();
            if (SeesBlowComing)
            {
                FaceHero();
                yield return Wait.Seconds(StareSeconds);
                continue;
            }

            isMoving = true;
            StartHop();
            Hop(step);
            yield return UntilEntry;
            if (TryEnter(step))
                OnStepped();
            else if (IsFierce && IsHeroAt(step))
                (attackDir, isAngry) = (step, true);
            yield return UntilLanding;
            isMoving = false;
            if (isAngry)
                continue;
            if (IsHeroAt(Ahead))
                Aim(moveDelay + BlowSeconds);
            yield return Wait.Seconds(moveDelay);
        }
    }

    protected virtual void StartHop()
    {
        animator.Trigger(HopClip);
        Say("step_jump");
        Say("step", delay: SettleSeconds);
    }

    protected virtual void Face(Direction side)
    {
        if (side.IsHorizontal())
            spriteRenderer.IsFlipped = side == Direction.Left;
        else if (side.IsVertical())
            lookingBack = side == Direction.Up && Has("MoveBack");
    }

    // ---- Blows

    void Threaten()
    {
        attacking = true;
        Face(attackDir);
        animator.Trigger(
            Has("Threaten") ? "Threaten"
            : lookingBack ? "IdleBack"
            : "Idle"
        );
        Alert();
        if (IsHeroAt(attackDir))
            Aim(BlowSeconds);
        else
            Foretell(BlowSeconds);
        Say("attack_pre", GrowlDelay);
        body.ScaleTo(0.75f, 0.3f).Delay(0.4f);
        body.MoveLocalTo(attackDir.ToVector2() * -0.42f, 0.3f).Ease(Ease.OutBack).Delay(0.4f);
    }

    void Lunge()
    {
        Say("attack");
        EndAlert();
        TryPlay(!IsHeroAt(attackDir) && Has("Miss") ? "Miss" : "Strike");
        body.ScaleTo(1.1f, 0.25f).Ease(Ease.OutBack);
        body.MoveLocalTo(attackDir.ToVector2() * LungeReach, 0.25f);
        body.ScaleTo(1, 0.15f).Delay(0.25f);
        body.MoveLocalTo(Vector2.Zero, 0.15f).Delay(0.25f);
        // It falls upon him who stands below.
        if (attackDir == Direction.Down)
            spriteRenderer.UpdateSpriteDepth(currentPosIndex.y + 1, 3);
    }

    /// <returns>Whether it has thrown the hero back.</returns>
    bool Strike() =>
        IsHeroAt(attackDir) && GameManager.Instance.player.ReceiveAttack(attackDir.ToVector2(), AttackOrigin, this);

    void EndAttack()
    {
        attacking = false;
        spriteRenderer.UpdateSpriteDepth(currentPosIndex.y, 3);
    }

    /// <summary>A blow ends its hop, and it answers. A lunge that is under way goes on.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (!IsFierce || attacking || dir == Vector2.Zero)
            return;
        if (isMoving)
            SlideBack();
        isMoving = false;
        attackDir = (-dir).ToDirection();
        if (IsHeroAt(attackDir))
            Aim(AnswerSeconds + BlowSeconds);
        Rest();
        life = StartRoutine(Live(AnswerSeconds, isAngry: true));
    }
}
