using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// Marks an enemy that another one has thrown into the stage. In the air nobody can touch it. When it lands it joins
/// the fight, if nobody has taken its cell meanwhile. Such enemies come from a pool, and return there when they are
/// gone.
/// </summary>
public sealed class Summoned : Resident, IDanger
{
    /// <summary>The height from which the enemy is thrown, in cells.</summary>
    const float StartHeight = 0.5f;

    /// <summary>
    /// How much higher the enemy rises, in cells. Down the screen a throw would look flat, so it rises further.
    /// </summary>
    const float RiseHeight = 1;

    /// <inheritdoc cref="RiseHeight"/>
    const float RiseHeightDown = 1.5f;

    readonly Action land;
    readonly Action sink;

    /// <summary>The enemy that was thrown.</summary>
    Enemy me = null!;
    Enemy summoner = null!;
    string attackOrigin = "";
    bool isFlying;

    /// <summary>The moment when the enemy lands.</summary>
    double landing;

    public Summoned()
    {
        land = Land;
        sink = Sink;
    }

    /// <summary>The cell where the enemy will land. Its shadow is there already.</summary>
    public IEnumerable<Vector2Int> Threatened => isFlying ? [me.currentPosIndex] : [];

    protected override void OnCreated() => EventManager.StartListening(EventManager.PlayerChangePosition, Foresee);

    protected override void OnDestroyed() => EventManager.StopListening(EventManager.PlayerChangePosition, Foresee);

    /// <summary>Counts the living enemies that an enemy has thrown.</summary>
    public static int CountOf(Enemy summoner)
    {
        var count = 0;
        foreach (var enemy in ((Stage)summoner.Place).enemies)
            if (!enemy.dead && enemy.Get<Summoned>()?.summoner == summoner)
                count++;
        return count;
    }

    /// <param name="attackOrigin">
    /// The name of the attack, stored as the cause if the enemy kills a hero on whom it lands.
    /// </param>
    public static Enemy Throw(
        [ContentName(ContentKind.Template)] string template,
        Enemy summoner,
        Vector2Int cell,
        Toss toss,
        string attackOrigin
    )
    {
        var enemy = Take(template, summoner);
        var summoned = enemy.Get<Summoned>()!;
        summoned.attackOrigin = attackOrigin;
        summoned.Fly(cell, toss);
        return enemy;
    }

    /// <summary>Takes an enemy from its pool. The caller decides how it comes into the stage.</summary>
    public static Enemy Take([ContentName(ContentKind.Template)] string template, Enemy summoner)
    {
        var thing = summoner.Game.Pools.Take(template, summoner.Object.Parent!);
        var summoned = thing.Get<Summoned>() ?? thing.Add<Summoned>();
        summoned.me = thing.Get<Enemy>()!;
        summoned.summoner = summoner;
        return summoned.me;
    }

    void Fly(Vector2Int cell, Toss toss)
    {
        me.isSpawning = true;
        isFlying = true;
        Object.LocalPosition = summoner.Object.LocalPosition;
        Object.LocalScale = Vector2.One;
        me.Set(cell);
        Object.MoveLocalTo(cell.Centre, toss.Seconds).Ease(toss.Ease);

        var body = me.body;
        var sprite = body.Get<Sprite>()!;
        sprite.IsFlipped = cell.x < summoner.currentPosIndex.x;
        sprite.UpdateSpriteDepth(Enemy.RowInAir, 1);
        me.TryPlay("Fly");
        body.LocalPosition = new Vector2(0, StartHeight);
        body.LocalScale = new Vector2(0.3f, 0.5f);
        var stretch = body.ScaleTo(new Vector2(0.7f, 1.2f), toss.Stretch).Ease(Ease.InQuad);
        body.ScaleTo(1, 0.1f).Ease(Ease.OutQuad).After(stretch);
        var height = StartHeight + (cell.y > summoner.currentPosIndex.y ? RiseHeightDown : RiseHeight);
        var rise = body.MoveLocalTo(new Vector2(0, height), toss.Rise).Ease(Ease.OutExpo);
        body.MoveLocalTo(Vector2.Zero, toss.Fall).Ease(Ease.InQuad).After(rise);

        // The enemy itself makes these calls, so that they end with its life and when the hero leaves.
        me.Call(sink, toss.Rise);
        me.Call(land, toss.Seconds);
        landing = Game.Time.Game.Now + toss.Seconds;
        Foresee();
    }

    /// <summary>Closes a frame around the hero if he stands where the enemy will land.</summary>
    void Foresee()
    {
        if (isFlying && !me.dead && HeroHere?.currentPosIndex == me.currentPosIndex)
            me.Aim((float)(landing - Game.Time.Game.Now));
    }

    /// <summary>
    /// Sorts the falling enemy by the row where it lands. Until then it is drawn in front of everything.
    /// </summary>
    void Sink() => me.UpdateDepth(me.currentPosIndex.y);

    void Land()
    {
        me.isSpawning = false;
        isFlying = false;
        me.LoseAim();
        var cell = me.currentPosIndex;
        var thing = Grid.GetAboveFloorTileData(cell);
        if (!summoner.dead && thing.id == TileCodes.PLAYER)
            GameManager.Instance.player.ReceiveAttack(Vector2.Zero, attackOrigin, me);
        if (summoner.dead || thing.id is not (TileCodes.EMPTY_FLOOR or TileCodes.DESTRUCTIBLE_PROP))
        {
            me.Perish();
            return;
        }
        thing.transform?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
        var stage = Stage!;
        me.Join(stage);
        stage.currentQtyEnemies++;
        Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, Object);
        me.TryPlay("Idle");
        me.WakeUp();
    }

    /// <summary>Returns the enemy to its pool.</summary>
    internal void GoHome()
    {
        Stage?.enemies.Remove(me);
        Game.Pools.Return(Object);
    }
}
