namespace Velmora.Minigames;

/// <summary>
/// Hides the hero while the player steers another figure in his place. The hero stays on that figure's cell, so that
/// camera, stick and finds go by it.
/// </summary>
sealed class Understudy : Component
{
    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated()
    {
        Hero.MoveHolds.Take(this);
        Hero.FootHolds.Take(this);
        Hero.body.IsActiveItself = false;
    }

    protected override void OnDestroyed() => Hero.Reset();

    public void Follow(Vector2Int cell)
    {
        Hero.Steps.StandOn(cell);
        Hero.PositionTransform = cell.Centre;
    }
}
