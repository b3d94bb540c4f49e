using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Speeds up the ways between places for a player who presses something on one, or still holds what has led the hero
/// there. The steps of a way stay the same, so the result of a race doesn't change.
/// </summary>
sealed class Impatience : Manager<Impatience>, IUpdated
{
    /// <summary>How much faster a way passes for a player who is in a hurry.</summary>
    const double HurriedSpeed = 3;

    /// <summary>Whether the player has hurried a way on. All later ones are as quick, until the game is closed.</summary>
    bool isInHurry;

    /// <summary>Whether the player can only wait: nobody speaks, and no screen asks for an answer.</summary>
    static bool IsWaiting =>
        LocationManager.Instance.IsOnTheWay
        && !InputManager.Instance.detectionEnabled
        && !Spectacle.IsShown
        && ScreenManager.Instance.LetsPlayerWalk;

    public void Update()
    {
        isInHurry |= IsWaiting && (Game.Input.SomethingWasPressed || Game.Input.SomethingIsHeld);
        Game.Pace = IsWaiting && isInHurry ? HurriedSpeed : 1;
    }
}
