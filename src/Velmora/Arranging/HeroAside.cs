using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// Sets the hero aside while the player arranges things: he ignores all input, and no gamepad is drawn beside a wide
/// window.
/// </summary>
/// <param name="isPale">Whether the hero stays visible and keeps his cell. If not, he vanishes.</param>
sealed class HeroAside(bool isPale = false) : Component
{
    protected override void OnEnabled()
    {
        GameManager.Instance.player.MoveHolds.Take(this);
        InputManager.Instance.StopPlayerMovement(this);
        InputManager.Instance.FingerHolds.Take(this);
        ScreenIngame.Instance.HiddenHolds.Take(this);
        VirtualGamepadEnabler.Instance.AsideHolds.Take(this);
        Show(false);
    }

    protected override void OnDisabled() => Show(true);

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
}
