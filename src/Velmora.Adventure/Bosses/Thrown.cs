using Velmora.Enemies;
using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// A throw of the Root King: up out of sight, then down on a marked cell, where a shadow grows. An acorn bursts there;
/// a seed shooter lands and begins to shoot.
/// </summary>
[Template("Thrown")]
sealed class Thrown : Resident, IDanger, IStriker
{
    public enum Kind
    {
        Acorn,

        /// <summary>An acorn that falls on the hero, wherever he is when it leaves the king's hand.</summary>
        AimedAcorn,
        SeedShooter,
    }

    /// <summary>How long the king swings his arm before his hand lets go.</summary>
    const float SwingSeconds = 0.4f;

    const float RiseSeconds = 0.4f;

    /// <summary>Seconds from the throw until it begins to fall. For half of them it is out of sight.</summary>
    const float AloftSeconds = 0.8f;
    const float ShadowDelay = 0.1f;
    const float SecondsATile = 0.06f;
    const float BlinkSeconds = 0.2f;

    /// <summary>How far the throw goes up from the king's hand, in cells.</summary>
    const float RiseHeight = 6;

    /// <summary>The share of the way to its cell that the throw has covered when it is highest.</summary>
    const float RiseShare = 0.35f;

    // The throw is small in the king's hand, and large when it is highest and nearest to the player.
    const float ScaleInHand = 0.3f;
    const float ScaleAloft = 1.5f;

    // As long as the throw is aloft, its shadow is wide and a little paler than at the end.
    const float ShadowScale = 1.75f;
    const float ShadowAlpha = 0.8f;

    /// <summary>The shadow's drawing order within its row.</summary>
    const int ShadowInRow = 9;

    static readonly Vector2 hand = new(0, 2.3f);

    readonly Action letGo;
    readonly Action land;
    BossForest boss = null!;
    Sprite shadow = null!;
    Sprite mark = null!;
    SceneObject acorn = null!;

    /// <summary>The seed shooter on its way; null for an acorn.</summary>
    EnemyShooter? shooter;
    Kind kind;
    Vector2Int cell;
    bool isFlying;

    public Thrown()
    {
        letGo = LetGo;
        land = Land;
    }

    public IEnumerable<Vector2Int> Threatened => isFlying ? [cell] : [];

    public Picture? Portrait => acorn.Get<Sprite>()!.Picture;

    static Player Hero => GameManager.Instance.player;

    public static void Throw(BossForest boss, Kind kind)
    {
        var thing = boss.Game.Pools.Take("Thrown", boss.Object.Parent!);
        var thrown = thing.Get<Thrown>()!;
        thrown.boss = boss;
        thrown.kind = kind;
        thrown.Call(thrown.letGo, SwingSeconds);
    }

    protected override void Build(Parameters parameters)
    {
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        mark = Object
            .AddChild("Mark")
            .Add(
                new Sprite("enemy/warning-cell")
                {
                    Alpha = 0,
                    Order = Landscape.OnTheFloor,
                    IsUnlit = true,
                }
            );
        acorn = Object.AddChild("Acorn");
        acorn.Add(new Sprite()).UpdateSpriteDepth(Enemy.RowInAir);
        acorn.Add(new Animator("acorn"));
        shadow.Alpha = 0;
        acorn.IsActiveItself = false;
    }

    protected override void Reset()
    {
        isFlying = false;
        shooter = null;
    }

    // ---- The throw flies

    void LetGo()
    {
        var isShooter = kind == Kind.SeedShooter;
        if ((kind == Kind.AimedAcorn ? Hero.currentPosIndex : boss.TakeTarget(toStay: isShooter)) is not { } target)
        {
            Recycle();
            return;
        }
        cell = target;
        isFlying = true;
        Object.LocalPosition = cell.Centre;
        var start = boss.Object.LocalPosition + boss.Middle + hand;
        var top = start + new Vector2((cell.Centre.X - start.X) * RiseShare, RiseHeight);
        var fallSeconds = (top.Y - cell.Centre.Y) * SecondsATile;
        if (isShooter)
            shooter = boss.MakeShooter(cell);
        Fly(start, top, fallSeconds);
        MarkCell(fallSeconds);
        Call(land, AloftSeconds + fallSeconds);
    }

