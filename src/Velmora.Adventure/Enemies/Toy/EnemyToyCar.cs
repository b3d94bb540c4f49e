using Velmora.Props;

namespace Velmora.Enemies.Toy;

/// <summary>
/// A car with a horn. It drives its path without a rest, until it sees the hero in its row or column, even through walls.
/// Then it winds up and charges until something stops it, and needs a moment for itself.
/// </summary>
[Template(
    "E-ToyCar",
    "name=ToyCar xp=25 coins=1:30,2:70 hp=2 hearts type=PathFinding light shadow=20 art=toy_car voice=toyCar falls=remains/Springs"
)]
public sealed class EnemyToyCar : MovingEnemy
{
    public const int SightCells = 5;
    const float DriveSeconds = 0.2f;
    const float ChargeSeconds = 0.1f;

    /// <summary>From the sight of him: the "!", the winding, the charge.</summary>
    const float StartleSeconds = 0.15f;
    const float AlertSeconds = 0.15f;
    const float WindUpSeconds = 0.8f;

    const float DizzySeconds = 0.8f;
    const float CalmSeconds = 0.2f;
    const float WaitSeconds = 0.3f;

    const float TipSeconds = 0.1f;
    const float SettleSeconds = 0.15f;

    readonly Action settle;
    Particles trail = null!;
    Routine? life;

    /// <summary>It drives or waits, and goes for him as soon as it sees him.</summary>
    bool isFree;
    bool isMoving;
    bool isCharging;

    /// <summary>On which side it has seen him, and from which cell.</summary>
    Direction prey = Direction.None;
    Vector2Int lookout;

    /// <summary>Where its present step leads.</summary>
    Vector2Int ahead;

    /// <summary>When its next charge begins, or its last one has.</summary>
    double start;
    Direction facing = Direction.Down;
    float tilt;

    public EnemyToyCar() => settle = Settle;

    /// <summary>All that lies before its horn.</summary>
    public override IEnumerable<Vector2Int> Threatened =>
        IsWarning || isCharging ? Grid.LineOfFire(currentPosIndex, prey) : [];

    protected override float ReturnSeconds => moveTime;

    /// <summary>It never rests.</summary>
    internal override float PaceSeconds => DriveSeconds;

    protected override string HurtClip =>
        facing switch
        {
            Direction.Up => "HurtUp",
            Direction.Down => "HurtDown",
            _ => "HurtSide",
        };

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        trail = Object.AddChild("Trail").Add(new Particles());
        if (startDirection != Direction.None)
        {
            facing = startDirection;
            ShowSide();
        }
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        trail.UpdateSpriteDepth(row, extra + 2);
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    public override void WakeUp()
    {
        base.WakeUp();
        (isFree, isMoving, isCharging, prey) = (true, false, false, Direction.None);
        life = StartRoutine(Drive(startDelay));
    }

    // ---- On its path

    IEnumerator<Wait> Drive(float delay)
    {
        yield return Wait.Seconds(delay);
        moveTime = DriveSeconds;
        while (true)
        {
            var step = FollowPath() ?? Direction.None;
            if (IsHeroAt(step))
            {
                Hunt(step);
                yield break;
            }
            if (step == Direction.None || !CanStepOn(currentPosIndex + step))
            {
                yield return Wait.Seconds(WaitSeconds);
                continue;
            }
            Turn(step);
            (isMoving, ahead) = (true, currentPosIndex + step);
            Move(step).Ease(Ease.Linear);
            yield return UntilEntry;
            if (!TryEnter(step))
                ahead = currentPosIndex;
            else if (!IsAstray)
                Patrol.Advance();
            yield return UntilLanding;
            isMoving = false;
            // From another cell he was in another lane.
            if ((prey != Direction.None && lookout == currentPosIndex) || Sees(currentPosIndex))
            {
                Hunt(prey);
                yield break;
            }
            prey = Direction.None;
        }
    }

    // ---- It looks for him

    void OnPlayerMove()
    {
        Foresee();
        if (!isFree || dead || prey != Direction.None)
            return;
        // On its way it looks from where it will be, and ends its step first.
        if (Sees(isMoving ? ahead : currentPosIndex) && !isMoving)
            Hunt(prey);
    }

    /// <summary>He is in line. What stands between doesn't matter.</summary>
    bool Sees(Vector2Int from)
    {
        if (!Grid.IsPlayerInNeighborhoodHorizontalOrVerticalLine(from, SightCells))
            return false;
        (prey, lookout) = (Grid.SideOfPlayer(from) ?? prey, from);
        return true;
    }

    void Hunt(Direction side)
    {
        prey = side;
        isFree = isMoving = false;
        IsAstray = true;
        life?.Stop();
        life = StartRoutine(Attack());
    }

