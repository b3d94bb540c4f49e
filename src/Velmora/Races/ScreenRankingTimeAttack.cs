using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// The ranking, with three lists: the player's group with its prizes, the world, and his friends. It stands beside
/// another panel, which gets Enter and Escape; keys reach both.
/// </summary>
public sealed class ScreenRankingTimeAttack : Screen<ScreenRankingTimeAttack>
{
    const float SlideDelay = 0.2f;
    const float SlideSeconds = 0.3f;
    const float SlideOutSeconds = 0.2f;

    /// <summary>From this height on, a tall window has room for more than the least beside the ranking.</summary>
    const float TallWindow = 580;

    enum Tab
    {
        League,
        World,
        Friends,
    }

    /// <summary>The lists, by <see cref="Tab"/>.</summary>
    readonly List<RankingList> rankings = [];
    readonly Widget buttonFacebookConnect = new ListRow("icons/people", "FriendsNetwork", () => Network.Login());
    Panel panel = null!;
    Widget head = null!;
    Image imageLeague = null!;
    Label textLeagueName = null!;
    Widget contentLeagueButtons = null!;
    Widget buttonRefresh = null!;
    LeagueTrouble contentNoInternetConnection = null!;
    Widget contentLoadingRanking = null!;
    Tabs tabs = null!;

    /// <summary>
    /// What the league's tab shows: the list, a spinner while that loads, or why it can't be loaded.
    /// </summary>
    Widget shownInLeague = null!;

    /// <summary>The last request for the friends' times, which may still be open.</summary>
    Routine? askingForFriends;

    RankingList LeagueList => rankings[(int)Tab.League];

    static TimeAttackManager Race => TimeAttackManager.Instance;
    static SocialManager Social => SocialManager.Instance;
    static FacebookManager Network => FacebookManager.Instance;

    /// <summary>The screen beside which the ranking stands: the race's entry, or the end of a run.</summary>
    static ScreenBaseModel? Beside =>
        Screens.IsScreenOpen<ScreenTimeAttack>() ? ScreenTimeAttack.Instance
        : Screens.IsScreenOpen<ScreenEnterTimeAttack>() ? ScreenEnterTimeAttack.Instance
        : null;

    /// <summary>
    /// Whether the window is large enough for the panel beside the ranking to show more than it must.
    /// </summary>
    internal static bool LeavesRoom =>
        Game.Current.Canvas.Size is { X: >= ScreenManager.TwoColumnsWidth } or { Y: >= TallWindow };

    public override Widget KeysReach => Screens.Place;
    public override Widget? FirstForKeys => Beside?.FirstForKeys ?? base.FirstForKeys;
    protected override bool ComesUnasked => true;

    /// <summary>
    /// Many players still press keys at the end of a run, so the ranking ignores them for longer there.
    /// </summary>
    protected override float UnaskedSeconds => Beside is ScreenTimeAttack ? 1 : base.UnaskedSeconds;

