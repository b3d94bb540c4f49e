using System.Text.Json;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>The player's account on the friends network, and his friends there.</summary>
public sealed class FacebookManager : Manager<FacebookManager>
{
    public const int PictureSize = 18;
    const float RetrySeconds = 2;

    static readonly string[] permissions = ["public_profile", "user_friends"];

    Routine? login;

    /// <summary>The friends in the network's last answer.</summary>
    public readonly List<FBFriend> friends = [];

    /// <summary>The player's own id on the network; "" while he is signed out.</summary>
    public string facebookId { get; private set; } = "";
    public string nameFacebook { get; private set; } = "";
    public Picture? textureProfilePicture { get; private set; }

    /// <summary>Whether the game's server knows the player by his network account.</summary>
    public bool IsLoggedIn { get; private set; }

    /// <summary>Whether the network is being asked who the player is. The start waits for the answer.</summary>
    public bool IsAskingWho { get; private set; }

    /// <summary>Raised when a name or a picture has come, or when the player has signed in or out.</summary>
    public event Action? Changed;

    static SocialNetwork Network => SocialNetwork.Instance;
    static SaveManager Save => SaveManager.Instance;

    public bool IsOffered => Network.IsOffered;

    public string FriendsIds => string.Join(',', friends.Select(friend => friend.id));

    /// <summary>Signs in again at the start, if the player was signed in the last time.</summary>
    /// <returns>Whether the network is being asked.</returns>
    public bool SignInAgain()
    {
        if (!Save.FacebookSignedIn)
            return false;
        Network.Restore();
        if (Network.IsLoggedIn)
            GetPlayerInfo();
        return Network.IsLoggedIn;
    }

    /// <summary>
    /// Tries the sign-in again when the player looks at his friends: the network may have been unreachable at the
    /// start.
    /// </summary>
    public void ComeBack()
    {
        if (!IsLoggedIn && !IsAskingWho)
            SignInAgain();
    }

    public void Login()
    {
        login?.Stop();
        login = StartRoutine(LogIn());
    }

    IEnumerator<Wait> LogIn()
    {
        ScreenPopup.Instance.ShowPopupOk("FriendsNetwork", "SayYesInBrowser");
        yield return Wait.Until(Network.LogIn(permissions));
        // The player may have gone on playing while his browser was open, so the answer waits until he rests.
        yield return Rests.Instance.Harmless;
        if (Network.IsLoggedIn)
            GetPlayerInfo();
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "LoginCanceled");
    }

    /// <summary>Signs the player out. Friends whom he knows only from the network leave his list.</summary>
    public void Logout()
    {
        login?.Stop();
        Network.LogOut();
        facebookId = "";
        nameFacebook = "";
        textureProfilePicture = null;
        IsLoggedIn = false;
        friends.Clear();
        Save.FacebookSignedIn = false;
        Save.LastFacebookID = "";
        SocialManager.Instance.SetLastLoginMethod(
            Save.GameServicesSignedIn
                ? SocialManager.LoginMethod.DefaultSocialPlatform
                : SocialManager.LoginMethod.Guest
        );
        SocialManager.Instance.ClearFacebookFriends();
        Changed?.Invoke();
    }

    // ---- What the network tells

    void GetPlayerInfo()
    {
        IsAskingWho = true;
        Network.Ask(NetworkQueries.OwnProfile, Take, () => IsAskingWho = false);

        void Take(JsonElement reply)
        {
            IsAskingWho = false;
            facebookId = NetworkQueries.Text(reply, "id");
            nameFacebook = NetworkQueries.Text(reply, "first_name");
            Network.LoadImgFromURL(
                PictureOf(reply),
                PictureSize,
                picture =>
                {
                    textureProfilePicture = picture;
                    Changed?.Invoke();
                }
            );
            if (facebookId != "")
                OnCompleteLogin();
        }
    }

    void OnCompleteLogin() =>
        AccountSync.Instance.SyncAccountOnServer(
            new SyncAccountOnServer
            {
                socialName = SyncAccountOnServer.Network,
                socialId = facebookId,
                networkToken = Network.Token,
            },
            outcome =>
            {
                if (outcome == AccountSync.Outcome.Connected)
                {
                    Save.FacebookSignedIn = true;
                    Save.LastFacebookID = facebookId;
                    IsLoggedIn = true;
                    SocialManager.Instance.SetLastLoginMethod(SocialManager.LoginMethod.Facebook);
                    GetFriends();
                    Changed?.Invoke();
                }
                else if (outcome == AccountSync.Outcome.Declined || !Save.FacebookSignedIn)
                    Logout();
            }
        );

    public void GetFriends() => Network.Ask(NetworkQueries.Friends, CacheFriends);

    void CacheFriends(JsonElement reply)
    {
        if (NetworkQueries.Property(reply, "data") is not { ValueKind: JsonValueKind.Array } entries)
            return;
        friends.Clear();
        foreach (var entry in entries.EnumerateArray())
            friends.Add(
                new FBFriend(
                    NetworkQueries.Text(entry, "id"),
                    NetworkQueries.Text(entry, "first_name"),
                    NetworkQueries.Text(entry, "last_name"),
                    PictureOf(entry)
                )
            );
        foreach (var friend in friends)
            FetchPicture(friend);
        if (friends.Count > 0)
            FriendsLoader.Instance.LoadFriends();
    }

    static string PictureOf(JsonElement entry) =>
        NetworkQueries.Text(NetworkQueries.Property(NetworkQueries.Property(entry, "picture"), "data"), "url");

    /// <summary>Loads a friend's picture again if it is still missing after a moment.</summary>
    public void TryFetchPicture(FBFriend friend)
    {
        StartRoutine(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.RealSeconds(RetrySeconds);
            if (friend.textureProfilePicture is null)
                FetchPicture(friend);
        }
    }

    void FetchPicture(FBFriend friend) =>
        Network.LoadImgFromURL(
            friend.pictureUrl,
            PictureSize,
            picture =>
            {
                friend.textureProfilePicture = picture;
                Changed?.Invoke();
            }
        );
}
