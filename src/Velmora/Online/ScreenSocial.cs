using System.Text.RegularExpressions;

namespace Velmora.Online;

/// <summary>The player's friends, and a way to everybody whose number he knows.</summary>
public sealed partial class ScreenSocial : Screen<ScreenSocial>
{
    const int secondsToRefresh = 8;
    const float RowHeight = 50;
    const int LongestNumber = 6;
    const float LeastHeight = 130;

    /// <summary>Half a turn in 0.4 s.</summary>
    const float WheelSpeed = -450;

    readonly TextEntry inputUserId = new TextEntry()
    {
        MaxCharacters = LongestNumber,
        Letters = Base36.CharList,
    }.Accepting(NumberSigns());
    readonly RowList<ContainerSocialFriend> rows;
    readonly Label ownNumber = new(style: Lettering.Bold);
    readonly Image wheel = new("icons/sign-restart") { LocalScale = new Vector2(2) };
    Widget contentNoFriends = null!;
    Widget canvasLoadingFriends = null!;
    double timeRefreshed = double.NegativeInfinity;
    bool wasLoading;

    public ScreenSocial() =>
        rows = new(
            RowHeight,
            static () => new ContainerSocialFriend(),
            static (row, place) => row.Set(Social.friends[place]),
            gap: 4
        );

    protected override bool HidesHud => true;

    static SocialManager Social => SocialManager.Instance;

    protected override Widget Build()
    {
        var list = new LongList(rows);
        rows.Fill(5);
        inputUserId.Submitted += ButtonConfirmSearchUser;
        Social.FriendsChanged += SetFriends;
        wheel.Add(new RotateZ { speed = WheelSpeed });
        return new Panel("Social", Tone.Sky, close: ButtonClose, widest: 470)
        {
            new Halves(gap: 6, gapBetween: 12, beginsRight: true)
            {
                new Column(gap: 6)
                {
                    new Label("FindSomebody", Lettering.Heading.FromStart()),
                    new Row(gap: 6)
                    {
                        inputUserId.High(44).Growing(),
                        new Button(null, ButtonConfirmSearchUser, Tone.Sky, "friends/search").Wide(50).Named("Search"),
                    },
                    new Grid(columns: 2, gap: 6, leastWidth: 120)
                    {
                        new ListRow("icons/card", "MyProfile", ButtonMyProfile),
                        new ListRow("icons/sign-restart", "Refresh", ButtonRefresh, value: new Widget()).Named(
                            "Refresh"
                        ),
                    },
                    new Well(padding: (10, 6))
                    {
                        new Label("YourNumber", Lettering.Heading.FromStart()).Growing(),
                        ownNumber,
                    }.Read(),
                },
                new Widget("Friends")
                {
                    list.Fill(),
                    // With few friends there is still room for the note.
                    new Widget().High(LeastHeight),
                    new Label("FriendsNote", Lettering.Note).Fill((24, 8)).Named("NoFriends").In(out contentNoFriends),
                    new Widget { wheel }
                        .Fill()
                        .Hidden()
                        .In(out canvasLoadingFriends),
                }.Growing(),
            }.Growing(),
        };
    }

    public override void Show(float delay)
    {
        ownNumber.Text = AccountManager.Instance.AlreadySignup ? AccountManager.Instance.UserIdBase36 : "–";
        SetFriends();
        base.Show(delay);
        if (!Social.loadedFriends)
            Social.LoadFriends();
    }

    public override void Back() => ButtonClose();

    void SetFriends()
    {
        rows.Count = Social.friends.Count;
        var isLoading = Social.IsLoadingFriends;
        if (wasLoading && !isLoading)
            timeRefreshed = Game.Time.Real.Now;
        wasLoading = isLoading;
        canvasLoadingFriends.IsActiveItself = isLoading;
        contentNoFriends.IsActiveItself = !isLoading && rows.Count == 0;
    }

    // ---- Its keys

    void ButtonMyProfile() => ScreenUserProfile.Instance.Open(SocialManager.OwnProfile());

    void ButtonConfirmSearchUser()
    {
        if (inputUserId.Text != "" && !Screens.Animating)
            Social.ShowProfile(Base36.Decode(inputUserId.Text), isNew: true);
    }

    void ButtonRefresh()
    {
        if (Social.IsLoadingFriends)
            return;
        if (Game.Time.Real.Now < timeRefreshed + secondsToRefresh)
            ScreenPopup.Instance.ShowPopupOk("Message", "RefreshLevelWait");
        else
            Social.LoadFriends(refreshing: true);
    }

    [GeneratedRegex("^[0-9A-Za-z]$")]
    private static partial Regex NumberSigns();
}
