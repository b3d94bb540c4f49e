using Velmora.Props;

namespace Velmora.Enemies.Toy;

/// <summary>
/// A car with a horn. It drives along its path without a rest until it sees the hero in its row or column, even through
/// walls. Then it winds up, charges until something stops it, and needs a moment to recover.
/// </summary>
[Template(
    "E-ToyCar",
    "name=ToyCar xp=25 coins=1:30,2:70 hp=2 hearts type=PathFinding light shadow=20 art=toy_car voice=toyCar falls=remains/Springs"
)]
public sealed class EnemyToyCar : MovingEnemy
{
    /// <summary>How far the car sees in its row and column, in cells.</summary>
    public const int SightCells = 5;

    /// <summary>How long the car needs from cell to cell on its path.</summary>
    const float DriveSeconds = 0.2f;

    /// <summary>How long the charging car needs from cell to cell.</summary>
    const float ChargeSeconds = 0.1f;

    // Before a charge the car is startled by the hero, shows its "!", and winds up.
    const float StartleSeconds = 0.15f;
    const float AlertSeconds = 0.15f;
    const float WindUpSeconds = 0.8f;

    // After a charge the car is dizzy, and calms down before it drives on.
    const float DizzySeconds = 0.8f;
    const float CalmSeconds = 0.2f;

    /// <summary>The car waits so long before it looks again whether its path is free.</summary>
    const float WaitSeconds = 0.3f;

    ToyCarLook look = null!;
    Particles trail = null!;
    Routine? life;

    /// <summary>Whether the car drives or waits, and charges at the hero as soon as it sees him.</summary>
    bool isFree;
    bool isMoving;
    bool isCharging;

    /// <summary>The direction in which the car has seen the hero; None if it hasn't.</summary>
    Direction heroWay = Direction.None;

    /// <summary>The cell from which the car has seen the hero.</summary>
    Vector2Int seenFrom;

    /// <summary>The cell to which the car's present step leads.</summary>
    Vector2Int stepTarget;

    /// <summary>The moment when the next charge begins, or when the last one has begun.</summary>
    double chargeStart;

    /// <summary>All cells before the car's horn while it winds up or charges.</summary>
    public override IEnumerable<Vector2Int> Threatened =>
        IsWarning || isCharging ? Grid.LineOfFire(currentPosIndex, heroWay) : [];

    protected override float ReturnSeconds => moveTime;

