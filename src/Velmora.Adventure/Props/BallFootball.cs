namespace Velmora.Props;

/// <summary>
/// A football that rolls on when the hero walks against it, sometimes for two cells. Where it has no room, it comes
/// back between his feet, and ball and hero change places.
/// </summary>
[Template("PUO-BallFootball")]
public sealed class BallFootball : PushableObject
{
    const float RollSeconds = 0.5f;

    /// <summary>How long the ball flies against an obstacle before it rolls back.</summary>
    const float BumpSeconds = 0.1f;

    /// <summary>How far the ball flies against an obstacle, in cells.</summary>
    const float BumpReach = 0.4f;
    const float HopHeight = 0.4f;

    /// <summary>The height of the ball's middle above the ground.</summary>
    const float Radius = 9f / Frame.ArtPixels;

    /// <summary>The number of kicks of which one is long, on average.</summary>
    const int LongKicks = 3;

    /// <summary>The things that don't stop the ball, because they break when it meets them.</summary>
    static readonly string[] breakable = [TileCodes.DESTRUCTIBLE_PROP];

    /// <summary>The cell on which the ball lies whenever its place is shown again.</summary>
    Vector2Int? originalPosIndex;
    SceneObject body = null!;
    SceneObject ball = null!;
    SceneObject shadow = null!;

    protected override void Build(Parameters parameters)
    {
        shadow = Object.AddChild("Shadow");
        shadow.Add(new Sprite("shadow/12"));
        body = Object.AddChild("Body");
        ball = body.AddChild("Ball");
        ball.LocalPosition = new Vector2(0, Radius);
        ball.Add(new Sprite("football"));
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        originalPosIndex ??= cell;
    }

    // ---- Kicks

    public override bool TryMove(Vector2 dir, bool isPlayer)
    {
        var towards = dir.ToDirection();
        var first = currentPosIndex + towards;
        var second = first + towards;
        var isLong = Game.Random.Between(1, LongKicks) == 1 && IsFree(first) && IsFree(second);
        Touch(first, dir);
        if (isLong)
            Touch(second, dir);
        if (IsFree(first))
            RollTo(isLong ? second : first, RollSeconds, delay: 0);
        else
        {
            body.KillTweens();
            body.LocalPosition = Vector2.Zero;
            var bump = body.MoveLocalTo(dir * BumpReach, BumpSeconds).Ease(Ease.OutBack);
            body.MoveLocalTo(Vector2.Zero, BumpSeconds).After(bump);
            RollTo(currentPosIndex - towards, 2 * BumpSeconds, delay: BumpSeconds);
        }
        Hop(dir.X);
        Game.Mixer.Play("misc_ball_hit", at: Object.Position);
        return true;
    }

    /// <summary>Whether the ball can roll onto a cell. It never blocks a house's door.</summary>
    bool IsFree(Vector2Int cell) =>
        Grid.AboveFloorIsEmpty(cell, breakable) && Grid.GetFloorId(cell) != TileCodes.BUILDING_ENTRANCE;

    /// <summary>Lets the ball strike whatever stands on a cell.</summary>
    void Touch(Vector2Int cell, Vector2 dir)
    {
        var thing = Grid.GetAboveFloorTransform(cell);
        thing?.Get<DestructibleProp>()?.Hit(isPlayer: true, delay: 0);
        thing?.Get<AnimatedBlock>()?.Hit(dir, isPlayer: false);
    }

    void RollTo(Vector2Int cell, float seconds, float delay)
    {
        Object.KillTweens();
        Object.MoveLocalTo(cell.Centre, seconds).Delay(delay);
        Grid.ChangeObjectPosition(currentPosIndex, cell, TileCodes.PUSHABLE_OBJECT, Object);
        Set(cell);
    }

    void Hop(float right)
    {
        ball.KillTweens();
        ball.LocalPosition = new Vector2(0, Radius);
        ball.LocalRotation = 0;
        ball.MoveLocalYTo(Radius + HopHeight, RollSeconds / 2).Repeat(Loop.Yoyo, 2);
        ball.TurnTo(-360 * right, RollSeconds);
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.75f, RollSeconds / 2).Repeat(Loop.Yoyo, 2);
    }

    // ---- Back to the first cell

    protected override void OnEnabled()
    {
        if (originalPosIndex is not null)
            Call(LieDown, 0);
    }

    /// <summary>Lays the ball on its first cell, or beside the hero if he stands there.</summary>
    void LieDown()
    {
        // The ball leaves its cell, unless something else has come there.
        Grid.ChangeObjectPosition(
            currentPosIndex,
            currentPosIndex,
            TileCodes.PUSHABLE_OBJECT,
            Object,
            dontOverridePosition: true
        );
        var home = originalPosIndex!.Value;
        if (!Grid.AboveFloorIsTotallyEmpty(home))
            home = Grid.GetHorizontalAndVerticalNeighborhoodAboveEmptyTile(home, []) ?? home;
        Object.KillTweens();
        Object.LocalPosition = home.Centre;
        Grid.PutObjectOnPosition(home, TileCodes.PUSHABLE_OBJECT, Object);
        Set(home);
    }
}
