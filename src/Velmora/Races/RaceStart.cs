using Velmora.Journal;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Races;

/// <summary>
/// Brings the hero to the start of a race, from the town or for one more try. There he stands until he makes his first
/// step.
/// </summary>
/// <param name="isCovered">Whether the window is covered already.</param>
sealed class RaceStart(TimeAttackRun run, bool isCovered) : Cut
{
    bool IsOneMoreTry => Left is TimeAttackStage;

    static TimeAttackManager Race => TimeAttackManager.Instance;

    internal override bool IsForFallen => true;
    protected override bool IsCovered => isCovered;
    protected override Tempo Seconds { get; } = new(Delay: 0.1f, Cover: 0.3f, Away: 0.45f, Reveal: 0.1f);

    protected override void Leave()
    {
        AnalyticsManager.LogEvent("timeattack_begin");
        Journey.Take(Hero.FootHolds);
        if (!IsOneMoreTry)
            Places.Music.FadeAway(0.5f);
    }

    protected override Location Arrive()
    {
        Places.currentLocation?.Leave();
        Race.Load();
        if (IsOneMoreTry)
            Places.Music.Rise(seconds: 0.4f);
        else
            Places.Music.Begin("timeAttack_intro", "timeAttack_loop", fadeSeconds: 0.4f, Worlds.All[0].Playlist);
        Places.Run = run;
        var stage = Places.EnterRaceStage(run.Stages[0]);
        stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        ScreenTimeAttack.Instance.Begin();
        ScreenTimeAttack.Instance.ShowStage(0, run.Stages.Length);
        return stage;
    }

    /// <summary>
    /// Nobody runs before he has seen the whole stage: a key that is held would start the clock. Whoever tries once
    /// more knows it, and wants to run at once.
    /// </summary>
    protected override IEnumerator<Wait>? LookAround() => IsOneMoreTry ? null : See();

    static IEnumerator<Wait> See()
    {
        yield return Wait.Until(static () => ScreenFade.Instance.ShowsAll);
    }

    protected override void Stay() => Race.Open();
}
