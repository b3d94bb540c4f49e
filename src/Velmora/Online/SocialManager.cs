using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Signs the player in, by his pass or by the friends network, and knows his friends. Who was signed in is so again at the
/// next start, without a question.
/// </summary>
public sealed class SocialManager : Manager<SocialManager>
{
    public enum LoginMethod
    {
        Guest,
        DefaultSocialPlatform,
        Facebook,
    }

    static SaveManager Save => SaveManager.Instance;

    public LoginMethod lastLoginMethod => (LoginMethod)Save.LastLoginMethod;

    /// <summary>The pass that keeps his game, as long as he is signed in.</summary>
    public Pass? Pass { get; private set; }

    /// <summary>Somebody has signed in or out.</summary>
    public event Action? StatusChanged;

    public void SetLastLoginMethod(LoginMethod method) => Save.LastLoginMethod = (int)method;

    // ---- Game services

    /// <summary>At the start, if he was so the last time and his pass still lies there.</summary>
    /// <returns>The server is being asked.</returns>
    public bool SignInAgain()
    {
        if (!Save.GameServicesSignedIn)
            return false;
        if (PassFile.Read(Game.Outside, out var isBroken) is not { } known)
        {
            if (isBroken)
                LateNews.Instance.Tell("PassNotKept");
            return false;
        }
        // One start without a server signs nobody out for good.
        Connect(known, static () => { });
        return true;
    }

    /// <summary>His game is kept under this pass from now on, or the one that is kept there becomes his.</summary>
    /// <returns>False if the pass can't be kept here. He knows why.</returns>
    public bool ConnectSocial(Pass pass)
    {
        if (!PassFile.TryKeep(Game.Outside, pass, out var undo))
        {
            ScreenPopup.Instance.ShowPopupOk("Message", "PassNotKept");
            return false;
        }
        Connect(pass, undo);
        return true;
    }

    void Connect(Pass pass, Action undo) =>
        AccountSync.Instance.SyncAccountOnServer(
            new SyncAccountOnServer
            {
                socialName = SyncAccountOnServer.GameServices,
                socialId = pass.DigestFor(ServerManager.Instance.Address),
            },
            outcome =>
            {
                if (outcome == AccountSync.Outcome.Connected)
                {
                    Pass = pass;
                    Save.GameServicesSignedIn = true;
                    SetLastLoginMethod(LoginMethod.DefaultSocialPlatform);
                    StatusChanged?.Invoke();
                    return;
                }
                undo();
                if (outcome == AccountSync.Outcome.Declined)
                    DisconnectSocial(dontShowMessage: true);
            }
        );

    /// <summary>It lasts: the next start asks for nobody's save. <see cref="Farewell"/> takes his game along, too.</summary>
    public void DisconnectSocial(bool dontShowMessage = false)
    {
        Pass = null;
        Save.GameServicesSignedIn = false;
        if (lastLoginMethod == LoginMethod.DefaultSocialPlatform)
            SetLastLoginMethod(Save.FacebookSignedIn ? LoginMethod.Facebook : LoginMethod.Guest);
        StatusChanged?.Invoke();
        if (!dontShowMessage)
            ScreenPopup.Instance.ShowPopupOk("Message", "SocialDisconnected");
    }

    // ---- Friends, and others whose cards he has looked at

    readonly List<UserInfo> loadedUsers = [];

    /// <summary>Each once.</summary>
    public IReadOnlyList<UserInfo> friends { get; private set; } = [];

    /// <summary>They have been asked for, and came.</summary>
    public bool loadedFriends { get; private set; }

    public bool IsLoadingFriends { get; private set; }

    /// <summary>When they were asked for, nobody answered.</summary>
    public bool MissedFriends { get; private set; }

    public event Action? FriendsChanged;

    /// <summary>Whether they are here yet or not.</summary>
    public bool HasFriends => Save.friendsIds.Count > 0 || FacebookManager.Instance.FriendsIds != "";

    /// <summary>Of those whom he has added, and of those whom he knows from the network.</summary>
    public IEnumerable<int> FriendNumbers =>
        Save.friendsIds.Select(Base36.Decode).Union(friends.Select(static friend => friend.playerId));

