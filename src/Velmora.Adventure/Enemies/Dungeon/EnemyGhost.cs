namespace Velmora.Enemies.Dungeon;

/// <summary>
/// Drifts along its path, so pale that nobody can strike it. Whoever comes beside it is warned; then it strikes all eight
/// cells around it, and can be struck itself until it has faded again.
/// </summary>
[Template(
    "E-Ghost",
    "name=DungeonGhost xp=30 coins=2:60,3:40 dark hp=2 hearts light art=nightcap_ghost voice=ghost falls=remains/Mist "
        + "hops=0.7,0.6,0.5,0.4 pauses=2,1.7,1.5,1.2"
)]
public sealed class EnemyGhost : MovingEnemy
{
    const float Pale = 0.2f;
    const float WarningSeconds = 0.8f;
    const float SilenceSeconds = 0.1f;
    const float ClearSeconds = 0.2f;

    /// <summary>From its blow, or from one that it has felt, until it begins to fade.</summary>
    const float StaySeconds = 1;
    const float FlightSeconds = 0.2f;

    /// <summary>Fading it can be struck for so long, then no more.</summary>
    const float SolidSeconds = 0.5f;
    const float FadeSeconds = 0.8f;

    /// <summary>Of its nightcap.</summary>
    const float HeadHeight = 1.6f;

    readonly Func<bool> isCalled;
    readonly Func<bool> isCalm;
    readonly Func<bool> isTimeToFade;

    MarkedCells marks = null!;

    /// <summary>They circle as long as it can be struck.</summary>
    DizzyStars stars = null!;
    bool isAwake;

    /// <summary>From its "!" until it has faded again.</summary>
    bool attacking;
    double fadesAt;

    /// <summary>Its blow is still to come.</summary>
    bool isDrawingBreath;

    public EnemyGhost()
    {
        moveDelay = 1.8f;
        isCalled = () => attacking;
        isCalm = () => !attacking;
        isTimeToFade = () => Game.Time.Game.Now >= fadesAt;
    }

    public override IEnumerable<Vector2Int> Threatened =>
        isDrawingBreath ? TileGrid.Square(currentPosIndex, distance: 1) : [];

    bool HasGuest => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 1);

    /// <summary>It has always been there, if one looks closely.</summary>
    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        Object.LocalScale = Vector2.One;
        spriteRenderer.Alpha = Pale;
        marks = Object.AddChild("Warning").Add<MarkedCells>();
        stars = Object.AddChild("Stars").Add<DizzyStars>();
        stars.Object.LocalPosition = new Vector2(0, HeadHeight);
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    // Its whole life, so that whoever calls it makes no garbage.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    public override void WakeUp()
    {
        base.WakeUp();
        isHidden = isAwake = true;
        StartRoutine(Drift());
        StartRoutine(Haunt());
    }

    void OnPlayerMove()
    {
        if (isAwake && HasGuest)
            PrepareToAppear();
    }

    /// <summary>As long as nobody disturbs it, it follows its path. A hop that has begun ends in any case.</summary>
    IEnumerator<Wait> Drift()
    {
        yield return Wait.Seconds(startDelay);
        while (!Patrol.IsEmpty)
        {
            yield return Wait.Until(isCalm);
            var step = Patrol.Next;
            if (CanStepOn(currentPosIndex + step))
            {
                if (HasGuest)
                {
                    PrepareToAppear();
                    continue;
                }
                if (step.IsHorizontal())
                    spriteRenderer.IsFlipped = step == Direction.Left;
                Hop(step);
                yield return UntilEntry;
                if (TryEnter(step))
                    Patrol.Advance();
                yield return UntilLanding;
            }
            yield return Wait.Seconds(moveDelay);
        }
    }

    protected override void Leap() { }

    // ---- Its blow

    void PrepareToAppear()
    {
        if (attacking || dead)
            return;
        attacking = isDrawingBreath = true;
        if (HeroHere is { } hero)
            spriteRenderer.IsFlipped = hero.currentPosIndex.x < currentPosIndex.x;
        Alert();
        marks.Show(currentPosIndex, this);
        animator.Trigger("Threaten");
    }

    IEnumerator<Wait> Haunt()
    {
        while (true)
        {
            yield return Wait.Until(isCalled);
            yield return Wait.Seconds(WarningSeconds);
            EndAlert();
            yield return Wait.Seconds(SilenceSeconds);

            Say("attack");
            animator.Trigger("Attack");
            spriteRenderer.FadeTo(1, ClearSeconds);
            body.ScaleTo(1.2f, SilenceSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);
            Particles.Burst("nightcap_ghost/Mist", Object, new Vector2(0, 0.4f), spriteRenderer.Order + 1);
            yield return Wait.Seconds(SilenceSeconds);

            isDrawingBreath = false;
            MarkedCells.Strike(Grid, currentPosIndex, "Ghost");
            marks.Hide();
            isHidden = false;
            FadeIn(StaySeconds);
            stars.Show(StaySeconds + SolidSeconds, spriteRenderer.Order + 1);
            yield return Wait.Until(isTimeToFade);

            Say("disappear");
            spriteRenderer.FadeTo(Pale, FadeSeconds);
            yield return Wait.Seconds(SolidSeconds);
            isHidden = true;
            yield return Wait.Seconds(FadeSeconds - SolidSeconds);
            attacking = false;
        }
    }

    void FadeIn(float seconds) => fadesAt = Game.Time.Game.Now + seconds;

    /// <summary>It doesn't strike back, but flees into the mist.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        FadeIn(FlightSeconds);
        stars.LastUntil(fadesAt + SolidSeconds);
    }

    protected override void OnDie()
    {
        spriteRenderer.KillTweens();
        base.OnDie();
        marks.Hide();
        stars.Hide();
    }
}
