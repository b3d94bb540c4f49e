using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Menus;

/// <summary>A way past a puzzle, for gems or a video. The game waits meanwhile.</summary>
public sealed class ScreenSkip : Screen<ScreenSkip>
{
    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build() =>
        new Panel("SkipStage", Tone.Sky, close: ButtonClose, gap: 12)
        {
            new Label("AskSkipStage", Lettering.Bold),
            new Label("SkipStageMeaning", Lettering.Text),
            new MainButton("SkipStage", ButtonConfirmSkip, Tone.Gold)
            {
                new Image("icons/gem"),
                new KeyWords(style: Lettering.Key.Large()) { Number = Prices.skipStagePrice },
            }.ForGood(),
            new FilmButton("WatchVideo", ButtonSkipWithVideo),
        };

    public void ButtonConfirmSkip()
    {
        // Paid and passed belong together, whatever happens to the game in this moment.
        using var together = SaveManager.Instance.Together();
        if (Screens.Animating || !SaveManager.Instance.TrySpendGems(Prices.skipStagePrice))
            return;
        ConfirmSkip(purchasedSkip: true);
        LogSpendVirtualCurrency(SpendCurrencyItemName.Skip, CurrencyName.Gems, Prices.skipStagePrice);
    }

    public void ButtonSkipWithVideo()
    {
        if (!Screens.Animating)
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.SkipStage,
                () => ConfirmSkip(purchasedSkip: false)
            );
    }

    /// <param name="purchasedSkip">Whoever has paid gems may always pass here.</param>
    public void ConfirmSkip(bool purchasedSkip)
    {
        if (purchasedSkip)
            SaveManager.Instance.SetSkippedStage(
                Places.currentPlayingWorldId,
                Places.currentPlayingStageId,
                Places.playingHardStage
            );
        // It holds time from here on.
        Places.SkipStage(dontReceivePuzzleXp: false);
        Screens.Hide(this);
    }
}
