using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>While somebody arranges things, his hero hears nobody, and no gamepad is drawn beside a wide window.</summary>
sealed class HeroAside : IDisposable
{
    readonly Hold noSteps = GameManager.Instance.player.MoveHolds.Take();
    readonly Hold noSteering = InputManager.Instance.StopPlayerMovement();
    readonly Hold noStick = InputManager.Instance.FingerHolds.Take();
    readonly Hold noHud = ScreenIngame.Instance.HiddenHolds.Take();
    readonly Hold noGamepad = VirtualGamepadEnabler.Instance.AsideHolds.Take();
    readonly bool isPale;

    /// <param name="isPale">He is seen, and keeps his cell; else he is gone.</param>
    public HeroAside(bool isPale = false)
    {
        this.isPale = isPale;
        Show(false);
    }

    void Show(bool isThere)
    {
        var hero = GameManager.Instance.player;
        if (isPale)
            hero.SetActiveState(isThere);
        else
        {
            hero.Object.IsActiveItself = isThere;
            InputManager.Instance.SetVisibleAlternativeControls(isThere);
        }
    }

    public void Dispose()
    {
        Show(true);
        noGamepad.Dispose();
        noHud.Dispose();
        noStick.Dispose();
        noSteering.Dispose();
        noSteps.Dispose();
    }
}
