using Velmora.House;
using Velmora.Play;

namespace Velmora.Races;

/// <summary>
/// A run through a race. His first step starts the clock and wakes the first stage. It counts steps of the game, so the same
/// keys give the same time on every machine.
/// </summary>
public sealed class TimeAttackManager : RaceEvent, IUpdated
{
    const int PenaltySeconds = 30;
    const float LabelSeconds = 0.04f;
    const float OwedSeconds = 5;

    /// <summary>In milliseconds.</summary>
    const int ShortestRace = 6000;

    /// <summary>What nobody can do so quickly.</summary>
    static readonly TimeSpan tooQuick = TimeSpan.FromSeconds(1);

    /// <summary>Ends with the run: he stands still after the last blow.</summary>
    readonly List<Hold> rest = [];
    long steps;

    // ---- The run

    /// <summary>From 0.</summary>
    public int currentStageId;

    /// <summary>He has made his first step.</summary>
    public bool playing { get; private set; }

    /// <summary>The clock runs.</summary>
    public bool updateTime { get; private set; }

    public float timerToUpdateLabel = 1;

    /// <summary>In whole milliseconds.</summary>
    public TimeSpan currentTime { get; private set; }

    /// <summary>Of this run, as it is written down for whoever wants to see it.</summary>
    public Recording? Recording { get; private set; }

    static LocationManager Places => LocationManager.Instance;
    static TimeAttackRun? Run => Places.Run as TimeAttackRun;

    public void Update()
    {
        if (!updateTime || Game.Time.IsPaused)
            return;
        Count(1);
        timerToUpdateLabel += Game.Time.Game.Delta;
        if (timerToUpdateLabel < LabelSeconds)
            return;
        timerToUpdateLabel = 0;
        ScreenTimeAttack.Instance.UpdateLabelTimeElapsed(currentTime);
    }

    void Count(int more)
    {
        steps += more;
        // To the nearest one: a step has 8 1/3 of them.
        currentTime = TimeSpan.FromMilliseconds((steps * 1000 + GameTime.StepsPerSecond / 2) / GameTime.StepsPerSecond);
    }

    internal TimeAttackRun NewRun() => new(Week, FinishWeeksRun);

    /// <summary>He is about to stand at the start.</summary>
    public void Load()
    {
        Reset();
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
    }

