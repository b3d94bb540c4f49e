using Velmora.Online;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>All lists of stages that players have built.</summary>
public sealed class StageLists : Manager<StageLists>
{
    /// <summary>
    /// The settings of the tab "discover". It begins with stages of medium difficulty: 1 stands for easy ones, 3 for
    /// hard ones.
    /// </summary>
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

    /// <summary>The best stages of each place, with the test room first.</summary>
    public IReadOnlyList<StageList> allTopStages { get; } =
    [
        .. WorkshopCatalogue.Written.Themes.Select(theme => new StageList(
            StageType.Top,
            () => new GetTopStages { worldId = theme.world }
        )),
    ];

    /// <summary>The stages of the player whose card was opened last.</summary>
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
