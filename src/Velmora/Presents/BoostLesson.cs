using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Whoever gives up for the first time since he has known the town is led to a boost that costs nothing: first to its key,
/// then to its portion.
/// </summary>
static class BoostLesson
{
    const int FirstStage = 7;
    const float WaitSeconds = 0.5f;

    static readonly Vector2 aroundPortion = new(16, 12);

    static ScreenTutorialHighlight Hand => ScreenTutorialHighlight.Instance;
    static ScreenHealthBoost Boost => ScreenHealthBoost.Instance;

    public static bool IsDue =>
        SaveManager.Instance
            is { ShowedBoostTutorial: false, VisitedTown: true, currentWorldId: 0, currentStageId: >= FirstStage };

    public static IEnumerator<Wait> Run()
    {
        var key = ScreenIngame.Instance.Floating.Of<ButtonHealthBoost>();
        // More than that would lie outside a tall window.
        Hand.Set(key, Open, key.Size, handOnTop: false);
        // He may as well walk on: then it comes another time.
        yield return Wait.Until(static () => LocationManager.Instance.IsOnTheWay || Boost.IsShown);
        if (!Boost.IsShown)
            Hand.Disable();
    }

    static void Open()
    {
        Boost.BoostTutorialSecondStep();
        Boost.StartRoutine(PointAtPortion());
    }

    static IEnumerator<Wait> PointAtPortion()
    {
        yield return Wait.RealSeconds(WaitSeconds);
        var portion = Boost.buttonBoostFree;
        Hand.Set(portion, portion.Click, portion.Size + aroundPortion, handOnTop: false);
    }
}
