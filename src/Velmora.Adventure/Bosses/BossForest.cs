using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// The Root King. He throws acorns and seed shooters, then lets thorns grow down the columns. That tires him: he falls
/// asleep, and his heart lies open.
/// </summary>
[Template(
    "BO-BossForest",
    "called=BossRootKing name=ForestBoss xp=150 hp=4 size=3x3 art=root_king under=root_king_shadow voice=forestBoss trophy=IT-TrophyForest letter=Forest"
)]
public class BossForest : Boss
{
    /// <summary>The row from which thorns grow.</summary>
    internal const int RootRow = 5;

    /// <summary>The last row that thorns and acorns reach.</summary>
    internal const int LastRow = 11;

    /// <summary>The number of acorns in a long rain.</summary>
    const int AcornsInRain = 20;

    /// <summary>In a long rain, one acorn of so many is aimed at the hero.</summary>
    const int AcornsToAimedInRain = 7;

    /// <summary>Against a hero beside the throne, one acorn of so many is aimed at him.</summary>
    protected const int AcornsToAimed = 3;

    /// <summary>A launch begins with so many seed shooters. After them, chance decides what is thrown.</summary>
    const int FirstShooters = 2;

    /// <summary>Seconds for which the king rests before he warns of his throws.</summary>
    const float BeforeLaunchSeconds = 1;

    /// <summary>Seconds for which the king warns of his throws before he raises his arm.</summary>
    const float LaunchWarningSeconds = 0.5f;

    /// <summary>Seconds from the moment in which the king raises his arm until the first throw.</summary>
    const float BackswingSeconds = 1;

    /// <summary>Seconds from one throw to the next.</summary>
    const float ThrowSeconds = 0.3f;

    /// <summary>Seconds from the last throw until the king warns of his thorns.</summary>
    const float BeforeWarningSeconds = 3;

    /// <summary>Seconds for which the king warns of his thorns.</summary>
    const float WarningSeconds = 1.5f;

    /// <summary>Seconds from the end of the warning until the first thorns begin to grow.</summary>
    const float BeforeThornsSeconds = 0.56f;

    /// <summary>Seconds from the beginning of the king's blow until it hits the floor.</summary>
    const float BlowSeconds = 0.56f;

    /// <summary>
    /// How long the hero is safe after a thorn or an acorn: they throw him down a column, where the next ones may be on
    /// their way.
    /// </summary>
    internal const float RespiteSeconds = 1;

    readonly Vines vines;
    Particles dreams = null!;

    // ---- What the next round holds, by the number of blows that the king has felt

    /// <summary>The number of throws in each launch.</summary>
    protected int[] qtySpawnSteps = [3, 4, 5, 6, 7, 7];

    /// <summary>The number of columns in which thorns grow.</summary>
    protected int[] qtyVineSpikeSteps = [2, 2, 4, 5, 6, 6];

    /// <summary>The numbers of blows after which the king throws twice before his thorns.</summary>
    protected int[] stepsWithTwoLaunches = [2, 3];

    /// <summary>The numbers of blows after which it rains acorns as soon as the king wakes.</summary>
    protected int[] stepsWithRain = [2];

    /// <summary>The columns in which thorns grow, by how many columns a round has.</summary>
    protected Dictionary<int, int[][]> patternsSpikes = new()
    {
        [2] =
        [
            [3, 7],
            [4, 6],
            [2, 8],
        ],
        [4] =
        [
            [1, 3, 7, 9],
            [2, 4, 6, 8],
            [2, 3, 7, 8],
        ],
        [5] =
        [
            [1, 3, 5, 7, 9],
            [1, 2, 5, 8, 9],
            [1, 4, 5, 6, 9],
        ],
        [6] =
        [
            [1, 2, 4, 6, 8, 9],
            [1, 3, 4, 6, 7, 9],
        ],
    };

    /// <summary>How long the king sleeps with an open heart if nobody hits it, in seconds.</summary>
    public float timeToDisableWeakSpot = 5.5f;

    public BossForest() => vines = new(this);

