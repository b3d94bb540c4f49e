using Velmora.Enemies;

namespace Velmora.Props;

/// <summary>
/// A trap that shoots in one direction at regular intervals, whoever is in line. <c>every</c> is the time from a shot
/// to the next wind-up.
/// </summary>
[Template("T-TrapArrowShooter", "art=arrow_trap face=Right every=4")]
[MapWord("face", typeof(Direction))]
[MapWord("every", typeof(float))]
public sealed class TrapArrowShooter : Trap
{
    internal const float WindUpSeconds = 0.45f;

    /// <summary>The opacity of a trap that has stopped for good.</summary>
    const float SpentAlpha = 0.6f;

    /// <summary>The trap is drawn so far in front within its row, because its arrows come out from behind it.</summary>
    const int InFrontOfArrows = 15;

    /// <summary>How white the trap flashes while it winds up.</summary>
    const float WarningFlash = 0.75f;

    Direction facingDirection;
    float shootInterval;
    Sprite spriteRenderer = null!;
    Animator animator = null!;
    ShotLine line = null!;
    Projectile? lastSpawnedProjectile;
    double lastShot = double.NegativeInfinity;
    double nextShot;

    /// <summary>The line of fire, while the trap swells before it shoots.</summary>
    public override IEnumerable<Vector2Int> Threatened =>
        animator.State == "Shoot" ? Grid.LineOfFire(currentPosIndex, facingDirection) : [];

    public override IEnumerable<Vector2Int> Watched => Grid.LineOfFire(currentPosIndex, facingDirection);

    public override bool FliesBy => true;

    /// <summary>The time from one arrow to the next.</summary>
    float Beat => shootInterval + WindUpSeconds;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        facingDirection = parameters.One<Direction>("face");
        shootInterval = parameters.Float("every");
        spriteRenderer = Object.Add(new Sprite());
        animator = Object.Add(new Animator($"{parameters.Text("art")}_{facingDirection.PictureName()}"));
        line = Object.Add(new ShotLine(this));
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        UpdateDepth(cell.y, InFrontOfArrows);
    }

    protected override IEnumerator<Wait> Live()
    {
        Expect(startDelay + WindUpSeconds);
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            animator.Trigger("Shoot");
            spriteRenderer.FlashTo(WarningFlash, WindUpSeconds / 4).Repeat(Loop.Yoyo, 4);
            Game.Mixer.Play("enemy_trapArrow_attack_pre", at: Object.Position);
            yield return Wait.Seconds(WindUpSeconds);

            Game.Mixer.Play("enemy_trapArrow_attack", at: Object.Position);
            lastSpawnedProjectile = Projectile.Take("PR-Arrow", this);
            lastSpawnedProjectile.Fly(facingDirection);
            line.RunAheadOf(lastSpawnedProjectile);
            lastShot = Game.Time.Game.Now;
            Expect(Beat);
            yield return Wait.Seconds(shootInterval);
        }
    }

    /// <summary>Notes when the next arrow flies, and shows its way.</summary>
    void Expect(float secondsToShot)
    {
        nextShot = Game.Time.Game.Now + secondsToShot;
        line.Show(currentPosIndex, facingDirection, secondsToShot);
    }

    /// <summary>
    /// Ends the trap with its last arrow, unless another shooter has already taken that arrow from the pool.
    /// </summary>
    protected override void OnDie()
    {
        spriteRenderer.Alpha = SpentAlpha;
        line.Hide();
        if (lastSpawnedProjectile?.Shooter == this)
            lastSpawnedProjectile.Destroy();
    }

    // ---- What can be foreseen

    /// <summary>All cells over which the trap's arrows fly.</summary>
    internal IEnumerable<Vector2Int> Lane
    {
        get
        {
            for (var cell = currentPosIndex + facingDirection; Grid.LetsShotPass(cell); cell += facingDirection)
                yield return cell;
        }
    }

    /// <summary>Whether the trap's last arrow passes a cell in this time.</summary>
    /// <param name="from">The time's beginning, in seconds from now.</param>
    /// <param name="to">The time's end, in seconds from now.</param>
    internal bool HasShot(Vector2Int cell, float from, float to)
    {
        var passed = SecondsFrom(lastShot, cell);
        return passed > from && passed < to && Lane.Contains(cell);
    }

    /// <summary>
    /// Whether one of the trap's next arrows passes a cell in this time. Whoever has watched the trap knows that.
    /// </summary>
    /// <inheritdoc cref="HasShot"/>
    internal bool WillShoot(Vector2Int cell, float from, float to)
    {
        var next = SecondsFrom(nextShot, cell);
        return next + Beat * Math.Max(0, MathF.Ceiling((from - next) / Beat)) < to && Lane.Contains(cell);
    }

    /// <summary>Seconds from now until the arrow of a given moment passes a cell.</summary>
    float SecondsFrom(double moment, Vector2Int cell) =>
        (float)(moment - Game.Time.Game.Now) + Projectile.FlightSeconds(currentPosIndex, cell);
}
