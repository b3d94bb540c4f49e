namespace Velmora.UI;

/// <summary>One half of the HUD, which slides out of view and back.</summary>
/// <param name="place">
/// Returns the place of the bar's middle in the present window: true for out of view, false for in view.
/// </param>
sealed class SlidingBar(Widget content, Func<bool, Vector2> place)
{
    const float LeaveSeconds = 0.4f;
    const float ReturnSeconds = 0.2f;

    public bool IsAside { get; private set; }

    /// <summary>Slides the bar out of view or back. A later call replaces an earlier one.</summary>
    public void Slide(bool aside)
    {
        IsAside = aside;
        content.KillTweens();
        content.MoveAnchoredTo(place(aside), aside ? LeaveSeconds : ReturnSeconds).InRealTime();
    }

    /// <summary>Moves the bar to its place after the window has changed its shape.</summary>
    public void Fit()
    {
        content.KillTweens();
        content.AnchoredPosition = place(IsAside);
    }
}
