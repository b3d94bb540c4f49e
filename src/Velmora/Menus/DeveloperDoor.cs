#if DEVELOPER
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Opens the developers' screen when its widget is clicked seven times while the player looks at it.</summary>
sealed class DeveloperDoor : Component
{
    const int ClicksForDevelopers = 7;

    int qtyClickDevMode;

    public DeveloperDoor(Widget widget) => widget.Clicked += TryActivateDevMode;

    protected override void OnEnabled() => qtyClickDevMode = 0;

    void TryActivateDevMode()
    {
        if (++qtyClickDevMode < ClicksForDevelopers)
            return;
        qtyClickDevMode = 0;
        ScreenManager.Instance.Open<ScreenDeveloper>();
    }
}
#endif
