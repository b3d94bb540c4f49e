using Velmora.UI;

namespace Velmora.Hero;

/// <summary>
/// The hero's sleep, into which enemies sing him or from which he can't be woken if he is stunned. Otherwise the player
/// wakes him sooner by pressing keys.
/// </summary>
sealed class HeroSleep(Player hero, Harm harm)
{
    /// <summary>
    /// From this press on, a sleeping hero wakes sooner. The first press may have been for the step that he was about
    /// to make.
    /// </summary>
    const int PressesToBeHeard = 2;

    /// <summary>How much sooner the hero wakes by each press that he hears.</summary>
    const float SecondsPerPress = 0.5f;

    /// <summary>
    /// Seconds after waking in which the hero can't fall asleep again: time to get away, or for three blows.
    /// </summary>
    const float WideAwakeSeconds = 3;

    readonly Slumber slumber = new(hero.Object, hero.body, hero.Looks);

    /// <summary>The moment from which on the hero can fall asleep again.</summary>
    double canSleepAt;

    /// <summary>The moment when the hero wakes by himself.</summary>
    double wakesAt;

    /// <summary>The number of presses since the hero fell asleep.</summary>
    int presses;
    bool ignoresPresses;

    double Now => hero.Game.Time.Game.Now;

    /// <param name="isForced">Whether the hero falls asleep although he is lucky or safe.</param>
    public void Begin(float seconds, bool isForced)
    {
        if (!isForced && (hero.sleeping || hero.invulnerable || Now < canSleepAt))
            return;
        if (harm.WardOff(mayEvade: !isForced))
            return;

        hero.sleeping = true;
        // In races no press wakes the hero, so that their times stay comparable.
        ignoresPresses = isForced || LocationManager.Instance.currentLocation is { HitsCostTime: true };
        wakesAt = Now + seconds;
        presses = 0;
        hero.Call(WakeUp, seconds);
        slumber.Begin(hero.currentPosIndex.y);
    }

    /// <summary>
    /// Called when the player presses a key while the hero sleeps. After several presses the hero wakes sooner, unless
    /// he was stunned.
    /// </summary>
    public void HearPress()
    {
        if (ignoresPresses)
            return;
        Voices.Instance.SayAsleep(hero.Object.LocalPosition + Vector2.UnitY);
        presses++;
        slumber.Stir(presses);
        if (presses < PressesToBeHeard)
            return;
        wakesAt -= SecondsPerPress;
        hero.CancelCall(WakeUp);
        hero.Call(WakeUp, Math.Max(0, (float)(wakesAt - Now)));
    }

    /// <summary>Wakes the hero. Several things may call this, but only the first has an effect.</summary>
    public void WakeUp()
    {
        if (!hero.sleeping)
            return;
        if (presses > 0)
        {
            Voices.Instance.Hush();
            IngameUI.Instance.AnimateAwake(hero.Object.LocalPosition + Vector2.UnitY);
        }
        End();
        canSleepAt = Now + WideAwakeSeconds;
        slumber.WakeUp();
        hero.Fight.WakeUp();
    }

    /// <summary>Ends the hero's sleep without a trace, because he revives or begins anew.</summary>
    public void End()
    {
        hero.sleeping = false;
        hero.CancelCall(WakeUp);
        slumber.Clear();
    }
}
