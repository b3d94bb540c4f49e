using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Opens a player's card wherever somebody is named: in a list, on a stage, in a ranking. The server is asked for
/// strangers.
/// </summary>
public sealed class PlayerCards : Manager<PlayerCards>
{
    static SaveManager Save => SaveManager.Instance;
    static SocialManager Social => SocialManager.Instance;

    /// <summary>Raised when a player's card is to be opened. <c>Profiles</c> listens.</summary>
    public event Action<UserInfo>? ProfileWanted;

    /// <summary>Shows a player's card.</summary>
    public void ShowProfile(UserInfo user) => ProfileWanted?.Invoke(user);

    /// <summary>Shows a player's card, by his number.</summary>
    /// <param name="isNew">Whether the server is asked again, even if the card was opened before.</param>
    public void ShowProfile(int playerId, bool isNew = false)
    {
        if (playerId > 0 && playerId == AccountManager.Instance.UserId)
            ShowProfile(OwnProfile());
        else if (!isNew && Social.TryGetLoadedUserById(playerId) is { } known)
            ShowProfile(known);
        else
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new GetUserInfoById { userId = playerId.ToString(CultureInfo.InvariantCulture) },
                ShowFound,
                showPopup: true
            );
    }

    void ShowFound(List<PublicRecord> found)
    {
        if (found.Count == 0)
        {
            ScreenPopup.Instance.ShowPopupOk("Message", "PlayerNotFound");
            return;
        }
        var user = found[0].ToUserInfo();
        Social.AddLoadedUser(user);
        ShowProfile(user);
    }

    public static bool IsOwn(UserInfo profile) => profile.playerId == AccountManager.Instance.UserId;

    /// <summary>Returns the player's own card, as others see it, but with his present state.</summary>
    public static UserInfo OwnProfile() =>
        new(
            AccountManager.Instance.UserId,
            googleId: "",
            gameCenterId: "",
            facebookId: "",
            Save.Username,
            Save.currentWorldId,
            Save.currentStageId,
            string.Join(',', Save.currentHardStageIds),
            stringHouse: "",
            Save.CurrentAvatar,
            Save.EquipmentsEquipped,
            $"{Save.PlayerLevel},{Save.PlayerXp}",
            Save.TimeAttackLeague
        );
}
