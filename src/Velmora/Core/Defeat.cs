namespace Velmora.Core;

/// <summary>From the hero's death to the player's next choice.</summary>
sealed class Defeat(GameManager manager)
{
    const float Silence = 0.3f;

    readonly LocationManager locations = LocationManager.Instance;

    public IEnumerator<Wait> Run()
    {
        switch (locations.currentLocation?.type)
        {
            case Location.Type.Stage:
                manager.Game.Mixer.Music.Volume.FadeTo(Silence, 1);
                var cell = manager.player.currentPosIndex;
                locations.Tell(
                    "player_died",
                    ("death_position", $"{cell.x}x{cell.y}"),
                    ("cause_of_death", manager.player.causeOfDeath)
                );
                return IsLesson ? TryAgain(seconds: 0.75f) : OfferRevive(seconds: 2.2f);
            case Location.Type.TestMode:
                manager.Game.Mixer.Music.Volume.FadeTo(Silence, 1);
                return OfferRevive(seconds: 1, isPressing: false);
            default:
                return Nothing();
        }
    }

    bool IsLesson => locations.currentStage!.map.Has(MapExtras.FreeTries);

    /// <summary>The same stage from its beginning, as good as new.</summary>
    public IEnumerator<Wait> TryAgain(float seconds = 0)
    {
        yield return Wait.Seconds(seconds);
        ScreenFade.Instance.FadeInScreenToWhite(0.5f);
        yield return Wait.Seconds(0.5f);
        LevelingSystem.Instance.ClearAccumulatedXp();
        locations.RestartStage();
        manager.player.RecoverHP();
        manager.Game.Mixer.Music.Volume.FadeTo(1, 0.4f);
        yield return Wait.Seconds(0.75f);
        ScreenFade.Instance.FadeOutScreen(0.2f);
    }

    /// <summary>He may rise where he fell. Without a campaign around him nothing presses him to decide.</summary>
    static IEnumerator<Wait> OfferRevive(float seconds, bool isPressing = true)
    {
        yield return Wait.Seconds(seconds);
        if (isPressing)
            ScreenRevive.Instance.Set();
        ScreenManager.Instance.Open<ScreenRevive>();
    }

    static IEnumerator<Wait> Nothing()
    {
        yield break;
    }
}
