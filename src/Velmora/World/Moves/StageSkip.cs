using Velmora.Services;

namespace Velmora.World.Moves;

/// <summary>Under a white cover the stage solves itself. Game time stands still meanwhile.</summary>
sealed class StageSkip(LocationManager places, bool dontReceivePuzzleXp)
{
    public IEnumerator<Wait> Run()
    {
        using var still = places.Game.Time.Pauses.Take();
        // Keys reach nothing under the cover.
        using var noSteps = InputManager.Instance.StopPlayerMovement();
        using var noScreens = ScreenManager.Instance.Animations.Take();
        ScreenFade.Instance.FadeInScreenToWhite(0.5f);
        yield return Wait.RealSeconds(0.5f);

        if (places.currentStage is { } stage)
        {
            AnalyticsManager.LogEvent("skip_level", ("stage", places.PlayedStage with { Joint = "" }));
            places.EndStage(dontReceivePuzzleXp);
            stage.ShowSolved();
            GameManager.Instance.player.ComeToRest();
        }
        yield return Wait.RealSeconds(1);

        ScreenFade.Instance.FadeOutScreen(0.3f);
        foreach (var prop in places.currentStage?.interactableProps ?? [])
            prop.OnCompleteStage();
    }
}
