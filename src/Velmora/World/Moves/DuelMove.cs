using Velmora.Minigames;
using Velmora.Services;

namespace Velmora.World.Moves;

/// <summary>Into the duels' arena, from the arcade or from the end of another duel.</summary>
sealed class DuelMove(LocationManager places, MatchInfo match, bool isReplay)
{
    const float FadeSeconds = 0.5f;

    public IEnumerator<Wait> Run()
    {
        Minigame1 arena;
        using (new Journey())
        using (ScreenIngame.Instance.HiddenHolds.Take())
        {
            if (places.currentLocation is not Minigame1)
                places.Music.FadeAway(FadeSeconds);
            ScreenFade.Instance.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            arena = places.EnterMinigame(
                new Minigame1
                {
                    map = places.Campaign.Duel,
                    currentMatchInfo = match,
                    executingReplay = isReplay,
                }
            );
            places.Music.Duel();
            ScreenMinigamePlaying.Instance.Set(arena);
            ScreenManager.Instance.Open<ScreenMinigamePlaying>();
            ScreenFade.Instance.FadeOutScreen(0.25f);
            yield return Wait.Seconds(FadeSeconds);
        }
        if (!isReplay)
        {
            AnalyticsManager.LogEvent("minigame1_begin");
            yield return Wait.Until(ScreenMinigamePlaying.Instance.StartCountdown());
        }
        arena.StartMinigame();
    }
}
