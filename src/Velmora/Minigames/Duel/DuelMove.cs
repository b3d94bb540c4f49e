using Velmora.Journal;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Minigames;

/// <summary>Brings the hero into the duels' arena, from the arcade or from the end of another duel.</summary>
sealed class DuelMove(MatchInfo match, bool isReplay) : Cut
{
    const string Tune = "minigame1";

    Minigame1 arena = null!;

    protected override Tempo Seconds { get; } = new(Delay: 0, Away: 0.5f, Settle: 0, Reveal: 0.25f);

    protected override void Leave()
    {
        Journey.Take(ScreenIngame.Instance.HiddenHolds);
        if (Left is not Minigame1)
            Places.Music.FadeAway(Seconds.Cover);
    }

    protected override Location Arrive()
    {
        arena = Places.EnterMinigame(
            new Minigame1
            {
                map = Places.Campaign.Duel,
                currentMatchInfo = match,
                executingReplay = isReplay,
            }
        );
        // From one duel to the next, the same tune goes on.
        if (arena.Game.Mixer.Music.Clip != Tune)
            Places.Music.Begin("", Tune, fadeSeconds: 1, playlist: Tune);
        else
            Places.Music.Rise(seconds: 1);
        ScreenMinigamePlaying.Instance.Set(arena);
        ScreenManager.Instance.Open<ScreenMinigamePlaying>();
        return arena;
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(0.5f);
    }

    protected override void Stay() { }

    protected override IEnumerator<Wait> Begin()
    {
        if (!isReplay)
        {
            AnalyticsManager.LogEvent("minigame1_begin");
            yield return Wait.Until(ScreenMinigamePlaying.Instance.StartCountdown());
        }
        arena.StartMinigame();
    }
}
