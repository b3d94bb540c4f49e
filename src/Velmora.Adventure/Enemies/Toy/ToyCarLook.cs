namespace Velmora.Enemies.Toy;

/// <summary>
/// What the toy car looks like: it is drawn from each side. In a turn it tips over to its new side, and settles there.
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

    const float TiltDegrees = 45;
    const float TiltDegreesBack = 90;
    const float TipSeconds = 0.1f;
    const float SettleSeconds = 0.15f;

    static readonly Views look = new("LookUp", "LookDown", "LookSide");
    static readonly Views windUp = new("AttackUp", "AttackDown", "AttackSide");
    static readonly Views dizzy = new("EndAttackUp", "EndAttackDown", "EndAttack");
    static readonly Views hurt = new("HurtUp", "HurtDown", "HurtSide");

    readonly Enemy car;
    readonly Sprite sprite;
    readonly Animator animator;
    readonly Action settle;
    float tilt;

    public ToyCarLook(Enemy car, Sprite sprite, Animator animator)
    {
        this.car = car;
        this.sprite = sprite;
        this.animator = animator;
        settle = Settle;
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

    /// <summary>Tips the car over to its new side, changes its picture and lets it settle from the other side.</summary>
    public void TurnTo(Direction side)
    {
        tilt = side == Side.OpositeDirection() ? TiltDegreesBack : TiltDegrees * Side.LeanTo(side);
        Side = side;
        car.body.TurnTo(tilt, TipSeconds).Ease(Ease.InQuad);
        car.CancelCall(settle);
        car.Call(settle, TipSeconds);
    }

    void Settle()
    {
        ShowSide();
        car.body.LocalRotation = -tilt;
        car.body.TurnTo(0, SettleSeconds).Ease(Ease.OutQuad);
    }

    void ShowSide()
    {
        sprite.IsFlipped = Side == Direction.Left;
        animator.Trigger(look.Of(Side));
    }

    public void WindUp() => animator.Trigger(windUp.Of(Side));

    public void BeDizzy() => animator.Trigger(dizzy.Of(Side));
}
