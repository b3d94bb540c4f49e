namespace Velmora.Enemies;

/// <summary>
/// An enemy that walks its path until the hero stands in its row or column. It then stops and shoots along that line,
/// again and again as long as he stays. <c>shot</c> names what it shoots.
/// </summary>
public abstract class LineShooter : MovingEnemy
{
    /// <summary>How far the enemy sees in its row and column, in cells.</summary>
    const int SightCells = 4;

    /// <summary>Time from the moment when the enemy sees the hero until it takes aim.</summary>
    const float NoticeSeconds = 0.2f;

    /// <summary>Time from a blow that the enemy has survived until it takes aim.</summary>
    const float AnswerSeconds = 0.4f;
    const float RecoilSeconds = 0.25f;

    /// <summary>How long the enemy stands still after a shot if the hero has left.</summary>
    const float CalmSeconds = 1;

    readonly Func<bool> isTime;
    string shot = "";
    Routine? life;

    /// <summary>The moment when the enemy hops on or, if it has noticed the hero, takes aim.</summary>
    double nextDeed;

    /// <summary>The direction in which the enemy shoots.</summary>
    Direction attackDir = Direction.Right;

    /// <summary>Whether the enemy has noticed the hero, and will take aim at its next deed.</summary>
    bool willAttack;

    /// <summary>Whether the enemy aims, shoots, or recovers from its shot.</summary>
    bool attacking;
    bool isMoving;
    Projectile? lastSpawnedProjectile;

    /// <summary>The cell to which the present hop leads.</summary>
    Vector2Int targetPosIndex;

    protected LineShooter() => isTime = () => Game.Time.Game.HasReached(nextDeed);

    /// <summary>Time from the enemy's "!" to its shot.</summary>
    protected virtual float ShootSeconds => 0.5f;

    /// <summary>How long the enemy doesn't look for the hero after a shot.</summary>
    protected virtual float RestSeconds => 1;

    /// <summary>Time from the end of its rest until the enemy takes aim again, if the hero is still there.</summary>
    protected virtual float AgainSeconds => NoticeSeconds;

    /// <summary>
    /// Whether a hopping enemy looks for the hero from the cell where it will land, instead of the one that it leaves.
    /// </summary>
    protected virtual bool LooksAhead => false;

    Vector2Int Viewpoint => LooksAhead && isMoving ? targetPosIndex : currentPosIndex;

    public override IEnumerable<Vector2Int> Threatened => IsWarning ? Grid.LineOfFire(currentPosIndex, attackDir) : [];

    public override IEnumerable<Vector2Int> Watched => Grid.LinesOfFire(currentPosIndex);

    public override bool FliesBy => true;

    bool SeesHero => Grid.IsPlayerInNeighborhoodHorizontalOrVerticalLine(Viewpoint, SightCells);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        shot = parameters.Text("shot");
    }

    // The enemy listens for its whole life, so that taking it from its pool allocates nothing.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void Reset()
    {
        base.Reset();
        life = null;
        lastSpawnedProjectile = null;
    }

    public override void WakeUp()
    {
        base.WakeUp();
        willAttack = false;
        attacking = false;
        isMoving = false;
        nextDeed = Game.Time.Game.Now + startDelay;
        life = StartRoutine(Live());
    }

    void OnPlayerMove()
    {
        if (life is null || dead || attacking || willAttack || !SeesHero)
            return;
        Notice();
        // An enemy in the middle of a hop lands first.
        if (!isMoving)
            nextDeed = Game.Time.Game.Now + NoticeSeconds;
    }

    /// <summary>Makes the enemy shoot towards the hero as soon as it can.</summary>
    void Notice()
    {
        willAttack = true;
        attackDir = Grid.SideOfPlayer(Viewpoint) ?? attackDir;
    }

    /// <summary>The enemy follows only the clock, so no blow can keep it from its next action.</summary>
    IEnumerator<Wait> Live()
    {
        while (true)
        {
            yield return Wait.Until(isTime);
            if (willAttack)
            {
                TakeAim();
                yield return Wait.Seconds(ShootSeconds);
                Shoot();
                yield return Wait.Seconds(RecoilSeconds + RestSeconds);
                attacking = false;
                LookAround(RestSeconds > 0 ? 0 : CalmSeconds, AgainSeconds);
                continue;
            }
            if (Patrol.IsEmpty)
            {
                nextDeed = double.PositiveInfinity;
                continue;
            }

            var step = Patrol.Next;
            if (IsHeroAt(step))
            {
                Notice();
                continue;
            }
            isMoving = true;
            targetPosIndex = currentPosIndex + step;
            Face(step);
            StartHop();
            Hop(step);
            yield return UntilEntry;
            if (TryEnter(step))
                Patrol.Advance();
            else if (IsHeroAt(step))
                Notice();
            yield return UntilLanding;
            isMoving = false;
            if (!willAttack)
                LookAround(moveDelay, NoticeSeconds);
        }
    }

    /// <param name="delay">Time until the enemy walks on, if the hero isn't there.</param>
    /// <param name="aimDelay">Time until the enemy takes aim, if the hero is there.</param>
    void LookAround(float delay, float aimDelay)
    {
        if (SeesHero)
        {
            Notice();
            delay = aimDelay;
        }
        nextDeed = Game.Time.Game.Now + delay;
    }

    protected virtual void StartHop()
    {
        animator.Trigger("Move");
        Say("step_jump");
        Say("step", delay: 0.35f);
    }

    void TakeAim()
    {
        attacking = true;
        willAttack = false;
        Face(attackDir);
        Alert();
        Aim(attackDir, ShootSeconds);
        animator.Trigger(Has("PreAttack") ? "PreAttack" : "Attack");
        Say("attack_pre");
    }

    void Shoot()
    {
        if (Has("PreAttack"))
            animator.Trigger("Attack");
        Say("attack");
        EndAlert();
        lastSpawnedProjectile = Projectile.Take(shot, this);
        lastSpawnedProjectile.Fly(attackDir);
    }

    /// <summary>The enemy shoots back along the line of the blow.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (attacking || dir == Vector2.Zero)
            return;
        if (isMoving)
        {
            SlideBack();
            isMoving = false;
            life!.Stop();
            life = StartRoutine(Live());
        }
        attackDir = (-dir).ToDirection();
        willAttack = true;
        Aim(attackDir, AnswerSeconds + ShootSeconds);
        nextDeed = Game.Time.Game.Now + AnswerSeconds;
    }

    /// <summary>The enemy's last shot vanishes with it.</summary>
    protected override void OnDie()
    {
        base.OnDie();
        if (lastSpawnedProjectile?.Shooter == this)
            lastSpawnedProjectile.Destroy();
    }
}
