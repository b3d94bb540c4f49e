/*
 * Offers energy for a film or for gems while the player has less than the maximum. Build lays out
 * the bolts, texts and offers and subscribes ShowEnergy to the shared energy counters, so the open
 * shop follows what EnergySystem reports there. Show chooses between the film and the single gem
 * offer, then brings the rest up to date before the screen appears. Both gem offers go through Buy
 * and the film through OnConfirmAddEnergy; either way the energy is added by
 * EnergySystem.AddEnergy, which also updates the counters.
 */
using Velmora.Characters;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Energy;

/// <summary>Shows how much energy is left and when the next comes, and offers some now.</summary>
public sealed class ScreenBuyEnergy : Screen<ScreenBuyEnergy>
{
    /// <summary>Opacity of missing energy, which is shown on darker paper.</summary>
    const float MissingAlpha = 0.55f;
    static readonly Color missingPaper = Color.Parse("#dcc0a4");

    /// <summary>The hero at rest: energy comes back by itself.</summary>
    readonly RestingPlace campfire = new();
    /// <summary>
    /// Runs parallel to papers: the same index means the same bolt. Build adds one entry to each
    /// per point of maximumEnergy, and ShowEnergy relies on both having the same length.
    /// </summary>
    readonly List<Image> flashes = [];
    readonly List<Image> papers = [];

    public Label textCurrentEnergy = null!;
    public Widget textTimeRemaining = null!;

    /// <summary>Only one of these two offers is shown: one energy for a video, or for gems.</summary>
    public Button buttonVideo1Energy = null!;
    public Button buttonBuy1Energy = null!;
    Button buttonBuyFullEnergy = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>The player can't buy energy while he has the maximum.</summary>
    static bool IsFull => Save.Energy >= EnergySystem.maximumEnergy;

    protected override Widget Build()
    {
        // The bolts fill up in reading direction.
        var slots = new Row(gap: 4, along: Align.Center).Read();
        for (var i = 0; i < EnergySystem.maximumEnergy; i++)
        {
            flashes.Add(new Image("icons/energy") { LocalScale = new Vector2(2) });
            papers.Add(new Image("panels/slot") { flashes[i] }.Sized(48, 56));
            slots.Add(papers[i]);
        }
        // Both counters are needed: the first changes with the amount, the second with the time
        // left, whose text decides whether textTimeRemaining is visible.
        SharedCounters.Instance.Energy.Changed += ShowEnergy;
        SharedCounters.Instance.EnergyRefill.Changed += ShowEnergy;
        var left = new Column(gap: 10) { campfire.Growing(), slots, new Label("EnergyMeaning", Lettering.Note) };
        var offers = new Column(gap: 12, along: Align.Center)
        {
            new Row(gap: 22, along: Align.Center)
            {
                new Label(style: Lettering.Bold.Large()).In(out textCurrentEnergy),
                new Column(gap: 4)
                {
                    new Label("NextEnergyIn", Lettering.Note.FromStart()),
                    new Label(style: Lettering.Bold.FromStart()).Follow(SharedCounters.Instance.EnergyRefill),
                }.In(out textTimeRemaining),
            }.Read(),
            RefillOffer.ForFilm("icons/energy", 1, ButtonWatchVideoForEnergy).In(out buttonVideo1Energy),
            RefillOffer
                .ForGems("icons/energy", 1, Prices.priceRefill1Energy, ButtonBuy1Energy)
                .In(out buttonBuy1Energy),
            RefillOffer
                .ForGems("icons/energy", EnergySystem.maximumEnergy, Prices.priceRefillAllEnergy, ButtonBuyFullEnergy)
                .In(out buttonBuyFullEnergy),
        };
        return new Panel("Energy", Tone.Gold, close: ButtonClose, widest: RestingPlace.WidestPanel)
        {
            new Halves(gap: 12) { left.Growing(), offers }.Growing(),
        };
    }

