namespace Velmora.Enemies;

/// <summary>
/// An enemy that walks from cell to cell. When the hero stands where it wants to go, it warns him and then strikes; if
/// he has gone by then, he is unhurt.
/// </summary>
public abstract class Walker : MovingEnemy
{
    /// <summary>Time from a blow that the enemy has survived until it warns the hero of its answer.</summary>
    const float AnswerSeconds = 0.4f;
    const float WarningSeconds = 0.7f;

    /// <summary>At the end of its warning, the enemy leans back for so long.</summary>
    const float LeanBackSeconds = 0.3f;
    const float LungeSeconds = 0.45f;

    /// <summary>How long a lunge needs to the hero, but for a race.</summary>
    const float UsualReachSeconds = 0.1f;

    /// <summary>How long the enemy's body needs forward in a lunge.</summary>
    const float ForwardSeconds = 0.25f;

    /// <summary>How long the enemy's body needs back after a lunge.</summary>
    const float BackSeconds = 0.15f;

    /// <summary>How often the enemy checks whether the hero's announced blow has come.</summary>
    const float StareSeconds = 0.05f;

    /// <summary>Time from the enemy's blow to its next step.</summary>
    const float CalmSeconds = 1;

    Routine? life;

    /// <summary>The direction in which the enemy strikes.</summary>
    Direction attackDir;
    bool isMoving;
    bool attacking;

    /// <summary>Whether the enemy shows its back, because it has last gone up.</summary>
    bool lookingBack;

    /// <summary>
    /// Time until the lunge reaches the hero: if he has left the cell by then, he gets away. In a race there is no such
    /// mercy.
    /// </summary>
    float ReachSeconds => Place.HitsCostTime ? 0 : UsualReachSeconds;

    /// <summary>Time from the enemy's "!" until its blow is felt.</summary>
    float BlowSeconds => WarningSeconds + ReachSeconds;

    /// <summary>The name of the attack, stored as the cause if it kills the hero.</summary>
    protected abstract string AttackOrigin { get; }

    /// <summary>Whether the enemy answers blows, and strikes again and again while the hero stays.</summary>
    protected virtual bool IsFierce => true;

    /// <summary>
    /// Whether the hero has announced a blow at this enemy. It doesn't hop away then, so that a player who presses in
    /// time hits. In a race it does.
    /// </summary>
    bool SeesBlowComing => Caution.IsUnhurried && HeroHere?.Fight.Owes(currentPosIndex) == true;

    /// <summary>Whether the enemy has something to do even when the hero isn't near.</summary>
    protected virtual bool IsRestless => !Patrol.IsEmpty;

    protected virtual string HopClip => lookingBack ? "MoveBack" : "Move";

    /// <summary>A blow that comes too late to stop the enemy's own blow doesn't make it dizzy.</summary>
    protected override string HurtClip => attacking && Has("Flinch") ? "Flinch" : base.HurtClip;

    /// <summary>Time from the start of a hop until the sound of the landing.</summary>
    protected virtual float SettleSeconds => moveTime;

    /// <summary>Time from the enemy's "!" until its threatening sound.</summary>
    protected virtual float GrowlDelay => 0.4f;

    /// <summary>How far the enemy's picture lunges. It hits the next cell in any case.</summary>
    protected virtual float LungeReach => 0.65f;

    /// <summary>How long the enemy waits before it looks again for a way.</summary>
    protected virtual float WaitSeconds => 0.3f;

    /// <summary>The cell that the enemy is about to strike, while it leans back from it.</summary>
    public override IEnumerable<Vector2Int> Threatened => IsWarning ? [currentPosIndex + attackDir] : [];

    /// <summary>
    /// A blow before the enemy's "!" makes it begin anew, and the hero's next blow is quicker than its answer. So an
    /// enemy with two hearts can be beaten in time, too.
    /// </summary>
    internal override float SecondsToBeat(float secondsToBlow) =>
        hp == 2 && IsFierce && !attacking ? secondsToBlow - BlowSeconds : base.SecondsToBeat(secondsToBlow);

    public override void WakeUp()
    {
        base.WakeUp();
        lookingBack = false;
        attacking = false;
        isMoving = false;
        if (IsRestless)
            Begin(startDelay);
    }

