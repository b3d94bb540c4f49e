namespace Velmora.Enemies;

/// <summary>
/// Gets about by hops. A hop begins without a look; on the way it enters the next cell, or slides back where somebody was
/// faster.
/// </summary>
public abstract class MovingEnemy : Enemy
{
    /// <summary>At this share of a hop it enters the next cell.</summary>
    const float EntryShare = 0.6f;

    static readonly Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    readonly List<Vector2Int> way = [];

    /// <summary>Where it woke: there its path begins.</summary>
    Vector2Int startPosIndex;

    /// <summary>The middle of its cell: there a hop leads that fails.</summary>
    Vector2 home;
    double landing;
    Vector2Int leftCell;
    double leftAt;
    Pace[] paces = [];

    /// <summary>Of a hop.</summary>
    public float moveTime = 0.2f;

    /// <summary>From one hop to the next.</summary>
    public float moveDelay = 1;

    internal Patrol Patrol { get; private set; } = null!;

    /// <summary>It has left its path for the hero's sake, and has to walk back to where that begins.</summary>
    protected internal bool IsAstray { get; set; }

    /// <summary>From cell to cell, pauses included.</summary>
    internal virtual float PaceSeconds => moveTime + moveDelay;

    /// <summary>All cells of its path. It comes back there, wherever it has been.</summary>
    internal List<Vector2Int> Beat
    {
        get
        {
            List<Vector2Int> cells = [startPosIndex];
            foreach (var step in path)
                cells.Add(cells[^1] + step);
            return cells;
        }
    }

    /// <summary>Until it enters the next cell, and from there until it lands.</summary>
    protected Wait UntilEntry => Wait.Seconds(moveTime * EntryShare);
    protected Wait UntilLanding => Wait.Seconds((float)(landing - Game.Time.Game.Now));

    /// <summary>From half-way to where it came from.</summary>
    protected virtual float ReturnSeconds => moveTime / 2;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        paces = Pace.Read(parameters);
    }

    public override void SetDifficulty(int level)
    {
        if (paces.Length > 0)
            Take(paces[level]);
    }

    /// <summary>From the next hop on it is so fast.</summary>
    private protected virtual void Take(Pace pace) => (moveTime, moveDelay) = (pace.Hop, pace.Pause);

    public override void WakeUp()
    {
        base.WakeUp();
        Patrol = new Patrol(path);
        startPosIndex = currentPosIndex;
        home = Object.LocalPosition;
        IsAstray = false;
    }

    protected void FaceHero() => spriteRenderer.IsFlipped = currentPosIndex.x >= HeroHere?.currentPosIndex.x;

    protected bool IsHeroAt(Direction side) => side != Direction.None && Grid.IsPlayer(currentPosIndex + side);

    // ---- Where to

    /// <summary>Doorways are left free: there nobody could get at it.</summary>
    protected bool CanStepOn(Vector2Int cell) =>
        Grid.AboveFloorIsEmpty(cell) && Grid.GetFloorId(cell) != TileCodes.DOOR;

    /// <summary>Along its path, or back to it. None is a hop on the spot; null is nowhere, for it has no path.</summary>
    protected Direction? FollowPath()
    {
        if (IsAstray && currentPosIndex == startPosIndex)
        {
            IsAstray = false;
            Patrol.Restart();
        }
        if (IsAstray)
            return PastOthers(StepTo(startPosIndex) ?? Direction.Up);
        return Patrol.IsEmpty ? null : Patrol.Next;
    }

    /// <summary>
    /// Two enemies that want to change places would face each other for good: now and then one of them steps aside. Whoever only
    /// rests in the way is waited for.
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

    /// <summary>The first step of the shortest way; null where none leads there.</summary>
    protected Direction? StepTo(Vector2Int target)
    {
        Grid.FindPath(currentPosIndex, target, way);
        return way is [var next, ..]
            ? new Vector2Int(next.x - currentPosIndex.x, currentPosIndex.y - next.y).ToDirection()
            : null;
    }

    /// <summary>After the hero. Where no way leads to him, it keeps beside him.</summary>
    protected Direction StepToHero()
    {
        if (HeroHere is not { currentPosIndex: var hero })
            return Direction.None;
        return StepTo(hero) ?? (currentPosIndex.x < hero.x ? Direction.Right : Direction.Left);
    }

    // ---- On its way

    protected void Hop(Direction step)
    {
        Move(step).Ease(curveMove);
        Leap();
    }

    /// <summary>Its shadow shrinks while it is in the air.</summary>
    protected virtual void Leap()
    {
        var shadow = spriteShadow.Object;
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.6f, moveTime / 2).Ease(curveMove).Repeat(Loop.Yoyo, 2);
    }

    protected Tween Move(Direction step)
    {
        landing = Game.Time.Game.Now + moveTime;
        return Object.MoveLocalTo(home + step.ToVector2(), moveTime);
    }

    internal override bool HasJustLeft(Vector2Int cell, float seconds) =>
        cell == leftCell && Game.Time.Game.Now < leftAt + seconds;

    /// <summary>Whoever is first has the cell. On the spot it always works.</summary>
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
        (leftCell, leftAt) = (currentPosIndex, Game.Time.Game.Now);
        Set(target);
        home += step.ToVector2();
        return true;
    }

    protected void SlideBack()
    {
        landing = Game.Time.Game.Now + ReturnSeconds;
        Object.KillTweens();
        Object.MoveLocalTo(home, ReturnSeconds).Ease(Ease.InOutQuad);
        // It may still have been appearing.
        Object.ScaleTo(1, ReturnSeconds);
    }
}