    public override void Show(float delay)
    {
        // Read at each opening, because EnergySystem.Hear can change the flag. If that happens
        // while the shop is open, the offers switch only at the next Show.
        buttonVideo1Energy.IsActiveItself = EnergySystem.Instance.rewardedEnergyEnabled;
        buttonBuy1Energy.IsActiveItself = !EnergySystem.Instance.rewardedEnergyEnabled;
        // Called directly because the counters may not have changed since Build, and then no event
        // would have filled in the bolts and texts.
        ShowEnergy();
        campfire.Show(sleeps: !IsFull);
        // The shop contains the text that explains energy, so EnergyHint no longer needs to give
        // its own explanation.
        Save.KnowsEnergy = true;
        base.Show(delay);
    }

    public override void Confirm() => ButtonClose();

    public void ButtonWatchVideoForEnergy()
    {
        if (!IsFull)
            AdsManager.Instance.TryShowRewardedVideo(AdsManager.RewardedVideoReward.Energy, OnConfirmAddEnergy);
    }

    /// <summary>
    /// Runs as the film's callback and doesn't check IsFull again, so a refill that falls due
    /// during the film can take the player above the maximum.
    /// </summary>
    public void OnConfirmAddEnergy()
    {
        Screens.Hide(this);
        EnergySystem.Instance.AddEnergy(1);
    }

    public void ButtonBuy1Energy() =>
        Buy(1, Prices.priceRefill1Energy, "PurchaseSuccessful", SpendCurrencyItemName.OneEnergy);

    /// <summary>Adds as much energy as a rested hero has to what is left, so that he has more than that.</summary>
    public void ButtonBuyFullEnergy() =>
        Buy(
            EnergySystem.maximumEnergy,
            Prices.priceRefillAllEnergy,
            "AllEnergyRestored",
            SpendCurrencyItemName.FullEnergy
        );

    /// <summary>
    /// Does nothing if the player is full or can't pay. The full check comes first, so no gems are
    /// taken then. With 2 energy left, the full offer adds 5 and leaves 7, and further purchases
    /// are refused until he is below 5.
    /// </summary>
    void Buy(int energy, int gems, [ContentName(ContentKind.Text)] string thanks, SpendCurrencyItemName item)
    {
        // Stays open until the method returns, so spending the gems and adding the energy both
        // happen within it.
        using var together = Save.Together();
        if (IsFull || !Save.TrySpendGems(gems))
            return;
        EnergySystem.Instance.AddEnergy(energy);
        ScreenPopup.Instance.ShowPopupDone(thanks, CloseScreen);
        LogSpendVirtualCurrency(item, CurrencyName.Gems, gems);
    }

    public void CloseScreen() => Screens.Hide(this);

    /// <summary>
    /// The bolts and the offers go by the saved energy. The number comes from the shared counter,
    /// which leaves out energy from a level reward that the player hasn't seen yet.
    /// </summary>
    void ShowEnergy()
    {
        var energy = Save.Energy;
        for (var i = 0; i < flashes.Count; i++)
        {
            // With 2 energy, bolts 0 and 1 are lit and 2 to 4 are dimmed; with 7, all five are
            // lit.
            var isThere = i < energy;
            flashes[i].Alpha = isThere ? 1 : MissingAlpha;
            flashes[i].Flash = isThere ? 0 : 1;
            papers[i].Color = isThere ? Color.White : missingPaper;
        }
        foreach (var offer in (Button[])[buttonVideo1Energy, buttonBuy1Energy, buttonBuyFullEnergy])
            offer.IsEnabled = !IsFull;
        textTimeRemaining.IsActiveItself =
            energy != EnergySystem.maximumEnergy && SharedCounters.Instance.EnergyRefill.Text != "";
        // Only exactly the maximum reads as full. Above it, the counter's text is shown, so that a
        // surplus stays visible.
        if (energy == EnergySystem.maximumEnergy)
            textCurrentEnergy.Say("Full");
        else
            textCurrentEnergy.Text = SharedCounters.Instance.Energy.Text;
    }
}
