using Velmora.Menus;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// Offers to revive the hero on a stage of another player. A player who gives up can begin anew, or leave.
/// </summary>
public sealed class ScreenReviveWorkshop : ReviveOffer<ScreenReviveWorkshop>
{
    readonly Image ring = new("film/clock") { Fill = Fill.CounterClockwise };
    readonly Label textTimeToSkip = new(style: Lettering.Bold);
    readonly StageView stage = new();

    public ScreenReviveWorkshop() => autoSkipTime = 5;

    protected override AdsManager.RewardedVideoReward Reward => AdsManager.RewardedVideoReward.ReviveWorkshop;
    protected override IReadOnlyList<int> PriceList => Prices.reviveWithDiamondInWorkshop;

    protected override Widget Clock =>
        new Widget { new Image("film/clock-empty"), ring, textTimeToSkip.At(Anchor.Center) }.High(36);

    protected override Widget Build() =>
        Offer(
            new Label("OutOfHearts", Lettering.Bold),
            // In low, wide windows the largest stages lose a little of their edge.
            new Row(across: Align.Fill, along: Align.Center) { stage.Wide(StageView.Side + 16) }
                .High(StageView.Side)
                .Growing(),
            new Button("GiveUp", ButtonSkip, Tone.Cream).In(out buttonSkip)
        );

    protected override void ShowTime(float secondsLeft)
    {
        ring.Amount = secondsLeft / autoSkipTime;
        textTimeToSkip.Number = (int)MathF.Ceiling(secondsLeft);
    }

    public override void Show(float delay)
    {
        if (StagePlay.Instance.loadedStageData is { } played)
            stage.Show(played);
        LimitTime();
        base.Show(delay);
    }

    protected override void GiveUp() => Screens.Open<ScreenStageLost>();
}
