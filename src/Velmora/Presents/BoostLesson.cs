using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A lesson that leads the player to a free boost: first to its button, then to the free portion.
/// <see cref="HelpAfterDefeat"/> begins it after a defeat.
/// </summary>
static class BoostLesson
{
    /// <summary>The hand points at the free portion so long after the press, when the screen has opened.</summary>
    const float WaitSeconds = 0.5f;

    static readonly Vector2 aroundPortion = new(16, 12);

    static ScreenTutorialHighlight Hand => ScreenTutorialHighlight.Instance;
    static ScreenHealthBoost Boost => ScreenHealthBoost.Instance;

    /// <summary>Whether the player is still in the first world, knows the town, and has never had a boost.</summary>
    public static bool IsDue =>
        SaveManager.Instance
            is { ShowedBoostTutorial: false, VisitedTown: true, currentWorldId: 0, ProgressToTown: >= 0 };

    public static IEnumerator<Wait> Run()
    {
        var key = ScreenIngame.Instance.Floating.Reveal<ButtonHealthBoost>();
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
        // A quick player has taken the free portion already, and buttons with prices stand in its place.
        if (!portion.IsActiveItself)
            yield break;
        Hand.Set(portion, portion.Click, portion.Size + aroundPortion, handOnTop: false);
    }
}
