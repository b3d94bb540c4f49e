namespace Velmora.UI;

/// <summary>One half of the HUD, which slides out of sight and back.</summary>
/// <param name="place">Where its middle stands, in sight or aside, in the present window.</param>
sealed class SlidingBar(Widget content, Func<bool, Vector2> place)
{
    public bool IsAside { get; private set; }

    /// <summary>The last call wins.</summary>
    public void Slide(bool aside)
    {
        IsAside = aside;
        content.KillTweens();
        content.MoveAnchoredTo(place(aside), aside ? 0.4f : 0.2f).InRealTime();
    }

    /// <summary>The window has another shape.</summary>
    public void Fit()
    {
        content.KillTweens();
        content.AnchoredPosition = place(IsAside);
    }
}
