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

    /// <summary>He has fallen, and nobody pays for him.</summary>
    public static void AfterDefeat() => Screens.StartRoutine(Choose());

    static IEnumerator<Wait> Choose()
    {
        yield return Wait.Until(ShowFinds());
        Screens.Open<ScreenDungeonEnd>();
    }

    static IEnumerator<Wait> ShowFinds()
    {
        var opened = Dungeon.OnFinishDungeon();
        if (Dungeon.HasFoundOrb)
        {
            ScreenDungeonOrbs.Instance.Open(withNewOrb: true);
            yield return Wait.Until(static () => !ScreenDungeonOrbs.Instance.IsShown);
            if (Dungeon.Relic.RelicAlreadyCollected)
            {
                ScreenItemEarned.Instance.Set(Dungeon.Relic.CurrentRelicDecoration, methodAfterSkip: null);
                Screens.Open<ScreenItemEarned>();
                yield return Wait.Until(static () => !ScreenItemEarned.Instance.IsShown);
            }
        }
        foreach (var content in opened)
        {
            ScreenDungeonPrize.Instance.Set(content);
            Screens.Open<ScreenDungeonPrize>();
            yield return Wait.Until(static () => !ScreenDungeonPrize.Instance.IsShown);
        }
    }
}
