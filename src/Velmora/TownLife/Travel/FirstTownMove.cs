using Velmora.Journal;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// Brings the hero to the lesson that waits for him in the town, on his first visit or after a break.
/// </summary>
sealed class FirstTownMove(bool toPortal, float delayFade, bool dontFadeIn)
    : TownMove(toPortal, arriveOnEntrance: false, delayFade, dontFadeIn, opensWorlds: false)
{
    /// <summary>The most money that a player can have found before his first visit.</summary>
    const int UsualGems = 99;

    /// <inheritdoc cref="UsualGems"/>
    const int UsualCoins = 999;

    /// <summary>The lesson has music of its own.</summary>
    protected override void BeginMusic() { }

    protected override void Appear()
    {
        BeginLesson();
        base.Appear();
    }

    /// <summary>
    /// Notes that the hero has visited the town, and that the lesson isn't finished yet. A player with more money than
    /// he can have found isn't a usual one, so he is left out of statistics.
    /// </summary>
    static void BeginLesson()
    {
        var save = SaveManager.Instance;
        using (save.Together())
        {
            if (!save.VisitedTown && (save.Gems > UsualGems || save.Coins > UsualCoins))
                AnalyticsManager.BlockAnalytics();
            save.VisitedTown = true;
            save.StartedTownTutorialAndHaventCompleted = true;
        }
        ScreenIngame.Instance.SetVisible(false);
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Until(base.LookAround());
        // The lesson must begin before the player gets control.
        TutorialManager.Instance.WelcomeToTown();
    }

    /// <summary>Nobody else greets the hero during the lesson.</summary>
    protected override void Stay() { }
}
