namespace Velmora.Enemies.Music;

/// <summary>
/// A crab under a lost wig. It pops up when the hero comes within two cells, and chases him. When he has escaped, it
/// returns home and is a wig again.
/// </summary>
[Template(
    "E-Hider",
    "name=MusicCabelim xp=20 coins=1:40,2:60 hp=2 hearts=all type=PathFinding light mark art=hider voice=musicCabelim falls=remains/Curls"
)]
public sealed class EnemyMusicCabelim : Chaser
{
    /// <summary>How near the hero must come before the crab pops up, in cells.</summary>
    const int SightCells = 2;
    const float AppearSeconds = 0.5f;
    const float HideSeconds = 0.15f;

    /// <summary>How long the crab needs when a blow has dragged it out of its wig.</summary>
    const float StartledSeconds = 0.4f;

    Routine? change;

    /// <summary>Whether the crab just pops up, or creeps into its wig.</summary>
    bool IsChanging => change is { IsRunning: true };

    protected override string AttackOrigin => "Music Cabelim";
    protected override string HopClip => "Move";
    protected override float SettleSeconds => 0.3f;
    protected override float LungeReach => 0.45f;

    /// <summary>A hidden crab only waits for the hero.</summary>
    protected override bool IsRestless => !isHidden;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        // The wig lies there from the beginning.
        Object.LocalScale = Vector2.One;
        isHidden = true;
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    public override void WakeUp()
    {
        isHidden = true;
        base.WakeUp();
    }

    // The crab listens for its whole life, so that hiding allocates nothing.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        if (IsAwake && isHidden && !dead && !IsChanging && Grid.IsPlayerInNeighborhood(currentPosIndex, SightCells))
            change = StartRoutine(Appear());
    }

    IEnumerator<Wait> Appear()
    {
        Say("appear");
        animator.Trigger("Appear");
        body.MoveLocalYTo(0.8f, AppearSeconds / 2).Repeat(Loop.Yoyo, 2);
        ShowHearts(true);
        yield return Wait.Seconds(AppearSeconds);

        isHidden = false;
        Begin(delay: 0);
    }

    /// <summary>When the crab is back home after a chase, it creeps into its wig.</summary>
    protected override void LookAround()
    {
        var wasAstray = IsAstray;
        base.LookAround();
        if (!wasAstray || IsAstray)
            return;
        Rest();
        change = StartRoutine(Hide());
    }

    /// <summary>A crab that creeps into its wig goes nowhere.</summary>
    protected override Direction? NextStep() => IsChanging ? null : base.NextStep();

    IEnumerator<Wait> Hide()
    {
        Say("hide");
        animator.Trigger("Disappear");
        body.ScaleTo(new Vector2(1.2f, 0.8f), HideSeconds / 2).Ease(Ease.OutBack).Repeat(Loop.Yoyo, 2);
        yield return Wait.Seconds(HideSeconds);

        ShowHearts(false);
        isHidden = true;
    }

    /// <summary>A crab that is struck in its wig, or on its way into it, comes out.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (isHidden || IsChanging)
        {
            change?.Stop();
            isHidden = false;
            ShowHearts(true);
            Begin(StartledSeconds);
        }
        base.OnHurt(dir);
    }
}
