using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Whoever wants to steer otherwise is led through the options.</summary>
public sealed class ButtonControls() : PartKey(Part.Controls)
{
    /// <summary>Until they have opened.</summary>
    const float PanelSeconds = 0.35f;

    public override void Press()
    {
        Open<ScreenOptions>();
        ScreenIngame.Instance.StartRoutine(PointAtControls());
    }

    static IEnumerator<Wait> PointAtControls()
    {
        yield return Wait.RealSeconds(PanelSeconds);
        // A scene or his death may have closed them.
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
