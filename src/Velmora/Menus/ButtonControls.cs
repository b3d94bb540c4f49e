using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The hint's button for other controls. It opens the options and points at the right row.</summary>
public sealed class ButtonControls() : PartKey(Part.Controls)
{
    /// <summary>Seconds until the options have opened.</summary>
    const float PanelSeconds = 0.35f;

    public override void Press()
    {
        Open<ScreenOptions>();
        ScreenIngame.Instance.StartRoutine(PointAtControls());
    }

    static IEnumerator<Wait> PointAtControls()
    {
        yield return Wait.RealSeconds(PanelSeconds);
        // A cutscene or the hero's death may have closed the options.
        if (!ScreenManager.Instance.IsScreenOpen(ScreenOptions.Instance))
            yield break;
        var button = ScreenOptions.Instance.buttonChangeControls;
        ScreenTutorialHighlight.Instance.Set(
            button,
            ScreenOptions.Instance.ButtonControls,
            button.Size + new Vector2(10),
            handOnTop: false
        );
    }
}
