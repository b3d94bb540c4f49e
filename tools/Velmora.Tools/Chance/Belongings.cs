using Velmora.Core;

namespace Velmora.Tools.Chance;

/// <summary>
/// What the player must never lose without having chosen to: coins, gems, tickets and the draft of his stage.
/// </summary>
readonly record struct Belongings(int Coins, int Gems, int Stages, int Duels, int Runs, bool HasDraft)
{
    public static Belongings Now
    {
        get
        {
            var save = SaveManager.Instance;
            return new(
                save.Wallet.Coins.Total,
                save.Wallet.Gems.Total,
                save.WorkshopTickets,
                save.MinigameTickets,
                save.DungeonTickets,
                save.WorkshopStageDraft != ""
            );
        }
    }

    public string Missing(Belongings now)
    {
        (string Name, int Before, int Now)[] all =
        [
            ("coins", Coins, now.Coins),
            ("gems", Gems, now.Gems),
            ("tickets for stages", Stages, now.Stages),
            ("tickets for duels", Duels, now.Duels),
            ("tickets for the dungeon", Runs, now.Runs),
            ("his draft", HasDraft ? 1 : 0, now.HasDraft ? 1 : 0),
        ];
        return string.Join(
            ", ",
            all.Where(value => value.Now < value.Before)
                .Select(value => $"{value.Name} ({value.Before}, now {value.Now})")
        );
    }
}