    protected override Widget Build()
    {
        Social.FriendsChanged += ReloadFriends;
        Network.Changed += ShowWayToNetwork;
        var lists = new Widget("Lists");
        foreach (var tab in Enum.GetValues<Tab>())
        {
            var buttons = new Column();
            if (tab == Tab.Friends)
                buttons.Add(buttonFacebookConnect);
            rankings.Add(new RankingList(ButtonUser, buttons));
            lists.Add(rankings[^1].View.Fill().Hidden());
        }
        shownInLeague = LeagueList.View;
        lists.Add(new Spinner().At(Anchor.Center).Hidden().In(out contentLoadingRanking));
        lists.Add(
            new LeagueTrouble(ButtonTryLoadScoresAgain).At(Anchor.Center).Hidden().In(out contentNoInternetConnection)
        );
        return new Side(
            isSecond: true,
            new Panel("Ranking", Tone.Sky, gap: 0, width: 304, widest: 380)
            {
                new Row(gap: 6)
                {
                    new Widget { new Image().In(out imageLeague) }.Sized(62, 56),
                    new Column(gap: 2)
                    {
                        new Label(style: Lettering.Bold.FromStart()).In(out textLeagueName),
                        new EndsIn(Race.TimeRemaining),
                    }.Growing(),
                }
                    .Read()
                    .In(out head),
                new Row(gap: 6)
                {
                    new Tabs(ShowTab, [new KeyWords("League"), new KeyWords("Worldwide"), new KeyWords("Friends")])
                    {
                        LetsPass = true,
                    }
                        .In(out tabs)
                        .Growing(),
                    new Row(gap: 4)
                    {
                        new Button(null, ButtonRewards, Tone.Plum, "icons/trophy").Named("Prizes").Sized(38, 36),
                        new Button(null, ButtonLeagues, Tone.Plum, "prizes/podium").Named("Leagues").Sized(38, 36),
                    }.In(out contentLeagueButtons),
                    new SignButton("restart", ButtonRefresh).Hidden().In(out buttonRefresh),
                },
                lists.High(420).Growing(),
            }.In(out panel)
        );
    }

    // ---- Opening and closing

    public override void Show(float delay)
    {
        imageLeague.Picture = Game.Pictures[Leagues.Picture(Race.CurrentLeague)];
        textLeagueName.Say($"LeagueName{Race.CurrentLeague}");
        // The race's entry shows league and time already.
        head.IsActiveItself = Beside is not ScreenEnterTimeAttack;
        base.Show(delay);
        imageBlackMask.IsActiveItself = false;
    }

