namespace Velmora.Props;

/// <summary>
/// A dead tree that stands only just. A blow from its right fells it to the left, on whatever lies there.
/// </summary>
[Template("AB-DeadTree", "art=dead_tree falls=dead_tree/Chips moves")]
public sealed class DeadTree : AnimatedBlock
{
    /// <summary>The rotation of the arrow, which shows the direction of the blow.</summary>
    const float ToTheLeft = -90;

    /// <summary>Where the hero stands when he fells the tree.</summary>
    static readonly Vector2 heroPlace = new(1.2f, 0.7f);

    /// <summary>Where the tree's crown strikes the ground.</summary>
    static readonly Vector2 landingPlace = new(-2, 0);

    SceneObject arrow = null!;

    /// <summary>Whether the tree still stands.</summary>
    public bool canHit { get; private set; } = true;

    /// <summary>Raised when the tree begins to fall.</summary>
    public event Action? Felled;

    internal override Direction Front => canHit ? Direction.Right : Direction.None;

    internal override bool IsMereObstacle(Direction towards) => !canHit || towards != Direction.Left;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        animator!.On("PlayImpactParticle", PlayImpactParticle);
        arrow = HintArrow.Hang(Object, heroPlace, ToTheLeft);
    }

    /// <summary>Shows from where to strike the tree. Once it has fallen, the arrow stays hidden.</summary>
    public void SetArrowEnabled(bool state)
    {
        if (!state)
            arrow.IsActiveItself = false;
        else if (canHit)
            HintArrow.PopUp(arrow);
    }

    public override void Hit(Vector2 dir, bool isPlayer)
    {
        if (!canHit)
            return;
        if (dir.X < 0)
            Fall();
        else
        {
            // The hero has struck the tree from a side that can't fell it, so the arrow shows the right one.
            Sway(dir, away: 3, back: 1.5f);
            if (!arrow.IsActiveItself)
                SetArrowEnabled(true);
        }
        Splinter();
        ShakeView();
    }

    /// <summary>A shot is too weak to move the tree.</summary>
    public override void ProjectileHit(Vector2 dir) { }

    void Fall()
    {
        canHit = false;
        SetArrowEnabled(false);
        Game.Mixer.Play("misc_redPortal_deadTree_fall", at: Object.Position);
        animator!.Play("Fall");
        Felled?.Invoke();
    }

    void PlayImpactParticle()
    {
        CameraController.Shake(duration: 0.2f, amount: 1);
        Particles.Burst("dead_tree/Dust", Object, landingPlace, sprite.Order + 1);
    }
}
