using System.Text.Json;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>What the player is on the friends network, and whom he knows there.</summary>
public sealed class FacebookManager : Manager<FacebookManager>
{
    public const int PictureSize = 18;
    const float PatienceSeconds = 2;

    static readonly string[] permissions = ["public_profile", "user_friends"];

    Routine? login;

    /// <summary>Of the last answer.</summary>
    public readonly List<FBFriend> friends = [];

    /// <summary>The player himself; "" while he is signed out.</summary>
    public string facebookId { get; private set; } = "";
    public string nameFacebook { get; private set; } = "";
    public Picture? textureProfilePicture { get; private set; }

    /// <summary>The game's server knows him by it.</summary>
    public bool IsLoggedIn { get; private set; }

    /// <summary>A start waits for it.</summary>
    public bool IsAskingWho { get; private set; }

    /// <summary>A name or a picture has come, or somebody has signed in or out.</summary>
    public event Action? Changed;

    static SocialNetwork Network => SocialNetwork.Instance;
    static SaveManager Save => SaveManager.Instance;

    public bool IsOffered => Network.IsOffered;

    public string FriendsIds => string.Join(',', friends.Select(friend => friend.id));

    /// <summary>At the start, if he was signed in the last time.</summary>
    /// <returns>Somebody is being asked.</returns>
    public bool SignInAgain()
    {
        if (!Save.FacebookSignedIn)
            return false;
        Network.Restore();
        if (Network.IsLoggedIn)
            GetPlayerInfo();
        return Network.IsLoggedIn;
    }

    /// <summary>Somebody looks for his friends. The network may have been away when the game began.</summary>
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
        // Nobody waits for his browser before he plays on.
        yield return Rests.Instance.Harmless;
        if (Network.IsLoggedIn)
            GetPlayerInfo();
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "LoginCanceled");
    }

    /// <summary>Friends who are only friends there go, too.</summary>
    public void Logout()
    {
        login?.Stop();
        Network.LogOut();
        (facebookId, nameFacebook, textureProfilePicture, IsLoggedIn) = ("", "", null, false);
        friends.Clear();
        (Save.FacebookSignedIn, Save.LastFacebookID) = (false, "");
        SocialManager.Instance.SetLastLoginMethod(
            Save.GameServicesSignedIn
                ? SocialManager.LoginMethod.DefaultSocialPlatform
                : SocialManager.LoginMethod.Guest
        );
        SocialManager.Instance.ClearFacebookFriends();
        Changed?.Invoke();
    }

    // ---- What it tells

    void GetPlayerInfo()
    {
        IsAskingWho = true;
        Network.Ask(NetworkQueries.OwnProfile, Take, () => IsAskingWho = false);

        void Take(JsonElement reply)
        {
            IsAskingWho = false;
            (facebookId, nameFacebook) = (NetworkQueries.Text(reply, "id"), NetworkQueries.Text(reply, "first_name"));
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
                    (Save.FacebookSignedIn, Save.LastFacebookID, IsLoggedIn) = (true, facebookId, true);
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
        if (NetworkQueries.Of(reply, "data") is not { ValueKind: JsonValueKind.Array } entries)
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
            SocialManager.Instance.LoadFriends();
    }

    static string PictureOf(JsonElement entry) =>
        NetworkQueries.Text(NetworkQueries.Of(NetworkQueries.Of(entry, "picture"), "data"), "url");

    /// <summary>Whoever looks at him sees it as soon as it is there.</summary>
    public void TryFetchPicture(FBFriend friend)
    {
        StartRoutine(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.RealSeconds(PatienceSeconds);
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
