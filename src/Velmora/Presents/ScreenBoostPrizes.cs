using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Shows what the gift of a long boost may hold, with the chances. Each family of clothes shows others every few
/// seconds. What the player owns already can't come again, so the chances of the rest are higher.
/// </summary>
public sealed class ScreenBoostPrizes : Screen<ScreenBoostPrizes>
{
    /// <summary>Number of clothes that are shown of each family at the same time.</summary>
    const int PiecesInRow = 4;
    const float ChangeSeconds = 2.5f;

    readonly List<(Slot Slot, Label Chance)> slots = [];
    Label gemChance = null!;

    /// <summary>How often other clothes have been shown.</summary>
    int clothesShown;

    static IReadOnlyList<IReadOnlyList<Reward>> Families => BoostPresents.families;

    static IEnumerable<Reward> Gems => BoostPresents.rewards.Where(static reward => reward.qtyGems > 0);

    protected override Widget Build()
    {
        var panel = new Panel("Prizes", Tone.Plum, close: ButtonClose, gap: 10);
        foreach (var family in Families)
        {
            var row = new Row(gap: 8);
            for (var i = 0; i < PiecesInRow; i++)
            {
                row.Add(
                    new Column(gap: 3, across: Align.Center)
                    {
                        new Slot { LetsTouchesPass = true }.In(out var slot),
                        new Label(style: Lettering.Bold).In(out var chance),
                    }.Growing()
                );
                slots.Add((slot, chance));
            }
            panel.Add(row);
        }
        var gems = Gems.ToList();
        panel.Add(
            new Well(gap: 6, padding: (10, 8))
            {
                new Image("icons/gem"),
                new Label(style: Lettering.Bold)
                {
                    Text = $"{gems.Min(gem => gem.qtyGems)} ~ {gems.Max(gem => gem.qtyGems)}",
                },
                new Widget().Growing(),
                new Label(style: Lettering.Bold).In(out gemChance),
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

    void AnimateIconsExclusiveRewards()
    {
        if (!Object.IsActiveItself)
            return;
        clothesShown++;
        ShowOutfit();
    }

    void ShowOutfit()
    {
        var left = BoostPresents
            .rewards.Where(static reward => !reward.IsOwned)
            .Sum(static chance => chance.probability);
        gemChance.Text = Percent(Gems.Sum(static gem => gem.probability) / left);
        foreach (var (i, (slot, chance)) in slots.Index())
        {
            var family = Families[i / PiecesInRow];
            var reward = family[(clothesShown * PiecesInRow + i % PiecesInRow) % family.Count];
            slot.Icon.Show(reward.Prizes[0]);
            slot.ShowOwned(reward.IsOwned);
            chance.Text = reward.IsOwned ? "" : Percent(reward.probability / left);
            slot.Icon.Alpha = 0;
            slot.Icon.FadeTo(1, 0.2f).InRealTime();
        }
    }

    static string Percent(float part) => string.Create(CultureInfo.InvariantCulture, $"{100 * part:0.#}%");
}
