namespace Velmora.UI;

/// <summary>What holds while the hero only watches: he stands still, nobody hurts him, and the screen is free for the scene.</summary>
sealed class Spectacle : IDisposable
{
    readonly BlockHold noSteering = InputManager.Instance.StopPlayerMovement();
    readonly BlockHold noHits = GameManager.Instance.player.InvulnerableHolds.Take();
    readonly BlockHold? bars;
    readonly bool hidesInterface;

    /// <summary>A scene has the screen for itself. What the hero was about to do he does afterwards.</summary>
    public static bool IsShown => !CinemaBars.Instance.Scenes.AreFree;

    public Spectacle(bool hidesInterface = true)
    {
        this.hidesInterface = hidesInterface;
        if (!hidesInterface)
            return;
        bars = CinemaBars.Instance.Scenes.Take();
        ScreenIngame.Instance.ControlsHint.CloseBalloon();
        ScreenIngame.Instance.HideInterface();
        FadeGamepad(0, 0.4f);
    }

    /// <summary>The scene has the whole of a wide window. A press may end it before the gamepad is gone.</summary>
    static void FadeGamepad(float alpha, float seconds)
    {
        var sides = VirtualGamepadEnabler.Instance.panelLandscape.Sides;
        sides.KillTweens();
        sides.FadeTo(alpha, seconds).InRealTime();
    }

    public void Dispose()
    {
        if (hidesInterface)
        {
            ScreenIngame.Instance.ShowInterface();
            FadeGamepad(1, 0.2f);
        }
        bars?.Dispose();
        noHits.Dispose();
        noSteering.Dispose();
    }
}