    public override int MostHits => qtySpawnSteps.Length;

    protected override string Greeting => "spikeVine_attack";
    protected override float ShutSeconds => 0.4f;
    protected override Vector2 AlertPlace => new(0, 2.9f);

    public override Vector2Int TrophyCell => currentPosIndex + Direction.Right;

    /// <summary>
    /// The hero watches from below the king, because the whirl that turns the king into his trophy goes all around.
    /// </summary>
    public override Vector2Int? VictorCell => currentPosIndex + new Vector2Int(1, 2);

    /// <summary>How many seed shooters the king throws at most in one launch.</summary>
    protected virtual int MaxEnemiesPerLaunch => 2;

    /// <summary>
    /// Whether a launch aims its next acorn at the hero: nothing else would find him beside the throne, or drive him
    /// from a safe place in the long rain. The launch's first acorn isn't aimed, because it falls on the hero's cell
    /// anyway, and two there would look like one.
    /// </summary>
    protected virtual bool IsAimed(int acorn, bool isRaining)
    {
        var isHeroBesideThrone = Hero.currentPosIndex.y <= RootRow;
        return isRaining && IsLastOf(AcornsToAimedInRain, acorn)
            || LeavesNoCorner && isHeroBesideThrone && IsLastOf(AcornsToAimed, acorn);
    }

    /// <summary>Whether an acorn, counted from 0, ends a group of so many.</summary>
    protected static bool IsLastOf(int group, int acorn) => acorn % group == group - 1;

    protected virtual string Thorn => "FT-Thorn";

