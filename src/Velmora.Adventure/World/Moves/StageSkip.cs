using Velmora.Journal;
using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>Skips a stage: it solves itself while the window is covered. Game time stands still meanwhile.</summary>
sealed class StageSkip(bool dontReceivePuzzleXp) : Way
{
    const float CoverSeconds = 0.5f;

    /// <summary>The window stays covered for so long, until everything in the stage has found its place.</summary>
    const float SettleSeconds = 1;

    const float UncoverSeconds = 0.3f;

    protected internal override IEnumerator<Wait> Go()
    {
        using var still = Places.Game.Time.Pauses.Take();
        // Keys must reach nothing while the window is covered.
        using var noSteps = InputManager.Instance.StopPlayerMovement();
        using var noScreens = ScreenManager.Instance.Animations.Take();
        ScreenFade.Instance.Close(CoverSeconds);
        yield return Wait.RealSeconds(CoverSeconds);

        if (Places.currentStage is { } stage)
        {
            AnalyticsManager.LogEvent("skip_level", ("stage", StageName.Played with { Joint = "" }));
            Places.EndStage(dontReceivePuzzleXp);
            stage.ShowSolved();
            Hero.ComeToRest();
        }
        yield return Wait.RealSeconds(SettleSeconds);

        ScreenFade.Instance.FadeOutScreen(UncoverSeconds);
        // A statue that sleeps until the puzzle is solved wakes before the player's eyes.
        Places.currentStage?.WakeStatues();
    }
}
