using Velmora.House;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>Shows one after another what a run has brought. Then the hero goes home, or the player chooses.</summary>
static class EndOfRun
{
    static DungeonManager Dungeon => DungeonManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Ends the run at the last portal. The hero stays on it until it takes him home.</summary>
    public static void AtPortal(Action goHome)
    {
        if (Dungeon.IsUnderWay)
            Screens.StartRoutine(ShowAndGo(goHome));
    }

    static IEnumerator<Wait> ShowAndGo(Action goHome)
    {
        using var still = InputManager.Instance.StopPlayerMovement();
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        yield return Wait.Until(ShowFinds());
        goHome();
    }

    /// <summary>
    /// Ends the run early, because the hero has fallen without being revived, or because the player gives up.
    /// </summary>
    public static void GiveUp()
    {
        if (Dungeon.IsUnderWay)
            Screens.StartRoutine(Choose());
    }

    /// <summary>Shows the results while time stands still, so that no enemy moves until the hero leaves.</summary>
    static IEnumerator<Wait> Choose()
    {
        using var still = Screens.TimeHolds.Take();
        LevelingSystem.Instance.ClearAccumulatedXp();
        yield return Wait.Until(ShowFinds());
        Screens.Open<ScreenDungeonEnd>();
        yield return Wait.Until(static () => LocationManager.Instance.IsOnTheWay);
    }

    static IEnumerator<Wait> ShowFinds()
    {
        Dungeon.OnFinishDungeon();
        if (Dungeon.HasFoundOrb)
        {
            ScreenDungeonOrbs.Instance.Open(withNewOrb: true);
            yield return Wait.Until(static () => !ScreenDungeonOrbs.Instance.IsShown);
            if (Dungeon.Relic.RelicAlreadyCollected)
                yield return Wait.Until(ShowRelic());
        }
        yield return Wait.Until(ShowPrizes());
    }

    public static IEnumerator<Wait> ShowRelic()
    {
        ScreenItemEarned.Instance.Set(Dungeon.Relic.CurrentRelicDecoration, methodAfterSkip: null);
        Screens.Open<ScreenItemEarned>();
        yield return Wait.Until(static () => !ScreenItemEarned.Instance.IsShown);
    }

    /// <summary>Shows what the player has unlocked, also in a run that was cut off when the game was closed.</summary>
    public static IEnumerator<Wait> ShowPrizes()
    {
        while (Dungeon.Progress.LookAtNext() is { } content)
        {
            ScreenDungeonPrize.Instance.Set(content);
            Screens.Open<ScreenDungeonPrize>();
            yield return Wait.Until(static () => !ScreenDungeonPrize.Instance.IsShown);
        }
    }
}
