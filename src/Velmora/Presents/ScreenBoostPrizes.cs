using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>What the gift of a long boost may hold, and how often. Each family shows another colour every few seconds.</summary>
public sealed class ScreenBoostPrizes : Screen<ScreenBoostPrizes>
{
    const int Outfit = 4;
    const float ChangeSeconds = 2.5f;

    readonly List<(Image Icon, Label Chance)> slots = [];
    int outfit;

    static IReadOnlyList<IReadOnlyList<Reward>> Families => HealthBoostManager.families;

    protected override Widget Build()
    {
        var panel = new Panel("Prizes", Tone.Plum, close: ButtonClose, gap: 10);
        foreach (var family in Families)
        {
            var row = new Row(gap: 8);
            for (var i = 0; i < Outfit; i++)
            {
                row.Add(
                    new Column(gap: 3, across: Align.Center)
                    {
                        new Slot { LetsTouchesPass = true }.In(out var slot),
                        new Label(style: Lettering.Bold).In(out var chance),
                    }.Growing()
                );
                slots.Add((slot.Icon, chance));
            }
            panel.Add(row);
        }
        var gems = HealthBoostManager.rewards.Where(reward => reward.qtyGems > 0).ToList();
        panel.Add(
            new Well(gap: 6, padding: (10, 8))
            {
                new Image("icons/gem"),
                new Label(style: Lettering.Bold)
                {
                    Text = $"{gems.Min(gem => gem.qtyGems)} ~ {gems.Max(gem => gem.qtyGems)}",
                },
                new Widget().Growing(),
                new Label(style: Lettering.Bold) { Text = Percent(gems.Sum(gem => gem.probability)) },
            }
        );
        return panel;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CallEvery(ChangeSeconds, AnimateIconsExclusiveRewards);
    }

    public override void Show(float delay)
    {
        ShowOutfit();
        base.Show(delay);
    }

    public override void Back() => ButtonClose();

    void AnimateIconsExclusiveRewards()
    {
        if (!Object.IsActiveItself)
            return;
        outfit++;
        ShowOutfit();
    }

    void ShowOutfit()
    {
        foreach (var (i, (icon, chance)) in slots.Index())
        {
            var family = Families[i / Outfit];
            var reward = family[outfit * Outfit % family.Count + i % Outfit];
            icon.Show(reward.Prizes[0]);
            chance.Text = Percent(reward.probability);
            icon.Alpha = 0;
            icon.FadeTo(1, 0.2f).InRealTime();
        }
    }

    static string Percent(float chance) => string.Create(CultureInfo.InvariantCulture, $"{chance:0.#}%");
}
