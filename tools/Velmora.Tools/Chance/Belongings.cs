using Velmora.Core;

namespace Velmora.Tools.Chance;

/// <summary>
/// What the player must never lose without having chosen to: coins, gems, tickets and the draft of his stage.
/// </summary>
readonly record struct Belongings(
    int Coins,
    int Gems,
    int StageTickets,
    int DuelTickets,
    int DungeonTickets,
    bool HasDraft
)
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

    /// <summary>What has become less since then, with both numbers; null if nothing has.</summary>
    public string? Missing(Belongings now)
    {
        (string Name, int Before, int Now)[] all =
        [
            ("coins", Coins, now.Coins),
            ("gems", Gems, now.Gems),
            ("tickets for stages", StageTickets, now.StageTickets),
            ("tickets for duels", DuelTickets, now.DuelTickets),
            ("tickets for the dungeon", DungeonTickets, now.DungeonTickets),
            ("his draft", HasDraft ? 1 : 0, now.HasDraft ? 1 : 0),
        ];
        var missing = all.Where(value => value.Now < value.Before)
            .Select(value => $"{value.Name} ({value.Before}, now {value.Now})")
            .ToList();
        return missing.Count > 0 ? string.Join(", ", missing) : null;
    }
}
