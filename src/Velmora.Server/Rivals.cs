namespace Velmora.Server;

/// <summary>
/// Adds made-up players, so that the game is never empty. They are accounts like any other, with numbers of their own.
/// </summary>
static class Rivals
{
    /// <summary>
    /// Adds missing made-up players, and updates the houses of the others. Several servers may do this at the same
    /// moment.
    /// </summary>
    public static void MoveIn(Session sql, long now)
    {
        foreach (var rival in Rival.All)
        {
            var record = new UserData
            {
                currentAvatar = rival.Hero,
                inventoryAvatar = $"{rival.Hero}|",
                equipmentsEquipped = rival.Worn,
                equipmentsInInventory = Portrait.Wardrobe(rival.Worn),
                playerLevelAndXp = $"{rival.Level},0",
                worldId = rival.World,
                stageId = rival.Stage,
            };
            sql.Run(
                $"""
                INSERT INTO accounts (number, name, record, state, registered, saved, league, worn, house, seen, seen_state)
                VALUES ({rival.Number}, {rival.Name}, {string.Join('@', record.Items())}, 1, {now}, {now},
                    {rival.League}, {rival.Worn}, {rival.House}, {Portrait.Of(record, rival.Worn)}, 1)
                ON CONFLICT (number) DO UPDATE
                SET house = excluded.house, seen = excluded.seen, seen_state = excluded.seen_state
                """
            );
        }
    }
}
