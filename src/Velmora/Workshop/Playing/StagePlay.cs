using Velmora.Journal;
using Velmora.Online;
using Velmora.Packages;
using Velmora.Presents;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>Plays what others have built: one stage after another, as a list names them, and back to where he has found them.</summary>
public sealed class StagePlay : Manager<StagePlay>, IRun
{
    const float VictorySeconds = 1.5f;

    /// <summary>Of those that are left by chance, when more are asked for.</summary>
    const int FewStages = 1;

    /// <summary>The one being played.</summary>
    public WorkshopStageData? loadedStageData { get; private set; }

    /// <summary>From where he has taken it; whoever has looked for a number has no list.</summary>
    public StageList? currentStageList { get; private set; }

    /// <summary>The next one that he can play.</summary>
    public WorkshopStageData? NextStage => loadedStageData is { } played ? currentStageList?.After(played) : null;

    /// <summary>The present one, or the last.</summary>
    internal WorkshopTour? Tour { get; set; }

    static LocationManager Places => LocationManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    // ---- What he may play

    /// <summary>The highest world whose badge he has won: so far stages may go that chance brings him.</summary>
    public static int CurrentWorkshopContentLevel =>
        Enumerable.Range(0, Worlds.All.Count).LastOrDefault(WorldBadge.IsWon);

    /// <summary>This game knows all that the stage is built of, and the place where it was.</summary>
    public static bool IsAvailable(WorkshopStageData stage) =>
        stage.contentLevel >= 0
        && stage.contentLevel < Worlds.All.Count
        && stage.world > 0
        && stage.world <= WorkshopCatalogue.Written.Themes.Count;

    /// <summary>He has won the badge that it takes.</summary>
    public static bool IsOpen(WorkshopStageData stage) => IsAvailable(stage) && WorldBadge.IsWon(stage.contentLevel);

    // ---- From stage to stage

    /// <summary>The first press counts.</summary>
    public void Play(WorkshopStageData stage, StageList? list)
    {
        if (Places.IsOnTheWay || ScreenManager.Instance.Animating)
            return;
        if (stage.Map is null)
        {
            ScreenPopup.Instance.ShowPopupOk("Message", "StageUnreadable");
            return;
        }
        var needed = AssetBundleManager.GetRequiredBundlesWorkshop(stage.contentLevel);
        if (
            !AssetBundleManager.Instance.CheckIfMultipleBundlesAreCachedAndAskToDownload(
                needed,
                () => Play(stage, list)
            )
        )
            return;
        if (stage.SpendsTicket && !WorkshopTicketSystem.Instance.TrySpendTicket())
            return;
        Submit();
        (loadedStageData, currentStageList) = (stage, list);
        if (stage.stageType != StageType.My)
            StageInteractions.Instance.AddRecentPlayedStage(stage.stageID);
        if (stage.stageType == StageType.Random)
            TakeByChance(list!, stage);
        GoOn();
    }

    static void TakeByChance(StageList list, WorkshopStageData stage)
    {
        list.Take(stage);
        if (list.Stages.Count <= FewStages)
            list.Fetch(showPopup: false);
    }

    public void PlayNextStage()
    {
        if (NextStage is { } next)
            Play(next, currentStageList);
    }

    /// <summary>From its beginning. Only who has won it pays once more.</summary>
    public void RestartCurrentStage(bool hasWon = false)
    {
        if (Places.IsOnTheWay || ScreenManager.Instance.Animating)
            return;
        if (!hasWon || !loadedStageData!.SpendsTicket || WorkshopTicketSystem.Instance.TrySpendTicket())
            GoOn();
    }

    void GoOn()
    {
        AnalyticsManager.LogEvent(
            "level_begin_workshop",
            ("level_id", loadedStageData!.StageIDBase36),
            ("category", loadedStageData.stageType)
        );
        GameManager.Instance.player.Reset();
        Places.MoveToWorkshopStage();
    }

    /// <summary>Back to where he has found it.</summary>
    public void AbortStagePlay()
    {
        if (Places.IsOnTheWay)
            return;
        Submit();
        GameManager.Instance.player.Reset();
        Places.LeaveWorkshopStage();
    }

    /// <summary>The server hears what he has done with it.</summary>
    void Submit()
    {
        if (loadedStageData is { } left)
            StageInteractions.Instance.SubmitStageInteractionToServer(left.stageID);
    }

    // ---- As a run

    public void Begin() => Places.MoveToWorkshopStage();

    public StageTemplate? Behind(Door door) => null;

    public Stage NewStage() => new PublishedStage(loadedStageData!);

    // ---- The end of a stage

    /// <summary>It is won. What it brings is his from this moment on, whatever he does next.</summary>
    internal IEnumerator<Wait> StageCompleted()
    {
        var stage = loadedStageData!;
        var coins = stage.StageReward;
        using (Save.Together())
        {
            Save.Wallet.Coins.Owe(coins);
            StageInteractions.Instance.LogCompletedStage(stage);
            if (!StageInteractions.IsOwn(stage))
                DailyQuestManager.Instance.LogQuestProgress(DailyQuest.DailyQuestType.CompleteWorkshopStages);
        }
        using var unhurt = GameManager.Instance.player.InvulnerableHolds.Take();
        // Under a postcard the game stands still, and whoever is on a journey can't put it away.
        yield return Wait.Until(() => ScreenManager.Instance.TimeHolds.AreFree);
        // Nothing comes between his victory and its end.
        using (new World.Moves.Journey())
        using (ScreenIngame.Instance.HiddenHolds.Take())
            yield return Wait.Seconds(VictorySeconds);
        ScreenWorkshopStageCompleted.Instance.SetScreen(stage);
        ScreenManager.Instance.Open<ScreenWorkshopStageCompleted>();
        ScreenInfoAboveUI.Instance.CountInCoins(coins, delay: 0.3f);
    }
}
