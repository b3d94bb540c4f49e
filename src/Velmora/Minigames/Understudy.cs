namespace Velmora.Minigames;

/// <summary>
/// In a small game somebody else acts in the hero's place. He is out of sight, but wherever that one is: camera, stick and
/// finds go by him.
/// </summary>
sealed class Understudy : IDisposable
{
    readonly Hold noSteps = Hero.MoveHolds.Take();
    readonly Hold onFoot = Hero.FootHolds.Take();

    public Understudy() => Hero.body.IsActiveItself = false;

    static Player Hero => GameManager.Instance.player;

    public void Follow(Vector2Int cell)
    {
        Hero.Steps.StandOn(cell);
        Hero.PositionTransform = cell.Centre;
    }

    public void Dispose()
    {
        Hero.Reset();
        onFoot.Dispose();
        noSteps.Dispose();
    }
}