    internal virtual string ShooterOrigin => "Seed Shooter Fall";
    internal virtual string SeedOrigin => "Forest Boss Seed Fall";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        animator.On("Crack", Crack);
        dreams = Object.AddChild("Dreams").Add(new Particles("root_king/Sleeping"));
        dreams.Object.LocalPosition = Middle + new Vector2(1, 2.4f);
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        dreams.UpdateSpriteDepth(row, extra + 4);
    }

    protected override IEnumerator<Wait> Fight()
    {
        var isRaining = false;
        while (true)
        {
            for (var launches = stepsWithTwoLaunches.Contains(CurrentStep) ? 2 : 1; launches > 0; launches--)
            {
                yield return Wait.Until(ThrowSeeds(isRaining));
                isRaining = false;
            }
            yield return Wait.Until(SendThorns());
            yield return Wait.Until(Sleep());
            isRaining = stepsWithRain.Contains(CurrentStep);
        }
    }

    /// <param name="isRaining">Whether a long rain of acorns falls, without seed shooters.</param>
    IEnumerator<Wait> ThrowSeeds(bool isRaining)
    {
        yield return UntilHeroLives;
        yield return Wait.Seconds(BeforeLaunchSeconds);
        Warn();
        yield return Wait.Seconds(LaunchWarningSeconds);
        Say("throwEnemy_prepare");
        Play("PrepareAttack");
        yield return Wait.Seconds(BackswingSeconds);

        EndWarning();
        Targets.AimAtHero();
        var shooters = 0;
        var acorns = 0;
        for (var left = isRaining ? AcornsInRain : qtySpawnSteps[CurrentStep]; left > 0 && !Hero.dead; left--)
        {
            Play("Attack");
            Say("throwEnemy", delay: 0.2f);
            var mayBeShooter = !isRaining && shooters < MaxEnemiesPerLaunch;
            var isShooter = mayBeShooter && (shooters < FirstShooters || Game.Random.Percent(50));
            if (isShooter)
            {
                Thrown.Throw(this, Thrown.Kind.SeedShooter);
                shooters++;
            }
            else
            {
                Thrown.Throw(this, IsAimed(acorns, isRaining) ? Thrown.Kind.AimedAcorn : Thrown.Kind.Acorn);
                acorns++;
            }
            yield return Wait.Seconds(ThrowSeconds);
        }
        Say("throwEnemy_end");
        Play("ReturnAttack");
    }

    IEnumerator<Wait> SendThorns()
    {
        yield return UntilHeroLives;
        yield return Wait.Seconds(BeforeWarningSeconds);
        Warn();
        yield return Wait.Seconds(WarningSeconds);
        yield return UntilHeroLives;
        CameraController.Shake(duration: 1.9f, amount: 1, delay: 0.4f);
        EndWarning();
        yield return Wait.Seconds(BeforeThornsSeconds);
        BeginVines();
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Lets the king sleep with an open heart until the hero has hit it, or too much time has passed.
    /// </summary>
    IEnumerator<Wait> Sleep()
    {
        LieOpen(timeToDisableWeakSpot);
        if (IsDesperate)
            GrowThornsAround();
        dreams.Play();
        Game.Mixer.Play("enemy_forestBoss_vulnerable_loop", owner: this);
        yield return UntilShut;
        Shut();
        dreams.Stop();
        Game.Mixer.FadeOut("enemy_forestBoss_vulnerable_loop", 0.5f);
        Say("returnAttack");
        Play("ReturnAttack2");
    }

    protected override void OnDie()
    {
        base.OnDie();
        dreams.Stop();
    }

    /// <summary>The dying king's thorns vanish with him, because the hero may stand where some have grown.</summary>
    protected internal override void Struggle()
    {
        base.Struggle();
        foreach (var thorn in Place.Object.FindAllBelow<FloorSpikeBossForest>())
            thorn.Vanish();
    }

    void Crack()
    {
        Game.Mixer.Play("misc_forest_tree_hit", at: Mouth);
        Burst("Bits", Vector2.UnitY);
    }

    protected override void Tip()
    {
        base.Tip();
        Game.Mixer.Play("misc_redPortal_deadTree_fall", at: Mouth);
    }

    /// <summary>The king falls to the left, because his letter lies on the other side.</summary>
    protected override Vector2 CrashPlace => new(-2.2f, 0.2f);

    protected override void Crash()
    {
        base.Crash();
        Burst("Rolling", CrashPlace - new Vector2(0, 0.3f));
    }

    // ---- Throws

    internal AcornTargets Targets { get; } = new();

    /// <summary>Makes a seed shooter that looks to where the hero is as it leaves the king's hand.</summary>
    internal EnemyShooter MakeShooter(Vector2Int cell)
    {
        var shooter = (EnemyShooter)Summoned.Take("E-SeedShooter", this);
        shooter.isSpawning = true;
        shooter.dontReceiveXp = true;
        shooter.startDelay = 0.4f;
        shooter.currentPosIndex = cell;
        shooter.Face((Hero.currentPosIndex.Centre - cell.Centre).ToNearestDirection());
        Stage!.enemies.Add(shooter);
        return shooter;
    }

    // ---- Vines

    /// <summary>
    /// Lets thorns grow before the sleeping king and at his sides, where his arms hide none, against a hero who comes
    /// running.
    /// </summary>
    void GrowThornsAround()
    {
        for (var x = 0; x < size.x; x++)
            Grow(new Vector2Int(currentPosIndex.x + x, RootRow));
        for (var up = 0; up < size.y - 1; up++)
        {
            Grow(currentPosIndex + new Vector2Int(-1, -up));
            Grow(currentPosIndex + new Vector2Int(size.x, -up));
        }
    }

    /// <summary>Lets a thorn grow out of a cell.</summary>
    internal void Grow(Vector2Int cell) => FloorSpikeBossForest.Grow(Thorn, Place, cell);

    void BeginVines()
    {
        var patterns = patternsSpikes[qtyVineSpikeSteps[CurrentStep]];
        var columns = patterns[Game.Random.Below(patterns.Length)];
        Game.Mixer.Play("enemy_forestBoss_spikeVine_pre", at: Mouth - Vector2.UnitY, owner: this);
        vines.Begin(columns);
    }

    /// <summary>Lets the king hit the floor, out of which his vines grow.</summary>
    internal void HitFloor()
    {
        Say("spikeVine_attack");
        Play("Attack2");
        CameraController.Shake(duration: 0.2f, amount: 3, delay: BlowSeconds);
    }
}
