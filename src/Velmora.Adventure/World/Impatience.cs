using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Speeds up the way between two places when the player presses something. The steps of the way stay the same, so the
/// result of a race doesn't change.
/// </summary>
sealed class Impatience : Manager<Impatience>, IUpdated
{
    /// <summary>How much faster the way passes for a player who is in a hurry.</summary>
    const double HurriedSpeed = 3;

    /// <summary>Whether the player can only wait: nobody speaks, and no screen asks for an answer.</summary>
    static bool IsWaiting =>
        LocationManager.Instance.IsOnTheWay
        && !InputManager.Instance.detectionEnabled
        && !Spectacle.IsShown
        && ScreenManager.Instance.LetsPlayerWalk;

    public void Update()
    {
        if (!IsWaiting)
            Game.Pace = 1;
        else if (Game.Input.SomethingWasPressed)
            Game.Pace = HurriedSpeed;
    }
}
