using Velmora.UI;

namespace Velmora.Online;

/// <summary>A list of the player's friends for any screen, which brings its own kind of row.</summary>
public sealed class FriendList<TRow> : Widget
    where TRow : Widget, IShowsFriend, new()
{
    const float RowHeight = 50;
    const float LeastHeight = 130;

    /// <summary>Distance between the rows and the list's edges.</summary>
    const float RimWidth = 5;

    /// <summary>The greatest height beside other buttons, with room for five friends.</summary>
    const float HighestBeside = 5 * RowHeight + 2 * RimWidth;

    readonly RowList<TRow> rows;
    readonly EmptyList contentNoFriends = new(new PaleCards(new(200, RowHeight), AvatarIcon.Of));
    readonly Widget buttonFacebookConnect = new ListRow("icons/people", "FriendsNetwork", () => Network.Login());
    readonly Button buttonRefresh;
    readonly Widget canvasLoadingFriends;
    readonly ListAge age;

    /// <summary>Whether friends were being loaded when the list was last filled.</summary>
    bool wasLoading;

    /// <param name="secondsToRefresh">The least time between two loadings of the list.</param>
    public FriendList(int secondsToRefresh = 8)
    {
        age = new(secondsToRefresh);
        rows = new(RowHeight, static () => new TRow(), static (row, place) => row.Set(Social.friends[place]), gap: 4);
        var list = new LongList(rows);
        rows.Fill(RimWidth);
        Add(list.Fill());
        // With few friends there is still room for the note.
        Add(new Widget().High(LeastHeight));
        Add(contentNoFriends);
        contentNoFriends.Words.Named("NoFriends");
        buttonRefresh = new ListRow("icons/sign-restart", "Refresh", ButtonRefresh, value: new Widget());
        Add(
            canvasLoadingFriends = new Widget { new LoadingWheel() }
                .Fill()
                .Hidden()
        );
        Social.FriendsChanged += SetFriends;
        Loader.Changed += SetFriends;
        Network.Changed += SetFriends;
    }

    static SocialManager Social => SocialManager.Instance;
    static FriendsLoader Loader => FriendsLoader.Instance;
    static FacebookManager Network => FacebookManager.Instance;

    /// <summary>In a wide window the list stands beside other buttons, so its height is limited.</summary>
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

    /// <summary>
    /// Makes the buttons for all else about friends: the player's own card, the network, and refreshing.
    /// </summary>
    /// <param name="hasProfile">Whether a button to the player's own card is among them.</param>
    public Grid Keys(bool hasProfile = true) =>
        new(columns: 2, gap: 6, leastWidth: 120, fillsLastRow: true)
        {
            hasProfile ? new ListRow("icons/card", "MyProfile", ButtonMyProfile) : null,
            buttonFacebookConnect,
            buttonRefresh.Named("Refresh"),
        };

    /// <summary>Fills the list when the player opens it, and asks for friends who haven't been loaded yet.</summary>
    public void Load()
    {
        SetFriends();
        Network.ComeBack();
        if (!Loader.loadedFriends)
            Loader.LoadFriends();
    }

    void SetFriends()
    {
        buttonFacebookConnect.IsActiveItself = Network is { IsOffered: true, IsLoggedIn: false };
        var isInNetwork = SaveManager.Instance.FacebookSignedIn;
        buttonRefresh.IsActiveItself = Social.HasFriends || isInNetwork;
        rows.Count = Social.friends.Count;
        var isLoading = Loader.IsLoading;
        // If nobody has answered, the player may try again at once.
        if (wasLoading && !isLoading && !Loader.MissedFriends)
        {
            age.Begin();
            rows.NormalizedPosition = 1;
        }
        wasLoading = isLoading;
        canvasLoadingFriends.IsActiveItself = isLoading;
        contentNoFriends.IsActiveItself = !isLoading && rows.Count == 0;
        // The network may have been unreachable when the game began.
        var misses = isInNetwork && Network is { IsLoggedIn: false, IsAskingWho: false };
        contentNoFriends.Say(
            "hedgehog_portrait",
            misses || Social.HasFriends && Loader.MissedFriends ? "NoInternetConnection" : "FriendsNote"
        );
    }

    static void ButtonMyProfile() => PlayerCards.Instance.ShowProfile(PlayerCards.OwnProfile());

    void ButtonRefresh()
    {
        if (Loader.IsLoading || !age.MayRefresh())
            return;
        Network.ComeBack();
        Loader.LoadFriends(refreshing: true);
    }
}
