using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// A shot. It flies straight on, a cell every 0.15 s, and tells the grid where it is. It hurts the hero, breaks props on
/// its way and flies on; anything else in its way ends it, but enemies. A kind is a row.
/// </summary>
[Template("PR-Seed", "origin=Seed_Shooter picture=seed voice=seedShooter")]
[Template("PR-Bullet", "origin=Toy_Shooter picture=toy_bullet voice=toyShooter")]
[Template("PR-Rocket", "origin=Boss_Toy picture=cog voice=toyBoss spins")]
[Template("PR-RocketHard", "origin=Boss_Toy_Hard picture=cog colors=hard voice=toyBoss spins")]
[Template("PR-Disc", "origin=Music_Vinyl_Shooter picture=vinyl_disc voice=musicVinylShooter upright spins")]
[Template("PR-Bone", "origin=Skeleton_Shooter picture=bone voice=skeletonShooter upright spins")]
[Template("PR-Dust", "origin=Moth picture=dust_ball voice=skeletonShooter upright spins")]
[Template("PR-Note", "origin=Music_Singer picture=note voice=musicSinger upright lulls")]
public class Projectile : Resident, IUpdated, IDanger
{
    const float EntryShare = 0.6f;
    const float CellSeconds = 0.15f;
    const float Rounding = 1e-4f;
    const float GrowSeconds = 0.2f;
    const float LullSeconds = 1.5f;
    const float TrailDistance = 0.45f;

    /// <summary>In cells: what is further away comes too late to mind.</summary>
    const int NearReach = 8;

    static readonly Vector2 height = new(0, 0.35f);

    string attackOrigin = "";
    string destroySound = "";
    string burst = "";
    bool isUpright;
    bool isLullaby;
    Vector2 start;
    double begin;

    /// <summary>The cell on which the grid knows it; before its first step its shooter's.</summary>
    public Vector2Int currentPosIndex;
    public bool destroyed = true;

    /// <summary>Who shot it; nobody any more once it is over, for then the next one may have it.</summary>
    public GridThing? Shooter { get; private set; }

    protected Direction Way { get; private set; }

    /// <summary>How many cells it has entered.</summary>
    protected int Entered { get; private set; }
    protected SceneObject body = null!;
    protected Sprite sprite = null!;
    protected Sprite spriteShadow = null!;
    Particles? trail;

    public bool FliesBy => true;

    public IEnumerable<Vector2Int> Threatened =>
        destroyed ? [] : Grid.LineOfFire(currentPosIndex, Way).Prepend(currentPosIndex);

    /// <summary>The same for a single cell, without garbage.</summary>
    internal bool WillReach(Vector2Int cell) =>
        !destroyed
        && (
            cell == currentPosIndex
            || (cell.Centre - currentPosIndex.Centre).ToDirection() == Way && Grid.LetsShotReach(currentPosIndex, cell)
        );

    /// <summary>One is on its way there, and near. Asked in every picture of a fight, so it leaves no garbage.</summary>
    internal static bool IsComingTo(Vector2Int cell, TileGrid grid)
    {
        foreach (var way in Direction.Sides)
            for (var (from, cells) = (cell, 0); cells < NearReach; from += way, cells++)
            {
                var shots = grid.GetProjectilesTileData(from);
                for (var i = 0; i < shots.Count; i++)
                    if (shots[i].transform?.Get<Projectile>()?.WillReach(cell) == true)
                        return true;
            }
        return false;
    }

    protected override void Build(Parameters parameters)
    {
        attackOrigin = parameters.Text("origin").Replace('_', ' ');
        destroySound = $"enemy_{parameters.Text("voice")}_projectile_destroy";
        var picture = parameters.Text("picture");
        burst = $"{picture.Split('/')[0]}/{parameters.Text("burst", "Burst")}";
        isUpright = parameters.Has("upright");
        isLullaby = parameters.Has("lulls");
        spriteShadow = Object.AddChild("Shadow").Add(new Sprite("shadow/8"));
        body = Object.AddChild("Body");
        (body.LocalPosition, body.LocalScale) = (height, Vector2.Zero);
        sprite = body.Add(new Sprite(picture) { IsUnlit = true });
        if (parameters.Has("colors"))
            ColorSwapTool.Instance.Dye(sprite, parameters.Text("colors"));
        if (parameters.Has("spins"))
            body.Add(new Animator(picture));
        if (sprite.Picture is { } shown && Game.Pictures.Subject(shown.Name.Split('/')[0]) is var sheet)
            if (sheet.Particles.ContainsKey("Trail"))
                trail = Object.AddChild("Trail").Add(new Particles($"{sheet.Name}/Trail"));
    }

    // Its whole life, so that shooting makes no garbage.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    /// <summary>One leaves the pool, still with its shooter.</summary>
    public static Projectile Take([ContentName(ContentKind.Template)] string template, GridThing shooter)
    {
        var thing = shooter.Game.Pools.Take(template, shooter.Object.Parent!);
        thing.LocalPosition = shooter.Object.LocalPosition;
        var shot = thing.Get<Projectile>()!;
        (shot.Shooter, shot.destroyed) = (shooter, true);
        shot.sprite.UpdateSpriteDepth(shooter.currentPosIndex.y, 10);
        return shot;
    }

