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
    const float PrizeRays = 90;
    const float RankingSeconds = 0.4f;
    const float OpenSeconds = 0.2f;
    const float ShutSeconds = 0.25f;

    Panel mainContent = null!;
    Image imageLeague = null!;
    Label textLeague = null!;
    readonly Label[] stages = new Label[3];
    Widget stageList = null!;
    Label textBest = null!;

    Panel rewardContent = null!;
    Image imageLeagueInReward = null!;
    readonly Label textName = new(style: Lettering.Bold) { IsPlain = true, MaxLines = 1 };
    Label textTime = null!;
    readonly PrizeRow prizes = new(Lettering.Bold.Large()) { Gap = 14 };
    MainButton buttonGetReward = null!;
    MainButton buttonContinueAfterGetReward = null!;

    Panel leagueResultsContent = null!;
    Image imageLeagueInLeaguesResult = null!;
    Widget shineLeague = null!;
    Label textLeagueResultsMessage = null!;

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

    protected override bool HidesHud => true;

    static TimeAttackManager Race => TimeAttackManager.Instance;
    static ScreenRankingTimeAttack Ranking => ScreenRankingTimeAttack.Instance;

    protected override Widget Build() => new Widget { new Side(isSecond: false, Main()), Reward(), Results() }.Fill();

    Panel Main() =>
        mainContent = new Panel("TimeAttack", Tone.Sky, ButtonBack, gap: 6)
        {
            new Row(gap: 10)
            {
                new Image().In(out imageLeague),
                new Column(gap: 3)
                {
                    new Label(style: Lettering.Bold.FromStart()).In(out textLeague),
                    new EndsIn(Race.TimeRemaining),
                }.Growing(),
            }.Read(),
            new Column(gap: 2) { Stage(0), Stage(1), Stage(2) }.In(out stageList),
            new Well
            {
                new Label("BestTime", Lettering.Text.FromStart()).Growing(),
                new Label(style: Lettering.Bold).In(out textBest),
            }.Read(),
            new MainButton("StartRace", ButtonPlayTimeAttack),
        };

    Widget Stage(int number) =>
        new Well(padding: (6, 3))
        {
            new Badge($"{number + 1}", Tone.Gold).Wide(18),
            new Label(style: Lettering.Text.FromStart()).In(out stages[number]).Growing(),
        }.Read();

    Panel Reward() =>
        rewardContent = new Panel("Position1", Tone.Gold, gap: 10)
        {
            new Widget
            {
                new Rays(PrizeRays).At(Anchor.Center),
                new Image().At(Anchor.Center).In(out imageLeagueInReward),
            }.High(72),
            textName,
            new Label(style: Lettering.Bold).In(out textTime),
            new Well(padding: 8) { prizes.Growing() },
            new MainButton("TakePrize", ButtonGetReward).In(out buttonGetReward),
            new MainButton("GoOn", ButtonContinueAfterGetReward, Tone.Sky).In(out buttonContinueAfterGetReward),
        }.At(Anchor.Center);

    Panel Results() =>
        leagueResultsContent = new Panel("Message", Tone.Meadow, gap: 10)
        {
            new Widget
            {
                new Rays(PrizeRays).At(Anchor.Center).In(out shineLeague),
                new Image().At(Anchor.Center).In(out imageLeagueInLeaguesResult),
            }.High(84),
            new Label(style: Lettering.Bold).In(out textLeagueResultsMessage),
            new MainButton("GoOn", ButtonContinueLeagueResults, Tone.Sky),
        }.At(Anchor.Center);

    // ---- What the screen shows

    public override void Show(float delay)
    {
        result = Race.timeAttackResult;
        prize = Race.Prize;
        news = new(prize?.Prizes.Where(static item => !item.IsOwned) ?? []);
        shown =
            prize is not null ? rewardContent
            : result is not null ? leagueResultsContent
            : mainContent;
        foreach (var panel in (Panel[])[mainContent, rewardContent, leagueResultsContent])
            panel.IsActiveItself = panel == shown;
        FillMain();
        if (result is not null)
            FillResults(result);
        base.Show(delay);
    }

    public override Widget? FirstForKeys => shown.Find<MainButton>() is { IsActive: true } main ? main : shown;

    void FillMain()
    {
        imageLeague.Picture = Game.Pictures[Leagues.Picture(Race.CurrentLeague)];
        textLeague.Say($"LeagueName{Race.CurrentLeague}");
        foreach (var (index, _) in LocationManager.Instance.Campaign.Race(Race.currentTimeAttack).Index())
            stages[index].Say($"Race{Race.currentTimeAttack}Stage{index + 1}");
        textBest.Text = Race.bestTime == TimeSpan.Zero ? "–" : TimeAttackManager.FormatTime(Race.bestTime);
        stageList.IsActiveItself = ScreenRankingTimeAttack.LeavesRoom;
    }

    void FillResults(RaceResult result)
    {
        if (prize is { } reward)
        {
            if (result.Position <= TimeAttackRankingItem.Medals)
                rewardContent.Ribbon!.Label.Say($"Position{result.Position}");
            else
                rewardContent.Ribbon!.Label.Say("PositionX", result.Position);
            imageLeagueInReward.Picture = Game.Pictures[Leagues.Picture(result.League)];
            textName.Text = AccountManager.Instance.Username;
            textTime.Text = TimeAttackManager.FormatTime(TimeSpan.FromMilliseconds(result.Milliseconds));
            prizes.Show(reward);
            buttonGetReward.IsActiveItself = true;
            buttonContinueAfterGetReward.IsActiveItself = false;
        }

        var league = Race.CurrentLeague;
        var hasWon = result is { HasStayedAway: false, Zone: League.Zone.Rise };
        shineLeague.IsActiveItself = hasWon;
        imageLeagueInLeaguesResult.Picture = Game.Pictures[Leagues.Picture(league)];
        leagueResultsContent.Ribbon!.Label.Say(hasWon ? "Congratulations" : "Message");
        leagueResultsContent.Ribbon.Tone =
            hasWon ? Tone.Meadow
            : result is { HasStayedAway: false, Zone: League.Zone.Stay } ? Tone.Sky
            : Tone.Berry;
        textLeagueResultsMessage.Say(
            result.HasStayedAway ? "LeagueInactivity"
                : result.Zone == League.Zone.Stay ? "LeagueStay"
                : result.Zone == League.Zone.Fall ? "LeagueRelegation"
                : result.League == League.Highest ? "LeagueWin"
                : "LeaguePromoted",
            Leagues.Name(league)
        );
    }

    // ---- From panel to panel

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.Alpha = 0;
        imageBlackMask.FadeTo(1, OpenSeconds).InRealTime();
        yield return Wait.Until(Pop(shown));
        if (shown != mainContent)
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
            if (next == mainContent)
                ShowRanking();
        }
    }

    static void ShowRanking() => Ranking.ShowLeague();

    // ---- The prize

    public void ButtonGetReward()
    {
        if (!Screens.Animating)
            Race.GetTimeAttackReward();
    }

    /// <summary>Whether the player is reading how his last race has ended.</summary>
    internal bool TellsResult => shown != mainContent;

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
            if (result is { HasStayedAway: true })
                AnalyticsManager.LogEvent("timeattack_relegated_inactivity");
            GoTo(mainContent);
            return;
        }
        buttonGetReward.IsActiveItself = false;
        buttonContinueAfterGetReward.IsActiveItself = true;
        if (prize.qtyCoins > 0 || prize.qtyGems > 0)
            ScreenPopup.Instance.ShowPopupMoney("Message", prize.qtyCoins, prize.qtyGems, CountIn);
        else
            CountIn();
    }

    /// <summary>Shows the prize flying to the counters. It belongs to the player already.</summary>
    void CountIn() => news.Celebrate(delay: 1);

    public void ButtonContinueAfterGetReward()
    {
        if (!Screens.Animating)
            GoTo(leagueResultsContent);
    }

    public void ButtonContinueLeagueResults()
    {
        if (Screens.Animating)
            return;
        if (prize is not null)
            GoTo(mainContent);
        else
            Race.GetTimeAttackReward();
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
        if (shown == mainContent)
            ButtonBack();
    }

    /// <summary>Presses the main button of the panel that is shown.</summary>
    public override void Confirm()
    {
        if (!Screens.Animating)
            shown.Find<MainButton>()?.Click();
    }
}
