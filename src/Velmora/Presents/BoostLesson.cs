using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A lesson after the first defeat since the player has known the town. It leads him to a free boost: first to its
/// button, then to the free portion.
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
        // A larger frame would reach beyond a tall window.
        Hand.Set(key, Open, key.Size, handOnTop: false);
        // If the player walks on instead, the lesson ends with his first step and comes another time.
        yield return Wait.Until(static () =>
            GameManager.Instance.player.isMoving || LocationManager.Instance.IsOnTheWay || Boost.IsShown
        );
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
