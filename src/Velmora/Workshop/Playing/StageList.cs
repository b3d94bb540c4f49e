using Velmora.Online;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>Stages that the server has named together. It is asked once; after that only who refreshes asks again.</summary>
public sealed class StageList(StageType type, Func<StagesRequest> question)
{
    List<WorkshopStageData> stages = [];

    /// <summary>What comes answers an old question.</summary>
    bool isOutdated;

    public StageType Type => type;

    /// <summary>Those that can be read.</summary>
    public IReadOnlyList<WorkshopStageData> Stages => stages;

    public bool IsLoaded { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>Others stand in it, or are about to.</summary>
    public event Action? Changed;

    /// <param name="showPopup">He waits for it, and hears what went wrong.</param>
    /// <param name="then">When they are there.</param>
    public void Fetch(bool showPopup = true, Action? then = null)
    {
        if (IsLoading)
        {
            isOutdated = true;
            return;
        }
        isOutdated = false;
        Wait(true);
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            question(),
            found =>
            {
                Fill(found);
                Wait(false);
                then?.Invoke();
            },
            showPopup,
            _ => Wait(false)
        );

        void Wait(bool isLoading)
        {
            IsLoading = isLoading;
            Changed?.Invoke();
            if (!isLoading && isOutdated)
                Fetch(showPopup: false);
        }
    }

    void Fill(List<WorkshopStageData> found)
    {
        var (came, played) = (Readable(found, type), StageInteractions.Instance.recentPlayedStagesIds);
        stages = type switch
        {
            // More come while some are left. Those that he has just played are the last.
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

    /// <summary>The server knows one more. Whoever hasn't looked yet gets it with all others.</summary>
    internal void Renew()
    {
        if (IsLoaded)
            Fetch(showPopup: false);
    }

    /// <summary>Chance doesn't bring it again.</summary>
    internal void Take(WorkshopStageData stage) => stages.Remove(stage);

    /// <summary>The first one behind it that he can play.</summary>
    public WorkshopStageData? After(WorkshopStageData stage) =>
        stages.Skip(stages.IndexOf(stage) + 1).FirstOrDefault(StagePlay.IsOpen);
}
