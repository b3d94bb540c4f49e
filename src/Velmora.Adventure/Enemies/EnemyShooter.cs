namespace Velmora.Enemies;

/// <summary>
/// A turret that stays on its cell, winds up and shoots in its own rhythm. A new kind of turret only needs another
/// template. <c>rest</c> is the time from a shot to the next wind-up. With <c>turns</c> the turret turns after every
/// shot, otherwise only towards a hero in its row or column. With <c>both</c> it also shoots backwards. With
/// <c>loads</c> it holds the shot up before it flies.
/// </summary>
[Template(
    "E-SeedShooter",
    "name=ForestSeedShooter xp=20 coins=1:30,2:70 art=seed_shooter voice=seedShooter falls=remains/Petals shot=PR-Seed"
)]
[Template(
    "E-ToyShooter",
    "name=ToyShooter xp=30 coins=2:60,3:40 hp=2 art=toy_shooter voice=toyShooter falls=remains/Plumes shot=PR-Bullet rest=1.45 turns both hearts light"
)]
[Template(
    "E-ToyShooter2",
    "coins=1:30,2:70 art=toy_shooter_2 voice=seedShooter falls=remains/Plumes shot=PR-Seed rest=1.45 turns hearts light"
)]
[Template(
    "E-VinylShooter",
    "name=MusicVinylShooter xp=35 coins=1:30,2:70 hp=3 light art=vinyl_shooter voice=musicVinylShooter falls=remains/Shards shot=PR-Disc face=Down loads hearts=all"
)]
public sealed class EnemyShooter : Enemy
{
    const float WindUpSeconds = 0.4f;

    /// <summary>
    /// How long the turret swells before its "!", so that the player sees early that the next shot is near.
    /// </summary>
    const float BreathSeconds = 0.8f;

    /// <summary>How long before a shot the hero is warned when he stands in the line of fire.</summary>
    const float ForesightSeconds = BreathSeconds + WindUpSeconds;

    /// <summary>
    /// A hero who comes from the side sees the turret turn to him at least this long before it winds up.
    /// </summary>
    const float StareSeconds = 0.7f;
    const float LoadSeconds = 0.3f;

    /// <summary>Time from a shot until the turret rests again. Its first part is the thrust after the shot.</summary>
    const float RecoilSeconds = 0.25f;
    const float ThrustSeconds = 0.15f;

    /// <summary>A turret that turns after every shot does so this long before it winds up again.</summary>
    const float LookSeconds = 0.2f;

    static readonly Direction[] changeDirectionOrder = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    readonly List<Projectile> lastSpawnedProjectiles = [];
    readonly Action foreseeFirst;
    TurretLook look = null!;

    // What the template says.
    string shot = "";
    float shootInterval;
    bool turns;
    bool shootsBack;
    bool loads;

    /// <summary>The shot that the turret holds up; null if it doesn't.</summary>
    Projectile? preProjectile;

    /// <summary>The side to which the turret turns as soon as it can.</summary>
    Direction newFacingDirection;

    /// <summary>Whether the turret winds up, or recovers from its shot. It doesn't turn then.</summary>
    bool attacking;

    /// <summary>The moment of the next shot, as far as the player can see it coming.</summary>
    double nextShot;

    /// <summary>The earliest moment at which the turret can shoot again. It may still wait for longer.</summary>
    double readyAt;

    /// <summary>Whether the turret swells, because its next shot is near.</summary>
    bool isBreathing;

    /// <summary>The moment until which the turret only looks at the hero, once between two shots.</summary>
    double stareEnd;

    public EnemyShooter() => foreseeFirst = ForeseeFirst;

    public Direction facingDirection => look.Side;

    public override bool FliesBy => true;

    public override IEnumerable<Vector2Int> Watched =>
        turns ? Grid.LinesOfFire(currentPosIndex) : Grid.LineOfFire(currentPosIndex, facingDirection);

    /// <summary>The cells in the turret's line of fire while it is about to shoot.</summary>
    public override IEnumerable<Vector2Int> Threatened
    {
        get
        {
            if (!IsWarning)
                return [];
            var ahead = Grid.LineOfFire(currentPosIndex, facingDirection);
            return shootsBack
                ? ahead.Concat(Grid.LineOfFire(currentPosIndex, facingDirection.OpositeDirection()))
                : ahead;
        }
    }

