using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// The list of the player's duels, decided and open ones on two tabs, and the coins that he can collect.
/// </summary>
sealed class DuelList : Column
{
    const int DecidedTab = 0;
    const int OpenTab = 1;

    const float RowHeight = 50;

    /// <summary>Distance between the rows and the list's edges.</summary>
    const float Rim = 5;

    /// <summary>The list's height where the window has room for it.</summary>
    public const float UsualHeight = 250;

    readonly RowList<ContainerMinigameMatch> rows;
    readonly Tabs tabs;
    readonly Badge notificationPending = new Badge().At(Anchor.TopRight, -2, -2).Floating();
    readonly Label textPendingReward = new KeyWords(style: Lettering.Key.Large());
    readonly Widget canvasPendingRewards;
    readonly Widget canvasLoadingMatches;
    readonly EmptyList nothing = new(new PaleCards(new(200, RowHeight), AvatarIcon.Of));
    List<MatchInfo> shown = [];

    /// <summary>Whether the list had any duels when it was last filled.</summary>
    bool hadMatches;

    public DuelList()
        : base(gap: 6)
    {
        rows = new(RowHeight, static () => new(), (row, place) => row.Set(shown[place]), gap: 4);
        var pull = Pull();
        var pullBack = Pull().Faded(0.25f);
        pull.Amount = 0;
        rows.Add(new ScrollRectRefreshOnSlideDown(Duels.Refresh, pull, pullBack));
        tabs = new Tabs(_ => ShowTab(), [new KeyWords("DuelsFinished"), new KeyWords("DuelsOpen")]);
        tabs[OpenTab].Add(notificationPending);
        Add(
            new Column(gap: -1)
            {
                tabs,
                new Widget("Matches")
                {
                    new LongList(rows).Fill(),
                    pullBack,
                    pull,
                    new Widget().High(UsualHeight),
                    nothing,
                    new Widget { new LoadingWheel() }
                        .Fill()
                        .In(out canvasLoadingMatches),
                }.Growing(),
            }.Growing()
        );
        Add(
            new MainButton(null, Duels.CollectRewards, Tone.Gold) { new Image("icons/coin"), textPendingReward }.In(
                out canvasPendingRewards
            )
        );
        rows.Fill(Rim);
        Duels.Changed += SetMatches;
    }

    static MinigamesManager Duels => MinigamesManager.Instance;

    /// <summary>
    /// Makes the sign that appears above a list when it is pulled down. It fills up until the list is loaded again.
    /// </summary>
    static Image Pull() =>
        new Image("icons/sign-restart") { LocalScale = new Vector2(2), LetsTouchesPass = true }.At(Anchor.Top, 0, -16);

    /// <summary>Turns to the tab with this duel.</summary>
    public void Find(MatchInfo match) => tabs.Chosen = match.IsOpen ? OpenTab : DecidedTab;

    public void SetMatches()
    {
        var waiting = Duels.matchesMinigame1.Count(static match => match.IsPendingMatch);
        notificationPending.IsActiveItself = waiting > 0;
        notificationPending.Label.Number = waiting;
        canvasPendingRewards.IsActiveItself = Duels.pendingReward > 0;
        textPendingReward.Say("CollectCoins", Duels.pendingReward);
        canvasLoadingMatches.IsActiveItself = Duels.IsLoading;
        // Only the first duels choose the tab: afterwards the player has chosen it himself.
        var hasMatches = Duels.matchesMinigame1.Count > 0;
        if (hasMatches && !hadMatches)
            tabs.Chosen = Duels.matchesMinigame1.TrueForAll(static match => match.IsOpen) ? OpenTab : DecidedTab;
        hadMatches = hasMatches;
        ShowTab();
    }

    void ShowTab()
    {
        var wantsOpen = tabs.Chosen == OpenTab;
        shown = Duels.matchesMinigame1.FindAll(match => match.IsOpen == wantsOpen);
        rows.Count = shown.Count;
        rows.NormalizedPosition = 1;
        var reason =
            Duels.IsKnown ? "NoDuelsYet"
            : InternetChecker.Instance.Reachable ? "ServerMaintenance"
            : "NoInternetConnection";
        nothing.Say("chameleon_portrait", reason);
        nothing.IsActiveItself = shown.Count == 0 && !Duels.IsLoading;
    }
}
