namespace Velmora.Enemies.Dungeon;

/// <summary>
/// A ghost that drifts along its path, so pale that it can't be struck. When the hero comes beside it, it warns him,
/// then strikes all eight cells around it. From then until it has faded again it can be struck itself.
/// </summary>
[Template(
    "E-Ghost",
    "name=DungeonGhost xp=30 coins=2:60,3:40 dark hp=2 hearts light art=nightcap_ghost voice=ghost falls=remains/Mist "
        + "hops=0.7,0.6,0.5,0.4 pauses=2,1.7,1.5,1.2"
)]
public sealed class EnemyGhost : MovingEnemy
{
    /// <summary>Opacity of the ghost while it can't be struck.</summary>
    internal const float PaleAlpha = 0.2f;
    const float WarningSeconds = 0.8f;

    /// <summary>Pause between the end of the warning and the ghost's scream.</summary>
    const float BreathSeconds = 0.1f;

    /// <summary>The ghost swells for this time, and strikes when it is largest.</summary>
    const float SwellSeconds = 0.1f;
    const float ClearSeconds = 0.2f;

    /// <summary>Time from the ghost's blow until it begins to fade.</summary>
    const float StaySeconds = 1;

    /// <summary>Time until the ghost begins to fade after it has been struck itself.</summary>
    const float FlightSeconds = 0.2f;

    /// <summary>How long the fading ghost can still be struck.</summary>
    const float SolidSeconds = 0.5f;
    const float FadeSeconds = 0.8f;

    /// <summary>Height of the ghost's nightcap.</summary>
    const float HeadHeight = 1.6f;

    readonly Func<bool> isDisturbed;
    readonly Func<bool> isCalm;
    readonly Func<bool> isTimeToFade;

    MarkedCells marks = null!;

    /// <summary>The stars circle as long as the ghost can be struck.</summary>
    DizzyStars stars = null!;

    /// <summary>True from the ghost's "!" until it has faded again.</summary>
    bool attacking;

    /// <summary>The moment when the ghost begins to fade.</summary>
    double fadesAt;

    /// <summary>True from the ghost's "!" until its blow.</summary>
    bool isBlowToCome;

    public EnemyGhost()
    {
        moveDelay = 1.8f;
        isDisturbed = () => attacking;
        isCalm = () => !attacking;
        isTimeToFade = () => Game.Time.Game.Now >= fadesAt;
    }

    internal override bool StrikesAllAround => true;

    public override IEnumerable<Vector2Int> Threatened =>
        isBlowToCome ? TileGrid.Square(currentPosIndex, distance: 1) : [];

    bool IsHeroBeside => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 1);

    /// <summary>
    /// The pale ghost is there from the beginning, so it doesn't grow like other enemies that appear.
    /// </summary>
    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        Object.LocalScale = Vector2.One;
        spriteRenderer.Alpha = PaleAlpha;
        spriteRenderer.Object.Add(new GhostVeil(spriteRenderer, animator.Subject!));
        marks = Object.AddChild("Warning").Add<MarkedCells>();
        stars = aboveGround.AddChild("Stars").Add<DizzyStars>();
        stars.Object.LocalPosition = new Vector2(0, HeadHeight);
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    public override void WakeUp()
    {
        base.WakeUp();
        isHidden = true;
        attacking = false;
        StartRoutine(Drift());
        StartRoutine(Haunt());
    }

    void OnPlayerMove()
    {
        if (IsAwake && IsHeroBeside)
            PrepareToAppear();
    }

    /// <summary>
    /// Moves the ghost along its path as long as nobody disturbs it. A hop that has begun ends in any case.
    /// </summary>
    IEnumerator<Wait> Drift()
    {
        yield return Wait.Seconds(startDelay);
        while (!Patrol.IsEmpty)
        {
            yield return Wait.Until(isCalm);
            var step = Patrol.Next;
            if (CanStepOn(currentPosIndex + step))
            {
                if (IsHeroBeside)
                {
                    PrepareToAppear();
                    continue;
                }
                Face(step);
                Hop(step);
                yield return UntilEntry;
                if (TryEnter(step))
                    Patrol.Advance();
                yield return UntilLanding;
            }
            yield return Wait.Seconds(moveDelay);
        }
    }

    protected override void ShrinkShadow() { }

    // ---- The ghost's blow

    void PrepareToAppear()
    {
        if (attacking || dead)
            return;
        attacking = true;
        isBlowToCome = true;
        if (HeroHere is { } hero)
            spriteRenderer.IsFlipped = hero.currentPosIndex.x < currentPosIndex.x;
        Alert();
        marks.Show(this);
        animator.Trigger("Threaten");
    }

    IEnumerator<Wait> Haunt()
    {
        while (true)
        {
            yield return Wait.Until(isDisturbed);
            yield return Wait.Seconds(WarningSeconds);
            EndAlert();
            yield return Wait.Seconds(BreathSeconds);

            Say("attack");
            animator.Trigger("Attack");
            spriteRenderer.FadeTo(1, ClearSeconds);
            body.ScaleTo(1.2f, SwellSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);
            Particles.Burst("nightcap_ghost/Mist", Object, new Vector2(0, 0.4f), spriteRenderer.Order + 1);
            yield return Wait.Seconds(SwellSeconds);

            isBlowToCome = false;
            MarkedCells.Strike(this, "Ghost");
            marks.Hide();
            isHidden = false;
            FadeAfter(StaySeconds);
            stars.Show(StaySeconds + SolidSeconds, spriteRenderer.Order + 1);
            yield return Wait.Until(isTimeToFade);

            Say("disappear");
            spriteRenderer.FadeTo(PaleAlpha, FadeSeconds);
            yield return Wait.Seconds(SolidSeconds);
            isHidden = true;
            yield return Wait.Seconds(FadeSeconds - SolidSeconds);
            attacking = false;
        }
    }

    void FadeAfter(float seconds) => fadesAt = Game.Time.Game.Now + seconds;

    /// <summary>
    /// The ghost doesn't strike back, but soon fades into the mist. If it is fading already, a blow doesn't delay that.
    /// </summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (isTimeToFade())
            return;
        FadeAfter(FlightSeconds);
        stars.LastUntil(fadesAt + SolidSeconds);
    }

    protected override void OnDie()
    {
        spriteRenderer.KillTweens();
        base.OnDie();
        isBlowToCome = false;
        marks.Hide();
        stars.Hide();
    }
}
