using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// The Wind-up Lord. He jumps onto the hero and fires to all four sides; then his great blow shakes all cells around him,
/// and his spring hangs out.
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
        public string Crouch { get; } =
            string.Create(CultureInfo.InvariantCulture, $"jump_pre_{timePreparingJump * 1000:0}ms");
    }

    const float JumpHeight = 2;

    /// <summary>The height of a jump down the screen, which would look flat at the usual height.</summary>
    const float JumpHeightDown = 2.5f;

    /// <summary>Seconds between a landing and the next jump.</summary>
    const float BetweenJumps = 0.5f;

    /// <summary>Seconds from one summoned enemy to the next.</summary>
    const float BetweenGuests = 0.025f;

    /// <summary>The boss's shape before a jump, and for a moment after it.</summary>
    static readonly Vector2 crouchedShape = new(1.3f, 0.7f);
    const float SquashSeconds = 0.2f;

    /// <summary>The times of a jump that only takes the boss off the hero.</summary>
    const float ShortCrouchSeconds = 0.2f;
    const float ShortJumpSeconds = 0.6f;

    /// <summary>The cells beside the dying boss that his neck and his head cover.</summary>
    const int RoomToFall = 3;

    /// <summary>
    /// The trophy's least distance in cells from the map's sides, which are walls, and from its ends, where the walls
    /// with the doors are one cell thicker.
    /// </summary>
    const int FromSide = 2;
    const int FromEnd = 3;

    const float OffWall = 0.35f;
    const float TipSeconds = 0.5f;

    /// <summary>How long the whirl takes to the trophy's cell.</summary>
    const float WhirlSeconds = 0.4f;

    /// <summary>Seconds from the beginning of the great blow's clip until it strikes.</summary>
    const double SwingSeconds = 0.55;

    static readonly Toss toss = new(Seconds: 1, Ease.Linear, Stretch: 0.3f, Rise: 0.5f, Fall: 0.5f);

    /// <summary>The codes of everything that the boss clears away, so that its cells count as free.</summary>
    static readonly string[] yielding = [TileCodes.ENEMY, TileCodes.DESTRUCTIBLE_PROP];

    readonly List<Vector2Int> positionsAvailableToSpawn = [];
    GreatBlow greatBlow = null!;
    LandingMarks landing = null!;

    /// <summary>The cell on which the present jump ends.</summary>
    Vector2Int target;

    /// <summary>The direction of the last jump.</summary>
    Direction lastJump;

    /// <summary>How many enemies of the boss are in the stage.</summary>
    int guestCount;
    bool isJumping;
    bool isAboutToStrike;

    protected StepValue[] stepValues =
    [
        new(timePreparingJump: 1, qtyJumps: 2, qtyEnemiesToSummon: 2, delayPreAttack: 1.5f),
        new(timePreparingJump: 0.8f, qtyJumps: 3, qtyEnemiesToSummon: 3, delayPreAttack: 1.5f),
        new(timePreparingJump: 0.6f, qtyJumps: 3, qtyEnemiesToSummon: 4, delayPreAttack: 1),
        new(timePreparingJump: 0.4f, qtyJumps: 4, qtyEnemiesToSummon: 4, delayPreAttack: 1),
        new(timePreparingJump: 0.4f, qtyJumps: 4, qtyEnemiesToSummon: 4, delayPreAttack: 1),
    ];

    public float jumpTime = 1.25f;
    public float timeVulnerable = 3;
    public int maximumSpawnedEnemies = 4;

    public override int MostHits => stepValues.Length;

    protected override string Greeting => "attack";
    protected override float ShutSeconds => 0.5f;
    protected override Vector2 AlertPlace => new(0, 1.6f);

    protected internal override float QuietSeconds => 1.3f;

    protected virtual string PushOrigin => "Boss Toy";
    protected virtual string BlowOrigin => "Toy Boss";
    protected virtual string Shot => "PR-Rocket";

    /// <summary>
    /// The cells that the boss is about to reach. In a jump these are the marked cell and the lines on which he fires
    /// from there; before the great blow they are all cells that blink.
    /// </summary>
    public override IEnumerable<Vector2Int> Threatened =>
        isAboutToStrike ? TileGrid.Square(currentPosIndex, GreatBlow.Reach)
        : isJumping ? Direction.Sides.SelectMany(side => Grid.LineOfFire(target, side)).Prepend(target)
        : [];

    internal override bool IsAboutToStrike(Vector2Int cell) =>
        isAboutToStrike
            ? cell.IsAround(currentPosIndex, GreatBlow.Reach)
            : isJumping && Grid.LetsShotReach(target, cell);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        greatBlow = Object.AddChild("Great Blow").Add<GreatBlow>();
    }

    public override void WakeUp()
    {
        for (var x = 1; x < Grid.Width; x++)
        for (var row = 0; row < Grid.Height; row++)
        {
            var cell = new Vector2Int(x, row);
            if (IsFree(cell) && !Grid.IsPlayer(cell))
                positionsAvailableToSpawn.Add(cell);
        }
        landing = Object.Parent!.AddChild("Landing").Add<LandingMarks>();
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
                yield return Wait.Until(JumpOntoHero(round));
                yield return UntilHeroLives;
            }

            yield return Wait.Seconds(round.delayPreAttack);
            BeginSummoning();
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
        for (var i = 0; i < enemies && TrySummon(i); i++)
            yield return Wait.Seconds(BetweenGuests);
        yield return Wait.Seconds((float)(blow - Game.Time.Game.Now));
        greatBlow.Strike(BlowOrigin);
        isAboutToStrike = false;
        yield return Wait.Seconds(0.3f);
    }

    // ---- Jumps

    IEnumerator<Wait> JumpOntoHero(StepValue round)
    {
        yield return Wait.Seconds(BetweenJumps);
        Crouch(round.timePreparingJump);
        Say(round.Crouch);
        yield return Wait.Seconds(round.timePreparingJump);

        FreeCells();
        JumpTo(Hero.currentPosIndex, jumpTime);
        landing.Show(target, jumpTime);
        yield return Wait.Seconds(jumpTime);
        landing.Hide();
        Land();
        Shoot();
        PushAway();
        yield return Wait.EndOfFrame;

        // The boss can't stay on a hero who couldn't be pushed away, or who has run below him meanwhile.
        while (Grid.IsPlayer(currentPosIndex) && CellBeside(currentPosIndex) is { } beside)
        {
            Say("jump_pre");
            Crouch(ShortCrouchSeconds);
            yield return Wait.Seconds(ShortCrouchSeconds);
            TurnTo(beside);
            JumpTo(beside, ShortJumpSeconds);
            yield return Wait.Seconds(ShortJumpSeconds);
            Land();
            PushAway(isSeen: false);
        }
        Grid.PutObjectOnPosition(currentPosIndex, TileCodes.BOSS, Object);
    }

    void Crouch(float seconds) => body.ScaleTo(crouchedShape, seconds);

    void JumpTo(Vector2Int cell, float seconds)
    {
        target = cell;
        isJumping = true;
        Say("jump");
        Play("Jump");
        UpdateDepth(RowInAir);
        body.ScaleTo(new Vector2(0.8f, 1.2f), 0.1f);
        var height = cell.y > currentPosIndex.y ? JumpHeightDown : JumpHeight;
        var rise = body.MoveLocalYTo(height, seconds / 2).Ease(Ease.OutExpo);
        body.MoveLocalYTo(0, seconds / 2).Ease(Ease.InQuad).After(rise);
        Object.MoveLocalTo(cell.Centre, seconds).Ease(Ease.Linear);
    }

    protected virtual void TurnTo(Vector2Int cell) => spriteRenderer.IsFlipped = cell.x < currentPosIndex.x;

    void Land()
    {
        isJumping = false;
        lastJump = currentPosIndex.DirectionTo(target);
        Set(target);
        Say("step");
        Play("Fall");
        var squash = body.ScaleTo(crouchedShape, SquashSeconds);
        body.ScaleTo(1, SquashSeconds).After(squash);
    }

    void Shoot()
    {
        foreach (var side in Direction.Sides)
            Projectile.Take(Shot, this).Fly(side, distanceToAppear: side.IsHorizontal() ? 0.5f : 0.3f);
    }

    /// <summary>Pushes the hero on in the direction of the jump or, against a wall, to any free side.</summary>
    /// <param name="isSeen">Marks have shown where the boss lands. Without them the landing hurts nobody.</param>
    void PushAway(bool isSeen = true)
    {
        if (!Grid.IsPlayer(currentPosIndex))
        {
            Crush(currentPosIndex);
            return;
        }
        var push = lastJump;
        if (!IsFree(currentPosIndex + push) && CellBeside(currentPosIndex) is { } free)
        {
            Grid.ThingAt<Enemy>(free)?.Die();
            push = currentPosIndex.DirectionTo(free);
        }
        if (isSeen)
            Hero.GiveWay(push.ToVector2(), PushOrigin);
        else
            Hero.KnockbackAndStun(push.ToVector2());
    }

    /// <summary>Finds the first free cell beside this one; when all four are taken, one a little further away.</summary>
    Vector2Int? CellBeside(Vector2Int cell)
    {
        foreach (var side in Direction.Sides)
            if (IsFree(cell + side, yielding))
                return cell + side;
        return Grid.GetNeighborhoodEmptyTiles(cell, distance: 3) is [var near, ..] ? near : null;
    }

    /// <summary>Whether somebody can be pushed onto a cell. Doorways are left out.</summary>
    /// <param name="ignored">The codes of things that don't keep the cell from being free.</param>
    bool IsFree(Vector2Int cell, params string[] ignored) =>
        Grid.AboveFloorIsEmpty(cell, ignored) && Grid.GetFloorId(cell) != TileCodes.DOOR;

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

    /// <summary>
    /// The dying boss falls away from the hero but, beside a wall, towards the middle: the wall would hide his face.
    /// </summary>
    bool FallsRight
    {
        get
        {
            var beside = Hero.currentPosIndex.x - currentPosIndex.x;
            return currentPosIndex.x <= RoomToFall
                || currentPosIndex.x < Grid.Width - 1 - RoomToFall
                    && (beside == 0 ? currentPosIndex.x < Grid.Width / 2 : beside < 0);
        }
    }

    /// <summary>The hero steps in front of a boss who would fall on him.</summary>
    public override Vector2Int? VictorCell
    {
        get
        {
            var beside = Hero.currentPosIndex.x - currentPosIndex.x;
            var below = Hero.currentPosIndex.y - currentPosIndex.y;
            if (beside != 0 && beside > 0 == FallsRight && below is 0 or -1)
                foreach (var cell in (Vector2Int[])[currentPosIndex + Direction.Down, currentPosIndex + Direction.Up])
                    if (IsFree(cell, yielding))
                        return cell;
            return null;
        }
    }

    /// <summary>The trophy lands so far from all walls that no post and no wall hides it.</summary>
    public override Vector2Int TrophyCell =>
        new(
            Math.Clamp(currentPosIndex.x, FromSide, Grid.Width - 1 - FromSide),
            Math.Clamp(currentPosIndex.y, FromEnd, Grid.Height - 1 - FromEnd)
        );

    /// <summary>A boss who topples right behind the lower wall hops a little, or it would hide his lower half.</summary>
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
        if (isJumping)
            landing.Hide();
        greatBlow.CallOff();
        spriteRenderer.IsFlipped = FallsRight;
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

    // ---- The enemies that the boss summons

    void BeginSummoning()
    {
        positionsAvailableToSpawn.Shuffle();
        guestCount = Summoned.CountOf(this);
    }

    /// <returns>False when no more enemies find a place.</returns>
    bool TrySummon(int number)
    {
        if (guestCount++ >= maximumSpawnedEnemies || number >= positionsAvailableToSpawn.Count)
            return false;
        // The boss stands on this cell himself, so the enemy gets the last cell of the list.
        var cell = positionsAvailableToSpawn[number];
        if (cell == currentPosIndex)
            cell = positionsAvailableToSpawn[^1];
        Summoned.Throw(NextGuest(number), this, cell, toss, PushOrigin).dontReceiveXp = true;
        return true;
    }

    /// <summary>The template of the next enemy: a frog in two of three cases, else a small doll.</summary>
    protected virtual string NextGuest(int number) =>
        Game.Random.Below(3) < 2 ? "E-ToyHopperBoss" : "E-ToyMatryoshkaSmall";
}
