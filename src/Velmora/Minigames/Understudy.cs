namespace Velmora.Minigames;

/// <summary>
/// In a small game somebody else acts in the hero's place. He is out of sight, but wherever that one is: camera, stick and
/// finds go by him.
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
