namespace Velmora.Enemies;

/// <summary>
/// An enemy that moves by hops. It begins a hop without a check. On the way it enters the next cell, or slides back if
/// somebody else was faster.
/// </summary>
public abstract class MovingEnemy : Enemy
{
    /// <summary>Share of a hop after which the enemy enters the next cell.</summary>
    const float EntryShare = 0.6f;

    static readonly Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    /// <summary>
    /// The cells of the last way that the enemy has looked for. The list is kept, so that this allocates nothing.
    /// </summary>
    readonly List<Vector2Int> way = [];

    /// <summary>The cell where the enemy woke; its path starts there.</summary>
    Vector2Int startPosIndex;

    /// <summary>The moment when the present hop ends.</summary>
    double landsAt;

    /// <summary>The cell on which the enemy stood before its present one.</summary>
    Vector2Int leftCell;

    /// <summary>The moment when the enemy left <see cref="leftCell"/>.</summary>
    double leftAt;

    /// <summary>The enemy's speeds, by the dungeon's depth. Outside the dungeon it has none of these.</summary>
    Pace[] speedsByDepth = [];

    /// <summary>Duration of a hop, in seconds.</summary>
    public float moveTime = 0.2f;

    /// <summary>Pause between two hops, in seconds.</summary>
    public float moveDelay = 1;

    internal Patrol Patrol { get; private set; } = null!;

    /// <summary>
    /// Whether the enemy has left its path to follow the hero, and has to walk back to the path's beginning.
    /// </summary>
    protected internal bool IsAstray { get; set; }

    /// <summary>Waits until the hopping enemy enters the next cell.</summary>
    protected Wait UntilEntry => Wait.Seconds(moveTime * EntryShare);

    /// <summary>Waits until the hopping enemy lands.</summary>
    protected Wait UntilLanding => Wait.Seconds((float)(landsAt - Game.Time.Game.Now));

    /// <summary>How long the enemy slides back after a failed hop.</summary>
    protected virtual float ReturnSeconds => moveTime / 2;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        speedsByDepth = Pace.Read(parameters);
    }

    public override void SetDifficulty(int level)
    {
        if (speedsByDepth.Length > 0)
            SetPace(speedsByDepth[level]);
    }

    /// <summary>Changes the enemy's speed from its next hop on.</summary>
    private protected virtual void SetPace(Pace pace)
    {
        moveTime = pace.Hop;
        moveDelay = pace.Pause;
    }

    public override void WakeUp()
    {
        base.WakeUp();
        Patrol = new Patrol(path);
        startPosIndex = currentPosIndex;
        IsAstray = false;
    }

    /// <summary>Turns the enemy's picture to a side. Most enemies look the same from above and from below.</summary>
    protected virtual void Face(Direction side)
    {
        if (side.IsHorizontal())
            spriteRenderer.IsFlipped = side == Direction.Left;
    }

    protected void FaceHero() => spriteRenderer.IsFlipped = currentPosIndex.x >= HeroHere?.currentPosIndex.x;

    /// <summary>Whether the enemy notices the hero on the next cell.</summary>
    protected bool IsHeroAt(Direction side) =>
        side != Direction.None && Grid.IsPlayer(currentPosIndex + side) && !Grid.IsHeroOverlooked;

    // ---- Choosing where to go

    /// <summary>
    /// Whether the enemy may step on a cell. It leaves doorways free, because the hero couldn't get at it there.
    /// </summary>
    protected internal bool CanStepOn(Vector2Int cell) =>
        Grid.AboveFloorIsEmpty(cell) && Grid.GetFloorId(cell) != TileCodes.DOOR;

    /// <summary>Lets an enemy that has returned to the beginning of its path walk along it again.</summary>
    protected void TakeUpPath()
    {
        if (!IsAstray || currentPosIndex != startPosIndex)
            return;
        IsAstray = false;
        Patrol.Restart();
    }

    /// <summary>
    /// Returns the next step along the enemy's path, or back to the path. None means a hop on the spot; null means that
    /// the enemy has no path.
    /// </summary>
    protected Direction? FollowPath()
    {
        if (IsAstray)
            return PastOthers(StepTo(startPosIndex) ?? Direction.Up);
        return Patrol.IsEmpty ? null : Patrol.Next;
    }

    /// <summary>
    /// Two enemies that want to change places would block each other for good, so now and then one of them steps aside.
    /// If the other enemy only rests in the way, this one waits.
    /// </summary>
    Direction PastOthers(Direction step)
    {
        if (
            Grid.ThingAt<MovingEnemy>(currentPosIndex + step) is not { IsAstray: true } other
            || other.StepTo(other.startPosIndex) != step.OpositeDirection()
            || Game.Random.Below(2) == 0
        )
            return step;
        foreach (var side in Direction.Sides)
            if (side.IsHorizontal() != step.IsHorizontal() && CanStepOn(currentPosIndex + side) && !IsHeroAt(side))
                return side;
        return step;
    }

    /// <summary>Returns the first step of the shortest way to a cell, or null if no way leads there.</summary>
    protected Direction? StepTo(Vector2Int target)
    {
        Grid.FindPath(currentPosIndex, target, way);
        return way is [var next, ..] ? currentPosIndex.DirectionTo(next) : null;
    }

    /// <summary>
    /// Returns the next step towards the hero. If no way leads to him, the enemy goes sideways to stay near him.
    /// </summary>
    protected Direction StepToHero()
    {
        if (Grid.HeroCell is not { } hero)
            return Direction.None;
        return StepTo(hero) ?? (currentPosIndex.x < hero.x ? Direction.Right : Direction.Left);
    }

    // ---- Moving

    protected void Hop(Direction step)
    {
        Move(step).Ease(curveMove);
        ShrinkShadow();
    }

    /// <summary>Makes the enemy's shadow smaller while it is in the air.</summary>
    protected virtual void ShrinkShadow()
    {
        var shadow = spriteShadow.Object;
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.6f, moveTime / 2).Ease(curveMove).Repeat(Loop.Yoyo, 2);
    }

    /// <summary>
    /// Moves the enemy's pictures towards the next cell. <see cref="TryEnter"/> decides whether it gets there.
    /// </summary>
    protected Tween Move(Direction step)
    {
        landsAt = Game.Time.Game.Now + moveTime;
        return Object.MoveLocalTo(currentPosIndex.Centre + step.ToVector2(), moveTime);
    }

    internal override bool HasJustLeft(Vector2Int cell, float seconds) =>
        cell == leftCell && Game.Time.Game.Now < leftAt + seconds;

    /// <summary>
    /// Moves the enemy to the next cell, unless somebody else was faster. A hop on the spot always succeeds.
    /// </summary>
    protected bool TryEnter(Direction step)
    {
        if (step == Direction.None)
            return true;
        var target = currentPosIndex + step;
        if (!CanStepOn(target) || Grid.IsPlayer(target))
        {
            SlideBack();
            return false;
        }
        Grid.ChangeObjectPosition(currentPosIndex, target, TileCodes.ENEMY, Object);
        leftCell = currentPosIndex;
        leftAt = Game.Time.Game.Now;
        Set(target);
        return true;
    }

    /// <summary>Returns a hopping enemy to its cell.</summary>
    protected void SlideBack()
    {
        landsAt = Game.Time.Game.Now + ReturnSeconds;
        Object.KillTweens();
        Object.MoveLocalTo(currentPosIndex.Centre, ReturnSeconds).Ease(Ease.InOutQuad);
        // The enemy may still have been growing, because it had only just appeared.
        Object.ScaleTo(1, ReturnSeconds);
    }
}
