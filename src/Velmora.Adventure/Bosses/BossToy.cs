namespace Velmora.Bosses;

/// <summary>
/// The Wind-up Lord. He jumps onto the hero and fires to all four sides; then his great blow shakes all cells around
/// him, and his spring hangs out.
/// </summary>
[Template(
    "BO-BossToy",
    "called=BossWindUpLord name=ToyBoss xp=200 hp=4 art=wind_up_lord under=wind_up_lord_shadow voice=toyBoss trophy=IT-TrophyToy letter=Toy"
)]
public class BossToy : Boss
{
    /// <summary>What a round holds. The number of blows that the Wind-up Lord has felt chooses it.</summary>
    /// <param name="timePreparingJump">How long the Wind-up Lord crouches before a jump, in seconds.</param>
    /// <param name="delayPreAttack">The seconds from his last landing to the warning of the great blow.</param>
    protected sealed record StepValue(
        float timePreparingJump,
        int qtyJumps,
        int qtyEnemiesToSummon,
        float delayPreAttack
    )
    {
        /// <summary>The name of the sound of the crouch, which is as long as the crouch itself.</summary>
        public string CrouchSound { get; } =
            string.Create(CultureInfo.InvariantCulture, $"jump_pre_{timePreparingJump * 1000:0}ms");
    }

    /// <summary>Time from one summoned enemy to the next.</summary>
    const float BetweenGuestsSeconds = 0.025f;

    /// <summary>How far the toppling boss hops away from the lower wall, in cells.</summary>
    const float OffWall = 0.35f;
    const float TipSeconds = 0.5f;

    /// <summary>How long the whirl takes to the trophy's cell.</summary>
    const float WhirlSeconds = 0.4f;

    /// <summary>Seconds from the beginning of the great blow's clip until it strikes.</summary>
    const double SwingSeconds = 0.55;

    /// <summary>The codes of everything that the boss clears away, so that its cells count as free.</summary>
    static readonly string[] yielding = [TileCodes.ENEMY, TileCodes.DESTRUCTIBLE_PROP];

    readonly ToyCourt court;
    readonly ToyFall fall;
    readonly ToyJumps jumps;
    GreatBlow greatBlow = null!;

    /// <summary>Whether the great blow has been announced, and hasn't fallen yet.</summary>
    bool isAboutToStrike;

    protected StepValue[] stepValues =
    [
        new(timePreparingJump: 1, qtyJumps: 2, qtyEnemiesToSummon: 2, delayPreAttack: 1.5f),
        new(timePreparingJump: 0.8f, qtyJumps: 3, qtyEnemiesToSummon: 3, delayPreAttack: 1.5f),
        new(timePreparingJump: 0.6f, qtyJumps: 3, qtyEnemiesToSummon: 4, delayPreAttack: 1),
        new(timePreparingJump: 0.4f, qtyJumps: 4, qtyEnemiesToSummon: 4, delayPreAttack: 1),
        new(timePreparingJump: 0.4f, qtyJumps: 4, qtyEnemiesToSummon: 4, delayPreAttack: 1),
    ];

    /// <summary>How long a jump takes, in seconds.</summary>
    public float jumpTime = 1.25f;

    /// <summary>How long the boss's spring hangs out if nobody hits it, in seconds.</summary>
    public float timeVulnerable = 3;

    /// <summary>The most enemies that the boss has in the arena at a time.</summary>
    public int maximumSpawnedEnemies = 4;

    public BossToy()
    {
        court = new ToyCourt(this);
        fall = new ToyFall(this);
        jumps = new ToyJumps(this);
    }

    public override int MostHits => stepValues.Length;

    protected override string Greeting => "attack";
    protected override float ShutSeconds => 0.5f;
    protected override Vector2 AlertPlace => new(0, 1.6f);

    protected internal override float QuietSeconds => 1.3f;

    internal virtual string PushOrigin => "Boss Toy";
    protected virtual string BlowOrigin => "Toy Boss";
    internal virtual string Shot => "PR-Rocket";

    /// <summary>
    /// The cells that the boss is about to reach. In a jump these are the marked cell and the lines on which he fires
    /// from there; before the great blow they are all cells that blink.
    /// </summary>
    public override IEnumerable<Vector2Int> Threatened =>
        isAboutToStrike ? TileGrid.Square(currentPosIndex, GreatBlow.Reach)
        : jumps.IsInAir ? Direction.Sides.SelectMany(side => Grid.LineOfFire(jumps.Target, side)).Prepend(jumps.Target)
        : [];

