namespace Velmora.Enemies;

/// <summary>
/// An enemy that waits, warns, and jumps a cell along its path. A hero who then stands beside it feels the landing. If
/// it is struck while it waits, it soon jumps on the spot.
/// </summary>
public abstract class Stomper : MovingEnemy
{
    /// <summary>Time from a blow until the enemy wakes to jump on the spot.</summary>
    const float StartledSeconds = 0.3f;

    /// <summary>Time from the enemy's landing until the dust that it stirs up is visible.</summary>
    protected const float DustSeconds = 0.15f;

    Particles particleSleeping = null!;

    /// <summary>The marks lie on the ground while the enemy jumps.</summary>
    MarkedCells? marks;
    Routine? life;

    /// <summary>Whether the enemy waits for its next jump, so that a blow wakes it.</summary>
    bool isWaiting;
    bool isJumping;

    /// <summary>The direction of the jump, or None for a jump on the spot.</summary>
    Direction jump = Direction.None;

    /// <summary>Time from the enemy's "!" until it jumps.</summary>
    protected abstract float AlertSeconds { get; }

    /// <summary>Time from the enemy's landing until it gets tired.</summary>
    protected abstract float TiredSeconds { get; }

    /// <summary>Time from the enemy's landing until it wakes for the next jump.</summary>
    protected abstract float RestSeconds { get; }

    internal override bool StrikesAllAround => true;

    /// <summary>
    /// From the "!" to the landing: all cells around the enemy and around the place where it will land.
    /// </summary>
    public override IEnumerable<Vector2Int> Threatened
    {
        get
        {
            if (!IsWarning && !isJumping)
                yield break;
            foreach (var cell in TileGrid.Square(currentPosIndex, distance: 1))
                yield return cell;
            if (jump == Direction.None)
                yield break;
            foreach (var cell in TileGrid.Square(currentPosIndex + jump, distance: 1))
                if (cell != currentPosIndex)
                    yield return cell;
        }
    }

    internal override bool IsAboutToStrike(Vector2Int cell) =>
        (IsWarning || isJumping)
        && (
            cell.IsAround(currentPosIndex)
            || jump != Direction.None && cell != currentPosIndex && cell.IsAround(currentPosIndex + jump)
        );

    /// <summary>Called when the enemy wakes to jump.</summary>
    protected abstract void Rouse();

    /// <summary>Called when the hero stands beside the landing.</summary>
    protected abstract void Strike(Player hero);

    /// <summary>Called when the dust of the landing becomes visible.</summary>
    protected abstract void StirUp();

    /// <summary>Called when the enemy gets tired after its jump.</summary>
    protected virtual void Tire() { }

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        var sleep = aboveGround.AddChild("Sleeping");
        sleep.LocalPosition = new Vector2(0.3f, 0.9f);
        particleSleeping = sleep.Add(new Particles($"{parameters.Text("art")}/Sleeping"));
        Dream();
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        particleSleeping.UpdateSpriteDepth(row, extra + 9);
    }

    /// <summary>Shows again that the enemy sleeps.</summary>
    protected void Dream() => particleSleeping.Play();

    public override void WakeUp()
    {
        base.WakeUp();
        life = StartRoutine(Live(startDelay));
    }

    IEnumerator<Wait> Live(float delay, bool isStartled = false)
    {
        isWaiting = true;
        yield return Wait.Seconds(delay);
        while (true)
        {
            Warn(isStartled || Patrol.IsEmpty ? Direction.None : Patrol.Next);
            isStartled = false;
            yield return Wait.Seconds(AlertSeconds);

            TakeOff();
            yield return UntilEntry;
            if (jump != Direction.None && TryEnter(jump))
                Patrol.Advance();
            jump = Direction.None;
            yield return UntilLanding;

            Land();
            yield return Wait.Seconds(DustSeconds);
            StirUp();
            yield return Wait.Seconds(TiredSeconds - DustSeconds);
            Tire();
            yield return Wait.Seconds(RestSeconds - TiredSeconds);
        }
    }

    void Warn(Direction next)
    {
        isWaiting = false;
        particleSleeping.Clear();
        jump = next;
        Alert();
        Mark(currentPosIndex + jump);
        AimAround(AlertSeconds + moveTime);
        Rouse();
        Face(jump);
    }

    /// <summary>Begins the jump. With the hero in the way, the enemy jumps on the spot.</summary>
    void TakeOff()
    {
        isJumping = true;
        Say("step_jump");
        EndAlert();
        animator.Trigger("Jump");
        if (IsHeroAt(jump))
        {
            jump = Direction.None;
            Mark(currentPosIndex);
        }
        AimAround(moveTime);
        Hop(jump);
    }

    void Land()
    {
        isJumping = false;
        isWaiting = true;
        marks?.Hide();
        LoseAim();
        Say("step");
        if (Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 1))
            Strike(GameManager.Instance.player);
    }

    /// <param name="seconds">Seconds until the enemy lands.</param>
    void AimAround(float seconds)
    {
        var landing = IsHeroAt(jump) ? currentPosIndex : currentPosIndex + jump;
        if (GameManager.Instance.player.currentPosIndex.IsAround(landing))
            Aim(seconds);
        else
            Foretell(seconds);
    }

    void Mark(Vector2Int landing)
    {
        marks ??= Object.Parent!.AddChild("Warning").Add<MarkedCells>();
        marks.Object.LocalPosition = landing.Centre;
        marks.Show(this);
    }

    protected override void OnHurt(Vector2 dir)
    {
        if (!isWaiting)
            return;
        life?.Stop();
        AimAround(StartledSeconds + AlertSeconds + moveTime);
        life = StartRoutine(Live(StartledSeconds, isStartled: true));
    }

    protected override void OnDie()
    {
        base.OnDie();
        marks?.Hide();
        particleSleeping.Clear();
    }
}
