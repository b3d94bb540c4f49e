using Velmora.Races;
using Velmora.Services;

namespace Velmora.World.Moves;

/// <summary>To the start of a race: from the town, or for one more try. There he stands until he makes his first step.</summary>
/// <param name="isWhite">The window is white already.</param>
sealed class RaceStart(LocationManager places, TimeAttackRun run, bool isWhite)
{
    readonly Player hero = GameManager.Instance.player;
    readonly bool isOneMoreTry = places.currentLocation is TimeAttackStage;

    public IEnumerator<Wait> Run()
    {
        AnalyticsManager.LogEvent("timeattack_begin");
        var race = TimeAttackManager.Instance;
        using (new Journey())
        using (hero.FootHolds.Take())
        {
            if (!isOneMoreTry)
                places.Music.FadeAway(0.5f);
            if (!isWhite)
                ScreenFade.Instance.FadeInScreenToWhite(0.3f, 0.1f);
            yield return Wait.Seconds(0.45f);

            places.currentLocation?.Leave();
            race.Load();
            GameManager.Instance.EndDeath();
            PlayMusic();
            places.Run = run;
            places.EnterRaceStage(run.Stages[0]).SpawnEnemies(dontWake: true, instantSpawn: true);
            ScreenTimeAttack.Instance.Begin();
            ScreenTimeAttack.Instance.ShowStage(0, run.Stages.Length);
            yield return Wait.NextStep;
            yield return Wait.Seconds(0.2f);

            ScreenFade.Instance.FadeOutScreen(0.1f);
        }
        race.Open();
    }

    void PlayMusic()
    {
        var music = places.Game.Mixer.Music;
        if (!isOneMoreTry)
        {
            music.Select(Worlds.All[0].Playlist);
            music.CrossFadeSeconds = 0;
            music.Play("timeAttack_intro");
            music.Queue("timeAttack_loop");
        }
        music.Volume.FadeTo(1, 0.4f);
    }
}
