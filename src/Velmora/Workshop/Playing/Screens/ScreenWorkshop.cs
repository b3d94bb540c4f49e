using Velmora.Journal;
using Velmora.Online;
using Velmora.Packages;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>The beaver's workshop, where the player can build stages and play those of others.</summary>
public sealed class ScreenWorkshop : Screen<ScreenWorkshop>, IUpdated
{
    /// <summary>From this width on, tools and lists stand side by side.</summary>
    const float WideWindow = 530;

    /// <summary>Below this width, only the chosen tab shows its name.</summary>
    const float NamedTabs = 660;

    /// <summary>Below this height, the list needs the room of the large button.</summary>
    const float TallWindow = 480;

    enum Tab
    {
        Discover,
        Best,
        Newest,
        Recent,
        Mine,
    }

    readonly ContainerBadgeInfo containerBadgeInfo = new();
    readonly List<Label> tabNames = [];
    readonly Label reward = new(style: Lettering.Bold);

    /// <summary>The age of the list that was loaded last.</summary>
    readonly ListAge age = new(secondsToRefresh: 5);
    StageCards cards = null!;
    HubFilters filters = null!;
    Tabs tabs = null!;
    Row body = null!;
    HubTools tools = null!;
    Widget filtersBelow = null!;

    /// <summary>The large button for building, below the lists of a tall window.</summary>
    Widget buildBelow = null!;

    /// <summary>
    /// The small button for building, among those of the list, where a window is neither tall nor wide.
    /// </summary>
    Widget buildAmong = null!;
    Widget coins = null!;
    Widget prize = null!;

    /// <summary>The size of the area for which the screen is laid out.</summary>
    Vector2 fitted;
    bool isFirstLook = true;

    public override string Host => "beaver_portrait";
    public override bool ShowsMoney => true;

    /// <summary>
    /// Keys begin on the button for building. After a stage they begin on the lists, because the player looks for the
    /// next one.
    /// </summary>
    public override Widget FirstForKeys =>
        LocationManager.Instance.currentLocation is WorkshopLobby ? tabs
        : tools.Build.IsActive ? tools.Build
        : buildBelow.IsActive ? buildBelow
        : buildAmong;
    protected override bool HidesHud => true;
    protected override bool CoversScreens => true;

    static StageLists Lists => StageLists.Instance;
    Tab Chosen => (Tab)tabs.Chosen;

    // ---- Layout

    protected override Widget Build()
    {
        filters = new HubFilters(ShowFiltered);
        tabs = new Tabs(_ => ShowList(), Enum.GetValues<Tab>().Select(FaceOf));
        tools = new(containerBadgeInfo, StageSearch.ByNumber, BuildKey());
        return new Panel("Workshop", Tone.Ember, close: ButtonClose, width: 296, widest: 924)
        {
            new Row(gap: 10, across: Align.Fill)
            {
                tools.View,
                new Column
                {
                    tabs,
                    new Column
                    {
                        new Image("panels/sheet").Fill().Floating(),
                        new Column(padding: new(6, 6, 6, 2)).In(out filtersBelow),
                        new Row(gap: 4, padding: new(8, 8, 4, 2))
                        {
                            new Row(gap: 3)
                            {
                                new Label("PrizeForWin", Lettering.Note) { MaxLines = 1 }.In(out prize),
                                new Image("icons/coin"),
                                reward,
                            }
                                .Read()
                                .In(out coins),
                            new Widget().Growing(),
                            new Button("BuildStage", ButtonCreateStage).Sized(86, 36).Named("Build").In(out buildAmong),
                            new Button(null, ButtonRandomStages, Tone.Plum, "workshop_icons/chance")
                            {
                                new KeyWords() { Text = RewardOf(StageType.Random) },
                                new Image("icons/coin"),
                            }
                                .ForGood()
                                .Sized(86, 36)
                                .Named("Chance"),
                            new SignButton("restart", ButtonRefresh).Named("Refresh"),
                        },
                        new StageCards(rowsSeen: 3, hasSheet: false) { Build = ButtonCreateStage }
                            .Growing()
                            .In(out cards),
                    }.Growing(),
                }.Growing(),
            }
                .Growing()
                .In(out body),
            BuildKey().In(out buildBelow),
        };

        MainButton BuildKey() => new("BuildStage", ButtonCreateStage, icon: "workshop_icons/pieces");
    }

