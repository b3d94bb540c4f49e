namespace Velmora.Enemies.Music;

/// <summary>
/// A bomb in the shape of a note. Once it has noticed the hero it follows him for three hops, gets hotter each time,
/// warns for a second and explodes. Only a bomb that is beaten before that gives coins and experience.
/// </summary>
[Template(
    "E-BombNote",
    "name=MusicOtamatone xp=30 coins=1:40,2:60 hp=2 hearts=all type=PathFinding light art=bomb_note voice=musicOtamatone falls=remains/Soot"
)]
public sealed class EnemyMusicOtamatone : MovingEnemy
{
    /// <summary>How near the hero must come before the bomb notices him, in cells.</summary>
    const int SightCells = 2;

    /// <summary>The number of hops after which the bomb burns.</summary>
    const int Hops = 3;

    /// <summary>Time from the moment when the bomb notices the hero until its first hop.</summary>
    const float AlertSeconds = 0.6f;
    const float HopSeconds = 0.15f;
    const float PauseSeconds = 1;

    /// <summary>Time until the bomb looks again for a way.</summary>
    const float BlockedSeconds = 0.5f;

    /// <summary>Time from a blow until the bomb hops on.</summary>
    const float StartledSeconds = 0.4f;

    /// <summary>Time for which the bomb burns before it explodes.</summary>
    const float WarningSeconds = 1;

    /// <summary>
    /// The sounds of the first three hops, each higher than the last. Later hops sound like the third.
    /// </summary>
    static readonly string[] hopSounds = ["step0", "step1", "step2"];

    /// <summary>The bomb's sheets, each hotter than the last. It begins with the first one.</summary>
    readonly Subject[] looks = new Subject[Hops + 1];
    MarkedCells marks = null!;
    Routine? life;

    /// <summary>Whether the bomb has noticed the hero.</summary>
    bool startedFollow;

    /// <summary>The number of the bomb's hops so far.</summary>
    int qtyMoves;

    internal override bool StrikesAllAround => true;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        // The bomb stands there from the beginning.
        Object.LocalScale = Vector2.One;
        marks = Object.AddChild("Warning").Add<MarkedCells>();
        looks[0] = animator.Subject!;
        for (var heat = 1; heat <= Hops; heat++)
            looks[heat] = Game.Pictures.Subject($"{looks[0].Name}_{heat}");
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    public override void WakeUp()
    {
        base.WakeUp();
        startedFollow = false;
        qtyMoves = 0;
        moveTime = HopSeconds;
        life = null;
        OnPlayerMove();
    }

    // The bomb listens for its whole life, so that taking it from its pool allocates nothing.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void Reset()
    {
        base.Reset();
        marks.Hide();
    }

    bool SeesHero => Grid.IsPlayerInNeighborhood(currentPosIndex, SightCells);

    void OnPlayerMove()
    {
        if (!IsAwake || startedFollow || dead || !SeesHero)
            return;
        startedFollow = true;
        Say("alert");
        FaceHero();
        TryPlay("Alert");
        Startle();
        // A blow may already have set the bomb off.
        life ??= StartRoutine(Follow(AlertSeconds));
    }

    /// <summary>
    /// Lets the bomb follow the hero until it burns. Only one such routine runs: a blow ends the last one and starts
    /// another.
    /// </summary>
    IEnumerator<Wait> Follow(float delay)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            var step = StepToHero();
            FaceHero();
            if (IsHeroAt(step))
                step = Direction.None;
            else if (!CanStepOn(currentPosIndex + step))
            {
                if (SeesHero)
                    Startle();
                yield return Wait.Seconds(BlockedSeconds);
                continue;
            }

            Say("step_jump");
            Say(hopSounds[Math.Min(qtyMoves, Hops - 1)], delay: 0.2f);
            animator.Subject = looks[Math.Min(qtyMoves + 1, Hops)];
            animator.Trigger("AdvanceStep");
            Hop(step);
            yield return UntilEntry;
            TryEnter(step);
            yield return UntilLanding;

            if (++qtyMoves == Hops)
            {
                StartRoutine(Burn());
                yield break;
            }
            yield return Wait.Seconds(PauseSeconds);
        }
    }

    void Startle()
    {
        body.ScaleTo(new Vector2(1.15f, 0.8f), 0.1f).Repeat(Loop.Yoyo, 2);
        body.MoveLocalYTo(-0.1f, 0.15f).Delay(0.2f).Repeat(Loop.Yoyo, 2);
    }

    IEnumerator<Wait> Burn()
    {
        Alert();
        Say("explosion_alert");
        animator.Trigger("Warning");
        marks.Show(this);
        yield return Wait.Seconds(WarningSeconds);

        EndAlert();
        Say("explode");
        dontDropCoins = true;
        dontReceiveXp = true;
        BombBlast.Begin(this);
        Die();
        spriteShadow.Object.IsActiveItself = false;
        body.IsActiveItself = false;
    }

    /// <summary>The bomb doesn't strike back, but hops on, even while it burns.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        life?.Stop();
        SlideBack();
        life = StartRoutine(Follow(StartledSeconds));
    }

    protected override void OnDie()
    {
        base.OnDie();
        marks.Hide();
    }
}
