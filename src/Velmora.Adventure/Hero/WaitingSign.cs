namespace Velmora.Hero;

/// <summary>Three dots above the hero's head, while he waits for a safe moment to go on by himself.</summary>
public sealed class WaitingSign : Component, IUpdated
{
    /// <summary>
    /// The sign goes so soon after the last call of <see cref="Show"/>, which comes in each step of the wait.
    /// </summary>
    const float ShownSeconds = 0.15f;

    /// <summary>From the hero's feet to the sign.</summary>
    static readonly Vector2 aboveHead = new(0, 1.3f);

    readonly Action hide;
    Animator animator = null!;

    public WaitingSign() => hide = () => Object.IsActiveItself = false;

    protected override void OnCreated()
    {
        Object.Add(new Sprite { Order = DrawingOrder.Arrows, IsUnlit = true });
        animator = Object.Add(new Animator("waiting"));
        hide();
    }

    public void Show()
    {
        if (!Object.IsActiveItself)
        {
            Object.IsActiveItself = true;
            animator.Play("Wait");
            Update();
        }
        CancelCall(hide);
        Call(hide, ShownSeconds);
    }

    public void Update()
    {
        var hero = GameManager.Instance.player;
        Object.LocalPosition = hero.PositionTransform + aboveHead;
        if (hero.isMoving)
            hide();
    }
}
