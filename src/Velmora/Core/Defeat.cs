namespace Velmora.Core;

/// <summary>From the hero's death to the player's next choice.</summary>
sealed class Defeat(GameManager manager)
{
    const float Silence = 0.3f;
    const float OfferSeconds = 7;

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
                return IsLesson ? TryAgain() : OfferRevive(seconds: 2.2f);
            case Location.Type.TestMode:
                manager.Game.Mixer.Music.Volume.FadeTo(Silence, 1);
                return OfferRevive(seconds: 1);
            default:
                return Nothing();
        }
    }

    /// <summary>The second stage still teaches: nobody pays for a mistake there.</summary>
    bool IsLesson => locations is { playingHardStage: false, currentPlayingWorldId: 0, currentPlayingStageId: 1 };

    IEnumerator<Wait> TryAgain()
    {
        yield return Wait.Seconds(0.75f);
        ScreenFade.Instance.FadeInScreenToWhite(0.5f);
        yield return Wait.Seconds(0.5f);
        locations.RestartStage();
        manager.player.RecoverHP();
        manager.Game.Mixer.Music.Volume.FadeTo(1, 0.4f);
        yield return Wait.Seconds(0.75f);
        ScreenFade.Instance.FadeOutScreen(0.2f);
    }

    /// <summary>For gems he rises where he fell. Who says no, or nothing, goes back to the last room.</summary>
    IEnumerator<Wait> OfferRevive(float seconds)
    {
        yield return Wait.Seconds(seconds);

        var question = ScreenPopup.Instance;
        while (true)
        {
            bool? revives = null;
            question.ShowPopupYesNo("AskRevive", "ReviveEnds", yes: () => revives = true, no: () => revives = false);
            var end = manager.Game.Time.Real.Now + OfferSeconds;
            yield return Wait.Until(() => revives is not null || manager.Game.Time.Real.Now >= end);
            if (revives != true)
                break;

            if (SaveManager.Instance.TrySpendGems(Prices.reviveWithDiamond.After(manager.qtyRevivesInSequence)))
            {
                manager.ConfirmRevive();
                yield break;
            }
            // He reads what he lacks, then he can still say no.
            yield return Wait.Until(() => !question.isOpen);
        }
        if (question.isOpen)
            ScreenManager.Instance.Hide(question);
        manager.CancelRevive();
    }

    static IEnumerator<Wait> Nothing()
    {
        yield break;
    }
}
