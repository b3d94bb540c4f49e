using Velmora.Online;

namespace Velmora.Races;

/// <summary>Asks the server for the rankings of the week's race, and notes what it tells.</summary>
static class RankingLoader
{
    static TimeAttackManager Race => TimeAttackManager.Instance;
    static FriendsLoader Friends => FriendsLoader.Instance;
    static int Me => AccountManager.Instance.UserId;

    /// <summary>Asks for the player's group, without a pop-up.</summary>
    public static void LoadLeague(Action loaded, Action failed) =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetTimeAttackScores
            {
                userId = Me,
                leagueId = Race.CurrentLeague,
                groupId = Race.currentGroup,
            },
            answer =>
            {
                Race.SetRankingLeague(answer.rows, answer.own.FirstOrDefault());
                loaded();
            },
            onFailure: _ => failed()
        );

    /// <summary>Asks for the fastest players of all. The player waits for them.</summary>
    public static void LoadWorld(Action loaded, Action failed) =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetTimeAttackScoresGlobal { userId = Me },
            answer =>
            {
                Race.SetRankingGlobal(answer.rows, answer.own.FirstOrDefault());
                loaded();
            },
            showPopup: true,
            _ => failed()
        );

    /// <summary>
    /// Asks for the times of the player's friends, after these have been loaded: only the server knows which players
    /// belong to the friends of the network.
    /// </summary>
    public static IEnumerator<Wait> LoadFriends(bool showPopup, Action loaded, Action failed)
    {
        if (!Friends.loadedFriends)
            Friends.LoadFriends();
        yield return Wait.Until(static () => !Friends.IsLoading);
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetTimeAttackScoresFriends
            {
                userId = Me,
                friendsIds = string.Join(',', SocialManager.Instance.FriendNumbers.Append(Me)),
            },
            answer =>
            {
                Race.SetRankingFriends(answer.rows, answer.own.FirstOrDefault());
                loaded();
            },
            showPopup,
            _ => failed()
        );
    }
}
