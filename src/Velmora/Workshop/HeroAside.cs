namespace Velmora.Workshop;

/// <summary>While he builds, his hero is out of sight and hears nobody, and no gamepad is drawn beside a wide window.</summary>
sealed class HeroAside : IDisposable
{
    readonly Hold noSteps = GameManager.Instance.player.MoveHolds.Take();
    readonly Hold noSteering = InputManager.Instance.StopPlayerMovement();
    readonly Hold noStick = InputManager.Instance.FingerHolds.Take();
    readonly Hold noHud = ScreenIngame.Instance.HiddenHolds.Take();
    readonly Hold noGamepad = VirtualGamepadEnabler.Instance.AsideHolds.Take();

    public HeroAside()
    {
        GameManager.Instance.player.Object.IsActiveItself = false;
        InputManager.Instance.SetVisibleAlternativeControls(false);
    }

    public void Dispose()
    {
        GameManager.Instance.player.Object.IsActiveItself = true;
        InputManager.Instance.SetVisibleAlternativeControls(true);
        noGamepad.Dispose();
        noHud.Dispose();
        noStick.Dispose();
        noSteering.Dispose();
        noSteps.Dispose();
    }
}
