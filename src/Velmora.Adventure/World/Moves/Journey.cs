using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// What holds while the hero is on his way: nobody steers him, hurts him or starts his stage anew, and no key opens or closes
/// a screen.
/// </summary>
public sealed class Journey : IDisposable
{
    readonly BlockHold noRestart = LocationManager.Instance.RestartHolds.Take();
    readonly BlockHold noSteering = InputManager.Instance.DetectionHolds.Take();
    readonly BlockHold noHits = GameManager.Instance.player.InvulnerableHolds.Take();
    readonly BlockHold noScreens = ScreenManager.Instance.Animations.Take();
    readonly BlockHold noPlay = GameManager.Instance.PlayHolds.Take();
    readonly BlockHold noSteps = GameManager.Instance.player.MoveHolds.Take();
    BlockHold? more;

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
