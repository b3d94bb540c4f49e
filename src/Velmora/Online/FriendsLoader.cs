namespace Velmora.Online;

/// <summary>Asks the server for the player's friends, so that his list shows them as they are now.</summary>
public sealed class FriendsLoader : Manager<FriendsLoader>
{
    /// <summary>
    /// Whether the server has found any friends since the start. Until then, each list asks when it opens.
    /// </summary>
    public bool loadedFriends { get; private set; }

    public bool IsLoading { get; private set; }

    /// <summary>Whether nobody answered when friends were last asked for.</summary>
    public bool MissedFriends { get; private set; }

    /// <summary>Raised when loading begins or ends.</summary>
    public event Action? Changed;

    static SocialManager Social => SocialManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// The friends for whom the server is asked, as it knows them: those whom the player has added by their numbers,
    /// and those whom he knows from the network by their ids there.
    /// </summary>
    static (string Added, string OfNetwork) WantedFriends =>
        (Save.friendsIds.Count == 0 ? "" : Save.FriendsIds, FacebookManager.Instance.FriendsIds);

    /// <param name="refreshing">Whether the player waits for the list and is told what went wrong.</param>
    public void LoadFriends(bool refreshing = false)
    {
        if (IsLoading || !Social.HasFriends)
            return;
        var asked = WantedFriends;
        IsLoading = true;
        Changed?.Invoke();
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetUsersInfoById { userIds = asked.Added, networkIds = asked.OfNetwork },
            found =>
            {
                var isUpToDate = asked == WantedFriends;
                End(hasMissed: false);
                if (isUpToDate)
                    Take(found);
            },
            onFailure: sent =>
            {
                End(hasMissed: true);
                if (refreshing)
                    ServerManager.Instance.TellFailure(sent);
            }
        );

        void End(bool hasMissed)
        {
            IsLoading = false;
            MissedFriends = hasMissed;
            Changed?.Invoke();
            // The player may have added or removed a friend meanwhile, or signed in to the network or out of it.
            if (asked != WantedFriends)
                LoadFriends();
        }
    }

    void Take(List<PublicRecord> found)
    {
        loadedFriends |= found.Count > 0;
        Social.ProcessLoadedFriends(found.ConvertAll(user => user.ToUserInfo()));
    }
}
