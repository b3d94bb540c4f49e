using Velmora.Bag;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Dungeon.DungeonManager;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Dungeon;

/// <summary>Offers the hero a boost for this run, for gems or a film. The player may refuse.</summary>
public sealed class ScreenDungeonBoost : Screen<ScreenDungeonBoost>
{
    const float PulseSeconds = 0.15f;
    const float FirstPulseDelay = 1;
    const float CalmSeconds = 3;

    readonly Dictionary<BoostType, BoostCard> cards = [];
    Panel contentSelectBoost = null!;
    Panel contentActivateBoost = null!;
    BoostCard chosen = null!;
    Label textBoostDescription = null!;
    Button buttonBack = null!;
    Button buttonSkip = null!;
    BoostType selectedBoostType;

    public override bool ShowsMoney => true;
    protected override bool StopsTime => true;
    protected override bool ComesUnasked => true;
    public override Widget FirstForKeys => contentSelectBoost.IsActiveItself ? buttonSkip : buttonBack;

    protected override Widget Build()
    {
        var row = new Row(gap: 6, across: Align.Fill, along: Align.Center).High(132);
        foreach (var type in Enum.GetValues<BoostType>())
            row.Add(cards[type] = new BoostCard(type, () => ButtonBoost(type)).Wide(92));
        return new Widget
        {
            new Panel("AskBoost", Tone.Violet, width: 312, widest: 400)
            {
                new Label("BoostLasts", Lettering.Note),
                new Row(gap: 8, along: Align.Center)
                {
                    new PriceTag("icons/gem", $"{Prices.priceBoostDungeon}"),
                    new Label("Or", Lettering.Note),
                    new Image("icons/tv"),
                },
                row,
                new Button("NoThanks", ButtonSkipBoost, Tone.Cream).In(out buttonSkip),
            }
                .At(Anchor.Center)
                .In(out contentSelectBoost),
            new Panel("CriticalAttributeTitle", Tone.Sky, width: 280)
            {
                new Row(along: Align.Center) { new BoostCard(BoostType.Critical).Sized(116, 132).In(out chosen) },
                new Label(style: Lettering.Text).In(out textBoostDescription),
                new Button(null, ButtonBoostWithGem, Tone.Gold)
                {
                    new Image("icons/gem"),
                    new KeyWords { Number = Prices.priceBoostDungeon },
                }.Named("Pay"),
                new FilmButton("WatchVideo", ButtonBoostWithVideo),
                new Button("GoBack", ButtonBackBoost, Tone.Cream).In(out buttonBack),
            }
                .At(Anchor.Center)
                .In(out contentActivateBoost),
        }.Fill();
    }

    public override void Show(float delay)
    {
        Choose(null);
        AdsManager.Instance.RequestRewardedVideo();
        base.Show(delay);
    }

    protected override void EndShow() => StartRoutine(Pulse());

    /// <summary>Makes the cards pulse one after another, to draw attention to them.</summary>
    IEnumerator<Wait> Pulse()
    {
        for (var seconds = FirstPulseDelay; ; seconds = CalmSeconds)
        {
            yield return Wait.RealSeconds(seconds);
            if (contentSelectBoost.IsActiveItself)
                foreach (var (i, card) in cards.Values.Index())
                    card.ScaleTo(1.1f, PulseSeconds)
                        .Ease(Ease.InOutQuad)
                        .Repeat(Loop.Yoyo, 2)
                        .Delay(i * PulseSeconds)
                        .InRealTime();
        }
    }

    public override void Back()
    {
        if (contentSelectBoost.IsActiveItself)
            ButtonSkipBoost();
        else
            ButtonBackBoost();
    }

    public void ButtonBoost(BoostType type) => GoTo(type);

    public void ButtonBackBoost() => GoTo(null);

    void GoTo(BoostType? type)
    {
        if (Screens.Animating)
            return;
        Choose(type);
        // Otherwise the keys' frame would jump to the nearest button, which costs gems.
        if (Game.Canvas.Focus.Current is not null)
            Game.Canvas.Focus.Show(type is null ? cards[selectedBoostType] : buttonBack);
    }

    void Choose(BoostType? type)
    {
        contentSelectBoost.IsActiveItself = type is null;
        contentActivateBoost.IsActiveItself = type is not null;
        if (type is not { } wish)
            return;
        selectedBoostType = wish;
        chosen.Show(wish);
        contentActivateBoost.Ribbon!.Label.Say($"{wish}AttributeTitle");
        textBoostDescription.Text =
            wish == BoostType.Shield
                ? Game.Texts["DescriptionShield"]
                : Game
                    .Texts.Format($"AccessoryDescription{wish}", BoostCard.PointsOf(wish))
                    .Replace("colorName", StrengthPanel.MoreColour);
    }

    public void ButtonBoostWithGem()
    {
        if (Screens.Animating || !SaveManager.Instance.TrySpendGems(Prices.priceBoostDungeon))
            return;
        ActivateSelectedBoost();
        LogSpendVirtualCurrency(SpendCurrencyItemName.DungeonBoost, CurrencyName.Gems, Prices.priceBoostDungeon);
    }

    public void ButtonBoostWithVideo()
    {
        if (!Screens.Animating)
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.DungeonBoost,
                ActivateSelectedBoost
            );
    }

    void ActivateSelectedBoost()
    {
        AddBoost(selectedBoostType);
        Game.Mixer.Play("ui_dungeon_boost");
        Screens.Hide(this);
    }

    public void ButtonSkipBoost() => ButtonClose();
}