    protected void Begin(float delay)
    {
        Rest();
        life = StartRoutine(Live(delay));
    }

    /// <summary>Stops the enemy until it begins anew.</summary>
    protected void Rest() => life?.Stop();

    /// <summary>Called before each step, so that the enemy can change its mind about where to go.</summary>
    protected virtual void LookAround() { }

    /// <summary>
    /// Returns the direction in which the enemy wants to go. None means a hop on the spot; null means nowhere for now.
    /// </summary>
    protected virtual Direction? NextStep() => Patrol.Next;

    /// <summary>The direction in which the enemy will want to go next, as far as it knows.</summary>
    protected virtual Direction Ahead => Patrol.IsEmpty ? Direction.None : Patrol.Next;

    /// <summary>Called when the enemy has entered the cell that it wanted.</summary>
    protected virtual void OnStepped() => Patrol.Advance();

    /// <summary>One routine serves the enemy's whole life, so that steps and blows allocate nothing.</summary>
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
                var reachSeconds = isMeant ? ReachSeconds : 0;
                if (reachSeconds > 0)
                    yield return Wait.Seconds(reachSeconds);
                var hasThrownBack = isMeant && Strike();
                yield return Wait.Seconds(LungeSeconds - reachSeconds);
                EndAttack();
                // A hero who was thrown back and returns at once must have a chance to strike.
                isAngry = IsFierce && !hasThrownBack && IsHeroAt(attackDir);
                if (isAngry)
                    continue;
                if (!IsRestless)
                    yield break;
                yield return Wait.Seconds(CalmSeconds - LungeSeconds);
            }

            LookAround();
            if (NextStep() is not { } step)
            {
                LoseAim();
                yield return Wait.Seconds(WaitSeconds);
                continue;
            }
            Face(step);
            if (IsHeroAt(step))
            {
                attackDir = step;
                isAngry = true;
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
            {
                attackDir = step;
                isAngry = true;
            }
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

    protected override void Face(Direction side)
    {
        base.Face(side);
        if (side.IsVertical())
            lookingBack = side == Direction.Up && Has("MoveBack");
    }

    // ---- Blows

    void Threaten()
    {
        attacking = true;
        Face(attackDir);
        var clip =
            Has("Threaten") ? "Threaten"
            : lookingBack ? "IdleBack"
            : "Idle";
        animator.Trigger(clip);
        Alert();
        if (IsHeroAt(attackDir))
            Aim(BlowSeconds);
        else
            Foretell(BlowSeconds);
        Say("attack_pre", GrowlDelay);
        body.ScaleTo(0.75f, LeanBackSeconds).Delay(WarningSeconds - LeanBackSeconds);
        body.MoveLocalTo(attackDir.ToVector2() * -0.42f, LeanBackSeconds)
            .Ease(Ease.OutBack)
            .Delay(WarningSeconds - LeanBackSeconds);
    }

    void Lunge()
    {
        Say("attack");
        EndAlert();
        TryPlay(!IsHeroAt(attackDir) && Has("Miss") ? "Miss" : "Strike");
        body.ScaleTo(1.1f, ForwardSeconds).Ease(Ease.OutBack);
        var lunge = body.MoveLocalTo(attackDir.ToVector2() * LungeReach, ForwardSeconds);
        body.ScaleTo(1, BackSeconds).After(lunge);
        body.MoveLocalTo(Vector2.Zero, BackSeconds).After(lunge);
        // The enemy is drawn in front of a hero who stands below it.
        if (attackDir == Direction.Down)
            spriteRenderer.UpdateSpriteDepth(currentPosIndex.y + 1, 3);
    }

    /// <returns>Whether the enemy has thrown the hero back.</returns>
    bool Strike() =>
        IsHeroAt(attackDir) && GameManager.Instance.player.ReceiveAttack(attackDir.ToVector2(), AttackOrigin, this);

    void EndAttack()
    {
        attacking = false;
        spriteRenderer.UpdateSpriteDepth(currentPosIndex.y, 3);
    }

    /// <summary>A blow ends the enemy's hop, and the enemy answers it. A lunge that is under way goes on.</summary>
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
