namespace Velmora.Online;

/// <summary>
/// Keeps what the player has done with others' stages: played, completed, voted, liked, each counted once. The server
/// is told when he leaves a stage.
/// </summary>
public sealed class StageInteractions : Manager<StageInteractions>, ILoadsSave
{
    const int MostRecent = 10;

    readonly List<int> played = [];
    readonly List<int> completed = [];
    readonly List<int> voted = [];
    readonly List<int> liked = [];

    /// <summary>The stages that the player has played last, newest first.</summary>
    public readonly List<int> recentPlayedStagesIds = [];

    /// <summary>What the server hasn't been told yet, oldest first.</summary>
    public IEnumerable<SubmitStageInteraction> stageInteractionsPending => Promises.Open<SubmitStageInteraction>();

    static SaveManager Save => SaveManager.Instance;
    static Promises Promises => Promises.Instance;

    protected override void OnCreated() => Promises.Expect<SubmitStageInteraction, bool>(static (_, _) => { });

    public void LoadSave(SaveManager save)
    {
        Load(played, save.PlayedStages);
        Load(completed, save.CompletedStages);
        Load(voted, save.VotedStages);
        Load(liked, save.LikedStages);
        Load(recentPlayedStagesIds, save.RecentPlayedStages);
    }

    /// <summary>Marks on each stage what the player has done with it already.</summary>
    public void Mark(IEnumerable<WorkshopStageData> stages)
    {
        foreach (var stage in stages)
        {
            stage.alreadyPlayed = played.Contains(stage.stageID);
            stage.alreadyCompleted = completed.Contains(stage.stageID);
            stage.alreadyVoted = voted.Contains(stage.stageID);
            stage.alreadyLiked = liked.Contains(stage.stageID);
        }
    }

    // ---- What the player does

    /// <summary>
    /// Tells whether the player has built this stage. The server counts nothing that a builder does with his own stage.
    /// </summary>
    public static bool IsOwn(WorkshopStageData stage) => stage.userID == AccountManager.Instance.UserId;

    public void LogPlayedStage(WorkshopStageData stage)
    {
        if (!Log(played, stage, static deeds => deeds.played = 1))
            return;
        stage.alreadyPlayed = true;
        if (!IsOwn(stage))
            stage.qtyPlays++;
    }

    public void LogCompletedStage(WorkshopStageData stage)
    {
        if (!Log(completed, stage, static deeds => deeds.completed = 1))
            return;
        stage.alreadyCompleted = true;
        if (!IsOwn(stage))
            stage.qtyCompleted++;
    }

    public void LogVotedStage(WorkshopStageData stage, int voteID)
    {
        if (Log(voted, stage, deeds => deeds.voteId = voteID))
            stage.alreadyVoted = true;
    }

    public void LogLikedStage(WorkshopStageData stage)
    {
        if (!Log(liked, stage, static deeds => deeds.liked = 1))
            return;
        stage.alreadyLiked = true;
        if (!IsOwn(stage))
            stage.qtyLikes++;
    }

    /// <summary>Puts a stage first among the recent ones. It is never called for the player's own stages.</summary>
    public void AddRecentPlayedStage(int stageId)
    {
        recentPlayedStagesIds.Remove(stageId);
        recentPlayedStagesIds.Insert(0, stageId);
        if (recentPlayedStagesIds.Count > MostRecent)
            recentPlayedStagesIds.RemoveAt(MostRecent);
        Save.RecentPlayedStages = string.Join(',', recentPlayedStagesIds);
    }

    /// <summary>Tells the server what the player has done with a stage, when he leaves it.</summary>
    public void SubmitStageInteractionToServer(int stageID)
    {
        if (stageInteractionsPending.Any(deeds => deeds.stageId == stageID))
            StartRoutine(Promises.KeepAll());
    }

    /// <returns>Whether the player does this with the stage for the first time.</returns>
    bool Log(List<int> done, WorkshopStageData stage, Action<SubmitStageInteraction> add)
    {
        if (done.Contains(stage.stageID))
            return false;
        done.Add(stage.stageID);
        using var together = Save.Together();
        Save.PlayedStages = string.Join(',', played);
        Save.CompletedStages = string.Join(',', completed);
        Save.VotedStages = string.Join(',', voted);
        Save.LikedStages = string.Join(',', liked);
        Promises.Gather(deeds => deeds.stageId == stage.stageID, new() { stageId = stage.stageID }, add);
        return true;
    }

    static void Load(List<int> numbers, string text)
    {
        numbers.Clear();
        numbers.AddRange(SavedList.Split(text, ',').Select(SavedList.Number).OfType<int>());
    }
}
