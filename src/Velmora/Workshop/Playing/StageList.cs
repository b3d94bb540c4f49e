using Velmora.Online;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>A list of stages from the server. It is loaded once, and again when the player refreshes it.</summary>
public sealed class StageList(StageType type, Func<StagesRequest> question)
{
    List<WorkshopStageData> stages = [];

    /// <summary>
    /// What was asked for while an answer was on its way, which is outdated by then: the list is loaded once more.
    /// </summary>
    (bool ShowPopup, Action? Then)? next;

    public StageType Type => type;

    /// <summary>The stages that this game can read.</summary>
    public IReadOnlyList<WorkshopStageData> Stages => stages;

    public bool IsLoaded { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>Raised when the list has changed, or begins to load.</summary>
    public event Action? Changed;

    /// <param name="showPopup">Whether the player waits for the list and is told what went wrong.</param>
    /// <param name="then">Called when the stages are there.</param>
    public void Fetch(bool showPopup = true, Action? then = null)
    {
        if (IsLoading)
        {
            next = (showPopup || next is { ShowPopup: true }, next?.Then + then);
            return;
        }
        next = null;
        if (type == StageType.RecentPlayed && StageInteractions.Instance.recentPlayedStagesIds.Count == 0)
        {
            // Only this device knows what the player has played, so there is nothing to ask the server.
            Fill([]);
            Changed?.Invoke();
            then?.Invoke();
            return;
        }
        SetLoading(true);
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            question(),
            found =>
            {
                Fill(found);
                SetLoading(false);
                then?.Invoke();
            },
            showPopup,
            _ => SetLoading(false)
        );

        void SetLoading(bool isLoading)
        {
            IsLoading = isLoading;
            Changed?.Invoke();
            if (!isLoading && next is var (isAwaited, afterwards))
                Fetch(isAwaited, afterwards);
        }
    }

    void Fill(List<WorkshopStageData> found)
    {
        var came = Readable(found, type);
        var played = StageInteractions.Instance.recentPlayedStagesIds;
        stages = type switch
        {
            // New random stages are added to those that are left. The ones that the player has just played come last.
            StageType.Random =>
            [
                .. stages
                    .Concat(came)
                    .DistinctBy(static stage => stage.stageID)
                    .OrderByDescending(stage => played.IndexOf(stage.stageID) is var ago and >= 0 ? ago : int.MaxValue),
            ],
            StageType.RecentPlayed =>
            [
                .. played.Select(number => came.Find(stage => stage.stageID == number)).OfType<WorkshopStageData>(),
            ],
            _ => came,
        };
        IsLoaded = true;
    }

    internal static List<WorkshopStageData> Readable(List<WorkshopStageData> found, StageType type)
    {
        var readable = found.FindAll(static stage => !StagePlay.IsAvailable(stage) || stage.Map is not null);
        readable.ForEach(stage => stage.stageType = type);
        StageInteractions.Instance.Mark(readable);
        return readable;
    }

    /// <summary>
    /// Loads the list again, because the server has a new stage. A list that was never loaded gets it anyway.
    /// </summary>
    internal void Renew()
    {
        if (IsLoaded)
            Fetch(showPopup: false);
    }

    /// <summary>Removes a random stage that the player has taken, so that it doesn't come again.</summary>
    internal void Take(WorkshopStageData stage) => stages.Remove(stage);

    /// <summary>Returns the next stage behind this one that the player can play; null if there is none.</summary>
    public WorkshopStageData? After(WorkshopStageData stage) =>
        stages.Skip(stages.IndexOf(stage) + 1).FirstOrDefault(StagePlay.IsOpen);
}
