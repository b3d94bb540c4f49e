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

    /// <summary>How long the throw falls past each cell.</summary>
    const float SecondsPerCell = 0.06f;
    const float BlinkSeconds = 0.2f;

    /// <summary>How far the throw goes up from the king's hand, in cells.</summary>
    const float RiseHeight = 6;

    /// <summary>The share of the way to its cell that the throw has covered when it is highest.</summary>
    const float RiseShare = 0.35f;

    /// <summary>The size of the throw as it leaves the king's hand.</summary>
    const float ScaleInHand = 0.3f;

    /// <summary>The size of the throw when it is highest, and so nearest to the player.</summary>
    const float ScaleAloft = 1.5f;

    /// <summary>The width of the throw's shadow as long as the throw is aloft. At the end it is 1.</summary>
    const float ShadowScale = 1.75f;

    /// <summary>The opacity of the throw's shadow as long as the throw is aloft. At the end it is 1.</summary>
    const float ShadowAlpha = 0.8f;

    /// <summary>Seconds for which a seed shooter leaps to the cell behind a hero who doesn't move.</summary>
    const float LeapSeconds = 0.2f;

    /// <summary>The shadow's drawing order within its row.</summary>
    const int ShadowInRow = 9;

    /// <summary>The place of the king's hand, over the middle of his lowest row.</summary>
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

    /// <summary>The cell on which the throw falls.</summary>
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
        if (
            (kind == Kind.AimedAcorn ? Hero.currentPosIndex : boss.Targets.Take(boss.Grid, toStay: isShooter))
            is not { } target
        )
        {
            Recycle();
            return;
        }
        cell = target;
        isFlying = true;
        Object.LocalPosition = cell.Centre;
        var start = boss.Object.LocalPosition + boss.Middle + hand;
        var top = start + new Vector2((cell.Centre.X - start.X) * RiseShare, RiseHeight);
        var fallSeconds = (top.Y - cell.Centre.Y) * SecondsPerCell;
        if (isShooter)
            shooter = boss.MakeShooter(cell);
        Fly(start, top, fallSeconds);
        MarkCell(fallSeconds);
        Call(land, AloftSeconds + fallSeconds);
    }

    void Fly(Vector2 start, Vector2 top, float fallSeconds)
    {
        // A seed shooter belongs to the arena, but an acorn is a part of this throw, so its place is measured from
        // there.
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
            boss.Targets.GiveBack(cell);
        Recycle();
    }

    void Burst()
    {
        Game.Mixer.Play("enemy_forestBoss_seed_destroy", at: Object.Position);
        Splash("acorn/Burst");
        if (!boss.dead && Grid.IsPlayer(cell))
            Hero.ReceiveAttack(-Vector2.UnitY, boss.SeedOrigin, this, safeSeconds: BossForest.RespiteSeconds);
    }

    /// <summary>Lets a seed shooter land and begin to shoot.</summary>
    void Alight(EnemyShooter shooter, SceneObject? thing)
    {
        Game.Mixer.Play("enemy_forestBoss_throwEnemy_enemySpawn", at: Object.Position);
        Splash("acorn/Landing");
        if (!boss.dead)
            thing?.Get<Enemy>()?.Die();
        if (boss.dead || MakeRoom() is not { } place)
        {
            shooter.Die();
            return;
        }
        if (place != cell)
            shooter.Object.MoveLocalTo(place.Centre, LeapSeconds);
        shooter.Set(place);
        shooter.isSpawning = false;
        Grid.PutObjectOnPosition(place, TileCodes.ENEMY, shooter.Object);
        shooter.WakeUp();
    }

    /// <summary>
    /// Returns the cell on which a seed shooter lands. It pushes away a hero who stands there; if he can't be pushed,
    /// it lands behind him. Null if that cell is taken, too.
    /// </summary>
    Vector2Int? MakeRoom()
    {
        if (!Grid.IsPlayer(cell) || Hero.GiveWay(-Vector2.UnitY, boss.ShooterOrigin))
            return cell;
        var behind = cell + Direction.Up;
        return Grid.AboveFloorIsTotallyEmpty(behind) ? behind : null;
    }

    void Splash(string particles) =>
        Particles.Burst(particles, Object.Parent!, Object.LocalPosition, Extensions.GetSortingOrder(cell.y));

    void Recycle() => Game.Pools.Return(Object);
}
