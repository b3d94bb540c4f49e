using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Speeds up what the player can only wait for: the ways between places, once he presses something on one or still
/// holds what has led the hero there, and long walks where nothing can happen. The steps of a way stay the same, so the
/// result of a race doesn't change.
/// </summary>
sealed class Impatience : Manager<Impatience>, IUpdated
{
    /// <summary>How much faster a way passes for a player who is in a hurry.</summary>
    const double HurriedSpeed = 3;

    /// <summary>How much faster the town and other quiet places pass on a long walk.</summary>
    const double StrollSpeed = 1.6;

    /// <summary>After so many seconds a walk counts as long.</summary>
    const double LongWalkSeconds = 1;

    /// <summary>Between two steps the hero stands still for less than this.</summary>
    const double PauseSeconds = 0.15;

    /// <summary>The moment when the hero's present walk began.</summary>
    double walkBegan;

    /// <summary>The last moment in which the hero was moving.</summary>
    double lastStep;

    /// <summary>
    /// Whether the player has hurried a way on. All later ones are as quick, until the game is closed.
    /// </summary>
    bool isInHurry;

    /// <summary>Whether the player can only wait: nobody speaks, and no screen asks for an answer.</summary>
    static bool IsWaiting =>
        LocationManager.Instance.IsOnTheWay
        && !InputManager.Instance.detectionEnabled
        && !Spectacle.IsShown
        && ScreenManager.Instance.LetsPlayerWalk;

    /// <summary>Whether the hero has walked for long. On his ride he is quick enough.</summary>
    bool IsOnLongWalk =>
        GameManager.Instance.player is { mountEnabled: false }
        && lastStep > walkBegan + LongWalkSeconds
        && LocationManager.Instance.currentLocation is { IsForStrolling: true }
        && ScreenManager.Instance.LetsPlayerWalk;

    public void Update()
    {
        var now = Game.Time.Game.Now;
        if (GameManager.Instance.player.isMoving)
            lastStep = now;
        else if (now > lastStep + PauseSeconds)
            walkBegan = now;
        isInHurry |= IsWaiting && (Game.Input.SomethingWasPressed || Game.Input.SomethingIsHeld);
        Game.Pace =
            IsWaiting && isInHurry ? HurriedSpeed
            : IsOnLongWalk ? StrollSpeed
            : 1;
    }
}
