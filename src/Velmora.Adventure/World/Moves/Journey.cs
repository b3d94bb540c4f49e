using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// Blocks everything that must not happen while the hero is on his way: nobody steers him, hurts him or restarts his
/// stage, and no key opens or closes a screen.
/// </summary>
public sealed class Journey : IDisposable
{
    readonly BlockHold noRestart = LocationManager.Instance.RestartHolds.Take();
    readonly BlockHold noSteering = InputManager.Instance.DetectionHolds.Take();
    readonly BlockHold noHits = GameManager.Instance.player.InvulnerableHolds.Take();
    readonly BlockHold noScreens = ScreenManager.Instance.Animations.Take();
    readonly BlockHold noPlay = GameManager.Instance.PlayHolds.Take();
    readonly BlockHold noSteps = GameManager.Instance.player.MoveHolds.Take();
    readonly List<BlockHold> others = [];

    /// <summary>Takes one more hold, for as long as the journey lasts.</summary>
    public void Take(Holds holds) => others.Add(holds.Take());

    /// <summary>Lets the hero walk into the new place, though the player can't steer him yet.</summary>
    public void Arrive()
    {
        noPlay.Dispose();
        noSteps.Dispose();
    }

    public void Dispose()
    {
        Arrive();
        others.ForEach(static hold => hold.Dispose());
        noHits.Dispose();
        // Keys that were held on the way are read anew.
        InputManager.Instance.direction = Direction.None;
        noSteering.Dispose();
        noRestart.Dispose();
        noScreens.Dispose();
    }
}
