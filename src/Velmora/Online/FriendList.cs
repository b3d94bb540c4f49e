using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Online;

/// <summary>The player's friends, with the way to their cards.</summary>
public sealed class FriendList() : FriendList<ContainerSocialFriend>(static (row, friend) => row.Set(friend));

/// <summary>The player's friends, wherever he looks for them.</summary>
public class FriendList<TRow> : Widget
    where TRow : Widget, new()
{
    const float RowHeight = 50;
    const float LeastHeight = 130;
    const float HighestBeside = 5 * RowHeight + 10;

    readonly RowList<TRow> rows;
    readonly Label contentNoFriends = new Label(style: Lettering.Note).Fill((24, 8)).Named("NoFriends");
    readonly Widget buttonFacebookConnect = new ListRow("icons/people", "FriendsNetwork", () => Network.Login());
    readonly Button buttonRefresh;
    readonly Widget canvasLoadingFriends;
    readonly ListAge age = new(secondsToRefresh: 8);
    bool wasLoading;

    /// <param name="show">Fills a row with one of them.</param>
    public FriendList(Action<TRow, UserInfo> show)
    {
        rows = new(RowHeight, static () => new TRow(), (row, place) => show(row, Social.friends[place]), gap: 4);
        var list = new LongList(rows);
        rows.Fill(5);
        Add(list.Fill());
        // With few friends there is still room for the note.
        Add(new Widget().High(LeastHeight));
        Add(contentNoFriends);
        buttonRefresh = new ListRow("icons/sign-restart", "Refresh", ButtonRefresh, value: new Widget());
        Add(
            canvasLoadingFriends = new Widget { new LoadingWheel() }
                .Fill()
                .Hidden()
        );
        Social.FriendsChanged += SetFriends;
        Network.Changed += SetFriends;
    }

    static SocialManager Social => SocialManager.Instance;
    static FacebookManager Network => FacebookManager.Instance;

    /// <summary>Beside other keys it is hardly higher than they are.</summary>
    protected override Vector2 AskContents(float widest)
    {
        var wanted = base.AskContents(widest);
        return Game.Canvas.Size.X < ScreenManager.TwoColumnsWidth
            ? wanted
            : wanted with
            {
                Y = Math.Min(wanted.Y, HighestBeside),
            };
    }

    /// <summary>What else there is to do about friends.</summary>
    /// <param name="hasProfile">The way to his own card, too.</param>
    public Grid Keys(bool hasProfile = true) =>
        new(columns: 2, gap: 6, leastWidth: 120, fillsLastRow: true)
        {
            hasProfile ? new ListRow("icons/card", "MyProfile", ButtonMyProfile) : null,
            buttonFacebookConnect,
            buttonRefresh.Named("Refresh"),
        };

    /// <summary>Somebody looks at it.</summary>
    public void Load()
    {
        SetFriends();
        Network.ComeBack();
        if (!Social.loadedFriends)
            Social.LoadFriends();
    }

    void SetFriends()
    {
        buttonFacebookConnect.IsActiveItself = Network is { IsOffered: true, IsLoggedIn: false };
        var isInNetwork = SaveManager.Instance.FacebookSignedIn;
        buttonRefresh.IsActiveItself = Social.HasFriends || isInNetwork;
        rows.Count = Social.friends.Count;
        var isLoading = Social.IsLoadingFriends;
        if (wasLoading && !isLoading)
            age.Begin();
        wasLoading = isLoading;
        canvasLoadingFriends.IsActiveItself = isLoading;
        contentNoFriends.IsActiveItself = !isLoading && rows.Count == 0;
        // It may have been away when the game began.
        var misses = isInNetwork && Network is { IsLoggedIn: false, IsAskingWho: false };
        contentNoFriends.Say(
            misses || Social is { HasFriends: true, MissedFriends: true } ? "NoInternetConnection" : "FriendsNote"
        );
    }

    static void ButtonMyProfile() => ScreenUserProfile.Instance.Open(SocialManager.OwnProfile());

    void ButtonRefresh()
    {
        if (Social.IsLoadingFriends || !age.MayRefresh())
            return;
        Network.ComeBack();
        Social.LoadFriends(refreshing: true);
    }
}