    protected override string HurtClip => look.HurtClip;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        trail = Object.AddChild("Trail").Add(new Particles());
        look = new ToyCarLook(this, spriteRenderer, animator);
        if (startDirection != Direction.None)
            look.Face(startDirection);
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
        isFree = true;
        isMoving = false;
        isCharging = false;
        heroWay = Direction.None;
        life = StartRoutine(Drive(startDelay));
    }

    // ---- On its path

    IEnumerator<Wait> Drive(float delay)
    {
        yield return Wait.Seconds(delay);
        moveTime = DriveSeconds;
        while (true)
        {
            TakeUpPath();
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
            isMoving = true;
            stepTarget = currentPosIndex + step;
            Move(step).Ease(Ease.Linear);
            yield return UntilEntry;
            if (!TryEnter(step))
                stepTarget = currentPosIndex;
            else if (!IsAstray)
                Patrol.Advance();
            yield return UntilLanding;
            isMoving = false;
            // The hero was seen from another cell, so he may no longer be in the car's row or column.
            if ((heroWay != Direction.None && seenFrom == currentPosIndex) || TrySpotHero(currentPosIndex))
            {
                Hunt(heroWay);
                yield break;
            }
            heroWay = Direction.None;
        }
    }

    void Turn(Direction side)
    {
        if (side == look.Side)
            return;
        look.TurnTo(side);
        Say("turn");
    }

    // ---- Looking for the hero

    void OnPlayerMove()
    {
        Foresee();
        if (!isFree || dead || heroWay != Direction.None)
            return;
        // A car between two cells looks from the one that it is about to reach, and ends its step first.
        if (TrySpotHero(isMoving ? stepTarget : currentPosIndex) && !isMoving)
            Hunt(heroWay);
    }

    /// <summary>
    /// Looks for the hero in the row and column of a cell, and remembers where he was seen. Obstacles don't matter.
    /// </summary>
    bool TrySpotHero(Vector2Int from)
    {
        if (!Grid.IsPlayerInNeighborhoodHorizontalOrVerticalLine(from, SightCells))
            return false;
        heroWay = Grid.SideOfPlayer(from) ?? heroWay;
        seenFrom = from;
        return true;
    }

    void Hunt(Direction side)
    {
        heroWay = side;
        isMoving = false;
        isFree = false;
        IsAstray = true;
        life?.Stop();
        life = StartRoutine(Attack());
    }

    IEnumerator<Wait> Attack()
    {
        Turn(heroWay);
        yield return Wait.Seconds(StartleSeconds);
        Alert();
        chargeStart = Game.Time.Game.Now + AlertSeconds + WindUpSeconds;
        Foresee();
        yield return Wait.Seconds(AlertSeconds);
        Say("attack_pre");
        look.WindUp();
        Leave("toy_car/Exhaust", height: 0.2f);
        yield return Wait.Seconds(WindUpSeconds);
        EndAlert();
        yield return Wait.Until(Charge());
        Say("attack_end");
        look.BeDizzy();
        yield return Wait.Seconds(DizzySeconds);

        heroWay = Direction.None;
        if (TrySpotHero(currentPosIndex))
            Hunt(heroWay);
        else
        {
            isFree = true;
            life = StartRoutine(Drive(CalmSeconds));
        }
    }

    /// <summary>Drives towards the hero until something stops the car. Nobody can hurt it meanwhile.</summary>
    IEnumerator<Wait> Charge()
    {
        Say("attack");
        Leave(look.Side.IsHorizontal() ? "toy_car/SpeedSide" : "toy_car/SpeedUpright", height: 0.4f);
        // The protection after a blow ends by itself, and would take this one along.
        CancelCall(EndDamage);
        invulnerable = true;
        isCharging = true;
        isMoving = true;
        moveTime = ChargeSeconds;
        Foresee();
        var goesOn = true;
        while (goesOn)
        {
            Move(heroWay).Ease(Ease.Linear);
            yield return UntilEntry;
            goesOn = TryBreakThrough();
            yield return UntilLanding;
        }
        isMoving = false;
    }

    /// <summary>
    /// Closes a frame around the hero until the car reaches him, however he runs about before its horn.
    /// </summary>
    void Foresee()
    {
        if (dead || !(IsWarning || isCharging))
            return;
        var left = Math.Max(0, (float)(chargeStart - Game.Time.Game.Now));
        if (IsWarning)
            Aim(heroWay, left);
        else if (HeroHere is { } hero && Grid.IsHeroInLineOfFire(currentPosIndex, heroWay))
            Aim(left + SecondsTo(hero.currentPosIndex));
        else
            LoseAim();
    }

    protected internal override float SecondsTo(Vector2Int cell) =>
        Vector2.Distance(cell.Centre, currentPosIndex.Centre) * ChargeSeconds;

    /// <summary>
    /// Moves the charging car to the next cell if that is free. Only props give way. In a doorway the hero is safe.
    /// </summary>
    bool TryBreakThrough()
    {
        var target = currentPosIndex + heroWay;
        var meetsHero = Grid.IsPlayer(target) && Grid.GetFloorId(target) != TileCodes.DOOR;
        var thing = Grid.GetAboveFloorTransform(target);
        thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
        thing?.Get<AnimatedBlock>()?.Hit(heroWay.ToVector2(), isPlayer: false);
        if (TryEnter(heroWay))
            return true;
        invulnerable = false;
        isCharging = false;
        LoseAim();
        trail.Stop();
        if (meetsHero)
            GameManager.Instance.player.ReceiveAttack(heroWay.ToVector2(), "Toy Car", this);
        return false;
    }

    /// <summary>Leaves smoke or speed lines behind the car.</summary>
    void Leave([ContentName(ContentKind.Particles)] string what, float height)
    {
        trail.Object.LocalPosition = look.Side.ToVector2() * -0.7f + new Vector2(0, height);
        trail.Show(what);
        trail.Play();
    }

    // ---- Blows

    /// <summary>The car forgets whatever it was about to do, and charges at the attacker.</summary>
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
}
