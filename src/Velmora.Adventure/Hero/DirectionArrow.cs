namespace Velmora.Hero;

/// <summary>Turns around the hero to where the finger pulls.</summary>
public sealed class DirectionArrow : Component, IUpdated
{
    const int AboveEverything = 3000;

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

    public void Hide() => Object.IsActiveItself = false;

    public void Update() => Object.LocalPosition = GameManager.Instance.player.PositionTransform + middle;
}
