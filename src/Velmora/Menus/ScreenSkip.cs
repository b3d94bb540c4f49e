using Velmora.Characters;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Menus;

/// <summary>Offers to skip a puzzle, for gems or a film. The game is paused meanwhile.</summary>
public sealed class ScreenSkip : Screen<ScreenSkip>
{
    /// <summary>The hero takes a rest from the puzzle.</summary>
    readonly RestingPlace campfire = new();

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build() =>
        new Panel("SkipStage", Tone.Sky, close: ButtonClose, gap: 12)
        {
            campfire.Growing(),
            new Label("AskSkipStage", Lettering.Bold),
            new Label("SkipStageMeaning", Lettering.Text),
            new MainButton("SkipStage", ButtonConfirmSkip, Tone.Gold)
            {
                new Image("icons/gem"),
                new KeyWords(style: Lettering.Key.Large()) { Number = Prices.skipStagePrice },
            }.ForGood(),
            new FilmButton("WatchVideo", ButtonSkipWithVideo),
        };

    public override void Show(float delay)
    {
        campfire.Show(sleeps: false);
        base.Show(delay);
    }

    public void ButtonConfirmSkip()
    {
        // Paying and skipping are stored in one step, in case the game is closed at this moment.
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

    /// <param name="purchasedSkip">Whether the player has paid gems. Then he may always skip this stage.</param>
    public void ConfirmSkip(bool purchasedSkip)
    {
        if (purchasedSkip)
            SaveManager.Instance.SetSkippedStage(
                Places.currentPlayingWorldId,
                Places.currentPlayingStageId,
                Places.playingHardStage
            );
        // Skipping holds time itself from here on, so this screen can close.
        Places.SkipStage(dontReceivePuzzleXp: false);
        Screens.Hide(this);
    }
}
