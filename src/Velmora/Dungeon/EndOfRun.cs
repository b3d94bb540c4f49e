using Velmora.House;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>A run is over. What it has brought is shown, one thing after another; then he goes home, or chooses.</summary>
static class EndOfRun
{
    static DungeonManager Dungeon => DungeonManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>He has reached the last portal, and stays on it until it takes him home.</summary>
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

    /// <summary>He has fallen, and nobody pays for him; or he has had enough.</summary>
    public static void GiveUp()
    {
        if (Dungeon.IsUnderWay)
            Screens.StartRoutine(Choose());
    }

    /// <summary>Whoever lives there keeps still until he goes.</summary>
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

    /// <summary>Also those of a run that ended with the game.</summary>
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