    /// <summary>The run is over, or begins anew.</summary>
    public new void Reset()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        rest.ForEach(static hold => hold.Dispose());
        rest.Clear();
        playing = updateTime = false;
        (steps, currentStageId, currentTime) = (0, 0, TimeSpan.Zero);
        InputManager.Instance.EndRecording();
        GameManager.Instance.player.Reset();
    }

    /// <summary>From now on he can run, or somebody's run is shown again.</summary>
    internal void Open()
    {
        if (Run!.Replay is { } again)
        {
            InputManager.Instance.Play(again);
            return;
        }
        Recording = new Recording
        {
            Seed = Run.Seed,
            Version = RivalRuns.Rules,
            BeginsWithWish = true,
        };
        InputManager.Instance.Record(Recording);
    }

    public void OnPlayerMove() => StartTimeAttack();

    public void StartTimeAttack()
    {
        if (playing)
            return;
        // However long he has stood there, all that follows is the same.
        Game.Random.BeginAnew(Run!.Seed);
        playing = updateTime = true;
        timerToUpdateLabel = 1;
        Places.currentStage!.WakeEnemies();
    }

    public void StartTimer() => updateTime = true;

    public void PauseTimer()
    {
        if (!updateTime)
            return;
        updateTime = false;
        ScreenTimeAttack.Instance.UpdateLabelTimeElapsed(currentTime);
    }

    /// <summary>Whoever is in the next stage almost before he has begun hasn't run there.</summary>
    internal void Punish()
    {
        if (currentTime <= tooQuick)
            ForceAddTimer();
    }

    public void ForceAddTimer() => Count(PenaltySeconds * GameTime.StepsPerSecond);

    /// <summary>The last blow: he stands still, and hears how he was.</summary>
    public void FinishTimeAttack()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        PauseTimer();
        InputManager.Instance.EndRecording();
        var hero = GameManager.Instance.player;
        rest.AddRange(
            hero.MoveHolds.Take(),
            hero.InvulnerableHolds.Take(),
            GameManager.Instance.PlayHolds.Take(),
            Places.RestartHolds.Take()
        );
        if (hero.attacking)
            SlowDown();
        Run!.End();
    }

    /// <summary>Everybody sees the last blow.</summary>
    void SlowDown()
    {
        Game.Tweens.Value(Object, 1, 0.1f, 0.05f, SetScale).InRealTime();
        Game.Tweens.Value(Object, 0.1f, 1, 0.3f, SetScale).Delay(2.2f).InRealTime();

        void SetScale(float scale) => Game.Time.Scale = scale;
    }

    // ---- The week's race

    static SaveManager Save => SaveManager.Instance;
    static int Me => AccountManager.Instance.UserId;

    /// <summary>The last run was faster than all before it.</summary>
    public bool isNewRecord { get; private set; }

    /// <summary>The server hasn't confirmed the player's best time yet.</summary>
    public bool pendingSaveScore => Unsent is not null;

    /// <summary>His last time couldn't be sent.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>The fastest run that the server hasn't confirmed, as long as its race lasts.</summary>
    SaveTimeAttackScore? Unsent
    {
        get =>
            Save.UnsentRace.Split(' ', 2) is [var milliseconds, var run]
            && Recording.Parse(run) is { } recording
            && RaceWeek.OfSeed(recording.Seed) == Week
                ? new()
                {
                    timeAttackId = currentTimeAttack,
                    score = SavedList.Number(milliseconds) ?? 0,
                    run = run,
                }
                : null;
        set =>
            Save.UnsentRace = value is null ? "" : $"{value.score.ToString(CultureInfo.InvariantCulture)} {value.run}";
    }

    protected override void Start()
    {
        CallEvery(realSeconds: 1, ShowTimeRemaining);
        Call(ClaimOwedPrize, OwedSeconds);
    }

    /// <summary>The player wants to race: he waits until the server has told all there is to know.</summary>
    public void GetTimeAttackInfo() =>
        ForAccount(() =>
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new GetTimeAttackInfo { userId = Me },
                info =>
                {
                    if (info.race.number > RaceWeek.Races)
                    {
                        ScreenPopup.Instance.ShowPopupOk("Message", "UpdateGameVersion");
                        return;
                    }
                    SetTimeAttackInfo(info);
                    TrySavePendingScore();
                    if (bestTime > TimeSpan.FromSeconds(1))
                        NotificationManager.Instance.Schedule(
                            NotificationManager.NotificationType.TimeAttack,
                            Game.Outside.Clock.Now.Shifted(TimeSpan.FromSeconds(remainingSecondsToNextTimeAttack))
                        );
                    ScreenManager.Instance.Open<ScreenEnterTimeAttack>();
                },
                showPopup: true
            )
        );

    /// <summary>For the news: silently.</summary>
    public void GetTimeAttackTimeInfo(Action known) =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetTimeAttackTimeInfo { userId = Me },
            times =>
            {
                ServerTime.Instance.SetServerTime(times.now);
                SetTimeAttackTime(times.start, times.hours);
                known();
            }
        );

    /// <summary>Whoever has none yet gets one first.</summary>
    void ForAccount(Action ask)
    {
        StartRoutine(Sign());

        IEnumerator<Wait> Sign()
        {
            if (!AccountManager.Instance.AlreadySignup)
            {
                ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
                yield return Wait.Until(AccountManager.Instance.SaveOnServer(showPopup: true));
            }
            if (AccountManager.Instance.AlreadySignup)
                ask();
        }
    }

    void FinishWeeksRun()
    {
        isNewRecord = playerPositionInLeague.userId == 0 || currentTime < playerPositionInLeague.time;
        if (isNewRecord)
        {
            Improve(currentTime);
            var score = new SaveTimeAttackScore
            {
                timeAttackId = currentTimeAttack,
                score = (int)currentTime.TotalMilliseconds,
                run = Recording!.ToString(),
            };
            // Until his first time has arrived, a slower one is a record, too; but the fastest counts.
            if (Unsent is not { } faster || score.score < faster.score)
                Unsent = score;
            SaveTimeAttackScore();
        }
        else
            TrySavePendingScore();
        ScreenTimeAttack.Instance.FinishAnimation(currentTime, bestTime, isNewRecord);
        DailyQuestManager.Instance.LogQuestProgress(DailyQuest.DailyQuestType.PlayTimeAttack);
    }

    /// <summary>What nobody can run isn't tried again.</summary>
    public void TrySavePendingScore()
    {
        if (Unsent is { score: >= ShortestRace })
            SaveTimeAttackScore();
    }

    void SaveTimeAttackScore()
    {
        if (Unsent is not { } score)
            return;
        (score.userId, score.leagueId, score.groupId) = (Me, CurrentLeague, currentGroup);
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            score,
            standing =>
            {
                IsCutOff = false;
                // Meanwhile he may have run a faster one.
                if (Unsent?.run == score.run)
                    Unsent = null;
                if (standing.Ranking is null)
                {
                    ScreenPopup.Instance.ShowPopupOk("Message", "TimeAttackEnded", OnTimeAttackEventEnd);
                    return;
                }
                if (standing.Group > 0)
                    currentGroup = standing.Group;
                SetRankingLeague(standing.Ranking);
                ScreenRankingTimeAttack.Instance.OnLeagueChanged();
            },
            onFailure: _ =>
            {
                IsCutOff = true;
                ScreenRankingTimeAttack.Instance.ConnectionProblem();
            }
        );
    }

    public void OnTimeAttackEventEnd()
    {
        if (ScreenManager.Instance.IsScreenOpen<ScreenTimeAttack>())
            ScreenTimeAttack.Instance.Leave();
        else if (ScreenManager.Instance.IsScreenOpen<ScreenEnterTimeAttack>())
            ScreenEnterTimeAttack.Instance.ButtonBack();
    }

    // ---- His prize

    /// <summary>It is owed from the server's answer on, and paid once, whatever breaks off between.</summary>
    public void GetTimeAttackReward(Action? paid = null, bool showPopup = true)
    {
        if (Prize is { } prize)
            Save.OwedRacePrize = string.Create(
                CultureInfo.InvariantCulture,
                $"{prize.qtyCoins},{prize.qtyGems},{prize.decoration?.id ?? 0}"
            );
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetTimeAttackReward { userId = Me },
            _ =>
            {
                PayPrize(showPopup);
                paid?.Invoke();
            },
            showPopup,
            sent =>
            {
                // There is nothing to be paid for.
                if (sent is { IsRefused: true })
                    Save.OwedRacePrize = "";
            }
        );
    }

    /// <summary>The answer got lost, or he closed the game before it came.</summary>
    void ClaimOwedPrize()
    {
        if (Save.OwedRacePrize != "")
            GetTimeAttackReward(showPopup: false);
    }

    void PayPrize(bool isSeen)
    {
        if (Array.ConvertAll(Save.OwedRacePrize.Split(','), SavedList.Number) is not [int coins, int gems, int trophy])
            return;
        using (Save.Together())
        {
            Save.OwedRacePrize = "";
            Save.Wallet.Coins.Owe(coins);
            Save.Wallet.Gems.Owe(gems);
            if (trophy > 0)
                HouseEditorManager.Instance.AddTrophy(trophy);
        }
        if (isSeen)
            return;
        Save.Wallet.Coins.CountIn(coins);
        Save.Wallet.Gems.CountIn(gems);
    }

    /// <summary>Minutes, seconds and thousandths. Hours don't show.</summary>
    public static string FormatTime(TimeSpan time) =>
        string.Create(CultureInfo.InvariantCulture, $"{time.Minutes:D2}:{time.Seconds:D2}:{time.Milliseconds:D3}");
}
