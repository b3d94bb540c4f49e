using Velmora.Journal;
using Velmora.Online;
using Velmora.Packages;
using Velmora.Presents;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>Plays the stages of other players, one after the other along a list, and leads back to that list.</summary>
public sealed class StagePlay : Manager<StagePlay>, IRun
{
    const float VictorySeconds = 1.5f;

    /// <summary>When this many random stages are left, more are loaded.</summary>
    const int FewStages = 1;

    /// <summary>The stage that is being played, or was last.</summary>
    public WorkshopStageData? loadedStageData { get; private set; }

    /// <summary>The list from which the stage was chosen; null if the player has searched for its number.</summary>
    public StageList? currentStageList { get; private set; }

    /// <summary>The next stage in the list that the player can play; null if there is none.</summary>
    public WorkshopStageData? NextStage => loadedStageData is { } played ? currentStageList?.After(played) : null;

    /// <summary>The current series of stages, or the last one.</summary>
    internal WorkshopTour? Tour { get; set; }

    static LocationManager Places => LocationManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    // ---- Which stages can be played

    /// <summary>
    /// The highest world whose badge the player has won. Random stages have no pieces from later worlds.
    /// </summary>
    public static int CurrentWorkshopContentLevel =>
        Enumerable.Range(0, Worlds.All.Count).LastOrDefault(WorldBadge.IsWon);

    /// <summary>Tells whether this version of the game knows the stage's place and all its pieces.</summary>
    public static bool IsAvailable(WorkshopStageData stage) =>
        stage.contentLevel >= 0
        && stage.contentLevel < Worlds.All.Count
        && stage.world > 0
        && stage.world <= WorkshopCatalogue.Written.Themes.Count;

    /// <summary>Tells whether the player has won the badge that the stage needs.</summary>
    public static bool IsOpen(WorkshopStageData stage) => IsAvailable(stage) && WorldBadge.IsWon(stage.contentLevel);

    // ---- From stage to stage

    /// <summary>Starts a stage. Only the first press counts.</summary>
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
        loadedStageData = stage;
        currentStageList = list;
        if (stage.stageType != StageType.My)
            StageInteractions.Instance.AddRecentPlayedStage(stage.stageID);
        if (stage.stageType == StageType.Random)
            TakeOffRandomList(list!, stage);
        GoOn();
    }

    /// <summary>
    /// Removes a random stage from its list, so that it doesn't come twice, and loads more when few are left.
    /// </summary>
    static void TakeOffRandomList(StageList list, WorkshopStageData stage)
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

    /// <summary>Begins the stage anew. A ticket is only spent if the player has won it before.</summary>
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

    /// <summary>Leaves the stage, back to the list where the player has found it.</summary>
    public void AbortStagePlay()
    {
        if (Places.IsOnTheWay)
            return;
        Submit();
        GameManager.Instance.player.Reset();
        Places.LeaveWorkshopStage();
    }

    /// <summary>Tells the server what the player has done with the stage.</summary>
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

    /// <summary>Ends a stage that the player has won. The coins belong to him at once, whatever he does next.</summary>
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
        // While a postcard is open, time stands still. A journey that began now would keep the player from closing it.
        yield return Wait.Until(() => ScreenManager.Instance.TimeHolds.AreFree);
        // Nothing may come between the victory and the stage's end.
        using (new World.Moves.Journey())
        using (ScreenIngame.Instance.HiddenHolds.Take())
            yield return Wait.Seconds(VictorySeconds);
        ScreenWorkshopStageCompleted.Instance.SetScreen(stage);
        ScreenManager.Instance.Open<ScreenWorkshopStageCompleted>();
        ScreenInfoAboveUI.Instance.CountInCoins(coins, delay: 0.3f);
    }
}
