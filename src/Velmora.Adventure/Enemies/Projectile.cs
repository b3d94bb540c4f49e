using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// A shot that flies straight on, a cell every 0.15 s, and tells the grid where it is. It hurts the hero and breaks
/// props on its way. It flies past enemies; anything else stops it. A new kind of shot only needs a template.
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
    /// <summary>The share of the way to the next cell after which the shot hits what is there.</summary>
    const float EntryShare = 0.6f;

    /// <summary>How long a shot needs from cell to cell.</summary>
    internal const float CellSeconds = 0.15f;

    /// <summary>A shot that lacks less than this share of a cell has arrived, however the clock is rounded.</summary>
    const float ArrivalTolerance = 1e-4f;
    const float GrowSeconds = 0.2f;

    /// <summary>How long a lullaby puts the hero to sleep.</summary>
    const float LullSeconds = 1.5f;

    /// <summary>Distance from a shot to its trail, in cells.</summary>
    const float TrailDistance = 0.45f;

    /// <summary>The drawing order of shots within their row. Their trails lie just behind them.</summary>
    const int InFront = 10;

    /// <summary>A shot that is further away comes too late to matter, in cells.</summary>
    const int NearReach = 8;

    /// <summary>The place of the flying shot over its cell.</summary>
    static readonly Vector2 height = new(0, 0.35f);

    // What the template says.
    string attackOrigin = "";
    string destroySound = "";
    string burst = "";

    /// <summary>Whether the shot looks the same in all directions.</summary>
    bool isUpright;

    /// <summary>Whether the shot puts the hero to sleep, and hurts nobody.</summary>
    bool isLullaby;

    /// <summary>The place from which the shot flies.</summary>
    Vector2 firedFrom;

    /// <summary>The moment when the shot has begun to fly.</summary>
    double firedAt;

    /// <summary>The cell on which the grid knows the shot; before its first step, its shooter's cell.</summary>
    public Vector2Int currentPosIndex;

    /// <summary>Whether the shot is over, or hasn't been fired yet.</summary>
    public bool destroyed = true;

    /// <summary>The shooter; null when the shot is over, because another shooter may get it next.</summary>
    public GridThing? Shooter { get; private set; }

    /// <summary>The direction in which the shot flies.</summary>
    protected Direction Way { get; private set; }

    /// <summary>How many cells the shot has entered.</summary>
    protected int Entered { get; private set; }

    /// <summary>The shot itself, over its shadow.</summary>
    protected SceneObject body = null!;
    protected Sprite sprite = null!;
    protected Sprite spriteShadow = null!;
    Particles? trail;

    public bool FliesBy => true;

    public IEnumerable<Vector2Int> Threatened =>
        destroyed ? [] : Grid.LineOfFire(currentPosIndex, Way).Prepend(currentPosIndex);

    /// <summary>
    /// Whether the shot will reach a cell. This does the same as <see cref="Threatened"/> for a single cell, but
    /// allocates nothing.
    /// </summary>
    internal bool WillReach(Vector2Int cell) =>
        !destroyed
        && (
            cell == currentPosIndex
            || currentPosIndex.DirectionTo(cell) == Way && Grid.LetsShotReach(currentPosIndex, cell)
        );

    /// <summary>
    /// Whether a shot is near a cell and on its way there. This is asked for every picture of a fight, so it allocates
    /// nothing.
    /// </summary>
    internal static bool IsComingTo(Vector2Int cell, TileGrid grid)
    {
        foreach (var way in Direction.Sides)
        {
            var from = cell;
            for (var cells = 0; cells < NearReach; cells++)
            {
                var shots = grid.GetProjectilesTileData(from);
                for (var i = 0; i < shots.Count; i++)
                    if (shots[i].transform?.Get<Projectile>()?.WillReach(cell) == true)
                        return true;
                from += way;
            }
        }
        return false;
    }

    protected override void Build(Parameters parameters)
    {
        attackOrigin = parameters.Text("origin").Replace('_', ' ');
        destroySound = $"enemy_{parameters.Text("voice")}_projectile_destroy";
        var picture = parameters.Text("picture");
        var sheet = Game.Pictures.Subject(picture.Split('/')[0]);
        burst = $"{sheet.Name}/{parameters.Text("burst", "Burst")}";
        isUpright = parameters.Has("upright");
        isLullaby = parameters.Has("lulls");
        spriteShadow = Object.AddChild("Shadow").Add(new Sprite("shadow/8"));
        body = Object.AddChild("Body");
        body.LocalPosition = height;
        body.LocalScale = Vector2.Zero;
        sprite = body.Add(new Sprite(picture) { IsUnlit = true });
        if (parameters.Has("colors"))
            ColorSwapTool.Instance.Dye(sprite, parameters.Text("colors"));
        if (parameters.Has("spins"))
            body.Add(new Animator(picture));
        if (sheet.Particles.ContainsKey("Trail"))
            trail = Object.AddChild("Trail").Add(new Particles($"{sheet.Name}/Trail"));
    }

    // The shot listens for its whole life, so that shooting allocates nothing.
    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDestroyed() =>
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    /// <summary>Takes a shot from its pool and puts it where its shooter stands.</summary>
    public static Projectile Take([ContentName(ContentKind.Template)] string template, GridThing shooter)
    {
        var thing = shooter.Game.Pools.Take(template, shooter.Object.Parent!);
        thing.LocalPosition = shooter.Object.LocalPosition;
        var shot = thing.Get<Projectile>()!;
        shot.Shooter = shooter;
        shot.destroyed = true;
        shot.sprite.UpdateSpriteDepth(shooter.currentPosIndex.y, InFront);
        return shot;
    }

    /// <param name="distanceToAppear">Number of cells that the shot flies unseen.</param>
    public void Fly(Direction way, float distanceToAppear = 0)
    {
        currentPosIndex = Shooter!.currentPosIndex;
        Way = way;
        Entered = 0;
        destroyed = false;
        firedFrom = Object.LocalPosition;
        firedAt = Game.Time.Game.Now;
        if (way == Direction.Up && !isUpright)
            sprite.UpdateSpriteDepth(currentPosIndex.y - 1, InFront);
        spriteShadow.UpdateSpriteDepth(currentPosIndex.y);
        if (!isUpright)
            body.LocalRotation = way.ToRotation();
        if (body.LocalPosition != height)
            body.MoveLocalTo(height, CellSeconds).Ease(Ease.Linear);
        if (trail is not null)
        {
            trail.Object.LocalPosition = height - way.ToVector2() * TrailDistance;
            trail.Object.LocalRotation = isLullaby ? 0 : way.ToRotation();
            trail.UpdateSpriteDepth(currentPosIndex.y, InFront - 1);
            trail.Play();
        }
        Appear(GrowSeconds, isUpright ? 0 : CellSeconds * distanceToAppear);
        Foresee();
    }

    /// <summary>How long a shot flies from its shooter's cell until it hits a hero on another cell.</summary>
    internal static float FlightSeconds(Vector2Int from, Vector2Int to) =>
        (Vector2.Distance(from.Centre, to.Centre) - 1 + EntryShare) * CellSeconds;

    /// <summary>
    /// Closes a frame around a hero in the shot's way until the shot arrives. That also happens when he steps back into
    /// the way.
    /// </summary>
    void Foresee()
    {
        if (Shooter is Enemy enemy && HeroHere is { currentPosIndex: var cell } && WillReach(cell))
            enemy.Aim(FlightSeconds(enemy.currentPosIndex, cell) - (float)(Game.Time.Game.Now - firedAt));
    }

    /// <summary>Shows the shot at its shooter before it flies.</summary>
    /// <param name="place">The place relative to the shooter's feet.</param>
    public void Hold(Vector2 place, float seconds)
    {
        body.LocalPosition = place;
        Appear(seconds);
    }

    void Appear(float seconds, float delay = 0) => body.ScaleTo(1, seconds).Delay(delay);

    /// <summary>
    /// Moves the shot by the clock and not by pictures: however late this is called, the shot visits every cell.
    /// </summary>
    public void Update()
    {
        if (destroyed)
            return;
        var flown = (float)((Game.Time.Game.Now - firedAt) / CellSeconds);
        while (!destroyed && flown > Entered + EntryShare - ArrivalTolerance)
            ChangePosition();
        if (!destroyed)
            Object.LocalPosition = firedFrom + Way.ToVector2() * SeenAt(flown);
    }

    /// <summary>How many cells from its start the shot is drawn.</summary>
    protected virtual float SeenAt(float flown) => flown;

    void ChangePosition()
    {
        var target = currentPosIndex + Way;
        if (!Grid.FloorIsEmptyForProjectile(target) && !Meet(target))
            return;
        if (Way.IsVertical())
        {
            sprite.UpdateSpriteDepth(target.y, InFront);
            trail?.UpdateSpriteDepth(target.y, InFront - 1);
        }
        spriteShadow.UpdateSpriteDepth(target.y);
        if (Entered++ == 0)
            Grid.AddProjectile(target, Object);
        else
            Grid.ChangeProjectilePosition(currentPosIndex, target, Object);
        currentPosIndex = target;
    }

    /// <returns>Whether the shot flies on.</returns>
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

    /// <summary>Whether the hero has pushed a stone into the shot's cell, which shields him.</summary>
    protected virtual bool IsBehindStone => Grid.GetAboveFloorId(currentPosIndex) == TileCodes.PUSHABLE_STONE_PUZZLE;

    /// <summary>
    /// Hits a hero who has stepped into the shot. A shot that is only just leaving its shooter passes him.
    /// </summary>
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
        // The shot ends before the hero is thrown back, or it would seem to follow him.
        Destroy();
        if (isLullaby)
            GameManager.Instance.player.Sleep(LullSeconds, forceSleep: false);
        else
            GameManager.Instance.player.ReceiveAttack(Way.ToVector2(), attackOrigin, shooter);
    }

    /// <summary>Called when something has stopped the shot.</summary>
    protected virtual void StopAt(Vector2Int target) => Destroy();

    /// <summary>Lets the shot burst where it is. A second call does nothing.</summary>
    public void Destroy()
    {
        if (destroyed)
            return;
        Game.Mixer.Play(destroySound, at: Object.Position);
        Particles.Burst(burst, Object.Parent!, Object.LocalPosition + height, sprite.Order);
        LeaveGrid();
        Game.Pools.Return(Object);
    }

    /// <summary>Removes the shot from the grid and from its shooter.</summary>
    protected void LeaveGrid()
    {
        destroyed = true;
        Shooter = null;
        if (Entered > 0)
            Grid.RemoveProjectile(currentPosIndex, Object);
    }
}