    internal override bool IsAboutToStrike(Vector2Int cell) =>
        isAboutToStrike
            ? cell.IsAround(currentPosIndex, GreatBlow.Reach)
            : jumps.IsInAir && Grid.LetsShotReach(jumps.Target, cell);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        greatBlow = Object.AddChild("Great Blow").Add<GreatBlow>();
    }

    public override void WakeUp()
    {
        court.FindRoom();
        jumps.Prepare();
        Play("Hide");
        base.WakeUp();
    }

    protected override IEnumerator<Wait> Fight()
    {
        while (true)
        {
            var round = stepValues[CurrentStep];
            for (var jump = 0; jump < round.qtyJumps; jump++)
            {
                yield return Wait.Until(jumps.JumpOntoHero(round.timePreparingJump, round.CrouchSound));
                yield return UntilHeroLives;
            }

            yield return Wait.Seconds(round.delayPreAttack);
            court.Assemble();
            // On the last health bar, a hero who comes running after the first blow meets another one.
            if (IsDesperate)
                yield return Wait.Until(StrikeAllAround(enemies: 0));
            yield return Wait.Until(StrikeAllAround(round.qtyEnemiesToSummon));

            LieOpen(timeVulnerable);
            Game.Mixer.Play("enemy_toyBoss_vulnerable_loop", owner: this);
            yield return UntilShut;
            Shut();
            Game.Mixer.FadeOut("enemy_toyBoss_vulnerable_loop", 0.25f);
            Play("EndVulnerable");
            yield return UntilHeroLives;
        }
    }

    /// <param name="enemies">How many enemies the great blow summons, if they find a place.</param>
    IEnumerator<Wait> StrikeAllAround(int enemies)
    {
        yield return UntilHeroLives;
        Warn();
        yield return Wait.Seconds(1);
        EndWarning();
        Play("Attack");
        Say("attack");
        var blow = Game.Time.Game.Now + SwingSeconds;
        for (var i = 0; i < enemies && court.TrySummon(i); i++)
            yield return Wait.Seconds(BetweenGuestsSeconds);
        yield return Wait.Seconds((float)(blow - Game.Time.Game.Now));
        greatBlow.Strike(BlowOrigin);
        isAboutToStrike = false;
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>Turns the boss to a cell before a short jump.</summary>
    internal virtual void TurnTo(Vector2Int cell) => spriteRenderer.IsFlipped = cell.x < currentPosIndex.x;

    /// <summary>Whether there is room for somebody on a cell. Doorways are left out.</summary>
    internal bool IsFree(Vector2Int cell) => Grid.AboveFloorIsEmpty(cell) && !IsDoorway(cell);

    /// <summary>Whether there is room on a cell once the boss has cleared it.</summary>
    internal bool CanBeFreed(Vector2Int cell) => Grid.AboveFloorIsEmpty(cell, yielding) && !IsDoorway(cell);

    bool IsDoorway(Vector2Int cell) => Grid.GetFloorId(cell) == TileCodes.DOOR;

    // ---- The great blow

    protected override void Warn()
    {
        Game.Mixer.Play("enemy_alert_start", at: Mouth);
        Say("attack_alert");
        Play("Alert");
        balloonExclamation.Trigger("Show");
        isAboutToStrike = true;
        body.ScaleTo(new Vector2(1.1f, 0.9f), 0.1f).Ease(Ease.InOutBounce).Repeat(Loop.Yoyo, 10);
        greatBlow.Announce(currentPosIndex);
    }

    protected override void EndWarning() => balloonExclamation.Trigger("Hide");

    // ---- The Wind-up Lord's end

    public override Vector2Int? VictorCell => fall.VictorCell;

    public override Vector2Int TrophyCell => fall.TrophyCell;

    /// <summary>
    /// A boss who topples right behind the lower wall hops a little, or it would hide his lower half.
    /// </summary>
    protected override void Tip()
    {
        base.Tip();
        if (TrophyCell.y < currentPosIndex.y)
            Object.MoveLocalTo(currentPosIndex.Centre + new Vector2(0, OffWall), TipSeconds);
    }

    /// <summary>The whirl drifts to where the trophy falls out of it.</summary>
    protected override void Rise()
    {
        base.Rise();
        Crush(TrophyCell);
        Object.MoveLocalTo(TrophyCell.Centre, WhirlSeconds);
    }

    protected internal override void Struggle()
    {
        base.Struggle();
        jumps.CallOff();
        greatBlow.CallOff();
        spriteRenderer.IsFlipped = fall.IsToRight;
        spriteShadow.IsFlipped = spriteRenderer.IsFlipped;
    }

    protected override Vector2 CrashPlace => new(spriteRenderer.IsFlipped ? 1.6f : -1.6f, 0.1f);

    protected override void Break()
    {
        base.Break();
        Say("hit_invulnerable");
        Burst("Springs", Vector2.UnitY);
    }

    protected override void Crash()
    {
        base.Crash();
        CrushBeneath();
        Say("step");
        Burst("Rolling", CrashPlace * 2);
    }

    /// <summary>Breaks the card houses on which the boss's head has fallen.</summary>
    void CrushBeneath()
    {
        var side = CrashPlace.X < 0 ? Direction.Left : Direction.Right;
        foreach (var cell in (Vector2Int[])[currentPosIndex + side, currentPosIndex + side + side])
        {
            Crush(cell);
            Crush(cell + Direction.Up);
        }
    }

    /// <summary>
    /// The template of the next enemy that the boss summons: a frog in two of three cases, else a small doll.
    /// </summary>
    /// <param name="number">How many enemies the boss has summoned just before.</param>
    internal virtual string NextGuest(int number) =>
        Game.Random.Below(3) < 2 ? "E-ToyHopperBoss" : "E-ToyMatryoshkaSmall";
}
