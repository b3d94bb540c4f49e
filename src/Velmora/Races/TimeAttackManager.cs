using Velmora.Online;
using Velmora.Play;
using Velmora.Presents;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Races;

/// <summary>
/// A run through a race. The hero's first step starts the clock and wakes the first stage. The clock counts steps of
/// the game, so the same keys give the same time on every machine.
/// </summary>
public sealed class TimeAttackManager : RaceEvent, IUpdated
{
    /// <summary>The seconds that a run gets which is quicker than anybody can be.</summary>
    const int PenaltySeconds = 30;

    /// <summary>The clock's label is written anew after so many seconds.</summary>
    const float LabelSeconds = 0.04f;

    /// <summary>How fast time passes during the last blow, so that everybody sees it.</summary>
    const float SlowScale = 0.1f;

    const float SlowDownSeconds = 0.05f;

    /// <summary>Seconds from the last blow until time speeds up again.</summary>
    const float SlowSeconds = 2.2f;

    const float SpeedUpSeconds = 0.3f;

    /// <summary>Minutes, seconds and thousandths. Hours are left out.</summary>
    public const string TimeFormat = @"mm\:ss\:fff";

    /// <summary>The number of characters in a time of this format.</summary>
    internal const int TimeLength = 9;

    /// <summary>Nobody can win a stage in this time.</summary>
    static readonly TimeSpan tooQuick = TimeSpan.FromSeconds(1);

    /// <summary>The steps of the game that this run has taken.</summary>
    long steps;

    /// <summary>The stage's index in the race, from 0 on.</summary>
    public int currentStageId;

    /// <summary>Whether the hero has made his first step.</summary>
    public bool playing { get; private set; }

    /// <summary>Whether the clock runs.</summary>
    public bool updateTime { get; private set; }

    /// <summary>Seconds since the clock's label was last written.</summary>
    public float timerToUpdateLabel = 1;

    /// <summary>The time of this run, in whole milliseconds.</summary>
    public TimeSpan currentTime { get; private set; }

    /// <summary>The recording of this run, by which it can be shown again and checked.</summary>
    public Recording? Recording { get; private set; }

    /// <summary>Whether the last run was faster than all before it.</summary>
    public bool isNewRecord { get; private set; }

    /// <summary>Whether the server hasn't confirmed the player's best time yet.</summary>
    public bool pendingSaveScore => Promises.Open<SaveTimeAttackScore>().Any();

    /// <summary>Whether the player's last time couldn't be sent.</summary>
    public bool IsCutOff { get; private set; }

    static LocationManager Places => LocationManager.Instance;
    static TimeAttackRun? Run => Places.Run as TimeAttackRun;
    static SaveManager Save => SaveManager.Instance;
    static int Me => AccountManager.Instance.UserId;
    static Promises Promises => Promises.Instance;

