namespace Velmora.Hero;

/// <summary>Turns around the hero to where the finger pulls, or the next tap will lead.</summary>
public sealed class DirectionArrow : Component, IUpdated
{
    const int AboveEverything = 3000;

    public const float SuggestedSeconds = 2;

    /// <summary>From his feet to his middle.</summary>
    static readonly Vector2 middle = new(0, 0.6f);

    Sprite sprite = null!;

    protected override void OnCreated()
    {
        sprite = Object.Add(new Sprite("hero/arrow") { Order = AboveEverything });
        Hide();
    }

    /// <param name="isClear">Between two directions it is pale.</param>
    public void Point(float angle, bool isClear)
    {
        Object.IsActiveItself = true;
        Object.LocalRotation = angle;
        sprite.Alpha = isClear ? 1 : 0.2f;
        Update();
    }

    /// <summary>He stands ready, and waits for one more word.</summary>
    public void Suggest(Direction towards, float seconds)
    {
        Point(towards.ToVector2().VectorToAngle(), isClear: true);
        CancelCall(Hide);
        Call(Hide, seconds);
    }

    public void Hide() => Object.IsActiveItself = false;

    public void Update() => Object.LocalPosition = GameManager.Instance.player.PositionTransform + middle;
}
