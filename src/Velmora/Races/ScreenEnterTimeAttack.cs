using Velmora.Journal;
using Velmora.Online;
using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// The screen of the weekly race. First it tells how the last race has ended and gives the prize, then it shows the
/// player's league and the start. The ranking slides up beside it.
/// </summary>
public sealed class ScreenEnterTimeAttack : Screen<ScreenEnterTimeAttack>
{
    /// <summary>How far the rays behind a league's sign reach.</summary>
    internal const float RaysReach = 90;

    /// <summary>The ranking slides up so long after the screen has begun to open.</summary>
    const float RankingSeconds = 0.4f;
    const float OpenSeconds = 0.2f;
    const float ShutSeconds = 0.25f;

    RaceMainPanel mainContent = null!;
    RacePrizePanel rewardContent = null!;
    LeagueResultPanel leagueResultsContent = null!;

    /// <summary>
    /// The result that the player is reading. It is kept here, because the prize is paid before he has read everything.
    /// </summary>
    RaceResult? result;
    TimeAttackReward? prize;

    /// <summary>
    /// The prizes that are shown large at the end. A trophy that the player has already isn't among them.
    /// </summary>
    Reward news = new();
    Panel shown = null!;

    public override string Host => "hare_portrait";
    protected override bool HidesHud => true;

    static TimeAttackManager Race => TimeAttackManager.Instance;
    static ScreenRankingTimeAttack Ranking => ScreenRankingTimeAttack.Instance;

    protected override Widget Build()
    {
        mainContent = new(ButtonPlayTimeAttack, ButtonBack);
        rewardContent = new(ButtonGetReward, ButtonContinueAfterGetReward);
        leagueResultsContent = new(ButtonContinueLeagueResults);
        return new Widget
        {
            new Side(isSecond: false, mainContent.View),
            rewardContent.View,
            leagueResultsContent.View,
        }.Fill();
    }

    // ---- What the screen shows

    public override void Show(float delay)
    {
        result = Race.timeAttackResult;
        prize = Race.Prize;
        news = new(prize?.Prizes.Where(static item => !item.IsOwned) ?? []);
        shown =
            prize is not null ? rewardContent.View
            : result is not null ? leagueResultsContent.View
            : mainContent.View;
        foreach (var panel in (Panel[])[mainContent.View, rewardContent.View, leagueResultsContent.View])
            panel.IsActiveItself = panel == shown;
        mainContent.Show();
        if (result is not null && prize is not null)
            rewardContent.Show(result, prize);
        if (result is not null)
            leagueResultsContent.Show(result, Race.CurrentLeague);
        base.Show(delay);
    }

    public override Widget? FirstForKeys => Main ?? (Widget)shown;

    /// <summary>The main button that the shown panel has at the moment; null if there is none.</summary>
    MainButton? Main => shown.FindAll<MainButton>().FirstOrDefault(static button => button.IsActive);

    // ---- From panel to panel

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.Alpha = 0;
        imageBlackMask.FadeTo(1, OpenSeconds).InRealTime();
        yield return Wait.Until(Pop(shown));
        if (shown != mainContent.View)
            yield break;
        yield return Wait.RealSeconds(RankingSeconds - OpenSeconds);
        ShowRanking();
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.FadeTo(0, OpenSeconds).InRealTime();
        shown.ScaleTo(0, ShutSeconds).Ease(Ease.InBack).InRealTime();
        yield return Wait.RealSeconds(ShutSeconds);
    }

    static IEnumerator<Wait> Pop(Panel panel)
    {
        panel.IsActiveItself = true;
        panel.KillTweens();
        panel.LocalScale = Vector2.Zero;
        panel.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    void GoTo(Panel next)
    {
        StartRoutine(Change());

        IEnumerator<Wait> Change()
        {
            using var moving = Screens.Animations.Take();
            var last = shown;
            last.ScaleTo(0, ShutSeconds).Ease(Ease.InBack).InRealTime();
            yield return Wait.RealSeconds(ShutSeconds);
            last.IsActiveItself = false;
            shown = next;
            yield return Wait.Until(Pop(next));
            if (next == mainContent.View)
                ShowRanking();
        }
    }

    static void ShowRanking() => Ranking.ShowLeague();

    // ---- The prize

    public void ButtonGetReward()
    {
        if (!Screens.Animating)
            RacePrizeClaim.Instance.GetTimeAttackReward();
    }

    /// <summary>Whether the player is reading how his last race has ended.</summary>
    internal bool TellsResult => shown != mainContent.View;

    /// <summary>
    /// Goes on after the server has confirmed the prize, also if the game has claimed it by itself, because an earlier
    /// answer got lost.
    /// </summary>
    internal void OnCompleteGetReward()
    {
        if (!TellsResult)
            return;
        if (prize is null)
        {
            OnContinueLeagueResults();
            return;
        }
        rewardContent.IsTaken = true;
        if (prize.qtyCoins > 0 || prize.qtyGems > 0)
            ScreenPopup.Instance.ShowPopupMoney("Message", prize.qtyCoins, prize.qtyGems, CountIn);
        else
            CountIn();
    }

    /// <summary>Lets the player go on although the server hasn't answered. His prize comes later by itself.</summary>
    internal void GoOnUnanswered()
    {
        if (prize is not null)
            rewardContent.IsTaken = true;
        else if (TellsResult)
            OnContinueLeagueResults();
    }

    /// <summary>Shows the prize flying to the counters. It belongs to the player already.</summary>
    void CountIn() => news.Celebrate(delay: 1);

    public void ButtonContinueAfterGetReward()
    {
        if (!Screens.Animating)
            GoTo(leagueResultsContent.View);
    }

    public void ButtonContinueLeagueResults()
    {
        if (Screens.Animating)
            return;
        if (prize is not null)
            OnContinueLeagueResults();
        else
            RacePrizeClaim.Instance.GetTimeAttackReward();
    }

    void OnContinueLeagueResults()
    {
        if (result is { HasStayedAway: true })
            AnalyticsManager.LogEvent("timeattack_relegated_inactivity");
        GoTo(mainContent.View);
    }

    // ---- Ways from here

    public void ButtonPlayTimeAttack()
    {
        if (!Screens.Animating)
            PlayTimeAttack();
    }

    /// <summary>
    /// Starts the race. A player without a name chooses one first, because others will read it in the ranking.
    /// </summary>
    public void PlayTimeAttack()
    {
        if (Race.IsOver)
            ScreenPopup.Instance.ShowPopupOk("Message", "TimeAttackEnded", Race.OnTimeAttackEventEnd);
        else if (!SaveManager.Instance.UsernameAlreadySet)
            ScreenCreateUsername.Instance.Ask(PlayTimeAttack);
        else
        {
            Leave();
            LocationManager.Instance.MoveToTimeAttack();
        }
    }

    public void ButtonBack()
    {
        if (!Screens.Animating)
            Leave();
    }

    void Leave()
    {
        if (Ranking.IsShown)
            Screens.Hide(Ranking);
        Screens.Hide(this);
    }

    /// <summary>
    /// Closes the screen only from its main panel, so that the player doesn't miss how his race has ended.
    /// </summary>
    public override void Back()
    {
        if (shown == mainContent.View)
            ButtonBack();
    }

    /// <summary>Presses the main button of the panel that is shown.</summary>
    public override void Confirm()
    {
        if (!Screens.Animating)
            Main?.Click();
    }
}
