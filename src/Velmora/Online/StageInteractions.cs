namespace Velmora.Online;

/// <summary>
/// What the player has done with others' stages: played, completed, voted, liked, each once. The server is told when he
/// leaves a stage; what it didn't hear waits, also over a restart.
/// </summary>
public sealed class StageInteractions : Manager<StageInteractions>, ILoadsSave
{
    const int MostRecent = 10;
    const float SecondsAfterStart = 10;
    const int Nothing = -1;

    readonly List<int> played = [];
    readonly List<int> completed = [];
    readonly List<int> voted = [];
    readonly List<int> liked = [];
    bool isSubmitting;

    /// <summary>Newest first.</summary>
    public readonly List<int> recentPlayedStagesIds = [];

    /// <summary>Not yet heard by the server, one for each stage, oldest first.</summary>
    public readonly List<StageInteraction> stageInteractionsPending = [];

    /// <summary>1 for what there is to tell, a vote by its label; −1 for nothing.</summary>
    public readonly record struct StageInteraction(
        int StageId,
        int LogPlayed = Nothing,
        int LogCompleted = Nothing,
        int LogVoted = Nothing,
        int LogLiked = Nothing
    )
    {
        public bool IsEmpty => this == new StageInteraction(StageId);

        /// <summary>What is left to tell once the server has heard that.</summary>
        public StageInteraction Without(StageInteraction heard) =>
            new(
                StageId,
                LogPlayed == heard.LogPlayed ? Nothing : LogPlayed,
                LogCompleted == heard.LogCompleted ? Nothing : LogCompleted,
                LogVoted == heard.LogVoted ? Nothing : LogVoted,
                LogLiked == heard.LogLiked ? Nothing : LogLiked
            );
    }

    static SaveManager Save => SaveManager.Instance;

    public void LoadSave(SaveManager save)
    {
        Load(played, save.PlayedStages);
        Load(completed, save.CompletedStages);
        Load(voted, save.VotedStages);
        Load(liked, save.LikedStages);
        Load(recentPlayedStagesIds, save.RecentPlayedStages);
        stageInteractionsPending.Clear();
        foreach (var entry in SavedList.Entries(save.StageInteractions, parts: 5, Game.Outside.Log))
            stageInteractionsPending.Add(new(entry[0], entry[1], entry[2], entry[3], entry[4]));
        if (stageInteractionsPending.Count > 0)
            Call(SubmitNext, SecondsAfterStart);
    }

    /// <summary>Tells each of these stages what he has done with it already.</summary>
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

    // ---- What he does

    public void LogPlayedStage(WorkshopStageData stage)
    {
        if (!Log(played, stage, entry => entry with { LogPlayed = 1 }))
            return;
        stage.alreadyPlayed = true;
        stage.qtyPlays++;
    }

    public void LogCompletedStage(WorkshopStageData stage)
    {
        if (!Log(completed, stage, entry => entry with { LogCompleted = 1 }))
            return;
        stage.alreadyCompleted = true;
        stage.qtyCompleted++;
    }

    public void LogVotedStage(WorkshopStageData stage, int voteID)
    {
        if (Log(voted, stage, entry => entry with { LogVoted = voteID }))
            stage.alreadyVoted = true;
    }

    public void LogLikedStage(WorkshopStageData stage)
    {
        if (!Log(liked, stage, entry => entry with { LogLiked = 1 }))
            return;
        stage.alreadyLiked = true;
        stage.qtyLikes++;
    }

    /// <summary>His own never get here.</summary>
    public void AddRecentPlayedStage(int stageId)
    {
        recentPlayedStagesIds.Remove(stageId);
        recentPlayedStagesIds.Insert(0, stageId);
        if (recentPlayedStagesIds.Count > MostRecent)
            recentPlayedStagesIds.RemoveAt(MostRecent);
        Save.RecentPlayedStages = string.Join(',', recentPlayedStagesIds);
    }

    /// <summary>He leaves that stage: the server may hear of it, and then of all others that wait.</summary>
    public void SubmitStageInteractionToServer(int stageID)
    {
        var place = Find(stageID);
        if (place < 0 || isSubmitting)
            return;
        isSubmitting = true;
        StartRoutine(Submit(stageInteractionsPending[place]));
    }

    IEnumerator<Wait> Submit(StageInteraction sent)
    {
        // Acts count once for each account: whoever has just begun gets his now.
        yield return Wait.Until(AccountManager.Instance.TrySignupUser());
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new SubmitStageInteraction
            {
                stageId = sent.StageId,
                played = sent.LogPlayed,
                completed = sent.LogCompleted,
                voteId = sent.LogVoted,
                liked = sent.LogLiked,
            },
            _ => Settle(sent),
            onFailure: reply =>
            {
                isSubmitting = false;
                // Whatever is refused for good must not hold up the others.
                if (reply is { IsRefused: true })
                    Settle(sent);
            }
        );
    }

    void SubmitNext()
    {
        if (stageInteractionsPending.Count > 0)
            SubmitStageInteractionToServer(stageInteractionsPending[0].StageId);
    }

    /// <summary>Only what was sent is done with: he may have liked the stage meanwhile.</summary>
    void Settle(StageInteraction sent)
    {
        isSubmitting = false;
        var place = Find(sent.StageId);
        if (place >= 0 && stageInteractionsPending[place].Without(sent) is var left)
        {
            if (left.IsEmpty)
                stageInteractionsPending.RemoveAt(place);
            else
                stageInteractionsPending[place] = left;
        }
        SavePendingInteractions();
        SubmitNext();
    }

    /// <returns>He has never done that here before.</returns>
    bool Log(List<int> done, WorkshopStageData stage, Func<StageInteraction, StageInteraction> add)
    {
        if (done.Contains(stage.stageID))
            return false;
        done.Add(stage.stageID);
        var place = Find(stage.stageID);
        if (place < 0)
        {
            place = stageInteractionsPending.Count;
            stageInteractionsPending.Add(new(stage.stageID));
        }
        stageInteractionsPending[place] = add(stageInteractionsPending[place]);

        using var together = Save.Together();
        (Save.PlayedStages, Save.CompletedStages) = (string.Join(',', played), string.Join(',', completed));
        (Save.VotedStages, Save.LikedStages) = (string.Join(',', voted), string.Join(',', liked));
        SavePendingInteractions();
        return true;
    }

    int Find(int stageId) => stageInteractionsPending.FindIndex(entry => entry.StageId == stageId);

    void SavePendingInteractions() =>
        Save.StageInteractions = string.Join(
            '/',
            stageInteractionsPending.Select(it =>
                $"{it.StageId},{it.LogPlayed},{it.LogCompleted},{it.LogVoted},{it.LogLiked}"
            )
        );

    static void Load(List<int> numbers, string text)
    {
        numbers.Clear();
        numbers.AddRange(SavedList.Split(text, ',').Select(SavedList.Number).OfType<int>());
    }
}