    public bool IsFriend(UserInfo user) => Save.friendsIds.Contains(user.playerIdBase36);

    public void AddFriend(UserInfo user)
    {
        if (!IsFriend(user))
            Save.AddFriend(user.playerIdBase36);
        if (!friends.Any(friend => friend.playerId == user.playerId))
            friends = [.. friends, user];
        FriendsChanged?.Invoke();
    }

    public void RemoveFriend(UserInfo user)
    {
        Save.RemoveFriend(user.playerIdBase36);
        friends = [.. friends.Where(friend => friend.playerId != user.playerId)];
        FriendsChanged?.Invoke();
    }

    /// <summary>Asks for all of them, as they are now.</summary>
    /// <param name="refreshing">He waits for it, and hears what went wrong.</param>
    public void LoadFriends(bool refreshing = false)
    {
        var networkIds = FacebookManager.Instance.FriendsIds;
        if (IsLoadingFriends || !HasFriends)
            return;
        IsLoadingFriends = true;
        FriendsChanged?.Invoke();
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetUsersInfoById
            {
                userIds = Save.friendsIds.Count == 0 ? "" : Save.FriendsIds,
                networkIds = networkIds,
            },
            found =>
            {
                MissedFriends = false;
                if (found.Count > 0 && IsUpToDate())
                    ProcessLoadedFriends(found.ConvertAll(user => user.ToUserInfo()));
                End();
            },
            onFailure: sent =>
            {
                MissedFriends = true;
                End();
                if (refreshing)
                    ServerManager.Instance.TellFailure(sent);
            }
        );

        void End()
        {
            IsLoadingFriends = false;
            FriendsChanged?.Invoke();
            if (!IsUpToDate())
                LoadFriends();
        }

        // He may have signed in to the network meanwhile, or out of it.
        bool IsUpToDate() => networkIds == FacebookManager.Instance.FriendsIds;
    }

    public void ProcessLoadedFriends(List<UserInfo> users)
    {
        friends = [.. users.DistinctBy(user => user.playerId)];
        loadedFriends = true;
    }

    /// <summary>He has left the friends network: whom he knows only from there goes.</summary>
    public void ClearFacebookFriends()
    {
        friends = [.. friends.Where(IsFriend)];
        FriendsChanged?.Invoke();
    }

    /// <summary>As he was when his card was first fetched.</summary>
    public UserInfo? TryGetLoadedUserById(int playerId) => loadedUsers.Find(user => user.playerId == playerId);

    /// <summary>A friend, or somebody whose card he has looked at.</summary>
    public UserInfo? Known(int playerId) =>
        friends.FirstOrDefault(friend => friend.playerId == playerId) ?? TryGetLoadedUserById(playerId);

    /// <summary>Shows somebody's card, by his number.</summary>
    /// <param name="isNew">As he is now, even if he has been looked at before.</param>
    public void ShowProfile(int playerId, bool isNew = false)
    {
        if (playerId > 0 && playerId == AccountManager.Instance.UserId)
            ScreenUserProfile.Instance.Open(OwnProfile());
        else if (!isNew && TryGetLoadedUserById(playerId) is { } known)
            ScreenUserProfile.Instance.Open(known);
        else
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new GetUserInfoById { userId = playerId.ToString(CultureInfo.InvariantCulture) },
                found =>
                {
                    if (found.Count == 0)
                    {
                        ScreenPopup.Instance.ShowPopupOk("Message", "PlayerNotFound");
                        return;
                    }
                    var user = found[0].ToUserInfo();
                    if (TryGetLoadedUserById(playerId) is null)
                        loadedUsers.Add(user);
                    ScreenUserProfile.Instance.Open(user);
                },
                showPopup: true
            );
    }

    /// <summary>The player as others see him, but as he is now.</summary>
    public static UserInfo OwnProfile() =>
        new(
            AccountManager.Instance.UserId,
            "",
            "",
            "",
            Save.Username,
            Save.currentWorldId,
            Save.currentStageId,
            string.Join(',', Save.currentHardStageIds),
            "",
            Save.CurrentAvatar,
            Save.EquipmentsEquipped,
            $"{Save.PlayerLevel},{Save.PlayerXp}",
            Save.TimeAttackLeague
        );
}
