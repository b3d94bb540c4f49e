namespace Velmora.Lessons;

/// <summary>What holds while the hero only watches: he stands still, nobody hurts him, and the screen is free for the scene.</summary>
sealed class Spectacle : IDisposable
{
    readonly Hold noSteering = InputManager.Instance.StopPlayerMovement();
    readonly Hold noHits = GameManager.Instance.player.InvulnerableHolds.Take();

    public void Dispose()
    {
        noHits.Dispose();
        noSteering.Dispose();
    }
}
