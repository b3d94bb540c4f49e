namespace Velmora.UI;

/// <summary>
/// Lets the player watch a scene: the hero stands still, nobody can hurt him, and the HUD makes room. Disposing this
/// object ends all of that.
/// </summary>
sealed class Spectacle : IDisposable
{
    const float GamepadGoesSeconds = 0.4f;
    const float GamepadComesSeconds = 0.2f;

    readonly BlockHold noSteering = InputManager.Instance.StopPlayerMovement();
    readonly BlockHold noHits = GameManager.Instance.player.InvulnerableHolds.Take();
    readonly BlockHold? bars;
    readonly bool hidesInterface;

    /// <summary>
    /// Whether a scene has the screen for itself. Whatever the hero was about to do waits until its end.
    /// </summary>
    public static bool IsShown => !CinemaBars.Instance.Scenes.AreFree;

    /// <param name="hidesInterface">
    /// Whether the HUD makes room, and bars above and below tell that the player only watches.
    /// </param>
    public Spectacle(bool hidesInterface = true)
    {
        this.hidesInterface = hidesInterface;
        if (!hidesInterface)
            return;
        bars = CinemaBars.Instance.Scenes.Take();
        ScreenIngame.Instance.ControlsHint.CloseBalloon();
        ScreenIngame.Instance.HideInterface();
        FadeGamepad(0, GamepadGoesSeconds);
    }

    /// <summary>
    /// Fades the gamepad beside a wide window, so that the scene has the whole window. The player may end the scene
    /// before the gamepad is gone.
    /// </summary>
    static void FadeGamepad(float alpha, float seconds)
    {
        var sides = VirtualGamepadEnabler.Instance.panelLandscape.Sides;
        sides.KillTweens();
        sides.FadeTo(alpha, seconds).InRealTime();
    }

    public void Dispose()
    {
        bars?.Dispose();
        // The next scene may have begun already. Then the HUD comes back after that one.
        if (hidesInterface && !IsShown)
        {
            ScreenIngame.Instance.ShowInterface();
            FadeGamepad(1, GamepadComesSeconds);
        }
        noHits.Dispose();
        noSteering.Dispose();
    }
}