    IEnumerator<Wait> Attack()
    {
        Turn(prey);
        yield return Wait.Seconds(StartleSeconds);
        Alert();
        start = Game.Time.Game.Now + AlertSeconds + WindUpSeconds;
        Foresee();
        yield return Wait.Seconds(AlertSeconds);
        Say("attack_pre");
        animator.Trigger(
            facing switch
            {
                Direction.Up => "AttackUp",
                Direction.Down => "AttackDown",
                _ => "AttackSide",
            }
        );
        Leave("toy_car/Exhaust", height: 0.2f);
        yield return Wait.Seconds(WindUpSeconds);

        EndAlert();
        Say("attack");
        Leave(facing.IsHorizontal() ? "toy_car/SpeedSide" : "toy_car/SpeedUpright", height: 0.4f);
        isMoving = isCharging = invulnerable = true;
        moveTime = ChargeSeconds;
        Foresee();
        while (true)
        {
            Move(prey).Ease(Ease.Linear);
            yield return UntilEntry;
            var goesOn = BreaksThrough();
            yield return UntilLanding;
            if (!goesOn)
                break;
        }

        isMoving = false;
        Say("attack_end");
        animator.Trigger(
            facing switch
            {
                Direction.Up => "EndAttackUp",
                Direction.Down => "EndAttackDown",
                _ => "EndAttack",
            }
        );
        yield return Wait.Seconds(DizzySeconds);

        prey = Direction.None;
        if (Sees(currentPosIndex))
            Hunt(prey);
        else
        {
            isFree = true;
            life = StartRoutine(Drive(CalmSeconds));
        }
    }

    /// <summary>A frame closes around him until it is there, however he runs about before its horn.</summary>
    void Foresee()
    {
        if (dead || !(IsWarning || isCharging))
            return;
        var left = Math.Max(0, (float)(start - Game.Time.Game.Now));
        if (IsWarning)
            Aim(prey, left);
        else if (HeroHere is { } hero && Grid.IsHeroInLineOfFire(currentPosIndex, prey))
            Aim(left + SecondsTo(hero.currentPosIndex));
        else
            LoseAim();
    }

    protected override float SecondsTo(Vector2Int cell) =>
        Vector2.Distance(cell.Centre, currentPosIndex.Centre) * ChargeSeconds;

    /// <summary>Nothing but props gives way. In a doorway he is safe.</summary>
    bool BreaksThrough()
    {
        var target = currentPosIndex + prey;
        var meetsHero = Grid.IsPlayer(target) && Grid.GetFloorId(target) != TileCodes.DOOR;
        var thing = Grid.GetAboveFloorTransform(target);
        thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
        thing?.Get<AnimatedBlock>()?.Hit(prey.ToVector2(), isPlayer: false);
        if (TryEnter(prey))
            return true;
        isCharging = invulnerable = false;
        LoseAim();
        trail.Stop();
        if (meetsHero)
            GameManager.Instance.player.ReceiveAttack(prey.ToVector2(), "Toy Car", this);
        return false;
    }

    /// <summary>Smoke or speed, behind it.</summary>
    void Leave([ContentName(ContentKind.Particles)] string what, float height)
    {
        trail.Object.LocalPosition = facing.ToVector2() * -0.7f + new Vector2(0, height);
        trail.Show(what);
        trail.Play();
    }

    // ---- Blows

    /// <summary>It forgets whatever it was about to do, and goes for the attacker.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (isMoving)
            SlideBack();
        if (IsWarning)
            EndAlert();
        trail.Stop();
        Hunt((-dir).ToDirection());
    }

    protected override void OnDie()
    {
        base.OnDie();
        trail.Stop();
    }

    // ---- Turns

    /// <summary>It tips over to its new side, changes its picture and settles from the other side.</summary>
    void Turn(Direction side)
    {
        if (side == facing)
            return;
        var (old, now) = (facing.ToVector2(), side.ToVector2());
        tilt = side == facing.OpositeDirection() ? 90 : 45 * (old.X * now.Y - old.Y * now.X);
        facing = side;
        Say("turn");
        body.TurnTo(tilt, TipSeconds).Ease(Ease.InQuad);
        CancelCall(settle);
        Call(settle, TipSeconds);
    }

    void Settle()
    {
        ShowSide();
        body.LocalRotation = -tilt;
        body.TurnTo(0, SettleSeconds).Ease(Ease.OutQuad);
    }

    void ShowSide()
    {
        spriteRenderer.IsFlipped = facing == Direction.Left;
        animator.Trigger(
            facing switch
            {
                Direction.Up => "LookUp",
                Direction.Down => "LookDown",
                _ => "LookSide",
            }
        );
    }
}