    /// <summary>
    /// Returns the time until the next shot passes a cell, or null as long as nobody can see a shot coming there.
    /// </summary>
    internal float? SecondsToShot(Vector2Int cell)
    {
        var left = (float)(nextShot - Game.Time.Game.Now);
        if (dead || left <= 0 || !Grid.LetsShotReach(currentPosIndex, cell))
            return null;
        var side = currentPosIndex.DirectionTo(cell);
        return side == facingDirection || shootsBack && side == facingDirection.OpositeDirection()
            ? left + Projectile.FlightSeconds(currentPosIndex, cell)
            : null;
    }

    /// <summary>
    /// Whether a shot can pass a cell before this time is over. Whoever has watched the turret knows how long it rests.
    /// </summary>
    /// <param name="seconds">Seconds from now.</param>
    internal bool CanShoot(Vector2Int cell, float seconds) =>
        !dead
        && readyAt - Game.Time.Game.Now + Projectile.FlightSeconds(currentPosIndex, cell) < seconds
        && Grid.LetsShotReach(currentPosIndex, cell);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        shot = parameters.Text("shot");
        shootInterval = parameters.Float("rest", 4);
        turns = parameters.Has("turns");
        shootsBack = parameters.Has("both");
        loads = parameters.Has("loads");
        look = new TurretLook(this, spriteRenderer, parameters.Text("art"));
        Face(startDirection == Direction.None ? Direction.Right : startDirection);
    }

    /// <summary>Turns the turret at once, before it wakes.</summary>
    public void Face(Direction side)
    {
        newFacingDirection = side;
        look.Face(side);
    }

    // The turret listens for its whole life, so that taking it from its pool allocates nothing.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void Reset()
    {
        base.Reset();
        attacking = false;
        isBreathing = false;
        stareEnd = 0;
        preProjectile = null;
        lastSpawnedProjectiles.Clear();
    }

    public override void WakeUp()
    {
        base.WakeUp();
        StartRoutine(Live());
    }

    IEnumerator<Wait> Live()
    {
        readyAt = Game.Time.Game.Now + startDelay + WindUpSeconds;
        Call(foreseeFirst, Math.Max(0, startDelay - BreathSeconds));
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            WindUp();
            yield return Wait.Seconds(WindUpSeconds);
            Shoot();
            yield return Wait.Seconds(RecoilSeconds);
            attacking = false;
            look.Show(TurretLook.Pose.Rest);
            if (turns)
            {
                yield return Wait.Seconds(shootInterval - RecoilSeconds - LookSeconds);
                TurnOn();
                yield return Wait.Seconds(LookSeconds);
                continue;
            }
            TryChangeDirection();
            yield return Wait.Seconds(shootInterval - RecoilSeconds - BreathSeconds);
            Breathe();
            yield return Wait.Seconds(BreathSeconds);
            // Even a wait of 0 seconds would take a step of the game and delay the turret's rhythm.
            if (stareEnd > Game.Time.Game.Now)
                yield return Wait.Seconds((float)(stareEnd - Game.Time.Game.Now));
            stareEnd = 0;
            isBreathing = false;
        }
    }

    /// <summary>Swells the turret, because its next shot is near.</summary>
    void Breathe()
    {
        body.ScaleTo(new Vector2(1.14f, 1.1f), BreathSeconds).Ease(Ease.InOutQuad);
        isBreathing = true;
        Expect(ForesightSeconds);
    }

    // ---- Shots

    /// <summary>The direction in which a shot moves the turret. Two opposite shots hold it in its place.</summary>
    Vector2 Recoil => shootsBack ? Vector2.Zero : facingDirection.ToVector2();

    void WindUp()
    {
        attacking = true;
        Alert();
        Expect(WindUpSeconds);
        Say("attack_pre");
        look.Show(TurretLook.Pose.WindUp);
        body.MoveLocalTo(Recoil * -0.2f, WindUpSeconds);
        body.ScaleTo(new Vector2(0.8f, 0.9f), WindUpSeconds);
        if (!loads)
            return;
        preProjectile = Projectile.Take(shot, this);
        if (facingDirection != Direction.Up)
            preProjectile.Hold(Horn, LoadSeconds);
    }

    /// <summary>The place where the turret holds up its next shot.</summary>
    Vector2 Horn =>
        facingDirection == Direction.Down
            ? new Vector2(0, 26f / Frame.ArtPixels)
            : new Vector2(facingDirection.ToVector2().X * 19, 30) / Frame.ArtPixels;

    void Shoot()
    {
        readyAt = Game.Time.Game.Now + shootInterval + WindUpSeconds;
        Say("attack");
        EndAlert();
        look.Show(TurretLook.Pose.Shot);
        var thrust = body.MoveLocalTo(Recoil * 0.1f, ThrustSeconds);
        body.ScaleTo(new Vector2(1.2f, 0.8f), ThrustSeconds).Ease(Ease.OutBack);
        body.MoveLocalTo(Vector2.Zero, RecoilSeconds - ThrustSeconds).After(thrust);
        body.ScaleTo(1, RecoilSeconds - ThrustSeconds).After(thrust);

        lastSpawnedProjectiles.Clear();
        Fire(preProjectile ?? Projectile.Take(shot, this), facingDirection);
        preProjectile = null;
        if (shootsBack)
            Fire(Projectile.Take(shot, this), facingDirection.OpositeDirection());
    }

    void Fire(Projectile projectile, Direction way)
    {
        lastSpawnedProjectiles.Add(projectile);
        projectile.Fly(way);
    }

    // ---- Turns

    /// <summary>Turns the turret to its next side, whoever is there.</summary>
    void TurnOn()
    {
        var next = Array.IndexOf(changeDirectionOrder, facingDirection) + 1;
        newFacingDirection = changeDirectionOrder[next % changeDirectionOrder.Length];
        TryChangeDirection();
        Expect(LookSeconds + WindUpSeconds);
    }

    /// <summary>
    /// Turns the turret to a hero in its row or column, however far away he is and whatever stands between.
    /// </summary>
    void OnPlayerMove()
    {
        if (turns || dead)
            return;
        var was = facingDirection;
        newFacingDirection = Grid.SideOfPlayer(currentPosIndex) ?? newFacingDirection;
        if (!attacking)
            TryChangeDirection();
        if (facingDirection != was && stareEnd == 0 && IsPatient)
        {
            stareEnd = Game.Time.Game.Now + StareSeconds;
            if (isBreathing)
                nextShot = Math.Max(nextShot, stareEnd + WindUpSeconds);
        }
        Foresee();
    }

    /// <summary>
    /// Whether the turret looks at the hero for a moment before it winds up. A turret that holds up its shot gives
    /// enough warning already, and in hard stages and races none waits.
    /// </summary>
    bool IsPatient => !loads && !Place.HitsCostTime && Stage is not { IsHard: true };

    void ForeseeFirst() => Expect(Math.Min(startDelay, BreathSeconds) + WindUpSeconds);

    void Expect(float secondsToShot)
    {
        nextShot = Game.Time.Game.Now + secondsToShot;
        Foresee();
    }

    /// <summary>Shows where the next shot will pass. A frame closes around the hero only if he stands there.</summary>
    void Foresee()
    {
        var left = (float)(nextShot - Game.Time.Game.Now);
        if (left > 0)
            Aim(facingDirection, left, shootsBack);
    }

    void TryChangeDirection()
    {
        if (newFacingDirection != facingDirection)
            look.TurnTo(newFacingDirection);
    }

    // ---- Blows

    protected override void OnHurt(Vector2 dir) => look.ShowHurt();

    /// <summary>
    /// Shooters that a boss has thrown into the stage drop only one coin, so that nobody gets rich by them.
    /// </summary>
    protected override int GetCoinDrop() =>
        LocationManager.Instance.currentStage is { bossStage: true } ? 1 : base.GetCoinDrop();

    /// <summary>The turret's last shots vanish with it.</summary>
    protected override void OnDie()
    {
        base.OnDie();
        look.Show(TurretLook.Pose.Dead);
        foreach (var projectile in lastSpawnedProjectiles)
            if (projectile.Shooter == this)
                projectile.Destroy();
        if (preProjectile is not null)
            Game.Pools.Return(preProjectile.Object);
    }
}
