using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// What holds while the hero is on his way: nobody steers him, hurts him or starts his stage anew, and no key opens or closes
/// a screen.
/// </summary>
public sealed class Journey : IDisposable
{
    readonly Hold noRestart = LocationManager.Instance.RestartHolds.Take();
    readonly Hold noSteering = InputManager.Instance.DetectionHolds.Take();
    readonly Hold noHits = GameManager.Instance.player.InvulnerableHolds.Take();
    readonly Hold noScreens = ScreenManager.Instance.Animations.Take();
    readonly Hold noPlay = GameManager.Instance.PlayHolds.Take();
    readonly Hold noSteps = GameManager.Instance.player.MoveHolds.Take();
    Hold? more;

    /// <summary>Something else holds as long as it lasts.</summary>
    public void Take(Holds holds) => more = holds.Take();

    /// <summary>He stands in the new place and may walk in, though nobody steers him yet.</summary>
    public void Arrive()
    {
        noPlay.Dispose();
        noSteps.Dispose();
    }

    public void Dispose()
    {
        Arrive();
        more?.Dispose();
        noHits.Dispose();
        // What was held on the way counts anew.
        InputManager.Instance.direction = Direction.None;
        noSteering.Dispose();
        noRestart.Dispose();
        noScreens.Dispose();
    }
}
