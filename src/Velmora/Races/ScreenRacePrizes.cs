using Velmora.UI;

namespace Velmora.Races;

/// <summary>The prizes for each place in the player's league.</summary>
public sealed class ScreenRacePrizes : Screen<ScreenRacePrizes>
{
    const float PrizeWidth = 44;

    /// <summary>
    /// Prizes that begin after this place are for everybody behind it, so no last place is shown. Only a server with
    /// larger leagues than the game's own has such prizes.
    /// </summary>
    const int LastCounted = 500;

    Widget parentRewards = null!;

    protected override bool CoversScreens => true;

    protected override Widget Build() =>
        new Panel("Prizes", Tone.Gold, ButtonClose) { new Column(gap: 4).In(out parentRewards) };

    public override void Show(float delay)
    {
        parentRewards.DestroyChildren();
        var first = 1;
        foreach (var tier in TimeAttackManager.Instance.TiersOf(TimeAttackManager.Instance.CurrentLeague))
        {
            parentRewards.Add(Tier(tier, first));
            first = tier.maxPosition + 1;
        }
        base.Show(delay);
    }

    static Widget Tier(TimeAttackReward tier, int first)
    {
        var places = new Label(style: Lettering.Bold.FromStart());
        var hasMedal = first == tier.maxPosition && first <= TimeAttackRankingItem.Medals;
        if (hasMedal)
            places.Say($"Position{first}");
        else
            places.Text = first > LastCounted ? $"{first}+" : $"{first}–{tier.maxPosition}";
        return new Well(gap: 6, padding: (8, 4))
        {
            new Widget { hasMedal ? new Image($"prizes/medal-{first}") : null }.Sized(22, 28),
            places.Growing(),
            new PrizeRow(Lettering.Bold, PrizeWidth).Show(tier).Wide(3 * PrizeWidth),
        }.Read();
    }

    public override void Back() => ButtonClose();
}