    protected override void OnEnabled()
    {
        Game.Outside.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Game.Outside.Screen.Resized -= Fit;

    /// <summary>
    /// In a tall window the ranking stands below the other panel, where each row counts, so it has no title.
    /// </summary>
    void Fit() => panel.ShowTitle(Game.Canvas.Size.X >= ScreenManager.TwoColumnsWidth);

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        contentScreen.AnchoredPosition = new Vector2(0, -Game.Canvas.Size.Y);
        yield return Wait.RealSeconds(SlideDelay);
        contentScreen.MoveAnchoredTo(Vector2.Zero, SlideSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();
        contentScreen
            .MoveAnchoredTo(new Vector2(0, -Game.Canvas.Size.Y), SlideOutSeconds)
            .Ease(Ease.InBack)
            .InRealTime();
        yield return Wait.RealSeconds(SlideOutSeconds);
    }

    public override void Back()
    {
        if (Beside is { } beside)
            beside.Back();
        else
            ButtonClose();
    }

    public override void Confirm() => Beside?.Confirm();

    // ---- The lists

    /// <summary>Opens the ranking with the player's group.</summary>
    public void ShowLeague()
    {
        if (!IsShown)
            Screens.ShowUpon(this);
        tabs.Chosen = (int)Tab.League;
        ShowTab(tabs.Chosen);
        CreateLeagueRanking();
        if (Race.IsCutOff)
            ConnectionProblem();
    }

    /// <summary>Shows the group again, after the server has told it anew.</summary>
    internal void OnLeagueChanged()
    {
        if (IsShown)
            CreateLeagueRanking();
    }

    /// <summary>Makes the lists of the world and of friends load again, because they belong to another race.</summary>
    internal void ForgetLists()
    {
        rankings[(int)Tab.World].Age.Forget();
        rankings[(int)Tab.Friends].Age.Forget();
    }

    void ShowTab(int chosen)
    {
        for (var i = 0; i < rankings.Count; i++)
            rankings[i].View.IsActiveItself = i == chosen;
        ShowInLeague(shownInLeague);
        contentLeagueButtons.IsActiveItself = chosen == (int)Tab.League;
        buttonRefresh.IsActiveItself = chosen != (int)Tab.League;
        ShowWayToNetwork();
        if (!IsShown || rankings[chosen].Age.IsKnown)
            return;
        if (chosen == (int)Tab.World)
            GetGlobalRecords();
        else if (chosen == (int)Tab.Friends)
            GetFriendsRecords();
    }

    public void CreateLeagueRanking()
    {
        ShowInLeague(LeagueList.View);
        LeagueList.Show(Race.rankingLeague, Race.playerPositionInLeague, "NoTimesYet", Race.rankingLeague.Count);
    }

    /// <summary>Chooses what the league's tab shows, now or when the player turns back to it.</summary>
    void ShowInLeague(Widget content)
    {
        shownInLeague = content;
        foreach (var one in (Widget[])[LeagueList.View, contentLoadingRanking, contentNoInternetConnection])
            one.IsActiveItself = one == content && tabs.Chosen == (int)Tab.League;
    }

    // ---- World and friends

    void ButtonRefresh()
    {
        if (!rankings[tabs.Chosen].Age.MayRefresh())
            return;
        if (tabs.Chosen == (int)Tab.World)
            GetGlobalRecords();
        else
            GetFriendsRecords();
    }

    void GetGlobalRecords() =>
        RankingLoader.LoadWorld(
            () => ShowList(Tab.World, Race.rankingGlobal, Race.playerPositionGlobal, "NoTimesYet"),
            ReturnToLeague
        );

    /// <summary>Turns back to the league if there is nothing to see in the chosen list.</summary>
    void ReturnToLeague()
    {
        if (!rankings[tabs.Chosen].Age.IsKnown)
            tabs.Chosen = (int)Tab.League;
    }

    void ShowWayToNetwork() => buttonFacebookConnect.IsActiveItself = Network is { IsOffered: true, IsLoggedIn: false };

    /// <summary>
    /// Loads the friends' times again after the player's friends have changed, if he is looking at them.
    /// </summary>
    void ReloadFriends()
    {
        rankings[(int)Tab.Friends].Age.Forget();
        if (
            IsShown
            && tabs.Chosen == (int)Tab.Friends
            && !FriendsLoader.Instance.IsLoading
            && askingForFriends is not { IsRunning: true }
        )
            GetFriendsRecords(showPopup: false);
    }

    void GetFriendsRecords(bool showPopup = true)
    {
        Network.ComeBack();
        if (Social.HasFriends || Social.friends.Count > 0)
            askingForFriends = StartRoutine(
                RankingLoader.LoadFriends(
                    showPopup,
                    () => ShowList(Tab.Friends, Race.rankingFriends, Race.playerPositionFriends, "NoTimesYet"),
                    ReturnToLeague
                )
            );
        else
            ShowList(Tab.Friends, [], new(), "NoFriendsYet");
    }

    /// <summary>Shows a list that has just come.</summary>
    void ShowList(
        Tab tab,
        List<TARankingPosition> racers,
        TARankingPosition own,
        [ContentName(ContentKind.Text)] string whenEmpty
    )
    {
        rankings[(int)tab].Age.Begin();
        rankings[(int)tab].Show(racers, own, whenEmpty);
    }

    void ButtonUser(int userId)
    {
        if (!Screens.Animating)
            PlayerCards.Instance.ShowProfile(userId);
    }

    // ---- Connection problems

    /// <summary>Shows in the player's group that it can't be loaded. The other lists stay as they are.</summary>
    public void ConnectionProblem()
    {
        contentNoInternetConnection.Tell();
        ShowInLeague(contentNoInternetConnection);
    }

    public void ButtonTryLoadScoresAgain()
    {
        ShowInLeague(contentLoadingRanking);
        RankingLoader.LoadLeague(
            () =>
            {
                OnLeagueChanged();
                Race.TrySavePendingScore();
            },
            ConnectionProblem
        );
    }

    // ---- What there is to win

    static void ButtonRewards() => Open<ScreenRacePrizes>();

    static void ButtonLeagues() => Open<ScreenLeagues>();

    static void Open<T>()
        where T : ScreenBaseModel, new()
    {
        if (!Screens.Animating)
            Screens.Open<T>();
    }
}
