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

    /// <summary>The middle of its cell: there a hop leads that fails.</summary>
    Vector2 home;
    double landing;

    public float moveTime = 0.2f;

    internal Patrol Patrol { get; private set; } = null!;

    protected static LocationManager Locations => LocationManager.Instance;

    /// <summary>Until it enters the next cell, and from there until it lands.</summary>
    protected Wait UntilEntry => Wait.Seconds(moveTime * EntryShare);
    protected Wait UntilLanding => Wait.Seconds((float)(landing - Game.Time.Game.Now));

    public override void WakeUp()
    {
        Patrol = new Patrol(path);
        home = Object.LocalPosition;
    }

    protected bool IsHeroAt(Direction side) => side != Direction.None && Locations.IsPlayer(currentPosIndex + side);

    protected void Hop(Direction step)
    {
        landing = Game.Time.Game.Now + moveTime;
        Object.MoveLocalTo(home + step.ToVector2(), moveTime).Ease(curveMove);
        var shadow = spriteShadow.Object;
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.6f, moveTime / 2).Ease(curveMove).Repeat(Loop.Yoyo, 2);
    }

    /// <summary>Whoever is first has the cell. On the spot it always works.</summary>
    protected bool TryEnter(Direction step)
    {
        if (step == Direction.None)
            return true;
        var target = currentPosIndex + step;
        if (!Locations.AboveFloorIsTotallyEmpty(target))
        {
            SlideBack();
            return false;
        }
        Locations.ChangeObjectPosition(currentPosIndex, target, LocationManager.ENEMY, Object);
        Set(target);
        home += step.ToVector2();
        return true;
    }

    protected void SlideBack()
    {
        landing = Game.Time.Game.Now + moveTime / 2;
        Object.KillTweens();
        Object.MoveLocalTo(home, moveTime / 2).Ease(Ease.InOutQuad);
    }
}
