using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Core;

/// <summary>The possible consequences of the hero's death. Each place chooses one of them and its delay.</summary>
public sealed class Defeat(GameManager manager)
{
    /// <summary>The volume of the music while the player decides what follows.</summary>
    const float QuietMusic = 0.3f;
    const float QuietenSeconds = 1;

    /// <summary>How long the music takes to come back.</summary>
    public const float LoudenSeconds = 0.4f;

    const float CoverSeconds = 0.5f;

    /// <summary>The stage stays covered for so long after it has been set up anew.</summary>
    const float CoveredSeconds = 0.75f;
    const float UncoverSeconds = 0.2f;

    /// <summary>Runs the consequence that the hero's place has chosen, if there is one.</summary>
    public IEnumerator<Wait> Run()
    {
        if (LocationManager.Instance.currentLocation is not { } place || place.AfterDeath(this) is not { } next)
            yield break;
        manager.Game.Mixer.Music.Volume.FadeTo(QuietMusic, QuietenSeconds);
        yield return Wait.Until(next);
    }

    /// <summary>Restarts the stage from its beginning, with a hero at full health.</summary>
    /// <param name="seconds">How long the player sees the beaten hero before.</param>
    public IEnumerator<Wait> TryAgain(float seconds = 0)
    {
        yield return Wait.Seconds(seconds);
        ScreenFade.Instance.Close(CoverSeconds);
        yield return Wait.Seconds(CoverSeconds);
        LevelingSystem.Instance.ClearAccumulatedXp();
        LocationManager.Instance.RestartStage();
        manager.player.RecoverHP();
        manager.Game.Mixer.Music.Volume.FadeTo(1, LoudenSeconds);
        yield return Wait.Seconds(CoveredSeconds);
        ScreenFade.Instance.FadeOutScreen(UncoverSeconds);
    }

    /// <summary>Offers to revive the hero where he died.</summary>
    /// <param name="seconds">How long the player sees the beaten hero before.</param>
    /// <param name="isPressing">
    /// Whether the offer ends after some seconds, as in the campaign. Otherwise the player has all the time he needs.
    /// </param>
    public IEnumerator<Wait> OfferRevive(float seconds, bool isPressing = true)
    {
        yield return Wait.Seconds(seconds);
        manager.OfferRevive(isPressing);
    }
}
