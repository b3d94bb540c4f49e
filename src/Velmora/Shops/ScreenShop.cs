using Velmora.Online;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>The shop where the player buys coins for gems, and gets some free gems now and then.</summary>
public sealed class ScreenShop : Screen<ScreenShop>, IUpdated
{
    /// <summary>The packs of coins. Their prices in gems are <see cref="Prices.priceCoinPacks"/>.</summary>
    static readonly (int Coins, string Picture)[] coinPacks =
    [
        (500, "riches/coins-few"),
        (5000, "riches/coins-many"),
        (50000, "riches/coins-heaps"),
    ];

    // The tabs, in the order in which they stand.
    const int CoinsTab = 0;
    const int GemsTab = 1;

    /// <summary>Height of both tabs, with room for three packs.</summary>
    const float SheetHeight = 228;

    Column coins = null!;
    Widget gems = null!;
    Tabs tabsParent = null!;
    Label textTimeRemaining = null!;
    Widget contentTimeRemainingFreeGem = null!;
    WaitingMark notificationFreeGem = null!;

    /// <summary>The seconds that the countdown shows; null if it must be written anew.</summary>
    int? shownSeconds;

    public Button buttonFreeGem = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    public override Widget? FirstForKeys =>
        gems.IsActiveItself && buttonFreeGem.IsEnabled ? buttonFreeGem : base.FirstForKeys;

    static ShopOffersSystem Offers => ShopOffersSystem.Instance;

    protected override Widget Build()
    {
        var packs = new Column(gap: 6, padding: 6);
        for (var i = 0; i < coinPacks.Length; i++)
            packs.Add(Pack(i));
        return new Panel("Shop", Tone.Gold, close: ButtonClose, width: 304, gap: 8)
        {
            new Column
            {
                new Tabs(ShowTab, "icons/coin", "icons/gem").In(out tabsParent),
                new Column
                {
                    new Image("panels/sheet").Fill().Floating(),
                    packs.In(out coins),
                    new Column(gap: 12, padding: (12, 12), along: Align.Center)
                    {
                        new Image("riches/gems") { LocalScale = new Vector2(2) }.High(64),
                        new Label("FreeGems", Lettering.Bold.Large()),
                        new FilmButton("WatchVideo", ButtonFreeGems)
                        {
                            new KeyWords() { Text = $"+{Rewards.qtyGemRewardedVideo}" },
                            new Image("icons/gem"),
                        }.In(out buttonFreeGem),
                        new Row(gap: 6, along: Align.Center)
                        {
                            new Label("NextFreeGemsIn", Lettering.Note),
                            new Label(style: Lettering.Bold).In(out textTimeRemaining),
                        }.In(out contentTimeRemainingFreeGem),
                    }
                        .High(SheetHeight)
                        .Hidden()
                        .In(out gems),
                },
            },
        };
    }

    Widget Pack(int index) =>
        new Well(gap: 6, padding: (8, 6))
        {
            new Widget { new Image(coinPacks[index].Picture) }.Sized(78, 56),
            new Column(gap: 3, along: Align.Center)
            {
                new Label($"CoinPack{index}", Lettering.Note.FromStart()) { MaxLines = 1 },
                new Label(style: Lettering.Bold.Large().FromStart()) { Number = coinPacks[index].Coins },
            }.Growing(),
            new Button(null, () => Ask(index), Tone.Gold, "icons/gem")
            {
                new KeyWords() { Number = Prices.priceCoinPacks[index] },
            }
                .Wide(78)
                .Named($"Pack{index}"),
        }.Read();

    protected override void OnCreated()
    {
        base.OnCreated();
        tabsParent[GemsTab].Add(notificationFreeGem = new WaitingMark());
        CallEvery(realSeconds: 1, ShowNews);
    }

    public override void Show(float delay)
    {
        tabsParent.Chosen = CoinsTab;
        ShowNews();
        AdsManager.Instance.RequestRewardedVideo();
        shownSeconds = null;
        base.Show(delay);
    }

    public override void Hide()
    {
        if (notificationFreeGem.IsActiveItself)
            Offers.alreadyDismissFreeGemNotification = true;
        AccountManager.Instance.TrySaveGameOnServer();
        base.Hide();
    }

    void ShowNews() => notificationFreeGem.IsActiveItself = Offers.HasNews;

    /// <summary>
    /// Opens the tab for gems, for a player who lacks them: coins cost gems, so the other tab is no help.
    /// </summary>
    public void ShowGems() => tabsParent.Chosen = GemsTab;

    void ShowTab(int tab)
    {
        coins?.IsActiveItself = tab == CoinsTab;
        gems?.IsActiveItself = tab == GemsTab;
    }

    /// <summary>Updates the countdown while the player looks at it.</summary>
    public void Update()
    {
        if (!gems.IsActive)
            return;
        var seconds = Offers.FreeGems.SecondsLeft;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        buttonFreeGem.IsEnabled = seconds == 0;
        contentTimeRemainingFreeGem.Alpha = seconds == 0 ? 0 : 1;
        textTimeRemaining.Say("TimeCountdown", seconds / 3600, seconds / 60 % 60, seconds % 60);
    }

    void Ask(int index) => LargePurchase.Confirm(coins: 0, Prices.priceCoinPacks[index], () => ButtonBuyCoins(index));

    public void ButtonBuyCoins(int index)
    {
        var save = SaveManager.Instance;
        var price = Prices.priceCoinPacks[index];
        if (Screens.Animating)
            return;
        using (save.Together())
        {
            if (!save.TrySpendGems(price))
                return;
            ScreenInfoAboveUI.Instance.AnimateEarnCoins(coinPacks[index].Coins, delay: 1);
        }
        ScreenPopup.Instance.ShowPopupDone("BuyCoinSuccess", null, coinPacks[index].Coins);
        Game.Mixer.Play("ui_spendMoney");
        LogSpendVirtualCurrency(SpendCurrencyItemName.Coins, CurrencyName.Gems, price);
    }

    public void ButtonFreeGems()
    {
        if (Screens.Animating)
            return;
        AdsManager.Instance.TryShowRewardedVideo(AdsManager.RewardedVideoReward.Gems, GiveFreeGems);
    }

    void GiveFreeGems()
    {
        using (SaveManager.Instance.Together())
        {
            Offers.SetGetFreeGems();
            ScreenInfoAboveUI.Instance.AnimateEarnGems(Rewards.qtyGemRewardedVideo, delay: 1);
        }
        ShowNews();
        ScreenPopup.Instance.ShowPopupOk("Message", "EarnGemRewardedVideo", null, Rewards.qtyGemRewardedVideo);
        Game.Mixer.Play("ui_reward");
    }
}