    // ---- The run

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
        currentTime = TimeSpan.FromMilliseconds(GameTime.Milliseconds(steps));
    }

    internal TimeAttackRun NewRun() => new(Week, FinishWeeksRun);

    /// <summary>Prepares the clock for a hero who is about to stand at the start.</summary>
    public void Load()
    {
        Reset();
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
    }

    /// <summary>Ends the run, or prepares it for another try.</summary>
    public new void Reset()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        updateTime = false;
        playing = false;
        steps = 0;
        currentStageId = 0;
        currentTime = TimeSpan.Zero;
        InputManager.Instance.EndRecording();
        GameManager.Instance.player.Reset();
    }

    /// <summary>Lets the run begin: from now on keys are recorded, or a recording is played.</summary>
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
        // Everything random begins anew, so that it is the same however long the hero has stood there.
        Game.Random.BeginAnew(Run!.Seed);
        updateTime = true;
        playing = true;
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

    /// <summary>Adds a penalty if the next stage is reached sooner than anybody can run there.</summary>
    internal void Punish()
    {
        if (currentTime <= tooQuick)
            ForceAddTimer();
    }

    public void ForceAddTimer() => Count(PenaltySeconds * GameTime.StepsPerSecond);

    /// <summary>Ends the race after the last blow. The hero stands still, and the player sees his time.</summary>
    public void FinishTimeAttack()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        PauseTimer();
        InputManager.Instance.EndRecording();
        var hero = GameManager.Instance.player;
        var stage = Places.currentStage!;
        hero.MoveHolds.Take(stage);
        hero.InvulnerableHolds.Take(stage);
        GameManager.Instance.PlayHolds.Take(stage);
        Places.RestartHolds.Take(stage);
        if (hero.attacking)
            SlowDown();
        Run!.End();
    }

    /// <summary>Slows time down for the last blow.</summary>
    void SlowDown()
    {
        Game.Tweens.Value(Object, 1, SlowScale, SlowDownSeconds, SetScale).InRealTime();
        Game.Tweens.Value(Object, SlowScale, 1, SpeedUpSeconds, SetScale).Delay(SlowSeconds).InRealTime();

        void SetScale(float scale) => Game.Time.Scale = scale;
    }

    // ---- The week's race

    protected override void OnCreated()
    {
        Promises.Expect<SaveTimeAttackScore, SaveTimeAttackScore.Standing>(
            (time, sent) => SetStanding(sent.Answer, IsOfThisWeek(time)),
            (_, _) =>
            {
                IsCutOff = true;
                if (ScreenManager.Instance.IsScreenOpen<ScreenRankingTimeAttack>())
                    ScreenRankingTimeAttack.Instance.ConnectionProblem();
            }
        );
    }

    protected override void Start() => CallEvery(realSeconds: 1, ShowTimeRemaining);

    /// <summary>
    /// Opens the race's screen. The player waits until the server has told everything about the race.
    /// </summary>
    public void GetTimeAttackInfo() =>
        StartRoutine(
            Promises.AskAfterwards(
                new GetTimeAttackInfo(),
                info =>
                {
                    if (info.race.number > RaceWeek.Races)
                    {
                        ScreenPopup.Instance.ShowPopupOk("Message", "RaceNeedsUpdate");
                        return;
                    }
                    SetTimeAttackInfo(info);
                    if (bestTime > tooQuick)
                        NotificationManager.Instance.Schedule(
                            NotificationManager.NotificationType.TimeAttack,
                            Game.Outside.Clock.Now.Shifted(TimeSpan.FromSeconds(remainingSecondsToNextTimeAttack))
                        );
                    ScreenManager.Instance.Open<ScreenEnterTimeAttack>();
                },
                showPopup: true
            )
        );

    /// <summary>Asks when the race ends, without a pop-up.</summary>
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

    void FinishWeeksRun()
    {
        isNewRecord = playerPositionInLeague.userId == 0 || currentTime < playerPositionInLeague.time;
        if (isNewRecord)
        {
            Improve(currentTime);
            SaveTimeAttackScore();
        }
        else
            TrySavePendingScore();
        ScreenTimeAttack.Instance.FinishAnimation(currentTime, bestTime, isNewRecord);
        DailyQuestManager.Instance.LogQuestProgress(DailyQuest.DailyQuestType.PlayTimeAttack);
    }

    /// <summary>
    /// Sends the time of this run, unless a faster one still waits for the server: until the player's first time has
    /// arrived, a slower one looks like a record, too.
    /// </summary>
    void SaveTimeAttackScore()
    {
        var score = (int)currentTime.TotalMilliseconds;
        if (!Promises.Open<SaveTimeAttackScore>().Any(other => IsOfThisWeek(other) && other.score <= score))
        {
            using var together = Save.Together();
            Promises.Forget(request => request is SaveTimeAttackScore other && IsOfThisWeek(other));
            Promises.Make(
                new SaveTimeAttackScore
                {
                    timeAttackId = currentTimeAttack,
                    leagueId = CurrentLeague,
                    groupId = currentGroup,
                    score = score,
                    run = Recording!.ToString(),
                }
            );
        }
        TrySavePendingScore();
    }

    bool IsOfThisWeek(SaveTimeAttackScore time) =>
        Recording.Parse(time.run) is { } run && RaceWeek.OfSeed(run.Seed) == Week;

    public void TrySavePendingScore()
    {
        if (pendingSaveScore)
            StartRoutine(Promises.KeepAll());
    }

    /// <param name="isOfThisRace">False for a time that has waited for the server since last week.</param>
    void SetStanding(SaveTimeAttackScore.Standing standing, bool isOfThisRace)
    {
        IsCutOff = false;
        if (standing.Ranking is null)
        {
            if (isOfThisRace && ScreenManager.Instance.IsScreenOpen<ScreenTimeAttack>())
                OnTimeAttackEventEnd();
            return;
        }
        if (standing.Group > 0)
            currentGroup = standing.Group;
        SetRankingLeague(standing.Ranking);
        if (ScreenManager.Instance.IsScreenOpen<ScreenRankingTimeAttack>())
            ScreenRankingTimeAttack.Instance.CreateLeagueRanking();
    }

    public void OnTimeAttackEventEnd()
    {
        if (ScreenManager.Instance.IsScreenOpen<ScreenTimeAttack>())
            ScreenTimeAttack.Instance.Leave();
        else if (ScreenManager.Instance.IsScreenOpen<ScreenEnterTimeAttack>())
            ScreenEnterTimeAttack.Instance.ButtonBack();
    }

    public static string FormatTime(TimeSpan time) => time.ToString(TimeFormat, CultureInfo.InvariantCulture);
}
