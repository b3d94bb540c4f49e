namespace Velmora.Races;

/// <summary>What each place of the player's league brings.</summary>
public sealed class ScreenRacePrizes : Screen<ScreenRacePrizes>
{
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
        if (first <= 3)
            places.Say($"Position{first}");
        else
            places.Text = $"{first}–{tier.maxPosition}";
        return new Well(gap: 6, padding: (8, 4))
        {
            new Widget { first <= 3 ? new Image($"prizes/medal-{first}") : null }.Sized(22, 28),
            places.Growing(),
            tier.decoration is { id: > 0 } trophy ? new Image(trophy.iconSprite) : null,
            new Image("icons/coin"),
            new Label(style: Lettering.Bold.FromStart()) { Number = tier.qtyCoins }.Wide(26),
            new Row(gap: 6)
            {
                tier.qtyGems > 0 ? new Image("icons/gem") : null,
                tier.qtyGems > 0
                    ? new Label(style: Lettering.Bold) { Number = tier.qtyGems }
                    : null,
            }.Wide(34),
        }.Read();
    }

    public override void Back() => ButtonClose();
}