    void Fly(Vector2 start, Vector2 top, float fallSeconds)
    {
        // A seed shooter belongs to the arena, but an acorn is a part of this throw, so its place is measured from there.
        var thing = shooter?.Object ?? acorn;
        var origin = shooter is null ? Object.LocalPosition : Vector2.Zero;
        thing.IsActiveItself = true;
        thing.LocalPosition = start - origin;
        thing.LocalScale = new Vector2(ScaleInHand);
        thing.MoveLocalTo(top - origin, RiseSeconds).Ease(Ease.InQuad);
        thing.ScaleTo(ScaleAloft, RiseSeconds).Ease(Ease.InQuad);
        thing.MoveLocalTo(cell.Centre - origin, fallSeconds).Ease(Ease.Linear).Delay(AloftSeconds);
        thing.ScaleTo(1, fallSeconds).Ease(Ease.OutBack).Delay(AloftSeconds);
    }

    /// <summary>Marks the cell, where a shadow grows until the throw lands.</summary>
    void MarkCell(float fallSeconds)
    {
        mark.Alpha = MarkedCells.Dim;
        // With an odd number of fades, the cell stays marked until the throw lands.
        mark.FadeTo(1, BlinkSeconds).Repeat(Loop.Yoyo, 3);
        shadow.UpdateSpriteDepth(cell.y, ShadowInRow);
        shadow.FadeTo(ShadowAlpha, AloftSeconds - ShadowDelay).Ease(Ease.Linear).Delay(ShadowDelay);
        shadow.Object.ScaleTo(ShadowScale, AloftSeconds - ShadowDelay).Ease(Ease.Linear).Delay(ShadowDelay);
        shadow.FadeTo(1, fallSeconds).Ease(Ease.Linear).Delay(AloftSeconds);
        shadow.Object.ScaleTo(1, fallSeconds).Ease(Ease.Linear).Delay(AloftSeconds);
    }

    // ---- The throw lands

    void Land()
    {
        isFlying = false;
        var thing = Grid.GetAboveFloorTransform(cell);
        if (!boss.dead)
            thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
        if (shooter is null)
            Burst();
        else
            Alight(shooter, thing);
        // An aimed acorn has taken no cell from the king.
        if (kind != Kind.AimedAcorn)
            boss.GiveBack(cell);
        Recycle();
    }

    void Burst()
    {
        Game.Mixer.Play("enemy_forestBoss_seed_destroy", at: Object.Position);
        Splash("acorn/Burst");
        if (!boss.dead && Grid.IsPlayer(cell))
            Hero.ReceiveAttack(-Vector2.UnitY, boss.SeedOrigin, this, safeSeconds: BossForest.RespiteSeconds);
    }

    /// <summary>
    /// Lets a seed shooter land. It pushes a hero away who stands there, or makes do with the cell behind him.
    /// </summary>
    void Alight(EnemyShooter shooter, SceneObject? thing)
    {
        Game.Mixer.Play("enemy_forestBoss_throwEnemy_enemySpawn", at: Object.Position);
        Splash("acorn/Landing");
        if (boss.dead)
        {
            shooter.Die();
            return;
        }
        thing?.Get<Enemy>()?.Die();
        // The target cell stays taken wherever the shooter ends, because the boss gets that cell back.
        var place = cell;
        if (Grid.IsPlayer(cell) && !Hero.GiveWay(-Vector2.UnitY, boss.ShooterOrigin))
        {
            place += Direction.Up;
            if (!Grid.AboveFloorIsTotallyEmpty(place))
            {
                shooter.Die();
                return;
            }
            shooter.Object.MoveLocalTo(place.Centre, 0.2f);
        }
        shooter.Set(place);
        shooter.isSpawning = false;
        Grid.PutObjectOnPosition(place, TileCodes.ENEMY, shooter.Object);
        shooter.WakeUp();
    }

    void Splash(string particles) =>
        Particles.Burst(particles, Object.Parent!, Object.LocalPosition, Extensions.GetSortingOrder(cell.y));

    void Recycle() => Game.Pools.Return(Object);
}
