using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// A mole that hides in its hole until the hero comes beside it. It marks the ground around it, strikes all eight
/// cells, and then stays open to blows for a while. With <c>every</c> it also comes up by itself at that interval, like
/// an alarm clock, and twice as often when it is the last enemy.
/// </summary>
[MapWord("every", typeof(float))]
[Template("E-Mole", "name=ForestMole xp=20 coins=2:40,3:60 art=mole voice=mole falls=remains/Earth")]
public sealed class EnemyMole : Enemy
{
    /// <summary>Time from the mole's "!" until it jumps out of its hole.</summary>
    const float AlarmSeconds = 1;

    /// <summary>Time from the beginning of the jump until the mole strikes.</summary>
    const float JumpSeconds = 0.235f;

    /// <summary>Time after the mole's blow in which it is open to blows.</summary>
    const float OpenSeconds = 1.2f;

    /// <summary>How long the mole takes back into its hole. Until then it can still be struck.</summary>
    const float DiveSeconds = 1;

    /// <summary>Height of the mole's head while it stands outside its hole.</summary>
    const float HeadHeight = 1.22f;

    readonly Func<bool> isTime;
    MarkedCells marks = null!;
    DizzyStars stars = null!;

    /// <summary>Seconds from one alarm to the next; 0 if the mole only waits for the hero.</summary>
    float interval;

    /// <summary>The moment when the mole has last come up by itself.</summary>
    double lastAlarm;

    /// <summary>Whether the mole is up, or on its way up or down.</summary>
    bool attacking;

    /// <summary>Whether the mole jumps, and hasn't struck yet.</summary>
    bool isJumping;

    public EnemyMole() => isTime = () => Game.Time.Game.HasReached(lastAlarm + (IsLast ? interval / 2 : interval));

    bool IsLast => Stage is { currentQtyEnemies: 1 };

    /// <summary>Whether the mole has rung or heard the hero, and comes up soon.</summary>
    public bool ComesUp => isHidden && attacking;

    internal override bool StrikesAllAround => true;

    /// <summary>The marked cells are in danger until the mole has struck.</summary>
    internal override bool IsAboutToStrike(Vector2Int cell) =>
        isJumping ? cell.IsAround(currentPosIndex) : base.IsAboutToStrike(cell);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        interval = parameters.Float("every");
        // The hole is there from the beginning.
        Object.LocalScale = Vector2.One;
        isHidden = true;
        marks = Object.AddChild("Warning").Add<MarkedCells>();
        stars = aboveGround.AddChild("Stars").Add<DizzyStars>();
        stars.Object.LocalPosition = new Vector2(0, HeadHeight);
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    /// <summary>
    /// A mole with a <see cref="Enemy.startDelay"/> shows itself once while the hero is still far away.
    /// </summary>
    public override void WakeUp()
    {
        base.WakeUp();
        if (interval > 0)
            StartRoutine(Ring());
        else if (startDelay > 0)
            Call(TryJumpOut, startDelay);
    }

    IEnumerator<Wait> Ring()
    {
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            lastAlarm = Game.Time.Game.Now;
            TryJumpOut();
            yield return Wait.Until(isTime);
        }
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        if (Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 1))
            TryJumpOut();
    }

    /// <summary>
    /// Called when the hero strikes the mole's hole, which brings the mole up. In a race it stays below, because that
    /// would cost the hero time.
    /// </summary>
    internal override void Shrug()
    {
        if (!Place.HitsCostTime)
            TryJumpOut();
    }

    void TryJumpOut()
    {
        if (!attacking && !dead)
            StartRoutine(JumpOut());
    }

    IEnumerator<Wait> JumpOut()
    {
        attacking = true;
        Alert();
        Say("attack_alert");
        animator.Trigger("Alarm");
        marks.Show(this);
        yield return Wait.Seconds(AlarmSeconds);

        animator.Trigger("Attack");
        isJumping = true;
        EndAlert();
        Say("attack");
        Throw("mole/Earth");
        yield return Wait.Seconds(JumpSeconds);

        MarkedCells.Strike(this, "Mole");
        marks.Hide();
        isJumping = false;
        isHidden = false;
        stars.Show(OpenSeconds, spriteRenderer.Order + 1);
        yield return Wait.Seconds(OpenSeconds);

        Say("kiss");
        Throw("mole/Kisses");
        Say("dive", delay: 0.7f);
        animator.Trigger("Hide");
        yield return Wait.Seconds(DiveSeconds);

        isHidden = true;
        attacking = false;
    }

    void Throw([ContentName(ContentKind.Particles)] string what) =>
        Particles.Burst(what, Object, new Vector2(0, 0.3f), spriteRenderer.Order + 1);

    protected override void OnDie()
    {
        base.OnDie();
        isJumping = false;
        marks.Hide();
        stars.Hide();
    }
}
