using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Nobody waits between two places for longer than he likes: whoever presses something on the way sees the rest of it pass faster.
/// It stays the same, step by step, so a race comes out as ever.
/// </summary>
sealed class Impatience : Manager<Impatience>, IUpdated
{
    const double Hurried = 3;

    /// <summary>He can do nothing else: nobody speaks, and no screen asks him something.</summary>
    static bool IsWaiting =>
        LocationManager.Instance.IsOnTheWay
        && !InputManager.Instance.detectionEnabled
        && !Spectacle.IsShown
        && ScreenManager.Instance.currentScreen is ScreenIngame;

    public void Update()
    {
        if (!IsWaiting)
            Game.Pace = 1;
        else if (Game.Input.SomethingWasPressed)
            Game.Pace = Hurried;
    }
}
