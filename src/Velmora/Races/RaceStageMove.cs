using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Races;

/// <summary>
/// A whirl carries the hero from a stage that he has won to the next one of the race. The clock stands still meanwhile.
/// </summary>
sealed class RaceStageMove(TimeAttackRun run) : Way
{
    const float PauseSeconds = 0.2f;

    /// <summary>
    /// The whirl can be seen for so long before the window is covered, and after the hero has arrived.
    /// </summary>
    const float WhirlSeconds = 0.3f;
    const float CoverSeconds = 0.5f;

    /// <summary>Seconds after which the whirl is over and the window is covered.</summary>
    const float LeaveSeconds = 1.25f;

    protected internal override IEnumerator<Wait> Go()
    {
        var hero = Hero;
        var race = TimeAttackManager.Instance;
        using (new Journey())
        using (hero.FootHolds.Take())
        {
            race.PauseTimer();
            yield return Wait.Seconds(PauseSeconds);

            hero.StartRoutine(hero.PlayTimeAttackTeleport(forward: true));
            yield return Wait.Seconds(WhirlSeconds);

            // The cover lets touches pass, so that a player who gives up needn't wait.
            ScreenFade.Instance.Close(CoverSeconds, delay: 0.5f, disableRaycastTarget: true);
            yield return Wait.Seconds(LeaveSeconds);

            race.currentStageId++;
            Places.currentLocation!.Leave();
            Places.EnterRaceStage(run.Stages[race.currentStageId]).SpawnEnemies(instantSpawn: true);
            race.Punish();
            ScreenTimeAttack.Instance.ShowStage(race.currentStageId, run.Stages.Length);
            yield return Wait.Seconds(PauseSeconds);

            ScreenFade.Instance.FadeOutScreen(PauseSeconds);
            yield return Wait.Seconds(PauseSeconds);

            hero.StartRoutine(hero.PlayTimeAttackTeleport(forward: false));
            yield return Wait.Seconds(WhirlSeconds);
        }
        race.StartTimer();
    }
}
