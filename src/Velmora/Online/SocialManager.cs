using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Signs the player in by his pass, and remembers the other players whom he knows. A player who was signed in is signed
/// in again at the next start, without a question.
/// </summary>
public sealed class SocialManager : Manager<SocialManager>
{
    public enum LoginMethod
    {
        Guest,
        DefaultSocialPlatform,
        Facebook,
    }

    /// <summary>Other players whose cards were opened.</summary>
    readonly List<UserInfo> loadedUsers = [];

    static SaveManager Save => SaveManager.Instance;

    public LoginMethod lastLoginMethod => (LoginMethod)Save.LastLoginMethod;

    /// <summary>The pass that keeps the player's game; null while he is signed out.</summary>
    public Pass? Pass { get; private set; }

    /// <summary>Raised when the player has signed in or out.</summary>
    public event Action? StatusChanged;

    /// <summary>Notes by what the player has signed in, for the next start.</summary>
    public void SetLastLoginMethod(LoginMethod method) => Save.LastLoginMethod = (int)method;

    // ---- Signing in

    /// <summary>
    /// Signs in again at the start, if the player was signed in the last time and his pass is still stored here.
    /// </summary>
    /// <returns>Whether the server is being asked.</returns>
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
        // A failure leaves the pass in its file: one start without a server signs nobody out for good.
        Connect(known, static () => { });
        return true;
    }

    /// <summary>
    /// Signs the player in with a pass. His game is kept under it from now on, or the game that is kept there becomes
    /// his.
    /// </summary>
    /// <returns>False if the pass can't be stored here. The player has been told.</returns>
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

    /// <summary>
    /// Signs the player out for good: the next start doesn't sign him in again. His game stays here;
    /// <see cref="Farewell"/> removes it, too.
    /// </summary>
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

    // ---- Friends, and other players whose cards were opened

    /// <summary>The player's friends, each listed once. <see cref="FriendsLoader"/> fetches them.</summary>
    public IReadOnlyList<UserInfo> friends { get; private set; } = [];

    public event Action? FriendsChanged;

    /// <summary>Whether the player has friends, even if they aren't loaded yet.</summary>
    public bool HasFriends => Save.friendsIds.Count > 0 || FacebookManager.Instance.FriendsIds != "";

    /// <summary>
    /// The numbers of all friends: those whom the player has added, and those whom he knows from the network.
    /// </summary>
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

    /// <summary>Replaces the list by the friends whom the server has found.</summary>
    public void ProcessLoadedFriends(List<UserInfo> users)
    {
        friends = [.. users.DistinctBy(user => user.playerId)];
        FriendsChanged?.Invoke();
    }

    /// <summary>Removes friends whom the player knows only from the network, after he has left it.</summary>
    public void ClearFacebookFriends()
    {
        friends = [.. friends.Where(IsFriend)];
        FriendsChanged?.Invoke();
    }

    /// <summary>Remembers a player whose card was fetched. The first card stays until the next start.</summary>
    public void AddLoadedUser(UserInfo user)
    {
        if (TryGetLoadedUserById(user.playerId) is null)
            loadedUsers.Add(user);
    }

    /// <summary>Returns a player whose card was opened before, as he was when it was first fetched.</summary>
    public UserInfo? TryGetLoadedUserById(int playerId) => loadedUsers.Find(user => user.playerId == playerId);

    /// <summary>Returns a friend, or a player whose card was opened before.</summary>
    public UserInfo? Known(int playerId) =>
        friends.FirstOrDefault(friend => friend.playerId == playerId) ?? TryGetLoadedUserById(playerId);
}
