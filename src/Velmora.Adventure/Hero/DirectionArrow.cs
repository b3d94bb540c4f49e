namespace Velmora.Hero;

/// <summary>The arrow around the hero. It points where the finger pulls, or where the next tap will lead.</summary>
public sealed class DirectionArrow : Component, IUpdated
{
    /// <summary>How long the arrow usually waits for the player's confirmation.</summary>
    public const float SuggestedSeconds = 2;

    /// <summary>From the hero's feet to his middle.</summary>
    static readonly Vector2 feetToMiddle = new(0, 0.6f);

    Sprite sprite = null!;

    protected override void OnCreated()
    {
        sprite = Object.Add(new Sprite("hero/arrow") { Order = DrawingOrder.Arrows });
        Hide();
    }

    /// <param name="angle">The angle in degrees, anticlockwise from the right.</param>
    /// <param name="isClear">Whether the direction is clear. Between two directions the arrow is pale.</param>
    public void Point(float angle, bool isClear)
    {
        Object.IsActiveItself = true;
        Object.LocalRotation = angle;
        sprite.Alpha = isClear ? 1 : 0.2f;
        Update();
    }

    /// <summary>
    /// Points in a direction for a while, because the hero is ready to go there and waits for a confirmation.
    /// </summary>
    public void Suggest(Direction towards, float seconds)
    {
        Point(towards.ToVector2().VectorToAngle(), isClear: true);
        CancelCall(Hide);
        Call(Hide, seconds);
    }

    public void Hide() => Object.IsActiveItself = false;

    public void Update() => Object.LocalPosition = GameManager.Instance.player.PositionTransform + feetToMiddle;
}
