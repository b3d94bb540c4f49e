using Velmora.Online;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>All lists of what players have built.</summary>
public sealed class StageLists : Manager<StageLists>
{
    /// <summary>What he looks for in "discover".</summary>
    public GetFilteredStages Filter { get; } = new() { difficulty = 2 };

    public StageList filteredStages { get; }
    public StageList newestStages { get; } = new(StageType.Newest, static () => new GetNewestStages());
    public StageList myStages { get; } =
        new(StageType.My, static () => new GetUserStages { userId = AccountManager.Instance.UserId });

    public StageList recentPlayedStages { get; } =
        new(
            StageType.RecentPlayed,
            static () => new GetRecentPlayedStages { stagesIds = SaveManager.Instance.RecentPlayedStages }
        );

    public StageList randomStages { get; } =
        new(
            StageType.Random,
            static () =>
                new GetRandomStages
                {
                    userId = AccountManager.Instance.UserId,
                    contentLevel = $"{StagePlay.CurrentWorkshopContentLevel}",
                }
        );

    /// <summary>By the place where they were built: the test room first.</summary>
    public IReadOnlyList<StageList> allTopStages { get; } =
    [
        .. WorkshopCatalogue.Written.Themes.Select(theme => new StageList(
            StageType.Top,
            () => new GetTopStages { worldId = theme.world }
        )),
    ];

    /// <summary>Of whose card he looks at.</summary>
    public StageList? socialUserStages { get; private set; }
    public int currentUserId { get; private set; }

    public StageLists() =>
        filteredStages = new(
            StageType.Filtered,
            () =>
            {
                Filter.contentLevel = StagePlay.CurrentWorkshopContentLevel;
                return Filter;
            }
        );

    public StageList Of(int userId)
    {
        if (socialUserStages is null || currentUserId != userId)
            socialUserStages = new(StageType.SocialUser, () => new GetUserStages { userId = userId });
        currentUserId = userId;
        return socialUserStages;
    }
}
