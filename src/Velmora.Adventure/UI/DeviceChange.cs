namespace Velmora.UI;

/// <summary>
/// Reports when the window's size or orientation changes. It checks only twice a second, so that dragging the window's
/// edge doesn't rebuild the layout in each frame.
/// </summary>
public sealed class DeviceChange : Component
{
    public const float CheckDelay = 0.5f;

    Vector2 resolution;
    bool isLandscape;

    public event Action? OnResolutionChange;
    public event Action? OnOrientationChange;

    protected override void OnEnabled()
    {
        resolution = Game.Outside.Screen.Size;
        isLandscape = Game.Outside.Screen.IsLandscape;
        StartRoutine(Watch());
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(CheckDelay);
            var screen = Game.Outside.Screen;
            if (resolution != screen.Size)
            {
                resolution = screen.Size;
                OnResolutionChange?.Invoke();
            }
            if (isLandscape != screen.IsLandscape)
            {
                isLandscape = screen.IsLandscape;
                OnOrientationChange?.Invoke();
            }
        }
    }
}