    Row FaceOf(Tab tab)
    {
        var icon = tab switch
        {
            Tab.Discover => "friends/search",
            Tab.Best => "icons/trophy",
            Tab.Newest => "icons/star",
            Tab.Recent => "workshop_icons/delay",
            _ => "workshop_icons/pieces",
        };
        tabNames.Add(new KeyWords($"Stages{tab}"));
        return new Row(gap: 4, padding: (6, 0)) { new Image(icon), tabNames[^1] }.Read();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerBadgeInfo);
    }

    /// <summary>
    /// Lays out the screen anew when the window has changed its size, or a gamepad has appeared beside it.
    /// </summary>
    public void Update()
    {
        if (Screens.Place.Size != fitted)
            Fit();
    }

    void Fit()
    {
        Game.Canvas.ArrangeNow();
        fitted = Screens.Place.Size;
        var isWide = Screens.Place.Width >= WideWindow;
        body.IsColumn = !isWide;
        tools.Fit(isBeside: isWide, Screens.Place.Height);
        var isTall = Screens.Place.Height >= TallWindow;
        buildBelow.IsActiveItself = !isWide && isTall;
        buildAmong.IsActiveItself = !isWide && !isTall;
        // The large button in this row leaves no room for the text.
        prize.IsActiveItself = !buildAmong.IsActiveItself;
        ShowNames();
        (isWide ? tools.Filters : filtersBelow).Add(filters);
        filters.IsBeside = isWide;
        ShowFilters();
    }

    void ShowNames()
    {
        foreach (var (tab, name) in tabNames.Index())
            name.IsActiveItself = fitted.X >= NamedTabs || tab == tabs.Chosen;
    }

    public override void Show(float delay)
    {
        Fit();
        ScreenInfoAboveUI.Instance.ShowWorkshopTickets();
        cards.Refresh();
        base.Show(delay);
        if (isFirstLook)
            ShowList();
        isFirstLook = false;
    }

    public override void Hide()
    {
        ScreenInfoAboveUI.Instance.workshopTickets.Hide();
        base.Hide();
    }

    // ---- The lists

    StageList List =>
        Chosen switch
        {
            Tab.Discover => Lists.filteredStages,
            Tab.Best => Lists.allTopStages[filters.BestOf.world - 1],
            Tab.Newest => Lists.newestStages,
            Tab.Recent => Lists.recentPlayedStages,
            _ => Lists.myStages,
        };

    /// <summary>Shows the chosen list. The server is only asked for it the first time.</summary>
    void ShowList()
    {
        var list = List;
        ShowNames();
        ShowFilters();
        reward.Text = RewardOf(list.Type);
        coins.IsActiveItself = reward.Text != "";
        cards.Show(
            list,
            list.Type switch
            {
                StageType.My => "NoStagesCreated",
                StageType.RecentPlayed => "NoRecentPlayedStages",
                _ => "NoResultsFilteredStages",
            }
        );
        if (!list.IsLoaded || list.Type == StageType.RecentPlayed)
            Fetch(list, showPopup: false);
    }

    /// <summary>Shows the filters, beside the lists or below their tabs. The tabs stay in place.</summary>
    void ShowFilters()
    {
        filters.IsActiveItself = Chosen is Tab.Discover or Tab.Best;
        filtersBelow.IsActiveItself = filters.IsActiveItself && filters.Parent == filtersBelow;
        filters.Show(ofPlace: Chosen == Tab.Best);
    }

    /// <summary>Returns the coins for each victory.</summary>
    static string RewardOf(StageType list) =>
        new WorkshopStageData { stageType = list }.StageReward is > 0 and var coins ? $"+{coins}" : "";

    void ShowFiltered()
    {
        if (Chosen == Tab.Discover)
        {
            Fetch(List, showPopup: false);
            LogFilter(StageLists.Instance.Filter);
        }
        else
            ShowList();
    }

    static void LogFilter(GetFilteredStages filter) =>
        AnalyticsManager.LogEvent(
            "discover_workshop_level",
            (
                "world_name",
                filter.worldId == GetFilteredStages.AllWorlds ? "All" : (LocationManager.World)filter.worldId
            ),
            ("difficulty", HubFilters.Difficulties[filter.difficulty - 1]),
            ("puzzle", filter.puzzle ? 1 : 0),
            ("chaotic", filter.fun ? 1 : 0),
            ("no_enemies", filter.noEnemies ? 1 : 0)
        );

    /// <param name="showPopup">Whether the player has asked for it. Otherwise only the list itself shows what goes
    /// wrong.</param>
    void Fetch(StageList list, bool showPopup) => list.Fetch(showPopup, age.Begin);

    public void ButtonRefresh()
    {
        if (!Screens.Animating && age.MayRefresh())
            Fetch(List, showPopup: true);
    }

    public void ButtonRandomStages()
    {
        if (!Screens.Animating)
            StageSearch.AtRandom();
    }

    // ---- Building

    /// <summary>
    /// Opens the workbench. It needs the downloads of all worlds, because it has pieces of all of them.
    /// </summary>
    public void ButtonCreateStage()
    {
        var needed = AssetBundleManager.GetRequiredBundlesWorkshop(Worlds.All.Count - 1);
        if (
            !Screens.Animating
            && AssetBundleManager.Instance.CheckIfMultipleBundlesAreCachedAndAskToDownload(needed, ButtonCreateStage)
        )
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new CanCreateWorkshopStage(),
                _ =>
                {
                    Screens.Hide(this);
                    LocationManager.Instance.MoveToWorkshopCreateMode();
                },
                showPopup: true
            );
    }
}
