namespace Velmora.Enemies.Toy;

/// <summary>
/// What the toy car looks like: it is drawn from each side, and in a turn slanting between two of them.
/// </summary>
sealed class ToyCarLook
{
    /// <summary>The clips that show the car doing the same in each direction. Left is the mirror of right.</summary>
    readonly record struct Views(string Up, string Down, string Side)
    {
        public string Of(Direction side) =>
            side switch
            {
                Direction.Up => Up,
                Direction.Down => Down,
                _ => Side,
            };
    }

    /// <summary>A turning car is seen slanting for this long.</summary>
    const float TurnSeconds = 0.12f;

    static readonly Views look = new("LookUp", "LookDown", "LookSide");
    static readonly Views windUp = new("AttackUp", "AttackDown", "AttackSide");
    static readonly Views dizzy = new("EndAttackUp", "EndAttackDown", "EndAttack");
    static readonly Views hurt = new("HurtUp", "HurtDown", "HurtSide");

    readonly Enemy car;
    readonly Sprite sprite;
    readonly Animator animator;
    readonly Action showSide;

    public ToyCarLook(Enemy car, Sprite sprite, Animator animator)
    {
        this.car = car;
        this.sprite = sprite;
        this.animator = animator;
        showSide = ShowSide;
    }

    /// <summary>The side to which the car looks, or is just turning.</summary>
    public Direction Side { get; private set; } = Direction.Down;

    public string HurtClip => hurt.Of(Side);

    /// <summary>Turns the car at once.</summary>
    public void Face(Direction side)
    {
        Side = side;
        ShowSide();
    }

    /// <summary>Shows the car slanting between its old and its new side, and then from the new one.</summary>
    public void TurnTo(Direction side)
    {
        sprite.IsFlipped = side == Direction.Left || !side.IsHorizontal() && Side == Direction.Left;
        animator.Trigger(side == Direction.Up || Side == Direction.Up ? "SlantUp" : "SlantDown");
        Side = side;
        car.CancelCall(showSide);
        car.Call(showSide, TurnSeconds);
    }

    void ShowSide()
    {
        sprite.IsFlipped = Side == Direction.Left;
        animator.Trigger(look.Of(Side));
    }

    public void WindUp() => animator.Trigger(windUp.Of(Side));

    public void BeDizzy() => animator.Trigger(dizzy.Of(Side));
}