    /// <param name="distanceToAppear">Cells that it flies unseen.</param>
    public void Fly(Direction way, float distanceToAppear = 0)
    {
        currentPosIndex = Shooter!.currentPosIndex;
        (Way, Entered, destroyed) = (way, 0, false);
        (start, begin) = (Object.LocalPosition, Game.Time.Game.Now);
        if (way == Direction.Up && !isUpright)
            sprite.UpdateSpriteDepth(currentPosIndex.y - 1, 10);
        spriteShadow.UpdateSpriteDepth(currentPosIndex.y);
        if (!isUpright)
            body.LocalRotation = way.ToRotation();
        if (body.LocalPosition != height)
            body.MoveLocalTo(height, CellSeconds).Ease(Ease.Linear);
        if (trail is not null)
        {
            trail.Object.LocalPosition = height - way.ToVector2() * TrailDistance;
            trail.Object.LocalRotation = isLullaby ? 0 : way.ToRotation();
            trail.UpdateSpriteDepth(currentPosIndex.y, 9);
            trail.Play();
        }
        Appear(GrowSeconds, isUpright ? 0 : CellSeconds * distanceToAppear);
        Foresee();
    }

    /// <summary>From its shooter's cell until it hits the hero on another.</summary>
    internal static float FlightSeconds(Vector2Int from, Vector2Int to) =>
        (Vector2.Distance(from.Centre, to.Centre) - 1 + EntryShare) * CellSeconds;

    /// <summary>It has left, but the frame around the hero closes only when it arrives, also where he steps back.</summary>
    void Foresee()
    {
        if (Shooter is Enemy enemy && HeroHere is { currentPosIndex: var cell } && WillReach(cell))
            enemy.Aim(FlightSeconds(enemy.currentPosIndex, cell) - (float)(Game.Time.Game.Now - begin));
    }

    /// <summary>Its shooter shows it before it flies.</summary>
    /// <param name="place">Seen from the shooter's feet.</param>
    public void Hold(Vector2 place, float seconds)
    {
        body.LocalPosition = place;
        Appear(seconds);
    }

    void Appear(float seconds, float delay = 0) => body.ScaleTo(1, seconds).Delay(delay);

    /// <summary>By the clock, not by the picture: however late it is asked, it visits every cell.</summary>
    public void Update()
    {
        if (destroyed)
            return;
        var flown = (float)((Game.Time.Game.Now - begin) / CellSeconds);
        while (!destroyed && flown > Entered + EntryShare - Rounding)
            ChangePosition();
        if (!destroyed)
            Object.LocalPosition = start + Way.ToVector2() * SeenAt(flown);
    }

    /// <summary>Cells from its start at which it is drawn.</summary>
    protected virtual float SeenAt(float flown) => flown;

    void ChangePosition()
    {
        var target = currentPosIndex + Way;
        if (!Grid.FloorIsEmptyForProjectile(target) && !Meet(target))
            return;
        if (Way.IsVertical())
        {
            sprite.UpdateSpriteDepth(target.y, 10);
            trail?.UpdateSpriteDepth(target.y, 9);
        }
        spriteShadow.UpdateSpriteDepth(target.y);
        if (Entered++ == 0)
            Grid.AddProjectile(target, Object);
        else
            Grid.ChangeProjectilePosition(currentPosIndex, target, Object);
        currentPosIndex = target;
    }

    /// <returns>Whether it flies on.</returns>
    bool Meet(Vector2Int target)
    {
        var thing = Grid.GetAboveFloorTransform(target);
        switch (Grid.GetAboveFloorId(target))
        {
            case TileCodes.PLAYER:
                if (IsBehindStone)
                    Destroy();
                else
                    HitHero();
                return false;
            case TileCodes.DESTRUCTIBLE_PROP:
                if (!isLullaby)
                    thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
                return true;
            case TileCodes.ANIMATED_BLOCK when !isLullaby:
                thing?.Get<AnimatedBlock>()?.ProjectileHit(Way.ToVector2());
                break;
        }
        StopAt(target);
        return false;
    }

    /// <summary>He has pushed a stone into it: that shields him.</summary>
    protected virtual bool IsBehindStone => Grid.GetAboveFloorId(currentPosIndex) == TileCodes.PUSHABLE_STONE_PUZZLE;

    /// <summary>He has stepped into it. One that still leaves its shooter passes.</summary>
    void OnPlayerMove()
    {
        if (destroyed)
            return;
        if (Entered > 0 && HeroHere?.currentPosIndex == currentPosIndex)
            HitHero();
        else
            Foresee();
    }

    void HitHero()
    {
        var shooter = Shooter;
        // It is over before he is thrown back, or it would seem to follow him.
        Destroy();
        if (isLullaby)
            GameManager.Instance.player.Sleep(LullSeconds, forceSleep: false);
        else
            GameManager.Instance.player.ReceiveAttack(Way.ToVector2(), attackOrigin, shooter);
    }

    /// <summary>Something has stopped it.</summary>
    protected virtual void StopAt(Vector2Int target) => Destroy();

    /// <summary>It bursts where it is. Twice does no harm.</summary>
    public void Destroy()
    {
        if (destroyed)
            return;
        Game.Mixer.Play(destroySound, at: Object.Position);
        Particles.Burst(burst, Object.Parent!, Object.LocalPosition + height, sprite.Order);
        Leave();
        Game.Pools.Return(Object);
    }

    /// <summary>The grid and its shooter forget it.</summary>
    protected void Leave()
    {
        destroyed = true;
        Shooter = null;
        if (Entered > 0)
            Grid.RemoveProjectile(currentPosIndex, Object);
    }
}
